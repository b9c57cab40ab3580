// The bubble behind spoken words.
import type { GameObjects } from 'phaser';
import type { Area } from '../screen/fit.ts';

const ink = 0x2b2b36;

export interface BubbleLook {
  fill?: number;
  rim?: number;
  rimWidth?: number;
  radius?: number;
}

/** Its tail ends at (0, 0), which lies below `box` or to its left. */
export function drawSpeechBubble(
  g: GameObjects.Graphics,
  { x, y, w, h }: Area,
  { fill = 0xffffff, rim = ink, rimWidth = 2.5, radius = 12 }: BubbleLook = {},
): void {
  g.fillStyle(0x000000, 0.22).fillRoundedRect(x + 2, y + 3, w, h, radius);
  g.fillStyle(fill).fillRoundedRect(x, y, w, h, radius);
  g.lineStyle(rimWidth, rim).strokeRoundedRect(x, y, w, h, radius);
  // The tail hides the piece of rim from which it grows.
  const grows = rimWidth / 2 + 0.5;
  if (x > 0) {
    g.fillTriangle(0, 0, x + grows, -6, x + grows, 6);
    g.lineBetween(0, 0, x, -6).lineBetween(0, 0, x, 6);
  } else {
    const bottom = y + h;
    g.fillTriangle(0, 0, -7, bottom - grows, 7, bottom - grows);
    g.lineBetween(0, 0, -7, bottom).lineBetween(0, 0, 7, bottom);
  }
}
