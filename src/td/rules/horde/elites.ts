// Elites wind up and lay a buff on the monsters around them, over and over.
import {
  eliteBuffKinds,
  type Board,
  type EliteBuff,
  type Monster,
  type SimState,
} from '../../state/records.ts';
import { buffPct, eliteBuffPct, eliteTiming } from './elite-buffs.ts';

export const firstEliteWave = 3;

/**
 * One elite in waves 3 to 14, two in 15 to 29, three from 30 on.
 */
export function eliteCount(wave: number): number {
  if (wave < firstEliteWave) return 0;
  if (wave < 15) return 1;
  return wave < 30 ? 2 : 3;
}

/**
 * Measures along x alone, so lanes don't matter, and a monster exactly at the reach counts. The
 * dead may still be listed and are left out.
 */
export function monstersAround(board: Board, elite: Monster): Monster[] {
  return board.monsters.filter(
    (monster) => monster !== elite && monster.hp > 0 && Math.abs(monster.x - elite.x) <= eliteTiming.reach,
  );
}

/** One tick of an elite's cycle. True while it winds up and so does nothing else. */
export function stepElite(state: SimState, board: Board, elite: Monster): boolean {
  const buff = elite.elite;
  if (buff === undefined) return false;
  const phase = turnEliteCycle(board, elite);
  // Targets are picked now, not when the wind-up began: who has walked in since gets the buff, and
  // who has left goes without.
  if (phase === 'casts') castEliteBuff(state, board, elite, monstersAround(board, elite));
  if (phase === 'begins') {
    const ticks = eliteTiming.windup;
    state.events.push({ kind: 'eliteWind', board: board.id, monster: elite.id, buff, ticks });
  }
  return phase === 'begins' || phase === 'winds up';
}

/**
 * Moves the counters as well as naming the phase, so it may run only once a tick for each elite. A
 * wind-up of 8 casts on the eighth call after the one that began it. The full pause is set even if
 * the cast then finds nobody, while an elite alone at the start waits just the short retry.
 */
export function turnEliteCycle(board: Board, elite: Monster): 'rests' | 'begins' | 'winds up' | 'casts' {
  if (elite.eliteWind !== undefined) {
    elite.eliteWind -= 1;
    if (elite.eliteWind > 0) return 'winds up';
    elite.eliteWind = undefined;
    elite.eliteCd = eliteTiming.every;
    return 'casts';
  }
  if (elite.eliteCd > 0) {
    elite.eliteCd -= 1;
    return 'rests';
  }
  if (monstersAround(board, elite).length === 0) {
    elite.eliteCd = eliteTiming.retry;
    return 'rests';
  }
  elite.eliteWind = eliteTiming.windup;
  return 'begins';
}

export function castEliteBuff(
  state: SimState,
  board: Board,
  elite: Monster,
  targets: readonly Monster[],
): void {
  const buff = elite.elite;
  if (buff === undefined || targets.length === 0) return;
  for (const target of targets) layEliteBuff(target, buff);
  const ids = targets.map((target) => target.id);
  state.events.push({ kind: 'eliteCast', board: board.id, monster: elite.id, buff, targets: ids });
}

export function layEliteBuff(monster: Monster, buff: EliteBuff): void {
  monster.buffs ??= { haste: 0, fury: 0, bulwark: 0, mend: 0, vigor: 0, ward: 0 };
  // Set, not added: a second cast renews the 60 ticks and never stacks them.
  monster.buffs[buff] = eliteTiming.lasts;
  if (buff === 'vigor') invigorate(monster);
}

/** More health, once in a monster's life. */
function invigorate(monster: Monster): void {
  // The mark outlives the buff, and so does the added health. Both figures rise by the same
  // amount: 500 of 1000 becomes 700 of 1200.
  if (monster.vigored) return;
  const more = Math.floor((monster.maxHp * eliteBuffPct.vigor) / 100);
  monster.maxHp += more;
  monster.hp += more;
  monster.vigored = true;
}

/** Sleep, stun and fear break a wind-up; it starts again after half the usual time. */
export function breakEliteWind(state: SimState, board: Board, elite: Monster): void {
  elite.eliteWind = undefined;
  elite.eliteCd = Math.floor(eliteTiming.every / 2);
  state.events.push({ kind: 'eliteBroken', board: board.id, monster: elite.id });
}

/** One tick of the buffs a living monster carries. */
export function tickBuffs(monster: Monster): void {
  const { buffs } = monster;
  if (!buffs) return;
  // Healing comes before the countdown, so a buff with one tick left still heals. The gain is
  // added to whatever health there is, which is why the dead must not be passed in. With 300 full
  // health, 0.6 is floored to 0 and raised to 1.
  const mend = buffPct(buffs, 'mend');
  if (mend > 0) {
    const gain = Math.max(1, Math.floor((monster.maxHp * mend) / 1000));
    monster.hp = Math.min(monster.maxHp, monster.hp + gain);
  }
  let left = 0;
  for (const kind of eliteBuffKinds) {
    const ticks = buffs[kind] ?? 0;
    if (ticks <= 0) continue;
    buffs[kind] = ticks - 1;
    left += ticks - 1;
  }
  // Dropping the spent record lets later ticks return at once; `layEliteBuff` makes a new one when
  // needed.
  if (left === 0) monster.buffs = undefined;
}
