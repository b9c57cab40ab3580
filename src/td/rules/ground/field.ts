// The plain field: its units, and the area in which the hero walks.
// Field units: x grows from the crystal (about -100) to the forest, a stand being 100 wide; y is depth.
// The walk area in force is one setting for the whole module. A match keeps the area it was made with
// and puts it in force for each of its ticks.
import { groundById, standBox } from '../../content/grounds.ts';
import { hollowNight } from '../../content/night-lights.ts';
import {
  arenaTreeSpots,
  groveDaisSpot,
  groveTreeSpots,
  standGapSpots,
  villageCottages,
  villageTrees,
  villageTreeSpots,
  type ScreenPoint,
} from './field-scenery.ts';

export const fieldFrame = { boardLeft: 475, colPx: 110, fieldTop: 262, fieldScale: 438 / 300 } as const;
export const fieldGrid = { cols: 4, rows: 2 } as const;
export const crystalFieldX = -100;
export const fieldEndX = fieldGrid.cols * 100 + 150;
/** How far a hero gets in a tick; walking across both axes, on each of them. */
export const heroStep = 20;
export const heroDiagonalStep = 14;

/** The nearest edge of the field, where no walker may pass. */
export const walkBottomY = 300;

export type FieldPoint = { x: number; y: number };
export type FieldBox = { readonly x0: number; readonly x1: number; readonly y0: number; readonly y1: number };
type StandSpot = ScreenPoint & { readonly scale?: number };

// --- Screen and field -------------------------------------------------------------------------------

export function fieldToScreen(x: number, y: number): FieldPoint {
  return {
    x: Math.round((x * fieldFrame.colPx) / 100) + fieldFrame.boardLeft,
    y: Math.round((y * 438) / 300) + fieldFrame.fieldTop,
  };
}

export function screenToField(sx: number, sy: number): FieldPoint {
  return {
    x: Math.round(((sx - fieldFrame.boardLeft) / fieldFrame.colPx) * 100),
    y: Math.round((sy - fieldFrame.fieldTop) / fieldFrame.fieldScale),
  };
}

/** The field box of something drawn at a screen point; its foot lies 30 above where a walker's would. */
export function fieldBox(sx: number, sy: number, halfWidth: number, above: number, below = 6): FieldBox {
  const back = screenToField(sx - halfWidth, sy - above - 30);
  const front = screenToField(sx + halfWidth, sy + below - 30);
  return { x0: back.x, x1: front.x, y0: back.y, y1: front.y };
}

function boxOfStand({ x, y, scale = 1 }: StandSpot, margin: number): FieldBox {
  const height = (standBox.above + standBox.below) * scale;
  return fieldBox(x, y + standBox.below * scale, standBox.halfW * scale + margin, height);
}

function isInside(box: FieldBox, x: number, y: number): boolean {
  return x > box.x0 && x < box.x1 && y > box.y0 && y < box.y1;
}

// --- The walk area of each kind of ground -----------------------------------------------------------

export type WalkArea = {
  readonly crystalShiftX: number;
  /** The leftmost x a monster reaches. */
  readonly fieldStartX: number;
  readonly fieldEnd: number;
  readonly laneShift: number;
  readonly blockers: readonly FieldBox[];
  readonly treeSpots: readonly ScreenPoint[];
  readonly treeSpotsField: readonly FieldPoint[];
  readonly heroStart: FieldPoint;
  readonly walkFromX: number;
  /** Absent where the hero may walk to the field's end. */
  readonly walkToX?: number;
  readonly walkTopY: number;
};

type AreaPlan = Partial<Omit<WalkArea, 'treeSpotsField'>>;

function areaFrom(plan: AreaPlan): WalkArea {
  const treeSpots = plan.treeSpots ?? [];
  return {
    crystalShiftX: 0,
    fieldStartX: 0,
    fieldEnd: fieldEndX,
    laneShift: 0,
    blockers: [],
    heroStart: { x: 150, y: 90 },
    walkFromX: -260,
    walkTopY: screenToField(0, 150).y,
    ...plan,
    treeSpots,
    treeSpotsField: treeSpots.map((spot) => screenToField(spot.x, spot.y)),
  };
}

function villageArea(): WalkArea {
  return areaFrom({
    treeSpots: villageTreeSpots,
    blockers: [
      fieldBox(268, 296, 88, 92),
      fieldBox(104, 336, 102, 104),
      fieldBox(132, 476, 110, 112),
      fieldBox(382, 232, 42, 48),
      fieldBox(138, 572, 9, 11),
      fieldBox(238, 630, 9, 11),
      ...villageTreeSpots.map(({ x, y }) => fieldBox(x, y, 17, 13)),
      ...villageTrees.map(({ x, y, scale }) => fieldBox(x, y, (22 * scale) / 0.32, 22, 4)),
    ],
  });
}

/** The arena and the grove share the crystal's place and where the hero starts and may go. */
const leftwardField: AreaPlan = {
  crystalShiftX: -140,
  fieldStartX: -160,
  heroStart: { x: -60, y: 160 },
  walkFromX: -380,
  walkToX: 600,
};

