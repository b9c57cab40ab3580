import { expect, it } from 'vitest';
import { ringReach, ringSpots } from './ring-layout.ts';

const degrees = ({ x, y }: { x: number; y: number }): number =>
  Math.round((((Math.atan2(y, x) * 180) / Math.PI + 360) % 360) * 10) / 10;

it.each([
  { bottom: [false], y: 300, angles: [270] },
  { bottom: [false, false, false], y: 300, angles: [195, 270, 345] },
  { bottom: [false, true, false], y: 300, angles: [195, 90, 345] },
  { bottom: [false, true, false], y: 98, angles: [165, 90, 15] },
])('buttons of $bottom at height $y', ({ bottom, y, angles }) => {
  expect(ringSpots(bottom, 70, y).map(degrees)).toEqual(angles);
});

it('the button below is out of reach of whoever presses the creature again', () => {
  const [, sell] = ringSpots([false, true], 70, 300);
  expect(sell!.y - ringReach([sell!])).toBeGreaterThanOrEqual(60);
});
