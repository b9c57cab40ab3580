/*
 * Drives a real MatchFinder against a fake square, server and poller, with fake timers in place of
 * the clock. Whatever card or prompt is open writes its text and its buttons to one shared screen
 * object, which the tests read and press. Calls to the server hang until the test answers them, so
 * a card can be closed or a poll can arrive in between. For that reason a search that will reach
 * such a call is started with void and not awaited: awaiting it before the answer would hang.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startLimitMs } from '../../../net/config.ts';
import type { FriendsState, MatchRecord } from '../../../net/types.ts';
import { MatchFinder } from './match-finder.ts';
import type { Challenges, MatchServer, Notice, Square } from './ports.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const match = { id: 'match' } as MatchRecord;
const bob = { id: 'bob', display_name: 'Bob' };
/**
 * With 0 no time passes, but pending promise callbacks still get to run.
 */
const settle = (ms = 0) => vi.advanceTimersByTimeAsync(ms);

/** A call that is answered when the test says so, the oldest first. */
function slow<Answer>() {
  const waiting: { resolve(answer: Answer): void; reject(error: Error): void }[] = [];
  const call = vi.fn(() => new Promise<Answer>((resolve, reject) => waiting.push({ resolve, reject })));
  const answer = async (value: Answer | Error): Promise<void> => {
    // Lets the finder get as far as making the call; without this the list could still be empty
    // and next undefined.
    await settle();
    const next = waiting.shift()!;
    if (value instanceof Error) next.reject(value);
    else next.resolve(value);
    // Lets the finder act on the answer before the test looks at the result.
    await settle();
  };
  return Object.assign(call, { answer });
}

function onSquare({ online = true, totemsMissing = false } = {}) {
  const screen = { text: '', neverMind: () => {}, accept: () => {}, decline: () => {}, goAnyway: () => {} };
  // Closing blanks the shared text, so '' means that nothing is open. It also means that the
  // finder has to close an old notice before it opens the next, or the new text would be wiped.
  const notice = (text: string, buttons: object): Notice => {
    Object.assign(screen, { text }, buttons);
    const say = (next = text): void => void (screen.text = next);
    return { say, fail: say, close: () => say('') };
  };
  const square = {
    hidden: vi.fn(() => false),
    showCard: (_title, text, neverMind) => notice(text, { neverMind }),
    showPrompt: (name, answers) => notice(`${name}?`, answers),
    // Object.assign returns the screen, which is truthy, so the expression stores goAnyway and
    // then yields totemsMissing.
    askAboutTotems: (_ground, goAnyway) => Object.assign(screen, { goAnyway }) && totemsMissing,
    startPractice: vi.fn(),
    startMatch: vi.fn(),
  } satisfies Square;
  const server = {
    online: () => online,
    myId: () => 'ann',
    loadStones: async () => {},
    loadTeam: async () => {},
    vouchWatch: vi.fn(async () => {}),
    heroPayload: () => ({ bodyClass: 'beast', parts: [] }),
    queueMatch: slow<MatchRecord | null>(),
    cancelQueue: vi.fn(),
    getMatch: slow<MatchRecord | undefined>(),
  } satisfies MatchServer;
  const poller = {
    challenge: slow<Awaited<ReturnType<Challenges['challenge']>>>(),
    acceptChallenge: slow<Awaited<ReturnType<Challenges['acceptChallenge']>>>(),
    cancelChallenge: vi.fn(async () => {}),
    decline: vi.fn(async () => {}),
    setCadence: vi.fn(),
  } satisfies Challenges;
  const finder = new MatchFinder(square, server, poller);
  // Fields left out count as empty: poll({}) says that no challenge is open in either direction.
  const poll = (state: Partial<FriendsState>): void =>
    finder.onFriends({ challenges_in: [], challenge_out: null, ...state } as FriendsState);
  return { finder, screen, square, server, poller, poll };
}

test('the queue asks until a match comes, through failures, and starts it once though it comes twice', async () => {
  const { finder, screen, square, server } = onSquare();
  void finder.findMatch('coliseum');
  // Ignored, because the first search already has its card.
  void finder.findMatch('coliseum');
  await server.queueMatch.answer(null);
  expect(screen.text).toMatch(/^Waiting for a village/);
  // Asks at 4, 8 and 12 seconds, which makes four questions with the first one. The loop answers
  // them with a failure, the match and the same match again; by the last one the card is gone, so
  // it is dropped without cancelling.
  await settle(12_000);
  for (const reply of [new Error('busy'), match, match]) await server.queueMatch.answer(reply);
  await settle(12_000);
  expect(square.startMatch.mock.calls).toEqual([[match]]);
  expect([server.queueMatch.mock.calls.length, server.cancelQueue.mock.calls.length]).toEqual([4, 0]);
});

