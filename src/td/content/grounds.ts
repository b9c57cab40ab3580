// Where the Watch stands in a fight: the stands of each ground, and which of them touch.
import { translate } from '../../i18n/translate.ts';
import type { Slot } from './creature.ts';
import { frozen } from './frozen.ts';
import { coliseumMap } from './maps/coliseum.ts';
import { denMap } from './maps/den.ts';
import { earthMap } from './maps/earth.ts';
import { mineMap } from './maps/mine.ts';
import { passMap } from './maps/pass.ts';
import { peakMap } from './maps/peak.ts';
import { pondMap } from './maps/pond.ts';
import { ruinsMap } from './maps/ruins.ts';
import type { MapStand, RoadMap, ScreenPoint, StandPlace } from './road-maps.ts';
import { standGroundPoint } from './roads.ts';

export interface Stand extends MapStand {
  /** Of the stand's picture and of the creature on it. */
  readonly scale: number;
}

interface GroundPlan {
  readonly id: string;
  readonly name: string;
  /** The picture of a stand. */
  readonly art: 'stand_stump' | 'hex_tile' | 'stand_ice' | 'stand_stone' | 'stand_cave';
  /** How far apart two stands may lie and still touch. */
  readonly reach: number;
  /** How many totems may stand here; 4 when absent. */
  readonly totemPlots?: number;
  readonly stands: readonly Stand[];
  /** From the picture to the ground, where the two differ. */
  readonly ground?: (stand: ScreenPoint) => ScreenPoint;
  /** The fight goes by the stands as they are drawn, not by their columns and rows. */
  readonly asDrawn?: boolean;
}

export interface Ground extends GroundPlan {
  readonly links: readonly StandLink[];
  /** For each stand, at its `standBit`, the bits of the stands it touches. */
  readonly wired: readonly number[];
  /** The hexagon of each stand, in which formations are found. Every group of touching stands starts at 0, 0. */
  readonly axial: readonly AxialCell[];
}

/** Two stands that touch, by their places in the list; `slot` says where b lies, seen from a. */
export interface StandLink {
  readonly a: number;
  readonly b: number;
  readonly slot: Slot;
}

export interface AxialCell {
  readonly q: number;
  readonly r: number;
}

/**
 * The six facings of a stand, each named after the part of a creature that points there: 0 is to the right,
 * 90 up. Of two facings that are equally near, the earlier one counts.
 */
export const slotFacings = [
  { slot: 'mouth', angle: 0 },
  { slot: 'horn', angle: 60 },
  { slot: 'ears', angle: 120 },
  { slot: 'tail', angle: 180 },
  { slot: 'back', angle: 240 },
  { slot: 'eyes', angle: 300 },
] as const satisfies readonly { slot: Slot; angle: number }[];

/** From a hexagon to its neighbour in each facing. */
export const slotSteps: Readonly<Record<Slot, AxialCell>> = {
  mouth: { q: 1, r: 0 },
  horn: { q: 1, r: -1 },
  ears: { q: 0, r: -1 },
  tail: { q: -1, r: 0 },
  back: { q: -1, r: 1 },
  eyes: { q: 0, r: 1 },
};

/** The box round a stand that the hero has to walk around, at scale 1. */
export const standBox = { halfW: 72, above: 14, below: 64 } as const;

// The grounds

export const villageSquare = buildGround({
  id: 'village',
  name: translate('The village square'),
  art: 'stand_stump',
  reach: 130,
  totemPlots: 3,
  stands: [
    ...rowOfStands(4, { row: 0, x: 492, step: 96, y: 318 }),
    ...rowOfStands(4, { row: 1, x: 540, step: 96, y: 384 }),
  ],
});

const groveStep = 132;
/** Pulls the grove's rows, 36 apart on the picture, as far apart as those of even hexagons. */
const groveStretch = (groveStep * Math.sqrt(3)) / 2 / 36;

