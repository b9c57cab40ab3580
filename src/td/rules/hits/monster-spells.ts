// What skills, wards and items lay on a monster besides poison, slow, stun and root. Longer ones stay.
import type { SeededRandom } from '../../rng.ts';
import type { Monster } from '../../state/records.ts';
import { lullable } from './holds.ts';
import { resisted } from '../horde/monsters.ts';

/** A marked monster takes more from every hit. A weaker mark only lengthens a stronger one. */
export function markMonster(monster: Monster, pct: number, ticks: number): void {
  if (pct >= monster.markPct || monster.markTicks === 0) monster.markPct = pct;
  monster.markTicks = Math.max(monster.markTicks, resisted(monster, ticks, 'stun'));
}

/** Takes a share of its armour away. */
export function stripMonster(monster: Monster, pct: number, ticks: number): void {
  if (pct >= monster.stripPct || monster.stripTicks === 0) monster.stripPct = pct;
  monster.stripTicks = Math.max(monster.stripTicks, resisted(monster, ticks, 'stun'));
}

export function lullMonster(monster: Monster, ticks: number): void {
  if (!lullable(monster)) return;
  monster.sleepTicks = Math.max(monster.sleepTicks, resisted(monster, ticks, 'stun'));
}

/** Sends it back up the road, staggering. The stagger is drawn also for one that fears nothing. */
export function frightenMonster(rng: SeededRandom, monster: Monster, ticks: number): void {
  const drift = rng.int(441) - 220;
  if (!lullable(monster)) return;
  monster.fearTicks = Math.max(monster.fearTicks, resisted(monster, ticks, 'stun'));
  monster.fearDrift = drift;
}