// Pressing the button cancels once. A late empty answer may mean that the question reached the
// server after that cancelling, so it cancels a second time; a late match does not.
test.each([
  ['an empty answer leaves the queue again', null, 2],
  ['a match is dropped', match, 1],
])('after "Never mind" %s', async (_, reply, cancels) => {
  const { finder, screen, square, server } = onSquare();
  void finder.findMatch();
  await settle();
  screen.neverMind();
  await server.queueMatch.answer(reply);
  // Longer than two rounds of asking, to show that no timer was started for the closed card.
  await settle(9000);
  expect(server.cancelQueue).toHaveBeenCalledTimes(cancels);
  expect([screen.text, square.startMatch.mock.calls, server.queueMatch.mock.calls.length]).toEqual([
    '',
    [],
    1,
  ]);
});

test('a refusal stays on the card; without a connection there is practice', async () => {
  const { finder, screen, server } = onSquare();
  void finder.findMatch();
  await server.queueMatch.answer(new Error('duels are closed'));
  expect(screen.text).toBe('The server could not seat you: duels are closed');

  const offline = onSquare({ online: false });
  // Can be awaited, since the way to practice never reaches a call that hangs.
  await offline.finder.findMatch('coliseum');
  expect(offline.square.startPractice).toHaveBeenCalledWith('coliseum');
});

test('missing totems are asked about once, and leaving the square leaves the queue', async () => {
  const { finder, screen, server } = onSquare({ totemsMissing: true });
  // Ends at the question about totems, before the Watch is vouched for or the queue is asked, so
  // awaiting it is fine here.
  await finder.findMatch();
  expect(server.vouchWatch).not.toHaveBeenCalled();
  screen.goAnyway();
  await server.queueMatch.answer(null);
  finder.close();
  await settle(9000);
  // The single cancelling comes from close(). Stopping for the question about totems sends none,
  // as nothing had been queued yet.
  expect([server.queueMatch.mock.calls.length, server.cancelQueue.mock.calls.length]).toEqual([1, 1]);
});

test('a question about stones that is never answered does not keep anybody from the queue', async () => {
  const { finder, server } = onSquare();
  server.loadStones = () => new Promise(() => {});
  void finder.findMatch();
  // After this limit the finder goes on with the stones it knows.
  await settle(startLimitMs);
  expect(server.queueMatch).toHaveBeenCalledOnce();
});

test('whoever reads about missing totems for too long hears that the challenge is over', async () => {
  const { finder, screen, poller, poll } = onSquare({ totemsMissing: true });
  poll({ challenges_in: [bob] });
  screen.accept();
  await settle();
  // While the question about totems stands the prompt is not being answered, so a poll without the
  // challenge closes it. goAnyway then finds no prompt and opens a card that is already done,
  // which is why close() withdraws nothing.
  poll({});
  screen.goAnyway();
  expect(screen.text).toBe('that challenge is no longer open');
  finder.close();
  expect([poller.acceptChallenge.mock.calls, poller.cancelChallenge.mock.calls]).toEqual([[], []]);
});

test('why an answer came too late stays to be read, until the friend asks again', async () => {
  const { screen, poller, poll } = onSquare();
  poll({ challenges_in: [bob] });
  screen.accept();
  await poller.acceptChallenge.answer({ ok: false, why: 'no longer open' });
  // An empty poll leaves a refused prompt standing; only the next challenge, under another id,
  // replaces it.
  poll({});
  expect(screen.text).toBe('no longer open');
  poll({ challenges_in: [{ ...bob, id: 'again' }] });
  expect(screen.text).toBe('Bob?');
});