export const groveGround = buildGround({
  id: 'grove',
  name: translate('The Grove'),
  art: 'stand_stump',
  reach: 170,
  totemPlots: 4,
  stands: [
    ...rowOfStands(3, { row: 0, x: 547, step: groveStep, y: 300, scale: 0.84 }),
    ...rowOfStands(4, { row: 1, x: 481, step: groveStep, y: 336, scale: 0.91 }),
    ...rowOfStands(3, { row: 2, x: 547, step: groveStep, y: 372, scale: 0.98 }),
  ],
  ground: ({ x, y }) => ({ x, y: y * groveStretch }),
  asDrawn: true,
});

export const lessonGround: Ground = { ...groveGround, id: 'lesson', name: translate('The first lesson') };

const mineScale = (row: number) => [0.86, 1.04, 1.16][row] ?? 1;

export const coliseumGround = mapGround(coliseumMap, 'The Coliseum', 'hex_tile', 200, 1);
export const mineGround = mapGround(mineMap, 'Inside the Mountain', 'stand_ice', 170, mineScale);
export const earthGround = mapGround(earthMap, 'The Earth Road', 'stand_stump', 100, 0.8);
export const pondGround = mapGround(pondMap, 'The Pond', 'stand_stump', 145, 0.93);
export const ruinsGround = mapGround(ruinsMap, 'The Ruins', 'stand_stone', 138, 0.7);
export const passGround = mapGround(passMap, 'The High Pass', 'stand_stone', 108, 0.7);
export const peakGround = mapGround(peakMap, 'The Peak', 'stand_stump', 120, 0.85);
export const denGround = mapGround(denMap, 'The Den', 'stand_cave', 117, 0.85);

const stopGrounds = [4, 5, 6, 7, 8].map(buildStopGround);

export const grounds: readonly Ground[] = frozen([
  villageSquare,
  groveGround,
  lessonGround,
  coliseumGround,
  mineGround,
  earthGround,
  pondGround,
  ruinsGround,
  passGround,
  peakGround,
  denGround,
  ...stopGrounds,
]);

const byId = new Map(grounds.map((ground) => [ground.id, ground]));

// Asking a ground

/** The village square stands in for a ground that nobody knows. */
export function groundById(id: string | undefined): Ground {
  return byId.get(id ?? '') ?? villageSquare;
}

/** The ground with so many stands, from 4 to 8. */
export function standGround(count: number): Ground {
  return groundById(`stop${Math.min(8, Math.max(4, count))}`);
}

export function standAt(ground: Ground, col: number, row: number): Stand | undefined {
  return ground.stands.find((stand) => stand.col === col && stand.row === row);
}

export function isWired(ground: Ground, a: StandPlace, b: StandPlace): boolean {
  return ((ground.wired[standBit(a)]! >> standBit(b)) & 1) === 1;
}

export function totemPlots(ground: Ground): number {
  return ground.totemPlots ?? 4;
}

/** The facing on the other side of a stand. */
export function oppositeSlot(slot: Slot): Slot {
  const index = slotFacings.findIndex((facing) => facing.slot === slot);
  return slotFacings[(index + 3) % slotFacings.length]!.slot;
}

/** A stand's place in the wiring, which has room for four columns and four rows. */
export function standBit({ col, row }: StandPlace): number {
  return ((col & 3) << 2) | (row & 3);
}

// Building a ground

/** Finds out which stands touch. */
export function buildGround(plan: GroundPlan): Ground {
  const links = standLinks(plan.stands, plan.reach, plan.ground);
  const wired = Array.from({ length: 16 }, () => 0);
  for (const { a, b } of links) {
    const bitA = standBit(plan.stands[a]!);
    const bitB = standBit(plan.stands[b]!);
    wired[bitA]! |= 1 << bitB;
    wired[bitB]! |= 1 << bitA;
  }
  return { ...plan, links, wired, axial: axialCoords(plan.stands, links) };
}

