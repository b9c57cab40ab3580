// The card that explains a creature: its stats, its parts, what it does as the hero, and what can be done with it.
import { translate } from '../../../i18n/translate.ts';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { groundHasHero } from '../../../net/team/teams.ts';
import { told } from '../../../net/told.ts';
import { classesOf, partTier, slots } from '../../../td/content/creature.ts';
import { slotFacings } from '../../../td/content/grounds.ts';
import { partName } from '../../../td/content/part-names.ts';
import { sfx } from '../../../ui/audio.ts';
import { CLASS_COLORS, classIconKey } from '../../../ui/drawing/class-look.ts';
import { drawIcon } from '../../../ui/drawing/icons.ts';
import { Pen } from '../../../ui/drawing/pen.ts';
import { openDialog, type Dialog } from '../../../ui/screen/dialog.ts';
import { CLASS_STAT_ICONS, COLORS, PANEL } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { lateOmbrel } from '../../../ui/widgets/late-figure.ts';
import { drawPartRing, slotBadgePoint } from '../../battle/panels/part-ring.ts';
import { slotNames } from '../../shared/slot-names.ts';
import type { Builder } from '../builder.ts';
import { launch } from '../launch.ts';
import { DETAIL_ART_H, DETAIL_CARD, DETAIL_FIGURE_SCALE, DETAIL_FOOTER_H, DETAIL_HEX_R } from '../layout.ts';
import { isMember } from '../model.ts';
import { drawCardBand } from '../pieces.ts';
import { abilityOf, attackLine, statRows, synergyLine, type StatRow } from './creature-facts.ts';
import { dismiss, enlist, promote } from './orders.ts';

/**
 * The dialog's body has its origin in the middle of the card, so x runs from -w / 2 to w / 2. That
 * is why `left` is negative and the right edge is w / 2.
 */
const { w } = DETAIL_CARD;
const left = -w / 2;
const bandHeight = 54;
/**
 * The figure's well ends 170 from the left edge and the text column starts at 188, which leaves 18
 * between them. The column is w - 210 wide, so it stops 22 short of the right edge.
 */
const well = { x: left + 20, w: 150, h: 160 } as const;
/** Beside the figure. */
const column = { x: left + 188, w: w - 210 } as const;
const rowPitch = 28;

/**
 * Writes the facts into a loose container to learn their height, sizes the dialog from that, then
 * places header, figure, facts, parts and buttons from the top down. `launch` is reached from here
 * only through the Enter key; the buttons give orders to the Watch.
 */
export function showDetails(builder: Builder, card: TeamCard): void {
  const { scene, screen } = builder;
  sfx.tick();
  // The words come first: the card is as tall as they need.
  const facts = new Pen(scene.add.container());
  // The well sets the least height: facts that end at 130 still take 160, so the figure's backdrop
  // can't run into the parts below.
  const factsHeight = Math.max(well.h, writeFacts(facts, card));
  // Every term matches a step in the drawing below: band, gap, facts, gap, parts, footer and a
  // margin of 10. A change to one of these gaps must be made in both places, or the sections drift
  // apart.
  const h = bandHeight + 12 + factsHeight + 12 + DETAIL_ART_H + DETAIL_FOOTER_H + 10;
  const dialog = openDialog(scene, { w, h, y: DETAIL_CARD.y });
  const pen = new Pen(dialog.body);
  // The first y under the band. With y 0 at the middle of the card, the upper edge is -h / 2.
  const top = -h / 2 + bandHeight + 12;

  drawHeader(pen, card, h);
  pen.g.fillStyle(0x000000, 0.1).fillRoundedRect(well.x, top, well.w, well.h, 12);
  const spot = { x: well.x + well.w / 2, y: top + well.h - 26, scale: DETAIL_FIGURE_SCALE, spinnerAbove: 46 };
  pen.add(lateOmbrel(scene, card.source, { ...spot, facing: 1 }).view);
  // The facts were written from y 0 down, so moving their container is enough to put them level
  // with the well.
  pen.add(facts.view.setY(top));
  drawParts(pen, card, top + factsHeight + 12);
  // The buttons' centre line: half the footer plus the margin of 10 up from the lower edge.
  addActions(builder, dialog, pen, card, h / 2 - DETAIL_FOOTER_H / 2 - 10);

  // While this card is open, Enter closes it and starts the launch. The launch isn't waited for.
  screen.keys.enterInDialog = () => {
    dialog.close();
    void launch(builder);
  };
  // Takes the Enter handler away with the card. Left in place, it would go on holding this closed
  // dialog and its builder.
  dialog.onLeave(() => (screen.keys.enterInDialog = undefined));
}

