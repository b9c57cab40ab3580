/*
 * Checks where the mission card lies and how many rows it shows, with the button at height 300 in
 * each case.
 */
import { expect, test } from 'vitest';
import { missionCardPlace } from './mission-layout.ts';

test.each([
  ['a desktop shows all under the button', 8, 624, { x: 24, y: 338, shown: 8 }],
  ['a low screen scrolls', 8, 500, { x: 24, shown: 5 }],
  ['a phone puts four beside the button', 8, 404, { x: 86, y: 276, shown: 4, h: 128 }],
  ['one row still fits under it there', 1, 404, { x: 24, shown: 1 }],
])('the mission card: %s', (_, rows, floor, expected) => {
  expect(missionCardPlace(rows, 300, floor)).toMatchObject(expected);
});

test('the mission card keeps below a stump, unless all of its rows would no longer show there', () => {
  const stumps = [
    { x: 500, y: 460 },
    { x: 282, y: 352 },
  ];
  // Nine rows stay at 338: below the nearer stump's foot (352 + 42 = 394) just eight would fit
  // above 624.
  const tops = [3, 9].map((rows) => missionCardPlace(rows, 300, 624, stumps).y);
  expect(tops).toEqual([394, 338]);
});
