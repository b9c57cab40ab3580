// Where the mission card lies and how many of its rows show, in interface units.

export const MISSION_BTN = { x: 52, r: 24 } as const;
export const MISSION_ROW = 24;
export const MISSION_W = 270;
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

/** Under its button, or beside it where too few rows would fit above `floor`. */
export function missionCardPlace(rows: number, buttonY: number, floor: number): CardPlace {
  const { x, r } = MISSION_BTN;
  const fitting = (top: number): number => Math.floor((floor - top - missionHead) / MISSION_ROW);
  const least = Math.min(MISSION_MIN_ROWS, rows);
  const under = { x: 24, y: buttonY + r + 14 };
  const at = fitting(under.y) >= least ? under : { x: x + r + 10, y: buttonY - r };
  const shown = Math.min(rows, Math.max(least, fitting(at.y)));
  return { ...at, h: missionHead + MISSION_ROW * shown, shown };
}
