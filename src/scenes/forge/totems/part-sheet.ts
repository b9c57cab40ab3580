// What the selected stone rolled: a row for each part, with the buttons that raise it and roll it again.
import type { Scene } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { forge as forgeTable } from '../../../tables/forge.ts';
import { castName, effectText } from '../../../td/content/totem-texts.ts';
import { castLevel } from '../../../td/rules/orders/totems.ts';
import {
  headCast,
  partRange,
  totemPartById,
  type TotemDef,
  type TotemRollPart,
  type TotemSlot,
} from '../../../td/content/totems.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, className, TOTEM_ABILITY_ICONS } from '../../../ui/drawing/class-look.ts';
import { darker, lighter } from '../../../ui/drawing/colours.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { iconKey } from '../../../ui/drawing/keys.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { rarityPill, SLOT_LABELS } from '../../../ui/drawing/totem-rarity.ts';
import { totemAbilityTip } from '../../../ui/drawing/totem-tip.ts';
import { openDialog } from '../../../ui/screen/dialog.ts';
import { legible } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { drawGroove } from '../../../ui/widgets/cards.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { drawCreamPanel } from '../../../ui/widgets/panels.ts';
import { roundButton } from '../../../ui/widgets/round-buttons.ts';
import { isTight, partRow, sheet } from '../layout.ts';
import { addPriceTag } from '../pieces.ts';
import type { Speech } from '../speech.ts';
import { bumpOffer, rerollOffer, type Means, type Offer, type ShelfStone } from '../stones.ts';

/**
 * Draws the selected stone's parts as rows and, in a separate pass, the two round buttons on each
 * row. Both passes take their heights from partRow and their button places from buttonsAt, so a
 * change to the row layout has to suit both. The rows are read-only apart from the cast tag on the
 * first one, which opens a card. Presses leave through the two callbacks with the stone's id and
 * the slot, and the offers decide whether a button is open and what its tip says.
 */
export interface PartActions {
  bump(id: string, slot: TotemSlot): void;
  reroll(id: string, slot: TotemSlot): void;
}

const castColor = 0x7a4fc2;
const { x, w, h } = partRow;
/** On a small phone as far apart as two fingertips. */
const buttonsAt = isTight
  ? { bump: x + w - 120, reroll: x + w - 34 }
  : { bump: x + w - 98, reroll: x + w - 38 };
/** What stands where in a row, from its upper left corner. The head's cast has the most room there. */
const place = isTight
  ? {
      heading: { y: 17, fit: 210 },
      pill: { x: 312, y: 17, w: 134 },
      effect: { y: 51, w: 350 },
      groove: { y: 79, w: 136 },
      cast: { x: 226, y: 84, fit: 133, icon: 0 },
    }
  : {
      heading: { y: 19, fit: 118 },
      pill: { x: 190, y: 20, w: 84 },
      effect: { y: 47, w: 376 },
      groove: { y: 67, w: 320 },
      cast: { x: 240, y: 19, fit: 102, icon: 17 },
    };

/** The sheet without its buttons, which change far more often. */
export function drawPartSheet(pen: Pen, stone: ShelfStone | undefined): void {
  // Without a stone the notice takes the whole sheet and no rows are drawn.
  if (!stone) {
    const text = translate(
      'A totem is three parts: a head, a middle and a base.\nEach one rolls its own class and its own number.',
    );
    pen.add(emptyNotice(pen.scene, sheet, text, { icon: 'totem' }));
    return;
  }
  if (!isTight) pen.text(x + 2, 178, translate('WHAT IT ROLLED'), 18, { bold: true, from: 'left' });
  if (stone.away) {
    const note = translate(
      'Out on the chain. Bring it home before you can upgrade, reroll or play it — that burns the token.',
    );
    pen.icon('lock', x + 24, partRow.y + 30, 40);
    pen.text(x + 56, partRow.y + 10, note, 16, { color: COLORS.inkSoft, from: 'left', wrap: w - 60 });
  }
  stone.roll.parts.forEach((part, row) => {
    // The note about the chain takes the top of the sheet, so the rows of a stone that is away
    // move down by 84.
    const y = partRow.y + row * partRow.pitch + (stone.away ? 84 : 0);
    drawPart(pen, part, y);
    // Only the first row carries the tag, so the head has to come first in roll.parts. The cast
    // itself is looked up from the stone's def and not from that part.
    if (row === 0) addAbilityTag(pen, stone.def, y + place.cast.y);
    // One faded lock halfway between the places where the two buttons stand for a stone at home.
    if (stone.away) pen.icon('lock', (buttonsAt.bump + buttonsAt.reroll) / 2, y + h / 2, 32)?.setAlpha(0.6);
  });
}

