/*
 * Runs settleMatch against a fake desk and a fake clock, so its pauses cost no time. The settle
 * helper takes the answer to the report, the fields that a later getMatch adds, and how long
 * finishMatch keeps waiting. The first test fixes the report itself, the table what follows from
 * each answer.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { MatchRecord } from '../../../net/types.ts';
import type { DuelResult } from '../../battle/duel/duel-result.ts';
import { settleMatch, type MatchDesk } from './settle-match.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const match = {
  id: 'match',
  player_a: 'ann',
  player_b: 'bob',
  ground: 'coliseum',
  status: 'open',
} as MatchRecord;
/**
 * Side 1 is bob, who also wins. mobXp is above zero, so a finished match must lead to one award.
 */
const result = { mine: 1, winner: 1, forfeit: true, tick: 90, hash: 'ab', dead: null, log: [], mobXp: 7 };

async function settle(answer: Partial<MatchRecord> | undefined, later: Partial<MatchRecord>, waits = 0) {
  const desk = {
    reportMatch: vi.fn(async () => answer && { ...match, ...answer }),
    finishMatch: vi.fn(async () => {
      // With waits at 2 the first call says it is waiting, the second throws and the third is
      // done. A failed request is thus tried again just like a waiting one.
      if (waits-- % 2 === 1) throw new Error('Failed to fetch');
      return { waiting: waits >= 0 };
    }),
    getMatch: async () => ({ ...match, ...later }),
    awardMatchXp: vi.fn(async () => {}),
    sendReplay: vi.fn(),
    // Rank 9 comes back only for the right ground, so the table also proves which ground was asked
    // for.
    place: async (ground) => ({ rank: ground === 'coliseum' ? 9 : 1, wins: 1, losses: 0 }),
  } satisfies MatchDesk;
  const settling = settleMatch(desk, match, result as unknown as DuelResult);
  // The timers must run before the settlement is awaited, or its pauses would never end. This also
  // plays out the late check, which settleMatch does not wait for.
  await vi.runAllTimersAsync();
  return { desk, settlement: await settling };
}

const finished = { status: 'finished' } as const;

test('the report names the winning player; without an answer nothing else is sent', async () => {
  const { desk, settlement } = await settle(undefined, {});
  const report = { winner: 'bob', tick: 90, hash: 'ab', forfeit: true, dead: null, pvp: 2 };
  expect(desk.reportMatch.mock.calls).toEqual([['match', report]]);
  expect([settlement, desk.sendReplay.mock.calls]).toEqual([undefined, []]);
});

// Each row expects the status, the number of logs handed in, the number of awards and the ladder
// rank. Waits of 9 outlast the four tries, so the match stays open and earns no award.
test.each([
  ['a check that passes at the third try', { check: true }, finished, 2, ['finished', 3, 1, 9]],
  ['a check that goes on waiting', { check: true }, finished, 9, ['open', 4, 0, 9]],
  ['a check that is asked for later', finished, { check: true }, 0, ['finished', 1, 1, 9]],
  ['a match that was checked meanwhile', finished, { check: true, verified: true }, 0, ['finished', 0, 1, 9]],
  ['a friendly', { ...finished, rated: false }, { check: true }, 0, ['finished', 0, 1, undefined]],
] as const)('%s', async (_, answer, later, waits, expected) => {
  const { desk, settlement } = await settle(answer, later, waits);
  const [logs, awards] = [desk.finishMatch, desk.awardMatchXp].map(({ mock }) => mock.calls.length);
  expect([settlement?.settled.status, logs, awards, settlement?.place?.rank]).toEqual(expected);
});
