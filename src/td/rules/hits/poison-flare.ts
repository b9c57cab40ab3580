import type { CreatureClass } from '../../content/creature.ts';
import type { Monster } from '../../state/records.ts';
import { creditDamage, wardFloor } from '../horde/monsters.ts';
import { poisonPerTick } from './poison.ts';
import { poisonRules } from './poison-share.ts';

/** A new dose sets off what is already in the monster: some ticks of its poison at once. */
export function poisonFlare(monster: Monster, cls: CreatureClass | undefined): void {
  if (monster.poison.length === 0 || monster.hp <= 0) return;
  const damage = poisonRules.flareTicks * poisonPerTick(monster);
  monster.hp -= damage;
  wardFloor(monster);
  if (cls !== undefined) creditDamage(monster, [cls], damage);
}
