// What every creature's blow has in common, whoever deals it.
import type { CreatureClass } from '../../content/creature.ts';
import type { SeededRandom } from '../../rng.ts';
import type { Monster } from '../../state/records.ts';
import { canRoot, canStun } from './holds.ts';
import {
  creditDamage,
  damageMonster,
  hitDamage,
  resisted,
  rootTicks,
  stunTicks,
  type Source,
} from '../horde/monsters.ts';

/** Deals a blow through the monster's defences and credits it to the striker's classes. Answers the damage. */
export function strike(
  monster: Monster,
  amount: number,
  source: Source,
  classes: readonly CreatureClass[] = source.classes,
): number {
  const damage = hitDamage(monster, amount, source);
  damageMonster(monster, damage);
  creditDamage(monster, classes, damage);
  return damage;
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
