// What is known of a lost day: the facts that the advice rests on.
import { upgradeCost } from '../../../td/content/creature.ts';
import { topCreatureLevel } from '../../../td/content/top-levels.ts';
import { stockKinds, type Stock, type StockKind } from '../../../td/content/village.ts';
import { darkAtCrystal } from '../../../td/rules/ground/light.ts';
import { lastBossMonster, lastBossWard } from '../../../td/rules/horde/last-boss.ts';
import { statsOnStand } from '../../../td/rules/watch/tower-stats.ts';
import { towerAt, type Board, type Tower } from '../../../td/state/records.ts';
import { gearFitting } from '../../battle/gear/fitting.ts';
import { roadHouseStand, sameStand } from '../floors.ts';
import { walkersMeal, type Day } from './day.ts';
import { farmsFor, rallyNow, totemCap } from './works.ts';

export interface Loss {
  /** The wave that the fight had come to. */
  readonly reached: number;
  /** A boss was still standing. */
  readonly toBoss: boolean;
  /** It was the last one, and the rocks that would have broken its protection had not fallen. */
  readonly rocksKept: boolean;

  /** Moonshards that were not spent, and how many levels they would have bought. */
  readonly purse: number;
  readonly levels: number;
  readonly crystalLevel: number;
  readonly rapidFires: number;
  /** How many Ombrels stood, and how many there could have been. */
  readonly stood: number;
  readonly standable: number;
  /** How many had come to their last level, and how many surges that brought. */
  readonly atTop: number;
  readonly surges: number;
  /** How many things in the gear bag would have been better than what somebody wore. */
  readonly unequipped: number;
  /** On the pass, most of the back row was taken by those who hardly reach the road from there. */
  readonly shortBehind: boolean;
  /** The level of whoever sends the walkers, 0 when nobody does; and the lowest among all others. */
  readonly sender: number;
  readonly lowest: number;

  /** What the walkers eat; for which share of the day they had none, and nobody was making any. */
  readonly meal: StockKind;
  readonly hungry: number;
  /** They went out, and their flag stood where they do little good. */
  readonly flagAmiss: boolean;

  /** Thunder Eggs that were thrown, and those still in the bag. */
  readonly eggs: number;
  readonly eggsKept: number;
  /** Goods of every kind that the houses made. */
  readonly made: number;
  /** Nothing but the walkers' food was ever made, and in the end by every house. */
  readonly onlyFood: boolean;
  readonly totems: number;
  readonly forged: number;
  readonly plots: number;
  readonly stock: Stock;

  /** One of the torches that should light the most road was kept by nobody with a long reach. */
  readonly dimTorch: boolean;
  /** The crystal was in the dark because somebody beside a torch had fallen. */
  readonly keeperFell: boolean;
}

export function lossOf(day: Day): Loss {
  const { board, config, state, tally, bench } = day;
  const lastBoss = lastBossMonster(state, board);
  const atRoadHouse = roadHouseStand(config);
  return {
    reached: board.wave,
    toBoss: board.monsters.some(({ boss, hp }) => boss && hp > 0),
    rocksKept: lastBoss !== undefined && lastBossWard(state, board, lastBoss) !== undefined,
    purse: board.moonshards,
    levels: levelsInPurse(board),
    crystalLevel: board.crystalLevel,
    rapidFires: tally.rapidFires,
    stood: board.towers.length,
    standable: Math.min(bench.length, config.layout.stands.length),
    atTop: board.towers.filter(({ level }) => level === topCreatureLevel).length,
    surges: tally.surges,
    unequipped: countUnequipped(board),
    shortBehind: isShortBehind(day),
    sender: towerAt(board, atRoadHouse.col, atRoadHouse.row)?.level ?? 0,
    lowest: Math.min(
      ...board.towers.filter((tower) => !sameStand(tower, atRoadHouse)).map(({ level }) => level),
    ),
    meal: walkersMeal(day),
    hungry: Math.floor((100 * tally.hungry) / Math.max(1, state.tick)),
    flagAmiss: tally.walkers > 0 && isFlagAmiss(day),
    eggs: board.itemsUsed['thunder-egg'] ?? 0,
    eggsKept: board.items['thunder-egg'] ?? 0,
    made: stockKinds.reduce((sum, kind) => sum + tally.made[kind], 0),
    onlyFood: madeOnlyFood(day),
    totems: board.totems.length,
    forged: board.forged.length,
    plots: totemCap(board),
    stock: board.stock,
    dimTorch: hasDimTorch(day),
    keeperFell: darkAtCrystal(board) === 'keeperFell',
  };
}

const countUnequipped = ({ gear, towers }: Board): number =>
  Object.entries(gear).reduce(
    (sum, [id, n]) => sum + (towers.some((tower) => gearFitting({ [id]: n }, tower) > 0) ? n : 0),
    0,
  );

/** Always the cheapest first. */
function levelsInPurse({ towers, moonshards }: Board): number {
  const levels = towers.map(({ level }) => level);
  let purse = moonshards;
  for (let bought = 0; ; bought++) {
    const lowest = Math.min(...levels);
    purse -= upgradeCost(lowest);
    if (purse < 0 || lowest >= topCreatureLevel) return bought;
    levels[levels.indexOf(lowest)] = lowest + 1;
  }
}

function madeOnlyFood(day: Day): boolean {
  const meal = walkersMeal(day);
  const farms = (day.config.floor.houses ?? []).filter(({ kind }) => kind === 'work');
  return (
    farmsFor(day.board, meal) === farms.length &&
    stockKinds.every((kind) => kind === meal || day.tally.made[kind] === 0)
  );
}

function isFlagAmiss({ board, config }: Day): boolean {
  const [nearest, farthest] = config.flagStretch ?? [0, Infinity];
  const flag = rallyNow(board, config.floor);
  return flag < nearest || flag > farthest;
}

/** Squelch, Sizzle and Trickle have it, and nobody else. */
const longReach = 220;

/** By nature: levels, gear and totems lift everybody's. */
const ownReach = (board: Board, tower: Tower): number =>
  statsOnStand({ ...board, towers: [], totems: [] }, { ...tower, level: 1 }, tower).range;

const isShortBehind = ({ stop, board }: Day): boolean =>
  stop.floor === 'pass' &&
  board.towers.filter((tower) => tower.row === 1 && ownReach(board, tower) < longReach).length > 1;

const hasDimTorch = ({ stop, board, config }: Day): boolean =>
  stop.night === true &&
  (config.mainTorches ?? []).some(({ col, row }) => {
    const keeper = towerAt(board, col, row);
    return !keeper || ownReach(board, keeper) < longReach;
  });
