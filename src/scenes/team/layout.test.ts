/*
 * Checks the point that `watchSlotPlace` gives for slot number 11.
 */
import { expect, it } from 'vitest';
import { watchSlotPlace } from './layout.ts';

it('has room for the last slot', () => {
  expect(watchSlotPlace(11)).toEqual({ x: 1090, y: 557 });
});
