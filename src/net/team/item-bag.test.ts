/*
 * Checks how the item counts in `told` limit what a player can bring, and which short line each
 * item shows. The tests share `told`, so it is emptied after each one.
 */
import { afterEach, expect, it } from 'vitest';
import { playerChanged } from '../per-player.ts';
import { keep } from '../told.ts';
import { items } from '../../td/content/items.ts';
import { fitBringItems, heldItemIds, itemCount, itemEffectLine, packedItems } from './item-bag.ts';

afterEach(playerChanged);

it('brings no more than the bag holds, earlier slots first', () => {
  keep({ items: { whetstone: 2, poultice: 1, cabbage: 4, lullaby: 0 } });
  // The third whetstone finds both held ones taken, and cabbage is held but is no known item, so
  // both slots stay empty. The last poultice lies past the fifth slot.
  const slots = fitBringItems(['whetstone', 'whetstone', 'whetstone', 'poultice', 'cabbage', 'poultice']);
  expect(slots).toEqual(['whetstone', 'whetstone', null, 'poultice', null]);
  expect(packedItems(slots)).toEqual(['whetstone', 'whetstone', 'poultice']);
  expect(itemCount('whetstone')).toBe(2);
  expect(heldItemIds()).toEqual(['poultice', 'whetstone']);
  // With nothing told every count is 0, so even a known item is turned down.
  playerChanged();
  expect(fitBringItems(['whetstone'])).toEqual([null, null, null, null, null]);
});

it('says in a few words what each item does', () => {
  expect(Object.fromEntries(items.map((item) => [item.id, itemEffectLine(item)]))).toEqual({
    poultice: '+40% of the hero',
    'core-salve': '+50% of the crystal',
    whetstone: '+120% to one, 8s',
    'war-drum': '+50% to all, 8s',
    lullaby: 'asleep 8s, or until hit',
    'thunder-egg': '-40% to all in the circle',
    'bog-net': 'holds the circle, 6s',
  });
});
