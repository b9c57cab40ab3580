// Signing in, and finding the same village again.
import { createHash } from 'node:crypto';
import { cpSync } from 'node:fs';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { hour } from '../clock.ts';
import { freshFolder, newPlayer, runServer, type Running } from '../fixtures.ts';
import { transact } from '../world.ts';
import { freshSecret, signerOf, signText, walletOf } from './wallet-signature.ts';

/**
 * Signs in every way the server knows and checks what is let in and what is refused: refresh and
 * access tokens, wallets, and a bare name. Requests go over HTTP through `post`, or through the
 * page's client that `newPlayer` gives. Most tests share the one server in `running` and make
 * players of their own on it. The last two start servers on folders of their own, because they
 * stop and start them again.
 */
let running: Running;
beforeAll(async () => {
  running = await runServer();
});
afterAll(() => running.stop());

/**
 * The default is read at each call and not when this is defined, so it finds the server that
 * `beforeAll` has started by then.
 */
const post = (path: string, body: object, { address } = running): Promise<Response> =>
  fetch(`${address}/backend/auth/v1/${path}`, { method: 'POST', body: JSON.stringify(body) });

const trade = (refresh_token: string, server = running): Promise<Response> =>
  post('token?grant_type=refresh_token', { refresh_token }, server);

interface SignedIn {
  access_token: string;
  refresh_token: string;
  user: { id: string };
}

const signUp = async (server = running): Promise<SignedIn> =>
  (await (await post('signup', {}, server)).json()) as SignedIn;

test('a refresh token works once, and again only when its answer was lost', async () => {
  const first = await signUp();
  // A time by the server's clock would be kept to by a page whose own is hours behind.
  expect(first).not.toHaveProperty('expires_at');
  // Nobody reads the tokens in this answer, which is how it gets lost. The session now has the
  // first token's hash in `traded` and no longer in `current`, and that is what lets the same
  // token through once more below.
  const lost = await trade(first.refresh_token);
  expect(lost.status).toBe(200);
  const second = (await (await trade(first.refresh_token)).json()) as SignedIn;
  expect(second.user.id).toBe(first.user.id);

  // This moves `traded` on to the second token. The first is then in neither place, so it is
  // refused as used.
  expect((await trade(second.refresh_token)).status).toBe(200);
  expect(await (await trade(first.refresh_token)).json()).toMatchObject({
    error_code: 'refresh_token_already_used',
  });
  // Without a dot the whole text is looked up as the session's id, so this ends before any hash is
  // compared.
  expect(await (await trade('made up')).json()).toMatchObject({ error_code: 'refresh_token_not_found' });
});

test('an access token opens nothing when it is forged or has run out', async () => {
  const { access_token } = await signUp();
  const [head, body, signature] = access_token.split('.') as [string, string, string];
  const claims = JSON.parse(Buffer.from(body, 'base64url').toString());
  // Another player under the old signature. That covers head and body together, so changing `sub`
  // alone breaks it.
  const other = Buffer.from(JSON.stringify({ ...claims, sub: 'somebody' })).toString('base64url');
  const ask = (token: string): Promise<Response> =>
    fetch(`${running.address}/api/roster`, {
      method: 'POST',
      headers: { Authorization: `Bearer ${token}` },
      body: JSON.stringify({ ids: [] }),
    });
  expect((await ask(access_token)).status).toBe(200);
  expect((await ask(`${head}.${other}.${signature}`)).status).toBe(401);
  expect((await ask(running.key)).status).toBe(401);

  // Only `Date` is faked, so that real timers go on working for the requests. The server runs in
  // this process and sees the same clock. Expiry is rounded down to whole seconds: a token made at
  // 1000.4 s ends at 4600, and an hour later it is 4600.4.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + hour });
  onTestFinished(() => void vi.useRealTimers());
  const late = await ask(access_token);
  // The page gives up a finished run or duel on 403.
  expect([late.status, await late.json()]).toEqual([401, { error: 'sign in first' }]);
});

test('a page whose access token is worth nothing before its time has it renewed, and asks again', async () => {
  const me = await newPlayer(running);
  const endAccess = (): void =>
    transact(running.world, ({ world }) => {
      // Whatever was signed with the old key stops matching, but the session stays. The refresh
      // token still trades, because its hash is in `current` even when its signature no longer
      // counts.
      world.secrets.get('access')!.key += '.';
    });
  endAccess();
  expect(await me.server.meGet()).toMatchObject({ player: { id: me.id } });
  endAccess();
  // This refusal comes from the mission itself, so the call got past the sign-in.
  await expect(me.server.missionClaim('m:daily:3')).rejects.toThrow('not done yet');
});

test('the signer of a text is known by the signature', () => {
  const known =
    '0xb91467e570a6466aa9e9876cbcd013baba02900b8979d43fe208a4a4f339f5fd6007e74cd82e037b800186422fc2da167c747ef045e5d18a5f5d4300f8e1a0291c';
  expect(signerOf('Some data', known)).toBe('0x2c7536e3605d9c16a7a3d7b1898e529396a65c23');
  // Recovery does not say whether text and signature belong together. Another text gives another
  // address, if any, so callers have to compare it with the one they expect.
  expect(signerOf('Other data', known)).not.toBe('0x2c7536e3605d9c16a7a3d7b1898e529396a65c23');
  expect(signerOf('Some data', '0x1234')).toBeUndefined();
});

