/*
 * Checks the time texts: each row sends one duration through three formatters, and a frozen clock
 * fixes the local start times.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { formatClock, formatCountdown, formatLeft, localDateTime } from './times.ts';

afterEach(() => vi.useRealTimers());

it.each([
  [-5, '0:00', 'now', '0 min'],
  [59, '0:59', '0:59', '0 min'],
  [65, '1:05', '1:05', '1 min'],
  [5400, '90:00', '1h 30m', '1 h 30 min'],
  [7200, '120:00', '2h 0m', '2 h'],
  [90_000, '1500:00', '1d 1h', '25 h'],
  [172_800, '2880:00', '2d 0h', '2 days'],
])('%i seconds read "%s", "%s" and "%s"', (seconds, ...texts) => {
  expect([formatClock, formatCountdown, formatLeft].map((format) => format(seconds * 1000))).toEqual(texts);
});

it('rounds a start up, into the next day if need be', () => {
  // An hour on it is 23:52:30, which rounds up to 23:53; with `true` the result moves on to
  // midnight, and so into February.
  vi.useFakeTimers({ now: new Date(2025, 0, 31, 22, 52, 30) });
  expect([localDateTime(60), localDateTime(60, true)]).toEqual(['2025-01-31T23:53', '2025-02-01T00:00']);
});
