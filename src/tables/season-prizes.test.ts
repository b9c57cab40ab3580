/*
 * Pins the payout rules of a season with worked numbers: how many places are paid, the dust for a
 * place, and how the QUD pool is shared between boards and then split by place. The pool tests
 * count in bigint units, so sums can be compared exactly.
 */
import { expect, test } from 'vitest';
import { formatThousands, paidPlaces, qudShare, seasonDustPrize, splitQudPool } from './season-prizes.ts';
import { formatQud, TOKEN_UNIT } from './tokens.ts';

// Thirty percent, rounded up, between 20 and 50, but never more than there are players: 67 gives
// 20.1 and so 21, 167 gives 51 and is cut to 50, and 19 players are all paid.
test('the more villages play a board, the more places it pays', () => {
  expect([0, 1, 19, 21, 66, 67, 100, 167, 1000].map(paidPlaces)).toEqual([0, 1, 19, 20, 20, 21, 30, 50, 50]);
});

// Place 5 has a share of 2000 - 167 = 1833 ten-thousandths: 3666 of 20,000, and 9165 of the
// ratings boards' 50,000. Places 0 and 31 lie outside the 30 paid.
test('dust falls with the place, and ends with the paid ones', () => {
  const places = [0, 1, 2, 3, 4, 5, 6, 10, 11, 26, 31];
  const dust = places.map((place) => seasonDustPrize('clearing-holds', place, 30));
  expect(dust).toEqual([0, 20_000, 12_000, 8000, 4000, 3666, 3334, 2000, 1200, 400, 0]);
  expect(seasonDustPrize('coliseum-ratings', 5, 30)).toBe(9165);
  expect([999, 1000, 3666].map(formatThousands)).toEqual(['999', '1k', '3.7k']);
});

// Places are dropped until the last one gets at least 2 tokens, so 3 tokens all go to one place
// and a single token to nobody. What the divisions leave over goes to the first place, which keeps
// the sum exact.
test.each([
  [1000n, 20, 20],
  [100n, 50, 10],
  [10n, 20, 2],
  [3n, 20, 1],
  [1n, 20, 0],
])('a pool of %i tokens over %i places pays %i, to the last unit', (tokens, paid, places) => {
  const amounts = splitQudPool(tokens * TOKEN_UNIT, paid);
  expect(amounts).toHaveLength(places);
  expect(amounts.reduce((sum, amount) => sum + amount, 0n)).toBe(places ? tokens * TOKEN_UNIT : 0n);
});

// 30 of 120 players bring 250 of 1000. With no players at all the share is 0 rather than a
// division by zero.
test('the ratings boards share the pool by their players', () => {
  const playersOf = (board: string): number => (board === 'clearing-ratings' ? 30 : 90);
  expect(qudShare(1000n, 'clearing-ratings', playersOf)).toBe(250n);
  expect(qudShare(1000n, 'clearing-holds', playersOf)).toBe(0n);
  expect(qudShare(1000n, 'clearing-ratings', () => 0)).toBe(0n);
});

test('an amount is cut to hundredths, never rounded up', () => {
  const thousandths = [0n, 50n, 1999n, 2004n, 2100n, 120_000n];
  expect(thousandths.map((n) => formatQud(n * 10n ** 15n))).toEqual(['0', '0.05', '1.99', '2', '2.1', '120']);
});
