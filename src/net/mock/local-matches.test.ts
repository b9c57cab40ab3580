/*
 * Runs two sets of local match answers side by side, each asking the queue again and again as a
 * tab would, until both hold one match with sides swapped.
 */
import { expect, test, vi } from 'vitest';
import type { HeroRecord } from '../types.ts';
import { localMatchAnswers } from './local-matches.ts';

test('two tabs in the queue get the same match, each on a side of its own', async () => {
  const hero = { name: 'Brisket' } as HeroRecord;
  const [first, second] = await Promise.all(
    [localMatchAnswers(), localMatchAnswers()].map((tab) =>
      vi.waitUntil(async () => tab.matchQueue!(hero, 'clearing'), 20_000),
    ),
  );
  expect(second).toEqual({ ...first, player_a: first!.player_b, player_b: first!.player_a });
});
