/*
 * Holds the geometry of the road maps to fixed numbers. One table gives each of eight maps its
 * measures, some counted from the raw points by the helpers at the foot and the rest asked of
 * `roads.ts`. The tests after it take single rules: a corner cut into samples, positions beyond
 * the ends, lane numbers that wrap, surges by wave. The helpers work without `roads.ts`, so a slip
 * in its arithmetic can't hide in them.
 */
import { describe, expect, test } from 'vitest';
import { coliseumMap } from './maps/coliseum.ts';
import { denMap } from './maps/den.ts';
import { earthMap } from './maps/earth.ts';
import { mineMap } from './maps/mine.ts';
import { passMap } from './maps/pass.ts';
import { peakMap } from './maps/peak.ts';
import { pondMap } from './maps/pond.ts';
import { ruinsMap } from './maps/ruins.ts';
import type { GroundPath, RoadMap } from './road-maps.ts';
import * as roads from './roads.ts';

// Speeds, blasts and replays all go by the lengths of the roads, so these hold to the last unit.
// `shared` counts the points that all roads of a map have in common at their end.
// oxfmt-ignore
const measures = [
  { map: coliseumMap, points: [45, 45], shared: 0, lengths: [1692.55, 1613.71], average: 1653, escape: 375, route: 0, sortie: 0, rubble: [0, 0] },
  { map: mineMap, points: [85], shared: 85, lengths: [783.12], average: 783, escape: 0, route: 0, sortie: 0, rubble: [0] },
  { map: earthMap, points: [50, 63], shared: 9, lengths: [985.74, 1192.98], average: 1089, escape: 0, route: 1132, sortie: 510, rubble: [0, 0] },
  { map: pondMap, points: [26, 23], shared: 9, lengths: [1076.17, 1068.01], average: 1072, escape: 0, route: 1076, sortie: 255, rubble: [0, 0] },
  { map: ruinsMap, points: [15, 17, 19, 18, 15, 16], shared: 6, lengths: [674.68, 1048.11, 1238.38, 959.53, 817.96, 849.48], average: 931, escape: 0, route: 674, sortie: 243, rubble: [491, 410, 353, 423, 335, 0] },
  { map: passMap, points: [18], shared: 18, lengths: [1209.5], average: 1209, escape: 0, route: 1209, sortie: 486, rubble: [0] },
  { map: peakMap, points: [13, 17], shared: 3, lengths: [889.91, 1378.72], average: 1134, escape: 0, route: 889, sortie: 244, rubble: [172, 0] },
  { map: denMap, points: [12, 12], shared: 3, lengths: [670.49, 687.25], average: 679, escape: 0, route: 670, sortie: 81, rubble: [0, 362] },
];

describe.each(measures)('$map.id', ({ map, ...expected }) => {
  test('measures what the rules count on', () => {
    expect({
      points: map.roads.map((road) => road.length),
      shared: sharedAtTheEnd(map.roads),
      lengths: map.roads.map((road) => Number(lengthOf(road).toFixed(2))),
      average: roads.averageRoadLength(map),
      escape: roads.escapeLastIndex(map),
      route: roads.sortieLastIndex(map),
      sortie: roads.sortieLength(map),
      rubble: map.roads.map((_, road) => roads.rubbleStopIndex(map, road)),
    }).toEqual(expected);
  });

  test('monsters enter where a road begins and end where it ends', () => {
    for (const [lane, road] of map.roads.entries()) {
      // Samples are rounded to whole units, so this exact match also needs whole numbers at both
      // ends of every road.
      expect(roads.roadPoint(map, lane, 550)).toEqual(toPoint(road[0]));
      expect(roads.roadPoint(map, lane, 0)).toEqual(toPoint(road.at(-1)));
    }
  });
});

test.each([earthMap, pondMap, ruinsMap, passMap, peakMap, denMap])(
  'walkers of $id come out on a road and follow it to the forest',
  (map) => {
    const road = map.roads[map.sortieRoad ?? 0]!;
    // Matched exactly, as "x,y" text, where `sortieRoute` takes the nearest point. A sortie that
    // ends beside the road gives -1 here and fails the next check.
    const joint = road.findIndex((point) => String(point) === String(map.sortie!.at(-1)));
    expect(joint).toBeGreaterThan(0);
    // The joint appears once, as the last point of the sortie; the slice stops just before it.
    expect(roads.sortieRoute(map)).toEqual([...map.sortie!, ...road.slice(0, joint).reverse()]);
  },
);

/**
 * 20 units long with the corner halfway, so one step of progress is 20 / 550 of a unit. Being an
 * object of its own, it gets its own kept samples and leaves those of the mine alone.
 */
const bent: RoadMap = {
  ...mineMap,
  roads: [
    [
      [0, 0],
      [10, 0],
      [10, 10],
    ],
  ],
};

