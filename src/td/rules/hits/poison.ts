// Poison: doses that add up, a share of the monster's health on top, and the flare of a new dose.
import type { CreatureClass } from '../../content/creature.ts';
import { bestGeneralBonus } from '../../content/talents.ts';
import type { Board, Monster } from '../../state/records.ts';
import { creditDamage, monsterResist, wardFloor } from '../horde/monsters.ts';
import { addStack, poisonWeight, weightedSum } from './stacks.ts';

export const mostPoisonStacks = 12;
/** Ticks that a dose works, without talents. */
export const doseTicks = 30;
export const poisonRules = { ppm: 300, bossPct: 40, flareTicks: 12 } as const;

/** `amount` is what the monster did not resist. */
export function addPoison(
  monster: Monster,
  amount: number,
  ticks: number,
  cls: CreatureClass | undefined,
): void {
  addStack(monster.poison, amount, ticks, cls, mostPoisonStacks);
}

export function poisonPerTick(monster: Monster): number {
  if (monster.poison.length === 0) return 0;
  return weightedSum(monster.poison, poisonWeight) + poisonMaxHpDamage(monster);
}

/** How long a dose works when creatures of these classes give it. */
export function poisonTicks(board: Board, classes: readonly CreatureClass[]): number {
  return Math.floor((doseTicks * (100 + bestGeneralBonus(board.talents, classes, 'virulence'))) / 100);
}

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

/** A new dose sets off what is already in the monster: some ticks of its poison at once. */
export function poisonFlare(monster: Monster, cls: CreatureClass | undefined): void {
  if (monster.poison.length === 0 || monster.hp <= 0) return;
  const damage = poisonRules.flareTicks * poisonPerTick(monster);
  monster.hp -= damage;
  wardFloor(monster);
  if (cls !== undefined) creditDamage(monster, [cls], damage);
}
