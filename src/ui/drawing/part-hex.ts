// The hexagon of a creature: one edge for each of its parts, in the colour of the part's class.
import type { GameObjects } from 'phaser';
import type { CreaturePart } from '../../td/content/creature.ts';
import { slotFacings } from '../../td/content/grounds.ts';
import { CLASS_COLORS } from './class-look.ts';

type Graphics = GameObjects.Graphics;

export interface PartHexStyle {
  fill?: number;
  fillAlpha?: number;
  width?: number;
  parts?: readonly CreaturePart[];
  /** The edges of slots without a part; without it they stay open. */
  line?: number;
  lineAlpha?: number;
}

/** Half the angle that an edge takes, in degrees. */
const half = 30;

export function drawPartHex(
  g: Graphics,
  x: number,
  y: number,
  rx: number,
  ry: number,
  style: PartHexStyle,
): void {
  const { fill, fillAlpha = 1, width = 3, parts = [], line, lineAlpha = 1 } = style;
  const corner = (degrees: number): { x: number; y: number } => {
    const angle = (degrees * Math.PI) / 180;
    return { x: x + rx * Math.cos(angle), y: y - ry * Math.sin(angle) };
  };
  if (fill !== undefined) {
    g.fillStyle(fill, fillAlpha).beginPath();
    slotFacings.forEach(({ angle }, at) => {
      const point = corner(angle - half);
      if (at === 0) g.moveTo(point.x, point.y);
      else g.lineTo(point.x, point.y);
    });
    g.closePath().fillPath();
  }
  for (const { slot, angle } of slotFacings) {
    const part = parts.find((candidate) => candidate.slot === slot);
    const color = part ? CLASS_COLORS[part.cls] : line;
    if (color === undefined) continue;
    const from = corner(angle - half);
    const to = corner(angle + half);
    g.lineStyle(width, color, part ? 1 : lineAlpha).lineBetween(from.x, from.y, to.x, to.y);
  }
}

/** The mark of something random. The caller may put a question mark on it. */
export function drawHexBadge(g: Graphics, x: number, y: number, r: number): void {
  const hex = (radius: number): void => {
    g.beginPath();
    for (let corner = 0; corner < 6; corner++) {
      const angle = (corner * Math.PI) / 3;
      const [px, py] = [x + radius * Math.cos(angle), y + radius * Math.sin(angle)];
      if (corner === 0) g.moveTo(px, py);
      else g.lineTo(px, py);
    }
    g.closePath();
  };
  g.fillStyle(0x8a6a3f, 1);
  hex(r);
  g.fillPath();
  g.lineStyle(Math.max(2, 0.16 * r), 0x3a2418, 1);
  hex(r);
  g.strokePath();
  g.fillStyle(0x2a2438, 1);
  hex(0.66 * r);
  g.fillPath();
}
