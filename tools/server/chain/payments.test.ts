// The page pays or claims; the server signs, the stand-in wallet sends, the ledger takes its time.
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import type { PaymentStep } from '../../../src/net/chain/payment.ts';
import { TOKEN_UNIT } from '../../../src/tables/tokens.ts';
import { minute } from '../clock.ts';
import { newWalletPlayer, passTime, withRecord, type WalletPlayer } from '../fixtures.ts';
import { freshWalletState, type Question } from '../wallet/stand-in-wallet.ts';
import { credit } from '../wealth/purses.ts';
import { seasonMs } from '../wealth/seasons.ts';
import { approvalMs } from '../wealth/withdrawals.ts';
import { holdThisSeason, onChain, useServer } from './fixtures.ts';
import { startZek } from './newcomers.ts';
import { orderLifeMs } from './orders.ts';

/** What happens whenever the page waits; no real time passes. */
const waiting = vi.hoisted(() => ({ meanwhile: (): unknown => undefined }));
// The wallet's and the page's other waiting helpers stay real; only pause is replaced. It hands
// control to the test's meanwhile function, so a test decides what the game clock does each time
// the page polls.
vi.mock('../../../src/net/waiting.ts', async (load) => ({
  ...(await load<object>()),
  // Awaiting meanwhile matters: when it returns a promise that never settles, the page stays stuck
  // at that wait, which is how a closed page is played below.
  pause: async () => void (await waiting.meanwhile()),
}));

const running = useServer();
/**
 * Some tests put another page here halfway. The pay functions read this variable when they are
 * called, so after such a change they claim through the new page.
 */
let me: WalletPlayer;
let steps: PaymentStep[];

beforeEach(async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The object is shared by the whole module, so what one test arranged has to be cleared before
  // the next.
  waiting.meanwhile = () => {};
  me = await newWalletPlayer(running);
  steps = [];
});

const step = (at: PaymentStep): void => void steps.push(at);
/**
 * Measured against the balance a newcomer starts with, so it is negative after a purchase.
 */
const gained = (): bigint => BigInt(onChain(running, me).zek) - startZek;
/**
 * Only the question about sending gets the given decision. A question about switching networks is
 * still answered with yes, or the payment would stop before it reached the send.
 */
const onSending = (decision: 'no' | 'late'): void => {
  me.wallet.decide = ({ kind }) => (kind === 'send' ? decision : 'yes');
};

/** More digits than a double holds. */
const inPurse = 12_345_678_901_234_567_891n;

/**
 * Goes through the whole wait: the purse is filled, the withdrawal asked for, and the clock moved
 * on by the time an approval takes. The number returned can be claimed at once.
 */
async function approvedWithdrawal(): Promise<number> {
  withRecord(running, me, (player) => credit(running.world, player, 'zek', inPurse));
  const { requests } = await me.server.withdrawalRequest('zek');
  passTime(running, approvalMs);
  return requests[0]!.id;
}

const claimTexts = {
  closed: 'You closed the wallet. Nothing was sent.',
  slow: 'Sent, but the chain is slow to say so. It will show as claimed shortly.',
};

const claims = [
  {
    what: 'a season’s prize',
    ...claimTexts,
    zek: 20n * TOKEN_UNIT,
    // The season's number is read before the clock moves on by a season's length, because the
    // claim is for the season that was held and not for the one running afterwards.
    prepare: async () => {
      const { season } = await me.server.seasonGet();
      holdThisSeason(running, me, 5);
      passTime(running, seasonMs());
      return () => me.payments.claimSeason(season, step);
    },
    // This has to come out as a real true or false: expectPaid compares with toEqual, and a
    // missing prize, giving undefined, would not pass as unpaid.
    arrived: async () => (await me.server.prizesGet())[0]?.claimed,
  },
  {
    what: 'a withdrawal',
    ...claimTexts,
    zek: inPurse,
    prepare: async () => {
      const id = await approvedWithdrawal();
      return () => me.payments.claimWithdrawal(id, step);
    },
    arrived: async () => (await me.server.walletGet()).requests[0]?.status === 'paid',
  },
];

/**
 * The price is 4.5 ZEK, written as 45 tenths because a bigint cannot hold a fraction.
 */
const dust = {
  what: 'dust',
  closed: 'You closed the wallet. Nothing was spent.',
  slow: 'Paid, but the chain is slow to say so. Your dust will arrive the next time the shop opens.',
  zek: (-45n * TOKEN_UNIT) / 10n,
  prepare: async () => {
    // Its answer may be lost, and is then asked for again.
    const { dustOrderStatus: ask } = me.server;
    // The first answer is thrown away and the second is used, so asking about an order must not
    // use it up.
    const twice = async (order: string) => (await ask(order), ask(order));
    Object.assign(me.server, { dustOrderStatus: twice });
    return () => me.payments.buyDust(2, step);
  },
  // Settling twice shows that a purchase is credited once. The player holds 500 before and 1000
  // after; a second credit would make 1500 and fail the check on the two permitted amounts.
  arrived: async () => {
    await me.server.dustSettle();
    await me.server.dustSettle();
    const { dust: held } = await me.server.walletGet();
    expect([500, 1000]).toContain(held);
    return held === 1000;
  },
};

