/*
 * Runs marked strings through tidyCode with room for six letters: the mark gives the cursor and is
 * removed before the call.
 */
import { expect, it } from 'vitest';
import { tidyCode } from './code-input.ts';

// The cursor is "|".
it.each([
  [' ABC 234 |', 'ABC234|'],
  ['A B C - 2 3 4|', 'ABC234|'],
  ['“ABC234”.|', 'ABC234|'],
  ['AB |C234', 'AB|C234'],
  ['ABX|C234', 'AB|C234'],
  ['ABC2345|', 'ABC234|'],
])('%s becomes %s', (typed, left) => {
  expect(tidyCode(typed.replace('|', ''), typed.indexOf('|'), 6).join('|')).toBe(left);
});
