// The point of the road that is nearest to a finger.
import type { CanvasPoint, RoadPoint } from '../points.ts';

/** `project` puts a point of the road onto the canvas. Ties go to the first lane and the smaller x. */
export function nearestRoadPoint(
  at: CanvasPoint,
  [start, end]: readonly [number, number],
  lanes: number,
  project: (x: number, lane: number) => CanvasPoint,
): RoadPoint {
  let best: RoadPoint = { x: start, lane: 0 };
  let least = Infinity;
  const search = (lane: number, from: number, to: number, step: number): void => {
    for (let x = from; x <= to; x += step) {
      const point = project(x, lane);
      const distance = Math.hypot(point.x - at.x, point.y - at.y);
      if (distance >= least) continue;
      least = distance;
      best = { x, lane };
    }
  };
  const coarse = Math.max(1, Math.floor((end - start) / 48));
  for (let lane = 0; lane < lanes; lane++) search(lane, start, end, coarse);
  const around = Math.max(4, coarse);
  const { x, lane } = best;
  const fine = Math.max(1, Math.floor(around / 8));
  search(lane, Math.max(start, x - around), Math.min(end, x + around), fine);
  return best;
}
