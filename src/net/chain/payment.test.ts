// The player pays or claims; the server signs, the wallet sends, the chain takes its time.
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeWallet, type FakeWallet } from '../../../tests/fakes/chain.ts';
import { fakeGameServer, Refusal, type FakeGameServer } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { claimOnPage, show, view } from '../../site/account/state.ts';
import { TEST_CHAIN_ID } from '../config.ts';
import type { PaymentStep } from './payment.ts';
import { PlayerStore } from '../player-store.ts';

const ME = `0x${'ab'.repeat(20)}`;
const CONTRACT = `0x${'fa'.repeat(20)}`;
const testNetwork = `0x${TEST_CHAIN_ID.toString(16)}`;
/**
 * The deadline is in seconds and long past. A claim's note made with it is over at 99 + 600 = 699,
 * so `sentClaim` does not find it; a test of a claim that waits for an earlier one needs a later
 * deadline.
 */
const signed = { chainId: TEST_CHAIN_ID, deadline: 99, signature: '0x1234' };
const claim = { ...signed, to: ME, vault: CONTRACT, amount: '1250000000000000000' };
const player = { id: 'me', display_name: 'Mossbeard', created_at: '2026-01-01T00:00:00Z' };

/** Stands in every signed order, and so in what the wallet sends. */
const mark = 0x5eed;

let game: FakeGameServer;
let wallet: FakeWallet;
let store: PlayerStore;
let steps: PaymentStep[];
/** The server reads the chain, and sees nothing for as long as this says so. */
let chainIsSlow: boolean;

/**
 * What the fake server sees on the chain: a transaction on the test network whose data holds the
 * digits 5eed. A payment sent elsewhere, or without the signed order's number, never counts as
 * arrived. Both variables are read at each question, so a test may change them at any time before.
 */
const arrived = (): boolean =>
  !chainIsSlow &&
  wallet.sent.some(({ chainId, data }) => chainId === testNetwork && data.includes(mark.toString(16)));

/** Lets everything happen that is under way, timers included. */
async function after<Answer>(work: Promise<Answer>): Promise<Answer> {
  // Payments answer with `ok: false` instead of rejecting, so no handler is needed before the
  // timers run.
  await vi.runAllTimersAsync();
  return work;
}

