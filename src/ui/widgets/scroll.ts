// A window onto something longer than itself: dragged, flung or wheeled, and cut off at its edges.
import type { GameObjects, Input, Scene } from 'phaser';
import { dragScroll } from '../screen/drag-scroll.ts';
import type { Area } from '../screen/fit.ts';
import { scrollToKeyStops } from '../screen/key-stops.ts';
import { makeClipWindow } from './clip-window.ts';

type Container = GameObjects.Container;

/** What stays in sight beyond a button that the keys have reached: the beginning of the next row. */
const keyMargin = 48;

export interface ScrollArea {
  /** Goes into the screen's root. */
  view: Container;
  /** What scrolls; its origin is the window's upper left corner while nothing is scrolled. */
  content: Container;
  /** How far it has been scrolled. */
  readonly at: number;
  scrollTo(at: number): void;
  /** How long the content is. It stays where it is as far as that allows. */
  setLength(length: number): void;
  /** Lets presses reach new content only where it can be seen. Call it after adding what can be pressed. */
  clipPresses(): void;
}

export function makeScrollArea(
  scene: Scene,
  area: Area,
  scrolled: (at: number) => void = () => {},
): ScrollArea {
  const { view, content, window, shows, clipPresses } = makeClipWindow(scene, area);

  let at = 0;
  let length = 0;
  const scrollTo = (wanted: number): void => {
    at = Math.min(Math.max(0, length - area.h), Math.max(0, wanted));
    content.y = area.y - at;
    scrolled(at);
  };
  dragScroll(scene, {
    view,
    get: () => at,
    set: scrollTo,
    unit: () => view.getWorldTransformMatrix().scaleY,
    enabled: ({ x, y }: Input.Pointer) => view.visible && length > area.h && shows(x, y),
  });

  scrollToKeyStops(content, (place) => {
    const { y, h } = window();
    const unit = h / area.h;
    const above = (y - place.y) / unit + keyMargin;
    const below = (place.y + place.h - y - h) / unit + keyMargin;
    if (above > 0) scrollTo(at - above);
    else if (below > 0) scrollTo(at + below);
  });

  return {
    view,
    content,
    get at() {
      return at;
    },
    scrollTo,
    setLength: (wanted) => {
      length = wanted;
      scrollTo(at);
    },
    clipPresses,
  };
}

export interface ScrollList<Entry> {
  view: Container;
  /** Shows these instead; the list stays where it is scrolled to. */
  show(entries: readonly Entry[]): void;
  readonly at: number;
  scrollTo(at: number): void;
}

/** Rows of one height. Only those in sight exist, so a list may be as long as it likes. */
export function makeScrollList<Entry>(
  scene: Scene,
  area: Area,
  pitch: number,
  /** Makes a row; its origin is the row's upper left corner. */
  makeRow: (entry: Entry, index: number) => GameObjects.GameObject[],
  scrolled: (at: number) => void = () => {},
): ScrollList<Entry> {
  let entries: readonly Entry[] = [];
  const rows = new Map<number, Container>();

  const fill = (at: number): void => {
    const first = Math.max(0, Math.floor(at / pitch));
    const last = Math.min(entries.length - 1, Math.floor((at + area.h) / pitch));
    for (const [index, row] of rows) {
      if (index >= first && index <= last) continue;
      row.destroy();
      rows.delete(index);
    }
    let added = false;
    for (let index = first; index <= last; index++) {
      const entry = entries[index];
      if (entry === undefined || rows.has(index)) continue;
      const row = scene.add.container(0, index * pitch, makeRow(entry, index));
      list.content.add(row);
      rows.set(index, row);
      added = true;
    }
    if (added) list.clipPresses();
    scrolled(at);
  };
  const list = makeScrollArea(scene, area, fill);
  return {
    view: list.view,
    get at() {
      return list.at;
    },
    scrollTo: list.scrollTo,
    show: (wanted) => {
      for (const row of rows.values()) row.destroy();
      rows.clear();
      entries = wanted;
      list.setLength(entries.length * pitch);
    },
  };
}
