// What boss casts do to a creature on its stand.
import type { StandStats } from '../../content/stand-stats.ts';
import { topCreatureLevel } from '../../content/top-levels.ts';
import type { Board, SimState, Tower } from '../../state/records.ts';

const safeTicks = 30;

export function towerImpaired(tower: Tower): boolean {
  return tower.frozenTicks > 0 || tower.rootTicks > 0 || tower.weakTicks > 0;
}

export function towerRooted(tower: Tower): boolean {
  return tower.rootTicks > 0;
}

export type StandTie = 'locked' | 'rooted';

/** What ties a creature to its stand, so that it can be neither moved nor sold. */
export function standTie(tower: Tower): StandTie | undefined {
  if (tower.locked) return 'locked';
  return towerRooted(tower) ? 'rooted' : undefined;
}

export function canSurge(tower: Tower): boolean {
  return tower.level >= topCreatureLevel;
}

export type SurgeRefusal = 'level' | 'surging' | 'resting' | 'asleep' | 'rooted' | 'frozen';

/** Why a surge would be refused now. What only time helps comes before what a berry or a cleansing would lift. */
export function surgeRefusal(tower: Tower): SurgeRefusal | undefined {
  if (!canSurge(tower)) return 'level';
  if (tower.surgeTicks > 0) return 'surging';
  if (tower.surgeCd > 0) return 'resting';
  if (tower.sleepTicks > 0) return 'asleep';
  if (towerRooted(tower)) return 'rooted';
  return tower.frozenTicks > 0 ? 'frozen' : undefined;
}

/** Counts the statuses down. True when the tower was frozen and so skips its turn. */
export function tickTowerStatus(state: SimState, board: Board, tower: Tower): boolean {
  if (tower.castSafe > 0) tower.castSafe -= 1;
  if (!towerImpaired(tower)) return false;

  if (tower.rootTicks > 0) tower.rootTicks -= 1;
  if (tower.weakTicks > 0) {
    tower.weakTicks -= 1;
    if (tower.weakTicks === 0) tower.weakPct = 0;
  }
  const frozen = tower.frozenTicks > 0;
  if (frozen) tower.frozenTicks -= 1;

  if (!towerImpaired(tower)) {
    tower.castSafe = safeTicks;
    const { id, col, row } = tower;
    state.events.push({ kind: 'cleansed', board: board.id, tower: id, col, row, paid: 0 });
  }
  return frozen;
}

/** The stats of a weakened or rooted tower. */
export function impairStats(stats: StandStats, tower: Tower): StandStats {
  const weak = tower.weakTicks > 0 ? tower.weakPct : 0;
  const rooted = towerRooted(tower);
  if (weak <= 0 && !rooted) return stats;
  const pace = (100 - weak) * (rooted ? 50 : 100);
  return {
    ...stats,
    damage: weak > 0 ? Math.floor((stats.damage * (100 - weak)) / 100) : stats.damage,
    cooldown: pace < 10000 ? Math.ceil((stats.cooldown * 10000) / pace) : stats.cooldown,
    range: rooted ? Math.floor((stats.range * 80) / 100) : stats.range,
  };
}

export const fallenTicks = 600;

/** Strikes a tower down for a minute. */
export function fellTower(tower: Tower): void {
  tower.deadTicks = fallenTicks;
  tower.cooldown = 0;
  tower.surgeTicks = 0;
}

/** Lifts whatever a boss has laid on the tower. */
export function clearTowerStatus(tower: Tower): void {
  tower.frozenTicks = 0;
  tower.rootTicks = 0;
  tower.weakTicks = 0;
  tower.weakPct = 0;
}
