/*
 * Checks the map of links by the distances between its cells' middles. At the chosen size
 * neighbours lie 1 apart, so less means an overlap and more means that a link has no shared edge.
 */
import { expect, test } from 'vitest';
import { coliseumGround, grounds, groveGround } from '../../../td/content/grounds.ts';
import { linkMapCells } from './link-cells.ts';

/** Neighbouring hexagons of this size lie 1 apart. */
const size = 1 / Math.sqrt(3);
const gap = (a: { x: number; y: number }, b: typeof a): number => Math.hypot(a.x - b.x, a.y - b.y);

test.each(grounds.filter(({ ground }) => ground))(
  'on $id no two stands overlap, and the map stays small',
  (ground) => {
    const cells = linkMapCells(ground, size);
    const gaps = cells.flatMap((cell, n) => cells.slice(n + 1).map((other) => gap(cell, other)));
    expect(cells).toHaveLength(ground.stands.length);
    // A little under 1, since rounding may bring touching cells a hair closer.
    expect(Math.min(...gaps)).toBeGreaterThan(0.999);
    expect(Math.max(...gaps)).toBeLessThan(16);
  },
);

test.each([coliseumGround, groveGround])('on $id every link is a shared edge', (ground) => {
  const cells = linkMapCells(ground, size);
  for (const { a, b } of ground.links) expect(gap(cells[a]!, cells[b]!)).toBeCloseTo(1);
});
