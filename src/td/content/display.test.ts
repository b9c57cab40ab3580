/*
 * Checks that part seconds are dropped: 599 ticks are 59.9 seconds, shown as 0:59.
 */
import { expect, test } from 'vitest';
import { showMinutes } from './display.ts';

test('ticks read as minutes and seconds', () => {
  const shown = [0, 599, 600, 1234, 36_000].map(showMinutes);
  expect(shown).toEqual(['0:00', '0:59', '1:00', '2:03', '60:00']);
});
