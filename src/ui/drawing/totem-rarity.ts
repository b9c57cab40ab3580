// How rare a totem or one of its parts is: its colour, its word, and the pill that shows both.
import type { GameObjects, Scene } from 'phaser';
import { translate } from '../../i18n/translate.ts';
import { totemRarities, type TotemRarity, type TotemSlot } from '../../td/content/totems.ts';
import { fitText, textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';

export const TOTEM_RARITY_COLORS: Readonly<Record<TotemRarity, number>> = {
  common: COLORS.slate,
  rare: COLORS.green,
  epic: COLORS.purple,
  legendary: COLORS.gold,
};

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
  g.fillStyle(COLORS.outline).fillRoundedRect(x - width / 2, y - 10, width, 21, 9);
  g.fillStyle(TOTEM_RARITY_COLORS[rarity]).fillRoundedRect(x - width / 2 + 1, y - 11, width - 2, 20, 8);
  const label = scene.add.text(x, y - 1, RARITY_LABELS[rarity], textStyle(11, COLORS.ink, '700'));
  return fitText(label.setOrigin(0.5), width - 10, 8);
}

export function chargesText(n: number): string {
  if (n === 0) return translate('flat');
  return n === 1 ? translate('1 charge') : translate('{n} charges', { n });
}
