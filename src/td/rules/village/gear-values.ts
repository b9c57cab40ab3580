// What gear is worth at the smith's, and whether one piece beats another.
import { gear, gearBaseId, gearValue, type GearDef, type GearRarity } from '../../content/gear.ts';

const scrapValue: Readonly<Record<GearRarity, number>> = { rare: 20, epic: 50, mystic: 120 };

/** Moonshards for melting it down. */
export function gearScrapValue({ rarity, stars }: Pick<GearDef, 'rarity' | 'stars'>): number {
  return scrapValue[rarity] * 3 ** stars;
}

/** Moonshards, besides three of a kind, for one with a star more. */
export function reforgeCost({ rarity, stars }: Pick<GearDef, 'rarity' | 'stars'>): number {
  return gearValue[rarity] * (stars + 1);
}

/** Its place in the table, by which lists of gear are sorted. */
export function gearIndex(id: string): number {
  return gear.findIndex((def) => def.id === gearBaseId(id));
}

const stats = ['dmgPct', 'critPts', 'speedPct', 'rangePct', 'hpPct'] as const;

/** At least as good in everything, and better in something. */
export function isGearUpgrade(def: GearDef, worn: GearDef | undefined): boolean {
  if (!worn) return true;
  if (def.focus !== worn.focus || stats.some((stat) => def[stat] < worn[stat])) return false;
  return stats.some((stat) => def[stat] > worn[stat]);
}
