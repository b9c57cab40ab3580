// Where things stand in the Watch builder, in units of the design frame.
import { translate } from '../../i18n/translate.ts';
import type { TeamGround } from '../../net/team/teams.ts';

// Creatures to choose from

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
export const CARD_HEX_R = 22;

export const DETAIL_CARD = { w: 560, h: 470, x: 640, y: 330 } as const;
export const DETAIL_ART_H = 128;
export const DETAIL_HEX_R = 36;
export const DETAIL_FOOTER_H = 68;

// Totems, items and lands

export const TOTEM_GRID = { x: 44, y: 138, cols: 4, cardW: 190, cardH: 168, gap: 18 } as const;
export const TOTEMS_PER_PAGE = 8;
export const TOTEM_PLOTS = { x: 888, w: 344 } as const;
/** Plots on the right-hand side; item pockets stand closer together. */
export const SIDE_SLOTS = { h: 82, pitch: 92, top: 132, grab: 5, pocketPitch: 74 } as const;
export const HOMESTEAD_CARD = { x: 56, y: 116, w: 1168, h: 118 } as const;
export const LAND_GRID = { x: 62, y: 300, cols: 3, rows: 2, cardW: 278, cardH: 122, gap: 14 } as const;
export const LANDS_PER_PAGE = 6;

// The Watch itself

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
