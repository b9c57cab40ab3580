import { expect, it } from 'vitest';
import { PendingPlaces } from './pending-places.ts';

it('a refused placement gives its creature back once its tick is over', () => {
  const pending = new PendingPlaces();
  pending.add('0,0', 'watch:crumb', 12);
  pending.add('1,0', 'watch:gale', 12);
  pending.add('2,0', 'watch:basker', 13);
  expect(pending.dropRefused(11)).toBe(false);

  // Crumb stands; there was no money left for Gale.
  pending.delete('0,0');
  expect(pending.dropRefused(12)).toBe(true);
  expect(pending.cards).toEqual(['watch:basker']);
});
