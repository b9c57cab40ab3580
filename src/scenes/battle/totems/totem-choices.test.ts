/*
 * Holds the ring's choices and the rules that carry them out to the same answer. Each row of the
 * table sets up a totem and a purse, checks which choices are ready, then runs the order of every
 * offered choice and compares the change in moonshards with the badge. An order that was not shown
 * as ready must leave the purse alone. A second test covers the one cast that depends on another
 * village being there.
 */
import { expect, it } from 'vitest';
import { castCost, headCast, totemLevelCost } from '../../../td/content/totems.ts';
import { match, totem } from '../../../td/fixtures.ts';
import { totemOrders } from '../../../td/rules/orders/totems.ts';
import { totemChoices } from './totem-choices.ts';

const def = totem(1);

// Columns are the name, level, rest left, purse and ready choices. Purses come from the price
// functions, so one moonshard less sits just below the limit. The cast row also relies on a level
// costing more than a cast, or totemUp would be ready as well.
it.each([
  ['too young to cast', 9, 0, totemLevelCost(def, 9), ['totemUp', 'totemSell']],
  ['one moonshard short of a level', 9, 0, totemLevelCost(def, 9) - 1, ['totemSell']],
  ['exactly enough for a cast', 10, 0, castCost(def, 10), ['totemCast', 'totemSell']],
  ['one moonshard short of a cast', 10, 0, castCost(def, 10) - 1, ['totemSell']],
  ['resting', 10, 1, castCost(def, 10), ['totemSell']],
])(
  '%s: the rules do what the ring shows as ready, for the sum on its badge',
  (_, level, castCd, purse, ready) => {
    const standing = { slot: 0, def, level, castCd, spent: 120 };
    const choices = totemChoices(standing, purse, false);
    expect(choices.filter((choice) => choice.ready).map(({ name }) => name)).toEqual(ready);
    for (const { name, badge } of choices) {
      // Every order gets a fresh match and its own copy of the totem, so that one cannot change
      // the start of the next.
      const { state, board } = match({ shards: purse });
      board.totems.push({ ...standing });
      totemOrders[name](state, board, { kind: name, tick: 1, board: 0, slot: 0 } as never);
      // Selling adds moonshards and the other two take them, hence the absolute value. The badge
      // may group its thousands, so the comma goes before it is read as a number.
      expect(Math.abs(board.moonshards - purse), name).toBe(
        ready.includes(name) ? Number(badge?.replace(',', '')) : 0,
      );
    }
  },
);

it('a cast that only another village gives a meaning is offered only against one', () => {
  const riptide = [...Array(50).keys()].map(totem).find((one) => headCast(one)?.ability.id === 'riptide')!;
  const standing = { slot: 0, def: riptide, level: 10, castCd: 0, spent: 120 };
  // The huge purse rules out the price as the reason, and level 10 without rest rules out the
  // others. The cast comes first in the list, so index 0 is the one to look at.
  const ready = [true, false].map((alone) => totemChoices(standing, 1e6, alone)[0]!.ready);
  expect(ready).toEqual([false, true]);
});