function drawHeader(pen: Pen, card: TeamCard, h: number): void {
  const y = -h / 2 + bandHeight / 2 + 4;
  drawCardBand(pen.g, w, h, bandHeight, CLASS_COLORS[card.bodyClass]);
  pen.g.fillStyle(COLORS.cream, 0.85).fillCircle(left + 36, y, 16);
  pen.picture(classIconKey(card.bodyClass), left + 36, y, 26);
  // The width the name really took decides where the attack line may begin, so the name has to be
  // drawn first.
  const { width } = pen.text(left + 60, y, card.name, 23, { bold: true, from: 'left', fit: 220 });
  // Starts 16 after the end of the name. The name's width is taken off the room again, so the line
  // ends at most at w - 54 from the left edge, however long the name is.
  pen.text(left + 76 + width, y + 2, attackLine(card), 15, { from: 'left', fit: w - 130 - width });
}

/** From y 0 down; answers where it ends. */
function writeFacts(pen: Pen, card: TeamCard): number {
  const soft = { color: COLORS.inkSoft, from: 'left' } as const;
  const rows = statRows(card, told().talents?.ranks);
  // Each row is given its middle, not its top: with a pitch of 28 the first three are centred at
  // 14, 42 and 70.
  rows.forEach((row, at) => writeStatRow(pen, row, (at + 0.5) * rowPitch));
  let y = rows.length * rowPitch;
  // The note on the amber figures appears only when at least one segment has a gain; everything
  // under it then moves down by 18.
  if (rows.some(({ segments }) => segments.some(({ gain }) => gain))) {
    pen.text(column.x + 32, y + 8, translate('the amber is what the standing tree adds'), 13, soft);
    y += 18;
  }

  // A body class can count as more than one class, and each gets its own disc, 26 apart.
  const counted = classesOf(card.bodyClass);
  counted.forEach((cls, at) => {
    pen.g.fillStyle(CLASS_COLORS[cls]).fillCircle(column.x + 12 + 26 * at, y + 18, 11);
    drawIcon(pen.g, CLASS_STAT_ICONS[cls], column.x + 12 + 26 * at, y + 18, 6.5, 0x1e1f2b);
  });
  // Clears the discs: one class gives 32, two give 58. The last disc ends 9 before the text, and
  // what the indent takes is also taken from the width the text may fill.
  const indent = 6 + 26 * counted.length;
  pen.text(column.x + indent, y + 18, synergyLine(card), 15, { ...soft, fit: column.w - indent });

  const { name, blurb } = abilityOf(card);
  const title = translate('as hero: {name}', { name });
  pen.text(column.x, y + 48, title, 17, { bold: true, from: 'left', fit: column.w });
  // The blurb wraps, so its height is known only once it is drawn. The sum returned becomes the
  // height of the facts, and a long blurb makes the whole card taller.
  return y + 60 + pen.text(column.x, y + 60, blurb, 15, { ...soft, wrap: column.w }).height;
}

