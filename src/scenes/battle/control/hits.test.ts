/*
 * Pins which of two overlapping stumps `standUnder` picks, rim and misses included.
 */
import { expect, it } from 'vitest';
import { standUnder, type StandTarget } from './hits.ts';

const stump = (col: number, x: number): StandTarget => ({ col, row: 0, at: { x, y: 100 }, scale: 1 });
/**
 * Middles 100 apart with a reach of 64 each, so x from 136 to 164 is shared at y 100.
 */
const two = [stump(0, 100), stump(1, 200)];

it.each([
  ['its middle', { x: 100, y: 100 }, 0],
  ['exactly its rim', { x: 36, y: 100 }, 0],
  ['beyond its rim', { x: 35, y: 100 }, undefined],
  ['the overlap, nearer to the second', { x: 151, y: 100 }, 1],
  ['above both', { x: 150, y: 70 }, undefined],
] as const)('%s', (_, point, col) => {
  expect(standUnder(point, two)?.col).toBe(col);
});