test('a wallet opens its village from any device, and only with its own signature', async () => {
  const secret = freshSecret();
  const address = walletOf(secret);
  const { server } = await newPlayer(running);
  // The challenge is for `address` whoever signs it, so a strange signer gives a well-formed
  // signature that leads to another address.
  const signIn = async (signer: Uint8Array) => {
    const { message, nonce } = await server.loginChallenge(address);
    const signature = signText(message, signer);
    return server.login({ via: 'selka-wallet', address, nonce, signature });
  };
  await expect(signIn(freshSecret())).rejects.toThrow('not of this wallet');
  const first = await signIn(secret);
  const second = await signIn(secret);
  expect([first.created, second.created]).toEqual([true, false]);
  const users = [first, second].map(async ({ token_hash }) => {
    const answer = await post('verify', { token_hash, type: 'magiclink' });
    return ((await answer.json()) as { user: { id: string } }).user.id;
  });
  const [one, other] = await Promise.all(users);
  expect(other).toBe(one);
  // The first `verify` has used this one up.
  expect((await post('verify', { token_hash: first.token_hash, type: 'magiclink' })).status).toBe(403);
});

test('a signature that somebody has overheard does not sign in a second time', async () => {
  const secret = freshSecret();
  const address = walletOf(secret);
  const { server } = await newPlayer(running);
  const { message, nonce } = await server.loginChallenge(address);
  const proof = { via: 'selka-wallet', address, nonce, signature: signText(message, secret) } as const;
  await server.login(proof);
  // The signature is still right, but its nonce was taken by the first login, so the server no
  // longer has a text to hold it against.
  await expect(server.login(proof)).rejects.toThrow('try it again');
});

test('whoever links another wallet is still let in with the first one', async () => {
  const [first, second] = [freshSecret(), freshSecret()];
  const { server } = await newPlayer(running);
  const prove = async (via: 'link' | 'selka-wallet', secret: Uint8Array) => {
    const address = walletOf(secret);
    const { message, nonce } = await server.loginChallenge(address, via === 'link' ? 1 : undefined);
    return server.login({ via, address, nonce, signature: signText(message, secret) });
  };
  await prove('link', first);
  expect(await prove('link', second)).toEqual({ wallet: walletOf(second) });
  expect((await server.walletGet()).wallet).toBe(walletOf(second));
  for (const secret of [first, second]) {
    // Both wallets open the village, yet the address told is the one linked last, even when the
    // first one signs.
    expect(await prove('selka-wallet', secret)).toMatchObject({ created: false, address: walletOf(second) });
  }
  const stranger = await newPlayer(running);
  const { message, nonce } = await stranger.server.loginChallenge(walletOf(first), 1);
  const signature = signText(message, first);
  // The proof is good here; what stands in the way is that the wallet already has an owner.
  const taken = stranger.server.login({ via: 'link', address: walletOf(first), nonce, signature });
  await expect(taken).rejects.toThrow('belongs to another village');
});

test('a name signs in where there is no wallet, with the proof of whoever asked', async () => {
  const verifier = 'v'.repeat(48);
  const code_challenge = createHash('sha256').update(verifier).digest('base64url');
  const { server } = await newPlayer(running);
  const redirect = `${running.address}/selka-callback`;
  const signIn = async (proof: string, redirect_uri = redirect) => {
    const asked = { redirect_uri, code_challenge, state: 's', nonce: 'n', name: 'Old Pip' };
    const page = `${running.address}/sign-in?${new URLSearchParams(asked).toString()}`;
    // The redirect is read and not followed, since nothing needs to answer at the callback. With a
    // name already in the address the service skips its page and sends the code at once.
    const back = new URL((await fetch(page, { redirect: 'manual' })).headers.get('location')!);
    expect(back.searchParams.get('state')).toBe('s');
    const code = back.searchParams.get('code')!;
    return server.login({ via: 'selka-account', code, verifier: proof, redirect, nonce: 'n' });
  };
  await expect(signIn('guessed')).rejects.toThrow('try it again');
  expect(await signIn(verifier)).toMatchObject({
    created: true,
    address: null,
    profile: { name: 'Old Pip' },
  });
  expect(await signIn(verifier)).toMatchObject({ created: false });
  // An unknown way back gets a 400 without a `Location`, so `new URL` throws on null before there
  // is a code to log in with.
  await expect(signIn(verifier, 'https://elsewhere.test/')).rejects.toThrow();
});

test('everybody is still there when the server starts again', async () => {
  const folder = freshFolder();
  const before = await runServer(folder);
  const { refresh_token, user } = await signUp(before);
  await before.stop();
  const after = await runServer(folder);
  onTestFinished(after.stop);
  expect(await (await trade(refresh_token, after)).json()).toMatchObject({ user: { id: user.id } });
});

test('whoever has played on since a copy was made is let in when it is put back', async () => {
  const [folder, copy] = [freshFolder(), freshFolder()];
  const before = await runServer(folder);
  const { refresh_token, user } = await signUp(before);
  await before.stop();
  // Copied once the server has stopped. The copy knows the session with no trades yet, and has the
  // key that signs the tokens.
  cpSync(folder, copy, { recursive: true });

  const renew = async (token: string, server: Running): Promise<SignedIn> =>
    (await (await trade(token, server)).json()) as SignedIn;
  const lost = await runServer(folder);
  const first = await renew(refresh_token, lost);
  const last = await renew(first.refresh_token, lost);
  await lost.stop();

  const after = await runServer(copy);
  onTestFinished(after.stop);
  // The second part is the count of trades, here 2. Writing 9 there breaks the signature, so the
  // count is taken as 0 and the unknown hash is refused.
  const [session, , random, signature] = last.refresh_token.split('.');
  expect((await trade([session, 9, random, signature].join('.'), after)).status).toBe(400);
  // The token tells of 2 trades and the copy knows of 0, so it is taken and the count becomes 3.
  // The token before it tells of 1, which is no longer ahead, and is refused below.
  expect((await renew(last.refresh_token, after)).user.id).toBe(user.id);
  expect((await trade(first.refresh_token, after)).status).toBe(400);
});
