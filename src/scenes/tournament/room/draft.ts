// The draft: two bans and four picks from the pool, against the clock. What is new since the last drawing pops in.
import { translate } from '../../../i18n/translate.ts';
import { server } from '../../../net/calls/server.ts';
import { waitUntilNoticed } from '../../../render/noticed.ts';
import { draftChoices, draftTurn, pickOrder, type DraftState } from '../../../tables/tournament-draft.ts';
import { omenById, type Omen } from '../../../td/content/omens.ts';
import { sfx } from '../../../ui/audio.ts';
import { boonChip } from '../../../ui/drawing/chips.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { isSmallScreen } from '../../../ui/screen/fit.ts';
import { COLORS } from '../../../ui/theme.ts';
import type { View } from '../flow.ts';
import { inks, sideLooks } from '../layout.ts';
import { move, popIn, pulse } from '../motion.ts';
import { pill } from '../pieces.ts';
import { drawRingClock, middle, type Room } from './common.ts';

/** The draft as it was last drawn, for as long as the room stays open. */
const seenDrafts = new WeakMap<View, DraftState>();

export function drawDraft(room: Room): void {
  const { page, tournament, key, series, mine, names } = room;
  const { body, flow } = page;
  const { draft } = series;
  const before = seenDrafts.get(flow.view);
  // Compared by content, since an equal draft may arrive as a new object. On the first drawing
  // `before` is undefined and this is true, which is why the sound below asks for `before` as
  // well.
  const isNew = JSON.stringify(before) !== JSON.stringify(draft);
  // Has to come after `before` is read. The next drawing then measures against this draft, and a
  // pick already shown does not pop in twice.
  seenDrafts.set(flow.view, draft);

  const turn = draftTurn(draft);
  // Undefined for a watcher, for the side that waits and for a finished draft. Everything below
  // that can be tapped hangs on it.
  const myMove = turn.phase !== 'done' && turn.side === mine ? turn.phase : undefined;
  // By itself, under a hand that reads an affliction or has just checked in. Whoever picks twice goes on at once.
  const hasComeBack = !flow.firstPaint && (!before || draftTurn(before).side !== mine);
  if (myMove) {
    const words = translate(myMove === 'ban' ? 'BAN one affliction' : 'PICK one');
    pulse(body.text(middle, 182, words, 25, { bold: true, color: inks.red }));
    if (before && isNew) sfx.wave();
  } else if (turn.phase !== 'done') {
    const words = translate(turn.phase === 'ban' ? '{who} is banning…' : '{who} is picking…', {
      who: names[turn.side]!,
    });
    body.text(middle, 182, words, 23, { bold: true });
  }
  // The span is in milliseconds: with 40 seconds a move the ring is full at 40,000 left and turns
  // red below 10,000.
  drawRingClock(room, middle + 184, 72, tournament.draft_seconds * 1000);
  // The order told here in words has to agree with `pickOrder`, which lays out the boxes in
  // `drawPicks`. Each order is a whole sentence, so that a translation need not be pieced
  // together.
  const how = translate(
    draft.first === 0
      ? 'One draft for the whole series · {who} bans first, then picks go A, B, B, A'
      : 'One draft for the whole series · {who} bans first, then picks go B, A, A, B',
    { who: names[draft.first]! },
  );
  body.text(middle, 209, how, 15, { color: inks.soft, fit: 1100 });

  const open = draftChoices(tournament.pool, draft);
  // Ids without an omen are dropped before the counting, so they leave no hole in the grid.
  for (const [n, omen] of tournament.pool.flatMap((id) => omenById(id) ?? []).entries()) {
    // Rows of five around the middle: number 0 stands 440 to the left at y 268, number 7 in the
    // middle of the second row at y 372.
    const pen = page.block(middle + 220 * ((n % 5) - 2), 268 + 104 * Math.floor(n / 5));
    const chip = drawChoice(pen, omen, draft, before);
    const area = { x: -100, y: -40, w: 200, h: 98 };
    // An omen that can't be chosen now keeps its zone, only without a choice to make. On the
    // player's own move it fades to 0.5 at most; the minimum keeps a banned one at its fainter
    // 0.35.
    if (!myMove || !open.includes(omen.id)) {
      page.omenZone(pen, area, omen);
      if (myMove) chip.setAlpha(Math.min(0.5, chip.alpha));
      continue;
    }
    // Sends the kind of move this drawing was made for, together with the series' key and the
    // omen.
    const choose = (): void => void flow.act(() => server.sendDraftMove(tournament.id, key, myMove, omen.id));
    const again = translate(myMove === 'ban' ? 'Tap again to ban it.' : 'Tap again to pick it.');
    const choice = page
      .omenZone(pen, area, omen, { choose, again })
      .on('pointerover', () => move(chip, { scale: 1.12, duration: 100 }))
      .on('pointerout', () => move(chip, { scale: 1, duration: 100 }));
    if (hasComeBack) waitUntilNoticed(choice);
  }
  drawPicks(body, draft);
}

