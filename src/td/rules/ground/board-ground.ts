// The ground a board is fought on: a road map of its own, or the plain field with four lanes.
import { roadMapById, type RoadMap } from '../../content/road-maps.ts';
import { roadPoint, type GroundPoint } from '../../content/roads.ts';
import type { Board, Monster } from '../../state/records.ts';

export function boardRoadMap(board: Board): RoadMap | undefined {
  return roadMapById(board.layout);
}

export function isColiseum(board: Board): boolean {
  return board.layout === 'coliseum';
}

export function isGrove(board: Board): boolean {
  return board.layout === 'grove';
}

/** Only runners go on past the crystal; whatever else stands behind it counts as at it. */
export function monsterGroundPoint(map: RoadMap, monster: Monster): GroundPoint {
  return roadPoint(map, monster.lane, monster.runner ? monster.x : Math.max(0, monster.x));
}

/** The four lanes of the plain field, or every road of a map that has more. */
export function aimableLanes(board: Board): number {
  return Math.max(4, boardRoadMap(board)?.roads.length ?? 0);
}
