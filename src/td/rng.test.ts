/*
 * Pins the exact numbers that the generator, the seed hash and the state hash give, so that a
 * change in their arithmetic shows up here before recorded games come out differently.
 */
import { expect, test } from 'vitest';
import { hashSeed, SeededRandom, StateHasher } from './rng.ts';

test.each([
  [1, [2693262067, 11749833, 2265367787]],
  [0, [1144304738, 1416247, 958946056]],
])('seed %i gives the same draws everywhere', (seed, draws) => {
  const rng = new SeededRandom(seed);
  expect(draws.map(() => rng.u32())).toEqual(draws);
});

test('seeds are taken as unsigned 32-bit words', () => {
  expect([-1, 2 ** 32 + 5, 3.9].map((seed) => new SeededRandom(seed).state)).toEqual([4294967295, 5, 3]);
});

// A draw that skipped its step would shift the draws after it. `pick([])` takes a remainder by
// zero, which is NaN, and so finds nothing in the list, yet the state has moved on.
test('every kind of draw costs one step, even where there is nothing to choose', () => {
  const draws: ((rng: SeededRandom) => unknown)[] = [
    (rng) => rng.int(1),
    (rng) => rng.range(5, 5),
    (rng) => rng.pick([]),
    (rng) => rng.pick(['only']),
  ];
  const after = draws.map((draw) => {
    const rng = new SeededRandom(7);
    return [draw(rng), rng.state];
  });
  const { state } = new SeededRandom(7 + 0x6d2b79f5);
  expect(after).toEqual([
    [0, state],
    [5, state],
    [undefined, state],
    ['only', state],
  ]);
});

test.each([
  [0, 0, 2210498696],
  [1, 0, 4258643485],
  [12345, 7, 3476040232],
])('derive(%i, %i)', (seed, salt, derived) => {
  expect(SeededRandom.derive(seed, salt)).toBe(derived);
});

test('texts are hashed by code unit', () => {
  expect(['', 'abc', 'é'].map(hashSeed)).toEqual([2166136261, 440920331, 1812687940]);
});

test('a state hash takes texts by code unit and numbers as four bytes, the lowest first', () => {
  expect(new StateHasher().hex()).toBe('811c9dc5');
  expect(new StateHasher().text('a').hex()).toBe('e40c292c');
  // Codes below 256 enter the hash as one unit each, just as `number` feeds its bytes, so both
  // ways must end in the same digits.
  const bytes = (...codes: number[]) => new StateHasher().text(String.fromCharCode(...codes)).hex();
  expect(new StateHasher().number(0x04030201).hex()).toBe(bytes(1, 2, 3, 4));
  expect(new StateHasher().number(-1).hex()).toBe(bytes(255, 255, 255, 255));
  expect(new StateHasher().number(undefined).hex()).toBe(bytes(0, 0, 0, 0));
  // The low 32 bits of 4294967297.9 are 1.
  expect(new StateHasher().number(2 ** 32 + 1.9).hex()).toBe(bytes(1, 0, 0, 0));
});
