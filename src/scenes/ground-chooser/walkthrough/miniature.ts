// Each ground in small, as the walkthrough shows it. Places are given in the pixels of the ground's painting.
import type { TeamGround } from '../../../net/team/teams.ts';
import { coliseumIso, coliseumRoads } from '../../../td/content/maps/coliseum.ts';

export interface Point {
  x: number;
  y: number;
}

export interface Miniature {
  picture: string;
  window: { x: number; y: number; w: number };
  /** Where the wave counter hangs, as a share of the width. */
  counter: number;
  crystal: Point & { h: number };
  /** With a dais the Watch stands on stumps, without one on hexagons. */
  dais?: Point & { w: number };
  stands: readonly Point[];
  creatureScale: number;
  slimeScale: number;
  /** 1 looks to the right. */
  facing: 1 | -1;
  roads: readonly (readonly Point[])[];
  /** What takes their place in the lower picture of a small screen. */
  low: Pick<Miniature, 'window' | 'counter'>;
}

const straight = (y: number, end: number): Point[] => [2100, end].map((x) => ({ x, y }));

export const miniatures: Readonly<Record<TeamGround, Miniature>> = {
  clearing: {
    picture: 'grove_bg',
    window: { x: 380, y: 676, w: 1600 },
    counter: 0.3,
    crystal: { x: 547, y: 1085, h: 343 },
    dais: { x: 547, y: 1221, w: 300 },
    stands: [1121, 1347, 1572].map((x) => ({ x, y: 857 })),
    creatureScale: 0.15,
    slimeScale: 0.2295,
    facing: 1,
    roads: [straight(1110, 640), straight(1150, 640), straight(1185, 650)],
    low: { window: { x: 380, y: 720, w: 1600 }, counter: 0.3 },
  },
  coliseum: {
    picture: 'coliseum_bg',
    window: { x: 660, y: 410, w: 1800 },
    counter: 0.5,
    crystal: { x: 1928, y: 1071, h: 255 },
    stands: [990, 1290, 1590].map((x) => ({ x, y: 704 })),
    creatureScale: 0.1333,
    slimeScale: 0.24,
    facing: -1,
    roads: coliseumRoads.map((road) =>
      road.map(([x, y]) => ({ x: 2 * x, y: (2 * y * coliseumIso.num) / coliseumIso.den })),
    ),
    // Both roads and the Watch only just fit.
    low: { window: { x: 560, y: 568, w: 1900 }, counter: 0.72 },
  },
};

/**
 * The roads as far as they are seen, in a picture that shows `h` pixels of the painting from top to bottom. Whoever walks
 * there needs room beside them and above.
 */
export function roadsInPicture({ window, roads }: Miniature, h: number): (readonly Point[])[] {
  const { x: left, y: top, w } = window;
  const isInside = ({ x, y }: Point): boolean =>
    x >= left + 60 && x <= left + w - 60 && y >= top + 110 && y <= top + h;
  return roads.map((road) => roadWithin(road, isInside)).filter(({ length }) => length > 1);
}

/** The first stretch of a road that is inside, beginning at the edge. A road that never is inside stays whole. */
export function roadWithin(road: readonly Point[], isInside: (point: Point) => boolean): readonly Point[] {
  const first = road.findIndex(isInside);
  if (first < 0) return road;
  const rest = road.slice(first);
  const leaves = rest.findIndex((point) => !isInside(point));
  const stretch = leaves < 0 ? rest : rest.slice(0, leaves);
  const [from, to] = [road[first - 1], rest[0]!];
  if (!from) return stretch;
  const steps = Array.from({ length: 20 }, (_, n) => ({
    x: from.x + ((to.x - from.x) * n) / 20,
    y: from.y + ((to.y - from.y) * n) / 20,
  }));
  return [...steps.filter(isInside).slice(0, 1), ...stretch];
}
