// The room of one series: its two players, the score, and under them what its phase asks for. Others may watch.
import { translate } from '../../../i18n/translate.ts';
import { playerStore } from '../../../net/player-store.ts';
import type { TournamentRecord } from '../../../net/types.ts';
import { roundCount, roundName, seriesBestOf, winsNeeded } from '../../../tables/tournament-bracket.ts';
import type { SeriesSide } from '../../../tables/tournament-draft.ts';
import { COLORS, THEME } from '../../../ui/theme.ts';
import { drawCard } from '../../../ui/widgets/cards.ts';
import { emptyNotice } from '../../../ui/widgets/notice.ts';
import { openDisputeSheet } from '../disputes.ts';
import type { TournamentFlow } from '../flow.ts';
import { inks, sideLooks, TOURNEY_PANEL as panel } from '../layout.ts';
import { move } from '../motion.ts';
import { Page } from '../page.ts';
import { button, creatureColor, leftBold, pill, textLink } from '../pieces.ts';
import { entryOf, nameOf, playersOf, ratingLine, seriesAt, teamParts } from '../reading.ts';
import { drawDraft } from './draft.ts';
import { drawCheckin, drawPlaying, drawResult } from './phases.ts';
import { middle, type Room } from './common.ts';

const card = { w: 330, h: 144, margin: 18 } as const;
const sides = [0, 1] as const;

/**
 * Builds the page in a fixed order: the frame and the score, then what the phase draws, then the
 * two player cards. The phase drawings and the cards all read the same `Room`. A phase outside the
 * four in the table is drawn as a result.
 */
export function drawRoom(flow: TournamentFlow, tournament: TournamentRecord, key: string): Page {
  const back = { label: translate('Bracket'), view: { kind: 'detail', id: tournament.id } } as const;
  const page = new Page(flow, { title: translate('MATCH ROOM'), icon: 'swords', back });
  const series = seriesAt(tournament, key);
  // Reached with a key that fits no series, and also while the tournament has no bracket at all.
  // The page still has its title and the way back.
  if (!series) {
    page.frame.add(emptyNotice(page.frame.scene, panel, translate('This match is not open yet.')));
    return page;
  }

  const players = playersOf(tournament, series);
  // Undefined for somebody who watches. Side 0 is falsy, so later code has to compare with
  // undefined and not test for truth.
  const mine = sides.find((side) => players[side] === playerStore.myId);
  // In the order of the sides, so a side's number is also the index of its name. A side not
  // decided yet reads '?'.
  const names = players.map((player) => nameOf(tournament, player));
  const room: Room = { page, tournament, key, series, mine, names };

  // The state is surely there: `seriesAt` finds a series only in a tournament with a bracket.
  const rounds = roundCount(tournament.state!.bracket);
  // The length of a series depends on its round, so the number of rounds has to be known first.
  // The wins needed follow from that length.
  const n = seriesBestOf(tournament.rules, series.round, rounds);
  const terms = { round: roundName(series.round, rounds), n, w: winsNeeded(n) };
  page.frame.text(640, 108, translate('{round} · Best of {n} · first to {w}', terms), 21, { rim: true });
  drawScore(room);
  // First, so that the keys come to the player's move before the teams.
  (
    { checkin: drawCheckin, draft: drawDraft, playing: drawPlaying, done: drawResult }[series.phase] ??
    drawResult
  )(room);
  for (const side of sides) drawPlayer(room, side);
  // A result can be disputed until the prize is paid.
  if (mine !== undefined && tournament.status !== 'paid')
    textLink(page.body, panel.w - 26, 502, translate('⚑ Report a problem'), () =>
      openDisputeSheet(flow, tournament, series),
    );
  return page;
}

