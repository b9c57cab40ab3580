/*
 * Checks the fan and the places kept apart from it at radius 70, with ample room above and with
 * just too little.
 */
import { expect, it } from 'vitest';
import { apartSpots, fanSpots } from './ring-layout.ts';

/**
 * Screen y grows downward, so 270 is straight up; adding 360 lifts the negative angles of atan2.
 */
const degrees = ({ x, y }: { x: number; y: number }): number =>
  Math.round((((Math.atan2(y, x) * 180) / Math.PI + 360) % 360) * 10) / 10;

// The fan flips below 70 + 29 = 99, so at 98 the angles 195 and 345 mirror to 165 and 15.
it.each([
  { count: 1, y: 300, angles: [270] },
  { count: 3, y: 300, angles: [195, 270, 345] },
  { count: 2, y: 98, angles: [165, 15] },
])('$count buttons at height $y', ({ count, y, angles }) => {
  expect(fanSpots(count, 70, y).map(degrees)).toEqual(angles);
});

it('the button that is kept apart is where no other ever is, and out of reach of whoever presses the creature again', () => {
  for (const roomAbove of [300, 98]) {
    const others = [1, 2, 3, 4, 5].flatMap((count) => fanSpots(count, 70, roomAbove));
    for (const apart of apartSpots(70, roomAbove)) {
      const gaps = [{ x: 0, y: 0 }, ...others].map(({ x, y }) => Math.hypot(x - apart.x, y - apart.y));
      // Tightest when hanging: 125 below the centre against a button at 70 leaves 55.
      expect(Math.min(...gaps)).toBeGreaterThan(54);
    }
  }
});
