/*
 * Checks on a fresh board when an item counts as wasted, and which of a bag's entries are listed.
 */
import { expect, it } from 'vitest';
import { createSim } from '../../../td/state/create.ts';
import type { Hero } from '../../../td/state/records.ts';
import { bagIds, itemRefusal } from './bag.ts';

const body = { bodyClass: 'beast', parts: [], level: 1 } as const;
const [board] = createSim(1, { boards: 1, layout: 'grove', heroes: [body] }).boards;

it.each([
  ['mend-crystal', {}, 'The crystal is whole.'],
  ['mend-hero', {}, 'Not a scratch on them.'],
  ['mend-hero', { hp: 1 }, undefined],
  ['mend-hero', { hp: 0, deadTicks: 90 }, 'A poultice is a bandage, not a resurrection.'],
  ['blast', {}, undefined],
] as const)('%s with a hero of %o', (kind, hero: Partial<Hero>, refusal) => {
  // Each case lays its changes over a copy, so the shared board stays fresh for the next.
  const wounded = { ...board!, hero: { ...board!.hero!, ...hero } };
  expect(itemRefusal({ kind }, wounded)).toBe(refusal);
});

it('a bag shows what is left of what is known', () => {
  // The poultice is dropped for its count of 0, `moon-pie` as an unknown id despite its 3.
  expect(bagIds({ items: { whetstone: 1, 'bog-net': 2, poultice: 0, 'moon-pie': 3 } })).toEqual([
    'bog-net',
    'whetstone',
  ]);
});