describe.each([dust, ...claims])('$what', ({ prepare, arrived, zek, closed, slow }) => {
  let pay: () => Promise<{ ok: boolean }>;
  beforeEach(async () => {
    pay = await prepare();
  });
  // Both sides are compared together: what the server has recorded and what the wallet has gained
  // or spent. A payment that reached only one of them fails, whichever outcome was expected.
  const expectPaid = async (isPaid: boolean): Promise<void> =>
    expect([await arrived(), gained()]).toEqual([isPaid, isPaid ? zek : 0n]);

  test('goes once over the right network, which the wallet is given first', async () => {
    const asked: Question['kind'][] = [];
    me.wallet.decide = ({ kind }) => (asked.push(kind), 'yes');
    expect(await pay()).toMatchObject({ ok: true });
    // The exact list rules out a second send as well as a send before the switch.
    expect(asked).toEqual(['switch', 'send']);
    expect(steps.slice(1)).toEqual(['wallet', 'confirm']);
    await expectPaid(true);
  });

  // Each row has the text the page must show and the trouble that leads to it. The text doubles as
  // the test's name.
  test.each<[why: string, trouble: () => void]>([
    [closed, () => onSending('no')],
    [
      'This needs the Selka Dravel Testnet. Switch your wallet to it, then try again.',
      () => (me.wallet.decide = () => 'no'),
    ],
    [
      'Your wallet is on a different account than the one you signed in with.',
      () => (me.wallet.state.secret = freshWalletState().secret),
    ],
    [
      'The wallet sent it, but the chain refused it.',
      () => (me.wallet.decide = () => (running.world.clock.advance(orderLifeMs), 'yes')),
    ],
  ])('stays where it is, and can be tried again: %s', async (why, trouble) => {
    // One of the troubles gives the wallet another secret, and so another account. The old one is
    // kept to restore it before the second attempt.
    const { secret } = me.wallet.state;
    trouble();
    // An exact match, so the result may not carry the sent flag that a transaction still under way
    // has.
    expect(await pay()).toEqual({ ok: false, why });
    await expectPaid(false);
    me.wallet.state.secret = secret;
    me.wallet.decide = () => 'yes';
    expect(await pay()).toMatchObject({ ok: true });
    await expectPaid(true);
  });

  test('that lands while the page waits is paid', async () => {
    onSending('late');
    // Each wait of the page moves the game clock on by a quarter of a minute, so the late
    // transaction lands while the page is still polling.
    waiting.meanwhile = () => passTime(running, minute / 4);
    expect(await pay()).toMatchObject({ ok: true });
    await expectPaid(true);
  });

  test('that outlasts the page’s patience is not called unspent, and arrives', async () => {
    onSending('late');
    // Nothing moves the clock here, so the transaction cannot land however often the page polls,
    // and the page gives up. It may not say that nothing was spent, since the minute passed below
    // lets the payment through.
    expect(await pay()).toMatchObject({ ok: false, why: slow });
    await expectPaid(false);
    passTime(running, minute);
    await expectPaid(true);
  });

  test('is not called unspent by a server that has gone', async () => {
    // A fetch that gets no connection rejects with a TypeError like this one. All three status
    // calls are replaced so that the same test serves dust, prizes and withdrawals; the calls that
    // expectPaid makes still work.
    const gone = () => Promise.reject(new TypeError('Failed to fetch'));
    Object.assign(me.server, { dustOrderStatus: gone, seasonClaimStatus: gone, withdrawalStatus: gone });
    expect(await pay()).toMatchObject({ ok: false, why: slow });
    await expectPaid(true);
  });

  test('whose page is closed after sending is there for the next page', async () => {
    onSending('late');
    // The promise resolves at the page's first wait, and that wait never ends. The payment
    // therefore hangs for good, as it would in a closed tab, and its result cannot be awaited.
    await new Promise<void>((closePage) => {
      waiting.meanwhile = () => new Promise(() => closePage());
      void pay();
    });
    // Without this the next page would hang at its first wait too.
    waiting.meanwhile = () => {};
    passTime(running, minute);
    // The same wallet is passed on, so the new page belongs to the same address and its balance
    // can be compared.
    me = await newWalletPlayer(running, me.wallet);
    await expectPaid(true);
  });
});

