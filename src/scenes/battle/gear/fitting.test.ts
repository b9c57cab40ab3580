/*
 * Checks the helpers of fitting.ts against the gear table and the real equip order. The first test
 * compares what is offered with what the rules accept, slot by slot. The others pin down the
 * helmet's badge count, the order of the list and the wording of a piece's gifts.
 */
import { expect, it } from 'vitest';
import { gear, gearById } from '../../../td/content/gear.ts';
import { addTower, creature, match } from '../../../td/fixtures.ts';
import { gearOrders } from '../../../td/rules/orders/gear.ts';
import { equipEntries, gearFitting, gearFor, gearLine, gearSlots, wornIn } from './fitting.ts';

it('offers for each slot just what the rules let a creature wear there', () => {
  const { state, board } = match();
  // A mech body with parts taken from a bird, the first left out, so that the rune and the charms
  // are not all judged by one class.
  const tower = addTower(board, 0, 0, { bodyClass: 'mech', parts: creature('bird').parts.slice(1) });
  for (const slot of gearSlots) {
    // One of each piece, laid out anew for each slot, so that orders given for the slot before
    // leave no gaps.
    board.gear = Object.fromEntries(gear.map(({ id }) => [id, 1]));
    const offered = gearFor(board.gear, tower, slot).map(({ id }) => id);
    const taken = gear.filter(({ id }) => {
      // A refused order leaves another piece or nothing in the slot, so the id read back tells
      // whether the rules took it.
      gearOrders.equip(state, board, { kind: 'equip', tick: 1, board: 0, col: 0, row: 0, slot, gear: id });
      return wornIn(tower, slot)?.id === id;
    });
    // `gearFor` ranks by score and `taken` follows the table, so both are sorted by id and only
    // their members count.
    expect(offered.toSorted(), slot).toEqual(taken.map(({ id }) => id).toSorted());
  }
});

it.each([
  ['a charm for six slots counts once', { 'charm-neutral-rare': 6 }, undefined, 1],
  ['a star more is better', { 'rune-beast-rare*1': 1, 'rune-beast-rare': 1 }, 'rune-beast-rare', 1],
  ["a hunter's rune never beats a plain one", { 'rune-hunter-mystic': 1 }, 'rune-beast-rare', 0],
  [
    'another class, an empty heap, an unknown id',
    { 'rune-bird-epic': 1, 'rune-beast-epic': 0, sock: 2 },
    undefined,
    0,
  ],
])('the badge on the helmet: %s', (_, bag, rune, count) => {
  expect(gearFitting(bag, { ...creature('beast'), worn: { rune, charms: {} } })).toBe(count);
});

it('lists the rarest first, fewer stars first, and the bag before what is worn', () => {
  const { board } = match();
  addTower(board, 0, 0, { worn: { rune: 'rune-beast-epic', charms: { tail: 'charm-beast-mystic' } } });
  board.gear = { 'rune-beast-rare': 2, 'rune-beast-epic*1': 1, 'rune-beast-epic': 3 };
  // Worn pieces print their slot, those in the bag their number.
  expect(equipEntries(board).map(({ def, n, worn }) => `${def.id} ${worn?.slot ?? n}`)).toEqual([
    'charm-beast-mystic tail',
    'rune-beast-epic 3',
    'rune-beast-epic rune',
    'rune-beast-epic*1 1',
    'rune-beast-rare 2',
  ]);
});

it('names only what a piece gives', () => {
  expect(gearLine(gearById('rune-hunter-epic*2')!)).toBe('elites first, +9% damage, +2% speed');
});
