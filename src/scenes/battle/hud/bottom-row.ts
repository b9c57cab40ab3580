// Where the buttons and trays along the bottom edge stand. All measures are interface units.
import type { HudPoint } from '../points.ts';
import type { HudRect } from './passers.ts';

/** The buttons by what they do. */
export const actions = { horn: 0, berry: 1, shield: 2, rapid: 3, bite: 4, boon: 5, tail: 6 } as const;
export type ActionSlot = (typeof actions)[keyof typeof actions];

/** The key of each button, by slot. */
export const actionKeys = ['SPACE', 'B', 'E', 'R', 'F', 'G', 'C'] as const;

export const trayTabs = ['totems', 'items', 'gear'] as const;
export type TrayTab = (typeof trayTabs)[number];
export type TrayKind = 'totems' | 'items';

/** All that decides where things stand. */
export interface Row {
  w: number;
  h: number;
  inset: number;
  touch: boolean;
  hero: boolean;
  boon: boolean;
  /** The tray that lies open, and how many cards it holds. */
  open: { kind: TrayKind; cards: number } | undefined;
  /** Where a duel's send tray ends on the left, while it shows. */
  sendLeft?: number | undefined;
  /** Trays and tabs end here, where the field needs the corner for itself. */
  end?: number | undefined;
  /** The tabs that show. */
  tabs: Readonly<Record<TrayTab, boolean>>;
}

/** Whether everything stands where it stood, in one fight. */
export function sameRow(one: Row, other: Row): boolean {
  return (
    one.w === other.w &&
    one.h === other.h &&
    one.inset === other.inset &&
    one.sendLeft === other.sendLeft &&
    one.end === other.end &&
    one.open?.kind === other.open?.kind &&
    one.open?.cards === other.open?.cards &&
    trayTabs.every((tab) => one.tabs[tab] === other.tabs[tab])
  );
}

export const biteRadius = { touch: 50, mouse: 30 } as const;
const pouchRadius = 24;
const step = 64;
const rowRoom = 16;
const rowLift = 142;
const clusterGap = 14;

export const buttonRadius = ({ touch }: Pick<Row, 'touch'>): number => (touch ? 32 : 28);
const bottomLine = ({ h, inset }: Pick<Row, 'h' | 'inset'>): number => h - inset - 6;
/** The bite has the corner under the right thumb, and what the hero can do gathers around it. */
export const biteInCorner = ({ touch, hero }: Pick<Row, 'touch' | 'hero'>): boolean => touch && hero;

// --- Under the thumb -------------------------------------------------------------------------------------

export interface ThumbGroup {
  bite: HudPoint;
  horn: HudPoint;
  tail: HudPoint;
  pouch: HudPoint;
  boon: HudPoint;
  left: number;
}

export function thumbGroup(row: Row): ThumbGroup {
  const r = buttonRadius(row);
  const line = bottomLine(row);
  const bite = { x: row.w - 24 - biteRadius.touch, y: line - biteRadius.touch };
  const horn = { x: bite.x - biteRadius.touch - clusterGap - r, y: line - r };
  const off = (biteRadius.touch + clusterGap + r) / Math.SQRT2;
  const tail = { x: bite.x - off, y: bite.y - off };
  const pouch = { x: horn.x - r - clusterGap - pouchRadius, y: line - pouchRadius };
  const boon = { x: pouch.x - pouchRadius - clusterGap - pouchRadius, y: line - pouchRadius };
  return { bite, horn, tail, pouch, boon, left: (row.boon ? boon : pouch).x - pouchRadius };
}

// --- The row ---------------------------------------------------------------------------------------------

/** From left to right, for keyboard and mouse. */
export function actionOrder({ hero, boon }: Pick<Row, 'hero' | 'boon'>): readonly ActionSlot[] {
  const { horn, berry, shield, rapid, bite, tail } = actions;
  const spells = [shield, rapid, ...(boon ? [actions.boon] : [])];
  return hero ? [bite, horn, tail, berry, ...spells] : spells;
}

/** The row's middle. It moves aside for what stands on its right, and goes up where there is no room left. */
export function rowDodge(row: Row): { cx: number; lifted: boolean } {
  const centre = row.w / 2;
  const tray = row.sendLeft ?? openTrayLeft(row);
  if (row.touch || tray === undefined) return { cx: centre, lifted: false };
  const half = ((actionOrder(row).length - 1) * step) / 2 + 34;
  const cx = Math.min(centre, tray - rowRoom - half);
  return cx - half >= rowRoom ? { cx, lifted: false } : { cx: centre, lifted: true };
}

export function actionSpot(row: Row, slot: ActionSlot): HudPoint {
  return { x: actionX(row, slot), y: actionY(row) };
}

/** Where the button itself is. */
export function buttonSpot(row: Row, slot: ActionSlot): HudPoint {
  if (biteInCorner(row)) {
    const group = thumbGroup(row);
    if (slot === actions.bite) return group.bite;
    if (slot === actions.horn) return group.horn;
    if (slot === actions.tail) return group.tail;
  }
  return actionSpot(row, slot);
}

