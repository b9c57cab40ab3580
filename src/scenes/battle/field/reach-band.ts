// Reach on a straight road: a band over all lanes, with a line from whoever reaches so far.
import type Phaser from 'phaser';
import { fieldX, laneScreenY } from '../geometry.ts';
import type { WorldPoint } from '../points.ts';

/** `x0` and `x1` are field units. */
export function drawReachBand(
  g: Phaser.GameObjects.Graphics,
  { x0, x1 }: { x0: number; x1: number },
  color: number,
  from: WorldPoint,
): void {
  const top = laneScreenY(0) - 30;
  const bottom = laneScreenY(3) + 20;
  const [left, right] = [fieldX(x0), fieldX(x1)];
  g.fillStyle(color, 0.13).fillRoundedRect(left, top, right - left, bottom - top, 14);
  g.lineStyle(2.5, color, 0.8).strokeRoundedRect(left, top, right - left, bottom - top, 14);
  g.lineStyle(2, color, 0.4).lineBetween(from.x, from.y, from.x, top);
}