function mapGround(
  map: RoadMap,
  name: string,
  art: GroundPlan['art'],
  reach: number,
  scale: number | ((row: number) => number),
): Ground {
  return buildGround({
    id: map.id,
    name: translate(name),
    art,
    reach,
    stands: map.stands.map((stand) => ({
      ...stand,
      scale: typeof scale === 'number' ? scale : scale(stand.row),
    })),
    ground: (stand) => standGroundPoint(map, stand),
  });
}

/** Rows of four, the front row full. The rows behind it stand half a step to the left and look smaller. */
export function buildStopGround(count: number): Ground {
  const rows = Math.max(1, Math.ceil(count / 4));
  const stands = Array.from({ length: rows }, (_, row) => {
    const inRow = row === 0 ? count - 4 * (rows - 1) : 4;
    const firstCol = Math.ceil((4 - inRow) / 2);
    const front = row === rows - 1;
    const shift = rows === 1 ? 0 : front ? 26 : -26;
    return rowOfStands(inRow, {
      row,
      firstCol,
      x: 640 + (firstCol - 1.5) * 104 + shift,
      step: 104,
      y: 470 - (rows - 1 - row) * 54,
      scale: front ? 1 : 0.86,
    });
  });
  return buildGround({
    id: `stop${count}`,
    name: translate('A stand of {n}', { n: count }),
    art: 'stand_stone',
    reach: 130,
    stands: stands.flat(),
  });
}

function rowOfStands(
  count: number,
  first: { row: number; firstCol?: number; x: number; step: number; y: number; scale?: number },
): Stand[] {
  const { row, firstCol = 0, x, step, y, scale = 1 } = first;
  return Array.from({ length: count }, (_, index) => ({
    col: firstCol + index,
    row,
    x: x + step * index,
    y,
    scale,
  }));
}

/** Every pair of stands near enough to each other on the ground, the earlier stand first. */
export function standLinks(
  stands: readonly Stand[],
  reach: number,
  toGround: (stand: ScreenPoint) => ScreenPoint = (stand) => stand,
): StandLink[] {
  const points = stands.map((stand) => toGround(stand));
  const links: StandLink[] = [];
  points.forEach((from, a) => {
    points.forEach((to, b) => {
      const dx = to.x - from.x;
      const dy = to.y - from.y;
      if (a >= b || dx * dx + dy * dy > reach * reach) return;
      links.push({ a, b, slot: nearestFacing((Math.atan2(-dy, dx) * 180) / Math.PI) });
    });
  });
  return links;
}

/** The facing nearest to an angle in degrees. */
export function nearestFacing(angle: number): Slot {
  const turnTo = (facing: number) => Math.abs(((((facing - angle) % 360) + 540) % 360) - 180);
  return slotFacings.reduce((nearest, next) => (turnTo(next.angle) < turnTo(nearest.angle) ? next : nearest))
    .slot;
}

/**
 * Lays each group of touching stands out in hexagons, outward from its first stand. Where stands are drawn
 * unevenly, two ways to one stand may disagree; the shorter way holds.
 */
export function axialCoords(stands: readonly Stand[], links: readonly StandLink[]): AxialCell[] {
  const neighbours = stands.map((_, index) =>
    links.flatMap(({ a, b, slot }) => {
      if (a === index) return [{ stand: b, step: slotSteps[slot] }];
      if (b === index) return [{ stand: a, step: slotSteps[oppositeSlot(slot)] }];
      return [];
    }),
  );
  const cells = new Map<number, AxialCell>();
  for (const start of stands.keys()) {
    if (cells.has(start)) continue;
    cells.set(start, { q: 0, r: 0 });
    const reached = [start];
    for (const from of reached) {
      const { q, r } = cells.get(from)!;
      for (const { stand, step } of neighbours[from]!) {
        if (cells.has(stand)) continue;
        cells.set(stand, { q: q + step.q, r: r + step.r });
        reached.push(stand);
      }
    }
  }
  return stands.map((_, index) => cells.get(index)!);
}
