/*
 * Drives the poller with a fake clock against a mocked server and counts what it announces. A test
 * puts steps into `actions`, which the mocked call reads afresh for each poll, and then starts a
 * poller whose `show` is a spy. Polls are run by hand with `poll()` or by moving the clock, and
 * changing `actions` between them plays the server's next answer. What became of a closed check-in
 * comes from the mocked `getTournament`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { TournamentAction } from '../../net/types.ts';
import { joinTournament } from '../../net/tournaments.ts';
import { minute } from './times.ts';
import { TournamentPoller } from './tournament-poller.ts';

/**
 * Vitest lifts `vi.mock` above the imports, so the spies its factory uses have to be lifted too.
 */
const { ask, read, join } = vi.hoisted(() => ({ ask: vi.fn(), read: vi.fn(), join: vi.fn() }));
vi.mock('../../net/calls/server.ts', () => ({
  server: { myTournamentActions: ask, getTournament: read, joinTournament: join },
}));
// There is no `booting` here; awaiting undefined simply goes on.
vi.mock('../../net/player-store.ts', () => ({ playerStore: { online: true, myId: 'me' } }));

/** The server's clock is an hour ahead of the page's. */
const skew = 60 * minute;
let actions: TournamentAction[];

// The fake clock is set before any deadline is worked out. The reset also drops a one-time
// rejection that was never used up.
beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal('document', Object.assign(new EventTarget(), { hidden: false }));
  ask.mockReset().mockImplementation(async () => ({ now: Date.now() + skew, actions }));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/**
 * The deadline is on the server's clock: 10 minutes left lie 70 minutes ahead of the page's time.
 */
function started(phase: TournamentAction['phase'], minutesLeft: number, mine = true) {
  actions = [{ id: 'cup', name: 'Cup', phase, mine, deadline: Date.now() + skew + minutesLeft * minute }];
  const [poller, show] = [new TournamentPoller(), vi.fn()];
  poller.start(show);
  return { poller, show };
}

// An `enter` step with 10 minutes left is told at first sight and again below three minutes. A
// check-in with 2 left is late from the start, so once. A closed one is not announced, but
// `playing` has no closing time to heed.
it.each([
  ['enter', 10, true, 2],
  ['checkin', 2, true, 1],
  ['enter', -1, true, 0],
  ['draft', 10, true, 1],
  ['playing', -1, true, 1],
  ['checkin', 10, false, 0],
] as const)(
  '"%s" with %i minutes left (mine: %s) is announced %i times',
  async (phase, left, mine, times) => {
    const { poller, show } = started(phase, left, mine);
    await vi.advanceTimersByTimeAsync(20 * minute);
    expect([show.mock.calls.length, poller.waiting.length]).toEqual([times, mine ? 1 : 0]);
  },
);

it('announces a step again that has been away, but not one that a failed poll has missed', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { poller, show } = started('draft', 1);
  const changed = vi.fn();
  poller.onChange(changed);
  await poller.poll();
  // A failed poll keeps the old list and its marks, so the polls after it find nothing new.
  ask.mockRejectedValueOnce(new TypeError('fetch failed'));
  for (let polls = 0; polls < 3; polls++) await poller.poll();
  expect([show.mock.calls.length, changed.mock.calls.length]).toEqual([1, 1]);

  // With `mine` false the step no longer waits and its mark goes; with true it counts as new. Both
  // change the list, so the listener goes from one call to three.
  for (const mine of [false, true]) {
    actions = [{ ...actions[0]!, mine }];
    await poller.poll();
  }
  expect([show.mock.calls.length, changed.mock.calls.length]).toEqual([2, 3]);
});

it('takes a card back when the server no longer waits for the player', async () => {
  const { poller, show } = started('playing', 10);
  const takeBack = vi.fn();
  show.mockReturnValue(takeBack);
  await poller.poll();
  expect(takeBack).not.toHaveBeenCalled();
  actions = [{ ...actions[0]!, mine: false }];
  await poller.poll();
  expect(takeBack).toHaveBeenCalledOnce();
});

/**
 * The second place in `checkedIn` belongs to `me`, the second seed.
 */
const cupAfter = (isIn: boolean) => ({
  id: 'cup',
  name: 'Cup',
  status: 'running',
  entries: [],
  state: {
    bracket: [{ round: 0, slot: 0, a: 1, b: 2 }],
    seeds: ['you', 'me'],
    series: { '0:0': { round: 0, slot: 0, phase: 'done', checkedIn: [true, isIn], wins: [1, 0] } },
  },
});

it.each([
  ['nobody came to', false, ['checkin', 'missed']],
  ['the player came to in the last moment', true, ['checkin']],
])('a check-in that %s', async (_, isIn, told) => {
  read.mockResolvedValue({ tournament: cupAfter(isIn) });
  const { poller, show } = started('checkin', 1);
  // The poller awaits before it calls the server, so even a poll begun by `start` reads the step
  // with its key.
  actions = [{ ...actions[0]!, key: '0:0' }];
  await poller.poll();
  await vi.advanceTimersByTimeAsync(minute);
  actions = [];
  // The first poll finds the closed step gone; for the second nothing was waiting before, so
  // nothing is told twice.
  for (let polls = 0; polls < 2; polls++) await poller.poll();
  expect(show.mock.calls.map(([{ phase }]) => phase)).toEqual(told);
});

it("tells whoever came too late for the tournament's own check-in", async () => {
  const cup = cupAfter(true);
  const entries = [{ player: 'me', checked_in: false }];
  // Without a seed the player has no series, so the miss has to come from the entry.
  const state = { ...cup.state, seeds: ['you', 'she'] };
  read.mockResolvedValue({ tournament: { ...cup, entries, state } });
  const { poller, show } = started('enter', 1);
  await poller.poll();
  await vi.advanceTimersByTimeAsync(minute);
  actions = [];
  await poller.poll();
  expect(show.mock.calls.map(([{ phase }]) => phase)).toEqual(['enter', 'missed']);
});

it('a check-in that closed while no page was open is told by the next one, once', async () => {
  join.mockResolvedValue({});
  await joinTournament('cup', { bodyClass: 'beast', parts: [] });
  read.mockResolvedValue({ tournament: cupAfter(false) });
  const told = [];
  // Two pollers play two page visits; the first forgets the entry once it has told of it.
  for (let pages = 0; pages < 2; pages++) {
    const { poller, show } = started('checkin', 1);
    actions = [];
    await poller.poll();
    told.push(...show.mock.calls.map(([{ phase, key }]) => [phase, key]));
  }
  expect(told).toEqual([['missed', '0:0']]);
});

// Polls come at 0, 15, 30, 45 and 60 seconds. The one at 75 finds the list empty and slows down,
// so 105 is the last within the second minute.
it('asks twice as often while anything is under way', async () => {
  started('checkin', 10, false);
  await vi.advanceTimersByTimeAsync(minute);
  expect(ask).toHaveBeenCalledTimes(1 + 4);
  actions = [];
  await vi.advanceTimersByTimeAsync(minute);
  expect(ask).toHaveBeenCalledTimes(1 + 4 + 2);
});
