// What lies on a cream panel: the card of one entry, and a bar that is sunk into it.
import type { GameObjects } from 'phaser';
import { darker } from '../drawing/colours.ts';
import type { Area } from '../screen/fit.ts';
import { COLORS } from '../theme.ts';

type Graphics = GameObjects.Graphics;

export interface CardLook {
  /** It is over, or out of reach. */
  dull?: boolean;
  fill?: number;
  /** The colour of a line inside its edge, for a card that wants the player. */
  ring?: number;
}

export function drawCard(
  g: Graphics,
  { x, y, w, h }: Area,
  { dull = false, fill = dull ? 0xf3e8cd : 0xfffcf3, ring }: CardLook = {},
): void {
  const r = 16;
  g.fillStyle(dull ? 0xcbb991 : 0xb8935f).fillRoundedRect(x, y + 4, w, h, r);
  g.fillStyle(fill).fillRoundedRect(x, y, w, h, r);
  g.lineStyle(3, dull ? 0xcbb991 : 0x8a6238).strokeRoundedRect(x, y, w, h, r);
  if (ring !== undefined) g.lineStyle(3.5, ring).strokeRoundedRect(x + 3, y + 3, w - 6, h - 6, r - 3);
}

/** Filled by `share`, from 0 to 1; the least that is more than nothing can still be seen. */
export function drawGroove(g: Graphics, { x, y, w, h }: Area, share: number, color: number): void {
  const r = h / 2;
  g.fillStyle(0xcbb991).fillRoundedRect(x, y, w, h, r);
  g.fillStyle(0xe6d6b1).fillRoundedRect(x + 1, y + 3, w - 2, h - 4, r - 2);
  if (share <= 0) return;
  const length = Math.max(h, Math.min(1, share) * w);
  g.fillStyle(darker(color, 0.2)).fillRoundedRect(x, y, length, h, r);
  g.fillStyle(color).fillRoundedRect(x, y, length, h - 4, r - 2);
  g.fillStyle(0xffffff, 0.4).fillRoundedRect(x + 5, y + 3, length - 10, 3, 1.5);
  g.lineStyle(2, COLORS.outline).strokeRoundedRect(x, y, length, h, r);
}
