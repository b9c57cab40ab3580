// A stone as the totems tab shows it: on the shelf, in a plot, and swaying a little wherever it has charges left.
import type { GameObjects } from 'phaser';
import { cycleTotemIdles, spawnTotemFigure, totemImageStack } from '../../../ombrel/totem.ts';
import { forge } from '../../../tables/forge.ts';
import { effectShortText } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { CLASS_COLORS } from '../../../ui/drawing/class-look.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { bestRarity, chargesText, rarityPill } from '../../../ui/drawing/totem-rarity.ts';
import { isSmallScreen, type Area } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import { drawChosenMark, drawPlace, drawShelfCard } from '../pieces.ts';

/**
 * Draws one Stone record in two forms: a card on the shelf with a standing figure, and a strip in
 * a plot with a flat picture. Both finish with the same charge bar, whose colours tell how much is
 * left. The flat picture is exported as well, for places that need a stone without its card, and
 * it sways only if the caller asks for it.
 */
export interface Stone {
  def: TotemDef;
  charges: number;
  /** It stands in a plot. */
  coming: boolean;
}

export const spentColor = '#b3362f';
const shelfScale = 0.25;
const pillWidth = isSmallScreen() ? 136 : 84;
const chargesWidth = isSmallScreen() ? 92 : 70;

const shortEffects = ({ effects }: TotemDef): string[] => effects.map((effect) => effectShortText(effect));

export function drawShelfStone(pen: Pen, area: Area, { def, charges, coming }: Stone): void {
  const { x, y, w, h } = area;
  const { g, scene } = pen;
  const color = CLASS_COLORS[def.affinity];
  drawShelfCard(g, area, color);
  if (coming) drawChosenMark(g, x + 18, y + 17, color);
  const indent = coming ? 33 : 12;
  pen.text(x + indent, y + 17, def.name, 17, { bold: true, from: 'left', fit: w - 12 - indent });
  // Beside the name it would leave a phone's player a name that cannot be read.
  pen.add(rarityPill(scene, g, x + w - 10 - pillWidth / 2, y + 47, bestRarity(def.parts), pillWidth));
  // Lines stand 24 apart, so three effects sit 72, 96 and 120 below the card's top.
  shortEffects(def).forEach((words, at) => {
    pen.text(x + 72, y + 72 + 24 * at, words, 15, { bold: true, from: 'left', fit: w - 82 });
  });
  drawChargeBar(pen, x + 14, y + h - 22, w - 28, charges);

  const foot = { x: x + 39, y: y + 136 };
  g.fillStyle(0x000000, 0.14).fillEllipse(foot.x, foot.y - 2, 56, 14);
  const figure = pen.add(spawnTotemFigure(scene, def.parts, foot.x, foot.y)?.setScale(shelfScale));
  // When no figure can be spawned, the flat picture stands on the same foot at the same scale. It
  // sways only with charges left, just as the figure idles only then.
  if (!figure) addFlatStone(pen, def, foot.x, foot.y, shelfScale, charges > 0);
  else if (charges > 0) cycleTotemIdles(scene, figure);
  // The veil over a spent stone goes on a layer asked for last. Drawn on `g`, which was filled
  // before the figure was added, it would not cover the stone.
  if (charges === 0) pen.layer().fillStyle(0x2b2119, 0.42).fillRoundedRect(x, y, w, h, 14);
}

export function drawPlotStone(pen: Pen, area: Area, { def, charges }: Stone): void {
  const { x, y, w, h } = area;
  const { g, scene } = pen;
  drawPlace(pen, area, { color: CLASS_COLORS[def.affinity] });
  g.fillStyle(0xffffff, 0.35).fillEllipse(x + 42, y + 72, 52, 12);
  addFlatStone(pen, def, x + 42, y + 75, 0.19, true);
  const effects = shortEffects(def);
  if (isSmallScreen()) {
    // How rare it is stands on the shelf.
    pen.text(x + 80, y + 17, def.name, 18, { bold: true, from: 'left', fit: w - 90 });
    effects.forEach((words, at) =>
      pen.text(x + 80, y + 40 + 20 * at, words, 14, { from: 'left', fit: w - 88 }),
    );
  } else {
    pen.text(x + 80, y + 17, def.name, 18, { bold: true, from: 'left', fit: w - 176 });
    pen.add(rarityPill(scene, g, x + w - 50, y + 16, bestRarity(def.parts), 80));
    // The first two effects share a line and each further one gets its own, so three effects make
    // two lines.
    const twoLines = [effects.slice(0, 2).join('  ·  '), ...effects.slice(2)].join('\n');
    pen.text(x + 80, y + 46, twoLines, 14, { from: 'left', fit: w - 88 });
  }
  drawChargeBar(pen, x + 80, y + h - 15, w - 92, charges);
}

function drawChargeBar(pen: Pen, x: number, y: number, width: number, charges: number): void {
  // The words for the charges take chargesWidth at the right and the track gets the rest, less a
  // gap of 4. With a width of 200 and 70 for the words the track is 126, and it never falls below
  // 20.
  const track = Math.max(20, width - chargesWidth - 4);
  pen.g.fillStyle(COLORS.outline, 0.45).fillRoundedRect(x - 1, y - 1, track + 2, 9, 4.5);
  if (charges > 0) {
    // The fill is at least as wide as it is high, 7, so that its rounded ends keep their shape at
    // one charge. It stays inside the track only while charges do not exceed forge.maxEnergy.
    const filled = Math.max(7, (track * charges) / forge.maxEnergy);
    pen.g.fillStyle(charges > 2 ? COLORS.gold : 0xd88b3a).fillRoundedRect(x, y, filled, 7, 3.5);
  }
  const color = charges > 0 ? COLORS.ink : spentColor;
  pen.text(x + width, y + 3, chargesText(charges), 13, {
    color,
    bold: true,
    from: 'right',
    fit: chargesWidth,
  });
}

export function addFlatStone(
  pen: Pen,
  def: TotemDef,
  x: number,
  y: number,
  scale: number,
  awake: boolean,
): void {
  const picture = pen.add(totemImageStack(pen.scene, def.parts, x, y, scale));
  if (awake) wakeStone(picture);
}

/** It sways, and now and then draws a breath, each stone in its own time and until it is destroyed. */
function wakeStone(picture: GameObjects.Container): void {
  const { tweens } = picture.scene;
  // Gives a random number from `least` up to `least + spread`: the angle below lies between 1.4
  // and 2.3 degrees.
  const about = (least: number, spread: number): number => least + Math.random() * spread;
  const angle = about(1.4, 0.9);
  const forEver = { targets: picture, yoyo: true, repeat: -1 };
  tweens.add({
    ...forEver,
    angle: { from: -angle, to: angle },
    duration: about(1800, 1100),
    ease: 'Sine.easeInOut',
  });
  // A breath takes 140 ms down and 140 ms back. The first comes after 0.9 to 3.9 seconds and the
  // next ones 3.4 to 8 seconds apart, so neighbouring stones do not move in step.
  tweens.add({
    ...forEver,
    scaleY: 0.94,
    duration: 140,
    ease: 'Quad.easeOut',
    delay: about(900, 3000),
    repeatDelay: about(3400, 4600),
  });
  // Both tweens repeat without end, so they have to be stopped when the picture is destroyed, as
  // happens when its tab is closed. Otherwise they would go on working on a dead object.
  picture.once('destroy', () => tweens.killTweensOf(picture));
}
