/*
 * Lays out the pond's ground: a road from the west and one from the east run together into a
 * shared stretch toward the crystal, and the map record is built on them. Road points are ground
 * points while door, crystal and stands are picture points. The western road starts at y 958, and
 * 958 x 3 / 4 = 718.5, next to the door's 719. Both roads and the sortie spread the shared
 * stretch, so moving a point there moves all three.
 */
import type { GroundPath, RoadMap } from './road-map.ts';

/** From where the two roads meet to the crystal. */
// oxfmt-ignore
const lastStretch: GroundPath = [
  [630, 482], [630, 457], [646, 431], [669, 405], [691, 384], [709, 358], [718, 320], [712, 288],
  [722, 258],
];

// oxfmt-ignore
const fromTheWest: GroundPath = [
  [55, 958], [67, 876], [86, 828], [122, 795], [171, 771], [214, 747], [244, 697], [257, 649], [269, 616],
  [300, 591], [342, 575], [391, 559], [440, 550], [489, 543], [531, 527], [562, 510], [593, 491],
  ...lastStretch,
];

// oxfmt-ignore
const fromTheEast: GroundPath = [
  [1279, 940], [1244, 900], [1201, 851], [1158, 811], [1115, 770], [1060, 737], [1005, 713], [950, 688],
  [895, 664], [846, 631], [810, 582], [761, 533], [700, 501], [666, 486], ...lastStretch,
];

/**
 * Houses and the rockfall name stands by col and row, so each such pair has to be found in
 * `stands`. The sortie reverses a copy, because reversing in place would turn the shared stretch
 * itself round.
 */
export const pondMap: RoadMap = {
  id: 'pond',
  iso: { num: 3, den: 4 },
  lift: 0,
  roads: [fromTheWest, fromTheEast],
  door: { x: 55, y: 719 },
  crystal: { x: 753, y: 168 },
  stands: [
    { col: 0, row: 0, x: 543, y: 464 },
    { col: 1, row: 0, x: 600, y: 424 },
    { col: 2, row: 0, x: 653, y: 467 },
    { col: 3, row: 0, x: 721, y: 422 },
    { col: 0, row: 1, x: 794, y: 308 },
    { col: 1, row: 1, x: 879, y: 349 },
    { col: 0, row: 2, x: 1043, y: 442 },
    { col: 1, row: 2, x: 1140, y: 411 },
    { col: 2, row: 2, x: 1147, y: 472 },
    { col: 0, row: 3, x: 398, y: 307 },
    { col: 1, row: 3, x: 1100, y: 153 },
    { col: 2, row: 3, x: 630, y: 591 },
    { col: 3, row: 3, x: 814, y: 174 },
  ],
  reach: 60,
  rangeK: 45,
  orlenHome: { x: 800, y: 333 },
  orlenFetches: true,
  houses: [
    {
      kind: 'work',
      stand: { col: 0, row: 3 },
      makes: 'fish',
      choices: ['fish'],
      classPct: { cls: 'aquatic', pct: 25 },
    },
    { kind: 'work', stand: { col: 1, row: 3 }, makes: 'stone', choices: ['stone'] },
    { kind: 'work', stand: { col: 2, row: 3 }, makes: 'food' },
    { kind: 'road', stand: { col: 3, row: 3 }, makes: 'fish', forge: true },
  ],
  sortie: [...lastStretch].reverse(),
  rockfall: { stand: { col: 2, row: 2 }, stone: 80, pct: 25, stunTicks: 40, wardPct: 50 },
};
