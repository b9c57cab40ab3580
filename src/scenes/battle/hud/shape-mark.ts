// A formation as a little picture of the hexagons it is made of.
import type Phaser from 'phaser';
import type { Formation } from '../../../td/content/formations.ts';

/**
 * The mark is centred on x, y and fits a square whose side is `size`. With no cells the loop has
 * nothing to draw.
 */
export function drawShapeMark(
  g: Phaser.GameObjects.Graphics,
  { cells }: Pick<Formation['shape'], 'cells'>,
  x: number,
  y: number,
  size: number,
  color: number,
): void {
  // Middles in units of one radius: a step in q goes √3 ≈ 1.73 right, a step in r 0.87 right and
  // 1.5 down.
  const spots = cells.map(({ q, r }) => ({ x: Math.sqrt(3) * (q + r / 2), y: 1.5 * r }));
  const [xs, ys] = [spots.map((spot) => spot.x), spots.map((spot) => spot.y)];
  const [left, right] = [Math.min(...xs), Math.max(...xs)];
  const [top, bottom] = [Math.min(...ys), Math.max(...ys)];
  // The spans join middles, so half a hexagon is added at either end. Two cells side by side at
  // size 20 give min(20 / 3.46, 20 / 2) ≈ 5.8.
  const radius = Math.min(size / (right - left + Math.sqrt(3)), size / (bottom - top + 2));
  for (const spot of spots) {
    const cx = x + (spot.x - (left + right) / 2) * radius;
    const cy = y + (spot.y - (top + bottom) / 2) * radius;
    g.fillStyle(color, 0.97).lineStyle(1, 0x231a14, 0.9).beginPath();
    for (let corner = 0; corner < 6; corner++) {
      const angle = (Math.PI / 3) * corner + Math.PI / 6;
      const [px, py] = [cx + radius * Math.cos(angle), cy + radius * Math.sin(angle)];
      if (corner === 0) g.moveTo(px, py);
      else g.lineTo(px, py);
    }
    g.closePath().fillPath().strokePath();
  }
}
