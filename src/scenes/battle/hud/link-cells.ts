// Lays a ground's stands out on a grid of hexagons for the map of links: stands that touch share an edge, and
// groups of stands lie beside one another as they do on the ground.
import { slotSteps, type AxialCell, type Ground } from '../../../td/content/grounds.ts';
import type { ScreenPoint as Point } from '../../../td/content/road-maps.ts';

type Axis = keyof Point;

/** A neighbour, and the step that leads to it. */
interface Way {
  stand: number;
  step: AxialCell;
}

/** The cells of stands that touch, by the stands' places in the ground's list. */
type Group = Map<number, AxialCell>;

/** Everything here is measured in the distance between two neighbouring hexagons. */
const middleOf = ({ q, r }: AxialCell): Point => ({ x: q + r / 2, y: (r * Math.sqrt(3)) / 2 });
const leastGap = 1.3;

const distance = (a: Point, b: Point): number => Math.hypot(a.x - b.x, a.y - b.y);
const sameCell = (a: AxialCell, b: AxialCell): boolean => a.q === b.q && a.r === b.r;
const stepFrom = (cell: AxialCell, step: AxialCell): AxialCell => ({
  q: cell.q + step.q,
  r: cell.r + step.r,
});

const known = new Map<string, readonly Point[]>();

/** The middle of each stand's hexagon of radius `size`, in the order of the stands. */
export function linkMapCells(ground: Ground, size: number): readonly Point[] {
  const key = `${ground.id}:${size}`;
  const w = size * Math.sqrt(3);
  const cells = known.get(key) ?? layOut(ground).map(({ x, y }) => ({ x: x * w, y: y * w }));
  known.set(key, cells);
  return cells;
}

function layOut({ stands, links, ground = (stand) => stand }: Ground): Point[] {
  const onGround = stands.map((stand) => ground(stand));
  const lengths = links.map(({ a, b }) => distance(onGround[a]!, onGround[b]!)).toSorted((a, b) => a - b);
  const unit = lengths[Math.floor(lengths.length / 2)] ?? 1;
  const points = onGround.map(({ x, y }) => ({ x: x / unit, y: y / unit }));
  const ways = stands.map((): Way[] => []);
  for (const { a, b, slot } of links) {
    const step = slotSteps[slot];
    ways[a]!.push({ stand: b, step });
    ways[b]!.push({ stand: a, step: { q: -step.q, r: -step.r } });
  }

  const groups: Group[] = [];
  for (const seed of [...stands.keys()].toSorted((a, b) => ways[b]!.length - ways[a]!.length)) {
    if (!groups.some((group) => group.has(seed))) groups.push(growGroup(seed, ways, points));
  }
  const shapes = groups.map((group) => aroundMiddle([...group.values()].map(middleOf)));
  const places = spreadGroups(
    shapes,
    groups.map((group) => meanOf([...group.keys()].map((stand) => points[stand]!))),
  );
  const placed = moved(shapes, places).flat();
  const order = groups.flatMap((group) => [...group.keys()]);
  return stands.map((_, stand) => placed[order.indexOf(stand)]!);
}

// --- One group ---

/** Outward from the seed. Each stand takes the free cell that honours most of its links, and then the nearest. */
function growGroup(seed: number, ways: readonly Way[][], points: readonly Point[]): Group {
  const group: Group = new Map([[seed, { q: 0, r: 0 }]]);
  // The loop goes on through the stands that it adds.
  for (const [from, cell] of group) {
    for (const { stand } of ways[from]!) {
      if (group.has(stand)) continue;
      const [here, there, middle] = [points[from]!, points[stand]!, middleOf(cell)];
      const wished = { x: middle.x + there.x - here.x, y: middle.y + there.y - here.y };
      const score = (free: AxialCell): number => {
        const honoured = ways[stand]!.filter((way) => {
          const other = group.get(way.stand);
          return other && sameCell(stepFrom(free, way.step), other);
        });
        return 1000 * honoured.length - distance(middleOf(free), wished);
      };
      group.set(
        stand,
        freeCells(group).reduce((best, free) => (score(free) > score(best) ? free : best)),
      );
    }
  }
  return group;
}

function freeCells(group: Group): AxialCell[] {
  const taken = [...group].toSorted(([a], [b]) => a - b).map(([, cell]) => cell);
  const around = taken.flatMap((cell) => Object.values(slotSteps).map((step) => stepFrom(cell, step)));
  return around.filter((cell) => !taken.some((other) => sameCell(cell, other)));
}

function meanOf(points: readonly Point[]): Point {
  const mean = (axis: Axis): number => points.reduce((sum, point) => sum + point[axis], 0) / points.length;
  return { x: mean('x'), y: mean('y') };
}

function aroundMiddle(points: readonly Point[]): Point[] {
  const middle = meanOf(points);
  return points.map(({ x, y }) => ({ x: x - middle.x, y: y - middle.y }));
}

// --- Several groups ---

const moved = (shapes: readonly Point[][], places: readonly Point[]): Point[][] =>
  shapes.map((shape, n) => shape.map(({ x, y }) => ({ x: x + places[n]!.x, y: y + places[n]!.y })));

/** Pulls the groups apart until none touches another, then takes out as much of the empty room as it can. */
function spreadGroups(shapes: readonly Point[][], middles: readonly Point[]): Point[] {
  let stretch = 1;
  const placesFor = (caps: Point): Point[] => {
    const along = (axis: Axis) =>
      closeGaps(
        middles.map((middle) => middle[axis] * stretch),
        caps[axis],
      );
    const ys = along('y');
    return along('x').map((x, n) => ({ x, y: ys[n]! }));
  };
  const isClear = (caps: Point): boolean => keepApart(moved(shapes, placesFor(caps)));

  let caps: Point = { x: Infinity, y: Infinity };
  while (stretch < 4 && !isClear(caps)) stretch += 0.25;
  for (const axis of ['x', 'y', 'x', 'y'] as const) {
    let cap = 0.5;
    while (cap < 40 && !isClear({ ...caps, [axis]: cap })) cap += 0.25;
    caps = { ...caps, [axis]: cap < 40 ? cap : Infinity };
  }
  return placesFor(caps);
}

/** The same order from 0 on, with no gap wider than `cap`; values that nearly agree become one. */
function closeGaps(values: readonly number[], cap: number): number[] {
  const order = [...values.keys()].toSorted((a, b) => values[a]! - values[b]!);
  const closed = values.map(() => 0);
  order.slice(1).forEach((index, n) => {
    const before = order[n]!;
    const gap = values[index]! - values[before]!;
    closed[index] = closed[before]! + (gap < 0.5 ? 0 : Math.min(gap, cap));
  });
  return closed;
}

function keepApart(groups: readonly Point[][]): boolean {
  return groups.every((group, n) => {
    const later = groups.slice(n + 1).flat();
    return group.every((point) => later.every((other) => distance(point, other) >= leastGap));
  });
}
