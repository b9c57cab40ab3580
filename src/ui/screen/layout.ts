// Where things stand on the screens between fights, in units of the design frame.
import { translate } from '../../i18n/translate.ts';
import { slots, type Slot } from '../../td/content/creature.ts';
import { FRAME, renderScale } from './fit.ts';

const MARGIN = 44;
const TOP = 104;
const PANEL_H = 596;
const GAP = 20;

/** Two panels side by side, the left one so wide. */
const pair = (w: number) => ({
  left: { x: MARGIN, y: TOP, w, h: PANEL_H },
  right: { x: MARGIN + w + GAP, y: TOP, w: FRAME.w - 2 * MARGIN - w - GAP, h: PANEL_H },
});

const slotNames = (): Readonly<Record<Slot, string>> =>
  Object.fromEntries(slots.map((slot) => [slot, translate(slot)])) as Record<Slot, string>;

// Profile, friends

/** Who you are; coins and how you play. */
export const { left: PROFILE_LEFT, right: PROFILE_RIGHT } = pair(500);

/** Adding and answering; the list of friends. */
export const { left: FRIENDS_LEFT, right: FRIENDS_RIGHT } = pair(400);
/** Where the list scrolls, and how far apart its rows are. */
export const FRIENDS_LIST_BAND = {
  top: FRIENDS_RIGHT.y + 70,
  bottom: FRIENDS_RIGHT.y + FRIENDS_RIGHT.h - 16,
} as const;
export const FRIENDS_ROW_PITCH = 72;

// Welcome gifts: six days and a larger last one in a row

export const WELCOME_DAY_CARD = { w: 150, h: 250, gap: 14, y: 250 } as const;
export const WELCOME_LAST_CARD = { w: 170, h: 290 } as const;

// Talents

export const TALENT_HEADER = { h: 140 } as const;
/** `grab` is how far a tab can be hit above and below itself. */
export const TALENT_TABS = { y: 78, w: 188, h: 54, gap: 6, grab: 12 } as const;
export const TALENT_VIEW = { x: 14, y: 144, w: 1252, h: 562 } as const;
export const TALENT_MODAL = { w: 780, h: 436 } as const;
/** Canvas pixels: a press that moves less is a tap. */
export const TALENT_DRAG_SLOP = 9 * renderScale;
export const TALENT_ZOOM_MIN = 0.4;
export const TALENT_ZOOM_MAX = 2.2;
export const TALENT_SLOT_NAMES = slotNames();

export function talentTabWidth(tabs: number): number {
  return Math.min(TALENT_TABS.w, (FRAME.w - 40 - (tabs - 1) * TALENT_TABS.gap) / tabs);
}

// The Watch builder: creatures to choose from

export const POOL_GRID = {
  x: 40,
  y: 138,
  cols: 4,
  rows: 2,
  cardW: 198,
  cardH: 178,
  gap: 10,
  pageY: 530,
} as const;
/** Shares of a card's height. */
export const POOL_FIGURE_Y = 0.76;
export const POOL_SPINNER_Y = 0.58;
export const CLASS_FILTER = { y: 100, h: 26, gap: 5, allW: 46, classW: 34, grab: 6 } as const;
export const CARD_SLOT_NAMES = slotNames();
export const CARD_HEX_R = 22;

export const DETAIL_CARD = { w: 560, h: 470, x: 640, y: 330 } as const;
export const DETAIL_ART_H = 128;
export const DETAIL_HEX_R = 36;
export const DETAIL_FOOTER_H = 68;

// ... totems, items and lands

export const TOTEM_GRID = { x: 44, y: 138, cols: 4, cardW: 190, cardH: 168, gap: 18 } as const;
export const TOTEMS_PER_PAGE = 8;
export const TOTEM_PLOTS = { x: 888, w: 344 } as const;
/** Plots on the right-hand side; item pockets stand closer together. */
export const SIDE_SLOTS = { h: 82, pitch: 92, top: 132, grab: 5, pocketPitch: 74 } as const;
export const HOMESTEAD_CARD = { x: 56, y: 116, w: 1168, h: 118 } as const;
export const LAND_GRID = { x: 62, y: 300, cols: 3, rows: 2, cardW: 278, cardH: 122, gap: 14 } as const;
export const LANDS_PER_PAGE = 6;

// ... the Watch itself

export const WATCH_SLOTS = { x: 924, y: 128, cols: 2, w: 160, gap: 6 } as const;
/** The row above the slots: the hero's box and the square button that fills the rest. */
export const WATCH_SLOT_ROW = { h: 76, gap: 8, fill: 76 } as const;
/** The height of a slot on each ground, and from one slot's top to the next. */
export const SLOT_TOP = { clearing: 63, coliseum: 63 } as const;
const SLOT_PITCH = 69;

/** The n-th slot below the hero's row. */
export function watchSlotPlace(n: number): { x: number; y: number } {
  const { x, y, cols, w, gap } = WATCH_SLOTS;
  return {
    x: x + (n % cols) * (w + gap),
    y: y + WATCH_SLOT_ROW.h + WATCH_SLOT_ROW.gap + Math.floor(n / cols) * SLOT_PITCH,
  };
}

export const TEAM_DIALOGUE_BAND = { y: 570 } as const;
export const TEAM_DIALOGUE_BOX = { x: 40, w: 856, h: 118 } as const;
export const TEAM_FOOTER_Y = { hint: 632, button: 676 } as const;

export const TEAM_GROUNDS = ['clearing', 'coliseum'] as const;
export type TeamGround = (typeof TEAM_GROUNDS)[number];
export const GROUND_TAB_LABELS: Readonly<Record<TeamGround, string>> = {
  clearing: translate('CLEARING'),
  coliseum: translate('COLISEUM'),
};
export const GROUND_NAMES: Readonly<Record<TeamGround, string>> = {
  clearing: translate('Clearing'),
  coliseum: translate('Coliseum'),
};

export const SLOT_FIGURE_SCALE = 0.105;
export const PLOT_FIGURE_SCALE = 0.05;
export const DETAIL_FIGURE_SCALE = 0.088;

/** The coach says something by itself after so much silence. */
export const COACH_EVERY_MS = 11_000;
/** A press that moves less is a tap. */
export const DRAG_SLOP = 8;

// Before a duel: the names of a side

export const VERSUS_TEAM_MAX = 12;

export function versusSlotX(n: number, count: number): number {
  const [first, last] = [260, 1190];
  return first + n * Math.min(96, (last - first) / Math.max(1, count - 1));
}
