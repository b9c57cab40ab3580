// The share of a monster's health that poison takes.
import type { Monster } from '../../state/records.ts';
import { monsterResist } from '../horde/monsters.ts';
import { poisonWeight } from './stacks.ts';

export const poisonRules = { ppm: 300, bossPct: 40, flareTicks: 12 } as const;

/** The part of poison that goes by the monster's full health, so that poison keeps biting in late waves. */
export function poisonMaxHpDamage(monster: Monster): number {
  let weight = 0;
  for (let rank = 0; rank < monster.poison.length; rank++) weight += poisonWeight(rank);
  const pct = monster.boss ? poisonRules.bossPct : 100;
  // Left to right: from some eight million health on, the product leaves the range of exact numbers.
  return Math.floor(
    (monster.maxHp * poisonRules.ppm * weight * pct * (100 - monsterResist(monster, 'poison'))) / 1e12,
  );
}
