// The way of a shot through the air.
import type { WorldPoint } from '../points.ts';

export interface ShotPath {
  x: number;
  y: number;
  /** Where it lands. */
  tx: number;
  ty: number;
  /** How high it rises above the straight line. */
  arc: number;
}

/** The point after a share of the flight, written into `out`. */
export function shotAt({ x, y, tx, ty, arc }: ShotPath, t: number, out: WorldPoint): WorldPoint {
  out.x = x + (tx - x) * t;
  out.y = y + (ty - y) * t - Math.sin(Math.PI * t) * arc;
  return out;
}

/** The direction of travel there, in radians. */
export function shotAngle({ x, y, tx, ty, arc }: ShotPath, t: number): number {
  return Math.atan2(ty - y - Math.PI * arc * Math.cos(Math.PI * t), tx - x);
}

const unitsPerSecond = 860;

/** Seconds in the air for a distance in world units. */
export function flightTime(distance: number): number {
  return Math.min(480, Math.max(150, (distance / unitsPerSecond) * 1000)) / 1000;
}
