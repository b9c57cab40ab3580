// The chances of a summon and of a gem, worked out from the tables that the rolls themselves use.
import { localizeNumber } from '../../../i18n/translate.ts';
import { classes } from '../../../td/content/creature.ts';
import {
  rarityIndex,
  rarityTable,
  totemPartsOfSlot,
  totemRarities,
  totemSlots,
  type TotemRarity,
} from '../../../td/content/totems.ts';
import { gemSupply } from '../../../td/rules/village/gems.ts';

const sum = (values: readonly number[]): number => values.reduce((total, value) => total + value, 0);

const weightOf = (rarities: readonly TotemRarity[]): number =>
  sum(rarities.map((rarity) => rarityTable[rarity].weight));

const rarityWeightTotal = (): number => weightOf(totemRarities);

/** That one part is at most this rare. */
const rarityAtMostChance = (rarity: TotemRarity): number =>
  weightOf(totemRarities.slice(0, rarityIndex(rarity) + 1)) / rarityWeightTotal();

/** With one decimal at most. */
export const percentText = (percent: number): string => `${localizeNumber(Math.round(10 * percent) / 10)}%`;

export interface SummonOdds {
  /** A totem is as rare as its rarest part. */
  rarities: { rarity: TotemRarity; partPct: number; stonePct: number; spread: number }[];
  /** That all of its parts are of one class. */
  purePct: number;
}

export function summonOdds(): SummonOdds {
  const stoneAtMost = (rarity: TotemRarity | undefined): number =>
    rarity ? rarityAtMostChance(rarity) ** totemSlots.length : 0;
  const allOfClass = (cls: string): number =>
    totemSlots
      .map(totemPartsOfSlot)
      .reduce(
        (chance, kinds) => (chance * kinds.filter((kind) => kind.cls === cls).length) / kinds.length,
        1,
      );
  return {
    rarities: totemRarities.map((rarity, n) => ({
      rarity,
      partPct: (100 * rarityTable[rarity].weight) / rarityWeightTotal(),
      stonePct: 100 * (stoneAtMost(rarity) - stoneAtMost(totemRarities[n - 1])),
      spread: rarityTable[rarity].spread,
    })),
    purePct: 100 * sum(classes.map(allOfClass)),
  };
}

/** The counts that can still be minted, if the server has told all four. */
export const knownLeft = (left: readonly number[] | undefined): readonly number[] | undefined =>
  left?.length === gemSupply.length ? left : undefined;

export const gemsMinted = (left: readonly number[]): number => sum(gemSupply) - sum(left);

/** By rarity, from common up. */
export function gemChanceTexts(left: readonly number[] | undefined): string[] {
  const counts = knownLeft(left) ?? gemSupply;
  return counts.map((count) => {
    const percent = (100 * count) / (sum(counts) || 1);
    return `${localizeNumber(percent.toFixed(percent < 10 ? 2 : 1))}%`;
  });
}
