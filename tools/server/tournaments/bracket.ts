// The draw, and how winners move up through it.
import type { DrawnTournament, TournamentSeries } from '../../../src/net/types.ts';
import { bracketMatchAt, seriesKey, type BracketSlot } from '../../../src/tables/tournament-bracket.ts';

/** `seeds` are the players, the strongest first. Seeds beyond their number are byes. */
export function drawBracket(seeds: string[]): DrawnTournament {
  // Each doubling pairs every seed with the weakest that is left, so 1 and 2 can only meet in the final.
  let order = [1, 2];
  while (order.length < seeds.length)
    order = order.flatMap((seed, _, { length }) => [seed, 2 * length + 1 - seed]);
  const firstRound = order.map((seed) => (seed <= seeds.length ? seed : null));

  const bracket: BracketSlot[] = [];
  for (let round = 0, slots = order.length / 2; slots >= 1; round++, slots /= 2) {
    for (let slot = 0; slot < slots; slot++) {
      const [a = null, b = null] = round === 0 ? firstRound.slice(2 * slot) : [];
      bracket.push({ round, slot, a, b, winner: null, decided: false });
    }
  }
  return { bracket, seeds, series: {} };
}

/** Moves winners up, lets byes through, and opens a series wherever two players have met. */
export function moveUp({ bracket, series }: DrawnTournament, checkinEnds: number): void {
  for (const match of bracket) {
    if (match.decided || series[seriesKey(match)]) continue;
    const feeders = [0, 1].flatMap((n) => bracketMatchAt(bracket, match.round - 1, 2 * match.slot + n) ?? []);
    if (match.round > 0) [match.a = null, match.b = null] = feeders.map(({ winner }) => winner);
    if (feeders.some(({ decided }) => !decided)) continue;
    if (match.a && match.b)
      series[seriesKey(match)] = freshSeries(match, match.a < match.b ? 0 : 1, checkinEnds);
    else Object.assign(match, { winner: match.a ?? match.b, decided: true });
  }
}

const freshSeries = ({ round, slot }: BracketSlot, first: 0 | 1, deadline: number): TournamentSeries => ({
  round,
  slot,
  phase: 'checkin',
  deadline,
  checkedIn: [false, false],
  teams: [null, null],
  wins: [0, 0],
  games: [],
  draft: { first, bans: [null, null], picks: [] },
});

/** The slots that the winner of this one would go through. */
export const slotsAbove = (
  bracket: readonly BracketSlot[],
  { round, slot }: TournamentSeries,
): BracketSlot[] =>
  bracket.filter((match) => match.round > round && match.slot === slot >> (match.round - round));
