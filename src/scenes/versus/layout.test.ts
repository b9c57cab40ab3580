/*
 * Checks a lone figure and the last one of twelve.
 */
import { expect, it } from 'vitest';
import { versusSlotX } from './layout.ts';

it('keeps a full side within the screen', () => {
  expect([versusSlotX(0, 1), versusSlotX(11, 12)]).toEqual([260, 1190]);
});
