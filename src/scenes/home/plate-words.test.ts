/*
 * Tables of cases run through the plate's wording: which line wins when a title is worn, unknown
 * or the player is offline, and what a session alone can tell about a name and the way of signing
 * in.
 */
import { expect, it } from 'vitest';
import type { Session } from '../../net/types.ts';
import { deeds } from '../../td/content/deeds.ts';
import { plateLine, plateName, signInLine } from './plate-words.ts';

/**
 * Any deed with a title will do, so the test does not depend on a particular one.
 */
const titled = deeds.find(({ title }) => title)!;
/**
 * Forty hex digits after the prefix, long enough to be shortened.
 */
const address = `0x${'ab'.repeat(20)}`;

it.each([
  [true, titled.id, 3, { text: titled.title!.name, deed: titled.id }],
  [true, 'no-such-deed', 3, { text: '3 in the Watch' }],
  [false, titled.id, 0, { text: 'offline  ·  no Watch yet' }],
])('the line of a player who is online: %s, wears %s and has %d', (online, wornTitle, inWatch, line) => {
  expect(plateLine({ online, wornTitle, displayName: 'Ann' }, inWatch)).toEqual(line);
});

it.each<[Session, string, string]>([
  [{ mode: 'guest' }, 'Guest', 'playing as a guest with the house Ombrels'],
  [{ mode: 'guest', via: 'selka-account' }, 'Guest', 'signed in with Selka Account'],
  [{ mode: 'wallet', address }, '0xabab…abab', 'signed in with a Selka address'],
])('offline, %j is known by the device alone', (session, name, line) => {
  expect(plateName({ online: false, displayName: 'Ann', wornTitle: undefined }, session)).toBe(name);
  expect(signInLine(session)).toBe(line);
});
