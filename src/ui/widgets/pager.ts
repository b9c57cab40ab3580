// Two arrows and "2 / 5", for a list that is shown a page at a time.
import type { GameObjects, Scene } from 'phaser';
import { sfx } from '../audio.ts';
import { textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';
import { makeButton, type Button } from './button.ts';

export interface Page<Entry> {
  entries: Entry[];
  /** From 0. */
  page: number;
  pages: number;
}

/** The wanted page, or the nearest that there is. An empty list has one page. */
export function pageOf<Entry>(all: readonly Entry[], wanted: number, perPage: number): Page<Entry> {
  const pages = Math.max(1, Math.ceil(all.length / perPage));
  const page = Math.min(pages - 1, Math.max(0, wanted));
  return { entries: all.slice(page * perPage, (page + 1) * perPage), page, pages };
}

export interface Pager {
  view: GameObjects.Container;
  /** Hidden while there is only one page. */
  show(at: { page: number; pages: number }): void;
}

/** `turnTo` draws that page and calls `show`. The arrows are named "previous page" and "next page". */
export function makePager(scene: Scene, x: number, y: number, turnTo: (page: number) => void): Pager {
  let current = 0;
  const arrow = (way: 1 | -1, name: string): Button => {
    const turn = (): void => {
      sfx.tick();
      turnTo(current + way);
    };
    const button = makeButton(scene, way * 78, 0, 60, 42, '', turn, { color: COLORS.blue }).setName(name);
    const g = scene.add.graphics();
    const corners = [-6 * way, -10, -6 * way, 8, 9 * way, -1] as const;
    g.lineStyle(5, COLORS.outline).strokeTriangle(...corners);
    g.fillStyle(0xffffff).fillTriangle(...corners);
    return button.add(g);
  };
  const [back, on] = [arrow(-1, 'previous page'), arrow(1, 'next page')];
  const count = scene.add.text(0, 0, '', textStyle(18, COLORS.ink, '700')).setOrigin(0.5);
  const view = scene.add.container(x, y, [back, count, on]).setVisible(false);
  return {
    view,
    show: ({ page, pages }) => {
      current = page;
      view.setVisible(pages > 1);
      count.setText(`${page + 1} / ${pages}`);
      back.setEnabled(page > 0);
      on.setEnabled(page < pages - 1);
    },
  };
}
