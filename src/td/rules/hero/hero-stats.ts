// What the hero is worth at its level: its stats and its health.
import { classesOf } from '../../content/creature.ts';
import { heroPerks, perkTotal, type PartPerk } from '../../content/hero-perks.ts';
import { baseTowerStats, foldCadence, type StandStats } from '../../content/stand-stats.ts';
import { topHeroLevel } from '../../content/top-levels.ts';
import type { Board, Hero } from '../../state/records.ts';
import { lastAnswerPer } from '../caches.ts';
import type { Source } from '../horde/monsters.ts';
import { bigCluster, classClusters } from '../watch/layout-bonus.ts';
import {
  applyCluster,
  applyOmens,
  applyTalents,
  applyTitle,
  hastened,
  raised,
} from '../watch/stat-layers.ts';
import { applyBoardBuffs, applyWorn, wornStats } from '../watch/tower-stats.ts';

const baseHp = 8000;

/** Who strikes when the hero does. Whatever asks for its shape sees the plain one. */
export function heroSource(board: Board, hero: Hero): Source {
  return { board, classes: classesOf(hero.bodyClass), parts: hero.parts, shape: 'normal' };
}

const rememberedPerks = lastAnswerPer<Hero, readonly PartPerk[]>();

/** The perks that its level has opened. */
export function perksOf(hero: Hero): readonly PartPerk[] {
  const { parts, level } = hero;
  return rememberedPerks(hero, [parts, level], () => heroPerks(parts, level));
}

/** Without a board only the hero's own parts, level, perks and gear count. */
export function heroStats(hero: Hero, board?: Board): StandStats {
  const { bodyClass, parts, level } = hero;
  let stats = baseTowerStats({ bodyClass, parts, level: 1 }, parts, true);
  stats = { ...stats, damage: Math.floor((stats.damage * grownPct(level, 115)) / 100) };
  stats = applyPerks(stats, perksOf(hero));
  if (board) {
    const source = heroSource(board, hero);
    const clusters = classClusters(board).filter((cluster) => cluster.hero || cluster.count >= bigCluster);
    stats = clusters.reduce(applyCluster, stats);
    stats = applyBoardBuffs(stats, source);
    stats = applyTitle(applyOmens(applyTalents(stats, source), source), board.title);
    stats = applyWorn(stats, hero.worn);
  }
  return foldCadence(stats);
}

export function applyPerks(stats: StandStats, perks: readonly PartPerk[]): StandStats {
  if (perks.length === 0) return stats;
  return {
    ...hastened(stats, perkTotal(perks, 'swift')),
    damage: raised(stats.damage, perkTotal(perks, 'bite')),
    range: raised(stats.range, perkTotal(perks, 'reach')),
    critPct: stats.critPct + perkTotal(perks, 'keen'),
  };
}

/** 100 at level 1, times `step` percent for each level after it, floored every time. */
function grownPct(level: number, step: number): number {
  let pct = 100;
  for (let reached = 2; reached <= Math.min(topHeroLevel, level); reached++) {
    pct = Math.floor((pct * step) / 100);
  }
  return pct;
}

export function heroMaxHp(hero: Hero): number {
  const grown = Math.floor((baseHp * grownPct(hero.level, 108)) / 100);
  return raised(grown, wornStats(hero.worn).hpPct);
}
