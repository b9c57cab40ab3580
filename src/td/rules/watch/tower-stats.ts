// The stats a creature on a stand fights with, layer by layer.
import { classesOf, type Build, type CreatureClass } from '../../content/creature.ts';
import { gearById, gearStats, hasHunterRune, type GearStats } from '../../content/gear.ts';
import { baseTowerStats, foldCadence, type StandStats } from '../../content/stand-stats.ts';
import { makeTower, type Board, type Tower, type Worn } from '../../state/records.ts';
import { lastAnswerPer, oncePer } from '../caches.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import type { Source } from '../horde/monsters.ts';
import {
  formationBonus,
  layoutOf,
  linkBonus,
  neighbourParts,
  type FormationBonus,
  type Layout,
} from './layout-bonus.ts';
import {
  applyCluster,
  applyOmens,
  applyPartLinks,
  applySurge,
  applyTalents,
  applyTitle,
  hastened,
  raised,
} from './stat-layers.ts';
import { totemBonus } from './totem-bonus.ts';
import { impairStats } from './tower-status.ts';

const remembered = lastAnswerPer<Tower, StandStats>();
/** Written over for every question, so that asking takes no memory: an emptied list would have to grow again. */
const from: unknown[] = [];

/** Who strikes when the tower does. */
export function towerSource(board: Board, tower: Tower): Source {
  const { parts, bodyShape } = tower;
  return { board, classes: classesOf(tower.bodyClass), parts, shape: bodyShape };
}

/** Who strikes when a helper of this class does: it has no parts of its own. */
export function classSource(board: Board, cls: CreatureClass): Source {
  return { board, classes: [cls], parts: [], shape: 'normal' };
}

/**
 * A tick works the board's formations out once and hands them to every tower. The same record is returned while
 * nothing in it could have changed, so nobody may write into it.
 */
export function towerStats(
  board: Board,
  tower: Tower,
  formation: FormationBonus = formationBonus(board),
): StandStats {
  const layout = layoutOf(board);
  from[0] = layout;
  from[1] = tower.col;
  from[2] = tower.row;
  from[3] = tower.level;
  from[4] = tower.worn;
  from[5] = tower.surgeTicks > 0;
  from[6] = formation.damage;
  from[7] = formation.rate;
  from[8] = formation.range;
  from[9] = braceOf(tower);
  from[10] = drumOf(board);
  from[11] = tower.rootTicks > 0;
  from[12] = tower.weakTicks > 0 && tower.weakPct;
  from[13] = board.rampageTicks > 0 && board.rampagePct;
  from[14] = board.savageTicks > 0 && board.savagePts;
  let n = 15;
  for (const totem of board.totems) {
    from[n++] = totem.def;
    from[n++] = totem.level;
  }
  from.length = n;
  return remembered(tower, from, () => workOutStats(board, tower, layout, formation));
}

/** What somebody who is not there yet would fight with on a stand. */
export function statsOnStand(
  board: Board,
  creature: Build & { level: number },
  { col, row }: { col: number; row: number },
): StandStats {
  const { bodyClass, bodyShape = 'normal', parts, level } = creature;
  const tower = makeTower({ id: board.nextId, col, row, bodyClass, bodyShape, parts, level });
  return towerStats({ ...board, towers: [...board.towers, tower] }, tower);
}

function workOutStats(board: Board, tower: Tower, layout: Layout, formation: FormationBonus): StandStats {
  const source = towerSource(board, tower);
  let stats = baseTowerStats(tower, neighbourParts(board, tower));
  stats = applyClusters(stats, tower, layout);
  stats = applyPartLinks(stats, linkPctOf(tower, layout));
  stats = applyFormation(stats, formation);
  stats = applyBoardBuffs(stats, source);
  stats = applyTitle(applyOmens(applyTalents(stats, source), source), board.title);
  stats = applyRoadMap(stats, board, tower);
  if (tower.surgeTicks > 0) stats = applySurge(stats);
  stats = applyBraces(stats, braceOf(tower), drumOf(board));
  stats = applyWorn(stats, tower.worn);
  return foldCadence(impairStats(stats, tower));
}

/** First the tower's own clusters, then those of the others that are large enough to lift everybody. */
function applyClusters(stats: StandStats, tower: Tower, layout: Layout): StandStats {
  const own = layout.clustersByTower.get(tower.id) ?? [];
  const big = layout.bigClusters.filter((cluster) => !own.includes(cluster));
  return [...own, ...big].reduce(applyCluster, stats);
}

