/*
 * Runs parseInbound on two tables of messages. The first holds sound ones, most with values out of
 * range, and expects them bounded or replaced; the second holds unsound ones and expects
 * undefined.
 */
import { expect, test } from 'vitest';
import { parseInbound } from './inbound.ts';

/**
 * What upgrades read as when none are given; the cases name only what differs.
 */
const none = { hp: 0, speed: 0, bite: 0, poison: 0, slow: 0, stun: 0, root: 0 };

test.each<[string, object, object]>([
  [
    'monsters',
    { kind: 'sendIn', monster: 'slime', count: 99, up: { hp: 80 }, lane: 2.9, elite: 1 },
    { monster: 'slime', count: 30, up: { ...none, hp: 50 }, lane: 2 },
  ],
  ['a code', { kind: 'hexIn', slot: 1, code: [1, '2', 300] }, { slot: 1, code: [1, 0, 99] }],
  ['a payment', { kind: 'shardsIn', why: 'bite', what: -9, n: 1e9 }, { why: 'bite', what: -1, n: 200 }],
  [
    'an aura',
    { kind: 'aura', ferocity: 5, shroud: 5000, armor: 0 },
    { ferocity: 5, shroud: 1000, armor: 0, den: none, shapes: { hp: 0, bite: 0 } },
  ],
  ['a horn without an hour', { kind: 'hornIn', wave: 4 }, { wave: 4 }],
])('%s within bounds', (_, message, fields) => {
  // The message claims tick 900 and board 1, yet the command must carry tick 0 and the board
  // passed in.
  expect(parseInbound({ ...message, seq: 7, tick: 900, board: 1 }, 0)).toEqual({
    kind: (message as { kind: string }).kind,
    tick: 0,
    board: 0,
    seq: 7,
    ...fields,
  });
});

// The name `constructor` is inherited by plain objects, so that row fails if readers are looked up
// on one.
test.each<[string, unknown]>([
  ['nothing', null],
  ['a list', []],
  ['no number', { kind: 'refund', what: 'sleep' }],
  ['half a number', { kind: 'refund', what: 'sleep', seq: 1.5 }],
  ['a kind that only players give', { kind: 'send', seq: 1 }],
  ['a kind of every record', { kind: 'constructor', seq: 1 }],
  ['a code that is too long', { kind: 'hexIn', seq: 1, slot: 0, code: Array(13).fill(1) }],
  ['a stand without a row', { kind: 'sleepIn', seq: 1, col: 1 }],
  ['monsters without upgrades', { kind: 'sendIn', seq: 1, monster: 'slime', count: 1 }],
  ['an hour that is none', { kind: 'hornIn', seq: 1, wave: 3, at: 'soon' }],
  ['a result of its own', { kind: 'hexResult', seq: 1, result: 'maybe' }],
])('drops %s', (_, message) => {
  expect(parseInbound(message, 0)).toBeUndefined();
});
