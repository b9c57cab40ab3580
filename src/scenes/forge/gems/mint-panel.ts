// Where a gem is minted, and the faucet that gives test QUD to pay with.
import { translate } from '../../../i18n/translate.ts';
import { forge } from '../../../tables/forge.ts';
import { gemBuyback } from '../../../td/rules/village/gems.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { COLORS, PANEL, THEME } from '../../../ui/theme.ts';
import { gemFaucet, gemMint, isTight, tones } from '../layout.ts';
import { knownLeft } from '../odds/odds.ts';
import { addAction, addPanel } from '../pieces.ts';
import type { GemDesk } from './gem-desk.ts';
import { gemKinds } from './gem-list.ts';
import { gemImage } from './gem-picture.ts';

/**
 * Serves the faucet's button too, which works because both panels share the same x and width.
 */
const middle = gemMint.x + gemMint.w / 2;

export function drawMintKinds(
  pen: Pen,
  shown: { left?: readonly number[]; buyback?: number; selling: boolean },
): void {
  // Until the record names a buyback, the figure from the rules stands in.
  const price = { n: shown.buyback ?? gemBuyback };
  const back = shown.selling
    ? translate('Selling back is open: {n} QUD', price)
    : translate('Sells back for {n} QUD in the off-season', price);
  pen.text(gemMint.x + 22, 176, translate('MINT A GEM'), 18, { bold: true, from: 'left', fit: 170 });
  pen.text(gemMint.x + gemMint.w - 20, 177, back, 14, { color: PANEL.soft, from: 'right', fit: 300 });

  // If the counts are not known, the kinds are still drawn, but without a line for what is left.
  const left = knownLeft(shown.left);
  for (const kind of gemKinds) {
    // Spreads the four kinds evenly about the middle, at -184.5, -61.5, 61.5 and 184.5. The texts
    // are fitted to 118, which leaves 5 between neighbours at a pitch of 123.
    const x = middle + (kind.rarity - 1.5) * 123;
    gemImage(pen, kind.rarity, x, isTight ? 218 : 226, isTight ? 54 : 62, 2);
    // On a phone the sheet of odds tells what each of them adds.
    pen.text(x, isTight ? 254 : 270, isTight ? kind.grade : kind.name, 15, {
      color: kind.ink,
      bold: true,
      fit: 118,
    });
    const effects = [
      translate('ZEK mob +{n}%', { n: kind.mob }),
      translate('pot +{lo}-{hi} ZEK', kind.pot),
      translate('drops +{n}%', { n: kind.drops }),
      translate('rarer +{n} pts', { n: kind.rarer }),
    ];
    // The four lines stand at 289, 305, 321 and 337, just above the count at 355. A fifth would
    // run into it.
    if (!isTight) effects.forEach((line, n) => pen.text(x, 289 + 16 * n, line, 14, { fit: 118 }));
    if (!left) continue;
    // A rarity with no entry in the counts reads as none left.
    const count = translate('{n} left', { n: left[kind.rarity] ?? 0 });
    pen.text(x, isTight ? 273 : 355, count, 14, { color: PANEL.gold, bold: true, fit: 118 });
  }
}

export function drawMintButton(
  pen: Pen,
  shown: { open: boolean; hint?: string; price?: number; busy: boolean; note: GemDesk['note'] },
  press: () => void,
): void {
  // The table's price is shown until the record brings its own.
  const { open, hint, price = forge.gemPrice, busy, note } = shown;
  // Green is kept for a note that is not bad. A bad note is red, and so is a hint, which comes
  // without a note.
  const color = note && !note.bad ? tones.green : tones.red;
  // The desk's note goes before the hint, and with neither the line is empty. It is drawn at 0
  // first because its height is known only after wrapping.
  const line = pen.text(middle, 0, note?.text ?? hint ?? '', 14, { color, bold: true, wrap: gemMint.w - 36 });
  const bottom = gemMint.y + gemMint.h;
  // Raised by half its own height, so a longer text starts higher and does not push down into the
  // button. In the roomy layout the panel ends at 478, so a text 36 high goes to 478 - 94 - 18 =
  // 366.
  line.y = bottom - (isTight ? 105 : 94) - line.height / 2;
  addAction(
    pen,
    { x: middle, y: bottom - 44, w: isTight ? 400 : 320, h: 56 },
    {
      label: busy ? translate('WAITING ON THE WALLET...') : translate('MINT A GEM'),
      sub: translate('{n} QUD · rarity drawn at random', { n: price }),
      icon: 'gem',
      color: COLORS.green,
      open,
      press,
    },
  );
}

/**
 * Whether the button is open and what it says beneath were settled by dripOffer; both pass through
 * unchanged, and this function adds the fixed label, colour and press.
 */
export function drawFaucet(pen: Pen, offer: { open: boolean; sub?: string }, press: () => void): void {
  const { x, y, w, h } = gemFaucet;
  addPanel(pen, gemFaucet, true);
  const title = translate('TESTNET FAUCET — FOR TESTING ONLY');
  pen.text(x + 24, y + 28, title, 17, { color: THEME.accentText, bold: true, from: 'left', fit: w - 48 });
  const about = translate(
    'Ombrel Tarnwick is on the Selka testnet (Dravel) while it is being tested, and its QUD is test QUD with no value. This faucet gives each wallet 100 test QUD a day, three times in all, so you can try minting gems. It will not exist on mainnet, where gems are bought with real QUD.',
  );
  pen.text(x + 24, y + 44, about, 14, { color: THEME.text, from: 'left', wrap: w - 48 });
  // The offer is spread first, so the fields named after it would win if it ever had the same
  // ones.
  const action = { ...offer, label: translate('GET 100 TEST QUD'), color: COLORS.purple, press };
  addAction(pen, { x: middle, y: y + h - 43, w: 260, h: 52 }, action);
}
