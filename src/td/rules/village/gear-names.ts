// What gear is called.
import { translate } from '../../../i18n/translate.ts';
import type { CreatureClass } from '../../content/creature.ts';
import type { GearDef, GearRarity } from '../../content/gear.ts';

/**
 * These tables call translate once, when the module loads, so their strings stay as they were
 * then; gearName asks anew for the names it does not take from a table.
 */
const runeNames: Readonly<Record<CreatureClass, string>> = {
  beast: translate('Reckless Hunter'),
  bird: translate('Energy Guru'),
  aquatic: translate('Hearty Warrior'),
  bug: translate('Sturdy Fighter'),
  plant: translate('Miracle Leaf'),
  reptile: translate('Venom Master'),
};

/**
 * The part after the bar keeps keys with the same words apart, so each class can have its own
 * wording.
 */
const charmNames: Readonly<Record<CreatureClass, string>> = {
  beast: translate('Charm of Power|beast'),
  bird: translate('Charm of Power|bird'),
  aquatic: translate('Charm of Power|aquatic'),
  bug: translate('Charm of Power|bug'),
  plant: translate('Oak Bud'),
  reptile: translate("Viper's Venom"),
};

const rarityNames: Readonly<Record<GearRarity, string>> = {
  rare: translate('Rare'),
  epic: translate('Epic'),
  mystic: translate('Mystic'),
};
const runeRarityNames: Readonly<Record<GearRarity, string>> = {
  rare: translate('Rare|rune'),
  epic: translate('Epic|rune'),
  mystic: translate('Mystic|rune'),
};

/**
 * Focus goes before class and kind, so an elite charm and an elite rune share one name. Neutral
 * has no entry in the tables and is named below.
 */
export function gearName({ kind, cls, focus }: Pick<GearDef, 'kind' | 'cls' | 'focus'>): string {
  if (focus === 'elite') return translate("Hunter's Mark");
  if (cls !== 'neutral') return (kind === 'rune' ? runeNames : charmNames)[cls];
  return kind === 'rune' ? translate('Vengeful Soul') : translate('Charm of Vitality');
}

/**
 * Zero gives an empty text; a negative number makes repeat throw.
 */
export function starsText(stars: number): string {
  return '★'.repeat(stars);
}

export function gearTitle(def: GearDef): string {
  return def.stars > 0 ? `${gearName(def)} ${starsText(def.stars)}` : gearName(def);
}

export function rarityName({ kind, rarity }: Pick<GearDef, 'kind' | 'rarity'>): string {
  return (kind === 'rune' ? runeRarityNames : rarityNames)[rarity];
}
