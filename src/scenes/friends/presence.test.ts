/*
 * Checks who is announced as newly come, in what order friends are listed and who can be
 * challenged. The lists of two polls are shared by the announcement tests, and results are
 * compared as ids joined by spaces, so order counts too.
 */
import { expect, it } from 'vitest';
import type { Friend } from '../../net/types.ts';
import { byPresence, canChallenge, newlyOnline } from './presence.ts';

const friend = (id: string, online: boolean, busy = false): Friend => ({
  id,
  display_name: id,
  online,
  busy,
  rating: 1500,
  title: null,
});
const ids = (friends: readonly Friend[]): string => friends.map(({ id }) => id).join(' ');

/**
 * `new` is missing here and online in the next list. It must not be announced, because nobody saw
 * it away.
 */
const before = [friend('came', false), friend('stayed', true), friend('absent', false)];
const after = [friend('came', true), friend('stayed', true), friend('absent', false), friend('new', true)];

// The gap may be exactly 90 seconds; one millisecond more and nobody is announced.
it.each([
  [90_000, 'came'],
  [90_001, ''],
])('announces only who was seen away, %i ms earlier: "%s"', (now, arrived) => {
  expect(ids(newlyOnline({ friends: before, at: 0 }, after, now, new Map()))).toBe(arrived);
});

it('announces a friend who comes and goes once in ten minutes', () => {
  const announced = new Map<string, number>();
  // Each call sees the friend as away five seconds before, while the map is kept between calls.
  // The second call notes nothing, so the third is measured from 0 and just reaches the ten
  // minutes.
  const comeAt = (now: number) =>
    ids(newlyOnline({ friends: before, at: now - 5000 }, after, now, announced));
  expect([0, 599_999, 600_000].map(comeAt)).toEqual(['came', '', 'came']);
});

it('lists those in the village, then those on a road, then the rest; only the first can be challenged', () => {
  // `b` is offline and `c` online, but both are busy, and that outweighs the connection. They keep
  // the order in which they were given.
  const friends = [friend('a', false), friend('b', false, true), friend('c', true, true), friend('d', true)];
  expect(ids(byPresence(friends))).toBe('d b c a');
  expect(ids(friends.filter((one) => canChallenge(one, true).ok))).toBe('d');
  expect(canChallenge(friends[2]!, false)).toEqual({ ok: false, why: 'needs a connection' });
});
