/*
 * Pins down how clampInt floors, clamps and refuses.
 */
import { expect, test } from 'vitest';
import { clampInt } from './untrusted.ts';

test('numbers from outside are brought within bounds or refused', () => {
  expect([2.9, -4, 99].map((value) => clampInt(value, 0, 10))).toEqual([2, 0, 10]);
  // Refusals flatten away to nothing, while an accepted value, even 0, would stay and show.
  expect(['3', NaN, Infinity, null, undefined].flatMap((value) => clampInt(value, 0, 10) ?? [])).toEqual([]);
});
