// What of the field lies under a point. Pure geometry in world units.
import type { WorldPoint } from '../points.ts';

export interface StandTarget {
  col: number;
  row: number;
  /** The middle of the stump's face, and how much larger than usual it can be hit. */
  at: WorldPoint;
  scale: number;
}

const ellipse = { rx: 64, ry: 34 } as const;

/** The stump whose hit ellipse holds the point; where two overlap, the one whose middle is nearer. */
export function standUnder(point: WorldPoint, stands: readonly StandTarget[]): StandTarget | undefined {
  let best: StandTarget | undefined;
  let least = 1;
  for (const stand of stands) {
    const dx = (point.x - stand.at.x) / (ellipse.rx * stand.scale);
    const dy = (point.y - stand.at.y) / (ellipse.ry * stand.scale);
    const d = dx * dx + dy * dy;
    if (d < least || (d === least && !best)) {
      best = stand;
      least = d;
    }
  }
  return best;
}
