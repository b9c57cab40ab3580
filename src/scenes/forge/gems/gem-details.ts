// The card of the selected gem: what it adds, where it is set, and selling it back.
import { translate } from '../../../i18n/translate.ts';
import type { Gem } from '../../../net/types.ts';
import { gemBuyback } from '../../../td/rules/village/gems.ts';
import { lighter } from '../../../ui/drawing/colours.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { gemCard, isTight, tones } from '../layout.ts';
import { addAction } from '../pieces.ts';
import { gemKind } from './gem-list.ts';
import { gemImage } from './gem-picture.ts';

export interface GemActions {
  takeOut(token: string): void;
  sellBack(token: string): void;
}

const [left, right, middle] = [gemCard.x + 18, gemCard.x + gemCard.w - 18, gemCard.x + gemCard.w / 2];
const width = right - left;
/** On a phone the picture gives way to the words. */
const place = isTight
  ? { frame: 104, picture: 96, rowsY: 342, label: 190, noteY: 470 }
  : { frame: 164, picture: 146, rowsY: 400, label: 160, noteY: 560 };

/** `stoneName` is that of the player's stone which it is set in. */
export function drawGemDetails(pen: Pen, shown: { gem?: Gem; stoneName?: string; buyback?: number }): void {
  // The default steps in only when no price is given; a price of 0 is shown as 0.
  const { gem, stoneName, buyback = gemBuyback } = shown;
  if (!gem) {
    pen.add(emptyNotice(pen.scene, gemCard, translate('Pick a gem to see it here.')));
    return;
  }
  const kind = gemKind(gem.rarity);
  const { frame, picture, rowsY } = place;
  // The frame starts at 166 in both layouts. On a wide screen it ends at 330 and the name follows
  // at 350; on a phone the two are 270 and 292.
  pen.g.fillStyle(lighter(kind.color, 0.75)).fillRoundedRect(left, 166, width, frame, 14);
  gemImage(pen, gem.rarity, middle, 166 + frame / 2, picture, 5);
  pen.text(middle, rowsY - 50, kind.name, 22, { color: kind.ink, bold: true, fit: width });
  pen.text(middle, rowsY - 28, translate('Token #{id}', { id: gem.token }), 14, { color: PANEL.soft });

  // Five rows, 24 apart: they end at 496 on a wide screen, just above the line about the caps at
  // 516, and at 438 on a phone, above the note at 470. A sixth row would need these places moved.
  const rows = [
    [translate('ZEK mob chance'), translate('+{n}%', { n: kind.mob })],
    [
      translate('Adds to the ZEK pot'),
      isTight ? `${kind.pot.lo}-${kind.pot.hi}` : translate('{lo}-{hi} ZEK', kind.pot),
    ],
    [translate('Equipment drop rate'), translate('+{n}%', { n: kind.drops })],
    [translate('Higher rarity'), translate('+{n} pts', { n: kind.rarer })],
    [translate('Sells back for'), translate('{n} QUD', { n: buyback })],
  ] as const;
  rows.forEach(([label, value], n) => {
    const y = rowsY + 24 * n;
    // Every other row gets a band of the full row height, starting with the first.
    if (n % 2 === 0) pen.g.fillStyle(PANEL.well).fillRoundedRect(left, y - 12, width, 24, 8);
    pen.text(left + 8, y, label, 15, { from: 'left', fit: place.label });
    pen.text(right - 8, y, value, 15, { bold: true, from: 'right' });
  });
  if (!isTight) {
    const caps = translate('Each gem adds its share. Only twelve legendary gems reach the caps.');
    pen.text(middle, 516, caps, 13, { color: PANEL.soft, wrap: width });
  }

  if (!gem.totem) {
    const free = translate('Not set yet. Open a rare or better totem on the TOTEMS tab and tap a socket.');
    pen.text(middle, place.noteY, free, 14, { bold: true, wrap: width });
    return;
  }
  // Sockets count from 0 but are shown from 1, so slot 2 reads as socket 3. Without a name the gem
  // is still set, only the totem cannot be named.
  const setIn = stoneName
    ? translate('Set in {totem}, socket {n}.', { totem: stoneName, n: (gem.slot ?? 0) + 1 })
    : translate('Set in a totem.');
  // On a wide screen the TAKE OUT button shares this height. It is 112 wide and ends at `right`,
  // so wrapping 120 earlier leaves 8 between them. On a phone the text sits well above the button
  // and may use the full width.
  pen.text(left, place.noteY + 6, setIn, 14, {
    color: tones.green,
    bold: true,
    from: 'left',
    wrap: isTight ? width : width - 120,
  });
}

export function drawGemActions(
  pen: Pen,
  shown: { gem?: Gem; buyback?: number; selling: boolean; busy: boolean; canSign: boolean },
  actions: GemActions,
): void {
  const { gem, buyback = gemBuyback, selling, busy, canSign } = shown;
  // Nothing to do here without a gem: drawGemDetails already puts up the notice.
  if (!gem) return;
  const color = COLORS.orange;
  // Taking out only waits for a running action to end. It goes through the server and needs no
  // signature, so `canSign` plays no part.
  if (gem.totem) {
    const action = {
      label: translate('TAKE OUT'),
      color,
      open: !busy,
      press: () => actions.takeOut(gem.token),
    };
    addAction(pen, { x: right - 56, y: 582, w: 112, h: 38 }, action);
  }
  // Out of season the button stays in view but closed, and its words give the reason. A gem that
  // is set can be sold straight away, without being taken out first, and the small line then says
  // that it leaves its totem.
  const words = selling
    ? {
        label: translate('SELL BACK FOR {n} QUD', { n: buyback }),
        sub: gem.totem ? translate('it leaves its totem') : translate('the gem is burned'),
      }
    : {
        label: translate('SELLS BACK IN THE OFF-SEASON'),
        sub: translate('the QUD is staked for the season'),
      };
  // Selling is a transaction that the wallet signs, so it needs a signer as well as the season and
  // a free desk.
  const sell = {
    ...words,
    color,
    open: selling && canSign && !busy,
    press: () => actions.sellBack(gem.token),
  };
  addAction(pen, { x: middle, y: 650, w: width, h: 54 }, sell);
}
