// Where the mission card lies and how many of its rows show, in interface units.
import type { HudPoint } from '../../battle/points.ts';

export const MISSION_BTN = { x: 52, r: 24 } as const;
export const MISSION_ROW = 24;
export const MISSION_W = 290;
const MISSION_MIN_ROWS = 4;
/** The height of the card's title. */
export const missionHead = 32;

export interface CardPlace {
  x: number;
  y: number;
  h: number;
  /** So many rows show at once; more than these scroll. */
  shown: number;
}

/** How far below its middle a stump ends. */
const stumpFoot = 42;

export const liesUnder = ({ x, y, h }: Pick<CardPlace, 'x' | 'y' | 'h'>, spot: HudPoint): boolean =>
  spot.x > x - 20 && spot.x < x + MISSION_W + 20 && spot.y > y - 20 && spot.y < y + h + 20;

/**
 * Under its button, or beside it where too few rows would fit above `floor`. It keeps below a stump that it would hide,
 * if that leaves room for all rows.
 */
export function missionCardPlace(
  rows: number,
  buttonY: number,
  floor: number,
  stumps: readonly HudPoint[] = [],
): CardPlace {
  const { x, r } = MISSION_BTN;
  const fitting = (top: number): number => Math.floor((floor - top - missionHead) / MISSION_ROW);
  const least = Math.min(MISSION_MIN_ROWS, rows);
  const under = { x: 24, y: buttonY + r + 14 };
  const h = missionHead + MISSION_ROW * rows;
  const clear = [under.y, ...stumps.map((stump) => stump.y + stumpFoot)]
    .filter((y) => y >= under.y && fitting(y) >= rows)
    .toSorted((a, b) => a - b)
    .map((y) => ({ x: under.x, y, h }))
    .find((at) => !stumps.some((stump) => liesUnder(at, stump)));
  if (clear) return { ...clear, shown: rows };
  const at = fitting(under.y) >= least ? under : { x: x + r + 10, y: buttonY - r };
  const shown = Math.min(rows, Math.max(least, fitting(at.y)));
  return { ...at, h: missionHead + MISSION_ROW * shown, shown };
}
