/*
 * Checks which advice a lost day gets, and in which order, without playing a match. Each row names
 * a stop and lays a few changed facts over the thorough loss, which by itself gives village-1
 * nothing to advise. What lossAdvice answers thus depends on those changes together with the rules
 * of the stop, and the same change may speak on one day and stay silent on another.
 */
import { expect, test } from 'vitest';
import { stopById } from '../../../tables/story/stops.ts';
import { stockOf } from '../../../td/content/village.ts';
import { lossAdvice } from './loss-advice.ts';
import type { Loss } from './loss.ts';

/** Somebody who did everything, and lost to the last boss all the same. */
const thorough: Loss = {
  reached: 10,
  toBoss: true,
  rocksKept: false,
  purse: 100,
  levels: 0,
  crystalLevel: 6,
  rapidFires: 3,
  stood: 10,
  standable: 12,
  atTop: 0,
  surges: 0,
  unequipped: 0,
  shortBehind: false,
  sender: 5,
  lowest: 4,
  meal: 'food',
  hungry: 5,
  flagAmiss: false,
  eggs: 2,
  eggsKept: 0,
  made: 240,
  onlyFood: false,
  totems: 0,
  forged: 0,
  plots: 4,
  stock: stockOf({}),
  dimTorch: false,
  keeperFell: false,
};

// Several rows stand on either side of a limit. On north-3 a crystal at level 1 is passed over at
// wave 12, which still counts as early, and named at wave 13. With 5 Ombrels at their last level,
// 2 surges are too few and 9 are enough. On village-1, 150 goods would not have paid for two eggs,
// so the missing eggs go unmentioned and the 5 unworn things are named instead.
test.each<[string, Partial<Loss>, ...RegExp[]]>([
  ['village-1', {}, /^Nobody here saw a mistake/],
  ['village-1', { hungry: 44 }, /^Only walkers .* no food/],
  ['village-1', { sender: 0 }, /^The stump by the forge/],
  ['village-2', { levels: 9, purse: 2016 }, /^There were 2,016 moonshards .* another Ombrel/],
  ['village-2', { levels: 9, stood: 12 }, /Buy a level/],
  ['village-2', { sender: 2, eggs: 1 }, /^Walkers take after/, /^Have two Thunder Eggs .* 100 stone/],
  ['village-2', { eggs: 0, eggsKept: 1 }, /left in the bag/],
  ['village-3', { hungry: 90, sender: 0, eggs: 0 }, /^Have two Thunder Eggs/],
  ['village-1', { eggs: 0, made: 150, unequipped: 5 }, /^5 things in the gear bag/],
  ['north-3', { reached: 12, toBoss: false, crystalLevel: 1 }, /^Nobody here saw a mistake/],
  ['north-3', { reached: 13, toBoss: false, crystalLevel: 1 }, /^The crystal was still/],
  ['north-3', { reached: 10, eggs: 1, hungry: 45 }, /^Have two Thunder Eggs/],
  ['north-3', { reached: 15, hungry: 45 }, /no food\. .* once 50 stone are dug/],
  ['north-4', { reached: 11, eggs: 1, made: 150 }, /before wave 10 .* both house stumps come first/],
  ['north-5', { reached: 10, eggs: 0, forged: 3 }, /^Nobody here saw a mistake/],
  ['north-5', { reached: 40, eggs: 1, forged: 4 }, /^Have two Thunder Eggs/],
  ['north-3', { reached: 18, rapidFires: 0 }, /rapid fire from level 6/],
  ['north-3', { reached: 9, shortBehind: true }, /back row .* Squelch, Sizzle and Trickle/],
  ['north-3', { sender: 2 }, /^Walkers take after/],
  ['north-2', { sender: 2 }, /^Nobody here saw a mistake/],
  ['village-4', { dimTorch: true }, /Squelch belongs by the lowest one/],
  ['village-4', { keeperFell: true }, /keeper falls/],
  ['village-5', { stood: 5, flagAmiss: true }, /flag to the crossing/, /^5 Ombrels .* room for 12/],
  ['north-1', { reached: 20, rocksKept: true }, /^The last boss keeps 50% .* 80 stone/],
  ['north-1', { reached: 17, stock: stockOf({ wood: 220, stone: 275 }) }, /^A totem helps/],
  ['north-1', { reached: 12, meal: 'fish', hungry: 80 }, /no fish/],
  ['north-3', { reached: 20, flagAmiss: true }, /below the stone on the right/],
  ['north-5', { reached: 38, toBoss: false }, /^A totem helps/],
  ['north-5', { atTop: 5, surges: 2 }, /^5 Ombrels .* hardly ever surged/],
  ['north-5', { atTop: 5, surges: 9 }, /^Nobody here saw a mistake/],
  ['north-5', { unequipped: 8 }, /^8 things in the gear bag/],
  ['village-5', { reached: 12, eggs: 0 }, /both farms on food until it falls/],
  ['village-5', { reached: 12, eggs: 0, onlyFood: true }, /^Nobody here saw a mistake/],
  ['north-5', { reached: 38, toBoss: false, forged: 4 }, /^Nobody here saw a mistake/],
  ['north-5', { reached: 12, dimTorch: true, hungry: 40, eggs: 0 }, /nearest to the crystal/, /no food/],
])('%s, lost with %o', (id, loss, ...advice) => {
  // The row's facts are spread last, so they replace those of the thorough loss.
  const told = lossAdvice(stopById(id)!, { ...thorough, ...loss });
  // The whole list is compared, so an extra sentence or a swapped order fails as well; a row can
  // expect two at most, as no more are given.
  expect(told).toEqual(advice.map((text) => expect.stringMatching(text)));
});
