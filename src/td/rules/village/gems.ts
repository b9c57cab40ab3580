// Gems sit in the totems of a run and draw ZEK mobs and better gear. They are written as rarity indexes.
import { localizeNumber } from '../../../i18n/translate.ts';
import type { Board } from '../../state/records.ts';

/** By rarity: common, rare, epic, legendary. */
export const gemSupply = [2400, 1000, 480, 120] as const;
export const gemSockets = [0, 1, 2, 3] as const;
/** Thousandths: the chance of a ZEK mob in each wave. */
export const gemMobChance = [15, 25, 40, 60] as const;
/** Tenths of ZEK that each gem adds to the pot, at least and at most. */
export const gemPotShare = [
  [3, 10],
  [6, 18],
  [10, 25],
  [18, 34],
] as const;
/** Thousandths by which gear drops more often. */
export const gemDropBonus = [15, 25, 40, 50] as const;
/** Thousandths of the drops that become rarer. */
export const gemRarityShift = [5, 10, 15, 25] as const;

/** Thousandths: what all gems of a run give together, at most. */
export const gemCaps = { mob: 700, fullSetMob: 750, drop: 600, rarity: 300 } as const;
/** Tenths of ZEK: what every pot holds besides the shares of the gems, and what one mob carries. */
export const zekPot = { house: 100, leastCarried: 1, mostCarried: 60 } as const;

export const gemMax = 4000;
/** QUD paid for a gem sold back. */
export const gemBuyback = 47.5;

const mostInRun = 12;
const legendary = 3;

/** Takes plain indexes as well as the records of the player's store; whatever else is in the list is dropped. */
export function normalizeGems(list: unknown): number[] {
  if (!Array.isArray(list)) return [];
  const rarities = list.map((gem: unknown) =>
    typeof gem === 'object' && gem !== null ? (gem as { r?: unknown }).r : gem,
  );
  return rarities
    .filter((rarity): rarity is number => [0, 1, 2, legendary].includes(rarity as number))
    .slice(0, mostInRun);
}

/** A gem counts when it is loose or its totem stands. */
export function activeGems({ gems = [], gemTotems, totems }: Board): number[] {
  if (!gemTotems) return gems;
  const standing = new Set(totems.map((totem) => totem.def.id));
  return gems.filter((_, i) => !gemTotems[i] || standing.has(gemTotems[i]));
}

function sumOver(gems: readonly number[], table: readonly number[]): number {
  return gems.reduce((sum, gem) => sum + (table[gem] ?? 0), 0);
}

/** Thousandths. Only a full set of legendary gems goes past the limit. */
export function zekMobChance(gems: readonly number[]): number {
  if (gems.length >= mostInRun && gems.every((gem) => gem === legendary)) return gemCaps.fullSetMob;
  return Math.min(gemCaps.mob, sumOver(gems, gemMobChance));
}

/** What a ZEK mob may carry, in tenths of ZEK. */
export function zekPotRange(gems: readonly number[]): [low: number, high: number] {
  if (gems.length === 0) return [0, 0];
  const lows = gemPotShare.map(([low]) => low);
  const highs = gemPotShare.map(([, high]) => high);
  return [zekPot.house + sumOver(gems, lows), zekPot.house + sumOver(gems, highs)];
}

export interface GemLootBonus {
  drop: number;
  rarity: number;
}

export function gemLootBonus(gems: readonly number[]): GemLootBonus {
  return {
    drop: Math.min(gemCaps.drop, sumOver(gems, gemDropBonus)),
    rarity: Math.min(gemCaps.rarity, sumOver(gems, gemRarityShift)),
  };
}

export function gemSocketsFor(rarity: number): number {
  return gemSockets[Math.min(legendary, Math.max(0, Math.floor(rarity)))]!;
}

/** "1.5" for 15, "7" for 70: thousandths as percent, tenths as whole numbers. */
export function perMilleText(value: number): string {
  return localizeNumber(value / 10);
}
