// How a summoning rolls, told before the player pays.
import type { Scene } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import { forge } from '../../../tables/forge.ts';
import { effectNoun } from '../../../td/content/totem-texts.ts';
import {
  partRange,
  totemPartsOfSlot,
  totemRarities,
  totemSlots,
  type TotemSlot,
} from '../../../td/content/totems.ts';
import { className, drawClassDot } from '../../../ui/drawing/class-look.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { rarityPill } from '../../../ui/drawing/totem-rarity.ts';
import { COLORS, PANEL } from '../../../ui/theme.ts';
import { percentText, summonOdds } from './odds.ts';
import { isTight } from '../layout.ts';
import { openOddsSheet } from './sheet.ts';

/** Side by side, or on a phone one after the other. */
const SUMMON_ODDS_LEFT = isTight ? { x: 64, w: 1140 } : { x: 64, w: 456 };
const SUMMON_ODDS_RIGHT = isTight ? SUMMON_ODDS_LEFT : { x: 548, w: 668 };
/**
 * `effect` and `chance` are offsets from the block's x, and `rarities` is the left edge of the
 * first rarity cell. Four cells of 87 from 320 end at 668, the whole width of the wide block.
 */
const SUMMON_ODDS_COLUMNS = isTight
  ? { effect: 130, chance: 490, rarities: 550, rarityW: 146, pillW: 136 }
  : { effect: 104, chance: 278, rarities: 320, rarityW: 87, pillW: 82 };
const SUMMON_ODDS_ROW_H = isTight ? 29 : 22;
/**
 * `pill` is the centre of the rarity's pill and `first` that of the first of three figure columns,
 * `pitch` apart. `fit` stays below `pitch` so that neighbours cannot touch.
 */
const SUMMON_RARITIES = isTight
  ? { pill: 76, pillW: 132, first: 290, pitch: 270, fit: 260 }
  : { pill: 56, pillW: 88, first: 160, pitch: 116, fit: 110 };

/**
 * Translated once, when the module loads, and not at each opening. The Record type makes the
 * compiler ask for a heading when a slot is added.
 */
const SUMMON_SLOT_HEADINGS: Readonly<Record<TotemSlot, string>> = {
  head: translate('HEAD · what each Ombrel carries itself'),
  middle: translate('MIDDLE · what the whole village gets'),
  base: translate('BASE · what your monsters get on the other road'),
};

export function openSummonOddsSheet(scene: Scene): void {
  openOddsSheet(scene, translate('HOW A SUMMONING ROLLS'), (pen) => {
    // Reads from the inside out: steps, then the rarity table, then the notes, each starting from
    // where the one before ended.
    const below = writeNotes(pen, writeRarities(pen, writeSteps(pen, 96) + 14) + 4);
    // Both pitches hold a heading and six rows: 66 + 6 * 29 = 240 when tight; when wide, the rows
    // end 182 below the slot's top and the next slot starts at 192. More parts in a slot would
    // need a larger pitch.
    const [top, pitch] = isTight ? [below + 24, 66 + 6 * SUMMON_ODDS_ROW_H] : [106, 192];
    totemSlots.forEach((slot, n) => writeSlot(pen, slot, top + pitch * n));
  });
}

// What is told about all totems: each piece answers where it ends.

function writeSteps(pen: Pen, top: number): number {
  const { x, w } = SUMMON_ODDS_LEFT;
  const lede = translate(
    'Every totem has three parts: a head, a middle and a base. Each part is rolled on its own, in three steps:',
  );
  // The head's number of parts speaks for all slots here, which holds only as long as each slot
  // has equally many. The tables below count each slot for itself.
  const steps = [
    translate('How rare it is, from the table below.'),
    translate('Which part it is. The {n} parts of each slot are equally likely: 1 in {n} each.', {
      n: totemPartsOfSlot('head').length,
    }),
    translate("How strong it is. Any whole number inside that rarity's range, each one equally likely."),
  ];
  let y = top + pen.text(x, top, lede, 15, { from: 'left', wrap: w }).height + 10;
  steps.forEach((step, n) => {
    pen.g.fillStyle(COLORS.outline).fillCircle(x + 11, y + 9, 11);
    pen.text(x + 11, y + 9, String(n + 1), 14, { color: '#ffffff', bold: true });
    // The text is set in by 30 to clear the numbered disc and wraps 30 sooner, so its right edge
    // stays in line with the lede.
    y += pen.text(x + 30, y, step, 15, { from: 'left', wrap: w - 30 }).height + 9;
  });
  return y;
}

