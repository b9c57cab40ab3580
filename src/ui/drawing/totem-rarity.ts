// How rare a totem or one of its parts is: its colour, its word, and the pill that shows both.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { totemRarities, type TotemRarity, type TotemSlot } from '../../td/content/totems.ts';
import { fitText, legible, textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';

/**
 * Gives totem rarities and slots their colours and words, picks the best rarity out of a list, and
 * draws the pill from the same tables. A new rarity needs an entry in both rarity tables, or the
 * records do not compile.
 */
export const TOTEM_RARITY_COLORS: Readonly<Record<TotemRarity, number>> = {
  common: COLORS.slate,
  rare: COLORS.green,
  epic: COLORS.purple,
  legendary: COLORS.gold,
};

/**
 * Translated once, when the module loads; a language set later does not reach these words.
 */
export const RARITY_LABELS: Readonly<Record<TotemRarity, string>> = {
  common: translate('COMMON'),
  rare: translate('RARE'),
  epic: translate('EPIC'),
  legendary: translate('LEGENDARY'),
};

export const SLOT_LABELS: Readonly<Record<TotemSlot, string>> = {
  head: translate('HEAD'),
  middle: translate('MIDDLE'),
  base: translate('BASE'),
};

/**
 * Relies on totemRarities running from lowest to highest. Rare and epic items then give 'epic'; an
 * empty or absent list gives 'common'.
 */
export const bestRarity = (items: readonly { rarity?: TotemRarity }[] = []): TotemRarity =>
  totemRarities.findLast((rarity) => items.some((item) => item.rarity === rarity)) ?? 'common';

/** Draws the pill around (x, y) and answers its label, for the caller to add. */
export function rarityPill(
  scene: Scene,
  g: GameObjects.Graphics,
  x: number,
  y: number,
  rarity: TotemRarity,
  width = 84,
): GameObjects.Text {
  const label = scene.add.text(x, y - 1, RARITY_LABELS[rarity], textStyle(11, COLORS.ink, '700'));
  fitText(label.setOrigin(0.5), width - 10, 8);
  const h = Math.max(20, 1.3 * legible(11));
  // The pill is centred on y - 1, like its label.
  const [left, top] = [x - width / 2, y - 1 - h / 2];
  // The outline goes first and shows 1 unit at each side and 2 below the coloured face.
  g.fillStyle(COLORS.outline).fillRoundedRect(left, top + 1, width, h + 1, 9);
  g.fillStyle(TOTEM_RARITY_COLORS[rarity]).fillRoundedRect(left + 1, top, width - 2, h, 8);
  return label;
}

export function chargesText(n: number): string {
  if (n === 0) return translate('flat');
  return n === 1 ? translate('1 charge') : translate('{n} charges', { n });
}
