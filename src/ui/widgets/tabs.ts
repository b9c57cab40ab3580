// A row or a column of tabs, of which one is open.
import type { GameObjects, Scene } from 'phaser';
import { sfx } from '../audio.ts';
import { iconKey } from '../drawing/keys.ts';
import { addPicture } from '../drawing/pictures.ts';
import { keyStop } from '../screen/key-stops.ts';
import { fitText, rimmedStyle } from '../text.ts';
import { CLICKABLE, COLORS } from '../theme.ts';
import { drawButtonBody } from './body.ts';
import { onClick } from './press.ts';

type Container = GameObjects.Container;

export interface Tab<Id> {
  id: Id;
  label: string;
  /** Name of an icon at its left end. */
  icon?: string;
  /** Or the key of any picture. */
  picture?: string;
  /** It is faint and cannot be opened. */
  off?: boolean;
}

export interface TabsOptions<Id> {
  /** The middle of the row, or of the column's first tab. */
  x: number;
  y: number;
  column?: boolean;
  /** Of one tab. */
  w: number;
  h?: number;
  gap?: number;
  /** Of the labels. */
  size?: number;
  tabs: readonly Tab<Id>[];
  open: Id;
  /** The player has opened another tab. */
  onOpen(id: Id): void;
}

export interface Tabs<Id> {
  view: Container;
  /** Shows it as open, without `onOpen`. */
  setOpen(id: Id): void;
}

/**
 * A press changes the open tab first and tells the caller afterwards, so onOpen runs when the
 * faces already show the new state.
 */
export function makeTabs<Id>(scene: Scene, options: TabsOptions<Id>): Tabs<Id> {
  const { x, y, column = false, w, h = 44, gap = 12, size = 17, tabs, onOpen } = options;
  let { open } = options;
  // Every face is redrawn, so exactly those with this id look open. It reads faces, which is
  // declared below, and may therefore run only once the map is complete.
  const setOpen = (id: Id): void => {
    open = id;
    for (const [other, face] of faces) face.draw(other === id);
  };
  const faces = new Map(
    tabs.map((tab, n) => {
      const face = makeFace(scene, tab, w, h, size);
      const press = (): void => {
        // A press on the tab that is already open makes no sound and calls nobody.
        if (tab.id === open) return;
        sfx.tick();
        setOpen(tab.id);
        onOpen(tab.id);
      };
      onClick(scene, keyStop(face.view, { press }), press);
      if (tab.off) face.view.setAlpha(0.4).disableInteractive();
      // A column begins at 0 and goes down: with h 44 and gap 12 the second tab is at 56. A row is
      // centred: three tabs with w 100 and gap 12 are at -112, 0 and 112.
      if (column) face.view.y = n * (h + gap);
      else face.view.x = (n - (tabs.length - 1) / 2) * (w + gap);
      return [tab.id, face] as const;
    }),
  );
  setOpen(open);
  return {
    view: scene.add.container(
      x,
      y,
      [...faces.values()].map(({ view }) => view),
    ),
    setOpen,
  };
}

function makeFace(
  scene: Scene,
  { label, icon, picture: key }: Tab<unknown>,
  w: number,
  h: number,
  size: number,
) {
  const g = scene.add.graphics();
  const side = h - 8;
  // If a tab has both, its picture wins over its icon.
  const art = key ?? (icon === undefined ? undefined : iconKey(icon));
  const picture = art === undefined ? undefined : addPicture(scene, art, -w / 2 + 10 + side / 2, -1, side);
  const indent = picture ? side : 0;
  // Moved right by half the picture's side, the label is centred in the room that the picture
  // leaves. Without a picture it is centred in the tab.
  const words = scene.add.text(indent / 2, -1, label, rimmedStyle(size)).setOrigin(0.5);
  fitText(words, w - indent - 24, 10);
  const view = scene.add.container(0, 0, [g, ...(picture ? [picture] : []), words]);
  // A container has no size of its own; setInteractive needs the one given here for its hit area.
  view.setSize(w, h + 5).setInteractive(CLICKABLE);

  let isOpen = false;
  // Remembers whether the tab is open, so that the pointer handlers can redraw it with only the
  // hover changed. An open tab stays gold under the pointer.
  const draw = (open: boolean, hover = false): void => {
    isOpen = open;
    const color = open ? COLORS.gold : hover ? COLORS.cream : closedTab;
    const shape = { left: -w / 2, top: -h / 2, w, h, r: Math.min(16, h / 2), lip: 4, outline: 3.5 };
    drawButtonBody(g.clear(), color, { ...shape, shine: open ? 0.4 : 0.18 });
    words.setColor(open ? '#ffffff' : COLORS.ink).setStroke(COLORS.ink, open ? 4 : 0);
  };
  view.on('pointerover', () => draw(isOpen, true)).on('pointerout', () => draw(isOpen));
  return { view, draw };
}

/**
 * Declared after its use, which is fine because draw reads it only when tabs are made, after the
 * module has loaded.
 */
const closedTab = 0xd9c7a1;
