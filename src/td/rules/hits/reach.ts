// Who reaches whom: a creature its target, a blast its crowd, a monster what it bites.
import { groundById, standAt } from '../../content/grounds.ts';
import type { RoadMap } from '../../content/road-maps.ts';
import {
  inCircle,
  progressPixels,
  reachAt,
  roadPoint,
  standGroundPoint,
  type GroundPoint,
} from '../../content/roads.ts';
import { farthestRange } from '../../content/stand-stats.ts';
import { villageRules, walkerPoint } from '../../content/village.ts';
import type { Board, Monster, Tower, Walker, Ward } from '../../state/records.ts';
import { boardRoadMap, monsterGroundPoint } from '../ground/board-ground.ts';
import { crystalFieldX, currentWalkArea, fieldStartX, laneY, screenToField } from '../ground/field.ts';
import { monsterVisible, roadPointLit } from '../ground/light.ts';
import { isAwake } from '../horde/monsters.ts';

const nearReach = 70;
/** Squared: how close a monster must come to bite the hero or a summon. */
export const contactReach = 4900;
export const crystalReach = 260;
const leastSummonReach = 120;

// --- Targets ---------------------------------------------------------------------------------------------

/** An elite first for those who hunt them; otherwise the one nearest the crystal, then the one seen first. */
export function betterTarget(candidate: Monster, best: Monster | undefined, preferElite: boolean): boolean {
  if (!best) return true;
  if (preferElite && (candidate.elite === undefined) !== (best.elite === undefined)) {
    return candidate.elite !== undefined;
  }
  return candidate.x < best.x;
}

export function towerTarget(
  board: Board,
  tower: Tower,
  range: number,
  preferElite: boolean,
): Monster | undefined {
  return choose(towerTargets(board, tower, range), tower.aim, preferElite);
}

/** Every monster the tower could shoot now. */
export function towerTargets(board: Board, tower: Tower, range: number): Monster[] {
  const map = boardRoadMap(board);
  if (!map) return onField(board, towerX(board.layout, tower), range, true);
  const stand = standAt(groundById(board.layout), tower.col, tower.row);
  if (!stand) return [];
  const at = standGroundPoint(map, stand);
  const reach = reachAt(map, range);
  return board.monsters.filter((monster) => {
    if (!isAwake(monster)) return false;
    const point = monsterGroundPoint(map, monster);
    return inCircle(at.x, at.y, point.x, point.y, reach) && roadPointLit(board, map, point);
  });
}

/** A range is only cut back once it is a whole percent too far. */
export const farthestReach = Math.floor(farthestRange * 1.01);

/** False when nobody could be shot at with any range there is: a cheap answer for a quiet road. */
export function hasAnyInReach(board: Board, tower: Tower): boolean {
  if (board.monsters.length === 0) return false;
  if (boardRoadMap(board)) return board.monsters.some(isAwake);
  const at = towerX(board.layout, tower);
  return board.monsters.some(
    (monster) => Math.abs(Math.max(0, monster.x) - at) <= farthestReach && isAwake(monster),
  );
}

export function nearestOnField(
  board: Board,
  x: number,
  range: number,
  preferElite = false,
  aim?: number,
  lightTest = false,
): Monster | undefined {
  return choose(onField(board, x, range, lightTest), aim, preferElite);
}

function onField(board: Board, x: number, range: number, lightTest: boolean): Monster[] {
  return board.monsters.filter(
    (monster) =>
      isAwake(monster) &&
      Math.abs(Math.max(0, monster.x) - x) <= range &&
      (!lightTest || monsterVisible(board, monster)),
  );
}

function choose(
  monsters: readonly Monster[],
  aim: number | undefined,
  preferElite: boolean,
): Monster | undefined {
  let best: Monster | undefined;
  for (const monster of monsters) {
    if (monster.id === aim) return monster;
    if (betterTarget(monster, best, preferElite)) best = monster;
  }
  return best;
}

/** A tower's place along the plain field. */
export function towerX(layout: string, tower: { col: number; row: number }): number {
  const ground = groundById(layout);
  const stand = ground.asDrawn ? standAt(ground, tower.col, tower.row) : undefined;
  return stand ? screenToField(stand.x, stand.y).x : tower.col * 100;
}

