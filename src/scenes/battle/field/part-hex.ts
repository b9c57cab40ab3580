// The hexagon of a creature: one edge for each of its parts, in the colour of the part's class.
import Phaser from 'phaser';
import type { CreatureClass, CreaturePart } from '../../../td/content/creature.ts';
import { slotFacings } from '../../../td/content/grounds.ts';
import { polarPoint } from '../geometry.ts';

/**
 * Fills the hexagon first, if asked to, and then strokes one edge for each slot facing, from 30
 * degrees before its angle to 30 after, so edges meet where facings lie 60 degrees apart.
 */
export const classColors: Readonly<Record<CreatureClass, number>> = {
  beast: 0xf7a34b,
  bird: 0xf28bb1,
  aquatic: 0x4fb8e8,
  bug: 0xe25b5b,
  plant: 0x6ccf5a,
  reptile: 0xb27be0,
};

export interface PartHexStyle {
  fill?: number;
  fillAlpha?: number;
  width?: number;
  parts?: readonly CreaturePart[];
  line?: number;
  lineAlpha?: number;
}

export function drawPartHex(
  g: Phaser.GameObjects.Graphics,
  { x, y, rx, ry }: { x: number; y: number; rx: number; ry: number },
  { fill, fillAlpha = 1, width = 3, parts = [], line, lineAlpha = 1 }: PartHexStyle,
): void {
  const corner = (degrees: number) => {
    const point = polarPoint(x, y, rx, ry, degrees);
    return new Phaser.Math.Vector2(point.x, point.y);
  };
  // Compared with undefined because 0 is a colour too: black.
  if (fill !== undefined) {
    g.fillStyle(fill, fillAlpha).fillPoints(
      slotFacings.map(({ angle }) => corner(angle - 30)),
      true,
    );
  }
  for (const { slot, angle } of slotFacings) {
    const part = parts.find((candidate) => candidate.slot === slot);
    const color = part ? classColors[part.cls] : line;
    // An edge with no part falls back on `line` and its alpha; without `line` it is left out. An
    // edge with a part is drawn fully opaque, whatever `lineAlpha` says.
    if (color === undefined) continue;
    const from = corner(angle - 30);
    const to = corner(angle + 30);
    g.lineStyle(width, color, part ? 1 : lineAlpha).lineBetween(from.x, from.y, to.x, to.y);
  }
}