function writeRarities(pen: Pen, top: number): number {
  const { x, w } = SUMMON_ODDS_LEFT;
  const { pill, pillW, first, pitch, fit } = SUMMON_RARITIES;
  const column = (n: number): number => x + first + pitch * n;
  // The well reaches from top - 15 to top + 131 and is sized for four rows, the last at top + 112.
  // The answer, top + 140, lies 9 below its edge.
  pen.g.fillStyle(PANEL.well).fillRoundedRect(x, top - 15, w, 146, 12);
  [translate('EACH PART'), translate('EACH TOTEM'), translate('TOP OF RANGE')].forEach((head, n) =>
    pen.text(column(n), top, head, 13, { color: PANEL.soft, bold: true, fit }),
  );
  // The two chances differ because a totem is at most this rare only if all its parts are. If 60%
  // of parts were common, 0.6 ** 3 = 21.6% of totems would be; if a further 25% were rare, 0.85 **
  // 3 - 0.6 ** 3 = 39.8% of totems would be rare.
  summonOdds().rarities.forEach(({ rarity, partPct, stonePct, spread }, row) => {
    const y = top + 28 * (row + 1);
    pen.add(rarityPill(pen.scene, pen.g, x + pill, y, rarity, pillW));
    const reach = spread === 1 ? translate('as listed') : translate('×{n}', { n: spread });
    [percentText(partPct), percentText(stonePct), reach].forEach((cell, n) =>
      pen.text(column(n), y, cell, 16, { bold: n < 2, fit }),
    );
  });
  return top + 140;
}

function writeNotes(pen: Pen, top: number): number {
  const { x, w } = SUMMON_ODDS_LEFT;
  // Some class must have a part in every slot, or this is 0 and the "1 in {n}" below divides by
  // it. With six classes and one part of each in every slot it would be 6 / 216, told as 2.8% and
  // 1 in 36.
  const { purePct } = summonOdds();
  const notes = [
    translate(
      'A totem is as rare as its rarest part, so a whole totem is rare more often than a single part is.',
    ),
    translate(
      'A rarer part can roll higher. Its lowest roll stays the same; only the top of its range goes up.',
    ),
    translate('Pure totem, all three parts the same class: {pct} (1 in {n}).', {
      pct: percentText(purePct),
      n: Math.round(100 / purePct),
    }),
    translate(
      'A reroll throws one part away and rolls it again, rarity and all, with these same odds. It can come out worse. Up to {n} per totem.',
      { n: forge.mostRerolls },
    ),
    translate(
      'Raising a part with dust is not a roll: each point has a known price, up to the top of its range.',
    ),
  ];
  let y = top;
  for (const note of notes)
    y += pen.text(x, y, note, 15, { color: PANEL.soft, from: 'left', wrap: w }).height + 10;
  return y;
}

// The parts of each slot

function writeSlot(pen: Pen, slot: TotemSlot, top: number): void {
  const { x, w } = SUMMON_ODDS_RIGHT;
  const { effect, chance, rarities, rarityW, pillW } = SUMMON_ODDS_COLUMNS;
  // The half step puts pills and ranges on the middle of their cells: the first wide one is at 320
  // + 43.5.
  const column = (n: number): number => x + rarities + (n + 0.5) * rarityW;
  pen.text(x, top, SUMMON_SLOT_HEADINGS[slot], 16, { bold: true, from: 'left', fit: w });
  pen.text(x + chance, top + 24, translate('CHANCE'), 12, { color: PANEL.soft, bold: true, fit: 78 });
  totemRarities.forEach((rarity, n) =>
    pen.add(rarityPill(pen.scene, pen.g, column(n), top + 24, rarity, pillW)),
  );

  const kinds = totemPartsOfSlot(slot);
  kinds.forEach((kind, row) => {
    const y = top + 50 + row * SUMMON_ODDS_ROW_H;
    // The stripe goes into the same graphics as the class dot, so it has to be drawn first or it
    // would cover the dot.
    if (row % 2 === 0) pen.g.fillStyle(PANEL.well).fillRoundedRect(x, y - 11, w, SUMMON_ODDS_ROW_H, 6);
    drawClassDot(pen.g, x + 12, y, 6, kind.cls);
    pen.text(x + 24, y, className(kind.cls), 14, { bold: true, from: 'left' });
    // Stops 34 short of the centre of the chance column, which keeps a long effect name off the
    // percentage.
    pen.text(x + effect, y, effectNoun(kind.kind), 14, {
      from: 'left',
      fit: chance - effect - 34,
    });
    // Parts of a slot are taken as equally likely, as summonOdds does for pure totems; six of them
    // give 16.7% each. Weights for single parts would have to change both.
    pen.text(x + chance, y, percentText(100 / kinds.length), 14);
    totemRarities.forEach((rarity, n) => {
      const { min, max } = partRange(kind, rarity);
      pen.text(column(n), y, `${min}–${max}%`, 14);
    });
  });
}
