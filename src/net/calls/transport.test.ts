/*
 * Calls the game server's functions against a fake server and checks what is sent, how often, and
 * which text a failure ends as. A test sets an answer on `game` (or replaces `fetch`), makes the
 * call through `outcome`, and reads the result or what the fake has recorded. `outcome` turns a
 * rejection into a plain value, so failures and answers are compared in the same way. The fakes
 * and the fake clock are set up anew before each test, and a call has to come after them.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { fakeGameServer, Refusal, type FakeGameServer } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { setLanguage, useDictionary } from '../../i18n/translate.ts';
import { serverErrorText } from './failures.ts';
import { server } from './server.ts';

let game: FakeGameServer;

beforeEach(() => {
  fakeStorage();
  game = fakeGameServer();
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** The outcome of a call, however long it would take. */
async function outcome(call: Promise<unknown>): Promise<unknown> {
  // The handler is attached before the timers run. A call that failed during the run would
  // otherwise count as an unhandled rejection.
  const settled = call.catch((error: unknown) => error);
  await vi.runAllTimersAsync();
  return settled;
}

test('arguments arrive under their names, and what is not given stays away', async () => {
  const heard: unknown[] = [];
  // `push` returns the new length, so the server answers 1 and then 2. Whatever the callers make
  // of that, `outcome` swallows it; the test looks at `heard` alone.
  game.backend.answer = (_name, args) => heard.push(args);
  await outcome(server.pveStart('stop', { totems: ['t1'], bring: [] }));
  await outcome(server.mailPage('p1'));
  expect(heard).toEqual([{ p_kind: 'stop', p_setup: { totems: ['t1'], bring: [] } }, { p_with: 'p1' }]);
});

test.each([
  ['a read is asked twice', () => server.meGet(), 2],
  ['anything else once', () => server.welcomeClaim(), 1],
])('when the network fails, %s', async (_what, call, times) => {
  let asked = 0;
  game.backend.answer = () => {
    asked += 1;
    // `fetch` rejects with a TypeError when the network fails. `askBackend` then pauses for 700 ms
    // and asks once more, but only for an operation marked `retried`.
    throw new TypeError('Failed to fetch');
  };
  const error = await outcome(call());
  expect(asked).toBe(times);
  expect(serverErrorText(error)).toBe('The server did not answer. It is usually back in a moment.');
});

test('a read that fails for another reason is not asked again', async () => {
  game.answers.meGet = () => {
    throw new Refusal(400, 'P0001: your village is closed');
  };
  expect(await outcome(server.meGet())).toMatchObject({ message: 'your village is closed', code: 'P0001' });
  expect(game.calls).toEqual(['meGet']);
});

// The status decides and not the text: 503 without a reason counts as a gateway that got no
// answer, 500 without one gets the fallback text, and "no player 5030" stays a reason although it
// contains 503.
test.each([
  [409, 'the match is not over', 'The server says: the match is not over'],
  [500, '', 'The server says: something went wrong'],
  [503, '', 'The server did not answer. It is usually back in a moment.'],
  [404, 'no player 5030', 'The server says: no player 5030'],
])('an HTTP %i says what the player should read', async (status, why, shown) => {
  game.answers.replaySave = () => {
    throw new Refusal(status, why);
  };
  const replay = { matchId: 'm', ticks: 1, hash: '', commands: [], version: '', worn: {}, otherWorn: {} };
  expect(serverErrorText(await outcome(server.replaySave(replay)))).toBe(shown);
});

test('a page acts for nobody once another tab has signed in as somebody else', async () => {
  localStorage.setItem('cd.auth.who', 'wallet:0x1');
  // The first call goes by procedure and the second over the HTTP API. Each way has its own check
  // of who is signed in, made before anything is sent.
  for (const call of [server.welcomeClaim, () => server.missionClaim('d-walk')])
    expect(await outcome(call())).toMatchObject({ message: 'Somebody else has signed in.' });
  expect(game.calls).toEqual([]);
});

test('an answer that breaks off half way is no answer', async () => {
  // The status is a good 200 and the first bytes arrive; the failure comes only while the body is
  // read.
  const half = new ReadableStream({
    start: (body) => body.enqueue(new TextEncoder().encode('{"actions":')),
    pull: (body) => body.error(new TypeError('network error')),
  });
  vi.stubGlobal('fetch', async () => new Response(half));
  const error = await outcome(server.myTournamentActions());
  expect(serverErrorText(error)).toBe('The server did not answer. It is usually back in a moment.');
});

test.each([[{}], [[]], [null], ['moss']])('%j is no answer when the server would say more', async (odd) => {
  const asked = ['meGet', 'missionsGet', 'missionClaim', 'runFinish', 'matchFinish'] as const;
  for (const name of asked) {
    game.answers[name] = () => odd as never;
    const error = await outcome((server[name] as () => Promise<unknown>)());
    expect(serverErrorText(error), name).toBe('The server did not answer. It is usually back in a moment.');
  }
  // For this call null is a proper answer, so null cannot be refused for every operation alike.
  game.answers.matchQueue = () => null;
  expect(await outcome(server.matchQueue({} as never, 'clearing'))).toBeNull();
});

test('nobody waits for ever', async () => {
  game.answers.passClaim = () => new Promise(() => {});
  const error = await outcome(server.passClaim(1, 'free'));
  expect(serverErrorText(error)).toBe('The server did not answer. It is usually back in a moment.');
});

test('but the server may take its time to count a run', async () => {
  const limit = vi.spyOn(AbortSignal, 'timeout');
  game.answers.missionClaim = () => ({ dust: 0 }) as never;
  await outcome(server.missionClaim('m'));
  await outcome(server.runFinish({ runId: 'r' } as never));
  // The limits come in the order of the calls. `run-finish` has 60,000 ms, so the usual limit must
  // stay below 20,000.
  const [[usual], [counting]] = limit.mock.calls as [[number], [number]];
  expect(counting).toBeGreaterThan(3 * usual);
});

test('whoever has no name is called something a Spanish player can read', async () => {
  useDictionary({ 'Defender {id}': 'Guardia {id}' });
  setLanguage('es');
  // The language outlives a test, and this puts it back even when an expectation fails.
  onTestFinished(() => setLanguage('en'));
  const row = { rank: 1, wave: 9 };
  const top = ['Defender 7A385', 'Defender of Ponds'].map((display_name) => ({ ...row, display_name }));
  game.answers.eventBoardGet = () => ({ top, me: null }) as never;
  const names = ((await outcome(server.eventBoardGet(2))) as { top: typeof top }).top;
  expect(names.map(({ display_name }) => display_name)).toEqual(['Guardia 7A385', 'Defender of Ponds']);
});
