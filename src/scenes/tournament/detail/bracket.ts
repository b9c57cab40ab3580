// The whole tree of a tournament, with its crown and medals once the final is won.
import { translate } from '../../../i18n/translate.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { DrawnTournament, TournamentRecord } from '../../../net/types.ts';
import {
  bracketWinner,
  finalPlacements,
  hasBracket,
  roundCount,
  roundName,
  seriesKey,
  type BracketSlot,
} from '../../../tables/tournament-bracket.ts';
import type { Pen } from '../../../ui/drawing/pen.ts';
import { fitText } from '../../../ui/text.ts';
import { COLORS } from '../../../ui/theme.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { inks, TOURNEY_PANEL as panel } from '../layout.ts';
import { bob, glimmer, rock } from '../motion.ts';
import { throwConfetti } from '../../shared/confetti.ts';
import type { Page } from '../page.ts';
import { leftBold } from '../pieces.ts';
import { nameOf } from '../reading.ts';

/**
 * A tournament whose state is known to hold a drawn bracket. isDrawn narrows to it, and the
 * helpers that read seeds or series ask for it, so they need no check of their own.
 */
type Drawn = TournamentRecord & { state: DrawnTournament };

const boxHeight = 58;
/**
 * Both are sizes before scaling. A row of 76 leaves 18 between boxes that are 58 high; a column of
 * 280 holds a box of 248 and a gap of 32 for the joining lines.
 */
const [narrowRow, wideColumn] = [76, 280] as const;
const treeTop = 34;
/** What the tree has without scrolling, and what crown and medals take beside and under it. */
const room = { w: panel.w - 60, h: 440, crown: 130, medals: 126 } as const;
const goldBrown = 0xc98a16;

const isDrawn = (tournament: TournamentRecord): tournament is Drawn => hasBracket(tournament.state);

/**
 * Seeds count from 1 but the list starts at 0, so seed 1 reads seeds[0].
 */
const seedName = (tournament: Drawn, seed: number): string =>
  nameOf(tournament, tournament.state.seeds[seed - 1], `#${seed}`);

/** Answers how high it is. */
export function drawBracket(page: Page, tournament: TournamentRecord): number {
  const { body } = page;
  if (!isDrawn(tournament)) {
    const why = translate(
      tournament.status === 'cancelled'
        ? 'Called off: too few checked in, or the creator cancelled.'
        : 'The bracket is drawn when the tournament starts, from everyone who checked in.',
    );
    body.add(emptyNotice(body.scene, { x: 0, y: 0, w: panel.w, h: room.h }, why, { icon: 'swords' }));
    return room.h;
  }

  const { bracket } = tournament.state;
  // A champion changes the whole layout: the crown takes 130 of the width and the medals 126 of
  // the height, so both are set aside before anything is measured.
  const champion = bracketWinner(bracket);
  const rounds = roundCount(bracket);
  const rows = 2 ** (rounds - 1);
  const beside = champion ? room.crown : 0;
  // Rows share the height but never get closer than 76. Four rows with a champion get (440 - 126)
  // / 4 = 78.5 each; eight rows without one would get 55, so they take 76 and the tree grows to
  // 608, past the room that needs no scrolling.
  const pitch = Math.max(narrowRow, (room.h - (champion ? room.medals : 0)) / rows);
  const column = (room.w - beside) / rounds;
  // A small tournament fills the panel with larger boxes.
  const scale = Math.max(1, Math.min(1.5, pitch / narrowRow, column / wideColumn));
  // With many rounds a column falls below 280. The scale then stays at 1 and the boxes get
  // narrower instead, so the tree keeps to its width.
  const across = Math.min(wideColumn * scale, column);
  const w = across - 32 * scale;
  // Centres tree and crown together. The last column has no joining lines after it, so its gap of
  // 32 * scale is not counted.
  const left = (panel.w - rounds * across - beside + 32 * scale) / 2;
  // Each round doubles the distance between rows, which puts a box midway between the two that
  // feed it. With a pitch of 76, slots 0 and 1 of round 0 lie at 72 and 148, and slot 0 of round 1
  // at 110.
  const placeOf = (round: number, slot: number) => ({
    x: left + round * across,
    y: treeTop + (slot + 0.5) * pitch * 2 ** round,
  });

  for (let round = 0; round < rounds; round++)
    body.text(placeOf(round, 0).x + w / 2, 16, roundName(round, rounds), 18 * scale, {
      bold: true,
      color: inks.gold,
      fit: across - 8,
    });
  for (const slot of bracket) {
    const { x, y } = placeOf(slot.round, slot.slot);
    const box = page.block(x, y);
    box.view.setScale(scale);
    // The block is already scaled, so the width is divided by the scale here and comes out as w on
    // the page.
    drawBox(page, box, tournament, slot, w / scale);
    if (slot.round === rounds - 1) continue;
    // Two neighbouring slots feed one: slots 2 and 3 both lead to slot 1 of the next round. The
    // final has no next box and has left the loop by now.
    const next = placeOf(slot.round + 1, Math.floor(slot.slot / 2));
    body.g.lineStyle(3, slot.winner ? goldBrown : 0xb9a888).beginPath();
    body.g
      .moveTo(x + w, y)
      .lineTo(x + w + 14, y)
      .lineTo(x + w + 14, next.y)
      .lineTo(next.x, next.y)
      .strokePath();
  }

  const bottom = treeTop + rows * pitch;
  if (!champion) return bottom;
  const final = placeOf(rounds - 1, 0);
  const crownX = final.x + w + room.crown / 2 + 6;
  bob(rock(body.icon('crown', crownX, final.y - 10, 72), 6));
  body.text(crownX, final.y + 38, seedName(tournament, champion), 18, {
    bold: true,
    color: inks.gold,
    fit: room.crown,
  });
  drawMedals(page.block(left, bottom + 16), tournament);
  // The page is drawn again while it stays open, so the confetti is tied to the first painting.
  if (page.flow.firstPaint) throwConfetti(body.view, crownX, final.y);
  return bottom + room.medals;
}