function actionX(row: Row, slot: ActionSlot): number {
  if (biteInCorner(row)) {
    const group = thumbGroup(row);
    if (slot === actions.horn) return group.horn.x;
    if (slot === actions.tail) return group.tail.x;
    if (slot === actions.berry) return group.pouch.x;
    return slot === actions.boon ? group.boon.x : group.left;
  }
  if (row.touch) return row.w / 2;
  const order = actionOrder(row);
  const first = rowDodge(row).cx - ((order.length - 1) * step) / 2;
  return first + Math.max(0, order.indexOf(slot)) * step;
}

function actionY(row: Row): number {
  if (biteInCorner(row)) return thumbGroup(row).pouch.y;
  if (row.touch && openTrayLeft(row) !== undefined)
    return trayY(row) - trayDims(row).h / 2 - 12 - buttonRadius(row);
  return row.h - row.inset - 44 - (rowDodge(row).lifted ? rowLift : 0);
}

// --- Trays -----------------------------------------------------------------------------------------------

export interface TrayDims {
  h: number;
  cardW: number;
  cardH: number;
  gap: number;
}

const trayMouse: TrayDims = { h: 112, cardW: 66, cardH: 92, gap: 8 };
const trayTouch: TrayDims = { h: 92, cardW: 66, cardH: 76, gap: 4 };

export const trayDims = ({ touch }: Pick<Row, 'touch'>): TrayDims => (touch ? trayTouch : trayMouse);

export function trayY(row: Row): number {
  return row.touch ? bottomLine(row) - trayTouch.h / 2 : row.h - row.inset - 70;
}

/** Where the row ends on the right. */
export function rowEnd(row: Row): number {
  return biteInCorner(row) ? thumbGroup(row).left - 12 : (row.end ?? row.w) - 24;
}

const tabRim = 30;

/**
 * The tab of a tray; nothing when it does not show. It stays where it is while any tray lies open: whoever taps there again
 * folds what the first tap has unfolded.
 */
export function tabSpot(row: Row, tab: TrayTab): HudPoint | undefined {
  if (!row.tabs[tab]) return undefined;
  const n = trayTabs.filter((other) => row.tabs[other]).indexOf(tab);
  const first = biteInCorner(row) ? thumbGroup(row).left - 50 : (row.end ?? row.w) - 60;
  const y = row.touch ? bottomLine(row) - tabRim : row.h - row.inset - 60;
  return { x: first - (row.touch ? 70 : 84) * n, y };
}

/** An open tray ends beside the tabs. */
export function trayRight(row: Row): number {
  return Math.min(rowEnd(row), ...trayTabs.map((tab) => (tabSpot(row, tab)?.x ?? Infinity) - tabRim - 8));
}

const widthOf = (cards: number, { cardW, gap }: TrayDims): number => cards * (cardW + gap) + gap;

/** How many cards lie beside each other. On the smallest phones the others lie above them. */
function cardsAbreast(row: Row): number {
  const { cardW, gap } = trayDims(row);
  return Math.max(1, Math.floor((trayRight(row) - gap) / (cardW + gap)));
}

/** From the middle of the lower row of cards to that of the upper. */
const rowsApart = (row: Row): number => trayDims(row).h - 4;

/** An open tray: its row of cards, and above its left end what finds no room there. */
export function trayBoxes(row: Row): HudRect[] {
  if (!row.open) return [];
  const dims = trayDims(row);
  const beside = Math.min(row.open.cards, cardsAbreast(row));
  const above = row.open.cards - beside;
  const [x1, y] = [trayRight(row), trayY(row)];
  const x0 = x1 - widthOf(beside, dims);
  const lower = { x0, x1, y0: y - dims.h / 2, y1: y + dims.h / 2 };
  const up = rowsApart(row);
  const upper = { x0, x1: x0 + widthOf(above, dims), y0: lower.y0 - up, y1: lower.y1 - up };
  return above > 0 ? [upper, lower] : [lower];
}

/** Places are counted from the tabs on, and then above from the left: one more card moves none of the others. */
export function cardSpot(row: Row, place: number): HudPoint {
  const dims = trayDims(row);
  const abreast = cardsAbreast(row);
  const fromEdge = (n: number): number => widthOf(n, dims) + dims.cardW / 2;
  const [right, y] = [trayRight(row), trayY(row)];
  return place < abreast
    ? { x: right - fromEdge(place), y }
    : { x: right - widthOf(abreast, dims) + fromEdge(place - abreast), y: y - rowsApart(row) };
}

export const openTrayLeft = (row: Row): number | undefined => trayBoxes(row).at(-1)?.x0;

/** The upper edge of the open tray, where it lies under `x`. */
export const openTrayTop = (row: Row, x: number): number | undefined =>
  trayBoxes(row).find(({ x0, x1 }) => x > x0 && x < x1)?.y0;

/** Changes whenever a tray has to be built anew. */
export function rowKey(row: Row): string {
  const tabs = trayTabs.filter((tab) => row.tabs[tab]).join();
  return `${row.w}x${row.h}|${row.open?.kind}|${row.open?.cards}|${tabs}|${Math.round(trayRight(row))}`;
}
