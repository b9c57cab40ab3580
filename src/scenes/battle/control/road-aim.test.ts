/*
 * Checks that a canvas point finds its lane and x, stays within the road's ends and goes to the
 * first lane on a tie.
 */
import { expect, it } from 'vitest';
import { nearestRoadPoint } from './road-aim.ts';

/**
 * Canvas (600, 61) is thus one pixel off lane 2.
 */
const project = (x: number, lane: number) => ({ x: 2 * x, y: 30 * lane });

it.each([
  ['on a lane', { x: 600, y: 61 }, { x: 300, lane: 2 }],
  ['before the road', { x: -900, y: 0 }, { x: -160, lane: 0 }],
  ['beyond it and below', { x: 5000, y: 900 }, { x: 550, lane: 3 }],
  ['between two lanes', { x: 0, y: 45 }, { x: 0, lane: 1 }],
] as const)('%s', (_, at, expected) => {
  const found = nearestRoadPoint(at, [-160, 550], 4, project);
  expect(found.lane).toBe(expected.lane);
  expect(Math.abs(found.x - expected.x)).toBeLessThanOrEqual(1);
});
