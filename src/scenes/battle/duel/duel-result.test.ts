/*
 * Checks where a finished duel leads next, depending on whether it was friendly, rated or part of
 * a cup.
 */
import { expect, it, vi } from 'vitest';
import type { MatchRecord } from '../../../net/types.ts';
import { duelAgain } from './duel-result.ts';
import { matchDuel } from './duel-state.ts';

// duel-result.ts imports this module; an empty one keeps server code out of the test.
vi.mock('../../../net/calls/server.ts', () => ({}));

it.each<[string, Partial<MatchRecord>, object]>([
  [
    'a friendly challenges the friend',
    { rated: false },
    { scene: 'Home', data: { then: { challenge: 'bob' } } },
  ],
  ['a rated duel queues', { rated: true }, { scene: 'Home', data: { then: { queue: 'clearing' } } }],
  ['a cup leads back to its room', { tournament: 'cup' }, { scene: 'Tournament', data: { match: 'duel' } }],
])('after %s again, from either side', (_, terms, again) => {
  // Bob is the opponent both times, once as player_b and once as player_a.
  const villages = { ann: { player_a: 'ann', player_b: 'bob' }, bea: { player_a: 'bob', player_b: 'bea' } };
  for (const [me, sides] of Object.entries(villages)) {
    const match = { id: 'duel', ...sides, ...terms } as MatchRecord;
    expect(duelAgain(matchDuel(match, me), 'Grove')).toMatchObject(again);
  }
});
