// Where things stand in the Watch builder, in units of the design frame.
import { translate } from '../../i18n/translate.ts';
import { groundHasHero, groundTeamSize, type TeamGround } from '../../net/team/teams.ts';
import { isSmallScreen, type Area } from '../../ui/screen/fit.ts';

export interface Point {
  x: number;
  y: number;
}

interface Grid extends Area {
  cols: number;
  gap: number;
}

/** The n-th cell in reading order; `w` and `h` of a grid are those of one cell. */
export const cellOf = ({ x, y, w, h, cols, gap }: Grid, n: number): Area => ({
  x: x + (n % cols) * (w + gap),
  y: y + Math.floor(n / cols) * (h + gap),
  w,
  h,
});

export const middleOf = ({ x, y, w, h }: Area): Point => ({ x: x + w / 2, y: y + h / 2 });

const holds = ({ x, y, w, h }: Area, at: Point): boolean =>
  at.x >= x && at.x <= x + w && at.y >= y && at.y <= y + h;

/** Which of `count` boxes holds the point. */
function boxAt(count: number, box: (n: number) => Area, at: Point): number | undefined {
  return Array.from({ length: count }, (_, n) => n).find((n) => holds(box(n), at));
}

/** On a small screen filters and page buttons are larger, and the shelf of creatures is a little lower. */
const small = isSmallScreen();

// The frame

/** On a phone its labels need more room, which they take on the left: on the right lies what chooses a ground. */
export const tabRow = {
  x: small ? 608 : 640,
  y: 38,
  w: small ? 164 : 148,
  h: 44,
  gap: 6,
  size: 16,
} as const;
/** The line of words over a shelf, and the row of page buttons under it. */
export const shelf = { x: 451, headerY: 81, pagesY: small ? 540 : 527, w: 822 } as const;
export const pageButton = { w: small ? 144 : 130, h: small ? 46 : 36 } as const;
/** Where a shelf says why it is empty. */
export const shelfArea = { x: 40, y: 138, w: 822, h: 366, dark: true } as const;
export const CLASS_FILTER = small
  ? { y: 95, h: 44, gap: 10, allW: 82, classW: 70, grab: 12 }
  : { y: 98, h: 30, gap: 6, allW: 68, classW: 52, grab: 12 };
export const TEAM_DIALOGUE_BOX = { x: 40, y: 578, w: 856, h: 118 } as const;
export const TEAM_FOOTER_Y = { hint: 633, button: 679 } as const;
export const roadButton = { x: 1087, y: TEAM_FOOTER_Y.button, w: 300, h: 56 } as const;

export const TEAM_GROUNDS = ['clearing', 'coliseum'] as const;
export const GROUND_TAB_LABELS: Readonly<Record<TeamGround, string>> = {
  clearing: translate('CLEARING'),
  coliseum: translate('COLISEUM'),
};
const GROUND_NAMES: Readonly<Record<TeamGround, string>> = {
  clearing: translate('Clearing'),
  coliseum: translate('Coliseum'),
};

export const roadLabel = (ground: TeamGround): string =>
  translate('To the {name}', { name: GROUND_NAMES[ground] });

// Creatures to choose from

const poolRows = small ? { y: 152, h: 170 } : { y: 138, h: 178 };
export const POOL_GRID = { x: 40, ...poolRows, w: 198, cols: 4, gap: 10, perPage: 8 } as const;
/** Shares of a card's height. */
export const POOL_FIGURE_Y = 0.76;
export const POOL_SPINNER_Y = 0.58;
export const POOL_FIGURE_SCALE = 0.105;
export const CARD_HEX_R = 22;

export const DETAIL_CARD = { w: 620, y: 350 } as const;
export const DETAIL_ART_H = 128;
export const DETAIL_HEX_R = 36;
export const DETAIL_FOOTER_H = 68;
export const DETAIL_FIGURE_SCALE = 0.12;

// The Watch itself

const WATCH_SLOTS = { x: 924, y: 212, w: 160, h: 63, cols: 2, gap: 6 } as const;
export const SLOT_FIGURE_SCALE = 0.05;
/** Holds the hero, or on a ground without one the count by class. */
export const headBox = { x: 924, y: 128, w: 242, h: 76 } as const;
export const fillBox = { x: 1174, y: 128, w: 76, h: 76 } as const;
export const panelBox = { x: 912, y: 118, w: 350, h: 528 } as const;

export function slotBox(ground: TeamGround, slot: number): Area {
  if (!groundHasHero(ground)) return cellOf(WATCH_SLOTS, slot);
  return slot === 0 ? headBox : cellOf(WATCH_SLOTS, slot - 1);
}

export const slotAt = (ground: TeamGround, at: Point): number | undefined =>
  boxAt(groundTeamSize(ground), (slot) => slotBox(ground, slot), at);

/** A little more than what is drawn. */
export const inTeamPanel = (at: Point): boolean =>
  holds({ x: panelBox.x - 4, y: panelBox.y - 18, w: panelBox.w + 8, h: panelBox.h + 22 }, at);

// Totems, items and lands

/** On a small screen half as many have room for their words. */
export const TOTEM_GRID = small
  ? { x: 44, y: 152, w: 398, h: 168, cols: 2, gap: 18 }
  : { x: 44, y: 138, w: 190, h: 168, cols: 4, gap: 18 };
export const TOTEMS_PER_PAGE = small ? 4 : 8;
export const TOTEM_PLOTS = { x: 888, y: 132, w: 344, h: small ? 108 : 82, cols: 1, gap: 10, count: 4 };

/** The plots catch a drop in the gaps between them, too. */
export function totemPlotAt(at: Point): number | undefined {
  const { y, h, gap, count } = TOTEM_PLOTS;
  return boxAt(count, (n) => cellOf({ ...TOTEM_PLOTS, y: y - gap / 2, h: h + gap, gap: 0 }, n), at);
}

export const itemGrid = { x: 44, y: 124, w: 190, h: small ? 194 : 176, cols: 4, gap: 18 } as const;
export const itemPockets = { x: 888, y: 132, w: 344, h: 64, cols: 1, gap: 10, count: 5 } as const;

export const itemPocketAt = (at: Point): number | undefined =>
  boxAt(itemPockets.count, (n) => cellOf(itemPockets, n), at);

export const HOMESTEAD_CARD = { x: 56, y: 100, w: 1168, h: 108 } as const;
export const LAND_GRID = { x: 56, y: 296, w: 380, h: 120, cols: 3, gap: 14 } as const;
export const LANDS_PER_PAGE = 6;
