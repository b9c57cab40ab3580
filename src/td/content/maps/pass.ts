/*
 * Describes a map with a single road, whose last points, turned round, also serve as the sortie.
 */
import type { GroundPath, RoadMap } from './road-map.ts';

// oxfmt-ignore
const road: GroundPath = [
  [38, 939], [70, 879], [128, 821], [192, 770], [237, 708], [272, 653], [320, 616], [384, 592], [448, 577],
  [525, 582], [602, 589], [678, 585], [755, 570], [813, 597], [870, 638], [928, 678], [986, 715],
  [1037, 744],
];

/**
 * The sortie is the road's last eight points backwards, from [1037, 744] to [602, 589], so adding
 * or removing points near the end changes how far it reaches. `slice` makes the copy that
 * `reverse` then turns, leaving the road in order.
 */
export const passMap: RoadMap = {
  id: 'pass',
  iso: { num: 3, den: 4 },
  lift: 0,
  roads: [road],
  door: { x: 38, y: 704 },
  crystal: { x: 1096, y: 618 },
  stands: [
    { col: 0, row: 0, x: 509, y: 346 },
    { col: 1, row: 0, x: 592, y: 347 },
    { col: 2, row: 0, x: 678, y: 347 },
    { col: 3, row: 0, x: 765, y: 346 },
    { col: 0, row: 1, x: 557, y: 301 },
    { col: 1, row: 1, x: 637, y: 301 },
    { col: 2, row: 1, x: 720, y: 300 },
    { col: 0, row: 3, x: 195, y: 234 },
    { col: 1, row: 3, x: 1082, y: 256 },
    { col: 2, row: 3, x: 1032, y: 494 },
  ],
  reach: 60,
  rangeK: 45,
  orlenHome: { x: 826, y: 371 },
  orlenFetches: true,
  houses: [
    { kind: 'work', stand: { col: 0, row: 3 }, makes: 'food' },
    { kind: 'work', stand: { col: 1, row: 3 }, makes: 'wood' },
    { kind: 'road', stand: { col: 2, row: 3 }, forge: true },
  ],
  sortie: road.slice(-8).reverse(),
};
