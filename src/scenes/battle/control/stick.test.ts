/*
 * Checks the eight directions and the dead zone of the touch stick.
 */
import { expect, it } from 'vitest';
import { stickDirection } from './stick.ts';

/**
 * Positive degrees turn downwards. At 247 the sideways share is 0.39, just under 0.4, so only up
 * remains.
 */
const pull = (degrees: number, length: number) =>
  stickDirection(Math.cos((degrees * Math.PI) / 180) * length, Math.sin((degrees * Math.PI) / 180) * length);

it.each([
  ['a resting thumb', 0, 13, { dx: 0, dy: 0 }],
  ['to the right', 0, 15, { dx: 1, dy: 0 }],
  ['nearly to the right', 22, 40, { dx: 1, dy: 0 }],
  ['down and to the right', 26, 40, { dx: 1, dy: 1 }],
  ['nearly up', 247, 40, { dx: 0, dy: -1 }],
  ['up and to the left', 225, 40, { dx: -1, dy: -1 }],
] as const)('%s', (_, degrees, length, direction) => {
  const { dx, dy } = pull(degrees, length);
  // Adding 0 turns -0 into 0, which toEqual tells apart.
  expect({ dx: dx + 0, dy: dy + 0 }).toEqual(direction);
});
