// What the tabs have in common: cards on a shelf, the places they are dragged to, class chips and page buttons.
import type { GameObjects } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import type { BodyClass } from '../../td/content/creature.ts';
import { sfx } from '../../ui/audio.ts';
import { classIconKey } from '../../ui/drawing/class-look.ts';
import { darker, lighter } from '../../ui/drawing/colours.ts';
import { Pen, redrawn } from '../../ui/drawing/pen.ts';
import { drawTick } from '../../ui/drawing/tick.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { COLORS, THEME } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { failedNotice, loadingNotice } from '../../ui/widgets/notice.ts';
import type { Builder } from './builder.ts';
import { CLASS_FILTER, pageButton, shelf, shelfArea, type Point } from './layout.ts';

type Container = GameObjects.Container;
type Graphics = GameObjects.Graphics;

/** A row of cells, of which only those are drawn anew whose record has changed. Answers how to show the records. */
export function redrawnCells<Shown>(
  parent: Container,
  count: number,
  draw: (pen: Pen, shown: Shown, at: number) => void,
): (records: readonly Shown[]) => void {
  const cells = Array.from({ length: count }, (_, at) =>
    redrawn(parent, (pen, shown: Shown | undefined) => shown !== undefined && draw(pen, shown, at)),
  );
  return (records) => cells.forEach((show, at) => show(records[at]));
}

export function drawPlate(g: Graphics, { x, y, w, h }: Area, color: number, radius = 12, edge = 3): void {
  g.fillStyle(0x000000, 0.3).fillRoundedRect(x + 2, y + 4, w, h, radius);
  g.fillStyle(color).fillRoundedRect(x, y, w, h, radius);
  g.lineStyle(edge, COLORS.outline).strokeRoundedRect(x, y, w, h, radius);
}

/** A coloured band for the name over a cream face. One that has been `chosen` has a white edge. */
export function drawShelfCard(g: Graphics, area: Area, color: number, chosen = false): void {
  const { x, y, w, h } = area;
  drawPlate(g, area, color, 14, 2.5);
  g.fillStyle(COLORS.cream, chosen ? 0.72 : 0.94).fillRoundedRect(x + 6, y + 32, w - 12, h - 38, 10);
  if (chosen) g.lineStyle(4, 0xffffff, 0.95).strokeRoundedRect(x, y, w, h, 14);
}

export function drawChosenMark(g: Graphics, x: number, y: number, color: number): void {
  g.fillStyle(0xffffff).fillCircle(x, y, 10);
  drawTick(g, x, y, 6, darker(color, 0.45));
}

/** A plot or a pocket: in the colour of what it holds, or empty and saying so. */
export function drawPlace(pen: Pen, area: Area, content: { color: number } | { empty: string }): void {
  if ('color' in content) return drawPlate(pen.g, area, lighter(content.color, 0.25));
  const { x, y, h } = area;
  drawPlate(pen.g, area, COLORS.creamDark);
  pen.g.lineStyle(2, COLORS.outline, 0.3).strokeCircle(x + 44, y + h / 2, 0.3 * h);
  pen.text(x + 88, y + h / 2, content.empty, 16, { color: COLORS.inkSoft, from: 'left' });
}

/** A gold edge round the place that a drag is over. Answers how to move it to a place, or to none. */
export function addDropMark(parent: Container, areaOf: (place: number) => Area): (place?: number) => void {
  return redrawn(parent, ({ g }, place: number | undefined) => {
    if (place === undefined) return;
    const { x, y, w, h } = areaOf(place);
    g.fillStyle(0xffffff, 0.22).fillRoundedRect(x, y, w, h, 12);
    g.lineStyle(5, COLORS.gold).strokeRoundedRect(x - 1, y - 1, w + 2, h + 2, 12);
  });
}

/** The disc on which a totem or an item is carried. */
export function ghostDisc(parent: Container, color: number): Pen {
  const pen = new Pen(parent.scene.add.container());
  pen.g.fillStyle(color).fillCircle(0, 0, 36).lineStyle(4, 0xffffff).strokeCircle(0, 0, 36);
  return pen;
}

export function addShelfHeader(pen: Pen, words: string, x: number = shelf.x, w: number = shelf.w): void {
  pen.text(x, shelf.headerY, words, 16, { rim: true, fit: w });
}

export interface ShelfNotices {
  failed: string;
  empty: { icon: string; title: string; why: string; more?(pen: Pen): void };
}

