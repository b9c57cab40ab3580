// The mark of something done or chosen.
import type { GameObjects } from 'phaser';

/** It reaches `r` to either side of its middle. */
export function drawTick(g: GameObjects.Graphics, x: number, y: number, r: number, color: number): void {
  g.lineStyle(0.48 * r, color).beginPath();
  g.moveTo(x - 0.85 * r, y)
    .lineTo(x - 0.25 * r, y + 0.62 * r)
    .lineTo(x + 0.9 * r, y - 0.68 * r)
    .strokePath();
}
