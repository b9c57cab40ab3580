import { beforeEach, expect, it, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { playerStore } from '../../net/player-store.ts';
import { currentSession, newRegistry, storedSession } from '../../net/identity/session.ts';
import type { Session } from '../../net/types.ts';
import { gateName, moveIn } from './sign-in.ts';

beforeEach(() => void fakeStorage());

const address = `0x1234${'0'.repeat(32)}abcd`;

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
  vi.spyOn(playerStore, 'signInAs').mockResolvedValueOnce().mockRejectedValueOnce(new Error('refused'));
  const pip: Session = { mode: 'guest', via: 'selka-account', profile: { sub: 'pip' } };
  const proof = { who: 'selka-account:pip', tokenHash: 'once', created: false };
  await moveIn(scene, { session: pip, proof });

  const late = moveIn(scene, { session: { mode: 'wallet', address }, proof });
  await expect(late).rejects.toThrow('refused');
  expect(currentSession(scene)).toEqual(pip);
  expect(storedSession()).toEqual(pip);
});

it('a guest who comes as a guest again waits for no slow server', async () => {
  vi.useFakeTimers();
  const signInAs = vi.spyOn(playerStore, 'signInAs').mockClear();
  vi.spyOn(playerStore, 'boot').mockReturnValue(new Promise(() => {}));
  const changed = moveIn(newRegistry(), { session: { mode: 'guest' } });
  await vi.advanceTimersByTimeAsync(3000);
  expect(await changed).toBe(false);
  expect(signInAs).not.toHaveBeenCalled();
  expect(storedSession()).toEqual({ mode: 'guest' });
  vi.useRealTimers();
});
