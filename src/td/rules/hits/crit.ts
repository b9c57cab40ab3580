import { critDamagePct, type StandStats } from '../../content/stand-stats.ts';
import { talentBonus } from '../../content/talents.ts';
import type { Source } from '../horde/monsters.ts';

/** The damage of one attack. A number is drawn only when there is a chance of a critical hit. */
export function rollCrit(stats: StandStats, source: Source): { damage: number; crit: boolean } {
  const { damage, critPct } = stats;
  const { board, classes, parts, shape } = source;
  if (critPct <= 0 || board.rng.int(100) >= critPct) return { damage, crit: false };
  const pct = critDamagePct(critPct) + talentBonus(board.talents, classes, parts, shape, 'critDmg');
  return { damage: Math.floor((damage * pct) / 100), crit: true };
}
