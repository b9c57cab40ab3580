/*
 * Checks how totems are rolled, rebuilt from a stone's record, priced and cast, against exact
 * values. Seeds are fixed, so a change in the order of draws or of the part rows shows up here as
 * other parts. The record with seed 1 is the base that later tests spread into variants, and its
 * expected parts come back in several of them.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SeededRandom } from '../rng.ts';
import { castText, describeTotem, totemFromRecord, totemsFromRecords } from './totem-texts.ts';
import {
  applyBumps,
  bumpPrice,
  castCost,
  foldSeed,
  headCast,
  rerollCost,
  rollTotem,
  softCap,
  totemLevelCost,
  totemPartById,
  type StoneRecord,
  type TotemRoll,
} from './totems.ts';

// Puts `console.warn` back even when the test that silenced it fails, so later tests still print
// their warnings.
afterEach(() => vi.restoreAllMocks());

const partsOf = ({ parts }: Pick<TotemRoll, 'parts'>) =>
  parts.map(({ part, rarity, pct }) => `${part} ${rarity} ${pct}`);

test.each([
  [1, ['head-bug rare 5', 'mid-bird common 14', 'base-bird rare 14'], 'Ore Feather', 159],
  [42, ['head-aquatic common 12', 'mid-plant common 1', 'base-aquatic common 17'], 'Tide Shell', 150],
])('the totem of seed %i', (seed, parts, name, cost) => {
  // The cost follows from the percents: seed 1 gives 5 + 14 + 14 = 33, and 60 + 3 * 33 = 159.
  const roll = rollTotem(new SeededRandom(seed), 'stone');
  expect(partsOf(roll)).toEqual(parts);
  expect(describeTotem(roll)).toMatchObject({ id: 'stone', name, cost });
});

test('a totem of one class is pure, and says so', () => {
  const part = (id: string) => ({ part: id, rarity: 'common' as const, pct: 5 });
  const pure = describeTotem({ id: 'x', rerolls: 0, parts: ['head-bug', 'mid-bug', 'base-bug'].map(part) });
  expect(pure.name).toBe('Pure Ore Husk');
  expect(pure.blurb).toBe(
    'Its head is bug, its middle bug, its base bug. Every part is bug, so every one of them lifts the other two.',
  );
});

const stone: StoneRecord = { id: 'stone', seed: '1', rerolls: [] };

test('a stone is rebuilt from its seed, three rerolls and the points bought on top', () => {
  const reroll = (seed: string) => ({ slot: 'head' as const, seed });
  const rerolls = ['5', '6', '42'].map(reroll);
  const thrice = totemFromRecord({ ...stone, rerolls });
  // Each reroll starts a generator of its own, and a head is the first part drawn from one. So the
  // last reroll, seed 42, gives the same head as a whole totem of seed 42, while middle and base
  // stay those of seed 1.
  expect(partsOf(thrice)).toEqual([
    partsOf(rollTotem(new SeededRandom(42), ''))[0],
    'mid-bird common 14',
    'base-bird rare 14',
  ]);
  // A fourth reroll is past `mostRerolls` and changes nothing.
  expect(totemFromRecord({ ...stone, rerolls: [...rerolls, reroll('7')] })).toEqual(thrice);
  // A rare base-bird reaches round(22 * 1.3) = 29, so 99 points on 14 stop there.
  expect(partsOf(totemFromRecord({ ...stone, bumps: { middle: 1, base: 99 } }))).toEqual([
    'head-bug rare 5',
    'mid-bird common 15',
    'base-bird rare 29',
  ]);
});

test('seeds of 64 bits are folded', () => {
  // 4294967296 is 2 ** 32: its upper half is 1 and its lower half 0, which fold to 1, the same as
  // seed 1.
  expect(['1', '4294967296', '12345678901234567890'].map(foldSeed)).toEqual([1, 1, 1078698846]);
});

test('a stone that cannot be read is left out with a warning; the others stay', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const broken = [
    { ...stone, seed: '' },
    { ...stone, seed: '0x10' },
    { ...stone, rerolls: [{ slot: 'tail', seed: '3' }] },
    { id: 'no seed at all' },
  ] as unknown as StoneRecord[];
  // One bad record must not cost the player the others, and the order of the good ones is kept.
  // `BigInt` would read 0x10 as 16, so it takes the digit check in `foldSeed` to refuse it.
  expect(totemsFromRecords([stone, ...broken, { ...stone, id: 'last' }]).map(({ id }) => id)).toEqual([
    'stone',
    'last',
  ]);
  expect(warn).toHaveBeenCalledTimes(broken.length);
});

test('points stop at what the rarity allows, and the last ones cost the most', () => {
  const roll: TotemRoll = { id: 'x', rerolls: 0, parts: [{ part: 'head-beast', rarity: 'common', pct: 9 }] };
  expect(applyBumps(roll, 'head', 5).parts[0]?.pct).toBe(10);
  const kind = totemPartById('head-beast')!;
  // A common head-beast runs from 4 to 10, so the next point costs 20 * 6 / 6 = 20 at 4 and 20 * 6
  // / 1 = 120 at 9. At the top there is nothing to buy, and the price is 0.
  expect([4, 9, 10].map((pct) => bumpPrice(kind, 'common', pct))).toEqual([20, 120, 0]);
  expect([0, 1, 2, 3, 9].map(rerollCost)).toEqual([100, 200, 400, 800, 800]);
});

test('prices and soft caps in a fight', () => {
  expect([1, 2, 3].map((level) => totemLevelCost({ cost: 159 }, level))).toEqual([231, 493, 930]);
  expect(totemLevelCost({ cost: 150 }, 1)).toBe(218);
  expect(castCost({ cost: 159 }, 10)).toBe(889);
  // Past the knee of 40, 60 gives 40 + floor(20 * 120 / 140) = 57. Damage has no cap and passes
  // through.
  expect([40, 60, 100, 200].map((pct) => softCap('rate', pct))).toEqual([40, 57, 80, 108]);
  expect([softCap('weaken', 30), softCap('damage', 300)]).toEqual([28, 300]);
});

test('the head decides what a totem casts, and its rarity how well', () => {
  const cast = headCast({ parts: [{ part: 'head-bird', rarity: 'rare' }] });
  expect(cast).toMatchObject({ ability: { id: 'skyfall' }, rarity: 'rare', value: 400 });
  expect(castText('skyfall', 400)).toBe("Hits every monster on the road for 4x the town's average hit");
  // A part without a rarity casts as a common one, and a totem without parts casts nothing.
  expect(headCast({ parts: [{ part: 'head-bird' }] })).toMatchObject({ rarity: 'common', value: 300 });
  expect(headCast({})).toBeUndefined();
});
