// Where things are on the road maps.
//
// Monsters walk by progress: from 550, where the forest enters, down to 0 beside the crystal, and below 0 only on
// a road that leads on past it. Every road is cut into samples, one whole point for each step of progress, so that
// a monster is in the same place on every machine. Only what is drawn goes between the samples.
import { coliseumMap } from './maps/coliseum.ts';
import type { GroundPath, RoadMap, ScreenPoint } from './road-maps.ts';

/** The progress at which the forest enters a road. */
const lastSample = 550;

/** A point of the ground seen from above. */
export type GroundPoint = { x: number; y: number };

/** x and y of each sample in turn. */
type Samples = Int32Array;

export function toScreenY(map: RoadMap, groundY: number): number {
  return (groundY * map.iso.num) / map.iso.den;
}

export function toGroundY(map: RoadMap, screenY: number): number {
  return Math.round((screenY * map.iso.den) / map.iso.num);
}

export function standGroundPoint(map: RoadMap, stand: ScreenPoint): GroundPoint {
  return { x: stand.x, y: toGroundY(map, stand.y + map.lift) };
}

export function orlenHomePoint(map: RoadMap): GroundPoint {
  return { x: map.orlenHome.x, y: toGroundY(map, map.orlenHome.y) };
}

/** How far a creature with this range reaches on the map, in ground units. */
export function reachAt(map: RoadMap, range: number): number {
  return map.reach + Math.floor((range * map.rangeK) / 100);
}

export function inCircle(x1: number, y1: number, x2: number, y2: number, r: number): boolean {
  const dx = x1 - x2;
  const dy = y1 - y2;
  return dx * dx + dy * dy <= r * r;
}

// Roads

export function roadCount(map: RoadMap): number {
  return map.roads.length;
}

/** The road of a lane. Any lane number names one. */
export function roadIndex(map: RoadMap, lane: number): number {
  const count = roadCount(map);
  return ((Math.floor(lane) % count) + count) % count;
}

/** Each road's samples, 0 to 550. */
export const roadSamples = oncePerMap((map) =>
  map.roads.map((road) => {
    const length = pathLength(road);
    return samplePath(road, lastSample, (index) => (length * (lastSample - index)) / lastSample);
  }),
);

/** Where a monster stands, in whole ground units. */
export function roadPoint(map: RoadMap, lane: number, progress: number): GroundPoint {
  return escapePoint(map, lane, progress) ?? sampleAt(samplesOfLane(map, lane), progress);
}

/** Where a monster is drawn: on the picture, between two samples. */
export function roadPointAt(map: RoadMap, lane: number, progress: number): GroundPoint {
  const way = progress < 0 && isEscapeRoad(map, lane) ? escapePath(map) : undefined;
  const point = way ? pointBetween(way, -progress) : pointBetween(samplesOfLane(map, lane), progress);
  return { x: point.x, y: toScreenY(map, point.y) };
}

/** Which way somebody walking toward the crystal looks: 1 to the right, -1 to the left. */
export function walkFacing(map: RoadMap, lane: number, progress: number): 1 | -1 {
  const here = roadPoint(map, lane, progress);
  const behind = roadPoint(map, lane, progress + 4);
  if (here.x === behind.x) return map.crystal.x < here.x ? -1 : 1;
  return here.x < behind.x ? -1 : 1;
}

export const averageRoadLength = oncePerMap((map) =>
  Math.round(map.roads.reduce((sum, road) => sum + pathLength(road), 0) / roadCount(map)),
);

/** The ground units in so many steps of progress. */
export function progressPixels(map: RoadMap, progress: number): number {
  return Math.floor((progress * averageRoadLength(map)) / lastSample);
}

// Past the crystal

/** The samples of the way on past the crystal, as far apart as those of the road it continues. */
export const escapePath = oncePerMap((map): Samples | undefined => {
  if (!map.escape) return undefined;
  const step = pathLength(map.roads[map.escape.road] ?? []) / lastSample;
  const length = pathLength(map.escape.path);
  const steps = Math.max(1, Math.floor(length / step));
  return samplePath(map.escape.path, steps, (index) => Math.min(length, step * index));
});

export function escapeLastIndex(map: RoadMap): number {
  const samples = escapePath(map);
  return samples ? lastIndexOf(samples) : 0;
}

/** Where a monster below progress 0 stands, on the one road that goes on. */
export function escapePoint(map: RoadMap, lane: number, progress: number): GroundPoint | undefined {
  if (progress >= 0 || !isEscapeRoad(map, lane)) return undefined;
  const samples = escapePath(map);
  return samples && sampleAt(samples, -progress);
}

function isEscapeRoad(map: RoadMap, lane: number): boolean {
  return map.escape !== undefined && roadIndex(map, lane) === map.escape.road;
}

// Rubble

/** The progress at which rubble on a road stops monsters; 0 on a road without any. */
export function rubbleStopIndex(map: RoadMap, road: number): number {
  return rubbleStops(map).get(road) ?? 0;
}

/** How many more monsters a wave sends down each road left open. */
export function rubbleSurge(map: RoadMap, wave: number): number {
  const surge = map.rubble?.surge;
  if (!surge || wave <= surge.from) return 0;
  return surge.perRoad + Math.floor((wave - surge.from - 1) / Math.max(1, surge.every));
}