beforeEach(async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  fakeStorage();
  wallet = fakeWallet(ME);
  vi.stubGlobal('selkaWallet', wallet);
  chainIsSlow = false;
  steps = [];
  game = fakeGameServer({
    meGet: () => ({ player }),
    dustOrder: (pack) => ({
      ...signed,
      buyer: ME,
      contract: CONTRACT,
      orderId: `0x${mark.toString(16)}`,
      pack,
      price: '2000000000000000000',
      order: 'order-1',
    }),
    dustOrderStatus: () => ({ paid: arrived(), added: 500 }),
    seasonClaimSign: () => ({ ...claim, season: mark }),
    seasonClaimStatus: () => ({ claimed: arrived() }),
    withdrawalApproval: () => ({ ...claim, id: String(mark), token: CONTRACT }),
    withdrawalStatus: () => ({ claimed: arrived() }),
  });
  // Made last, because booting it already needs the fakes above.
  store = new PlayerStore();
  await after(store.boot());
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const step = (at: PaymentStep): void => void steps.push(at);
const slowClaim = 'Sent, but the chain is slow to say so. It will show as claimed shortly.';

describe.each([
  {
    what: 'dust',
    // The table is built before `beforeEach` has run, when there is no store yet. As a function,
    // `pay` reads `store` only inside the test.
    pay: () => store.buyDust(2, step),
    paid: { ok: true, added: 500 },
    closed: 'You closed the wallet. Nothing was spent.',
    slow: 'Paid, but the chain is slow to say so. Your dust will arrive the next time the shop opens.',
  },
  {
    what: 'a season’s prize',
    pay: () => store.claimSeason(3, step),
    paid: { ok: true },
    closed: 'You closed the wallet. Nothing was sent.',
    slow: slowClaim,
  },
  {
    what: 'a withdrawal',
    pay: () => store.claimWithdrawal(7, step),
    paid: { ok: true },
    closed: 'You closed the wallet. Nothing was sent.',
    slow: slowClaim,
  },
])('$what', ({ pay, paid, closed, slow }) => {
  test('goes once over the right network, which the wallet is given first', async () => {
    expect(await after(pay())).toEqual(paid);
    expect(wallet.sent).toHaveLength(1);
    // The first step is passed over, `sign` in the case of a claim; from there on the payments
    // take the same steps.
    expect(steps.slice(1)).toEqual(['wallet', 'confirm']);
    expect(wallet.asked.find(({ method }) => method === 'wallet_addEthereumChain')?.params).toMatchObject([
      { chainName: 'Selka Dravel Testnet', nativeCurrency: { symbol: 'ZEK', decimals: 18 } },
    ]);
  });

  test.each<[why: string, prepare: () => void]>([
    [closed, () => wallet.refuses.add('eth_sendTransaction')],
    [
      'This needs the Selka Dravel Testnet. Switch your wallet to it, then try again.',
      () => wallet.refuses.add('wallet_switchEthereumChain'),
    ],
    [
      'Your wallet is on a different account than the one you signed in with.',
      () => (wallet.account = `0x${'cd'.repeat(20)}`),
    ],
    [
      'not today',
      () => {
        // One refusal is set for the three calls that sign, so this row serves whichever payment
        // is being tested.
        game.answers.dustOrder =
          game.answers.seasonClaimSign =
          game.answers.withdrawalApproval =
            () => {
              throw new Refusal(400, 'not today');
            };
      },
    ],
  ])('stays where it is: %s', async (why, prepare) => {
    prepare();
    expect(await after(pay())).toEqual({ ok: false, why });
    // With each of these reasons the wallet has sent nothing, which is what allows the text to say
    // that nothing was spent.
    expect(wallet.sent).toEqual([]);
  });

  test('that the chain refuses is not called a refusal of the player', async () => {
    // Status 0 is a transaction that the chain took in and undid. The wallet did send it, so the
    // text must not blame the player for closing the wallet.
    wallet.receipt = () => ({ status: 0 });
    const why = 'The wallet sent it, but the chain refused it.';
    expect(await after(pay())).toEqual({ ok: false, why });
  });

  test.each<[trouble: string, prepare: () => void]>([
    ['a slow chain', () => (chainIsSlow = true)],
    ['a chain that never answers', () => ((wallet.receipt = () => null), (chainIsSlow = true))],
    [
      'a server that is gone',
      () => {
        // The server goes away only when the receipt is asked for, after signing and sending.
        // Offline from the start, the payment would fail at the signature and prove nothing about
        // money already sent.
        wallet.receipt = () => {
          game.backend.offline = true;
          return { status: '0x1' };
        };
      },
    ],
    [
      'a server that denies everything',
      () => {
        // Only the questions about the outcome are denied; signing still works. A 403 here says
        // nothing about whether the payment arrived, so it must not be passed on as the reason.
        game.answers.dustOrderStatus =
          game.answers.seasonClaimStatus =
          game.answers.withdrawalStatus =
            () => {
              throw new Refusal(403, 'permission denied');
            };
      },
    ],
  ])('is never said to be unspent once it is sent, not by %s', async (_trouble, prepare) => {
    prepare();
    expect(await after(pay())).toEqual({ ok: false, why: slow });
    expect(wallet.sent).toHaveLength(1);
  });
});

test.each<[text: string, bad: boolean, prepare: () => void]>([
  ['Claimed. It is in your wallet.', false, () => {}],
  [slowClaim, false, () => (chainIsSlow = true)],
  ['You closed the wallet. Nothing was sent.', true, () => wallet.refuses.add('eth_sendTransaction')],
])('the account page says how a claim ended: %s', async (text, bad, prepare) => {
  // `view` belongs to the imported module and outlives a test, so the note of the row before is
  // cleared first.
  show({});
  prepare();
  await after(claimOnPage(7));
  // A slow chain is not marked as bad, since the claim has been sent. The whole view is compared,
  // so nothing but the note may be left in it.
  expect(view).toEqual({ note: { text, bad } });
});
