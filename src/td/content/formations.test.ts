/*
 * Builds small boards from bare coordinates and checks which shapes are found on them. The board
 * helper wires all neighbours, so a test that needs a missing wire or another ground changes the
 * finished board. Results are compared as text, shape id first, then creature numbers in the order
 * the cells were given.
 */
import { expect, test } from 'vitest';
import {
  findFormations,
  formationShapes,
  hexNeighbours,
  myShapeBonus,
  shapeKey,
  type HexCell,
} from './formations.ts';

/** A board whose creatures stand on these cells, numbered from 1, each wired to every neighbour. */
function board(...cells: [q: number, r: number][]) {
  const axial = cells.map(([q, r]): HexCell => ({ q, r }));
  const stands = cells.map((_, i) => ({ col: i, row: 0 }));
  const creatures = stands.map((stand, i) => ({ ...stand, id: i + 1 }));
  const touches = (a: HexCell, b: HexCell) => hexNeighbours(a).some(({ q, r }) => q === b.q && r === b.r);
  // Lists each touching pair from both ends; the sets in the wiring keep it as one wire.
  const links = axial.flatMap((a, i) =>
    axial.flatMap((b, j) => (i !== j && touches(a, b) ? [{ a: i + 1, b: j + 1 }] : [])),
  );
  return { ground: { id: 'grove', stands, axial }, creatures, links };
}

function shapesOn({ ground, creatures, links }: ReturnType<typeof board>): string[] {
  return findFormations(ground, creatures, links).map(
    ({ shape, towers }) => `${shape.id}: ${towers.join(' ')}`,
  );
}

test('a shape has the same key whichever way it is turned or mirrored', () => {
  const keys = formationShapes.map(({ cells }) => shapeKey(cells));
  // Swapping q and r mirrors the cells, and the added 5 and -3 move them, which must not matter
  // either.
  const turned = formationShapes.map(({ cells }) =>
    shapeKey(cells.map(({ q, r }) => ({ q: 5 + r, r: q - 3 }))),
  );
  expect(turned).toEqual(keys);
  expect(keys).toEqual([
    '0,0 0,1 0,2',
    '0,0 0,1 1,0',
    '0,0 0,1 1,-1 1,0',
    '0,0 0,1 0,2 0,3',
    '0,0 0,1 1,-1 1,1 2,-1 2,0',
    '0,0 0,1 1,-1 1,0 1,1 2,-1 2,0',
  ]);
});

const line: [number, number][] = [
  [3, 0],
  [2, 1],
  [1, 2],
];
const ring = hexNeighbours({ q: 0, r: 0 }).map(({ q, r }): [number, number] => [q, r]);

test('a group counts as a whole, once for each place it stands', () => {
  expect(shapesOn(board(...line))).toEqual(['line3: 1 2 3']);
  expect(shapesOn(board(...line, [0, 3]))).toEqual(['line4: 1 2 3 4']);
  // The creature at 9,9 has no wire, so it joins no group and spoils none.
  expect(shapesOn(board(...line, [9, 9]))).toEqual(['line3: 1 2 3']);
  expect(shapesOn(board([8, 0], [9, 0], [10, 0], ...line, [20, 0], [21, 0], [20, 1]))).toEqual([
    'line3: 1 2 3',
    'line3: 4 5 6',
    'triangle: 7 8 9',
  ]);
});

test('a shape needs every wire of its own', () => {
  const triangle = board([0, 0], [1, 0], [0, 1]);
  expect(shapesOn(triangle)).toEqual(['triangle: 1 2 3']);
  // Only creatures 2 and 3 add up to 5. The three remain one group through 1 and still have the
  // triangle's key, but 2 wires do not match its 3 edges.
  const cut = triangle.links.filter(({ a, b }) => a + b !== 5);
  expect(shapesOn({ ...triangle, links: cut })).toEqual([]);
});

test('rings count on the wide grounds only', () => {
  const wide = board(...ring);
  expect(shapesOn(wide)).toEqual(['ring6: 1 2 3 4 5 6']);
  expect(shapesOn({ ...wide, ground: { ...wide.ground, id: 'village' } })).toEqual([]);
});

test('bonuses of several formations add up', () => {
  const { ground, creatures, links } = board(...line, [8, 0], [9, 0], [8, 1]);
  expect(myShapeBonus(findFormations(ground, creatures, links))).toEqual({ damage: 10, rate: 8, range: 0 });
});
