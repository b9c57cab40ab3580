/*
 * Pins the den's arithmetic at its edges: wave 90 would allow 30 levels but is cut to 8.
 */
import { expect, test } from 'vitest';
import { mobUpCap, mobUpCost, mobUpPct, mobUpTotal, noMobUp } from './den.ts';

test('the den opens at wave 3 and gets dearer with each level', () => {
  expect([0, 2, 3, 24, 90].map(mobUpCap)).toEqual([0, 0, 1, 8, 8]);
  expect([0, 7].map(mobUpCost)).toEqual([80, 570]);
  expect(mobUpPct('bite', 3)).toBe(12);
  expect(mobUpTotal({ ...noMobUp(), hp: 2, root: 1 })).toBe(3);
});
