// The village beside the road: houses worked by whoever stands on them, and the walkers they send out.
import { classesOf } from '../../content/creature.ts';
import type { House, RoadMap, StockKind } from '../../content/road-maps.ts';
import { sortieLastIndex, sortieLength } from '../../content/roads.ts';
import { topCreatureLevel } from '../../content/top-levels.ts';
import {
  canAfford,
  stockKinds,
  trainInterval,
  villageRules,
  walkerCopy,
  walkerCost,
  walkerHp,
  walkerPoint,
  workInterval,
  type Stock,
} from '../../content/village.ts';
import {
  towerAt,
  type Board,
  type Monster,
  type SimState,
  type Tower,
  type Walker,
} from '../../state/records.ts';
import { boardRoadMap, monsterGroundPoint } from '../ground/board-ground.ts';
import { leaveStatuses, strike } from '../hits/strike.ts';
import { classSource, towerStats } from '../watch/tower-stats.ts';

export function stepHouses(state: SimState, board: Board): void {
  const map = boardRoadMap(board);
  if (!map?.houses?.length) return;
  const alive = board.walkers.filter((walker) => walker.hp > 0).length;
  // The position in `houses` is also the key to `houseWorker`, `houseTrain`, `houseTimers` and
  // `houseMakes`, so reordering the houses would mix up their records.
  map.houses.forEach((house, index) => runHouse(state, board, house, index, alive));
  // Comes after the houses, so a walker sent out this tick already takes its first step.
  if (board.walkers.length > 0) stepWalkers(state, board, map);
}

// --- Houses ----------------------------------------------------------------------------------------------

/** `alive` is how many walkers were out when the tick began: two houses may both send one past the cap. */
function runHouse(state: SimState, board: Board, house: House, index: number, alive: number): void {
  const worker = towerAt(board, house.stand.col, house.stand.row);
  const workerId = worker?.id ?? 0;
  // An id of 0 means that nobody is there. Even one tick with the stand empty wipes the training
  // count, also when the same creature returns.
  if (board.houseWorker[index] !== workerId) {
    board.houseWorker[index] = workerId;
    board.houseTrain[index] = 0;
  }

  const resource = board.houseMakes[index] as StockKind;
  const price = walkerCost(resource);
  const canWork = house.kind === 'work' || (alive < villageRules.cap && canAfford(board.stock, price));
  if (!worker || !canWork) {
    // Idling throws away the round that was begun; the next one starts with the full interval.
    board.houseTimers[index] = 0;
    return;
  }

  let timer = board.houseTimers[index] ?? 0;
  // The interval is loaded and counted down in the same tick, so one of 100 ends on the 100th
  // tick. A new level changes the interval from the next round on.
  if (timer <= 0) timer = house.kind === 'work' ? workInterval(worker.level) : trainInterval(worker.level);
  timer -= 1;
  board.houseTimers[index] = timer;
  if (timer > 0) return;

  // Training comes first, so when this round raises the worker, the walker it sends out already
  // has the strength of the new level.
  train(state, board, worker, index);
  if (house.kind === 'work') {
    const amount = villageRules.workYield;
    board.stock[resource] += amount;
    state.events.push({ kind: 'harvest', board: board.id, house: index, resource, amount });
  } else {
    // The price was checked against this same stock earlier in the call, so two houses paying in
    // one tick cannot spend the same food twice.
    payStock(board.stock, price);
    sendWalker(state, board, worker);
  }
}

/** Work makes its creature stronger, now and then. */
function train(state: SimState, board: Board, worker: Tower, index: number): void {
  if (worker.level >= topCreatureLevel) return;
  const cycles = (board.houseTrain[index] ?? 0) + 1;
  // The count wraps to 0 on the round that raises the level: if `trainEvery` were 6, it would run
  // from 1 to 5 and then back to 0.
  board.houseTrain[index] = cycles % villageRules.trainEvery;
  if (cycles < villageRules.trainEvery) return;
  worker.level += 1;
  board.feats.maxTowerLevel = Math.max(board.feats.maxTowerLevel, worker.level);
  const { col, row, level } = worker;
  state.events.push({ kind: 'levelled', board: board.id, col, row, level });
}