function writeStatRow(pen: Pen, { icon, color, segments }: StatRow, y: number): void {
  pen.g.fillStyle(COLORS.outline, 0.88).fillCircle(column.x + 12, y, 12);
  drawIcon(pen.g, icon, column.x + 12, y, 7.5, color);
  // A running pen position: each text moves it on by its own width, and a gain by 4 more than its
  // width. A text of 30 with a gain of 20 moves it by 54.
  let x = column.x + 32;
  for (const { text, gain } of segments) {
    x += pen.text(x, y, text, 17, { bold: true, from: 'left' }).width;
    if (gain) x += 4 + pen.text(x + 4, y, gain, 17, { color: PANEL.gold, bold: true, from: 'left' }).width;
  }
}

function drawParts(pen: Pen, { parts }: TeamCard, top: number): void {
  const ring = { x: well.x + well.w / 2 + 4, y: top + DETAIL_ART_H / 2 };
  pen.g.fillStyle(0x000000, 0.07).fillRoundedRect(left + 20, top, w - 40, DETAIL_ART_H, 10);
  drawPartRing(pen.g, ring.x, ring.y, DETAIL_HEX_R, parts, { wellAlpha: 0.06 });
  for (const { slot, angle } of slotFacings) {
    const { x, y } = slotBadgePoint(ring.x, ring.y, DETAIL_HEX_R, angle);
    // Labels to the right of the ring's centre read outwards from their left end, the others from
    // their right end. The sign also pulls each anchor 12 back towards the centre, and a badge
    // exactly above or below the centre gets no shift.
    const side = Math.sign(x - ring.x);
    const from = side > 0 ? 'left' : 'right';
    pen.text(x - 12 * side, y, slotNames[slot], 12, { color: COLORS.inkSoft, from });
  }

  // Puts the parts in the order of `slots`, whatever order the card has them in. A slot without a
  // part yields an empty list and is skipped, so no gap is left in the grid.
  const inOrder = slots.flatMap((slot) => parts.find((part) => part.slot === slot) ?? []);
  inOrder.forEach(({ slot, cls, value }, at) => {
    // Two columns 200 apart and rows 40 apart, filled row by row: the part at index 3 goes in the
    // second column, at top + 64.
    const [x, y] = [column.x + 12 + (at % 2) * 200, top + 24 + Math.floor(at / 2) * 40];
    pen.g.fillStyle(CLASS_COLORS[cls]).fillCircle(x, y, 9).lineStyle(2, COLORS.outline).strokeCircle(x, y, 9);
    // A part for which no name is found goes by the name of its slot.
    const name = partName(cls, slot, value) ?? slotNames[slot];
    pen.text(x + 18, y - 8, name, 15, { bold: true, from: 'left', fit: 168 });
    const tier = translate('{slot}  ·  tier {n}', { slot: slotNames[slot], n: partTier(value) });
    pen.text(x + 18, y + 9, tier, 13, { color: COLORS.inkSoft, from: 'left' });
  });
}

/**
 * Offers what fits the creature's place: enlisting for one outside the Watch, otherwise dismissal
 * on the left and, on a ground with a hero, either promotion or a note that it already leads.
 */
function addActions(builder: Builder, dialog: Dialog, pen: Pen, card: TeamCard, y: number): void {
  const { watch } = builder.lineup;
  const x = w / 2 - 130;
  const action = (at: number, label: string, color: number, order: typeof dismiss): void => {
    const press = (): void => {
      // The card is closed before the order runs. The order makes its own checks, so a press may
      // still end in a refusal.
      dialog.close();
      order(builder, card);
    };
    pen.add(makeButton(pen.scene, at, y, 210, 46, label, press, { color, size: 18 }));
  };
  // One outside the Watch gets this single button, on the right. `enlist` is called without a slot
  // here, as the order is given only the builder and the card.
  if (!isMember(watch, card.id)) return action(x, translate('Into the Watch'), COLORS.green, enlist);
  action(-x, translate('Take it out'), COLORS.orange, dismiss);
  if (watch.heroId === card.id)
    pen.text(x, y, translate('the hero of the Watch'), 16, { color: COLORS.inkSoft });
  else if (groundHasHero(watch.ground)) action(x, translate('Make it the hero'), COLORS.gold, promote);
}
