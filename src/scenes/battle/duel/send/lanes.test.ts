/*
 * Runs each point through both lane lookups, since a tap counts along the whole road but a drop
 * only near a zone.
 */
import { expect, test } from 'vitest';
import { laneAt, laneRowAt, type Lanes } from './lanes.ts';

const zones = [0, 1, 2, 3].map((lane) => ({ lane, x: 1010, y: 520 + 34 * lane }));
const road: Lanes = { zones, radius: undefined, from: 405, to: 1110 };
const targets: Lanes = { ...road, radius: 62, zones: [100, 900].map((x, lane) => ({ lane, x, y: 300 })) };

// The round cases straddle the radius of 62: (860, 340) is about 56.6 from the second centre,
// (850, 340) about 64.
test.each([
  ['on the first band', road, 500, 503, 0, undefined],
  ['on the last band, where the road begins', road, 1000, 610, 3, 3],
  ['behind the crystal', road, 400, 540, undefined, undefined],
  ['among the stumps', road, 1000, 470, undefined, undefined],
  ['within a round target', targets, 860, 340, 1, 1],
  ['just beside it', targets, 850, 340, undefined, undefined],
])('a tap and a drop %s', (_, lanes, x, y, tapped, dropped) => {
  expect([laneRowAt(lanes, { x, y }), laneAt(lanes, { x, y })]).toEqual([tapped, dropped]);
});