/**
 * Changes `stock` in place and checks nothing, so callers must know beforehand that the cost is
 * covered.
 */
export function payStock(stock: Stock, cost: Stock): void {
  for (const kind of stockKinds) stock[kind] -= cost[kind];
}

// --- Walkers ---------------------------------------------------------------------------------------------

function sendWalker(state: SimState, board: Board, worker: Tower): void {
  const stats = towerStats(board, worker);
  const hp = walkerHp(worker.level, board.wave);
  const { spread } = villageRules;
  // Draws from 0 to twice the spread, then shifts the range around 0: a spread of 3 gives -3 to 3.
  const ox = board.rng.int(2 * spread + 1) - spread;
  const oy = board.rng.int(2 * spread + 1) - spread;
  // The numbers are fixed at this moment; later changes to the tower do not reach a walker already
  // out.
  const walker: Walker = {
    id: board.nextId++,
    kind: 'villager',
    d: 0,
    hp,
    maxHp: hp,
    cooldown: 0,
    ox,
    oy,
    cls: classesOf(worker.bodyClass)[0]!,
    dmg: Math.max(1, walkerCopy(stats.damage)),
    poison: walkerCopy(stats.poison),
    slow: walkerCopy(stats.slow),
    stunPct: stats.stunPct,
    rootPct: stats.paralyzePct,
  };
  board.walkers.push(walker);
  state.events.push({ kind: 'walkerOut', board: board.id, walker: walker.id });
}

function stepWalkers(state: SimState, board: Board, map: RoadMap): void {
  // A rally at 0 is a real post, so only an unset one falls back to the usual length.
  const goal = Math.min(sortieLastIndex(map), board.rally ?? sortieLength(map));
  for (const walker of board.walkers) {
    if (walker.hp > 0) stepWalker(state, board, map, walker, goal);
  }
  for (const { id, hp } of board.walkers) {
    if (hp <= 0) state.events.push({ kind: 'walkerFell', board: board.id, walker: id });
  }
  board.walkers = board.walkers.filter((walker) => walker.hp > 0);
}

/** It fights whom it meets, and otherwise goes to its post, or back to it when that was moved. */
function stepWalker(state: SimState, board: Board, map: RoadMap, walker: Walker, goal: number): void {
  if (walker.cooldown > 0) walker.cooldown -= 1;
  const foe = foeOf(board, map, walker);
  if (!foe) {
    const { speed } = villageRules;
    // Never steps past the goal, whichever way it lies: at a speed of 4, a walker at 10 moves 2
    // towards 12, but 4 back towards 0.
    walker.d += Math.min(speed, Math.max(-speed, goal - walker.d));
  } else if (walker.cooldown === 0) {
    hitFoe(state, board, walker, foe);
  }
}

function foeOf(board: Board, map: RoadMap, walker: Walker): Monster | undefined {
  const at = walkerPoint(map, walker);
  let foe: Monster | undefined;
  let best = villageRules.reach ** 2;
  for (const monster of board.monsters) {
    if (monster.hp <= 0) continue;
    const point = monsterGroundPoint(map, monster);
    const squared = (point.x - at.x) ** 2 + (point.y - at.y) ** 2;
    // `best` starts at the squared reach and the comparison is strict, so a monster exactly at the
    // limit is not met. Equal distances go to the lower id, whatever the order of the list.
    if (squared < best || (foe && squared === best && monster.id < foe.id)) {
      foe = monster;
      best = squared;
    }
  }
  return foe;
}

function hitFoe(state: SimState, board: Board, walker: Walker, foe: Monster): void {
  const source = classSource(board, walker.cls);
  const damage = strike(foe, walker.dmg, source);
  leaveStatuses(foe, walker, source);
  walker.cooldown = villageRules.cooldown;
  state.events.push({ kind: 'walkerHit', board: board.id, walker: walker.id, monster: foe.id, damage });
}
