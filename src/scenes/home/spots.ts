// Where everything stands in the square, in units of the village's painting. The painting covers the canvas, so what
// stands near its rim moves inwards when the canvas cuts the rim off.
import { DAIS_STUMPS, daisCrystalSpot } from '../shared/village-backdrop.ts';

export interface Point {
  x: number;
  y: number;
}

/** What of the painting is on the canvas. */
export interface Visible {
  x0: number;
  y0: number;
  x1: number;
  y1: number;
}

export interface FigureSpot extends Point {
  scale: number;
  /** 1 looks to the right. */
  facing: 1 | -1;
}

export const squareDepth = {
  dais: 1,
  crystal: 2,
  house: 3,
  motes: 7,
  prop: 8,
  lookout: 9,
  doorway: 9.5,
  fireflies: 10,
  sign: 11,
  figure: 12,

  tip: 14,
  bubble: 30,
} as const;

export const daisSpot = { x: 750, y: 584, w: 430, anchor: { x: 546 / 1100, y: 147 / 457 } } as const;
export const fireflyArea = { x: 380, y: 437, w: 720, h: 150 } as const;

export const speakerSpots = {
  captain: { x: DAIS_STUMPS[0].x, y: DAIS_STUMPS[0].y + 3, scale: 0.1, facing: 1 },
  shaman: { x: 940, y: 375, scale: 0.088, facing: -1 },
} as const satisfies Record<string, FigureSpot>;

export type Speaker = keyof typeof speakerSpots;

export const keeperSpots = {
  mint: { member: 'fernanda', x: 178, y: 497, scale: 0.1, facing: 1 },
  wardrobe: { member: 'gale', x: 1142, y: 453, scale: 0.084, facing: -1 },
  shop: { member: 'crumb', x: 1392, y: 500, scale: 0.1, facing: -1 },
} as const satisfies Record<string, FigureSpot & { member: string }>;

export type KeptDoor = keyof typeof keeperSpots;

export interface LookoutSpot extends FigureSpot {
  slug: string;
  /** How far to the right it walks and back. */
  patrols?: number;
  floats?: boolean;
}

export const lookoutSpots: readonly LookoutSpot[] = [
  { slug: 'treant', x: 120, y: 580, scale: 0.11, facing: -1 },
  { slug: 'gray-wolf', x: 200, y: 660, scale: 0.114, facing: -1, patrols: 160 },
  { slug: 'forest-slime-fighter', x: 1000, y: 607, scale: 0.08, facing: 1, floats: true },
  { slug: 'forest-slime-flower', x: 1290, y: 650, scale: 0.104, facing: 1 },
];

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));

/** `margin` is kept from the sides. */
export const inView = ({ x0, y0, x1, y1 }: Visible, { x, y }: Point, margin: number): Point => ({
  x: clamp(x, x0 + margin, x1 - margin),
  y: clamp(y, y0 + 90, y1 - 45),
});

/** Over the crystal, or beside it where the canvas leaves no room there. */
export function crystalLabelSpot({ y0 }: Visible): Point {
  const { x, y } = daisCrystalSpot;
  return y - 188 - 54 >= y0 + 10 ? { x, y: y - 188 } : { x: x + 156, y: y - 76.5 };
}

/** Who keeps each door. The captain cannot stand in two places, so somebody who is free stands in for him. */
export function chooseKeepers<Member extends { id: string; name: string }>(
  roster: readonly Member[],
  captainName: string,
): [KeptDoor, Member][] {
  const rows = Object.entries(keeperSpots) as [KeptDoor, { member: string }][];
  const others = roster.filter(({ name }) => name !== captainName);
  const free = others.filter(({ id }) => !rows.some(([, { member }]) => member === id));
  return rows.flatMap(([door, { member }]) => {
    const keeper = others.find(({ id }) => id === member) ?? free.shift();
    return keeper ? [[door, keeper]] : [];
  });
}

/** Places of the medals in the upper right corner, from its own outwards; what has no room opens a second row. */
export function cornerRow(
  count: number,
  corner: Point,
  { step, gap }: { step: number; gap: number },
): Point[] {
  const inFirstRow = Math.max(2, 1 + Math.floor((corner.x - 830) / step));
  return Array.from({ length: count }, (_, n) =>
    n < inFirstRow
      ? { x: corner.x - n * step, y: corner.y }
      : { x: corner.x - (n - inFirstRow + 1) * step, y: corner.y + gap },
  );
}
