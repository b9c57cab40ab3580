// The series of two players: check-in, draft, games. `at` is when a step happens, which for a deadline that has passed
// lies before now.
import { randomInt } from 'node:crypto';
import type { DrawnTournament, SeriesGame, TournamentSeries } from '../../../src/net/types.ts';
import {
  bracketMatchAt,
  roundCount,
  seriesBestOf,
  seriesKey,
  seriesPlayers,
  winsNeeded,
} from '../../../src/tables/tournament-bracket.ts';
import { draftChoices, draftTurn, opposing, type SeriesSide } from '../../../src/tables/tournament-draft.ts';
import { rushClockPct } from '../../../src/tables/tournament-rules.ts';
import { minute, second } from '../clock.ts';
import { startMatch } from '../duels/matches.ts';
import { abandon } from '../duels/settle.ts';
import { playerById } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import type { Moment } from '../world.ts';
import { moveUp, slotsAbove } from './bracket.ts';
import { entryOf, type Tournament } from './tournament.ts';
import { teamToday } from './entries.ts';

/** A series with all that it belongs to. */
export interface Pairing {
  moment: Moment;
  tournament: Tournament;
  /**
   * The same object as the state in the tournament's record, so whatever is changed through it is
   * changed there.
   */
  state: DrawnTournament;
  series: TournamentSeries;
}

/**
 * Side 0 is the a of the bracket slot and side 1 its b; teams, wins and checkedIn are indexed the
 * same way.
 */
const sides = [0, 1] as const;

export const checkinEnds = ({ record }: Tournament, at: number): number =>
  at + record.match_checkin_minutes * minute;

/**
 * Empty until a bracket has been drawn. Series that are done are among them, so callers have to
 * look at the phase.
 */
export function pairingsOf(moment: Moment, tournament: Tournament): Pairing[] {
  const { state } = tournament.record;
  return state ? Object.values(state.series).map((series) => ({ moment, tournament, state, series })) : [];
}

export const sideOf = ({ state, series }: Pairing, player: string): SeriesSide | undefined =>
  sides.find((side) => seriesPlayers(state, series)[side] === player);

export function checkPhase({ series }: Pairing, phase: TournamentSeries['phase']): void {
  if (series.phase !== phase) throw new Refusal('the series has moved on', 409);
}

// Check-in and draft

export function checkInSide(pairing: Pairing, side: SeriesSide): void {
  const { moment, tournament, state, series } = pairing;
  checkPhase(pairing, 'checkin');
  series.checkedIn[side] = true;
  // From here on the series fields this team and no longer looks at the entry.
  series.teams[side] = entryOf(tournament, seriesPlayers(state, series)[side]!)?.team ?? null;
  if (series.checkedIn.every(Boolean)) nextDraftStep(pairing, moment.now);
}

export function draftMove(
  pairing: Pairing,
  side: SeriesSide,
  move: 'ban' | 'pick',
  id: string,
  at: number,
): void {
  // Both a player's move and a random one come through here, so they obey the same turns and
  // choices. Nothing is written before the checks have passed.
  const { draft } = pairing.series;
  checkPhase(pairing, 'draft');
  const turn = draftTurn(draft);
  if (turn.side !== side || turn.phase !== move) throw new Refusal('it is not your move', 409);
  if (!draftChoices(pairing.tournament.record.pool, draft).includes(id))
    throw new Refusal('that affliction is not to be had', 409);
  if (move === 'ban') draft.bans[side] = id;
  else draft.picks.push({ id, side });
  nextDraftStep(pairing, at);
}

/**
 * Runs after each move is stored, because draftTurn works out whose turn it is from the draft
 * itself.
 */
function nextDraftStep(pairing: Pairing, at: number): void {
  const { tournament, series } = pairing;
  if (draftTurn(series.draft).phase === 'done') return nextGame(pairing, at);
  series.phase = 'draft';
  // Counted from the step and not from the present. With 30 seconds a move, a deadline missed at
  // 0:30 is followed by one at 1:00, however late the server notices.
  series.deadline = at + tournament.record.draft_seconds * second;
}

/** Whoever has not checked in loses; a late move is made at random. */
export function missDeadline(pairing: Pairing): void {
  // Meant for the check-in and the draft only. Once games are played both sides are checked in,
  // and the search below would simply find side 0. If nobody has checked in it finds nobody, and
  // the series ends without a winner.
  const { tournament, series } = pairing;
  const turn = draftTurn(series.draft);
  if (series.phase === 'draft' && turn.phase !== 'done') {
    const choices = draftChoices(tournament.record.pool, series.draft);
    const drawn = choices[randomInt(choices.length)]!;
    (series.draft.lots ??= []).push(drawn);
    draftMove(pairing, turn.side, turn.phase, drawn, series.deadline);
  } else
    decide(
      pairing,
      sides.find((side) => series.checkedIn[side]),
      series.deadline,
    );
}

// Games

function nextGame(pairing: Pairing, at: number): void {
  const { tournament, series } = pairing;
  const game: SeriesGame = { winner: null, afflictions: series.draft.picks.map(({ id }) => id) };
  series.phase = 'playing';
  // Has to be set before setUpMatch, which copies it into the match. The game has to be in the
  // list by then too, since currentMatch looks at the last one.
  series.deadline = checkinEnds(tournament, at);
  series.games.push(game);
  setUpMatch(pairing, game, at);
}

/**
 * Also called again for the same game when it is replayed; the new match then takes the place of
 * the old one in game.match.
 */
