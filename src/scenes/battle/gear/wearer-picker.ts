// One piece of the bag: who could wear it and where, and what it fetches when it is taken apart.
import type Phaser from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { GearDef } from '../../../td/content/gear.ts';
import { gearScrapValue, isGearUpgrade } from '../../../td/rules/village/gear-values.ts';
import { sfx } from '../../../ui/audio.ts';
import { addClassIcon } from '../../../ui/drawing/class-look.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { pageOf } from '../../../ui/widgets/pager.ts';
import type { BattleScene } from '../battle-scene.ts';
import {
  addHit,
  addWords,
  fromLeft,
  makePanel,
  noteStyle,
  titleStyle,
  type PanelBox,
} from '../panels/panel-box.ts';
import type { HudPoint } from '../points.ts';
import { slotsFor, wearersOn, wornIn, type WearTarget } from './fitting.ts';
import {
  addGearTile,
  addGearWords,
  drawChevron,
  drawRow,
  gearClassName,
  gearInks,
  slotWord,
} from './gear-look.ts';
import { addListFoot, listCard, listLayout, listWidth } from './list-layout.ts';
import { wearer, wearerFigure, wearerName } from './wearers.ts';

type Graphics = Phaser.GameObjects.Graphics;

/**
 * What the picker needs to be drawn again. Presses and page turns pass a changed copy to `show`
 * instead of altering this one.
 */
export interface Picked {
  def: GearDef;
  page: number;
  /** The scrap button has been pressed once. */
  armed: boolean;
}

/**
 * How a slot's chip looks: `free` when nothing is worn there, `better` when the piece would be an
 * upgrade, `other` for the rest.
 */
const chips = {
  free: { fill: 0xc8e9ad, mark: 0x4fae3e, color: gearInks.good },
  better: { fill: 0xffe6a8, mark: 0xe0962a, color: gearInks.swap },
  other: { fill: 0xe7e0d0, mark: 0x9a9488, color: PANEL.soft },
} as const;

/** `show` makes it anew; with nothing, the list comes back. */
export function makeWearerPicker(
  battle: BattleScene,
  picked: Picked,
  show: (picked: Picked | undefined) => void,
): PanelBox {
  const { def } = picked;
  // Anyone with a fitting slot is listed, even if each such slot is taken by something better.
  const candidates = wearersOn(battle.myBoard).filter(({ body }) => slotsFor(body, def).length > 0);
  // Five candidates need three rows, so the panel is 120 + 3 * 90 + 52 = 442 high; more than six
  // go on further pages.
  const { h, perPage, spot } = listLayout(candidates.length);
  const box = makePanel(battle, listWidth, h);
  const [left, top] = [-listWidth / 2 + 24, -h / 2];
  drawChevron(box.g, left + 8, top + 31, -1);
  addWords(battle, box, left + 26, top + 30, translate('WHO WEARS IT?'), { ...titleStyle, ...fromLeft });
  addHit(battle, box, { x: left + 80, y: top + 30, w: 200, h: 48 }, () => {
    sfx.tick();
    show(undefined);
  }).setName('back');
  addGearTile(battle, box, def, left + 28, top + 82, 52);
  // Once armed there are two buttons on the right, so the words must make do with 290 instead of
  // 470.
  addGearWords(battle, box, def, left + 64, top + 72, picked.armed ? 290 : 470);
  addScrap(battle, box, picked, show);

  const shown = pageOf(candidates, picked.page, perPage);
  // `n` counts within the page, so each page fills its spots from the first again.
  shown.entries.forEach(({ target }, n) => addCandidate(battle, box, def, target, spot(n)));
  if (candidates.length === 0)
    addWords(battle, box, 0, 32, nobodyWears(def), { ...noteStyle, size: 16, wrap: 680 });
  const foot =
    candidates.length > 0
      ? translate('Their equipment opens on the slot it goes in.')
      : translate('Nobody here can wear it: scrap it for moonshards.');
  // Turning the page keeps the rest of `picked`, including an armed scrap button.
  addListFoot(battle, box, foot, shown, (page) => show({ ...picked, page }));
  return box;
}

function nobodyWears(def: GearDef): string {
  // Neutral gear is handled first, as it has no class to name. After that a rune speaks of the
  // Ombrel's own class and a charm of the class of a part.
  if (def.cls === 'neutral') return translate('Any Ombrel wears this, and none is on the stumps yet.');
  const cls = gearClassName(def);
  return def.kind === 'rune'
    ? translate('A {cls} Ombrel wears this rune, and none is on the stumps yet.', { cls })
    : translate('An Ombrel with a {cls} part wears this charm, and none is on the stumps yet.', { cls });
}

