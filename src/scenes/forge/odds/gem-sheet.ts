// How minting a gem works, with the odds as they stand now.
import type { Scene } from 'phaser';
import { localizeNumber, translate } from '../../../i18n/translate.ts';
import type { GemState } from '../../../net/types.ts';
import { forge } from '../../../tables/forge.ts';
import { firstZekWave } from '../../../td/rules/horde/zek.ts';
import {
  gemBuyback,
  gemCaps,
  gemMax,
  gemSockets,
  gemSupply,
  zekPot,
  perMilleText,
} from '../../../td/rules/village/gems.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { PANEL } from '../../../ui/theme.ts';
import { gemKinds } from '../gems/gem-list.ts';
import { gemImage } from '../gems/gem-picture.ts';
import { isTight, tones } from '../layout.ts';
import { gemChanceTexts, knownLeft } from './odds.ts';
import { openOddsSheet } from './sheet.ts';

/** Side by side, or on a phone one after the other. */
const GEM_ODDS_LEFT = isTight ? { x: 64, w: 1140 } : { x: 64, w: 470 };
/**
 * On a tight layout this is the very object of the left block, so the table and footnotes take the
 * same x and width as the steps.
 */
const GEM_ODDS_RIGHT = isTight ? GEM_ODDS_LEFT : { x: 566, w: 650 };
/**
 * Offsets from the block's x to the centres of the seven figure columns. The wide table ends its
 * last cell at 150 + 6 * 76 + 37 = 643, just inside its width of 650, so a wider pitch needs a
 * wider block.
 */
const GEM_ODDS_COLUMNS = isTight ? { first: 230, pitch: 134 } : { first: 150, pitch: 76 };

/**
 * With no state the sheet still opens: price and buyback come from the tables, selling counts as
 * shut, and the counts left show as dots.
 */
export function openGemOddsSheet(scene: Scene, state: Partial<GemState> = {}): void {
  openOddsSheet(scene, translate('HOW MINTING A GEM WORKS'), (pen) => {
    const below = writeSteps(pen, state);
    // Only the tight layout has to wait for the height of the steps; on a wide one the table
    // stands beside them and `below` is not used.
    const top = isTight ? below + 40 : 98;
    writeTable(pen, state.left, top);
    // Room for four rows: the last is centred at top + 83 + 3 * 87 = top + 344 and its box ends at
    // top + 385, which leaves 11 before the notes. A fifth row would run into them.
    writeFootnotes(pen, top + 396);
  });
}

/**
 * Answers the y of its closing line, not the room below it, so the caller adds its own gap. The
 * defaults step in only for a field that is undefined.
 */
function writeSteps(
  pen: Pen,
  { price = forge.gemPrice, buyback = gemBuyback, selling }: Partial<GemState>,
): number {
  const { x, w } = GEM_ODDS_LEFT;
  const [c, r, e, l] = gemSockets;
  const back = { n: buyback };
  // In the second step only the total is filled in from the tables; the four counts by rarity
  // stand in the sentence itself and have to be kept in step with the supply by hand. The fourth
  // step has two wordings, chosen by `selling`.
  const steps = [
    [
      translate('1. You pay {n} QUD', { n: price }),
      translate(
        'Your wallet approves the QUD, then mints. Paying and minting are one transaction: if the mint fails, no QUD is taken.',
      ),
    ],
    [
      translate('2. The rarity is drawn from what is left'),
      translate(
        'There are only {n} gems: 2,400 common, 1,000 rare, 480 epic and 120 legendary. The chance of each rarity is how many of it are left out of all that are left, so it changes as gems are minted and sold back. The table shows it right now.',
        { n: gemMax },
      ),
    ],
    [
      translate('3. Set it into a totem'),
      translate(
        "Sockets come with the totem's rarity: common {c}, rare {r}, epic {e}, legendary {l}. Gems in the totems you raise on the board give the road its chance of the ZEK mob and raise the equipment it drops, only while that totem stands; the gems you bring set the ZEK pot.",
        { c, r, e, l },
      ),
    ],
    selling
      ? [
          translate('4. Sell it back for {n} QUD', back),
          translate(
            'The gem is burned and {n} QUD is paid. Selling back can shut again, and then this page says so.',
            back,
          ),
        ]
      : [
          translate('4. Sell it back for {n} QUD in the off-season', back),
          translate(
            "During a season the QUD paid for gems is staked, and its rewards pay the leaderboards. Between seasons, selling back opens: the gem is burned and {n} QUD is paid. Selling only opens when every gem's {n} QUD is back.",
            back,
          ),
        ],
  ] as const;
  let y = 116;
  for (const [heading, text] of steps) {
    pen.text(x, y, heading, 18, { bold: true, from: 'left', fit: w });
    // Wrapped text differs in height with the language, so the next heading goes by what was
    // really drawn: a text 40 high moves y on by 82.
    y += pen.text(x, y + 15, text, 16, { color: PANEL.soft, from: 'left', wrap: w }).height + 42;
  }
  const now = selling
    ? translate('Selling back is OPEN now.')
    : translate('Selling back is shut now: it opens in the off-season.');
  pen.text(x, y, now, 17, { color: selling ? tones.green : tones.red, bold: true, from: 'left', fit: w });
  return y;
}

