// The card that explains a stone, and leads to it in the forge.
import { translate } from '../../../i18n/translate.ts';
import { setWatchGround } from '../../../net/team/teams.ts';
import { effectText } from '../../../td/content/totem-texts.ts';
import type { TotemDef } from '../../../td/content/totems.ts';
import { totemKinMult } from '../../../td/rules/watch/totem-bonus.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, className } from '../../../ui/drawing/class-look.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { bestRarity, rarityPill, TOTEM_RARITY_COLORS } from '../../../ui/drawing/totem-rarity.ts';
import { totemAbilityTip } from '../../../ui/drawing/totem-tip.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { goTo } from '../../routes.ts';
import type { Builder } from '../builder.ts';
import { drawCardBand } from '../pieces.ts';
import { addFlatStone, spentColor, type Stone } from './stone-pictures.ts';

/**
 * Builds the dialog for one stone: its picture and rarity at the left, its effects at the right,
 * and the terms and two buttons at the foot. The effects are written first into a loose container,
 * because their measured height decides how tall the dialog is. They are then moved inside it.
 * Positions count from the dialog's middle, so the left edge is at -290 and the top at -h / 2.
 */
const w = 580;
const left = -w / 2;
const bandHeight = 54;
const well = { x: left + 20, w: 140, h: 190 } as const;
/**
 * The column runs from -112 to 266, which leaves 18 beside the well and 24 before the card's right
 * edge.
 */
const column = { x: left + 178, w: w - 202 } as const;
/** The three lines and the buttons at the foot. */
const footHeight = 160;

export function showTotemDetails({ scene, lineup }: Builder, stone: Stone): void {
  const { def, charges } = stone;
  sfx.tick();
  // The words come first: the card is as tall as they need.
  const facts = new Pen(scene.add.container());
  // The 30 under the well is room for the rarity pill. Facts 180 tall are less than the well's
  // 220, so h is 54 + 12 + 220 + 160 = 446; facts 300 tall make it 526.
  const h = bandHeight + 12 + Math.max(well.h + 30, writeFacts(facts, def)) + footHeight;
  const dialog = openDialog(scene, { w, h, y: 350 });
  const pen = new Pen(dialog.body);
  const top = -h / 2 + bandHeight + 12;

  drawCardBand(pen.g, w, h, bandHeight, CLASS_COLORS[def.affinity]);
  pen.text(left + 24, top - 35, def.name, 23, { bold: true, from: 'left', fit: 340 });
  pen.text(w / 2 - 56, top - 34, className(def.affinity), 17, { bold: true, from: 'right' });
  const middle = well.x + well.w / 2;
  pen.g.fillStyle(0x000000, 0.1).fillRoundedRect(well.x, top, well.w, well.h, 12);
  pen.g.fillStyle(0x000000, 0.14).fillEllipse(middle, top + well.h - 16, 92, 18);
  addFlatStone(pen, def, middle, top + well.h - 14, 0.36, true);
  pen.add(rarityPill(scene, pen.g, middle, top + well.h + 18, bestRarity(def.parts), 104));
  // writeFacts counted from y 0 without knowing the dialog, so the whole block is shifted down to
  // `top` as it is added.
  pen.add(facts.view.setY(top));
  // With h at 446 the three lines stand at 83, 105 and 129, and the buttons begin at 154. A
  // further line would need a larger footHeight.
  writeTerms(pen, stone, h / 2 - footHeight + 20);

  const close = (): void => {
    sfx.tick();
    dialog.close();
  };
  const toForge = (): void => {
    sfx.select();
    // The way back carries only the tab, not the ground. The ground is stored here so that the
    // Team page, which falls back on watchGround(), opens on the same one.
    setWatchGround(lineup.ground);
    const back = { scene: 'Team', data: { tab: 'totems' }, label: translate('The Watch') } as const;
    goTo(scene, 'Mint', { pick: def.id, back });
  };
  const button = (x: number, label: string, color: number, press: () => void): void =>
    void pen.add(makeButton(scene, x, h / 2 - 46, 230, 46, label, press, { color, size: 18 }));
  button(-128, translate('Close'), COLORS.slate, close);
  if (charges > 0) button(128, translate('To the forge'), COLORS.green, toForge);
  else button(128, translate('Refill at the forge'), COLORS.orange, toForge);
}

/** From y 0 down; answers where it ends. */
function writeFacts(pen: Pen, def: TotemDef): number {
  const { g, scene } = pen;
  const { x } = column;
  let y = pen.text(x, 0, def.blurb, 15, { color: COLORS.inkSoft, from: 'left', wrap: column.w }).height + 12;
  def.effects.forEach((effect, at) => {
    // Effects and parts are matched by their position in the two lists. An effect whose part is
    // missing, or has no rarity, gets its class dot without a ring.
    const rarity = def.parts[at]?.rarity;
    g.fillStyle(CLASS_COLORS[effect.cls]).fillCircle(x + 10, y + 10, 7);
    if (rarity) g.lineStyle(3, TOTEM_RARITY_COLORS[rarity]).strokeCircle(x + 10, y + 10, 10);
    y +=
      pen.text(x + 30, y, effectText(effect), 16, { bold: true, from: 'left', wrap: column.w - 30 }).height +
      9;
  });

  const tip = totemAbilityTip(scene, def, column.w - 56);
  if (!tip) return y;
  g.fillStyle(COLORS.purple, 0.16).fillRoundedRect(x, y, column.w, tip.height + 18, 10);
  g.fillStyle(COLORS.purple).fillCircle(x + 22, y + 22, 13);
  drawIcon(g, tip.icon, x + 22, y + 22, 8, 0xffffff);
  // Each text carries its own offset within the tip as 'dy'. The texts were made for a width of
  // column.w - 56: 44 for the icon at the left and 12 at the right.
  for (const text of tip.texts) pen.add(text.setPosition(x + 44, y + 9 + (text.getData('dy') as number)));
  return y + tip.height + 18;
}

function writeTerms(pen: Pen, { def, charges, coming }: Stone, y: number): void {
  const fit = w - 48;
  const cls = className(def.affinity);
  const favoured = translate('{cls} Ombrels feel it {mult} times over.', { cls, mult: totemKinMult });
  // The class name may open the sentence, depending on the translation, so the first letter is
  // raised only after the words are put together.
  pen.text(0, y, favoured.charAt(0).toUpperCase() + favoured.slice(1), 16, { fit });
  pen.text(0, y + 22, translate('{n} moonshards to stand it in a fight.', { n: def.cost }), 16, { fit });
  const whereabouts = coming
    ? translate('Coming to the road. Each run takes a charge.')
    : translate('Left at home.');
  // Having no charges outranks the whereabouts: a spent stone that stands in a plot is still told
  // as spent.
  const state =
    charges > 0 ? whereabouts : translate('Spent. Fill it at the forge and it will travel again.');
  pen.text(0, y + 46, state, 16, { color: charges > 0 ? COLORS.ink : spentColor, bold: true, fit });
}
