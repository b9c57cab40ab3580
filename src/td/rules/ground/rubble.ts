// Rubble closes a road for as long as somebody stands by it. Bosses come through it.
import type { RoadMap } from '../../content/road-maps.ts';
import { roadCount, roadIndex, rubbleStopIndex } from '../../content/roads.ts';
import { towerAt, type Board, type SimState } from '../../state/records.ts';
import { boardRoadMap } from './board-ground.ts';

export type RubbleRefusal = 'nobody' | 'shut' | 'last' | 'stone' | 'walking';

/** Why the road cannot be closed now, or nothing when it can. */
export function rubbleRefusal(board: Board, map: RoadMap, road: number): RubbleRefusal | undefined {
  const { rubble } = map;
  const place = rubble?.roads.find((entry) => entry.road === road);
  if (!rubble || !place) return 'nobody';
  const shut = board.shut ?? [];
  if (shut.includes(road)) return 'shut';
  if (shut.length >= roadCount(map) - 1) return 'last';
  if (!towerAt(board, place.stand.col, place.stand.row)) return 'nobody';
  if (board.stock.stone < rubble.stone) return 'stone';
  const stop = rubbleStopIndex(map, road);
  const isWalkedOn = board.monsters.some(
    (monster) => monster.hp > 0 && roadIndex(map, monster.lane) === road && monster.x > stop,
  );
  return isWalkedOn ? 'walking' : undefined;
}

export function shutRoad(board: Board, road: number): void {
  board.shut = [...(board.shut ?? []), road].sort((a, b) => a - b);
}

export function openRoad(board: Board, road: number): void {
  board.shut = board.shut?.filter((shut) => shut !== road);
}

/** A boss that reaches a closed road's rubble opens it. */
export function smashRubble(state: SimState, board: Board): void {
  const map = boardRoadMap(board);
  if (!map?.rubble || !board.shut?.length) return;
  for (const monster of board.monsters) {
    const road = roadIndex(map, monster.lane);
    if (!monster.boss || monster.hp <= 0 || !board.shut?.includes(road)) continue;
    if (monster.x > rubbleStopIndex(map, road)) continue;
    openRoad(board, road);
    state.events.push({ kind: 'smashed', board: board.id, road, monster: monster.id });
  }
}

/** Rubble that nobody stands by any more gives way. */
export function clearLeftRubble(state: SimState, board: Board): void {
  const map = boardRoadMap(board);
  if (!map?.rubble || !board.shut?.length) return;
  for (const { road, stand } of map.rubble.roads) {
    if (!board.shut?.includes(road) || towerAt(board, stand.col, stand.row)) continue;
    openRoad(board, road);
    state.events.push({ kind: 'rubble', board: board.id, road, clear: true, left: true });
  }
}

/** The road of a new monster. Bosses do not mind rubble. */
export function openRoadPick(board: Board, map: RoadMap, boss: boolean): number {
  const shut = board.shut ?? [];
  if (boss || shut.length === 0) return board.rng.int(roadCount(map));
  const open = [...map.roads.keys()].filter((road) => !shut.includes(road));
  return open[board.rng.int(open.length)]!;
}