function writeTable(pen: Pen, counts: readonly number[] | undefined, top: number): void {
  const { x, w } = GEM_ODDS_RIGHT;
  const { first, pitch } = GEM_ODDS_COLUMNS;
  const column = (n: number): number => x + first + pitch * n;
  // Unless there is one count for each rarity, `left` is undefined, yet the chances are still
  // worked out, from the full supply. With 1200, 500, 240 and 60 left, they are 60, 25, 12 and 3
  // percent.
  const [left, chances] = [knownLeft(counts), gemChanceTexts(counts)];
  pen.text(x, top, translate('THE ODDS, NOW'), 18, { bold: true, from: 'left' });
  // These heads and the cells of each row meet only by their index, so a column added or moved
  // here must be added or moved there too.
  [
    translate('Supply'),
    translate('Left'),
    translate('Chance'),
    translate('ZEK mob'),
    translate('ZEK pot'),
    translate('Drop rate'),
    translate('Rarer'),
  ].forEach((head, n) =>
    pen.text(column(n), top + 28, head, 14, { color: PANEL.soft, bold: true, fit: pitch - 2 }),
  );

  // Turned round in a copy, since the list is shared with other modules. Counts and chances are
  // therefore looked up by `rarity`, never by `row`, which runs the other way.
  gemKinds.toReversed().forEach((kind, row) => {
    const { rarity, ink } = kind;
    const y = top + 83 + 87 * row;
    pen.g.fillStyle(PANEL.well).fillRoundedRect(x, y - 41, w, 82, 12);
    gemImage(pen, rarity, x + (isTight ? 90 : 58), y - 10, 54);
    // On the wide layout the name gets 108 around x + 58, so it ends at x + 112, one unit before
    // the supply cell begins.
    const name = { color: ink, bold: true, fit: first - 42 };
    pen.text(x + (isTight ? 90 : 58), y + 27, kind.name, 14, name);
    // Dots mean that the count is not known; a rarity that is sold out shows 0.
    [
      localizeNumber(gemSupply[rarity] ?? 0),
      left ? localizeNumber(left[rarity] ?? 0) : '...',
      chances[rarity] ?? '',
      translate('+{n}%', { n: kind.mob }),
      translate('+{lo}-{hi}', kind.pot),
      translate('+{n}%', { n: kind.drops }),
      translate('+{n}', { n: kind.rarer }),
    ].forEach((cell, n) =>
      pen.text(column(n), y, cell, 17, { bold: n === 2, color: n === 2 ? ink : undefined, fit: pitch - 2 }),
    );
  });
}

function writeFootnotes(pen: Pen, top: number): void {
  const { x, w } = GEM_ODDS_RIGHT;
  const notes = [
    translate(
      "ZEK pot: each gem you bring adds its share, and the road's pot is drawn from them all added up, plus {house} ZEK on the house, as far as the vault can cover. It walks in as ZEK mobs from wave {wave}, each carrying a random {min}-{max} ZEK, more on later waves.",
      {
        house: perMilleText(zekPot.house),
        wave: firstZekWave,
        min: perMilleText(zekPot.leastCarried),
        max: perMilleText(zekPot.mostCarried),
      },
    ),
    translate(
      'ZEK mob: each wave from then, every gem adds its chance that the next ZEK mob comes, up to 70%; only twelve legendary gems reach 75%. Each one brought down pays its ZEK. With no gem, none come.',
    ),
    translate(
      'Drop rate: how much more often kills drop runes and charms, adding up across gems to +{cap}% at most. Rarer: how many points of each roll move from rare to epic and mystic, to {rcap} at most. Only twelve legendary gems reach either cap.',
      { cap: perMilleText(gemCaps.drop), rcap: perMilleText(gemCaps.rarity) },
    ),
  ];
  // Nothing is answered, as nothing follows: openOddsSheet measures the texts on the page to learn
  // how far it scrolls.
  let y = top;
  for (const note of notes)
    y += pen.text(x, y, note, 14, { color: PANEL.soft, from: 'left', wrap: w }).height + 7;
}
