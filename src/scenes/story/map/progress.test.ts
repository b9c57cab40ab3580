/*
 * Checks what a list of held stops does to the map, and which scene a stop leads to with and
 * without its meeting.
 */
import { expect, test } from 'vitest';
import { STORY_STOPS, stopIds } from '../../../tables/story/stops.ts';
import { mapProgress, routeToStop } from './progress.ts';

// `litSlot` follows the last held stop, not the count: first and third held give 2 + 1 = 3. Slot 5
// has its middle at 1835; less half the frame, 640, that is 1195.
test.each([
  ['nothing', [], { heldCount: 0, litSlot: 0, captainSlot: 0, firstScroll: 0 }],
  ['the village', stopIds.slice(0, 5), { heldCount: 5, litSlot: 5, captainSlot: 5, firstScroll: 1195 }],
  ['the first and the third', ['village-1', 'village-3'], { heldCount: 2, litSlot: 3, next: { n: 2 } }],
  ['everything', stopIds, { next: undefined, litSlot: 9, captainSlot: 9, firstScroll: 2390 }],
])('the map with %s held', (_, held, expected) => {
  expect(mapProgress(held)).toMatchObject(expected);
});

test('the meeting is played only before a stop that is not held yet', () => {
  const stop = STORY_STOPS[1]!;
  const data = { stop: 'village-2' };
  expect(routeToStop(stop, true)).toEqual({ scene: 'Earth', data });
  expect(routeToStop(stop, false)).toEqual({
    scene: 'Intro',
    data: { beats: stop.meet, then: 'Earth', thenData: data },
  });
});
