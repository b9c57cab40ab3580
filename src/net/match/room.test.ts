/*
 * Plays two wired rooms against each other over a simulated bad line, and then a single room
 * against messages written by hand, to pin down how commands are put in order, asked for and sent
 * again. Fake timers drive the delivery delays as well as `Date.now()`, on which the 250 ms limits
 * rest, so half a minute of play passes without real waiting. Each bad line draws its losses from
 * one random source seeded with the number of the case.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { SeededRandom } from '../../td/rng.ts';
import type { OutboundCommand } from '../../td/state/commands.ts';
import type { Fields } from '../device/storage.ts';
import { makeRoom, type Event, type WiredRoom } from './room.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const command = (n: number) => ({ kind: 'reapIn', n }) as unknown as OutboundCommand;

/** Two rooms on one line that drops, doubles and reorders what it carries. */
function badLine(seed: number): [WiredRoom, WiredRoom] {
  const random = new SeededRandom(seed);
  const ends: WiredRoom[] = [];
  const end = (myId: string, other: number): WiredRoom =>
    makeRoom({
      myId,
      holdsTicks: true,
      close: async () => {},
      post: (event, payload) => {
        // The doubling is drawn only for messages that were not dropped. Each copy then gets a
        // delay of its own, so a later message can overtake an earlier one.
        if (random.int(100) < 15) return;
        const copies = random.int(100) < 10 ? 2 : 1;
        for (let copy = 0; copy < copies; copy++) {
          // The other end is looked up on delivery, when both are in the list. The clone keeps the
          // receiver from sharing objects with the sender's log, as on a real wire.
          setTimeout(() => ends[other]?.receive(event, structuredClone(payload)), 40 + random.int(160));
        }
      },
    });
  ends.push(end('a', 1), end('b', 0));
  return ends as [WiredRoom, WiredRoom];
}

test.each([1, 2, 3])(
  'a thousand commands each way arrive once and in order, on bad line %i',
  async (seed) => {
    const [a, b] = badLine(seed);
    const heard = { a: [] as unknown[], b: [] as unknown[] };
    a.room.onCommand((cmd, from) => heard.a.push([(cmd as { n: number }).n, from]));
    b.room.onCommand((cmd, from) => heard.b.push([(cmd as { n: number }).n, from]));
    for (let n = 0; n < 1000; n++) {
      for (const { room } of [a, b]) {
        room.send(command(n));
        if (n % 3 === 0) room.sendTick(n);
      }
      await vi.advanceTimersByTimeAsync(30);
    }
    // Once the last command is out, only the `sent` count on a tick can show that something is
    // missing. These rounds are 500 ms apart, longer than the 250 ms limits, so each one may bring
    // a new request and a new resend.
    for (let closing = 0; closing < 60; closing++) {
      for (const { room } of [a, b]) room.sendTick(1000 + closing);
      await vi.advanceTimersByTimeAsync(500);
    }
    const all = (from: string) => Array.from({ length: 1000 }, (_, n) => [n, from]);
    expect(heard.a).toEqual(all('b'));
    expect(heard.b).toEqual(all('a'));
  },
);

/** One room whose other side is written by the test. */
function oneEnd(holdsTicks = true) {
  const sent: [Event, Fields][] = [];
  const wired = makeRoom({
    myId: 'me',
    holdsTicks,
    close: async () => {},
    post: (event, payload) => void sent.push([event, payload]),
  });
  const heard: unknown[] = [];
  wired.room.onCommand((cmd) => heard.push(cmd));
  wired.room.onTick((tick) => heard.push(tick));
  // The sender is `peer` unless the payload names another.
  const receive = (event: Event, payload: Fields) => wired.receive(event, { from: 'peer', ...payload });
  return { ...wired, receive, sent, heard };
}

test('a tick waits for the commands before it, which are asked for every 250 ms at most', () => {
  const { receive, sent, heard } = oneEnd();
  receive('cmd', { cmd: 'first', seq: 0 });
  receive('tick', { tick: 5, sent: 3 });
  vi.advanceTimersByTime(100);
  receive('tick', { tick: 6, sent: 3 });
  vi.advanceTimersByTime(200);
  // This tick comes 300 ms after the first request, so a second goes out; the one at 100 ms was
  // too early. That makes two, both for command 1.
  receive('tick', { tick: 7, sent: 3 });
  expect(heard).toEqual(['first']);
  expect(sent).toEqual(Array.from({ length: 2 }, () => ['nack', { from: 'me', to: 'peer', need: 1 }]));
  // Command 2 is held until 1 arrives, then both are handed on and the count reaches 3, which lets
  // tick 8 through. Ticks 5 to 7 were dropped and are not made up for.
  receive('cmd', { cmd: 'third', seq: 2 });
  receive('cmd', { cmd: 'second', seq: 1 });
  receive('tick', { tick: 8, sent: 3 });
  expect(heard).toEqual(['first', 'second', 'third', 8]);
});

test('where ticks are not held back, they still ask', () => {
  const { receive, sent, heard } = oneEnd(false);
  receive('tick', { tick: 5, sent: 2 });
  expect(heard).toEqual([5]);
  expect(sent).toHaveLength(1);
});

test('numbers that no honest side sends change nothing', () => {
  const { room, receive, sent, heard } = oneEnd();
  room.send(command(0));
  sent.length = 0;
  // 1e9 is a proper count but lies more than 4000 ahead; the others are not counts at all.
  for (const seq of [-1, 0.5, 1e9, NaN, '0', null]) receive('cmd', { cmd: 'x', seq });
  receive('tick', { tick: 'soon', sent: -4 });
  receive('nack', { to: 'somebody', need: 0 });
  receive('nack', { to: 'me', need: 'all' });
  expect([heard, sent]).toEqual([[], []]);
  // -7 is raised to 0 and brings the only command again. The next request comes at the same fake
  // moment, within 250 ms, and is ignored.
  receive('nack', { to: 'me', need: -7 });
  receive('nack', { to: 'me', need: 0 });
  expect(sent).toHaveLength(1);
});
