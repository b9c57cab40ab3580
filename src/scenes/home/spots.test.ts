/*
 * Checks the pure arithmetic and choices of spots.ts: who keeps a door, how a place is pushed into
 * view, and how medals break into rows.
 */
import { expect, it, vi } from 'vitest';
import { WATCH_ROSTER } from '../../td/content/watch.ts';
import { chooseKeepers, cornerRow, inView, keeperSpots } from './spots.ts';

// An empty Image class is enough here, as nothing is drawn.
vi.mock('phaser', () => ({ default: { GameObjects: { Image: class {} } } }));

it('a keeper who is the captain is replaced by somebody who keeps no other door', () => {
  const captain = WATCH_ROSTER.find(({ id }) => id === 'fernanda')!;
  const keepers = chooseKeepers(WATCH_ROSTER, captain.name).map(([, { id }]) => id);
  expect(keepers).toEqual([WATCH_ROSTER[0]!.id, 'gale', 'crumb']);
});

it('a keeper whose place is cut off steps into the picture', () => {
  // The left edge of 187 plus the margin of 60 gives 247, while y already lies between 90 and 798.
  expect(inView({ x0: 187, y0: 0, x1: 1312, y1: 843 }, keeperSpots.mint, 60)).toEqual({ x: 247, y: 497 });
});

// At 1242, floor(412 / 76) + 1 is 6; at 860 the minimum of 2 applies.
it.each([
  [1242, 6],
  [1442, 7],
  [860, 2],
])('a corner at %d has room for %d of seven medals in its first row', (x, inFirstRow) => {
  const places = cornerRow(7, { x, y: 38 }, { step: 76, gap: 92 });
  expect(places.filter(({ y }) => y === 38)).toHaveLength(inFirstRow);
  // The second row's first place is the missions medal's.
  expect(places).not.toContainEqual({ x, y: 130 });
});