function setUpMatch(pairing: Pairing, game: SeriesGame, at: number): void {
  const { moment, tournament, state, series } = pairing;
  const { rules } = tournament.record;
  const [a, b] = sides.map((side) => {
    const player = playerById(moment.world, seriesPlayers(state, series)[side]!);
    // Asked anew for each match, so a creature that was sold between two games counts from the
    // next one.
    const hero = teamToday(moment, player, series.teams[side]!, rules);
    return hero && { player, hero };
  });
  if (a && b) {
    game.match = startMatch(moment, a, b, {
      ground: rules.ground,
      rated: false,
      tournament: tournament.id,
      afflictions: game.afflictions,
      rules: {
        ...(rules.rush ? { clockPct: rushClockPct } : {}),
        noHorns: !rules.horns,
        bossCasts: rules.bossCasts,
      },
    }).id;
    currentMatch(pairing)!.dueAt = series.deadline;
  } else if (a || b) {
    // The side that cannot field its team loses this game only. winGame may open the next one,
    // which is forfeited in turn: a lead of 1:0 in a best of three becomes 1:1 and then 1:2.
    game.forfeit = a ? 1 : 0;
    winGame(pairing, game, opposing(game.forfeit), at);
  } else decide(pairing, undefined, at);
}

export const currentMatch = ({ moment, series }: Pairing) =>
  moment.world.matches.get(series.games.at(-1)?.match ?? '');

/** Takes the result of the game under way, if it has one. A game that nobody won is played again. */
export function takeResult(pairing: Pairing): void {
  const {
    moment: { now },
    tournament,
    series,
  } = pairing;
  const match = currentMatch(pairing);
  const game = series.games.at(-1)!;
  if (match?.record.status === 'open') {
    // Who has already sent a report is noted while the match is open, so that actionsIn stops
    // calling them to it.
    const fought = sides.filter((side) => match.sides[side].report);
    if (fought.length > 0) game.fought = fought;
    return;
  }
  // Has to go before a replay is set up, or those who fought the old match would not be called to
  // the new one.
  delete game.fought;
  const winner = sideOf(pairing, match?.record.winner ?? '');
  if (winner !== undefined) {
    // Nobody has to wait through one game after another for somebody who never comes.
    const isNoShow = match?.record.status === 'forfeited' && !match.begunAt;
    if (!isNoShow) return winGame(pairing, game, winner, now);
    // winGame is passed over here, so the winner of the game has to be noted by hand before the
    // whole series is given away.
    game.winner = winner;
    return decide(pairing, winner, now);
  }
  // Only a match that had begun earns a new deadline. One that nobody began is set up again under
  // the old one, so the waiting comes to an end.
  if (match?.begunAt) series.deadline = checkinEnds(tournament, now);
  if (now < series.deadline) return setUpMatch(pairing, game, now);
  // Neither came in time: whoever leads goes on.
  decide(
    pairing,
    sides.find((side) => series.wins[side] > series.wins[opposing(side)]),
    now,
  );
}

function winGame(pairing: Pairing, game: SeriesGame, side: SeriesSide, at: number): void {
  game.winner = side;
  // The win is counted before it is compared: in a best of three, the second win makes 2 >= 2 and
  // ends the series.
  if (++pairing.series.wins[side] >= winsToGoOn(pairing)) decide(pairing, side, at);
  else nextGame(pairing, at);
}

/**
 * Depends on the round, so a final can ask for more wins than the rounds before it.
 */
const winsToGoOn = ({ tournament, state, series }: Pairing): number =>
  winsNeeded(seriesBestOf(tournament.record.rules, series.round, roundCount(state.bracket)));

// The end

/** The page reads the winner from `wins`, so a series that was not played out gets the score of one that was. */
function decide(pairing: Pairing, winner: SeriesSide | undefined, at: number): void {
  const { tournament, state, series } = pairing;
  const slot = bracketMatchAt(state.bracket, series.round, series.slot)!;
  series.phase = 'done';
  slot.decided = true;
  slot.winner = winner === undefined ? null : [slot.a, slot.b][winner]!;
  if (winner !== undefined) {
    // In a best of three that is awarded at 0:2, the winner gets 2 and the other is held at 1. In
    // a best of one the other gets 0.
    const needed = winsToGoOn(pairing);
    series.wins[winner] = needed;
    series.wins[opposing(winner)] = Math.min(needed - 1, series.wins[opposing(winner)]);
  }
  // Has to come after the slot is decided, since moveUp reads the winners of the slots below to
  // fill the next one.
  moveUp(state, checkinEnds(tournament, at));
  if (state.bracket.every(({ decided }) => decided)) {
    tournament.record.status = 'finished';
    tournament.finishedAt = at;
  }
}

/** Gives the series to one side, however it stands or has ended. */
export function award(pairing: Pairing, side: SeriesSide): void {
  const { moment, tournament, state, series } = pairing;
  // The loser is always held below the wins needed, so this score shows that the side has already
  // won.
  if (series.phase === 'done' && series.wins[side] === winsToGoOn(pairing)) return;
  const above = slotsAbove(state.bracket, series);
  // A slot above without a series counts as not begun. All of them are looked at before anything
  // is changed.
  if (above.some((slot) => (state.series[seriesKey(slot)]?.phase ?? 'checkin') !== 'checkin'))
    throw new Refusal('the next round has begun; that result stands', 409);
  // moveUp passes over slots that are decided or have a series, so both have to be undone before
  // it can fill them again.
  for (const slot of above) {
    Object.assign(slot, { winner: null, decided: false });
    delete state.series[seriesKey(slot)];
  }
  const match = currentMatch(pairing);
  if (match?.record.status === 'open') abandon(moment, match);
  // An award can reopen a final that was over. decide sets the status back to finished if nothing
  // else is left to play.
  tournament.record.status = 'running';
  decide(pairing, side, moment.now);
}
