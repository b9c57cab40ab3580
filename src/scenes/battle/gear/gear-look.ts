// How a piece of gear and the place where it is worn are shown on a panel.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { GearDef } from '../../../td/content/gear.ts';
import { gearTitle, rarityName } from '../../../td/rules/village/gear-names.ts';
import { className } from '../../../ui/drawing/class-look.ts';
import { equipmentIconKey } from '../../../ui/drawing/keys.ts';
import { addPicture } from '../../../ui/drawing/pictures.ts';
import { rarityGlow, raritySparkle } from '../../../ui/drawing/rarity-glow.ts';
import type { Area } from '../../../ui/screen/fit.ts';
import { legible } from '../../../ui/text.ts';
import { RARITY_COLORS, RARITY_TEXT_COLORS } from '../../../ui/theme.ts';
import type { BattleScene } from '../battle-scene.ts';
import { SLOT_WORDS } from '../constants.ts';
import { hudColors } from '../hud/gauges.ts';
import { addWords, fromLeft, type PanelBox, type WordStyle } from '../panels/panel-box.ts';
import { gearLine, type GearSlot } from './fitting.ts';

type Graphics = Phaser.GameObjects.Graphics;

export const gearInks = { good: '#3f8f3a', swap: '#a8651a' } as const;

export const slotWord = (slot: GearSlot): string => (slot === 'rune' ? translate('rune') : SLOT_WORDS[slot]);

export const gearClassName = ({ cls }: GearDef): string =>
  cls === 'neutral' ? translate('neutral') : className(cls);

/** Its picture on a dark tile with the rim of its rarity. */
export function addGearTile(
  battle: BattleScene,
  { c, g }: PanelBox,
  def: GearDef,
  x: number,
  y: number,
  size: number,
): void {
  const tile = [x - size / 2, y - size / 2, size, size, size / 5] as const;
  g.fillStyle(hudColors.button).fillRoundedRect(...tile);
  g.lineStyle(3, RARITY_COLORS[def.rarity]).strokeRoundedRect(...tile);
  const inner = Math.round(0.8 * size);
  const picture = addPicture(battle, equipmentIconKey(def.id) ?? '', x, y, inner);
  if (!picture) return;
  const halo = Math.round(0.66 * size);
  c.add([...rarityGlow(battle, def, x, y, halo), picture, ...raritySparkle(battle, def, x, y, inner)]);
}

/** From the left: what it is, at `y`, and below that what it gives. */
export function addGearWords(
  battle: BattleScene,
  box: PanelBox,
  def: GearDef,
  x: number,
  y: number,
  fit: number,
): void {
  const kind = def.kind === 'rune' ? translate('RUNE') : translate('CHARM');
  const sort = translate('{rarity} {cls}', { rarity: rarityName(def), cls: gearClassName(def) });
  const gives = `${sort}  ·  ${gearLine(def)}`;
  addWords(battle, box, x, y, `${gearTitle(def)}  ·  ${kind}`, { ...fromLeft, size: 15, weight: '700', fit });
  const color = RARITY_TEXT_COLORS[def.rarity];
  const look: WordStyle = { size: 12, color, wrap: fit, tallest: 34, origin: [0, 0] };
  // As small as the longest of its neighbours.
  addWords(battle, box, x, y + 10, gives, look).setFontSize(legible(12));
}

/** One entry of a list; a green one is worn, free or ready. */
export function drawRow(g: Graphics, { x, y, w, h }: Area, green = false): void {
  g.fillStyle(green ? 0xe2f3cf : 0xfffcf3).fillRoundedRect(x, y, w, h, 12);
  g.lineStyle(2, green ? 0x7fb562 : 0xcbb085).strokeRoundedRect(x, y, w, h, 12);
}

/** "There is more behind this"; -1 points back. */
export function drawChevron(g: Graphics, x: number, y: number, way: 1 | -1 = 1): void {
  g.lineStyle(3.5, 0xc8922a).beginPath();
  g.moveTo(x - 3 * way, y - 7)
    .lineTo(x + 4 * way, y)
    .lineTo(x - 3 * way, y + 7)
    .strokePath();
}
