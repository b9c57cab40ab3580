/*
 * Checks when a challenge counts as sent. The server's calls are replaced by mocks, and one poll
 * is held open on purpose, so that the test decides when its answer arrives.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { friendsPoller } from './friends-poller.ts';

/**
 * Hoisted, because `vi.mock` is moved above the imports and its factory needs these two to exist
 * by then.
 */
const { ask, send } = vi.hoisted(() => ({ ask: vi.fn(), send: vi.fn() }));
vi.mock('../../net/calls/server.ts', () => ({ server: { friendsPoll: ask, challengeSend: send } }));
vi.mock('../../net/player-store.ts', () => ({ playerStore: { online: true, boot: async () => {} } }));

beforeEach(() => void vi.stubGlobal('document', Object.assign(new EventTarget(), { hidden: false })));
afterEach(() => vi.unstubAllGlobals());

it('a challenge is out once no answer can come any more that tells of the one before; a refusal is told at once', async () => {
  let tellOfTheOneBefore = (_state: object): void => {};
  ask.mockReturnValue(new Promise((resolve) => (tellOfTheOneBefore = resolve)));
  void friendsPoller.poll();
  send.mockRejectedValueOnce(new Error('Bob is on a road')).mockResolvedValue({});
  expect(await friendsPoller.challenge('bob', { bodyClass: 'beast', parts: [] })).toMatchObject({
    ok: false,
  });

  const isOut = vi.fn();
  const challenged = friendsPoller.challenge('bob', { bodyClass: 'beast', parts: [] }).then(isOut);
  // A turn of the timer queue lets pending promise callbacks run first. A challenge that did not
  // wait for the poll would have been reported by now.
  await new Promise((resolve) => setTimeout(resolve));
  expect(isOut).not.toHaveBeenCalled();
  tellOfTheOneBefore({ friends: [], challenge_out: { status: 'declined' } });
  await challenged;
  expect(friendsPoller.state?.challenge_out?.status).toBe('declined');
});
