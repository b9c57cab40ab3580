/*
 * Checks the countdown and the week lookup against a frozen clock, which each test sets for itself
 * and the hook gives back afterwards.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { currentWeek, weekOf, weekTimeLeft } from './week.ts';

afterEach(() => vi.useRealTimers());

// These weeks end on Monday at 00:00 UTC; thirty seconds before that, no whole minute is left and
// the floor of one applies.
it.each([
  ['2024-01-06T23:00:00Z', '1d 1h'],
  ['2024-01-07T18:18:00Z', '5h 42m'],
  ['2024-01-07T23:01:00Z', '59m'],
  ['2024-01-07T23:59:30Z', '1m'],
])('at %s the week has %s left', (now, left) => {
  vi.useFakeTimers({ now: new Date(now) });
  expect(weekTimeLeft()).toBe(left);
});

it('fights an old match under its own omens', () => {
  vi.useFakeTimers({ now: new Date('2025-03-01T12:00:00Z') });
  expect(weekOf('2024-01-10T00:00:00Z')).toBe(1);
  expect([weekOf(), weekOf(null), weekOf('soon')]).toEqual([0, 0, 0].map(currentWeek));
});
