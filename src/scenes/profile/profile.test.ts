/*
 * Checks the account rows, the duel statistics and the purse of the profile. The purse tests share
 * one `info`, which the fake server's `walletGet` reads afresh at each call, so a test changes
 * `info` or the server's answers first and then calls the purse. A new purse is built and loaded
 * before each of them, with the payments module mocked, so a test that claims sets the outcome
 * itself. What counts is mostly the status line and whether a claim is still offered.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { fakeGameServer, type FakeGameServer } from '../../../tests/fakes/game-server.ts';
import { fakeStorage } from '../../../tests/fakes/storage.ts';
import { keep } from '../../net/told.ts';
import { claimWithdrawal } from '../../net/village/payments.ts';
import type { Session, WalletInfo, Withdrawal } from '../../net/types.ts';
import { beginVisit } from '../../ui/screen/visit.ts';
import { Purse } from './purse.ts';
import { accountOf, groundStats } from './records.ts';

// Vitest hoists this above the imports, so the purse also gets the mocked `claimWithdrawal` and
// nothing reaches a real wallet.
vi.mock('../../net/village/payments.ts');

// Rows with an empty value are dropped, so the plain guest keeps a single row. The order matters
// too: the account name 'Pip' comes before the id 'pip'.
test.each<[Session, string[]]>([
  [{ mode: 'guest' }, ['a guest, with the house Ombrels']],
  [
    { mode: 'guest', via: 'selka-account', profile: { sub: 'pip', name: 'Pip' } },
    ['Selka Account', 'Pip', 'pip'],
  ],
  [{ mode: 'wallet', address: '0xab' }, ['a Selka address', '0xab']],
])('the account of %j', (session, values) =>
  expect(accountOf(session).map(({ value }) => value)).toEqual(values),
);

// The clearing has a rating of 1500 but no wins or losses, so the number is held back. The
// coliseum has 3 + 1 games, and 3 of 4 makes 75%. A missing best wave counts as wave 0.
test('a rating shows only once there has been a duel', () => {
  const player = { id: '', display_name: '', created_at: '' };
  const me = {
    player,
    runs_played: 1,
    rating: 1500,
    coliseum_rating: 1516,
    coliseum_wins: 3,
    coliseum_losses: 1,
  };
  expect(groundStats(me, 'clearing')).toEqual([
    { value: 'wave 0', sub: 'in 1 run' },
    { value: 'no matches yet' },
  ]);
  expect(groundStats(me, 'coliseum')).toEqual([
    { value: 'not played yet' },
    { value: '1,516', sub: '3W 1L  ·  75% won' },
  ]);
});

describe('the purse', () => {
  // One unit short of 2 followed by 18 zeros. The texts below expect 1.99, so the display has to
  // cut the fraction and not round it up to 2. It is a string because a number could not hold it
  // exactly.
  const amount = '1999999999999999999';
  const request = (status: string): Withdrawal => ({ id: 7, token: 'qud', amount, at: '', status });
  let game: FakeGameServer;
  let info: WalletInfo;
  let purse: Purse;

  // Acts as the server does on accepting a request: the balance drops to 0 and a pending request
  // appears. It assigns a new `info`, which later readings see as well.
  function takeRequest(): WalletInfo {
    info = { ...info, qud: '0', requests: [request('pending')] };
    return info;
  }

  beforeEach(async () => {
    fakeStorage();
    keep({ online: true });
    info = { wallet: `0x${'ab'.repeat(20)}`, zek: '0', qud: amount, dust: 5, drops: true, requests: [] };
    game = fakeGameServer({ walletGet: () => info, withdrawalRequest: takeRequest });
    purse = new Purse(beginVisit(), { changed: () => {}, sound: () => {} });
    await purse.load();
  });
  afterEach(() => {
    vi.unstubAllGlobals();
    vi.restoreAllMocks();
  });

  // With several requests the first in the list decides the line: rejected before paid tells of
  // the rejection.
  test.each<[string | undefined, Partial<WalletInfo>]>([
    [undefined, {}],
    ['ZEK drops are not on yet.', { drops: false }],
    ['1.99 QUD approved: press Claim to send it to your wallet.', { requests: [request('approved')] }],
    [
      '1.99 QUD was turned down; it is back in your balance.',
      { requests: [request('rejected'), request('paid')] },
    ],
  ])('says: %s', async (text, changes) => {
    Object.assign(info, changes);
    await purse.load();
    expect(purse.statusLine?.text).toBe(text);
  });

  // The zek balance is '0', so that press is refused without a call and the choice stays open. Of
  // the two qud presses, the first marks the token before it waits, and the second runs into that
  // mark.
  test('asks once for two presses, and not for what it does not hold', async () => {
    await purse.chooseToken();
    await purse.withdraw('zek');
    expect([purse.choosing, purse.statusLine?.text]).toEqual([true, 'There is none of that to withdraw.']);
    await Promise.all([purse.withdraw('qud'), purse.withdraw('qud')]);
    expect(game.calls.filter((name) => name === 'withdrawalRequest')).toHaveLength(1);
    expect(purse.statusLine?.text).toMatch(/^Asked for 1.99 QUD/);
  });

  // The server takes the request and only then does the answer fail. The purse has to read again
  // and let the pending request replace its own error text.
  test('finds the request whose answer was lost', async () => {
    game.answers.withdrawalRequest = () => {
      takeRequest();
      throw new TypeError('Failed to fetch');
    };
    await purse.withdraw('qud');
    expect(purse.statusLine?.text).toBe('1.99 QUD asked for: waiting for the Gods to approve it.');
  });

  // The failed reading leaves the old balance standing, and it is the stored failure that makes
  // `chooseToken` read again.
  test('keeps what it knew when it cannot be read, says why, and is read again at the next press', async () => {
    game.backend.offline = true;
    await purse.load();
    expect([purse.info?.qud, purse.statusLine?.tone]).toEqual([amount, 'bad']);
    game.backend.offline = false;
    await purse.chooseToken();
    expect(purse.choosing).toBe(true);
  });

  // The reading after the claim fails as well, so the old list still says approved. Being unread
  // is what hides the claim; the dust of 5 shows that the old information was kept.
  test.each([
    [{ ok: true } as const, 'Claimed. It is in your wallet.'],
    [{ ok: false, why: 'It may still land.' } as const, 'It may still land.'],
  ])('offers no second claim while nobody knows how the first ended: %j', async (outcome, text) => {
    info.requests = [request('approved')];
    await purse.load();
    vi.mocked(claimWithdrawal).mockResolvedValue(outcome);
    game.backend.offline = true;
    await purse.claim(7);
    expect([purse.approved, purse.info?.dust, purse.statusLine?.text]).toEqual([undefined, 5, text]);
  });

  // Here the reading succeeds and still lists the request as approved, so `sent` alone has to take
  // the offer away.
  test('offers no second claim while the chain is slow with the first', async () => {
    info.requests = [request('approved')];
    await purse.load();
    vi.mocked(claimWithdrawal).mockResolvedValue({ ok: false, why: 'Slow.', sent: true });
    await purse.claim(7);
    expect([purse.approved, purse.statusLine?.text]).toEqual([undefined, 'Slow.']);
  });

  test('asks the wallet once for two presses of Claim, and again after a no', async () => {
    // The reset clears calls recorded by earlier tests, so the counts below start from zero.
    const claim = vi.mocked(claimWithdrawal).mockReset().mockResolvedValue({ ok: false, why: 'No.' });
    await Promise.all([purse.claim(7), purse.claim(7)]);
    expect(claim).toHaveBeenCalledOnce();
    await purse.claim(7);
    expect(claim).toHaveBeenCalledTimes(2);
  });
});
