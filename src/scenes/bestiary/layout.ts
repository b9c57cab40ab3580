// The bestiary's cards, five to a row, in units of the design frame.
import { FRAME, type Area } from '../../ui/screen/fit.ts';

const BESTIARY_COLS = 5;
const BESTIARY_TOP = 144;
const BESTIARY_CARD = { w: 228, h: 240, pitch: 258 } as const;

/** What scrolls: everything under the heading. */
export const cardWindow = { x: 0, y: BESTIARY_TOP - 8, w: FRAME.w, h: FRAME.h - BESTIARY_TOP + 8 } as const;

/** Within the window. */
export function cardArea(index: number): Area {
  const { w, h, pitch } = BESTIARY_CARD;
  const middle = (FRAME.w / BESTIARY_COLS) * ((index % BESTIARY_COLS) + 0.5);
  return { x: middle - w / 2, y: 8 + Math.floor(index / BESTIARY_COLS) * pitch, w, h };
}

export const cardsLength = (count: number): number => cardArea(count - 1).y + BESTIARY_CARD.h + 40;
