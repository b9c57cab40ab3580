/*
 * Walks the module's shared state through its cases in order: the first test needs epochs to be
 * still unknown when it begins.
 */
import { expect, test, vi } from 'vitest';
import { endEpoch, epochId, learnEpochs } from './epoch.ts';

test('only a server that keeps epochs hears of them', async () => {
  const close = vi.fn<(id: string) => Promise<void>>(async () => {});
  await endEpoch(close);
  expect([epochId(), close.mock.calls]).toEqual([undefined, []]);

  learnEpochs(true);
  const first = epochId();
  await endEpoch(close);
  // The id that was closed is the one handed out before the call.
  expect(close.mock.calls).toEqual([[first]]);
  expect(epochId()).not.toBe(first);
});

test('an epoch that could not be closed goes on, and whoever wanted to read what is true hears so', async () => {
  learnEpochs(true);
  const epoch = epochId();
  const close = (): Promise<never> => Promise.reject(new TypeError('Failed to fetch'));
  await expect(endEpoch(close)).rejects.toThrow('fetch');
  // The id changes after an answer, not before.
  expect(epochId()).toBe(epoch);
});
