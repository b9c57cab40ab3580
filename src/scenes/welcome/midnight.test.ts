/*
 * Pins down the countdown text and the moments when the server is asked, both on plain timestamps
 * around midnight UTC.
 */
import { expect, it } from 'vitest';
import { isGiftDue, midnightClockText } from './midnight.ts';

const at = (time: string): number => Date.parse(`2025-01-${time}Z`);

// At 23:59:59.200 there are 800 ms left, which round down to 0:00:00.
it.each([
  ['08T16:54:51', '7:05:09'],
  ['08T23:59:59.200', '0:00:00'],
  ['09T00:00:00.200', '23:59:59'],
])('at %s the clock reads %s', (time, text) => {
  expect(midnightClockText(at(time))).toBe(text);
});

// The step from 19.9 to 20.9 seconds crosses a 20-second mark, which counts only in the day's
// first five minutes.
it.each([
  ['08T12:00:00', '08T12:00:01', false],
  ['08T23:59:58.200', '08T23:59:59.200', true],
  ['08T23:59:59.200', '09T00:00:00.200', true],
  ['09T00:00:00.200', '09T00:00:01.200', false],
  ['09T00:00:19.900', '09T00:00:20.900', true],
  ['09T07:00:19.900', '09T07:00:20.900', false],
  ['08T22:00:00', '09T07:30:00', true],
])('from %s to %s the server is asked: %s', (before, now, asked) => {
  expect(isGiftDue(at(before), at(now))).toBe(asked);
});
