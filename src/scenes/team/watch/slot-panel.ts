// The ground's Watch: the hero's box or the count by class, the Autofill button, and twelve slots.
import type { GameObjects } from 'phaser';
import { translate } from '../../../i18n/translate.ts';
import type { TeamCard } from '../../../net/team/team-cards.ts';
import { groundHasHero, groundTeamSize, MAX_TEAM_SIZE } from '../../../net/team/teams.ts';
import { CLASS_COLORS, classIconKey } from '../../../ui/drawing/class-look.ts';
import { lighter } from '../../../ui/drawing/colours.ts';
import { redrawn, type Pen } from '../../../ui/drawing/pen.ts';
import { addIcon } from '../../../ui/drawing/pictures.ts';
import { isSmallScreen, type Area } from '../../../ui/screen/fit.ts';
import { fitText, rimmedStyle } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { makeButton } from '../../../ui/widgets/button.ts';
import { spinner } from '../../../ui/widgets/spinner.ts';
import type { Builder } from '../builder.ts';
import type { Carried } from '../drag.ts';
import {
  fillBox,
  headBox,
  inTeamPanel,
  middleOf,
  panelBox,
  SLOT_FIGURE_SCALE,
  slotAt,
  slotBox,
  TEAM_FOOTER_Y,
  type Point,
} from '../layout.ts';
import { classTally } from '../model.ts';
import { addDropMark, drawPlate, redrawnCells } from '../pieces.ts';
import { showDetails } from './details-card.ts';
import { Figures } from './figures.ts';
import { dismiss, fillUp, promote, reorder } from './orders.ts';

interface Slot {
  box: Area;
  /**
   * Undefined for an empty slot, which can be neither tapped nor dragged.
   */
  card: TeamCard | undefined;
  /** The hero's box; a slot whose star leads there; or one on a ground without a hero. */
  kind: 'head' | 'starred' | 'plain';
  /**
   * Whether this member leads now. It is separate from `kind`, which depends only on the ground
   * and the slot's position.
   */
  isHero: boolean;
  /** Its member is still being read. */
  awaited: boolean;
}

/**
 * `inviting` is for a newcomer that isn't over the panel yet, `hovered` for any creature that is
 * over it.
 */
type Glow = 'none' | 'inviting' | 'hovered';
type Tally = ReturnType<typeof classTally>;

/** From a slot's left edge to the middle of its figure, and to its name. */
const indent = { figure: 35, name: 68 } as const;

/**
 * Keeps one redrawable layer for each concern. `render` feeds the slots, the tally and the figures
 * from the lineup, while `hover` touches only the panel's glow and the drop mark, so dragging
 * doesn't redraw the members.
 */
export class SlotPanel {
  private readonly showPanel: (glow: Glow) => void;
  /** Nothing on a ground with a hero. */
  private readonly showTally: (tally: Tally | undefined) => void;
  private readonly showSlots: (slots: readonly Slot[]) => void;
  private readonly markSlot: (slot?: number) => void;
  private readonly figures: Figures;

  /**
   * The order of these lines is the order of the layers: panel, tally, Autofill button, slots,
   * drop mark, and the figures on top.
   */
  constructor(
    private readonly builder: Builder,
    view: GameObjects.Container,
  ) {
    this.showPanel = redrawn(view, drawPanel);
    // `render` doesn't draw the panel, so it needs this first call. After that only `hover`
    // changes it.
    this.showPanel('none');
    this.showTally = redrawn(view, drawTallyAndHint);
    view.add(makeFillButton(builder));
    // There are cells for the largest team, and `render` hands over as many slots as the current
    // ground has.
    this.showSlots = redrawnCells(view, MAX_TEAM_SIZE, (pen, slot: Slot, at) => this.drawSlot(pen, slot, at));
    // The ground is looked up each time a slot is marked, so the mark fits the ground shown at
    // that moment.
    this.markSlot = addDropMark(view, (slot) => slotBox(builder.lineup.ground, slot));
    this.figures = new Figures(view, { scale: SLOT_FIGURE_SCALE, spinnerAbove: 20 });
  }

