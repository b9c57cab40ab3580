/*
 * Checks tab widths: 5 stay at 188, 7 shrink to (1280 - 40 - 36) / 7 = 172.
 */
import { expect, it } from 'vitest';
import { talentTabWidth } from './layout.ts';

it('narrows the tabs until they fit', () => {
  expect([5, 7].map(talentTabWidth)).toEqual([188, 172]);
});