/** What stands in for things that the server keeps. Answers how to tell it their count, or that it is not known. */
export function addShelfNotice(
  builder: Builder,
  parent: Container,
  { failed, empty }: ShelfNotices,
): (count: number | undefined) => void {
  const { scene } = builder;
  const show = redrawn(parent, (pen, notice: 'loading' | 'failed' | 'empty' | undefined) => {
    if (notice === 'loading') pen.add(loadingNotice(scene, shelfArea));
    if (notice === 'failed')
      pen.add(failedNotice(scene, shelfArea, failed, () => void builder.loadBelongings()));
    if (notice !== 'empty') return;
    pen.icon(empty.icon, shelf.x, shelfArea.y + 78, 92);
    pen.text(shelf.x, shelfArea.y + 150, empty.title, 26, { rim: true });
    pen.text(shelf.x, shelfArea.y + 176, empty.why, 18, { color: THEME.text, wrap: 760 });
    empty.more?.(pen);
  });
  return (count) => {
    if (count === undefined) show(builder.loading ? 'loading' : 'failed');
    else show(count === 0 ? 'empty' : undefined);
  };
}

/** The coloured head of a dialog's card of this size. */
export function drawCardBand(g: Graphics, w: number, h: number, height: number, color: number): void {
  const corners = { tl: 12, tr: 12, bl: 0, br: 0 };
  g.fillStyle(color).fillRoundedRect(-w / 2 + 7, -h / 2 + 7, w - 14, height - 7, corners);
}

// Filters and pages

export interface Chips<Key> {
  chosen: Key | 'all';
  /** The classes of which there is something on the shelf; the others are faint, and still answer. */
  present: readonly Key[];
}

/** Answers how to bring them up to date. */
export function addClassChips<Key extends BodyClass>(
  parent: Container,
  left: number,
  keys: readonly Key[],
  choose: (key: Key | 'all') => void,
): (chips: Chips<Key>) => void {
  const { y, h, gap, allW, classW, grab } = CLASS_FILTER;
  return redrawn(parent, (pen, { chosen, present }: Chips<Key>) => {
    let x = left;
    for (const key of ['all', ...keys] as const) {
      const w = key === 'all' ? allW : classW;
      const isChosen = key === chosen;
      const isPresent = key === 'all' || present.includes(key);
      const fill = isChosen ? COLORS.gold : isPresent ? COLORS.creamDark : 0x8d8372;
      drawPlate(pen.g, { x, y, w, h }, fill, 9, isChosen ? 3 : 2);
      if (key === 'all')
        pen.text(x + w / 2, y + h / 2, translate('ALL|creatures'), 14, { bold: true, fit: w - 8 });
      else pen.picture(classIconKey(key), x + w / 2, y + h / 2, 24)?.setAlpha(isPresent ? 1 : 0.4);
      pen.press({ x: x - gap / 2, y: y - grab / 2, w: w + gap, h: h + grab }, `class ${key}`, () => {
        if (isChosen) return;
        sfx.tick();
        choose(key);
      });
      x += w + gap;
    }
  });
}

/** Around its middle; nothing shows while there is one page. Answers how to bring it up to date. */
export function addPageButtons(
  parent: Container,
  turnTo: (page: number) => void,
  { x, y }: Point = { x: shelf.x, y: shelf.pagesY },
): (at: { page: number; pages: number }) => void {
  const show = redrawn(parent, (pen, [page, pages]: readonly [number, number]) => {
    if (pages === 1) return;
    const button = (way: 1 | -1, label: string, on: boolean): void => {
      const turn = (): void => {
        sfx.tick();
        turnTo(page + way);
      };
      const options = { color: COLORS.blue, size: 15 };
      pen
        .add(
          makeButton(
            pen.scene,
            x + way * (85 + pageButton.w / 2),
            y,
            pageButton.w,
            pageButton.h,
            label,
            turn,
            options,
          ),
        )
        .setName(way < 0 ? 'page back' : 'page on')
        .setEnabled(on);
    };
    const { w, h } = pageButton;
    pen.g.fillStyle(0x14100c, 0.72).fillRoundedRect(x - w - 94, y - h / 2 - 5, 2 * w + 188, h + 14, 25);
    button(-1, translate('< previous'), page > 0);
    pen.text(x, y, translate('page {n} / {pages}', { n: page + 1, pages }), 16, { rim: true, fit: 150 });
    button(1, translate('next >'), page < pages - 1);
  });
  return ({ page, pages }) => show([page, pages]);
}
