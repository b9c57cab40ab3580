/*
 * Checks the bestiary's wording against the real monster table, so new monsters or changed numbers
 * can break these expectations just as changed words can.
 */
import { expect, it } from 'vitest';
import { monsters } from '../../td/content/monsters.ts';
import { arrivalText, bestWave, metText, monsterFacts } from './entries.ts';

// In the last row the coliseum's 20 outdoes 12, and the monster that first walks on wave 20 makes
// the sixth.
it.each([
  [undefined, '0 of 17 met  ·  best wave 0'],
  [{ best_wave: 19, coliseum_best_wave: null }, '5 of 17 met  ·  best wave 19'],
  [{ best_wave: 12, coliseum_best_wave: 20 }, '6 of 17 met  ·  best wave 20'],
])('has met what walks up to the best wave of either ground: %o', (me, text) => {
  expect(metText(bestWave(me))).toBe(text);
});

it("tells a monster's numbers in points and seconds", () => {
  expect(monsterFacts(monsters[0]!).map(({ value }) => value)).toEqual([
    '4.0 every 1.3s',
    '30 before the wave scales it',
    '0.7 columns a second',
    '16 moonshards',
  ]);
  const leaders = monsters.filter((monster) => arrivalText(monster).includes('at the head'));
  expect(leaders.map(({ from }) => from)).toEqual([20, 50, 80]);
});
