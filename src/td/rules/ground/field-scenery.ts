// What stands on the plain fields besides the Watch: trees, cottages, the dais and the totem plots.
// All points are screen points. The views draw them and the walk area keeps the hero out of them.
import { groundById } from '../../content/grounds.ts';

export type ScreenPoint = { readonly x: number; readonly y: number };

export type BackdropTree = ScreenPoint & { readonly key: string; readonly scale: number };

export type Cottage = ScreenPoint & {
  readonly key: string;
  readonly scale: number;
  /** The picture's size before scaling. */
  readonly w: number;
  readonly h: number;
  readonly far?: boolean;
  readonly flip?: boolean;
  /** Where the chimney smokes, as shares of the picture's size. */
  readonly flue: ScreenPoint;
};

const treeKeys = ['tree_c', 'tree_e', 'tree_a', 'tree_b', 'tree_c', 'tree_a'] as const;

/** The row of trees behind the village. */
export const villageTrees: readonly BackdropTree[] = Array.from({ length: 33 }, (_, n) => {
  const key = treeKeys[(n + 1) % treeKeys.length]!;
  return {
    key,
    x: -1200 + 110 * n,
    y: 132 + ((37 * n) % 56),
    scale: (key === 'tree_b' ? 0.5 : 0.32) + 0.02 * (n % 3),
  };
});

/** The village's berry trees: three of their own, and one beside every fourth tree of the backdrop. */
export const villageTreeSpots: readonly ScreenPoint[] = [
  { x: 232, y: 328 },
  { x: 985, y: 205 },
  { x: 1010, y: 430 },
  ...villageTrees.flatMap((tree, n) => (n % 4 === 1 ? [{ x: tree.x + 40, y: 196 + ((13 * n) % 12) }] : [])),
]
  .filter((spot) => spot.x >= 190 && spot.x <= 1070)
  .sort((a, b) => a.x - b.x);

export const villageCottages: readonly Cottage[] = [
  {
    key: 'cottage_7',
    x: 1020,
    y: 330,
    scale: 0.24,
    w: 526,
    h: 470,
    far: true,
    flip: true,
    flue: { x: 0.325, y: 0.105 },
  },
  { key: 'cottage_5', x: 116, y: 416, scale: 0.3, w: 1119, h: 700, flue: { x: 0.255, y: 0.125 } },
  {
    key: 'cottage_6',
    x: 1218,
    y: 450,
    scale: 0.41,
    w: 1012,
    h: 700,
    flip: true,
    flue: { x: 0.252, y: 0.155 },
  },
];

const square = groundById('village').stands;

/** One berry tree, at the shoulder of the square's first stand. */
export const arenaTreeSpots: readonly ScreenPoint[] = square
  .slice(0, 1)
  .map((stand) => ({ x: stand.x - 24, y: stand.y + 12 }));

const frontRow = square.filter((stand) => stand.row === Math.max(...square.map(({ row }) => row)));

/** The gaps in front of the square's last row, between neighbouring stands. */
export const standGapSpots: readonly ScreenPoint[] = frontRow.slice(1).map((stand, i) => {
  const left = frontRow[i]!;
  return { x: (left.x + stand.x) / 2, y: stand.y + 66 * stand.scale };
});

export const groveDaisSpot: ScreenPoint = { x: 860, y: 250 };

export const groveTreeSpots: readonly ScreenPoint[] = [{ x: 320, y: 355 }];

export const fieldTotemSpots: readonly ScreenPoint[] = [481, 613, 745, 877].map((x) => ({ x, y: 442 }));
