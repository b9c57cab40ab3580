// Where things stand on the friends screen, in units of the design frame.
import { panelPair } from '../shared/panel-pair.ts';

/** Adding and answering; the list of friends. */
export const { left: FRIENDS_LEFT, right: FRIENDS_RIGHT } = panelPair(400);
/** Where the list scrolls, and how far apart its rows are. */
export const FRIENDS_LIST_BAND = {
  top: FRIENDS_RIGHT.y + 70,
  bottom: FRIENDS_RIGHT.y + FRIENDS_RIGHT.h - 16,
} as const;
export const FRIENDS_ROW_PITCH = 72;

/** What the left panel holds stands between these. */
export const column = { x: FRIENDS_LEFT.x + 24, w: FRIENDS_LEFT.w - 48 } as const;
/** The field for a friend's code opens over this button. */
export const addButton = { ...column, y: 272, h: 54 } as const;
/** The middle of the line between the player's own code and that field. */
export const aboveField = 247;

export const tones = { good: '#2f6a28', bad: '#a33a2a', busy: '#b8651b' } as const;
