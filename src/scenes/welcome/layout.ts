// The welcome gifts: six days and a larger last one in a row, in units of the design frame.
import { WELCOME_GIFTS } from '../../tables/welcome-gifts.ts';
import { FRAME, type Area } from '../../ui/screen/fit.ts';

const WELCOME_DAY_CARD = { w: 150, h: 276, gap: 14 } as const;
const WELCOME_LAST_CARD = { w: 170, h: 316 } as const;

const rowY = 365;
/** The line under the row. */
export const footY = 590;

/** Days count from 1. */
export function dayCardArea(day: number): Area {
  const pitch = WELCOME_DAY_CARD.w + WELCOME_DAY_CARD.gap;
  const rowWidth = (WELCOME_GIFTS.length - 1) * pitch + WELCOME_LAST_CARD.w;
  const { w, h } = day === WELCOME_GIFTS.length ? WELCOME_LAST_CARD : WELCOME_DAY_CARD;
  return { x: (FRAME.w - rowWidth) / 2 + (day - 1) * pitch, y: rowY - h / 2, w, h };
}
