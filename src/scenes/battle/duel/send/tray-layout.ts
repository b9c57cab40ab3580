// Where the send tray and its cards stand, in interface units.
import { biteInCorner, rowEnd, thumbGroup, type Row } from '../../hud/bottom-row.ts';
import type { HudPoint } from '../../points.ts';

export const sendCardSize = { w: 124, h: 96 } as const;
export const cardsShown = 3;
export const foldRadius = 30;
const gap = 12;

export interface SendTrayBox {
  left: number;
  right: number;
  top: number;
  bottom: number;
  /** The cards' middle line. */
  y: number;
}

/**
 * The button that folds the tray and unfolds it again. Under the thumb it has the place of the boon, for which only the
 * player's own village is asked.
 */
export function foldSpot(row: Row): HudPoint {
  const x = biteInCorner(row) && row.boon ? thumbGroup(row).boon.x : rowEnd(row) - foldRadius;
  return { x, y: row.h - row.inset - 6 - foldRadius };
}

/**
 * How far left of it the elite switch and the den have their middles, between it and the cards. On a phone the den's own
 * panel lays a price over what is nearest.
 */
export const besideFold = { elite: 63, den: 131 } as const;
const cardsAside = 178;

export function sendTrayBox(row: Row, cards: number): SendTrayBox {
  const right = foldSpot(row).x - cardsAside;
  const bottom = row.h - row.inset - 6;
  const width = cards * (sendCardSize.w + gap) + gap;
  const top = bottom - sendCardSize.h - gap;
  return { left: right - width, right, top, bottom, y: (top + bottom) / 2 };
}

/** Places are counted from the right, where the tray ends: one more card moves none of the others. */
export const sendCardX = ({ right }: SendTrayBox, place: number): number =>
  right - gap - sendCardSize.w / 2 - place * (sendCardSize.w + gap);
