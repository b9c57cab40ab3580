// Where things stand on the profile, in units of the design frame.
import { panelPair } from '../shared/panel-pair.ts';

/** Who you are; coins and how you play. */
export const { left: PROFILE_LEFT, right: PROFILE_RIGHT } = panelPair(500);

/** What each panel holds lies between `x` and `x + w`. */
export const who = { x: PROFILE_LEFT.x + 28, w: PROFILE_LEFT.w - 56 } as const;
export const play = { x: PROFILE_RIGHT.x + 24, w: PROFILE_RIGHT.w - 48 } as const;

export const purseBox = { ...play, y: 124, h: 88 } as const;
/** The field for a new name lies over the old one; in shares of the frame. */
export const namePlace = { left: 0.217, top: 0.258 } as const;
export const accountRows = { top: 428, bottom: 594, pitch: 46 } as const;
export const noteLine = { x: who.x + who.w / 2, y: 608 } as const;
export const bottomRow = 652;

export const tones = { good: '#2f6a28', bad: '#a33a2a' } as const;
