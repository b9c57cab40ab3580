// Where the send tray and its cards stand, in interface units.
import { rowEnd, type Row } from '../../hud/bottom-row.ts';

export const sendCardSize = { w: 124, h: 96 } as const;
export const cardsShown = 3;
const gap = 12;

export interface SendTrayBox {
  left: number;
  right: number;
  top: number;
  bottom: number;
  /** The cards' middle line. */
  y: number;
}

export function sendTrayBox(row: Row, offers: number): SendTrayBox {
  const right = rowEnd(row);
  const bottom = row.h - row.inset - 6;
  const width = Math.min(cardsShown, offers) * (sendCardSize.w + gap) + gap;
  const top = bottom - sendCardSize.h - gap;
  return { left: right - width, right, top, bottom, y: (top + bottom) / 2 };
}

export const sendCardX = ({ left }: SendTrayBox, slot: number): number =>
  left + gap + sendCardSize.w / 2 + slot * (sendCardSize.w + gap);
