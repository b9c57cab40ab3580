/*
 * Checks that commands act in one fixed order, whatever order they arrive in. The comparison is
 * tested key by key, the queue is held against a stable sort, and `enqueue` is asked what it takes
 * and what it refuses. The `command` helper supplies a plain sale on board 0 at tick 5, so each
 * case names only what differs.
 */
import { describe, expect, test } from 'vitest';
import { match } from '../fixtures.ts';
import { SeededRandom } from '../rng.ts';
import { commandPriority, compareCommands, enqueue } from './command-queue.ts';
import type { Command } from './commands.ts';

/**
 * The cast lets the cases use kinds and fields that the types forbid.
 */
const command = (fields: object): Command => ({ kind: 'sell', tick: 5, board: 0, ...fields }) as Command;

describe('the order of commands', () => {
  // Several pairs also differ in a later key that points the other way, which proves the earlier
  // one decides: `treat` weighs far more than `sell`, yet board 0 goes first. The values 9 and 10
  // would change places if they were compared as text.
  test.each<[string, object, object]>([
    ['by tick', { tick: 4, board: 1 }, { tick: 5 }],
    ['by board', { board: 0, kind: 'treat' }, { board: 1 }],
    ['a sale before an aura', {}, { kind: 'aura' }],
    ['an aura before a new creature', { kind: 'aura' }, { kind: 'place' }],
    ['by column, none before the first', {}, { col: 0 }],
    ['by row', { col: 1, row: 0 }, { col: 1, row: 2 }],
    ['by item, as text', { kind: 'use', item: 'bog-net' }, { kind: 'use', item: 'war-drum' }],
    ['by place on the road', { kind: 'use', x: 9, lane: 3 }, { kind: 'use', x: 10, lane: 0 }],
    ['by what is aimed at', { kind: 'aim', monster: 3 }, { kind: 'aim', monster: 7 }],
    ['by the sender’s number', { seq: 9 }, { seq: 10 }],
  ])('%s', (_, first, second) => {
    // Asked both ways round, as a comparison that is not symmetrical would make the order depend
    // on arrival.
    expect(compareCommands(command(first), command(second))).toBeLessThan(0);
    expect(compareCommands(command(second), command(first))).toBeGreaterThan(0);
  });

  test('is that of a stable sort, however they come in', () => {
    const { state } = match({ boards: 2 });
    const rng = new SeededRandom(3);
    const kinds = ['sell', 'place', 'aim', 'send', 'unheard-of'];
    // With 9 ticks, 2 boards, 5 kinds and 3 columns there are at most 270 different keys for 400
    // commands, so ties are certain. `count` takes no part in the comparison and shows whether
    // equal commands kept their order.
    const commands = Array.from({ length: 400 }, (_, count) =>
      command({ tick: rng.range(1, 9), board: rng.int(2), kind: rng.pick(kinds), col: rng.int(3), count }),
    );
    for (const entry of commands) expect(enqueue(state, entry)).toBe(true);
    expect(state.pending).toEqual(commands.toSorted(compareCommands));
  });
});

test('commands of one tick: an aim before the attack, an answer behind what it answers, the unknown last', () => {
  const kinds = ['nonsense', 'sendIn', 'attack', 'constructor', 'send', 'aim'];
  // Two unknown kinds give Infinity minus Infinity, which is NaN; `|| 0` turns that into a tie,
  // and the stable sort leaves them as they came. `constructor` must count as unknown, though a
  // plain object would find an inherited member under that name.
  expect(kinds.sort((a, b) => commandPriority(a) - commandPriority(b) || 0)).toEqual([
    'aim',
    'attack',
    'send',
    'sendIn',
    'nonsense',
    'constructor',
  ]);
});

// A new match stands at tick 0, so tick 1 is the earliest that can be queued. An unknown kind is
// still accepted, as `enqueue` looks only at the tick and the board.
test.each<[string, object, boolean]>([
  ['for the next tick', { tick: 1 }, true],
  ['for a tick that is over', { tick: 0 }, false],
  ['for no tick there is', { tick: 1.5 }, false],
  ['for no board there is', { tick: 1, board: 1 }, false],
  ['of no kind there is', { tick: 1, kind: 'constructor' }, true],
])('a command %s', (_, fields, queued) => {
  const { state } = match();
  expect(enqueue(state, command(fields))).toBe(queued);
  expect(state.pending).toHaveLength(queued ? 1 : 0);
});
