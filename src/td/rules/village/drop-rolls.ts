// What a dead monster leaves, from numbers already drawn. Gear and items are named by their place in the table.
import { gear, type GearKind, type GearRarity } from '../../content/gear.ts';
import { itemDropWeight, items } from '../../content/items.ts';
import type { GemLootBonus } from './gems.ts';

/** Thousandths of the kills. */
export const charmChance = 36;
export const runeChance = 25;
const bossCharmChance = 600;

/** `perMille` decides whether there is any, `percent` and `tenth` how rare it is, `pick` which one. */
export function gearDropRoll(
  perMille: number,
  percent: number,
  pick: number,
  boss: boolean,
  gems?: GemLootBonus,
  tenth = 0,
): number | undefined {
  const kind = gearKindOf(perMille, boss, gems?.drop ?? 0);
  if (kind === undefined) return undefined;
  const rarity = gearRarityOf(
    percent * 10 + Math.min(9, Math.max(0, Math.floor(tenth))),
    boss,
    gems?.rarity ?? 0,
  );
  const candidates = [...gear.keys()].filter(
    (index) => gear[index]!.kind === kind && gear[index]!.rarity === rarity,
  );
  return candidates[pick % candidates.length];
}

function gearKindOf(perMille: number, boss: boolean, bonus: number): GearKind | undefined {
  if (boss) return perMille < bossCharmChance ? 'charm' : 'rune';
  const charm = Math.floor((charmChance * (1000 + bonus)) / 1000);
  const rune = Math.floor((runeChance * (1000 + bonus)) / 1000);
  if (perMille < charm) return 'charm';
  return perMille < charm + rune ? 'rune' : undefined;
}

/** `shift` moves thousandths from rare gear up, a quarter of them as far as mystic. */
function gearRarityOf(roll: number, boss: boolean, shift: number): GearRarity {
  let [rare, epic] = boss ? [0, 700] : [750, 220];
  const fromRare = Math.min(rare, shift);
  rare -= fromRare;
  epic += fromRare - Math.floor(fromRare / 4);
  epic -= Math.min(epic, shift - fromRare);
  if (roll < rare) return 'rare';
  return roll < rare + epic ? 'epic' : 'mystic';
}

export const mostDust = 200;

/** `dust` is what the board has gathered so far. */
export function dustRoll(perMille: number, boss: boolean, dust: number): number {
  return boss || perMille < 25 ? Math.max(0, Math.min(10, mostDust - dust)) : 0;
}

/** Thousandths of the kills; one more with every wave once it rises. */
export const itemDropChance = { base: 5, risesAfter: 20, most: 22 } as const;

/** Every item as often as its weight. */
const itemLots = items.flatMap((item, index) => Array.from({ length: itemDropWeight(item) }, () => index));

export function itemDropRoll(
  perMille: number,
  pick: number,
  wave: number,
  boss: boolean,
): number | undefined {
  const { base, risesAfter, most } = itemDropChance;
  const chance = Math.min(most, base + Math.max(0, Math.floor(wave) - risesAfter)) * (boss ? 4 : 1);
  return perMille < chance ? itemLots[pick % itemLots.length] : undefined;
}
