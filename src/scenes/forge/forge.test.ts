/*
 * Checks the forge's rules as plain functions, with no scene, server or wallet. Small records go
 * in, and what comes out is compared: which stones are listed, which actions are open, how odds
 * are worded and in which order gems are offered. Clock and balance are handed in as values, so
 * the results do not depend on when the tests run.
 */
import { expect, test } from 'vitest';
import type { Gem, GemState } from '../../net/types.ts';
import type { StoneRecord } from '../../td/content/totems.ts';
import { dripOffer, mintOffer, socketCandidates, type GemMeans } from './gems/gem-list.ts';
import { gemChanceTexts, percentText, summonOdds } from './odds/odds.ts';
import { bumpOffer, fillOffer, rerollOffer, shelfStones, summonOffer, type Means } from './stones.ts';

/**
 * The smallest record there is. It has no energy of its own, which the shelf then shows as 10.
 */
const record = (id: string, more: Partial<StoneRecord> = {}): StoneRecord => ({
  id,
  seed: '1',
  rerolls: [],
  ...more,
});

test('the shelf lists home, leaving, then what the wallet really holds', () => {
  const stones = shelfStones(
    [record('home')],
    [
      { ...record('sold'), state: 'out', token: '1' },
      { ...record('kept'), state: 'out', token: '2' },
      { ...record('leaving'), state: 'exporting', until: 5 },
    ],
    [
      { token: '2', parts: [], energy: 4 },
      { token: '3', parts: [0, 8, 12, 0, 3, 1, 9, 20, 11], energy: 0 },
      { token: '4', parts: [99, 8, 12, 0, 0, 0, 9, 9, 9], energy: 0 },
    ],
  );
  // 'sold' is marked as out, but the wallet does not hold its token 1, so it is missing. 'kept'
  // takes its energy of 4 from the chain. Token 3 has no record and gets an id made from its
  // token, and token 4, whose first part is 99, is left out.
  expect(stones.map(({ id, energy, away }) => [id, energy, away?.state])).toEqual([
    ['home', 10, undefined],
    ['leaving', 10, 'exporting'],
    ['kept', 4, 'out'],
    ['token:3', 0, 'out'],
  ]);
  expect(stones[3]).toMatchObject({ rarity: 'legendary', def: { name: 'Pure Ember Fang' } });
});

const rerolled = Array.from({ length: 3 }, () => ({ slot: 'base', seed: '2' }) as const);

// Each row gives a name, changes to the means, changes to the stone, and the offers that must stay
// open, in the order of the `offers` object. The starting point is 5000 dust, 1 of 24 places taken
// and a stone with energy 3.
test.for<[string, Partial<Means>, Partial<StoneRecord>, string]>([
  ['with dust to spare', {}, {}, 'summon fill bump reroll'],
  ['with 99 dust', { dust: 99 }, {}, 'bump'],
  ['with a full shelf', { held: 24 }, {}, 'fill bump reroll'],
  ['in the lesson', { inLesson: true }, {}, 'summon'],
  ['while locked', { locked: true }, {}, ''],
  [
    'for a stone that has had everything',
    {},
    { energy: 10, bumps: { head: 99 }, rerolls: rerolled },
    'summon',
  ],
])('what is open %s', ([, changed, more, open]) => {
  const means = { dust: 5000, held: 1, cap: 24, locked: false, inLesson: false, ...changed };
  const stone = shelfStones([record('a', { energy: 3, ...more })], [], [])[0]!;
  const offers = {
    summon: summonOffer(means),
    fill: fillOffer(stone, means),
    bump: bumpOffer(stone, 'head', means),
    reroll: rerollOffer(stone, means),
  };
  expect(
    Object.entries(offers)
      .flatMap(([name, offer]) => (offer.open ? name : []))
      .join(' '),
  ).toBe(open);
});

test('the odds of a summon', () => {
  const { rarities, purePct } = summonOdds();
  expect(rarities.map(({ stonePct }) => percentText(stonePct))).toEqual(['19.5%', '41.9%', '29.9%', '8.7%']);
  // Texts keep one decimal and drop a trailing zero, so 0.04 reads as 0% and 99.96 as 100%.
  expect([purePct, 0.04, 99.96].map(percentText)).toEqual(['2.8%', '0%', '100%']);
});

// The numbers are what is left of each rarity. How many are left does not shift the odds, only
// whether there are any. With nothing left all read zero, and a rarity missing from the list, as
// in the last row, keeps its chance.
test.for([
  [[0, 0, 0, 1], '0.00% 0.00% 0.00% 100.0%'],
  [[0, 0, 0, 0], '0.00% 0.00% 0.00% 0.00%'],
  [[1, 2, 3], '60.0% 25.0% 12.0% 3.00%'],
] as const)('the odds of a gem with %j left', ([left, texts]) => {
  expect(gemChanceTexts(left).join(' ')).toBe(texts);
});

test('minting waits for enough QUD, the faucet for its hour', () => {
  const state = { ready: true, wallet: '0x1', price: 50, open: true } as GemState;
  const faucet = { nextAt: 4725, remaining: 2 };
  // The balance is in the smallest unit, with 18 decimals: this is 49.9 QUD against a price of 50.
  const means: GemMeans = { state, faucet, balance: '49900000000000000000', canSign: true, busy: false };
  expect(mintOffer(means)).toMatchObject({ open: false, hint: expect.stringContaining('Not enough QUD') });
  // A balance that has not been read yet does not block minting.
  expect(mintOffer({ ...means, balance: undefined }).open).toBe(true);
  // 4725 - 1000 = 3725 seconds, which is 1h 2m with the last 5 seconds cut off. At 4725 exactly
  // the faucet is open.
  expect(dripOffer(means, 1000)).toEqual({ open: false, sub: 'next in 1h 2m' });
  expect(dripOffer(means, 4725).open).toBe(true);
});

test('a socket is offered free gems first, the rarer and the older before the others', () => {
  const gem = (token: string, rarity: number, totem: string | null = null): Gem => ({
    token,
    rarity,
    totem,
    slot: 0,
  });
  const gems = [gem('1', 3, 'here'), gem('2', 3, 'there'), gem('10', 0), gem('9', 0), gem('5', 2)];
  // Gem 1 already sits in this socket and is left out. Of the free ones 5 is the rarest; 9 comes
  // before 10 because tokens compare as numbers, not as text. Gem 2 is rarer than all of these but
  // set elsewhere, so it comes last.
  expect(socketCandidates(gems, gems[0]).map(({ token }) => token)).toEqual(['5', '9', '10', '2']);
});
