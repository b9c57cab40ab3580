/*
 * Checks evenLines with a ruler that counts letters, so widths are in characters.
 */
import { expect, test } from 'vitest';
import { evenLines } from './even-lines.ts';

test.each([
  ['what fits stays on one line', 'Hold the road.', 14, ['Hold the road.']],
  ['no word is left alone', 'Here they come again, friends', 26, ['Here they come', 'again, friends']],
  ['a word is never cut', 'Unquestionably so', 8, ['Unquestionably', 'so']],
])('%s', (_what, text, width, lines) => {
  // In the second case 0.55 × 26 = 14.3 just holds 'Here they come'.
  expect(evenLines(text, width, (word) => word.length)).toEqual(lines);
});