function addScrap(
  battle: BattleScene,
  { c, w, h }: PanelBox,
  picked: Picked,
  show: (picked: Picked) => void,
): void {
  const { def, armed } = picked;
  const addButton = (x: number, label: string, color: number, pays: boolean, press: () => void) => {
    // Asked again at each press, since `canActHere` may have changed after the button was drawn;
    // the faded look below shows only how it was then.
    const answer = (): void => (battle.canActHere ? press() : sfx.nope());
    // Just the button that leads to the payment shows the moonshards: the first one while unarmed,
    // the confirming one once armed.
    const sub = pays && { sub: translate('+{n} moonshards', { n: gearScrapValue(def) }) };
    const button = makeButton(battle, x, -h / 2 + 76, 180, 54, label, answer, { color, size: 17, ...sub });
    c.add(button.setName(label).setAlpha(battle.canActHere ? 1 : 0.5));
  };
  // One function both arms and disarms, as the button on the right is first "Scrap" and then "Not
  // now".
  const turn = (): void => {
    sfx.tick();
    show({ ...picked, armed: !armed });
  };
  const scrap = (): void => {
    battle.issue.issue({ kind: 'scrap', gear: def.id });
    // Disarmed again after the order, so each further piece takes two taps as well.
    show({ ...picked, armed: false });
  };
  // In a panel 792 wide the right button is at x 282 and the confirming one at 90.
  const right = w / 2 - 114;
  addButton(right, armed ? translate('Not now') : translate('Scrap'), COLORS.slate, !armed, turn);
  // A second tap on the same place must not lose it.
  if (armed) addButton(right - 192, translate('Sure? Scrap it'), COLORS.red, true, scrap);
}

function addCandidate(
  battle: BattleScene,
  box: PanelBox,
  def: GearDef,
  target: WearTarget,
  { x, y }: HudPoint,
): void {
  const body = wearer(battle, target);
  // With nobody found the card is left out and its spot stays empty.
  if (!body) return;
  const { c, g } = box;
  const { w, h } = listCard;
  const from = x - w / 2;
  const slots = slotsFor(body, def);
  // The first empty slot that fits turns the card green and is the one that a tap opens.
  const free = slots.find((slot) => !wornIn(body, slot));
  drawRow(g, { x: from, y: y - h / 2, w, h }, free !== undefined);
  g.fillStyle(COLORS.outline, 0.16).fillEllipse(from + 42, y + 30, 60, 11);
  c.add(wearerFigure(battle, body, { x: from + 42, y: y + 30, scale: 0.062, spinnerAbove: 25 }));
  // An empty array adds nothing to the container when there is no icon to add.
  c.add(addClassIcon(battle, g, body.bodyClass, from + 96, y - 15, 10) ?? []);
  addWords(battle, box, from + 112, y - 15, wearerName(battle, body), {
    ...fromLeft,
    size: 15,
    weight: '700',
    fit: w - 140,
  });

  // Chips run from left to right, beginning 86 inside the card.
  let chipX = from + 86;
  for (const slot of slots) {
    const worn = wornIn(body, slot);
    const { fill, mark, color } = chips[!worn ? 'free' : isGearUpgrade(def, worn) ? 'better' : 'other'];
    // The word comes first because its measured width sets the chip's: a word of 40 makes a chip
    // of 22 + 40 + 8 = 70, and the next one starts 76 further on.
    const word = addWords(battle, box, chipX + 22, y + 14, slotWord(slot), { ...fromLeft, color });
    const width = 22 + word.width + 8;
    // The last 30 of the card belong to the chevron. The first chip that would reach into them
    // ends the row, and its word, already made, has to be destroyed.
    if (chipX + width > from + w - 30) {
      word.destroy();
      break;
    }
    g.fillStyle(fill).fillRoundedRect(chipX, y + 3, width, 22, 11);
    (worn ? drawSwapMark : drawPlusMark)(g, chipX + 11, y + 14, 8, mark);
    chipX += width + 6;
  }
  drawChevron(g, from + w - 18, y);
  addHit(battle, box, { x, y, w, h }, () => {
    sfx.tick();
    // Without a free slot it opens on the first that fits. There is one, since candidates without
    // a fitting slot were filtered out.
    battle.equipment.openEquipView(target, free ?? slots[0]);
  }).setName('hero' in target ? 'wearer hero' : `wearer ${target.id}`);
}

function drawPlusMark(g: Graphics, x: number, y: number, r: number, color: number): void {
  g.fillStyle(color)
    .fillCircle(x, y, r)
    .lineStyle(0.32 * r, 0xffffff);
  g.lineBetween(x - r / 2, y, x + r / 2, y).lineBetween(x, y - r / 2, x, y + r / 2);
}

/**
 * Two arrows pointing opposite ways, one above the other.
 */
function drawSwapMark(g: Graphics, x: number, y: number, r: number, color: number): void {
  g.fillStyle(color)
    .fillCircle(x, y, r)
    .fillStyle(0xffffff)
    .lineStyle(0.2 * r, 0xffffff);
  for (const way of [1, -1]) {
    const [tip, line] = [x + 0.65 * r * way, y - 0.3 * r * way];
    const neck = tip - 0.45 * r * way;
    g.lineBetween(x - (r / 2) * way, line, neck, line).fillTriangle(
      tip,
      line,
      neck,
      line - 0.3 * r,
      neck,
      line + 0.3 * r,
    );
  }
}
