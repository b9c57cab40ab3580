// Doses of poison: how they add up and how long they work.
import type { CreatureClass } from '../../content/creature.ts';
import { bestGeneralBonus } from '../../content/talents.ts';
import type { Board, Monster } from '../../state/records.ts';
import { poisonMaxHpDamage } from './poison-share.ts';
import { addStack, poisonWeight, weightedSum } from './stacks.ts';

const mostPoisonStacks = 12;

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
  return Math.floor((30 * (100 + bestGeneralBonus(board.talents, classes, 'virulence'))) / 100);
}