// Progress counts down, so 250 lies 20 * 300 / 550 = 10.9 units from the start: past the corner by
// 0.9, which rounds to y 1.
test.each([
  [550, { x: 0, y: 0 }],
  [275, { x: 10, y: 0 }],
  [250, { x: 10, y: 1 }],
  [1, { x: 10, y: 10 }],
  [0, { x: 10, y: 10 }],
])('a road with a corner is cut evenly: sample %i', (progress, point) => {
  expect(roads.roadPoint(bent, 0, progress)).toEqual(point);
});

test('progress outside a road stays at its ends, except where the road leads on past the crystal', () => {
  const end = toPoint(coliseumMap.roads[0]!.at(-1));
  expect(roads.roadPoint(coliseumMap, 0, 600)).toEqual({ x: 256, y: 465 });
  // Lane 0 is not the road that leads on, so -3 is held at 0.
  expect(roads.roadPoint(coliseumMap, 0, -3)).toEqual(end);

  const escape = roads.escapePath(coliseumMap)!;
  // Samples lie flat as x, y pairs: the one at index 3 starts at place 6.
  expect(roads.roadPoint(coliseumMap, 1, -3)).toEqual({ x: escape[6], y: escape[7] });
  expect(roads.roadPoint(coliseumMap, 1, -1000)).toEqual({ x: escape.at(-2), y: escape.at(-1) });
});

test('any lane names a road', () => {
  // With two roads, -1 wraps round to 1, and 2.5 is first cut down to 2, which wraps to 0.
  expect([-1, 0, 1, 2.5].map((lane) => roads.roadIndex(coliseumMap, lane))).toEqual([1, 0, 1, 0]);
  expect(roads.roadIndex(ruinsMap, 7)).toBe(1);
});

test('drawing goes between the samples and onto the picture', () => {
  const [from, to] = [250, 251].map((progress) => roads.roadPoint(earthMap, 1, progress));
  const drawn = roads.roadPointAt(earthMap, 1, 250.5);
  expect(drawn.x).toBeCloseTo((from!.x + to!.x) / 2);
  // Only y is squeezed onto the picture, by the map's `iso` ratio; x stays in ground units.
  expect(drawn.y).toBeCloseTo(((from!.y + to!.y) / 2) * 0.75);
});

test('monsters look where they walk', () => {
  expect(roads.walkFacing(pondMap, 0, 500)).toBe(1);
  expect(roads.walkFacing(pondMap, 1, 500)).toBe(-1);
});

test('the horde sends more down open roads as time goes on', () => {
  const surges = (map: RoadMap, waves: number[]) => waves.map((wave) => roads.rubbleSurge(map, wave));
  // The ruins' surge starts after wave 10 with 2 and grows by one every 4 waves: at 14 it is 2 +
  // floor(3 / 4) = 2, at 15 it is 2 + floor(4 / 4) = 3.
  expect(surges(ruinsMap, [10, 11, 14, 15, 18, 19])).toEqual([0, 2, 2, 3, 3, 4]);
  expect(surges(denMap, [20, 21, 25, 26])).toEqual([0, 2, 2, 3]);
  expect(surges(peakMap, [30])).toEqual([0]);
});

test('reach grows with range by the map', () => {
  expect(roads.reachAt(coliseumMap, 350)).toBe(630);
  expect(roads.reachAt(earthMap, 120)).toBe(114);
});

test('a walker waits at either end of its way', () => {
  const route = roads.sortieRoute(earthMap);
  // One reads rounded samples, the other the exact path, yet both must hold at the ends. The last
  // sample falls less than a unit short of the route's end and has to round onto it.
  for (const pointAt of [roads.sortiePoint, roads.sortieDrawPoint]) {
    expect(pointAt(earthMap, -5)).toEqual(toPoint(route[0]));
    expect(pointAt(earthMap, 9999)).toEqual(toPoint(route.at(-1)));
  }
});

function toPoint(point: GroundPath[number] | undefined) {
  return { x: point?.[0], y: point?.[1] };
}

function lengthOf(path: GroundPath): number {
  // The first point has none before it and is measured against itself, which adds 0.
  return path.reduce((sum, [x, y], i) => {
    const [fromX, fromY] = path[i - 1] ?? [x, y];
    return sum + Math.hypot(x - fromX, y - fromY);
  }, 0);
}

function sharedAtTheEnd(paths: readonly GroundPath[]): number {
  const [first] = paths;
  let shared = 0;
  // The bound matters for a map with one road: it always matches itself, and past its start
  // `undefined` would go on matching `undefined` for ever. So such a map shares all its points, 85
  // for the mine.
  while (
    shared < first!.length &&
    paths.every((path) => String(path.at(-1 - shared)) === String(first!.at(-1 - shared)))
  )
    shared++;
  return shared;
}
