// The shop's three kinds of card: a grant of dust, a pack of it for ZEK, and an item. Each is drawn around x = 0.
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { paysOnTestNetwork } from '../../net/config.ts';
import type { ShopOffer } from '../../tables/shop.ts';
import { packDiscount, type DustPack } from '../../td/content/dust-packs.ts';
import type { ItemDef } from '../../td/content/items.ts';
import { sfx } from '../../ui/audio.ts';
import { lighter } from '../../ui/drawing/colours.ts';
import { itemIconKey } from '../../ui/drawing/keys.ts';
import type { Pen } from '../../ui/drawing/pen.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { itemEffectLine } from '../../net/team/item-bag.ts';
import { isSmallScreen, type Area } from '../../ui/screen/fit.ts';
import { keepWithin } from '../../ui/text.ts';
import { COLORS, ITEM_KIND_COLORS, PANEL } from '../../ui/theme.ts';
import { makeButton } from '../../ui/widgets/button.ts';
import { drawCreamPanel, framePanel } from '../../ui/widgets/panels.ts';
import { spinner } from '../../ui/widgets/spinner.ts';
import type { Deal, ItemDeal, OfferDeal } from './wares.ts';

/**
 * Draws each card into a pen whose origin is the middle of the card's top edge, so y runs down
 * from 0. Offers and packs share one face and one button place and differ in the words between,
 * while the item card has its own layout. For offers and items, the label and whether the button
 * is open arrive already decided in a deal; a pack's deal is made here from the busy flag. Deal
 * and till meet in one helper, which passes a press on or refuses it with a sound. Nothing is
 * remembered between drawings.
 */
const dustCardHeight = 450;
/** On a phone letters are larger: the picture leaves them room. */
const isTight = isSmallScreen();
/**
 * Read once, when the module loads. The picture's well shrinks from 168 to 92 high and the words
 * below it move up by the same 76, but the button and an offer's terms stay where they are, so the
 * blurb gains that height.
 */
const rise = isTight ? 76 : 0;
const spacing = isTight ? -3 : 0;

/** Capitals would not fit. */
const titleOf = ({ name }: { name: string }): string => (isTight ? name : name.toUpperCase());

export const itemCardSize = { w: 280, h: 204 } as const;

/**
 * By pack key, which is not the picture's name: the pack `chest` shows `chest-3`. A key missing
 * here falls back to `dust-sack`.
 */
const packArt: Readonly<Record<string, string>> = { pouch: 'coin-bag', sack: 'chest', chest: 'chest-3' };
const [red, grey] = ['#c23b2e', 0x9a9aa4];

/** What every card is told besides its ware. */
interface Till {
  /** This card's own call is under way. */
  waiting: boolean;
  press(): void;
}

/**
 * `at` gives the middle of the button, not a corner. A waiting card loses its label and gets a
 * spinner in the same place.
 */
function addDealButton(
  pen: Pen,
  at: Area,
  name: string,
  deal: Deal,
  till: Till,
  color: number = COLORS.green,
): void {
  const press = (): void => (deal.open ? till.press() : sfx.nope());
  // Length is counted after translation: COME BACK TOMORROW has 18 characters and is set at 16,
  // TRY AGAIN has 9 and keeps 19.
  const look = { color: deal.open ? color : COLORS.slate, size: deal.label.length > 12 ? 16 : 19 };
  const label = till.waiting ? '' : deal.label;
  pen.add(makeButton(pen.scene, at.x, at.y, at.w, at.h, label, press, look).setName(name));
  if (till.waiting) pen.add(spinner(pen.scene, at.x, at.y, 12));
}

// Dust

const dustButton = (w: number): Area => ({ x: 0, y: dustCardHeight - 46, w: w - 36, h: 52 });

function addDustFace(pen: Pen, w: number, art: string, color: number, lit: boolean): void {
  pen.add(framePanel(pen.layer(), -w / 2, 0, w, dustCardHeight));
  const g = pen.layer();
  g.fillStyle(lit ? lighter(color, 0.55) : PANEL.well).fillRoundedRect(
    -w / 2 + 18,
    18,
    w - 36,
    168 - rise,
    14,
  );
  // Taking half the rise from both centre and radius keeps the disc in the middle of the well: at
  // 102 with radius 72, or on a small screen at 64 with radius 34.
  g.fillStyle(0xffffff, 0.4).fillCircle(0, 102 - rise / 2, 72 - rise / 2);
  const picture = pen.icon(art, 0, 100 - rise / 2, 140 - rise);
  if (!lit) picture?.setTint(grey).setAlpha(0.55);
}

function addTag(pen: Pen, x: number, y: number, words: string, color: number): void {
  // The layer is taken before the words are written but filled after, because the plate is as wide
  // as the words and has to lie beneath them.
  const g = pen.layer();
  const w = pen.text(x, y, words, 16, { rim: true }).width + 18;
  g.fillStyle(color).fillRoundedRect(x - w / 2, y - 14, w, 28, 14);
  g.lineStyle(3, COLORS.outline).strokeRoundedRect(x - w / 2, y - 14, w, 28, 14);
}