describe.each(claims)('$what', ({ prepare, zek }) => {
  let sent: number;
  let pay: () => Promise<{ ok: boolean }>;
  beforeEach(async () => {
    fakeStorage();
    pay = await prepare();
    sent = 0;
    // Each question about sending would cost the player a fee, so counting them counts the fees.
    // The transactions go out late, which leaves time for claiming again while one is under way.
    me.wallet.decide = ({ kind }) => {
      if (kind !== 'send') return 'yes';
      sent += 1;
      return 'late';
    };
  });
  // Puts back the globals stubbed with vi.stubGlobal, so that they do not leak into the next test.
  afterEach(() => void vi.unstubAllGlobals());
  const nextPage = async (): Promise<void> => {
    me = await newWalletPlayer(running, me.wallet);
  };

  test('that is on its way costs one fee, however often and on whatever page it is claimed', async () => {
    // Two claims at the same moment, a third after them and a fourth from a new page: the wallet
    // may be asked to send for only one of the four.
    await Promise.all([pay(), pay()]);
    await pay();
    await nextPage();
    expect(await pay()).toMatchObject({ ok: false, sent: true });
    passTime(running, minute);
    // The transaction has landed by now, so this claim succeeds without a new send. The count of
    // one below confirms it.
    expect(await pay()).toEqual({ ok: true });
    expect([sent, gained()]).toEqual([1, zek]);
    expect(await pay()).toEqual({ ok: false, why: 'that has been claimed already' });
  });

  test('that the chain refuses late can be claimed again', async () => {
    // The transaction takes a minute longer than its order lives: with a life of 10 minutes it
    // lands after 11, and the contract finds the deadline passed. The clock is moved on by 12
    // minutes, so the refusal is known by then.
    me.wallet.state.lateMs = orderLifeMs + minute;
    await pay();
    await nextPage();
    passTime(running, orderLifeMs + 2 * minute);
    expect(await pay()).toEqual({ ok: false, why: 'The wallet sent it, but the chain refused it.' });
    // Hearing of the refusal must free the claim for a new attempt, which is then paid once.
    me.wallet.decide = () => 'yes';
    expect(await pay()).toEqual({ ok: true });
    expect(gained()).toBe(zek);
  });
});

test('a withdrawal waits for the Gods, keeps its wallet, and pays only what was signed, to whom', async () => {
  withRecord(running, me, (player) => credit(running.world, player, 'qud', inPurse));
  const asked = await me.server.withdrawalRequest('qud');
  // The purse is emptied as soon as the withdrawal is asked for, not when it is paid. The amount
  // travels as text to keep all its digits.
  expect(asked).toMatchObject({ qud: '0', requests: [{ status: 'pending', amount: String(inPurse) }] });
  const { id } = asked.requests[0]!;
  // One more unit in the purse makes sure that the next request is refused because of the open
  // one, and not because there is nothing to withdraw.
  withRecord(running, me, (player) => credit(running.world, player, 'qud', 1n));
  await expect(me.server.withdrawalRequest('qud')).rejects.toThrow('already open');
  await expect(me.server.withdrawalRequest('zek')).rejects.toThrow('none of that');
  await expect(me.server.withdrawalApproval(id)).rejects.toThrow('not approved');

  const { linkWallet } = await import('../../../src/account/wallet-login.ts');
  const { secret } = me.wallet.state;
  // Another secret makes it another account. Linking that one is refused while a withdrawal is
  // open, and the old secret has to return for the claim below.
  me.wallet.state.secret = freshWalletState().secret;
  await expect(linkWallet()).rejects.toThrow('once the open withdrawal is done');
  me.wallet.state.secret = secret;

  passTime(running, approvalMs);
  expect(await me.server.mailThreads()).toHaveLength(1);
  const approval = await me.server.withdrawalApproval(id);
  const { claimWithdrawalOnChain } = await import('../../../src/net/chain/payments.ts');
  const sent = vi.fn();
  // A zero behind the amount asks for ten times as much under the same signature. The contract
  // compares each word with the signed terms and refuses; the order is not used up by this, as the
  // honest claim at the end shows.
  await expect(claimWithdrawalOnChain({ ...approval, amount: `${inPurse}0` }, sent)).rejects.toThrow(
    'chain refused',
  );
  const thief = await newWalletPlayer(running);
  await expect(thief.server.withdrawalApproval(id)).rejects.toThrow('no such withdrawal');
  await expect(claimWithdrawalOnChain({ ...approval, to: thief.address }, sent)).rejects.toThrow(
    'chain refused',
  );

  // The thief's page was opened last, so the first player's wallet is made the page's wallet again
  // before the true claim.
  vi.stubGlobal('selkaWallet', me.wallet);
  await claimWithdrawalOnChain(approval, sent);
  expect([onChain(running, me).qud, onChain(running, thief).qud]).toEqual([String(inPurse), '0']);
});

// Only a claim that was not sent counts as bad. A slow one is under way and must not look like a
// failure.
test.each<[text: string, bad: boolean, trouble: () => void]>([
  ['Claimed. It is in your wallet.', false, () => {}],
  [claimTexts.slow, false, () => onSending('late')],
  [claimTexts.closed, true, () => onSending('no')],
])('the account page says how a claim ended: %s', async (text, bad, trouble) => {
  const page = await import('../../../src/site/account/state.ts');
  const id = await approvedWithdrawal();
  page.show({});
  trouble();
  await page.claimOnPage(id);
  expect(page.view.note).toEqual({ text, bad });
});
