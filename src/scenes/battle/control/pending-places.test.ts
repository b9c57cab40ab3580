/*
 * Follows three pending placements through ticks 11 and 12: nothing is due at 11, and at 12 the
 * unclaimed one is dropped, while the one due at 13 stays.
 */
import { expect, it } from 'vitest';
import { PendingPlaces } from './pending-places.ts';

const stand = (col: number) => ({ col, row: 0 });

it('a refused placement gives its creature back once its tick is over', () => {
  const pending = new PendingPlaces();
  pending.add(stand(0), 'watch:crumb', 12);
  pending.add(stand(1), 'watch:gale', 12);
  pending.add(stand(2), 'watch:basker', 13);
  expect(pending.dropRefused(11)).toBe(false);

  // Crumb stands; there was no money left for Gale.
  expect(pending.take(stand(0))).toBe('watch:crumb');
  expect(pending.dropRefused(12)).toBe(true);
  expect(pending.cards).toEqual(['watch:basker']);
});
