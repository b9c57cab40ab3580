/*
 * Follows a sign-in from reading an address to the entry the game switches to, with storage and
 * game server replaced by fakes that are renewed before each test. Requests and replies are
 * checked by themselves first, then through the two ways an answer comes back: noted on the device
 * after the page was left, or as a message from a popup.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeGameServer, type FakeGameServer } from '../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../tests/fakes/storage.ts';
import { normalizeAddress } from './address.ts';
import { enterWithAccount, entrySession } from './entrance.ts';
import { buildAuthorizeRequest, checkSignInReply, proofChallenge } from './selka-account/request.ts';
import { takeReturnedSignIn } from './selka-account/returned.ts';
import { signInWithAccount } from './selka-account/web.ts';

const ME = `0x${'ab'.repeat(20)}`;
const ORIGIN = 'http://game.test';
let game: FakeGameServer;

vi.mock('../net/config.ts', async (load) => ({
  ...(await load<object>()),
  AUTHORIZE_ADDRESS: 'https://accounts.test/authorize?theme=dark',
}));

beforeEach(() => {
  fakeStorage();
  game = fakeGameServer();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// The first is trimmed, its prefix swapped for 0x whatever its case, and its digits put in lower
// case; the second has 39 digits, one too few.
test.each([
  [` SELKA:${'AB'.repeat(20)} `, ME],
  [`0x${'ab'.repeat(19)}a`, null],
  ['', null],
])('the address "%s" reads as %s', (text, address) => expect(normalizeAddress(text)).toBe(address));

describe('with a wallet', () => {
  test('creatures that cannot be read now are those of the last visit', async () => {
    const before = { mode: 'wallet', address: ME, ombrels: [{ id: 5 }] };
    localStorage.setItem('cd.session', JSON.stringify(before));
    game.answers.lentOmbrels = () => ({ delegated: [9] });
    const entry = {
      who: '',
      tokenHash: undefined,
      created: false,
      via: 'selka-wallet',
      address: ME,
    } as const;
    // The own creature comes from the stored session and the lent one from the server; a failed
    // reading must neither empty the list nor pass for a full one.
    expect(await entrySession(entry)).toMatchObject({
      ombrels: [{ id: 5 }],
      delegated: [{ id: 9 }],
      incomplete: true,
    });
  });
});

describe('with an account', () => {
  const pending = { state: 's', verifier: 'v', nonce: 'n', redirect: 'r', at: Date.now() };
  const answer = { code: 'c', verifier: 'v', redirect: 'r', nonce: 'n' };

  test('the request proves itself with a key that stays here', async () => {
    vi.stubGlobal('location', { origin: ORIGIN });
    const { url, pending: kept } = await buildAuthorizeRequest('game');
    const { searchParams } = new URL(url);
    expect(Object.fromEntries(searchParams)).toMatchObject({
      theme: 'dark',
      client_id: 'game',
      redirect_uri: `${ORIGIN}/selka-callback`,
      scope: 'openid',
      code_challenge: proofChallenge(kept.verifier),
      code_challenge_method: 'S256',
    });
    // 48 random bytes make 64 characters without padding, within the 43 to 128 that PKCE allows.
    expect(kept.verifier).toMatch(/^[\w-]{43,128}$/);
    expect(url).not.toContain(kept.verifier);
    // The example of RFC 7636.
    expect(proofChallenge('dBjftJeZ4CVP-mB92K27uhbUJU1p1r_wW1gFWFOEjXk')).toBe(
      'E9Melhoa2OwvFrEMTJguCHaoeK1t8URWbuGJSstw-cM',
    );
  });

  // The order of the checks shows here: an error counts even without a state, the state is
  // compared before the code is looked for, and the last case gets as far as the missing code
  // because its state matches.
  test.each([
    ['error=login_required', 'The Selka Account sign-in was cancelled'],
    ['error=server_error&error_description=Try+later', 'Selka Account said: Try later'],
    ['error=server_error', 'Selka Account said: server_error'],
    ['code=c&state=other', 'That Selka Account sign-in did not match this request'],
    ['state=s', 'Selka Account did not send a sign-in code'],
  ])('the answer "%s" fails', (query, why) => {
    expect(() => checkSignInReply(new URLSearchParams(query), pending)).toThrow(why);
  });

  test('an answer that led back to the page is taken once; one that comes too late says so', () => {
    const leave = (at: number): void => {
      localStorage.setItem('cd.selka-account.return', 'code=c&state=s');
      localStorage.setItem('cd.selka-account.pending', JSON.stringify({ ...pending, at }));
    };
    leave(Date.now());
    expect(takeReturnedSignIn()).toEqual(answer);
    expect(takeReturnedSignIn()).toBeUndefined();
    // The limit is 60 minutes, so 50 still pass and 61 do not. The late one comes back as a value
    // and is not thrown.
    leave(Date.now() - 50 * 60_000);
    expect(takeReturnedSignIn()).toEqual(answer);
    leave(Date.now() - 61 * 60_000);
    expect(takeReturnedSignIn()).toEqual({ error: 'that sign-in took too long; try it again' });
  });

  describe('in a window of its own', () => {
    let popup: { closed: boolean };
    let post: (message: object) => void;

    beforeEach(() => {
      vi.useFakeTimers();
      popup = { closed: false };
      const target = new EventTarget();
      const opened = vi.fn(() => popup);
      // The bound method keeps its own target as `this`; unbound it would be called on the stub,
      // which is no event target.
      vi.stubGlobal('window', { open: opened, addEventListener: target.addEventListener.bind(target) });
      vi.stubGlobal('location', { origin: ORIGIN });
      // Comes from the right origin and popup unless `message` overrides them, so a test states
      // just what is wrong.
      post = (message) =>
        void target.dispatchEvent(
          Object.assign(new Event('message'), { origin: ORIGIN, source: popup, ...message }),
        );
    });

    async function start(): Promise<{ result: Promise<unknown>; query: string }> {
      const result = signInWithAccount('game').catch((error: Error) => error.message);
      const isNoted = () => expect(localStorage.getItem('cd.selka-account.pending')).not.toBeNull();
      await vi.waitFor(isNoted, { timeout: 20_000 });
      const { state } = JSON.parse(localStorage.getItem('cd.selka-account.pending') ?? '') as {
        state: string;
      };
      // `result` is wrapped in an object because an async function that returned the bare promise
      // would wait for the sign-in to end, before the test could answer it.
      return { result, query: `code=c&state=${state}` };
    }

    test('only that window’s answer counts, also one that comes as it closes', async () => {
      const { result, query } = await start();
      const data = { type: 'selka-account', query };
      // Each of these three is wrong in one point: origin, source or type.
      post({ data, origin: 'http://elsewhere.test' });
      post({ data, source: {} });
      post({ data: { type: 'other', query } });
      popup.closed = true;
      // By 600 ms the check that runs every 500 ms has seen the popup closed, and the 300 ms left
      // for a last message are still running.
      await vi.advanceTimersByTimeAsync(600);
      post({ data });
      expect(await result).toMatchObject({ code: 'c' });
      expect(localStorage.getItem('cd.selka-account.pending')).toBeNull();
    });

    test('closing it calls the sign-in off', async () => {
      const { result } = await start();
      popup.closed = true;
      await vi.advanceTimersByTimeAsync(1000);
      expect(await result).toBe('The Selka Account sign-in was cancelled');
    });
  });

  test('an account plays in its wallet’s village, else in its own; one without a name gets in nowhere', async () => {
    game.answers.login = () => ({ token_hash: 't', address: ME, profile: { sub: '7' } });
    expect((await enterWithAccount(answer)).who).toBe(`wallet:${ME}`);
    game.answers.login = () => ({ token_hash: 't', address: null, profile: { sub: '7' } });
    expect((await enterWithAccount(answer)).who).toBe('selka-account:7');
    // A token alone names nobody: without this refusal all such accounts would share one identity.
    game.answers.login = () => ({ token_hash: 't' });
    await expect(enterWithAccount(answer)).rejects.toThrow('That did not work.');
  });
});