function drawScore({ page: { body }, series, names }: Room): void {
  body
    .text(middle, 52, series.wins.join('  –  '), 54, { rim: true, color: THEME.accentText })
    .setStroke(COLORS.ink, 9);
  body.icon('swords', middle, 108, 44);
  // Games still open are dropped before the numbering, so G2 is the second decided game. That is
  // its own number too as long as an open game comes last.
  const results = series.games
    .filter(({ winner }) => winner !== null)
    .map(({ winner, forfeit }, at) =>
      forfeit === undefined
        ? translate('G{n}: {who}', { n: at + 1, who: names[winner!]! })
        : translate('G{n}: {who} forfeited (team not owned)', { n: at + 1, who: names[forfeit]! }),
    );
  // Under the cards: a team that is gone forfeits several games, and the line grows long.
  body.text(middle, 170, results.join('  ·  '), 15, { bold: true, color: inks.soft, fit: panel.w - 40 });
}

/**
 * The block puts side 0 at the left margin and side 1 at the right one; everything inside counts
 * from the card's own corner. Watchers see both cards as the players do, only without a gold ring.
 */
function drawPlayer({ page, tournament, key, series, mine, names }: Room, side: SeriesSide): void {
  const pen = page.block(side === 0 ? card.margin : panel.w - card.margin - card.w, 10);
  const name = names[side]!;
  drawCard(pen.g, { x: 0, y: 0, ...card }, side === mine ? { ring: COLORS.gold } : {});
  pill(pen, 30, 28, sideLooks[side].letter, sideLooks[side].color);
  pen.text(54, 28, side === mine ? translate('{name} (you)', { name }) : name, 20, { ...leftBold, fit: 222 });
  const entry = entryOf(tournament, playersOf(tournament, series)[side]);
  pen.text(16, 62, ratingLine(entry), 16, { from: 'left', color: inks.soft });

  const isIn = series.checkedIn[side];
  // A missing check-in is final only when the series is done. Until then the card shows the
  // hourglass and "Not checked in yet".
  const isLate = !isIn && series.phase === 'done';
  const mark = pen.icon(isIn ? 'check' : isLate ? 'cancel' : 'hourglass', card.w - 30, 28, 34);
  // Half a turn, a rest of 600 milliseconds, and so on without end, but only while the check-in
  // runs.
  if (!isIn && series.phase === 'checkin')
    move(mark, { angle: 180, duration: 1000, repeat: -1, repeatDelay: 600 });
  const team = series.teams[side];
  if (!team) {
    const words = translate(isLate ? 'Did not check in' : 'Not checked in yet');
    // A side that has checked in but has no team in the record gets no words, since both texts
    // would be wrong for it.
    if (!isIn) pen.text(16, 106, words, 16, { from: 'left', color: inks.soft });
    return;
  }

  const { flow } = page;
  // Hands over the current view as the way back, so the team page returns to this room and not to
  // the bracket.
  button(pen, card.w - 80, 66, translate('👁 Team'), { w: 130, h: 32, color: COLORS.blue }, () =>
    flow.go({ kind: 'team', id: tournament.id, of: { key, side }, back: flow.view }),
  );
  const { hero, creatures } = teamParts(team, tournament.rules);
  // The hero, if there is one, is the first circle. Nine fit: the last is centred at 296 and ends
  // at 310 on a card 330 wide, while a tenth would run over the edge.
  for (const [n, creature] of creatures.slice(0, 9).entries()) {
    const [x, y] = [32 + 33 * n, 104];
    pen.g
      .fillStyle(creatureColor(creature))
      .fillCircle(x, y, 14)
      .lineStyle(2, COLORS.outline)
      .strokeCircle(x, y, 14);
    // A creature without a level counts as level 1, as it does on the team page.
    pen.text(x, y, String(creature.level ?? 1), 15, { rim: true });
  }
  // Under the first circle. On a phone it is wider than that, and in its middle it would lie on the card's edge.
  if (hero) pen.text(18, 127, translate('hero'), 12, { bold: true, color: inks.soft, from: 'left' });
}
