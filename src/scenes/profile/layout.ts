// Where things stand on the profile, in units of the design frame.
import { panelPair } from '../shared/panel-pair.ts';

/** Who you are; coins and how you play. */
export const { left: PROFILE_LEFT, right: PROFILE_RIGHT } = panelPair(500);

/** What each panel holds lies between `x` and `x + w`. */
export const who = { x: PROFILE_LEFT.x + 28, w: PROFILE_LEFT.w - 56 } as const;
export const play = { x: PROFILE_RIGHT.x + 24, w: PROFILE_RIGHT.w - 48 } as const;

export const purseBox = { ...play, y: 118, h: 62 } as const;
export const leaving = { x: who.x + who.w / 2, y: 657, w: 300, h: 50 } as const;

/** What can be copied of the account, in lines that a thumb can tell apart. */
export const copyRow = { bottom: 619, pitch: 66 } as const;

/** Name and title share what the account leaves them, so a guest's are the largest. */
export function identityPlaces(copyRows: number) {
  const account = copyRow.bottom - copyRow.pitch * copyRows - (copyRows === 0 ? 66 : 52);
  const [nameSize, name] = copyRows < 2 ? [40, 202] : [30, 192];
  const about = name + nameSize / 2 + 25;
  const title = { x: who.x - 8, y: about + 30, w: who.w + 16, h: account - about - 54 };
  return { name, nameSize, about, title, account };
}

export const tones = { good: '#2f6a28', bad: '#a33a2a' } as const;
