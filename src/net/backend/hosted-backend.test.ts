// The hosted backend's own client against a stand-in that speaks its protocol: what matters here is that a session can
// be put aside and back without the client or the server noticing.
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import type { BackendPort } from './backend-port.ts';

let port: BackendPort;
let requests: string[];
let signals: unknown[];
let refreshTokens: Set<string>;
/** Whose sessions the server has ended. */
let ended: string;
/**
 * Not reset between tests, so no two sessions share a refresh token.
 */
let count = 0;

const base64 = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');

function tokens(sub: string, lifetime = 3600) {
  count += 1;
  const refresh_token = `refresh-${count}`;
  refreshTokens.add(refresh_token);
  const exp = Math.floor(Date.now() / 1000) + lifetime;
  const access_token = [base64({ alg: 'HS256', typ: 'JWT' }), base64({ sub, exp, count }), 'c2ln'].join('.');
  return {
    access_token,
    refresh_token,
    token_type: 'bearer',
    expires_in: lifetime,
    expires_at: exp,
    user: { id: sub },
  };
}

/**
 * Reads the account out of the middle part of the bearer token, so an answer shows which session a
 * request was really sent with. Without a readable payload part it is 'nobody'.
 */
const subjectOf = (init: RequestInit | undefined): string => {
  const bearer = new Headers(init?.headers).get('Authorization') ?? '';
  return JSON.parse(Buffer.from(bearer.split('.')[1] ?? '', 'base64url').toString() || '{}').sub ?? 'nobody';
};

/** What somebody on the way says in the server's place, by the one-time token. */
const gateways: Partial<Record<string, { status: number; page: string }>> = {
  'cannot reach the server': { status: 503, page: '{}' },
  'says nothing': { status: 429, page: '{}' },
  'has a page of its own': { status: 403, page: '<html>' },
  'nods at everything': { status: 200, page: '{}' },
};

/**
 * The server's side of the protocol, chosen by path alone. A path without a branch of its own ends
 * at the last line as a refused procedure.
 */
function answer(path: string, init: RequestInit | undefined): Response {
  const body = init?.body ? JSON.parse(String(init.body)) : {};
  if (path === '/auth/v1/signup') return Response.json(tokens('anonymous'));
  if (path === '/auth/v1/user') {
    const gone = { code: 403, error_code: 'session_not_found', msg: 'Session does not exist' };
    return subjectOf(init) === ended
      ? Response.json(gone, { status: 403 })
      : Response.json({ id: subjectOf(init) });
  }
  const { status, page } = gateways[body.token_hash] ?? {};
  // Has to come before the ordinary verify answer, which would hand out a session for any token
  // hash, the gateways' names included.
  if (path === '/auth/v1/verify' && status) return new Response(page, { status });
  if (path === '/auth/v1/verify') return Response.json(tokens(body.token_hash));
  if (path === '/auth/v1/logout') return new Response(null, { status: 204 });
  if (path === '/auth/v1/token') {
    // `delete` is true only while the token is still in the set, so each refresh token can be
    // traded once; a second try gets the 400 below.
    if (refreshTokens.delete(body.refresh_token)) return Response.json(tokens('renewed'));
    const gone = { code: 400, error_code: 'refresh_token_not_found', msg: 'Invalid Refresh Token' };
    return Response.json(gone, { status: 400 });
  }
  if (path === '/rest/v1/rpc/me_get') return Response.json({ who: subjectOf(init) });
  return Response.json({ message: 'your village is closed', code: 'P0001' }, { status: 400 });
}

