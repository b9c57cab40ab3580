/*
 * Checks the label and the open state of offers and items at their turning points, along with the
 * offers' terms.
 */
import { expect, test } from 'vitest';
import { shopOffers } from '../../tables/shop.ts';
import { itemById } from '../../td/content/items.ts';
import { itemDeal, offerDeal, offerTerms } from './wares.ts';

// The clock is set 90 seconds before the end of a day, hence 1m 30s. The once-only grant ignores
// it.
test.for([
  ['founder', undefined, 'TRY AGAIN', true, 'once, and only once'],
  ['founder', false, 'TAKEN', false, 'once, and only once'],
  ['daily', true, 'COLLECT', true, 'once a day'],
  ['daily', false, 'COME BACK TOMORROW', false, 'back in 1m 30s'],
] as const)('the %s grant when ready is %s', ([id, ready, label, open, terms]) => {
  const offer = shopOffers.find((one) => one.id === id)!;
  const shop = ready === undefined ? undefined : { dust: 0, items: { [id]: { taken: 1, ready } } };
  const deal = offerDeal(offer, shop, false);
  expect([deal.label, deal.open, offerTerms(offer, deal, 3 * 86_400 - 90)]).toEqual([label, open, terms]);
  expect(offerDeal(offer, shop, true)).toMatchObject({ label, open: false });
});

// Exactly the price is enough, and a full bag is named before a lack of dust.
test.for([
  [2, 70, 'BUY', true],
  [2, 69, 'NOT ENOUGH', false],
  [3, 0, 'FULL', false],
] as const)('a thunder egg with %i held and %i dust', ([held, dust, label, open]) => {
  expect(itemDeal(itemById('thunder-egg')!, 70, held, dust, false)).toMatchObject({ label, open });
});
