// Shapes that wired creatures make on a ground's hexagons, whichever way they are turned, and what each is good for.
import { translate } from '../../i18n/translate.ts';
import { frozen } from './frozen.ts';

/** A hexagon in axial coordinates. */
export interface HexCell {
  q: number;
  r: number;
}

/** Percent for the board's own creatures. */
export interface MyShapeBonus {
  damage: number;
  rate: number;
  range: number;
}

/** Percent for the monsters that the board sends over the fence. */
export interface TheirShapeBonus {
  hp: number;
  bite: number;
}

export interface FormationShape {
  id: string;
  name: string;
  blurb: string;
  cells: readonly HexCell[];
  /** Ids of the grounds on which it counts. */
  grounds: readonly string[];
  target: 'mine' | 'theirs';
  mine?: Partial<MyShapeBonus>;
  theirs?: Partial<TheirShapeBonus>;
}

export interface Formation {
  shape: FormationShape;
  /** Ids of the creatures that make it, ascending. */
  towers: readonly number[];
}

const wideGrounds = ['grove', 'lesson', 'coliseum'];
const allGrounds = ['village', 'stop4', 'stop5', 'stop6', 'stop7', 'stop8', 'mine', ...wideGrounds];

const centre: HexCell = { q: 0, r: 0 };

export const formationShapes: readonly FormationShape[] = frozen([
  {
    id: 'line3',
    name: translate('The Rank'),
    blurb: translate('Three wired in a straight line.'),
    cells: cells([0, 0], [1, 0], [2, 0]),
    grounds: allGrounds,
    target: 'mine',
    mine: { rate: 8 },
  },
  {
    id: 'triangle',
    name: translate('The Wedge'),
    blurb: translate('Three wired to each other, every face answered.'),
    cells: cells([0, 0], [1, 0], [0, 1]),
    grounds: allGrounds,
    target: 'mine',
    mine: { damage: 10 },
  },
  {
    id: 'rhombus',
    name: translate('The Lozenge'),
    blurb: translate('Four in two wedges, sharing an edge: five faces in all.'),
    cells: cells([0, 0], [1, 0], [0, 1], [1, 1]),
    grounds: allGrounds,
    target: 'mine',
    mine: { damage: 8, rate: 8, range: 8 },
  },
  {
    id: 'line4',
    name: translate('The Column'),
    blurb: translate('Four wired in a straight line.'),
    cells: cells([0, 0], [1, 0], [2, 0], [3, 0]),
    grounds: allGrounds,
    target: 'theirs',
    theirs: { hp: 8 },
  },
  {
    id: 'ring6',
    name: translate('The Ring'),
    blurb: translate('Six wired in a closed circle, around an empty place.'),
    cells: hexNeighbours(centre),
    grounds: wideGrounds,
    target: 'theirs',
    theirs: { hp: 10, bite: 10 },
  },
  {
    id: 'flower7',
    name: translate('The Bloom'),
    blurb: translate('A ring of six with one in the middle: twelve faces answered.'),
    cells: [centre, ...hexNeighbours(centre)],
    grounds: wideGrounds,
    target: 'theirs',
    theirs: { hp: 18, bite: 18 },
  },
]);

export const shapesByKey: ReadonlyMap<string, FormationShape> = new Map(
  formationShapes.map((shape) => [shapeKey(shape.cells), shape]),
);

/** How many pairs of its cells touch. */
export const shapeEdges: ReadonlyMap<FormationShape, number> = new Map(
  formationShapes.map((shape) => [shape, touchingPairs(shape.cells)]),
);

export function shapeById(id: string): FormationShape | undefined {
  return formationShapes.find((shape) => shape.id === id);
}

// Cells

function cells(...places: readonly (readonly [q: number, r: number])[]): HexCell[] {
  return places.map(([q, r]) => ({ q, r }));
}

export function hexNeighbours({ q, r }: HexCell): HexCell[] {
  return cells([q + 1, r], [q + 1, r - 1], [q, r - 1], [q - 1, r], [q - 1, r + 1], [q, r + 1]);
}

function touchingPairs(shape: readonly HexCell[]): number {
  const touching = shape
    .flatMap(hexNeighbours)
    .filter(({ q, r }) => shape.some((c) => c.q === q && c.r === r));
  return touching.length / 2;
}