/**
 * Draws one series around the middle of its left edge, so y runs from -29 to 29 and the joining
 * lines meet the box at 0. Layers are made in the order fill, glow, lines, so that the glow covers
 * neither the border nor the divider.
 */
function drawBox({ flow }: Page, pen: Pen, tournament: Drawn, slot: BracketSlot, w: number): void {
  const { id, state } = tournament;
  const key = seriesKey(slot);
  const series = state.series[key];
  // A slot can still lack a player, so a null seed is ruled out before it is used as an index.
  const isMine = [slot.a, slot.b].some((seed) => seed && state.seeds[seed - 1] === playerStore.myId);
  const isLive = series !== undefined && series.phase !== 'done';
  const shape = [0, -boxHeight / 2, w, boxHeight, 10] as const;
  pen.g.fillStyle(0xfffcf3).fillRoundedRect(...shape);
  const glow = isMine
    ? pen
        .layer()
        .fillStyle(0xffe49a)
        .fillRoundedRect(...shape)
    : undefined;
  const lines = pen
    .layer()
    .lineStyle(1.5, 0xcbb991)
    .lineBetween(6, 0, w - 6, 0);
  lines.lineStyle(isMine ? 4 : 2.5, isMine ? goldBrown : 0x8a6238).strokeRoundedRect(...shape);

  for (const [side, seed] of [slot.a, slot.b].entries()) {
    const y = (side - 0.5) * (boxHeight / 2 - 2);
    // Without the null check, an empty side of an undecided series would equal its null winner and
    // be marked as having won.
    const hasWon = seed !== null && seed === slot.winner;
    // An empty side is a bye once the slot is decided, or in the first round, where no earlier
    // series can fill it. Elsewhere the player is still to come.
    const empty = slot.decided || slot.round === 0 ? translate('— bye —') : '…';
    const faint = seed === null || (slot.winner !== null && !hasWon);
    const lettering = {
      from: 'left',
      bold: hasWon,
      color: faint ? '#9a8a72' : COLORS.ink,
    } as const;
    // The name gives way to what stands at its right: 20 for the score and 22 for the tick. With
    // both, the tick lands at w - 38 and the score at w - 16.
    const marks = (series ? 20 : 0) + (hasWon ? 22 : 0);
    fitText(
      pen.text(10, y, seed === null ? empty : seedName(tournament, seed), 16, lettering),
      w - 20 - marks,
      12,
    );
    if (hasWon) pen.icon('check', w + 4 - marks, y, 19);
    if (series)
      pen.text(w - 16, y, String(series.wins[side]), 17, {
        bold: true,
        color: hasWon ? inks.green : inks.soft,
      });
  }
  if (isLive) {
    const dot = pen.scene.add.circle(w - 2, 2 - boxHeight / 2, 7, COLORS.red);
    glimmer(pen.add(dot.setStrokeStyle(2, COLORS.outline)));
    glimmer(glow);
  }
  // Also when it is over: its result can be disputed there.
  if (!isMine || !series) return;
  pen.press({ x: 0, y: -boxHeight / 2, w, h: boxHeight }, 'my series', () =>
    flow.go({ kind: 'room', id, key }),
  );
}

function drawMedals(pen: Pen, tournament: Drawn): void {
  // Rows follow the order of the list and not the place, so two entries with the same place would
  // still get a row each. Three rows of 40 fit the 126 kept for them.
  for (const [row, { place, seeds }] of finalPlacements(tournament.state.bracket).slice(0, 3).entries()) {
    pen.icon(['medal-gold', 'medal-silver'][place - 1] ?? 'medal-bronze', 18, 40 * row, 38);
    const names = seeds.map((seed) => seedName(tournament, seed)).join(', ');
    pen.text(46, 40 * row, names, 19, { ...leftBold, fit: 700 });
  }
}