export function monstersAtCrystal(board: Board): Monster[] {
  return onField(board, crystalFieldX, crystalReach, false);
}

export function crystalTarget(board: Board): Monster | undefined {
  return nearestOnField(board, crystalFieldX, crystalReach);
}

// --- Crowds ----------------------------------------------------------------------------------------------

/** The living monsters a splash on this one reaches, itself included. */
export function monstersNear(board: Board, target: Monster): Monster[] {
  const map = boardRoadMap(board);
  if (map) return onRoadWithin(board, map, monsterGroundPoint(map, target), nearReach);
  return board.monsters.filter((monster) => monster.hp > 0 && Math.abs(monster.x - target.x) <= nearReach);
}

/** The living monsters around a point of the road; on the plain field its lane does not count. */
export function monstersInReach(
  board: Board,
  point: { x: number; lane: number },
  distance: number,
): Monster[] {
  const map = boardRoadMap(board);
  if (map) return onRoadWithin(board, map, roadPoint(map, point.lane, point.x), distance);
  return board.monsters.filter(
    (monster) => monster.hp > 0 && Math.abs(Math.max(0, monster.x) - point.x) <= distance,
  );
}

function onRoadWithin(board: Board, map: RoadMap, at: GroundPoint, distance: number): Monster[] {
  const reach = progressPixels(map, distance);
  return board.monsters.filter((monster) => {
    if (monster.hp <= 0) return false;
    const point = monsterGroundPoint(map, monster);
    return inCircle(at.x, at.y, point.x, point.y, reach);
  });
}

/** The stretch of the field that a reach covers, for showing it. */
export function reachSpan(x: number, reach: number): { x0: number; x1: number } {
  return { x0: x - reach <= 0 ? fieldStartX() : x - reach, x1: x + reach };
}

// --- Wards and summons -----------------------------------------------------------------------------------

export function summonReach(ward: Ward): number {
  return Math.max(leastSummonReach, ward.range ?? 0);
}

export function monstersInSummonReach(board: Board, ward: Ward): Monster[] {
  const reach = summonReach(ward) ** 2;
  return board.monsters.filter((monster) => monster.hp > 0 && fieldDistance(monster, ward) <= reach);
}

/** Squared, from a monster to a point of the plain field. */
export function fieldDistance(monster: Monster, point: { x: number; y: number }): number {
  const dx = monster.x - point.x;
  const dy = laneY(monster.lane) - point.y;
  return dx * dx + dy * dy;
}

// --- What a monster bites --------------------------------------------------------------------------------

/** The nearest living summon in its way; of two equally near the later one. */
export function summonInContact(board: Board, monster: Monster): Ward | undefined {
  let nearest: Ward | undefined;
  let best = contactReach;
  for (const ward of board.wards) {
    if (ward.kind !== 'summon' || (ward.hp ?? 0) <= 0) continue;
    const distance = fieldDistance(monster, ward);
    if (distance > best) continue;
    nearest = ward;
    best = distance;
  }
  return nearest;
}

export function walkerInContact(board: Board, monster: Monster): Walker | undefined {
  const map = boardRoadMap(board);
  if (!map) return undefined;
  const at = monsterGroundPoint(map, monster);
  let nearest: Walker | undefined;
  let best = villageRules.contact ** 2;
  for (const walker of board.walkers) {
    if (walker.hp <= 0) continue;
    const point = walkerPoint(map, walker);
    const distance = (point.x - at.x) ** 2 + (point.y - at.y) ** 2;
    if (distance > best) continue;
    nearest = walker;
    best = distance;
  }
  return nearest;
}

// --- Where drops fall ------------------------------------------------------------------------------------

/** The place of a monster's drop: its progress and road on a road map, a field point elsewhere. */
export function dropX(board: Board, monster: Monster): number {
  const x = Math.max(fieldStartX(), monster.x);
  const rightEnd = boardRoadMap(board) ? undefined : currentWalkArea().walkToX;
  return rightEnd === undefined ? x : Math.min(rightEnd, x);
}

export function dropY(board: Board, monster: Monster): number {
  return boardRoadMap(board) ? monster.lane : laneY(monster.lane);
}
