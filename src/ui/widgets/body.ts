// The candy that buttons are made of: a bright face over a darker belly, a soft shine and a glint in one corner.
import type { GameObjects } from 'phaser';
import { darker, lighter } from '../drawing/colours.ts';
import { COLORS } from '../theme.ts';

type Graphics = GameObjects.Graphics;

const belly = 5;

export interface BodyShape {
  left: number;
  top: number;
  w: number;
  h: number;
  r: number;
  /** The dark edge below it, which is gone while the button is down. */
  lip: number;
  /** Opacity. */
  shine: number;
  outline: number;
}

export function drawButtonBody(g: Graphics, color: number, shape: BodyShape): void {
  const { left, top, w, h, r, lip, shine, outline } = shape;
  // Painted from back to front: the lip lies under the body and shows only where it sticks out
  // below.
  if (lip) g.fillStyle(COLORS.outline, 1).fillRoundedRect(left, top + lip, w, h, r);
  g.fillStyle(darker(color, 0.3), 1).fillRoundedRect(left, top, w, h, r);

  // The face ends 5 units above the body's bottom, and that strip of the darker colour is the
  // belly. At a height of 56 the face is 51 high.
  const face = h - belly;
  g.fillLinearGradient(0, top, 0, top + face, [lighter(color, 0.12), { color, offset: 0.55 }, color]);
  g.fillRoundedRect(left, top, w, face, Math.min(r, face / 2));

  const sheen = 0.44 * h;
  // Kept between 0 and half the sheen's height. With `h` 56 and `r` 14 the sheen is 24.64 high and
  // `round` is 10.
  const round = Math.max(0, Math.min(r - 4, sheen / 2));
  g.fillLinearGradient(0, top + 4, 0, top + 4 + sheen, [
    { color: 0xffffff, alpha: shine },
    { color: 0xffffff, alpha: shine * 0.15 },
  ]);
  g.fillRoundedRect(left + 5, top + 4, w - 10, sheen, round);

  // Grows with the width up to 26, which a button 190 wide has reached.
  const glint = Math.min(26, 0.16 * w);
  g.fillStyle(0xffffff, Math.min(1, 0.45 + shine));
  g.fillRoundedRect(left + 0.6 * r + 3, top + 5.5, glint, 3, 1.5);
  g.fillCircle(left + 0.6 * r + glint + 8, top + 7, 1.5);

  // Comes last so that it covers the edges of the fills.
  g.lineStyle(outline, COLORS.outline, 1).strokeRoundedRect(left, top, w, h, r);
}

/**
 * Adds to `g` around x 0 without clearing it, so a caller that redraws clears first.
 */
export function drawButtonDisc(g: Graphics, color: number, y: number, r: number, shine: number): void {
  g.fillStyle(darker(color, 0.3), 1).fillCircle(0, y, r);
  g.fillLinearGradient(0, y - r, 0, y + r, [lighter(color, 0.12), { color, offset: 0.55 }, color]);
  g.fillCircle(0, y - 2, r - 2);
  g.fillLinearGradient(0, y - 0.8 * r, 0, y, [
    { color: 0xffffff, alpha: shine * 1.4 },
    { color: 0xffffff, alpha: shine * 0.3 },
  ]);
  g.fillEllipse(0, y - 0.42 * r, 1.35 * r, 0.72 * r);
  g.lineStyle(3, COLORS.outline, 1).strokeCircle(0, y, r);
}
