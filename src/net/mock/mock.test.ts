/*
 * Calls the mock server through its two doors and checks how it keeps runs, stones, gifts and
 * friends, and what it refuses. Storage is faked before the modules are loaded, because the mock
 * reads its stored gifts while loading. Each test then imports the dispatcher anew, which gives it
 * a state of its own. The doors wait before they answer, so every call goes through a helper that
 * runs the fake timers to their end.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import type { FriendsState, RunRecord, RunSettlement, StonesReply } from '../types.ts';
import type * as Dispatch from './dispatch.ts';

let mock: typeof Dispatch;

beforeEach(async () => {
  fakeStorage();
  vi.useFakeTimers();
  vi.resetModules();
  mock = await import('./dispatch.ts');
});

/**
 * The empty catch marks a rejection as handled while the timers run; awaiting the same promise
 * afterwards still throws it to the test.
 */
async function after<Answer>(call: Promise<unknown>): Promise<Answer> {
  call.catch(() => {});
  await vi.runAllTimersAsync();
  return (await call) as Answer;
}
const rpc = <Answer>(name: string, args = {}) => after<Answer>(mock.mockRpc(name, args));
const api = <Answer>(name: string, body = {}) => after<Answer>(mock.mockApi(name, body));

test('a run stays open until it is finished or another kind begins, and its settlement is bounded', async () => {
  const road = await rpc<RunRecord>('pve_start', { p_kind: 'road' });
  expect(await rpc('pve_start')).toEqual(road);
  expect(await rpc<RunRecord>('pve_start', { p_kind: 'coliseum' })).toMatchObject({ id: 'run-2' });
  const finish = (dust: number) => {
    const report = { wave: 3, kills: 9, gained: { beast: 5, bug: 0 }, dust };
    return api<RunSettlement>('run-finish', { runId: 'run-2', ticks: 5, hash: 'x', report });
  };
  // Dust of 250.7 is cut to 200, and -5 is raised to 0. The second finish already finds the first
  // one's wave 3 as the best before it.
  expect(await finish(250.7)).toMatchObject({ dust: 200, xp: { total: 5, byClass: { beast: 5 } } });
  expect(await finish(-5)).toMatchObject({ dust: 0, bestBefore: 3, earned: [] });
});

test('the forge takes its dust and says what it will not do', async () => {
  for (let n = 0; n < 5; n++) await rpc('totem_mint');
  await expect(rpc('totem_mint')).rejects.toThrow('not enough dust for a stone');
  const { stones } = await rpc<StonesReply>('totems_get');
  expect(stones).toHaveLength(5);
  const left = await api<StonesReply>('totem-dismantle', { stoneId: stones[0]?.id });
  expect(left.stones).toHaveLength(4);
  expect(left.dust).toBeGreaterThanOrEqual(30);
  await expect(rpc('totem_charge', { p_id: stones[1]?.id })).rejects.toThrow('that stone is already full');
});

test('gifts last through a reload; Puddle comes late; what is not kept here is refused by name', async () => {
  for (let day = 0; day < 7; day++) await rpc('welcome_claim');
  await expect(rpc('welcome_claim')).rejects.toThrow('the welcome gift is all taken');
  // This stands for a reload: storage is left as it is, so the seven gifts remain, while the count
  // of polls starts again.
  vi.resetModules();
  mock = await import('./dispatch.ts');
  expect(await rpc('welcome_get')).toEqual({ claimed: 7, ready: false });
  const puddle = async () => (await rpc<FriendsState>('friends_poll')).friends[2]?.online;
  expect([await puddle(), await puddle(), await puddle(), await puddle()]).toEqual([
    false,
    false,
    false,
    true,
  ]);
  await expect(rpc('mail_threads')).rejects.toThrow('mock: no mail_threads');
  await expect(api('lands?address=0x')).rejects.toThrow('mock: no /api/lands?address=0x');
});