/** A link counts for its two towers alone, but every link of the class on the board makes it stronger. */
function linkPctOf(tower: Tower, { links }: Layout): Partial<Record<CreatureClass, number>> {
  const pcts: Partial<Record<CreatureClass, number>> = {};
  for (const { a, b, cls } of links) {
    if (a !== tower.id && b !== tower.id) continue;
    pcts[cls] ??= linkBonus(cls, links.filter((link) => link.cls === cls).length);
  }
  return pcts;
}

function applyFormation(stats: StandStats, { damage, rate, range }: FormationBonus): StandStats {
  const paced = rate === 0 ? stats : hastened(stats, rate);
  return { ...paced, damage: raised(stats.damage, damage), range: raised(stats.range, range) };
}

/** What head casts and standing totems give to everybody who fights for the board, the hero too. */
export function applyBoardBuffs(stats: StandStats, { board, classes }: Source): StandStats {
  let buffed = stats;
  if (board.rampageTicks > 0) buffed = { ...buffed, damage: raised(buffed.damage, board.rampagePct) };
  if (board.savageTicks > 0) buffed = { ...buffed, critPct: buffed.critPct + board.savagePts };
  if (board.totems.length === 0) return buffed;
  return {
    ...hastened(buffed, totemBonus(board, 'rate', classes)),
    damage: raised(buffed.damage, totemBonus(board, 'damage', classes)),
    range: raised(buffed.range, totemBonus(board, 'range', classes)),
    critPct: buffed.critPct + Math.floor(totemBonus(board, 'crit', classes)),
  };
}

export const roadWatchPct = 50;

/** Roads of their own are harder to hold, so everybody hits harder there; some houses suit one class. */
function applyRoadMap(stats: StandStats, board: Board, tower: Tower): StandStats {
  const map = boardRoadMap(board);
  if (!map) return stats;
  const house = map.houses?.find(
    ({ classPct, stand }) => classPct && stand.col === tower.col && stand.row === tower.row,
  );
  const suited = house?.classPct && classesOf(tower.bodyClass).includes(house.classPct.cls);
  const damage = raised(stats.damage, roadWatchPct);
  return {
    ...stats,
    damage: suited ? raised(damage, house.classPct.pct) : damage,
    poison: raised(stats.poison, roadWatchPct),
  };
}

/** The whetstone on this tower, and the war drum over all of them. */
function applyBraces(stats: StandStats, brace: number, drum: number): StandStats {
  if (brace + drum <= 0) return stats;
  const paced = brace > 0 ? hastened(stats, brace) : stats;
  return { ...paced, damage: raised(stats.damage, brace + drum) };
}

function braceOf(tower: Tower): number {
  return tower.braceTicks > 0 ? tower.bracePct : 0;
}

function drumOf(board: Board): number {
  return board.drumTicks > 0 ? board.drumPct : 0;
}

// --- Gear ------------------------------------------------------------------------------------------------

/** Ids of all gear worn, the rune first. */
export function wornGear(worn: Worn | undefined): string[] {
  if (!worn) return [];
  return [...(worn.rune === undefined ? [] : [worn.rune]), ...Object.values(worn.charms)];
}

const noGear = gearStats({});

export function wornStats(worn: Worn | undefined): GearStats {
  return worn ? sumOfGear(worn) : noGear;
}

const sumOfGear = oncePer((worn: Worn): GearStats => {
  const sum = gearStats({});
  for (const id of wornGear(worn)) {
    const def = gearById(id);
    if (!def) continue;
    sum.dmgPct += def.dmgPct;
    sum.critPts += def.critPts;
    sum.speedPct += def.speedPct;
    sum.rangePct += def.rangePct;
    sum.hpPct += def.hpPct;
  }
  return sum;
});

/** Whether whoever wears this goes for elites first. */
export function huntsElites(worn: Worn | undefined): boolean {
  return worn !== undefined && isHunter(worn);
}

const isHunter = oncePer(hasHunterRune);

export function applyWorn(stats: StandStats, worn: Worn | undefined): StandStats {
  if (!worn) return stats;
  const { dmgPct, critPts, speedPct, rangePct } = wornStats(worn);
  const paced = speedPct === 0 ? stats : hastened(stats, speedPct);
  return {
    ...paced,
    damage: raised(stats.damage, dmgPct),
    critPct: stats.critPct + critPts,
    range: raised(stats.range, rangePct),
  };
}
