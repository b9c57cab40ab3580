// Shots without a picture are drawn.
import type Phaser from 'phaser';
import type { ShotStyle } from '../constants.ts';

/**
 * Paints a shot as simple strokes and dots, one recipe for each style. drawShotShape() builds a
 * pen that turns distances ahead and to the side into points around the shot, then hands it to the
 * recipe, so most recipes need not know the direction. Later strokes cover earlier ones, so the
 * order within a recipe matters. Nothing here wipes the graphics; the shape is added to what is
 * already there.
 */
export type FlyingStyle = ShotStyle | 'shard';

interface Pen {
  g: Phaser.GameObjects.Graphics;
  color: number;
  t: number;
  /** A point so far ahead of the shot and to its side. */
  at(ahead: number, side?: number): { x: number; y: number };
}

const ink = 0x1e1f2b;

function stroke({ g, at }: Pen, width: number, color: number, from: number, to: number): void {
  const [a, b] = [at(from), at(to)];
  g.lineStyle(width, color, 1).lineBetween(a.x, a.y, b.x, b.y);
}

function dot({ g, at }: Pen, color: number, alpha: number, r: number, ahead = 0, side = 0): void {
  const { x, y } = at(ahead, side);
  g.fillStyle(color, alpha).fillCircle(x, y, r);
}

/**
 * Dark ink comes first and a little larger, so that it remains as a rim: the fang's strokes of 7
 * and 4.5 leave 1.25 on either side.
 */
const shapes: Readonly<Record<FlyingStyle, (pen: Pen) => void>> = {
  fang: (pen) => {
    stroke(pen, 7, ink, -12, 10);
    stroke(pen, 4.5, pen.color, -11, 9);
    dot(pen, 0xffffff, 1, 3.2, 9);
  },
  feather: (pen) => {
    stroke(pen, 6, ink, -13, 13);
    stroke(pen, 3.4, pen.color, -13, 13);
    stroke(pen, 1.6, 0xffffff, -6.5, 11);
  },
  bubble: (pen) => {
    const { x, y } = pen.at(0);
    pen.g.lineStyle(4.5, ink, 1).strokeCircle(x, y, 10.5);
    pen.g.fillStyle(pen.color, 0.45).fillCircle(x, y, 10.5);
    pen.g.lineStyle(2.8, pen.color, 1).strokeCircle(x, y, 10.5);
    // Set off from the centre directly, not through the pen, so the shine stays at the upper left
    // whichever way the bubble flies.
    pen.g.fillStyle(0xffffff, 0.9).fillCircle(x - 3.6, y - 3.6, 3);
  },
  spit: (pen) => {
    dot(pen, ink, 1, 9.5);
    // The two side drops swing between 3.96 and 5.04 from the middle as `t` runs on.
    const apart = 4.5 * (1 + 0.12 * Math.sin(26 * pen.t));
    dot(pen, pen.color, 1, 6, -apart);
    dot(pen, pen.color, 1, 6, apart);
    dot(pen, pen.color, 1, 8.5);
    dot(pen, 0xffffff, 0.8, 2.4, 2, -3);
  },
  seed: (pen) => {
    dot(pen, ink, 1, 9);
    dot(pen, pen.color, 1, 7.2);
    dot(pen, 0xffffff, 0.8, 2, 2, -2.4);
  },
  acid: (pen) => {
    dot(pen, ink, 1, 10);
    dot(pen, pen.color, 1, 5, -7);
    dot(pen, pen.color, 1, 8.5);
    dot(pen, 0xffffff, 0.75, 2.4, 2, -3);
  },
  shard: (pen) => {
    dot(pen, 0xbfe9ff, 0.6, 6, -12);
    dot(pen, pen.color, 1, 10);
    const { x, y } = pen.at(0);
    pen.g.lineStyle(2.5, 0xffffff, 0.9).strokeCircle(x, y, 10);
    dot(pen, 0xeafaff, 1, 5);
  },
};

export function drawShotShape(
  g: Phaser.GameObjects.Graphics,
  style: FlyingStyle,
  { x, y }: { x: number; y: number },
  angle: number,
  color: number,
  t: number,
): void {
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)];
  shapes[style]({
    g,
    color,
    t,
    // Turns the offset by the angle: 10 ahead and 3 aside is (10, 3) when flying right and (-3,
    // 10) when flying straight down. A positive side is thus to the right of the flight.
    at: (ahead, side = 0) => ({ x: x + cos * ahead - sin * side, y: y + sin * ahead + cos * side }),
  });
}
