/*
 * Runs the account page's state against a fake game server and a mocked claim module, so what is
 * tested is how answers, thrown errors and claim results end up in `view`. Before each test the
 * page is loaded with one approved withdrawal, and that load goes through the same code as the
 * real page. The tests then await one action and read the shared `view`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { fakeGameServer, type FakeGameServer } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { claimWithdrawal } from '../../net/chain/claims.ts';
import type { WalletInfo } from '../../net/types.ts';
import { askWithdrawal, claimOnPage, loadAccountPage, view } from './state.ts';

// With no behaviour given, the mocked `isOnItsWay` returns undefined, so loading the page follows
// no earlier claim.
vi.mock('../../net/chain/claims.ts');

const request = { id: 7, token: 'qud', amount: '5', at: '', status: 'approved' } as const;
const info: WalletInfo = { wallet: '0xab', zek: '0', qud: '0', dust: 5, drops: true, requests: [request] };
let game: FakeGameServer;

beforeEach(async () => {
  fakeStorage();
  const player = { id: 'me', display_name: 'Pip', created_at: '' };
  game = fakeGameServer({ meGet: () => ({ player }), walletGet: () => info, prizesGet: () => [] });
  await loadAccountPage();
});
afterEach(() => vi.unstubAllGlobals());

type Outcome = Awaited<ReturnType<typeof claimWithdrawal>>;

test.each<[what: string, Outcome, offline: boolean, status: string]>([
  ['cannot be read again', { ok: true }, true, 'paid'],
  ['is older than the claim', { ok: false, why: 'Slow.', sent: true }, false, 'sent to your wallet'],
  ['was not claimed after all', { ok: false, why: 'No.' }, false, 'approved'],
])('a claim is offered once, also when the list %s', async (_, outcome, offline, status) => {
  vi.mocked(claimWithdrawal).mockResolvedValue(outcome);
  // Set only after the page has loaded: in the first row the claim must fall back on the wallet
  // already in `view`.
  game.backend.offline = offline;
  await claimOnPage(request.id);
  expect(view.wallet?.requests[0]?.status).toBe(status);
  expect(view.busy).toBeUndefined();
});

test('a withdrawal whose answer was lost counts as asked', async () => {
  // Reading the wallet again still works and shows request 7, an open one for qud. There is none
  // for zek, so the second call ends in the error.
  game.answers.withdrawalRequest = () => {
    throw new TypeError('Failed to fetch');
  };
  await askWithdrawal('qud', async () => true);
  expect(view.note).toMatchObject({ text: expect.stringContaining('Asked.'), bad: false });
  await askWithdrawal('zek', async () => true);
  expect(view.note).toMatchObject({ text: expect.stringContaining('did not answer'), bad: true });
});
