// What every creature's blow has in common, whoever deals it.
import type { CreatureClass } from '../../content/creature.ts';
import { critDamagePct, type StandStats } from '../../content/stand-stats.ts';
import { talentBonus } from '../../content/talents.ts';
import type { Monster } from '../../state/records.ts';
import { addSlow, creditDamage, damageMonster, hitDamage, resisted, type Source } from '../horde/monsters.ts';
import { rollRoot, rollStun } from './holds.ts';
import { addPoison, poisonTicks } from './poison.ts';

/** The damage of one attack. A number is drawn only when there is a chance of a critical hit. */
export function rollCrit(stats: StandStats, source: Source): { damage: number; crit: boolean } {
  const { damage, critPct } = stats;
  const { board, classes, parts, shape } = source;
  if (critPct <= 0 || board.rng.int(100) >= critPct) return { damage, crit: false };
  const pct = critDamagePct(critPct) + talentBonus(board.talents, classes, parts, shape, 'critDmg');
  return { damage: Math.floor((damage * pct) / 100), crit: true };
}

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

/** What a blow leaves on the monster besides its damage: strengths, and chances in percent. */
export interface LeftBehind {
  poison?: number;
  slow?: number;
  stunPct?: number;
  rootPct?: number;
}

/** The order counts: each chance is a number drawn from the board's generator. */
export function leaveStatuses(monster: Monster, left: LeftBehind, { board, classes }: Source): void {
  const { poison = 0, slow = 0, stunPct = 0, rootPct = 0 } = left;
  const [cls] = classes;
  if (poison > 0) addPoison(monster, resisted(monster, poison, 'poison'), poisonTicks(board, classes), cls);
  if (slow > 0) addSlow(monster, slow, cls);
  if (stunPct > 0) rollStun(board.rng, monster, resisted(monster, stunPct, 'stun'));
  if (rootPct > 0) rollRoot(board.rng, monster, resisted(monster, rootPct, 'root'));
}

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