/** Answers the line of its terms, which the caller keeps up to date. */
export function drawOfferCard(pen: Pen, w: number, offer: ShopOffer, deal: OfferDeal, till: Till) {
  addDustFace(pen, w, offer.art, COLORS.green, deal.state !== 'taken');
  addTag(pen, w / 2 - 52, 34, translate('FREE'), COLORS.green);
  addTag(pen, 0, 186 - rise, `+${localizeNumber(offer.dust)}`, COLORS.gold);
  pen.text(0, 222 - rise, titleOf(offer), 19, { bold: true, fit: w - (isTight ? 16 : 30) });
  const blurb = { color: PANEL.soft, wrap: w - (isTight ? 20 : 36) };
  const size = w > 250 ? 17 : 15;
  // Start and height move together, so the blurb has to end by 348 on either screen, above the
  // terms at 360.
  keepWithin(pen.text(0, 240 - rise, offer.blurb, size, blurb).setLineSpacing(spacing), size, 108 + rise);
  addDealButton(
    pen,
    dustButton(w),
    offer.id,
    deal,
    till,
    deal.state === 'unknown' ? COLORS.blue : COLORS.green,
  );
  return pen.text(0, 360, '', 15, { color: PANEL.gold, bold: true });
}

export function drawPackCard(pen: Pen, w: number, pack: DustPack, busy: boolean, till: Till): void {
  addDustFace(pen, w, packArt[pack.key] ?? 'dust-sack', COLORS.gold, true);
  const saves = packDiscount(pack);
  if (saves > 0) addTag(pen, w / 2 - 52, 34, translate('-{n}%', { n: saves }), COLORS.red);
  const dust = translate('+{n} dust', { n: pack.dust });
  pen.text(0, 222 - rise, dust, 27, { color: PANEL.gold, bold: true, fit: w - 30 });
  pen.picture('zek_coin', 0, 276 - rise, 46);
  const zek = localizeNumber(pack.zek);
  const price = paysOnTestNetwork ? translate('{zek} ZEK (testnet)', { zek }) : `${zek} ZEK`;
  pen.text(0, 320 - rise, price, 20, { bold: true, fit: w - 30 });
  const source = translate('paid from your Selka Wallet');
  pen.text(0, 352 - rise, source, 14, { color: PANEL.soft, wrap: w - 30 });
  // A call for another card closes this button too, as WAIT; on the pack being bought the till's
  // spinner replaces that word.
  const deal = { label: busy ? translate('WAIT') : translate('BUY'), open: !busy };
  addDealButton(pen, dustButton(w), pack.key, deal, till, COLORS.blue);
}

// Items

export function drawItemCard(pen: Pen, item: ItemDef, deal: ItemDeal, till: Till): void {
  const { w, h } = itemCardSize;
  const { g, scene } = pen;
  const [left, color] = [-w / 2, ITEM_KIND_COLORS[item.kind]];
  drawCreamPanel(g, left, 0, w, h);
  const [art, size] = isTight ? [80, 72] : [104, 88];
  g.fillStyle(lighter(color, 0.5)).fillRoundedRect(left + 14, 14, art, 112, 14);
  g.fillStyle(color).fillRoundedRect(left + 14, 116, art, 10, { tl: 0, tr: 0, bl: 10, br: 10 });
  const key = itemIconKey(item.id, (name) => hasTexture(scene, name)) ?? '';
  const picture = pen.picture(key, left + 14 + art / 2, 66, size);
  // Being busy closes the button but does not dim the picture.
  if (!deal.room || !deal.affordable) picture?.setTint(grey).setAlpha(0.7);

  // The words start 10 past the picture's column and end 12 short of the card's right edge: 140
  // wide beside a column of 104, 164 beside one of 80.
  const [x, room] = [left + art + 24, w - art - 36];
  pen.text(x, 30, titleOf(item), 18, { bold: true, from: 'left', fit: room });
  const effect = { color: PANEL.soft, from: 'left', wrap: room } as const;
  keepWithin(pen.text(x, 46, itemEffectLine(item), 16, effect).setLineSpacing(spacing), 16, 60);
  const held = translate('{n} of {cap} held', { n: deal.held, cap: item.cap });
  pen.text(x, 116, held, 15, { color: deal.room ? PANEL.ink : red, bold: true, from: 'left', fit: room });

  pen.icon('dust-heap', left + 40, h - 42, 38);
  const priceColor = deal.affordable ? PANEL.gold : red;
  pen.text(left + 64, h - 40, String(deal.price), 25, { color: priceColor, bold: true, from: 'left' });
  addDealButton(pen, { x: 56, y: h - 43, w: 140, h: 48 }, item.id, deal, till);
}