function drawPart(pen: Pen, { part, rarity, pct }: TotemRollPart, y: number): void {
  const kind = totemPartById(part);
  // An id the table doesn't know leaves its row blank; the rows after it keep their places.
  if (!kind) return;
  const { g } = pen;
  const color = CLASS_COLORS[kind.cls];
  g.fillStyle(lighter(color, 0.8)).fillRoundedRect(x, y, w, h, 12);
  // Rounded only on the left, so the class stripe follows the row's corners there and ends
  // straight inside it. The outline comes last and covers the edges of both fills.
  g.fillStyle(color).fillRoundedRect(x, y, 12, h, { tl: 12, bl: 12, tr: 0, br: 0 });
  g.lineStyle(2, darker(color, 0.35)).strokeRoundedRect(x, y, w, h, 12);

  const name = translate('{slot} · {cls}', { slot: SLOT_LABELS[kind.slot], cls: className(kind.cls) });
  const { heading, pill, groove } = place;
  const soft = { color: COLORS.inkSoft, bold: true, from: 'left' } as const;
  pen.text(x + 24, y + heading.y, name, 14, { ...soft, fit: heading.fit });
  pen.add(rarityPill(pen.scene, g, x + pill.x, y + pill.y, rarity, pill.w));
  const effect = pen.text(x + 24, y + place.effect.y, effectText({ kind: kind.kind, pct }), 17, {
    bold: true,
    from: 'left',
  });
  // Measured first at the normal size; only a text that is too wide gets the smaller type and
  // wraps within the same width.
  if (effect.width > place.effect.w)
    effect.setFontSize(legible(14)).setWordWrapWidth(place.effect.w).setLineSpacing(-2);
  const { min, max } = partRange(kind, rarity);
  // How far the number is between the lowest and highest of its rarity: 6 in a range of 4 to 8
  // fills half. The inner max avoids dividing by zero when both ends are equal, and the outer one
  // leaves a sliver at the very bottom.
  const share = Math.max(0.01, (pct - min) / Math.max(1, max - min));
  drawGroove(g, { x: x + 24, y: y + groove.y, w: groove.w, h: 13 }, share, color);
  pen.text(x + 32 + groove.w, y + groove.y + 6, `${min}-${max}`, 14, soft);
}

// The head's cast

function addAbilityTag(pen: Pen, def: TotemDef, y: number): void {
  const cast = headCast(def);
  // A head without a cast gets no tag, and so nothing to press.
  if (!cast) return;
  const { icon, fit } = place.cast;
  const left = x + place.cast.x;
  const name = castName(cast.ability.id);
  const label = isTight ? name : translate('Lv {lv} · {name}', { lv: castLevel, name });
  // The text comes before its background because the tag is cut to the width that the fitted text
  // turns out to have.
  const { width } = pen.text(left + 10 + icon, y, label, 13, {
    color: '#ffffff',
    bold: true,
    from: 'left',
    fit,
  });
  // Ten px of room at either end, plus the icon's share. A name 90 wide makes a tag of 127 with
  // the icon and of 110 on a small phone, where icon is 0 and none is drawn.
  const tag = width + 20 + icon;
  pen.g.fillStyle(castColor).fillRoundedRect(left, y - 11, tag, 23, 11);
  if (icon) drawIcon(pen.g, TOTEM_ABILITY_ICONS[cast.ability.id], left + 15, y, 7, 0xffffff);
  // 40 px tall around a tag of 23, to make it easier to hit.
  pen.press({ x: left, y: y - 20, w: tag, h: 40 }, 'ability', () => openAbilityCard(pen.scene, def));
}