  render(): void {
    const { lineup } = this.builder;
    const { ground, cards, heroId } = lineup.watch;
    const hasHero = groundHasHero(ground);
    // How many slots from the first on are waiting for a member during a restore: with 5 on this
    // ground, slots 0 to 4 show a spinner as long as they have no card. Outside a restore it is 0.
    const awaited = lineup.restoring ? lineup.sizeOn(ground) : 0;
    // One entry for each place of the ground, filled or not. Only place 0 of a ground with a hero
    // is the head. The test for an undefined hero matters: without it an empty slot would match a
    // missing hero and count as leading.
    const slots = Array.from({ length: groundTeamSize(ground) }, (_, at): Slot => ({
      box: slotBox(ground, at),
      card: cards[at],
      kind: !hasHero ? 'plain' : at === 0 ? 'head' : 'starred',
      isHero: heroId !== undefined && cards[at]?.id === heroId,
      awaited: at < awaited,
    }));
    this.showTally(hasHero ? undefined : classTally(lineup.watch));
    this.showSlots(slots);
    // Empty slots name no figure, so the figure of a member that was taken out is destroyed here.
    this.figures.show(
      slots.flatMap(({ card, box }) =>
        card ? [{ card, x: box.x + indent.figure, y: box.y + box.h / 2 + 22 }] : [],
      ),
    );
  }

  /** Lights up for a creature that is being dragged; `newcomer` when it comes from the pool. */
  hover(at: Point | undefined, newcomer: boolean): void {
    // A member dragged out of the panel gets no glow, since letting go there removes it. Without a
    // position both the glow and the mark go out.
    this.showPanel(at && inTeamPanel(at) ? 'hovered' : at && newcomer ? 'inviting' : 'none');
    this.markSlot(at && slotAt(this.builder.lineup.ground, at));
  }

  arrived(): Promise<unknown> {
    return this.figures.arrived();
  }

  private drawSlot(pen: Pen, slot: Slot, at: number): void {
    const { builder } = this;
    const { box, card, kind } = slot;
    if (!card) return drawEmptySlot(pen, slot);
    drawMember(pen, slot, card);
    // The handler's name comes from the slot and not from the creature.
    builder.drag.handle(pen, box, `slot ${at}`, {
      tap: () => showDetails(builder, card),
      lift: () => this.carry(card, at),
    });
    // A thumb would miss the star; a tap on the creature offers the same.
    if (kind !== 'starred' || isSmallScreen()) return;
    // A corner of 32 by 32 over the drawn star. The head has none, and on a plain ground there is
    // nobody to promote.
    pen.press({ x: box.x + box.w - 32, y: box.y, w: 32, h: 32 }, `star ${at}`, () => promote(builder, card));
  }

  /**
   * What a member does while it is dragged: over the panel it may change places, and let go
   * anywhere else it leaves the Watch.
   */
  private carry(card: TeamCard, from: number): Carried {
    const { builder } = this;
    return {
      ghost: this.figures.lift(card, 1.76 * SLOT_FIGURE_SCALE),
      over: (at) => this.hover(at, false),
      drop: (at) => {
        // Between two slots there is no target, so `from` stands in for it, and `reorder` returns
        // without a sound when both are the same.
        if (inTeamPanel(at)) reorder(builder, from, slotAt(builder.lineup.ground, at) ?? from);
        else dismiss(builder, card);
      },
    };
  }
}

function drawPanel({ g }: Pen, glow: Glow): void {
  const { x, y, w, h } = panelBox;
  const hovered = glow === 'hovered';
  g.fillStyle(hovered ? COLORS.gold : 0x000000, hovered ? 0.25 : 0.3).fillRoundedRect(x, y, w, h, 14);
  if (glow !== 'none') g.lineStyle(3, COLORS.gold, hovered ? 1 : 0.5).strokeRoundedRect(x, y, w, h, 14);
}

