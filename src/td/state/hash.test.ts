/*
 * Holds the state hash to its field tables and to fixed digits. A furnished match is hashed, one
 * field of one record is changed, and the digits must differ exactly when the table says that the
 * field is written. Further tests cover the hiding of the other board, the order of charms, and
 * copies that must stay independent of their source.
 */
import { describe, expect, test } from 'vitest';
import { monsters } from '../content/monsters.ts';
import { addMonster, addTower, creature, match } from '../fixtures.ts';
import { cloneSim } from './clone.ts';
import { hashState } from './hash.ts';
import {
  boardFields,
  heroFields,
  monsterFields,
  stateFields,
  towerFields,
  wardFields,
} from './hashed-fields.ts';
import { makeWard, type SimState } from './records.ts';

/** A duel in which every kind of record stands on the first board. */
function furnished(): SimState {
  const { state, board } = match({ boards: 2, heroes: [creature('bird')], layout: 'grove' });
  addTower(board, 1, 1, { weakTicks: 3 });
  addMonster(board, 'gray-wolf', {
    elite: 'haste',
    castCd: [4],
    vigored: true,
    slow: [{ amount: 9, ticks: 9, cls: 'bug' }],
  });
  board.wards.push(makeWard({ id: 90, kind: 'cactus', x: 5, y: 6, ticks: 7, cls: 'plant' }));
  return state;
}

/** What a field is changed to: something else of its own kind. */
function changed(value: unknown, field: string): unknown {
  // Fields whose values cannot simply be bumped, such as names from a fixed set, take a prepared
  // replacement. `has` is asked first so that any entry counts, whatever its value.
  if (instead.has(field)) return instead.get(field);
  if (typeof value === 'number') return value + 1;
  if (typeof value === 'boolean') return !value;
  if (typeof value === 'string') return `${value}?`;
  if (value === undefined || value === null) return 7;
  // A filled list loses its first entry. An empty one gives undefined, which the caller takes as
  // nothing to test.
  if (Array.isArray(value)) return value.length > 0 ? value.slice(1) : undefined;
  // In an object the first property holding a number goes up by one; an object without any gives
  // undefined and is skipped too.
  const [key, first] = Object.entries(value).find(([, part]) => typeof part === 'number') ?? [];
  return key === undefined ? undefined : { ...value, [key]: Number(first) + 1 };
}

const instead = new Map<string, unknown>([
  ['title', 'rich'],
  ['roster', []],
  ['pow', { swift: 4 }],
  ['buffs', { haste: 4 }],
  ['casting', { i: 0, ticks: 4, marks: [] }],
  ['gather', { tree: 1, left: 9 }],
  ['worn', { rune: 'rune-beast-rare', charms: {} }],
  ['summon', 'clover'],
  ['event', 'hollow'],
  ['def', monsters[0]],
]);

describe('the hash tells two states apart by each field that it writes, and by no other', () => {
  const records: [string, object, (state: SimState) => object][] = [
    ['match', stateFields, (state) => state],
    ['board', boardFields, (state) => state.boards[0]!],
    ['tower', towerFields, (state) => state.boards[0]!.towers[0]!],
    ['hero', heroFields, (state) => state.boards[0]!.hero!],
    ['ward', wardFields, (state) => state.boards[0]!.wards[0]!],
    ['monster', monsterFields, (state) => state.boards[0]!.monsters[0]!],
  ];
  test.each(records)('%s', (_, fields, recordOf) => {
    const plain = hashState(furnished());
    for (const [field, written] of Object.entries(fields)) {
      // A new state for each field, so that a change made for one cannot hide or cause a
      // difference in the next.
      const state = furnished();
      const record = recordOf(state) as Record<string, unknown>;
      const value = changed(record[field], field);
      // `notAlone` is declared further down, which works because test bodies run after the whole
      // module has loaded.
      if (value === undefined || notAlone.has(field)) continue;
      record[field] = value;
      // The field name is part of both sides so that a failure shows which field it was.
      expect([field, hashState(state) !== plain]).toEqual([field, written !== 'never']);
    }
  });
});

/** Fields that decide what else is written, and so cannot be changed by themselves. */
const notAlone = new Set([
  'only',
  'gems',
  'orlen',
  'bombs',
  'zek',
  'hero',
  'torchR',
  'flameLife',
  'candy',
  'lantern',
]);

// Any change to what is hashed, or to its order, shows up here, even one that still tells states
// apart.
test('the digits of known matches', () => {
  const known = { empty: match().state, furnished: furnished() };
  const digits = Object.entries(known).map(([name, state]) => [name, hashState(state)]);
  expect(Object.fromEntries(digits)).toMatchInlineSnapshot(`
    {
      "empty": "fa99275e",
      "furnished": "166213c5",
    }
  `);
});

test('across the network only the own board counts, in one place both do', () => {
  const { state } = match({ boards: 2, only: 0 });
  const plain = hashState(state);
  state.boards[1]!.moonshards += 1;
  expect(hashState(state)).toBe(plain);
  // Without `only` the hash takes in both boards, so the same change on the second board now has
  // to show.
  state.only = undefined;
  const both = hashState(state);
  state.boards[1]!.moonshards += 1;
  expect(hashState(state)).not.toBe(both);
});

test('the order in which charms were put on counts', () => {
  const { state, board } = match();
  const tower = addTower(board, 0, 0);
  const [ears, tail] = ['charm-beast-rare', 'charm-neutral-rare'];
  // Both objects hold the same charms under the same keys and differ only in the order of
  // insertion.
  tower.worn = { charms: { ears, tail } };
  const first = hashState(state);
  tower.worn = { charms: { tail, ears } };
  expect(hashState(state)).not.toBe(first);
});

test('a copy shares nothing that changes, and draws the same numbers', () => {
  const state = furnished();
  const copy = cloneSim(state);
  const before = hashState(state);
  const board = copy.boards[0]!;
  board.monsters[0]!.slow[0]!.amount += 40;
  board.towers[0]!.level = 6;
  board.hero!.x += 5;
  board.mobUp.hp += 1;
  board.trees[0]!.ripe = 0;
  // Equal draws show that the generator was copied at the same point, but they also move both
  // generators on.
  expect(board.rng.u32()).toBe(state.boards[0]!.rng.u32());
  // The generator's state is hashed, so the draw above must be undone before the original can be
  // compared with its earlier digits.
  state.boards[0]!.rng.state = cloneSim(furnished()).boards[0]!.rng.state;
  expect(hashState(state)).toBe(before);
  expect(copy.events).not.toBe(state.events);
});