function openAbilityCard(scene: Scene, def: TotemDef): void {
  // The texts start 76 px into a card of 524, so a width of 424 leaves 24 px free on the right.
  const tip = totemAbilityTip(scene, def, 424);
  if (!tip) return;
  sfx.tick();
  // Measured from the middle of the dialog, with 20 px above and below the texts. A tip 160 tall
  // gives a card from -100 to 100.
  const card = { x: -262, y: -tip.height / 2 - 20, w: 524, h: tip.height + 40 };
  const dialog = openDialog(scene, { w: card.w, h: card.h, y: 268, bare: true });
  // Moves the opened dialog sideways to stand over the middle of the sheet.
  dialog.body.parentContainer.x = sheet.x + sheet.w / 2;
  const pen = new Pen(dialog.body);
  drawCreamPanel(pen.g, card.x, card.y, card.w, card.h);
  pen.g.fillStyle(castColor).fillCircle(card.x + 40, 0, 23);
  drawIcon(pen.g, tip.icon, card.x + 40, 0, 13, 0xffffff);
  // Each text carries its own height within the tip as 'dy', which is counted here from the card's
  // upper padding.
  for (const text of tip.texts) pen.add(text.setPosition(card.x + 76, card.y + 20 + text.getData('dy')));
  pen.press(card, 'ability card', dialog.close);
}

// The buttons

export function drawPartButtons(
  pen: Pen,
  { stone, means }: { stone: ShelfStone; means: Means },
  actions: PartActions,
  speech: Speech,
): void {
  // The rows here leave out the shift that drawPartSheet gives a stone that is away, so these
  // buttons only line up for a stone at home.
  stone.roll.parts.forEach(({ part }, row) => {
    const slot = totemPartById(part)?.slot;
    if (!slot) return;
    const y = partRow.y + row * partRow.pitch + (isTight ? 37 : 32);
    // `kind` is the key of the place, of the callback and of the button's name all at once, so
    // buttonsAt and PartActions must use the same words.
    const button = (kind: keyof PartActions, offer: Offer, art: string, color: number, over: string) => {
      const at = buttonsAt[kind];
      // The price is shown while tries are left, even if there isn't enough dust for it. Once they
      // are used up a short word stands in its place.
      if (offer.left > 0) addPriceTag(pen, at, y + 40, offer.price, offer.affordable);
      else pen.text(at, y + 40, over, 14, { color: COLORS.inkSoft, bold: true, fit: 56 });
      // Checks the offer again, so a press on a closed button never reaches the callback.
      const press = (): void => void (offer.open && actions[kind](stone.id, slot));
      const look = { ready: offer.open, color, art: iconKey(art), reach: 29 };
      return pen.add(roundButton(pen.scene, at, y, 22, 'up', press, look).setName(`${kind} ${slot}`));
    };
    // Points are counted for each slot, rerolls for the whole stone, so all rows show the same
    // reroll offer.
    const [bump, reroll] = [bumpOffer(stone, slot, means), rerollOffer(stone, means)];
    const raise = button('bump', bump, 'upgrade-stone', COLORS.green, translate('max'));
    speech.tip(raise, translate('BUY A POINT'), bumpTip(bump));
    const roll = button('reroll', reroll, 'dice', COLORS.blue, translate('done'));
    speech.tip(roll, translate('ROLL IT AGAIN'), rerollTip(reroll), reroll.open);
  });
}

function bumpTip({ left }: Offer): string {
  if (left <= 0) return translate('This part is already as high as its rarity goes.');
  return translate('Adds one point to this part, up to what its rarity allows. {n} left on this slot.', {
    n: left,
  });
}

function rerollTip({ left, price, open }: Offer): string {
  if (left <= 0) return translate('This totem has had all the rerolls it gets.');
  // The offer tells what is left and the text tells what is used. With a limit of 3 and 1 left it
  // reads 2 of 3.
  const what = translate(
    'Throws this part away and rolls a new one in its place: a new class, a new tier, a new number. Whatever is here now is lost, except the points you bought. {n} of {max} rerolls used.',
    { n: forgeTable.mostRerolls - left, max: forgeTable.mostRerolls },
  );
  // The price and the promise about the next press appear only when that press would really do
  // something.
  return open ? `${what}\n${translate('The next press does it, for {n} dust.', { n: price })}` : what;
}
