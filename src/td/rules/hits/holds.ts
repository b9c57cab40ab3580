// What holds a monster: stun, root, sleep and fear, and the pause it gets afterwards. Longer ones stay.
import type { SeededRandom } from '../../rng.ts';
import type { Monster } from '../../state/records.ts';
import { resisted, rootTicks, stunTicks } from '../horde/monsters.ts';

const respiteTicks = 20;

export function canStun(monster: Monster): boolean {
  return monster.stunTicks <= 0 && monster.paralyzeTicks <= 0 && monster.respite <= 0;
}

export function canRoot(monster: Monster): boolean {
  return !monster.def.flies;
}

/** Whether it can be put to sleep or frightened at all. */
export function lullable(monster: Monster): boolean {
  return (monster.pow?.relentless ?? 0) === 0;
}

/** Called when a stun or a root runs out: once neither holds it, nothing can for a while. */
export function giveRespite(monster: Monster): void {
  if (monster.stunTicks <= 0 && monster.paralyzeTicks <= 0) monster.respite = respiteTicks;
}

/** Stuns for `ticks` less what it resists; never shortens a longer stun. */
export function stun(monster: Monster, ticks: number = stunTicks): void {
  monster.stunTicks = Math.max(monster.stunTicks, resisted(monster, ticks, 'stun'));
}

export function root(monster: Monster, ticks: number = rootTicks): void {
  monster.paralyzeTicks = Math.max(monster.paralyzeTicks, resisted(monster, ticks, 'root'));
}

/** Rolls for a stun. The number is drawn also when the monster cannot be held. */
export function rollStun(rng: SeededRandom, monster: Monster, chance: number): void {
  if (rng.int(100) < chance && canStun(monster)) stun(monster);
}

export function rollRoot(rng: SeededRandom, monster: Monster, chance: number): void {
  if (rng.int(100) < chance && canStun(monster) && canRoot(monster)) root(monster);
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
