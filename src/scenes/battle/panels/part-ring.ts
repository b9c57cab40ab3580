// The chart of a creature: a hexagon with one side for each part, in the colour of the part's class.
import type Phaser from 'phaser';
import type { CreaturePart } from '../../../td/content/creature.ts';
import { slotFacings } from '../../../td/content/grounds.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import { drawPartHex } from '../../../ui/drawing/part-hex.ts';
import { polarPoint } from '../geometry.ts';

const neutral = 0x3a3f58;

export interface PartRingOptions {
  thickness?: number;
  well?: number;
  wellAlpha?: number;
}

export function drawPartRing(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  r: number,
  parts: readonly CreaturePart[],
  { thickness = Math.max(4, Math.round(0.18 * r)), well = 0x0d0f18, wellAlpha = 0.55 }: PartRingOptions = {},
): void {
  drawPartHex(g, x, y, r, r, { fill: well, fillAlpha: wellAlpha, width: thickness, parts, line: neutral });
  for (const { slot, angle } of slotFacings) {
    const part = parts.find((candidate) => candidate.slot === slot);
    const corner = polarPoint(x, y, r, r, angle + 30);
    g.fillStyle(part ? CLASS_COLORS[part.cls] : neutral, 1).fillCircle(corner.x, corner.y, thickness / 2);
  }
}

/** Where the name of a side's part stands. */
export function slotBadgePoint(x: number, y: number, r: number, angle: number): { x: number; y: number } {
  return polarPoint(x, y, 1.34 * r, 1.34 * r, angle);
}