function arenaArea(): WalkArea {
  return areaFrom({
    ...leftwardField,
    treeSpots: arenaTreeSpots,
    blockers: [
      ...standGapSpots.map(({ x, y }) => fieldBox(x, y + 12, 20, 18, 3)),
      ...arenaTreeSpots.map(({ x, y }) => fieldBox(x, y, 17, 13)),
      ...groundById('village').stands.map((stand) => boxOfStand(stand, 0)),
      ...villageCottages.map(({ x, y, w, h, scale }) => fieldBox(x, y, w * scale * 0.47, h * scale)),
      { x0: -100000, x1: 100000, y0: -100000, y1: -8 },
    ],
  });
}

function groveArea(stands: readonly StandSpot[] = groundById('grove').stands): WalkArea {
  const bush = (x: number, y: number, halfWidth: number, above: number): FieldBox =>
    fieldBox(x, y, halfWidth + 18, above, 16);
  return areaFrom({
    ...leftwardField,
    fieldEnd: fieldEndX + 290,
    walkTopY: screenToField(0, 250).y,
    treeSpots: groveTreeSpots,
    blockers: [
      ...stands.map((stand) => boxOfStand(stand, 18)),
      fieldBox(groveDaisSpot.x, groveDaisSpot.y, 14, 14),
      ...groveTreeSpots.map(({ x, y }) => bush(x, y, 24, 16)),
      bush(82, 345, 163, 260),
      bush(-45, 355, 65, 55),
      bush(230, 310, 30, 50),
      bush(1060, 300, 80, 145),
      bush(1150, 370, 100, 100),
      bush(1315, 345, 75, 290),
      bush(1140, 415, 45, 55),
      bush(1315, 475, 45, 45),
    ],
  });
}

function stopArea(top = 470, stands: readonly StandSpot[] = []): WalkArea {
  return areaFrom({
    laneShift: 30,
    heroStart: { x: 120, y: 250 },
    walkFromX: -240,
    walkToX: 620,
    walkTopY: screenToField(0, top - 4).y,
    treeSpots: [
      { x: -197, y: 142 },
      { x: 517, y: 130 },
    ],
    blockers: stands.map((stand) => boxOfStand(stand, 0)),
  });
}

/** `top` is the screen y of the highest row of stands; only the story stops and the grove read the rest. */
function areaOf(kind: string, top?: number, stands?: readonly StandSpot[]): WalkArea {
  if (kind === 'arena') return arenaArea();
  if (kind === 'grove') return groveArea(stands);
  if (kind === 'stop') return stopArea(top, stands);
  if (kind === 'coliseum') return areaFrom({});
  return villageArea();
}

// --- The area in force ------------------------------------------------------------------------------

let area = areaOf('village');

export function setWalkArea(kind: string, top?: number, stands?: readonly StandSpot[]): void {
  area = areaOf(kind, top, stands);
}

export function currentWalkArea(): WalkArea {
  return area;
}

/** Puts an area in force and returns the one it replaces, so that the caller can put that back. */
export function swapWalkArea(next: WalkArea): WalkArea {
  const previous = area;
  area = next;
  return previous;
}

export const fieldEnd = (): number => area.fieldEnd;
export const fieldStartX = (): number => area.fieldStartX;
export const crystalShiftX = (): number => area.crystalShiftX;
export const walkTopY = (): number => area.walkTopY;
export const treeSpots = (): readonly ScreenPoint[] => area.treeSpots;
export const treeSpotsField = (): readonly FieldPoint[] => area.treeSpotsField;

export const laneY = (lane: number): number => 175 + 23 * lane + area.laneShift;

export function clampWalkX(x: number): number {
  return Math.max(area.walkFromX, Math.min(area.walkToX ?? area.fieldEnd, x));
}

export function clampWalkY(y: number): number {
  return Math.max(area.walkTopY, Math.min(walkBottomY, y));
}

// --- Walking ----------------------------------------------------------------------------------------

export function crystalBox(): FieldBox {
  const { crystalShiftX: dx, laneShift: dy } = area;
  return { x0: -160 + dx, x1: -40 + dx, y0: 191 + dy, y1: 243 + dy };
}

export function isWalkBlocked(x: number, y: number): boolean {
  return isInside(crystalBox(), x, y) || area.blockers.some((box) => isInside(box, x, y));
}

/** Moves toward a point along the free axes: x first, then y from wherever x ended. */
export function slideMove(
  x: number,
  y: number,
  toX: number,
  toY: number,
  extra: readonly FieldBox[] = [],
): FieldPoint {
  const blocked = (px: number, py: number): boolean =>
    isWalkBlocked(px, py) || extra.some((box) => isInside(box, px, py));
  const nextX = blocked(toX, y) ? x : toX;
  const nextY = blocked(nextX, toY) ? y : toY;
  return { x: nextX, y: nextY };
}

const hollowTorches = hollowNight.torches.map(({ x, y }) => fieldBox(x, y, 20, 10, 6));
const noBoxes: readonly FieldBox[] = [];

/** The night event's braziers stand in the hero's way; on other nights torches do not. */
export function torchBlockers(board: { readonly event?: string | undefined }): readonly FieldBox[] {
  return board.event === 'hollow' ? hollowTorches : noBoxes;
}

/** The first ripe berry tree within arm's length of a field point, or -1. */
export function treeInReach(
  board: { readonly trees: readonly { readonly ripe: number }[] },
  x: number,
  y: number,
): number {
  return area.treeSpotsField.findIndex((spot, i) => {
    if ((board.trees[i]?.ripe ?? 0) <= 0) return false;
    const dx = (spot.x - x) * 1.1;
    const dy = ((spot.y - y) * 438) / 300 - 30;
    return dx * dx + dy * dy <= 9025;
  });
}
