/*
 * Checks what a new account is called, what `moveIn` remembers and how long it waits, and how a
 * wallet sign-in ends. Storage is faked anew for each test. The player store is replaced by spies
 * where only its answer matters, while the wallet tests go through a fake game server and a
 * stubbed wallet.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fakeGameServer, Refusal } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { playerStore } from '../../net/player-store.ts';
import { currentSession, newRegistry, storedSession } from '../../net/identity/session.ts';
import type { Session } from '../../net/types.ts';
import { comeWithWallet, gateName, moveIn } from './sign-in.ts';

beforeEach(() => void fakeStorage());
// A fake clock or a stubbed wallet left behind would reach into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const address = `0x1234${'0'.repeat(32)}abcd`;

// Two letters before the @ are enough for a name, one is not, and then the short address steps in.
// The long name is cut to 24 signs.
it.each([
  [{ name: 'Old Pip', email: 'pip@mill.test' }, 'Old Pip'],
  [{ email: 'pi@mill.test' }, 'pi'],
  [{ email: 'p@mill.test' }, '0x1234…abcd'],
  [{ name: 'Thistlewhisker the Unhurried' }, 'Thistlewhisker the Unhur'],
  [undefined, '0x1234…abcd'],
])('an account with the profile %j is called %s', (profile, name) => {
  expect(gateName({ mode: 'wallet', address, ...(profile ? { profile } : {}) })).toBe(name);
});

it('a sign-in that the server refuses leaves the player who they were', async () => {
  const scene = newRegistry();
  // The first call runs the callback that remembers the session, as after a yes from the server.
  // The second rejects without running it, so the first player has to remain in both the registry
  // and the storage.
  vi.spyOn(playerStore, 'signInAs')
    .mockImplementationOnce(async (_who, _name, _token, arrived) => arrived?.())
    .mockRejectedValueOnce(new Error('refused'));
  const pip: Session = { mode: 'guest', via: 'selka-account', profile: { sub: 'pip' } };
  const proof = {
    who: 'selka-account:pip',
    tokenHash: 'once',
    created: false,
    via: 'selka-account',
  } as const;
  await moveIn(scene, { session: pip, proof });

  const late = moveIn(scene, { session: { mode: 'wallet', address }, proof });
  await expect(late).rejects.toThrow('refused');
  expect(currentSession(scene)).toEqual(pip);
  expect(storedSession()).toEqual(pip);
});

it('a guest who comes as a guest again waits for no slow server', async () => {
  vi.useFakeTimers();
  // The spy of the test before is still in place, so its calls are cleared before this one counts
  // them.
  const signInAs = vi.spyOn(playerStore, 'signInAs').mockClear();
  // A promise that never settles stands for the slow server. Only the limit of 2500 ms in `moveIn`
  // can end the wait, and the 3000 ms below go past it.
  vi.spyOn(playerStore, 'boot').mockReturnValue(new Promise(() => {}));
  const changed = moveIn(newRegistry(), { session: { mode: 'guest' } });
  await vi.advanceTimersByTimeAsync(3000);
  expect(await changed).toBe(false);
  expect(signInAs).not.toHaveBeenCalled();
  expect(storedSession()).toEqual({ mode: 'guest' });
  vi.useRealTimers();
});

const closed = Object.assign(new Error('User rejected the request.'), { code: 4001 });

// A refusal by the player or a 403 comes through as an error with its own words. A 503 counts as a
// server out of reach, so the wallet gets in without proof.
it.each([
  ['says yes', () => '0x1', () => ({ token_hash: 'once' }), 'proven'],
  ['is closed', () => Promise.reject(closed), () => ({}), closed.message],
  ['signs for a server that refuses', () => '0x1', () => refuse(403, 'it has expired'), 'it has expired'],
  ['signs for a server that has gone', () => '0x1', () => refuse(503), 'on this device'],
])('a wallet that %s', async (_what, sign, login, end) => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  fakeGameServer({ loginChallenge: () => ({ message: 'm', nonce: 'n' }), login });
  // Any request other than the one to sign is answered with the list of addresses.
  const request = async ({ method }: { method: string }) => (method === 'personal_sign' ? sign() : [address]);
  vi.stubGlobal('selkaWallet', { request });
  // Both outcomes are handled before the clock runs; otherwise a rejection during the timers would
  // count as unhandled.
  const coming = comeWithWallet(() => {}).then(
    ({ proof }) => (proof ? 'proven' : 'on this device'),
    (error: Error) => error.message,
  );
  // Also runs through the pause that gives the player time to read that the server was out of
  // reach.
  await vi.runAllTimersAsync();
  expect(await coming).toBe(end);
});

function refuse(status: number, why?: string): never {
  throw new Refusal(status, why);
}