function drawTallyAndHint(pen: Pen, tally: Tally | undefined): void {
  // The longer hint is for grounds without a hero, which is what a given tally means, and only
  // where the screen has room.
  const hint =
    tally && !isSmallScreen()
      ? translate('drag out to bench  ·  nobody leads on the floor')
      : translate('drag out to bench');
  pen.text(middleOf(panelBox).x, TEAM_FOOTER_Y.hint + 1, hint, 14, { rim: true, fit: panelBox.w - 12 });
  if (!tally) return;

  const middle = middleOf(headBox);
  drawPlate(pen.g, headBox, COLORS.creamDark);
  const caption = tally.length > 0 ? translate('the Watch, by class') : translate('nobody chosen yet');
  pen.text(middle.x, middle.y + (tally.length > 0 ? 21 : 0), caption, 14, { color: COLORS.inkSoft });
  // Keeps the classes within the box: 48 apart, or less when there are many. In a box 200 wide,
  // five would stand 37.2 apart. With none, the division gives Infinity and the loop doesn't run.
  const step = Math.min(48, (headBox.w - 14) / tally.length);
  tally.forEach(({ cls, count }, at) => {
    // Centres the row on the box: three classes stand at -1, 0 and 1 steps from the middle.
    const x = middle.x + (at - (tally.length - 1) / 2) * step;
    pen.picture(classIconKey(cls), x - 7, headBox.y + 27, 22);
    pen.text(x + 5, headBox.y + 28, String(count), 16, { bold: true, from: 'left' });
  });
}

/**
 * The button is made with an empty label, and the die and the word are added as children of its
 * own, so that the picture can stand over the text.
 */
function makeFillButton(builder: Builder): GameObjects.Container {
  const { scene } = builder;
  const { x, y } = middleOf(fillBox);
  const button = makeButton(scene, x, y - 2, fillBox.w, fillBox.h - 4, '', () => fillUp(builder));
  const label = scene.add.text(0, 20, translate('Autofill'), rimmedStyle(14, '#ffffff', 3)).setOrigin(0.5);
  const die = addIcon(scene, 'dice', 0, -10, 42);
  // `addIcon` may give nothing, in which case the button carries only its word.
  return button.add([...(die ? [die] : []), fitText(label, fillBox.w - (isSmallScreen() ? 0 : 8), 9)]);
}

function drawEmptySlot(pen: Pen, { box, kind, awaited }: Slot): void {
  const [x, y] = [box.x + indent.figure, box.y + box.h / 2];
  const isHead = kind === 'head';
  drawPlate(pen.g, box, isHead ? COLORS.gold : COLORS.creamDark, 10, isHead ? 4 : 3);
  // A spinner marks a place whose member is still coming, a faint ring one that is free. Both sit
  // where a figure would stand.
  if (awaited) pen.add(spinner(pen.scene, x, y, 12, COLORS.purple));
  else pen.g.lineStyle(2, COLORS.outline, 0.3).strokeCircle(x, y, 23);
  if (isHead)
    pen.text(box.x + indent.name + 6, y, translate('HERO'), 16, {
      color: COLORS.inkSoft,
      bold: true,
      from: 'left',
    });
}

function drawMember(pen: Pen, { box, kind, isHero }: Slot, card: TeamCard): void {
  const { x, y, w, h } = box;
  const { g } = pen;
  const right = x + w - 16;
  drawPlate(g, box, lighter(CLASS_COLORS[card.bodyClass], 0.2), 10, isHero ? 4 : 3);
  g.fillStyle(COLORS.cream, 0.85).fillCircle(right, y + h - 15, 10);
  pen.picture(classIconKey(card.bodyClass), right, y + h - 15, 17);
  // The faded star is an offer to promote and is left out on small screens, where `drawSlot` adds
  // no press for it. The hero's lit star shows on every screen.
  if ((kind === 'starred' && !isSmallScreen()) || isHero) addStar(pen, right, y + 15, isHero);

  if (kind === 'head') {
    const words = translate('{name}\nHERO', { name: card.name });
    pen.text(x + indent.name + 6, y + h / 2, words, 18, { bold: true, from: 'left', fit: w - 106 });
  } else {
    // The number is what tells one of a wallet's creatures from the next.
    const name = card.ombrelId === undefined ? card.name : `#${card.ombrelId}`;
    pen.text(x + indent.name, y + h / 2, name, 15, {
      bold: true,
      from: 'left',
      fit: w - indent.name - (isSmallScreen() ? 8 : 20),
    });
  }
}

/**
 * Lit for the hero; otherwise paler and half transparent.
 */
function addStar(pen: Pen, x: number, y: number, lit: boolean): void {
  const star = pen.scene.add.star(x, y, 5, 5.5, 11, lit ? COLORS.gold : COLORS.cream, lit ? 1 : 0.6);
  pen.add(star.setStrokeStyle(2, COLORS.outline, lit ? 1 : 0.55));
}