/** The same text for every way of turning and mirroring the cells, and for no other shape. */
export function shapeKey(shape: readonly HexCell[]): string {
  const keys: string[] = [];
  for (let turned of [shape, shape.map(({ q, r }) => ({ q: r, r: q }))]) {
    for (let turn = 0; turn < 6; turn++) {
      turned = turned.map(({ q, r }) => ({ q: -r, r: q + r }));
      keys.push(placedKey(turned));
    }
  }
  return keys.reduce((smallest, key) => (key < smallest ? key : smallest));
}

/** The cells as text, seen from the first of them. */
function placedKey(shape: readonly HexCell[]): string {
  const sorted = [...shape].sort((a, b) => a.q - b.q || a.r - b.r);
  const [first = centre] = sorted;
  return sorted.map(({ q, r }) => `${q - first.q},${r - first.r}`).join(' ');
}

// Formations on a board

interface FormationGround {
  id: string;
  stands: readonly { col: number; row: number }[];
  /** The cell of each stand, in the order of the stands. */
  axial: readonly HexCell[];
}

interface StandingCreature {
  id: number;
  col: number;
  row: number;
}

/** A creature's id, and those it is wired to. */
type Wiring = ReadonlyMap<number, ReadonlySet<number>>;

/** A connected group counts as a whole or not at all: four in a line are never also three. */
export function findFormations(
  ground: FormationGround,
  creatures: readonly StandingCreature[],
  links: readonly { a: number; b: number }[],
): Formation[] {
  if (creatures.length < 3) return [];
  const cellOf = standingCells(ground, creatures);
  const wiring = wire(links, cellOf);
  const seen = new Set<number>();
  const found: Formation[] = [];
  for (const { id } of creatures) {
    if (seen.has(id) || !wiring.has(id)) continue;
    const towers = connectedTo(id, wiring).sort((a, b) => a - b);
    for (const tower of towers) seen.add(tower);
    const shape = shapesByKey.get(shapeKey(towers.flatMap((tower) => cellOf.get(tower) ?? [])));
    if (!shape || !shape.grounds.includes(ground.id)) continue;
    const ends = towers.reduce((sum, tower) => sum + (wiring.get(tower)?.size ?? 0), 0);
    if (ends / 2 === shapeEdges.get(shape)) found.push({ shape, towers });
  }
  return found.sort(byShapeThenTower);
}

function standingCells(
  { stands, axial }: FormationGround,
  creatures: readonly StandingCreature[],
): ReadonlyMap<number, HexCell> {
  const cellOf = new Map<number, HexCell>();
  for (const { id, col, row } of creatures) {
    const cell = axial[stands.findIndex((stand) => stand.col === col && stand.row === row)];
    if (cell) cellOf.set(id, cell);
  }
  return cellOf;
}

function wire(links: readonly { a: number; b: number }[], cellOf: ReadonlyMap<number, HexCell>): Wiring {
  const wiring = new Map<number, Set<number>>();
  const connect = (from: number, to: number) => {
    const wired = wiring.get(from);
    if (wired) wired.add(to);
    else wiring.set(from, new Set([to]));
  };
  for (const { a, b } of links) {
    if (!cellOf.has(a) || !cellOf.has(b)) continue;
    connect(a, b);
    connect(b, a);
  }
  return wiring;
}

function connectedTo(start: number, wiring: Wiring): number[] {
  const group = new Set([start]);
  // A set hands out what is added to it while it is walked.
  for (const member of group) wiring.get(member)?.forEach((neighbour) => group.add(neighbour));
  return [...group];
}

function byShapeThenTower(a: Formation, b: Formation): number {
  if (a.shape !== b.shape) return a.shape.id < b.shape.id ? -1 : 1;
  return (a.towers[0] ?? 0) - (b.towers[0] ?? 0);
}

// Bonuses

export const shapeBonusStats = ['hp', 'bite'] as const satisfies readonly (keyof TheirShapeBonus)[];

export const noShapeBonus: Readonly<TheirShapeBonus> = frozen({ hp: 0, bite: 0 });

export function myShapeBonus(formations: readonly Formation[]): MyShapeBonus {
  const sum = { damage: 0, rate: 0, range: 0 };
  for (const { shape } of formations) {
    sum.damage += shape.mine?.damage ?? 0;
    sum.rate += shape.mine?.rate ?? 0;
    sum.range += shape.mine?.range ?? 0;
  }
  return sum;
}

export function theirShapeBonus(formations: readonly Formation[]): TheirShapeBonus {
  const sum = { hp: 0, bite: 0 };
  for (const { shape } of formations) {
    sum.hp += shape.theirs?.hp ?? 0;
    sum.bite += shape.theirs?.bite ?? 0;
  }
  return sum;
}