/**
 * Draws one omen of the pool with its marks, and gives back the chip so that `drawDraft` can fade
 * it or scale it under the pointer. A ban has set its alpha by then.
 */
function drawChoice(pen: Pen, omen: Omen, draft: DraftState, before: DraftState | undefined) {
  const chip = pen.add(boonChip(pen.scene, 0, 0, omen, { w: 64, coin: true, arrowK: 0.6 }));
  // On a phone a long name takes two lines.
  if (isSmallScreen()) {
    const name = pen.text(0, 37, omen.name, 16, { bold: true }).setOrigin(0.5, 0);
    name.setWordWrapWidth(212).setLineSpacing(-5);
  } else pen.text(0, 48, omen.name, 16, { bold: true, fit: 200 });

  const pick = draft.picks.find(({ id }) => id === omen.id);
  if (pick) {
    const { letter, color } = sideLooks[pick.side];
    pen.g.lineStyle(6, color).strokeCircle(0, 0, 36);
    pill(pen, -46, -22, letter, color);
    // Only a pick made since the last drawing pops and sounds. When the room opens on a draft
    // under way, the earlier picks are simply there.
    if (before && !before.picks.some(({ id }) => id === omen.id)) {
      popIn(chip, 1.35, 320);
      sfx.select();
    }
  }
  // The place in `bans` is read as the side that banned. An omen nobody banned has index -1, which
  // finds no look, so the block is skipped.
  const banner = sideLooks[draft.bans.indexOf(omen.id)];
  if (banner) {
    chip.setAlpha(0.35);
    const cross = pen.icon('cancel', 0, -4, 46);
    pill(pen, 0, 25, translate('{side} ban', { side: banner.letter }), COLORS.red);
    if (!before?.bans.includes(omen.id)) {
      popIn(cross, 2.4, 260);
      sfx.nope();
    }
  }
  return chip;
}

function drawPicks(pen: Pen, { first, picks }: DraftState): void {
  const [w, h, y] = [196, 36, 462];
  // Box `n` belongs to the n-th pick, whoever makes it, so `picks` must stay in the order they
  // were made. The boxes are 206 apart around the middle, from 309 left of it to 309 right.
  for (const [n, side] of pickOrder(first).entries()) {
    const x = middle + (w + 10) * (n - 1.5);
    const { letter, color } = sideLooks[side];
    const shape = [x - w / 2, y - h / 2, w, h, 10] as const;
    pen.g
      .fillStyle(0xfffcf3)
      .fillRoundedRect(...shape)
      .lineStyle(3, color)
      .strokeRoundedRect(...shape);
    const id = picks[n]?.id;
    // An id without an omen is shown as it is, so a made pick never looks like an open one.
    if (id) pen.text(x, y, omenById(id)?.name ?? id, 16, { bold: true, fit: w - 14 });
    else pen.text(x, y, translate('{side} pick', { side: letter }), 16, { color: '#9a8a72' });
  }
}
