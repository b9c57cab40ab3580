/*
 * Checks seriesStanding on a bracket of four players that holds one series at a time. The rows
 * cover a final under way, a semifinal seen by its winner and its loser, a won tournament, and two
 * players who share no series.
 */
import { expect, test } from 'vitest';
import type { Series, TournamentState } from '../../../tables/tournament-bracket.ts';
import { seriesStanding } from './series-standing.ts';

/**
 * Seeds count from 1, so round 0 pits bob against cid and round 1 ann against cid. The added game
 * without a winner must not be counted: wins of [0, 1] make game 2 the next.
 */
function tournament(round: number, phase: Series['phase'], wins: number[]): TournamentState {
  const games = Array.from({ length: wins[0]! + wins[1]! }, () => ({ winner: 0 }));
  const champion = round === 1 && phase === 'done' ? 3 : null;
  return {
    seeds: ['ann', 'bob', 'cid', 'dee'],
    bracket: [
      { round: 0, slot: 0, a: 1, b: 4, winner: 1 },
      { round: 0, slot: 1, a: 2, b: 3, winner: 3 },
      { round: 1, slot: 0, a: 1, b: 3, winner: champion },
    ],
    series: { one: { round, slot: 1 - round, phase, wins, games: [...games, { winner: null }] } },
  };
}

test.each([
  [1, 'draft', [0, 1], 'cid', 'ann', '1  –  0', 'Final · best of 3\nGame 2 is next: back to the tourney.'],
  [0, 'done', [1, 2], 'cid', 'bob', '2  –  1', 'Semifinals won! You are through to the next round.'],
  [0, 'done', [1, 2], 'bob', 'cid', '1  –  2', 'Knocked out in the Semifinals.'],
  [1, 'done', [0, 2], 'cid', 'ann', '2  –  0', 'You won the tournament!'],
  [1, 'done', [0, 2], 'cid', 'dee', undefined, undefined],
] as const)('round %i, %s at %j, for %s against %s', (round, phase, wins, me, opponent, score, text) => {
  const standing = seriesStanding(tournament(round, phase, [...wins]), {}, me, opponent);
  expect([standing?.score, standing?.text]).toEqual([score, text]);
});
