/*
 * Describes a map where two roads, one from each upper side, meet and share their last points to
 * the crystal. Both roads and the sortie are built from `lastStretch`, so moving one of its points
 * moves all three. Other entries refer to roads by index and to stands by column and row.
 */
import type { GroundPath, RoadMap, ScreenPoint } from './road-map.ts';

/** From where the two roads meet to the crystal. */
// oxfmt-ignore
const lastStretch: GroundPath = [
  [627, 597], [622, 640], [622, 678],
];

// oxfmt-ignore
const fromTheLeft: GroundPath = [
  [214, 195], [264, 242], [312, 285], [360, 335], [392, 386], [416, 444], [461, 497], [525, 533],
  [589, 567], ...lastStretch,
];

// oxfmt-ignore
const fromTheRight: GroundPath = [
  [1056, 195], [1011, 241], [954, 286], [906, 335], [882, 388], [858, 452], [800, 497], [730, 531],
  [666, 567], ...lastStretch,
];

/**
 * Road 0 comes from the left and road 1 from the right; swapping them would move the boss, the
 * sortie and the rubble to the other side. The sortie reverses a copy, because `reverse` works in
 * place and would turn `lastStretch` itself round.
 */
export const denMap: RoadMap = {
  id: 'den',
  iso: { num: 3, den: 4 },
  lift: 0,
  roads: [fromTheLeft, fromTheRight],
  door: { x: 214, y: 146 },
  crystal: { x: 624, y: 541 },
  stands: [
    { col: 0, row: 0, x: 541, y: 342 },
    { col: 1, row: 0, x: 637, y: 342 },
    { col: 2, row: 0, x: 736, y: 342 },
    { col: 0, row: 1, x: 429, y: 480 },
    { col: 1, row: 1, x: 518, y: 483 },
    { col: 2, row: 1, x: 474, y: 538 },
    { col: 0, row: 2, x: 736, y: 477 },
    { col: 1, row: 2, x: 835, y: 474 },
    { col: 2, row: 2, x: 787, y: 525 },
    { col: 0, row: 3, x: 205, y: 550 },
    { col: 1, row: 3, x: 1104, y: 339 },
    { col: 2, row: 3, x: 707, y: 566 },
  ],
  reach: 60,
  rangeK: 45,
  orlenHome: { x: 634, y: 250 },
  orlenFetches: true,
  houses: [
    { kind: 'work', stand: { col: 1, row: 0 }, makes: 'food' },
    { kind: 'work', stand: { col: 1, row: 3 }, makes: 'stone' },
    { kind: 'road', stand: { col: 2, row: 3 }, forge: true },
  ],
  sortie: [...lastStretch].reverse(),
  sortieRoad: 0,
  bossRoad: 0,
  rubble: {
    stone: 30,
    surge: { from: 20, perRoad: 2, every: 5 },
    roads: [{ road: 1, stand: { col: 1, row: 3 }, at: { x: 896, y: 272 } }],
  },
  rockfall: { stand: { col: 0, row: 3 }, stone: 100, pct: 25, stunTicks: 50, wardPct: 50 },
};

/** Where the watcher stands, and where it leaves. */
export const denWatcherSpot: ScreenPoint = { x: 580, y: 265 };
/**
 * The same point as the map's `door`, written out again, so the two have to be moved together.
 */
export const denWatcherExit: ScreenPoint = { x: 214, y: 146 };
