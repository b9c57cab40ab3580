/*
 * Describes a map whose two roads leave one door together, part at a fork and join again before
 * the crystal. The shared points are spread into both roads, so an edit to either stretch keeps
 * them in step.
 */
import type { GroundPath, RoadMap, ScreenPoint } from './road-map.ts';

/** From the door to the fork. */
// oxfmt-ignore
const firstStretch: GroundPath = [
  [630, 128], [630, 196], [640, 273], [646, 333],
];

/** From where the roads meet again to the crystal. */
// oxfmt-ignore
const lastStretch: GroundPath = [
  [947, 683], [998, 725], [1043, 759],
];

// oxfmt-ignore
const shortRoad: GroundPath = [
  ...firstStretch, [717, 363], [819, 375], [909, 401], [934, 478], [928, 563], [934, 631], ...lastStretch,
];

// oxfmt-ignore
const longRoad: GroundPath = [
  ...firstStretch, [576, 367], [474, 393], [384, 452], [362, 546], [397, 631], [486, 683], [589, 708],
  [691, 708], [794, 683], [883, 674], ...lastStretch,
];

/**
 * The sortie takes five points, the three of `lastStretch` and two more that lie on the short road
 * alone, and ends at [928, 563]. That is why `sortieRoad` is 0, the index of the short road. The
 * rubble names the same road, and its stand is the one that also holds the food house.
 */
export const peakMap: RoadMap = {
  id: 'peak',
  iso: { num: 3, den: 4 },
  lift: 0,
  roads: [shortRoad, longRoad],
  door: { x: 630, y: 96 },
  crystal: { x: 1101, y: 576 },
  stands: [
    { col: 0, row: 0, x: 534, y: 320 },
    { col: 1, row: 0, x: 637, y: 317 },
    { col: 2, row: 0, x: 739, y: 317 },
    { col: 0, row: 1, x: 480, y: 365 },
    { col: 1, row: 1, x: 588, y: 365 },
    { col: 2, row: 1, x: 696, y: 364 },
    { col: 3, row: 1, x: 805, y: 362 },
    { col: 0, row: 2, x: 541, y: 416 },
    { col: 1, row: 2, x: 650, y: 416 },
    { col: 2, row: 2, x: 755, y: 413 },
    { col: 0, row: 3, x: 282, y: 352 },
    { col: 1, row: 3, x: 995, y: 320 },
    { col: 2, row: 3, x: 938, y: 544 },
  ],
  reach: 60,
  rangeK: 45,
  orlenHome: { x: 870, y: 262 },
  orlenFetches: true,
  houses: [
    { kind: 'work', stand: { col: 0, row: 3 }, makes: 'stone' },
    { kind: 'work', stand: { col: 1, row: 3 }, makes: 'food' },
    { kind: 'road', stand: { col: 2, row: 3 }, forge: true },
  ],
  sortie: shortRoad.slice(-5).reverse(),
  sortieRoad: 0,
  rubble: { stone: 30, roads: [{ road: 0, stand: { col: 1, row: 3 }, at: { x: 931, y: 397 } }] },
};

/** Where the watcher stands, and where it leaves. */
export const peakWatcherSpot: ScreenPoint = { x: 544, y: 163 };
/**
 * Repeats the map's `door`, so a change to one needs the same change to the other.
 */
export const peakWatcherExit: ScreenPoint = { x: 630, y: 96 };
