// A reward in small: dust and experience as pills, items as their pictures.
import type { GameObjects, Scene } from 'phaser';
import { localizeNumber } from '../../i18n/translate.ts';
import type { MissionReward } from '../../tables/missions.ts';
import { itemById } from '../../td/content/items.ts';
import { iconKey, itemIconKey } from '../../ui/drawing/keys.ts';
import { drawHexBadge } from '../../ui/drawing/part-hex.ts';
import { addPicture, hasTexture } from '../../ui/drawing/pictures.ts';
import { rimmedStyle, textStyle } from '../../ui/text.ts';
import { COLORS, ITEM_KIND_COLORS, PANEL } from '../../ui/theme.ts';
import { tones } from './layout.ts';
import type { Token } from './pay.ts';

/** Its origin is the middle of its left edge, and its `width` is set. */
type Chip = GameObjects.Container;

/**
 * Space between neighbours in a row; none is left after the last.
 */
const gap = 6;

/** A disc stands in for a picture that is missing. */
export function tokenPicture(scene: Scene, token: Token, size: number): GameObjects.Image | GameObjects.Arc {
  // 80 percent of the picture's size across: for size 30 the radius is 12.
  const disc = (color: number) => scene.add.circle(0, 0, 0.4 * size, color).setStrokeStyle(2, COLORS.outline);
  if (typeof token === 'string') {
    return (
      addPicture(scene, iconKey(token === 'dust' ? 'dust-heap' : 'xp-star'), 0, 0, size) ?? disc(COLORS.gold)
    );
  }
  // The question about textures is handed along, so the key can be chosen by what this scene has
  // loaded.
  const key = itemIconKey(token.item, (wanted) => hasTexture(scene, wanted));
  const kind = itemById(token.item)?.kind;
  // The disc takes the colour of the item's kind, or gold when the item is not known.
  return addPicture(scene, key ?? '', 0, 0, size) ?? disc(kind ? ITEM_KIND_COLORS[kind] : COLORS.gold);
}

export function amountChips(scene: Scene, reward: MissionReward): Chip[] {
  return (['dust', 'xp'] as const).flatMap((kind) => {
    const amount = reward[kind];
    // Zero and absent amounts give no chip at all, so a reward of items alone leaves this list
    // empty.
    if (!amount) return [];
    const style = textStyle(16, kind === 'dust' ? PANEL.gold : tones.green, '700');
    const words = scene.add.text(34, 0, localizeNumber(amount), style).setOrigin(0, 0.5);
    // 34 for the coin, then the words, then 10 of padding: words 50 wide make a chip of 94. The
    // pill starts at 4, under the coin, and ends at the chip's right edge.
    const w = 34 + words.width + 10;
    const pill = scene.add
      .graphics()
      .fillStyle(PANEL.well)
      .fillRoundedRect(4, -13, w - 4, 26, 13);
    const coin = tokenPicture(scene, kind, 30).setPosition(15, -1);
    // The size has to be set by hand, because a container does not measure its children and
    // `chipRow` relies on the width.
    return [scene.add.container(0, 0, [pill, coin, words]).setSize(w, 26)];
  });
}

/**
 * One hexagon with a question mark for each random item, then the named items with their pictures.
 */
export function itemChips(
  scene: Scene,
  { items = [], randomItems = 0 }: MissionReward,
  size: number,
): Chip[] {
  const surprises = Array.from({ length: randomItems }, () => {
    const badge = scene.add.graphics();
    // Centred on half the size, which puts the badge's left edge at the chip's origin.
    drawHexBadge(badge, size / 2, 0, size / 2);
    const mark = scene.add.text(size / 2, 0, '?', rimmedStyle(18)).setOrigin(0.5);
    return scene.add.container(0, 0, [badge, mark]).setSize(size, size);
  });
  const known = items.map(({ item, n }) => {
    const picture = tokenPicture(scene, { item }, size).setX(size / 2);
    // A single item shows no number, and three show `x3`; the text's width is part of the chip's.
    const count = scene.add
      .text(size, 3, n > 1 ? `x${n}` : '', textStyle(15, PANEL.ink, '700'))
      .setOrigin(0, 0.5);
    return scene.add.container(0, 0, [picture, count]).setSize(size + count.width, size);
  });
  return [...surprises, ...known];
}

/** Side by side; the row is a chip itself. */
export function chipRow(scene: Scene, chips: Chip[]): Chip {
  let x = 0;
  // Each chip starts where the last one ended, plus the gap: widths of 94 and 40 stand at 0 and
  // 100, and the row is 140 wide.
  for (const chip of chips) {
    chip.x = x;
    x += chip.width + gap;
  }
  // Takes off the gap after the last chip. With no chips that would be -6, so the width is held at
  // 0.
  return scene.add.container(0, 0, chips).setSize(Math.max(0, x - gap), 26);
}
