// Where things stand on the leaderboard, in units of the design frame.
import { isSmallScreen } from '../../ui/screen/fit.ts';
import { panelPair } from '../shared/panel-pair.ts';

export const { left: LEADERBOARD_SIDE, right: LEADERBOARD_MAIN } = panelPair(290);

export const topRow = { y: 46, h: 44, prizes: 330, scopes: 942, refresh: 1166 } as const;

// Inside the main panel

export const LEADERBOARD_LIST = {
  left: 20,
  heads: 104,
  top: 126,
  footer: isSmallScreen() ? 86 : 72,
} as const;
/** On a phone a thumb finds a row, and the forest's marks in it. */
export const LEADERBOARD_ROW_H = isSmallScreen() ? 80 : 58;
export const listRoom = LEADERBOARD_MAIN.h - LEADERBOARD_LIST.footer - LEADERBOARD_LIST.top - 6;

/** A row's card, and the player's bar under the list; `h` is the bar's. */
export const band = { x: 20, w: LEADERBOARD_MAIN.w - 40, h: LEADERBOARD_LIST.footer - 20 } as const;

/** Name and prize begin there, `a` and `b` end there, the others are centred. */
export const LEADERBOARD_COLUMNS = {
  rank: 56,
  name: 92,
  marks: 400,
  prize: 498,
  a: 680,
  b: LEADERBOARD_MAIN.w - 96,
  eye: LEADERBOARD_MAIN.w - 52,
} as const;

export const tones = {
  green: '#2f6a28',
  red: '#a33a2a',
  dust: '#8a6a2a',
  qud: '#1f5fc4',
  zek: '#7a4fc2',
} as const;
