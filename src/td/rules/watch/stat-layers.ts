// The layers that turn a creature's base stats into those it fights with. Each takes the stats and answers
// new ones, floored after every step, so their order counts.
import { classes, type CreatureClass } from '../../content/creature.ts';
import { titleBuff } from '../../content/deeds.ts';
import { creatureOmenPct, type OmenStat } from '../../content/omens.ts';
import { hastenAttack, shortenAttack, type StandStats } from '../../content/stand-stats.ts';
import type { TalentKind } from '../../content/talent-trees.ts';
import { talentBonus } from '../../content/talents.ts';
import type { Source } from '../horde/monsters.ts';
import type { ClassCluster } from './clusters.ts';

/** How far these layers lift a creature's holds, in percent. */
export const holdCaps = { slow: 75, stunPct: 30, paralyzePct: 40 } as const;

export function raised(value: number, pct: number): number {
  return Math.floor((value * (100 + pct)) / 100);
}

export function hastened(stats: StandStats, pct: number): StandStats {
  return { ...stats, ...hastenAttack(stats, pct) };
}

// --- From the creatures around it ------------------------------------------------------------------------

export function applyCluster(stats: StandStats, { cls, count, critPct }: ClassCluster): StandStats {
  switch (cls) {
    case 'beast':
      return { ...stats, damage: raised(stats.damage, count), critPct: stats.critPct + critPct };
    case 'bird': {
      const cadence = count >= 3 ? shortenAttack(stats, 1) : {};
      return { ...stats, damage: raised(stats.damage, count), ...cadence };
    }
    case 'aquatic':
      return {
        ...stats,
        range: stats.range + 15 * count,
        stunPct: Math.min(holdCaps.stunPct + count, stats.stunPct + count),
      };
    case 'bug':
      return { ...stats, poison: raised(stats.poison, 3 * count) };
    case 'plant':
      return {
        ...stats,
        heal: raised(stats.heal, 3 * count),
        paralyzePct: Math.min(holdCaps.paralyzePct + count, stats.paralyzePct + count),
      };
    case 'reptile':
      return { ...stats, slow: Math.min(holdCaps.slow, stats.slow + 2 * count) };
  }
}

/** `pctByClass` names only the classes in which the tower is linked. */
export function applyPartLinks(
  stats: StandStats,
  pctByClass: Readonly<Partial<Record<CreatureClass, number>>>,
): StandStats {
  let linked = stats;
  for (const cls of classes) {
    const pct = pctByClass[cls];
    if (pct !== undefined) linked = applyLink(linked, cls, pct);
  }
  return linked;
}

export function applyLink(stats: StandStats, cls: CreatureClass, pct: number): StandStats {
  switch (cls) {
    case 'beast':
      return { ...stats, damage: raised(stats.damage, pct), critPct: raised(stats.critPct, pct) };
    case 'bird':
      return hastened(stats, pct);
    case 'aquatic':
      return {
        ...stats,
        range: raised(stats.range, pct),
        stunPct: Math.min(holdCaps.stunPct, raised(stats.stunPct, pct)),
      };
    case 'bug':
      return { ...stats, poison: raised(stats.poison, pct) };
    case 'plant':
      return {
        ...stats,
        heal: raised(stats.heal, pct),
        paralyzePct: Math.min(holdCaps.paralyzePct, raised(stats.paralyzePct, pct)),
      };
    case 'reptile':
      return { ...stats, slow: Math.min(holdCaps.slow, raised(stats.slow, pct)) };
  }
}

// --- From the player's talents, the week's omens and the title -------------------------------------------

/** What all three of them can raise, in percent; each may also lower it. */
interface Gains {
  damage: number;
  rate: number;
  range: number;
  poison: number;
  slow: number;
  mend: number;
}

function gainsFrom(pctOf: (stat: keyof Gains) => number): Gains {
  return {
    damage: pctOf('damage'),
    rate: pctOf('rate'),
    range: pctOf('range'),
    poison: pctOf('poison'),
    slow: pctOf('slow'),
    mend: pctOf('mend'),
  };
}

function applyGains(stats: StandStats, gains: Gains): StandStats {
  return {
    ...hastened(stats, gains.rate),
    damage: raised(stats.damage, gains.damage),
    range: raised(stats.range, gains.range),
    poison: raised(stats.poison, gains.poison),
    slow: raised(stats.slow, gains.slow),
    heal: raised(stats.heal, gains.mend),
  };
}

/** Without any gain the stats stay untouched: taking the cadence apart and together again may round it. */
function isNothing(gains: Gains, ...more: readonly number[]): boolean {
  return [...Object.values(gains), ...more].every((pct) => pct === 0);
}

/** Talents need no fight: the Watch builder asks, too. */
type TalentSource = Pick<Source, 'classes' | 'parts' | 'shape'> & { board: Pick<Source['board'], 'talents'> };

/** Talents add to the chance of a hold only where there is one. */
export function applyTalents(stats: StandStats, { board, classes, parts, shape }: TalentSource): StandStats {
  const bonus = (kind: TalentKind): number => talentBonus(board.talents, classes, parts, shape, kind);
  const gains = gainsFrom(bonus);
  const crit = bonus('crit');
  const stun = bonus('stun');
  const root = bonus('root');
  if (isNothing(gains, crit, stun, root)) return stats;
  return {
    ...applyGains(stats, gains),
    critPct: stats.critPct + Math.floor(crit),
    stunPct: stats.stunPct > 0 ? Math.min(100, stats.stunPct + Math.floor(stun)) : 0,
    paralyzePct: stats.paralyzePct > 0 ? Math.min(100, stats.paralyzePct + Math.floor(root)) : 0,
  };
}

/** Omens scale the chance of a critical hit instead of adding to it. */
export function applyOmens(stats: StandStats, { board, classes, parts, shape }: Source): StandStats {
  const omens = board.afflictions;
  if (omens.length === 0) return stats;
  const pctOf = (stat: OmenStat): number => creatureOmenPct(omens, stat, classes, parts, shape);
  const gains = gainsFrom(pctOf);
  const crit = pctOf('crit');
  if (isNothing(gains, crit)) return stats;
  return { ...applyGains(stats, gains), critPct: Math.max(0, raised(stats.critPct, crit)) };
}

export function applyTitle(stats: StandStats, title: string | undefined): StandStats {
  const gains = gainsFrom((stat) => titleBuff(title, stat));
  return isNothing(gains) ? stats : applyGains(stats, gains);
}

// --- For a while -----------------------------------------------------------------------------------------

/** `rest` counts from its beginning. */
export const surgeRules = { pct: 100, ticks: 100, rest: 450 } as const;

/** Everything raised, the chances as far as their caps; what is already past a cap stays. */
export function applySurge(stats: StandStats): StandStats {
  const { pct } = surgeRules;
  return {
    ...hastened(stats, pct),
    damage: raised(stats.damage, pct),
    range: raised(stats.range, pct),
    poison: raised(stats.poison, pct),
    heal: raised(stats.heal, pct),
    slow: Math.max(stats.slow, Math.min(holdCaps.slow, raised(stats.slow, pct))),
    stunPct: Math.max(stats.stunPct, Math.min(holdCaps.stunPct, raised(stats.stunPct, pct))),
    paralyzePct: Math.max(stats.paralyzePct, Math.min(holdCaps.paralyzePct, raised(stats.paralyzePct, pct))),
    critPct: Math.max(stats.critPct, raised(stats.critPct, pct)),
  };
}