const rubbleStops = oncePerMap((map) => {
  const stops = new Map<number, number>();
  for (const { road, at } of map.rubble?.roads ?? []) {
    if (stops.has(road)) continue;
    const samples = samplesOfLane(map, road);
    const points = Array.from({ length: lastSample + 1 }, (_, index) => sampleAt(samples, index));
    stops.set(road, nearestIndex(points, { x: at.x, y: toGroundY(map, at.y) }));
  }
  return stops;
});

// The walkers' way out of the village

/** From the houses along the sortie to the road, and up the road to the forest. */
export const sortieRoute = oncePerMap((map): GroundPath => {
  const sortie = map.sortie ?? [];
  const end = sortie.at(-1);
  if (!end) return sortie;
  const road = map.roads[map.sortieRoad ?? 0] ?? [];
  const joint = nearestIndex(road.map(toPoint), toPoint(end));
  return [...sortie, ...road.slice(0, joint).reverse()];
});

/** A sample for each whole unit of the route. */
export const sortieSamples = oncePerMap((map): Samples => {
  const route = sortieRoute(map);
  if (route.length < 2) return new Int32Array(2);
  return samplePath(route, Math.floor(pathLength(route)), (index) => index);
});

export function sortieLastIndex(map: RoadMap): number {
  return lastIndexOf(sortieSamples(map));
}

/** The length of the sortie alone, without the road. */
export function sortieLength(map: RoadMap): number {
  return Math.floor(pathLength(map.sortie ?? []));
}

export function sortiePoint(map: RoadMap, distance: number): GroundPoint {
  return sampleAt(sortieSamples(map), distance);
}

/** The point of the route between the samples, for drawing: still on the ground, not on the picture. */
export function sortieDrawPoint(map: RoadMap, distance: number): GroundPoint {
  const route = sortieRoute(map);
  return pointAlong(route, distancesAlong(route), Math.max(0, distance));
}

// The Coliseum

export const coliseumRoadCount = roadCount(coliseumMap);
export const coliseumRoadPoint = (lane: number, progress: number) => roadPoint(coliseumMap, lane, progress);
export const coliseumStandPoint = (stand: ScreenPoint) => standGroundPoint(coliseumMap, stand);
export const coliseumReach = (range: number) => reachAt(coliseumMap, range);

// Cutting a path into samples. Replays rest on this arithmetic to the last bit.

function samplePath(path: GroundPath, last: number, distanceOf: (index: number) => number): Samples {
  const distances = distancesAlong(path);
  const samples = new Int32Array(2 * (last + 1));
  for (let index = 0; index <= last; index++) {
    const { x, y } = pointAlong(path, distances, distanceOf(index));
    samples[2 * index] = Math.round(x);
    samples[2 * index + 1] = Math.round(y);
  }
  return samples;
}

/** How far from the start each point of the path lies. */
function distancesAlong(path: GroundPath): number[] {
  let distance = 0;
  return path.map(([x, y], index) => {
    const [fromX, fromY] = path[index - 1] ?? [x, y];
    const dx = x - fromX;
    const dy = y - fromY;
    distance += Math.sqrt(dx * dx + dy * dy);
    return distance;
  });
}

function pathLength(path: GroundPath): number {
  return distancesAlong(path).at(-1) ?? 0;
}

/** The point so far along the path. A distance that ends on a corner still belongs to the segment before it. */
function pointAlong(path: GroundPath, distances: readonly number[], distance: number): GroundPoint {
  if (path.length < 2) return toPoint(path[0] ?? [0, 0]);
  let end = 1;
  while (end < path.length - 1 && distances[end]! < distance) end++;
  const [fromX, fromY] = path[end - 1]!;
  const [toX, toY] = path[end]!;
  const before = distances[end - 1]!;
  const length = distances[end]! - before;
  const share = length > 0 ? Math.min(1, (distance - before) / length) : 0;
  return { x: fromX + (toX - fromX) * share, y: fromY + (toY - fromY) * share };
}

// Reading samples

function samplesOfLane(map: RoadMap, lane: number): Samples {
  return roadSamples(map)[roadIndex(map, lane)]!;
}

function lastIndexOf(samples: Samples): number {
  return samples.length / 2 - 1;
}

function sampleAt(samples: Samples, position: number): GroundPoint {
  const index = clamp(Math.floor(position), 0, lastIndexOf(samples));
  return { x: samples[2 * index]!, y: samples[2 * index + 1]! };
}

function pointBetween(samples: Samples, position: number): GroundPoint {
  const index = clamp(Math.floor(position), 0, lastIndexOf(samples));
  const from = sampleAt(samples, index);
  const to = sampleAt(samples, index + 1);
  const share = clamp(position - index, 0, 1);
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
}

function toPoint([x, y]: GroundPath[number]): GroundPoint {
  return { x, y };
}

/** Which of the points lies nearest to the target; the first of them where several do. */
function nearestIndex(points: readonly GroundPoint[], target: GroundPoint): number {
  const squares = points.map(({ x, y }) => (x - target.x) * (x - target.x) + (y - target.y) * (y - target.y));
  return squares.indexOf(Math.min(...squares));
}

function clamp(value: number, low: number, high: number): number {
  return Math.min(high, Math.max(low, value));
}

/** Works something out for a map when it is first asked for, and keeps it. Nobody may write into it. */
function oncePerMap<T>(workOut: (map: RoadMap) => T): (map: RoadMap) => T {
  const kept = new Map<RoadMap, T>();
  return (map) => {
    if (!kept.has(map)) kept.set(map, workOut(map));
    return kept.get(map) as T;
  };
}