test('an accepted challenge starts, even when its match cannot be read at first', async () => {
  const { finder, square, server, poller, poll } = onSquare();
  void finder.challengeFriend(bob);
  await settle();
  // The new challenge has not been confirmed yet, so this answer belongs to an earlier one and
  // must not end the card.
  poll({ challenge_out: { status: 'declined', display_name: 'the one before' } });
  await poller.challenge.answer({ ok: true });
  for (const reply of [undefined, match]) {
    // The second poll arrives while the match is being fetched and must not fetch it again. Two
    // rounds therefore make two calls: the first gets nothing, the second gets the match.
    for (const _ of [1, 2]) poll({ challenge_out: { status: 'accepted', match_id: 'match' } });
    await server.getMatch.answer(reply);
  }
  expect([square.startMatch.mock.calls, server.getMatch.mock.calls.length]).toEqual([[[match]], 2]);
  // The faster pace belongs to the card and ends with it, even when a match follows.
  expect(poller.setCadence.mock.calls).toEqual([['card'], ['village']]);
  expect(poller.cancelChallenge).not.toHaveBeenCalled();
});

// A challenge that was declined or ran out is done, so closing its card withdraws nothing; an open
// one still has to be withdrawn.
test.each([
  ['declined', 'Bob declined. Another time.', 0],
  ['expired', 'Bob did not answer in time.', 0],
  ['open', 'Waiting for Bob to answer. A friendly: nothing is written down.', 1],
])('a challenge that is %s', async (status, text, withdrawals) => {
  const { finder, screen, poller, poll } = onSquare();
  void finder.challengeFriend(bob);
  await poller.challenge.answer({ ok: true });
  poll({ challenge_out: { status, display_name: 'Bob' } });
  expect(screen.text).toBe(text);
  screen.neverMind();
  expect(poller.cancelChallenge).toHaveBeenCalledTimes(withdrawals);
});

test('a challenge that arrives after it was withdrawn is withdrawn again', async () => {
  const { finder, screen, poller } = onSquare();
  void finder.challengeFriend(bob);
  await settle();
  screen.neverMind();
  await poller.challenge.answer({ ok: true });
  // Once for the button, and once more when the server's yes arrives for a card that is gone.
  expect(poller.cancelChallenge).toHaveBeenCalledTimes(2);
});

test('challenges are answered one by one, and not while a card is open', async () => {
  const { finder, screen, square, poller, poll } = onSquare();
  const cid = { id: 'cid', display_name: 'Cid' };
  void finder.findMatch();
  await settle();
  poll({ challenges_in: [bob, cid] });
  // The queue card keeps its place; the waiting challenge is shown by a later poll, after the card
  // is closed.
  expect(screen.text).toMatch(/^Looking/);
  screen.neverMind();
  poll({ challenges_in: [bob, cid] });
  screen.decline();
  poll({ challenges_in: [cid] });
  expect([screen.text, poller.decline.mock.calls]).toEqual(['Cid?', [['bob']]]);

  screen.accept();
  await poller.acceptChallenge.answer({ ok: false, why: 'Cid is on a road' });
  expect(screen.text).toBe('Cid is on a road');
  // A refused prompt can be accepted again. The press after this one is ignored because an answer
  // is under way, and for the same reason the empty poll does not close the prompt.
  screen.accept();
  await settle();
  screen.accept();
  poll({ challenges_in: [] });
  await poller.acceptChallenge.answer({ ok: true, match });
  expect([square.startMatch.mock.calls, poller.acceptChallenge.mock.calls.length]).toEqual([[[match]], 2]);
});

test('a page out of sight is not seated, and a challenge that ran out meanwhile says so', async () => {
  const { finder, square, server } = onSquare();
  void finder.findMatch();
  await server.queueMatch.answer(null);
  square.hidden.mockReturnValue(true);
  // Fifteen rounds go by without a question. The timer keeps running meanwhile, so the first round
  // after the page is seen again asks.
  await settle(60_000);
  expect(server.queueMatch).toHaveBeenCalledTimes(1);
  square.hidden.mockReturnValue(false);
  await settle(4000);
  expect(server.queueMatch).toHaveBeenCalledTimes(2);

  const friend = onSquare();
  void friend.finder.challengeFriend(bob);
  await friend.poller.challenge.answer({ ok: true });
  // A poll may not know the new challenge yet, so its absence means nothing until the server has
  // listed it once. Only after the open state below does an empty poll count as having run out.
  friend.poll({});
  expect(friend.screen.text).toMatch(/^Waiting for Bob/);
  friend.poll({ challenge_out: { id: 'c', status: 'open', display_name: 'Bob' } as never });
  friend.poll({});
  expect(friend.screen.text).toBe('Your challenge to Bob has run out. Ask again.');
});