beforeEach(async () => {
  vi.resetModules();
  fakeStorage();
  requests = [];
  signals = [];
  refreshTokens = new Set();
  ended = '';
  vi.stubGlobal('__gameServer', { address: 'http://game.test', key: 'key' });
  // The client wants one when it is made, though nothing here uses it.
  vi.stubGlobal('WebSocket', class {});
  vi.stubGlobal('fetch', async (address: string, init?: RequestInit) => {
    // The address is cut down to the path that `answer` compares: '/backend/auth/v1/user' becomes
    // '/auth/v1/user'.
    const path = new URL(address).pathname.replace('/backend', '');
    requests.push(path);
    signals.push(init?.signal);
    return answer(path, init);
  });
  // Imported last, after the module reset, so that whatever loads with it finds the stubbed
  // globals of this test.
  port = (await import('./hosted-backend.ts')).hostedBackend();
});
afterEach(() => void vi.unstubAllGlobals());

test('a session can be put aside and taken up again, and calls go out as its account', async () => {
  const guest = await port.openAccount();
  expect(await port.callProcedure('me_get', {})).toEqual({ who: 'anonymous' });
  // Taken before the session is let go, since afterwards the port has nothing left to give back.
  const held = port.held();
  expect(held).toMatchObject(guest);

  port.hold(undefined);
  expect(await port.session()).toBeUndefined();
  expect(await port.redeem('wallet')).toMatchObject({ user: 'wallet' });
  expect(await port.callProcedure('me_get', {})).toEqual({ who: 'wallet' });

  port.hold(held);
  expect(await port.session()).toMatchObject(guest);
  expect(await port.callProcedure('me_get', {})).toEqual({ who: 'anonymous' });
  // Letting go of a session is a local matter. A logout request would end it at the server, and
  // putting it back would then be of no use.
  expect(requests).not.toContain('/auth/v1/logout');
});

test('tokens that have run out are traded for new ones; dead ones say so', async () => {
  // Ran out ten seconds ago. The user 'renewed' comes only from the token path, so it proves that
  // a trade took place; loading the same tokens again fails because their refresh token is used
  // up.
  const old = tokens('guest', -10);
  expect(await port.load(old)).toMatchObject({ user: 'renewed' });
  await expect(port.load(old)).rejects.toMatchObject({ code: 'refresh_token_not_found', status: 400 });
});

test('a session that the server has ended says so, held or put aside', async () => {
  const wallet = await port.redeem('wallet');
  // Set only after the sign-in, so the tokens are well within their hour and nothing but the
  // server's answer can tell that the session is over. `askForUser` covers the held session,
  // `load` one that is handed in.
  ended = 'wallet';
  await expect(port.askForUser()).rejects.toMatchObject({ code: 'session_not_found' });
  await expect(port.load(wallet)).rejects.toMatchObject({ code: 'session_not_found' });
});

test.each(['', 'moss', 'a.b.c'])(
  'an access token that reads %j does not cost the village',
  async (access_token) => {
    // The refresh token is still good and only the access token is spoilt, so loading has to fall
    // back on a trade. The second load shows that the trade used the refresh token up.
    const damaged = { ...tokens('guest'), access_token };
    expect(await port.load(damaged)).toMatchObject({ user: 'renewed' });
    await expect(port.load(damaged)).rejects.toMatchObject({ code: 'refresh_token_not_found' });
  },
);

test.each(Object.keys(gateways))('a gateway that %s counts as no answer', async (gateway) => {
  // The stubbed fetch does return a response here, even a 200 in one case, yet the caller must see
  // the same error as for a dead line. Otherwise a passing fault would look like the server's
  // verdict on the one-time token.
  await expect(port.redeem(gateway)).rejects.toThrow('fetch failed');
});

test('a refused procedure brings its reason and code', async () => {
  await expect(port.callProcedure('pass_claim', {})).rejects.toMatchObject({
    message: 'your village is closed',
    code: 'P0001',
  });
});

test('whatever is asked leaves the line free again, answered or not', async () => {
  await port.openAccount();
  await port.callProcedure('me_get', {});
  // The comparison covers the length too: one request for the sign-up and one for the procedure,
  // each carrying a signal by which it can be aborted.
  expect(signals).toEqual([expect.any(AbortSignal), expect.any(AbortSignal)]);
});
