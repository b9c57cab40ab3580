// Two small signs that both the field and the buttons show.
import type Phaser from 'phaser';

type Graphics = Phaser.GameObjects.Graphics;

/** A sun with eight rays: the gods may be asked. */
export function drawGodsMark(
  g: Graphics,
  x: number,
  y: number,
  size: number,
  color: number,
  alpha = 1,
): void {
  g.fillStyle(color, alpha).fillCircle(x, y, 0.45 * size);
  g.lineStyle(Math.max(1.5, 0.28 * size), color, alpha);
  for (let ray = 0; ray < 8; ray++) {
    const angle = (ray * Math.PI) / 4;
    const [dx, dy] = [Math.cos(angle), Math.sin(angle)];
    g.lineBetween(x + 0.7 * size * dx, y + 0.7 * size * dy, x + 1.05 * size * dx, y + 1.05 * size * dy);
  }
}

export function drawBerryMark(g: Graphics, x: number, y: number, full: boolean): void {
  g.fillStyle(0x3b1f1a, 1).fillCircle(x, y + 2, 10.5);
  g.fillStyle(full ? 0xe2413f : 0x7a5f52, 1).fillCircle(x, y + 2, 9);
  g.fillStyle(0xffffff, full ? 0.55 : 0.2).fillCircle(x - 3, y - 1, 3);
  g.fillStyle(full ? 0x6fbf4a : 0x4c5a3c, 1).fillEllipse(x + 4, y - 8, 10, 5);
}
