import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  chainSettings,
  fakeChain,
  fakeWallet,
  type FakeChain,
  type FakeWallet,
} from '../../../tests/fakes/chain.ts';
import type { MintTicket, WithdrawalApproval } from '../types.ts';
import type * as Payment from '../payment.ts';
import { addressWord, bytesTail, callData, numberWord, selectorOf } from './abi.ts';
import type * as Payments from './payments.ts';
import type * as Reads from './reads.ts';

const ME = `0x${'ab'.repeat(20)}`;
const TEST_CHAIN = 51_002;

// The modules read their settings when they load.
let reads: typeof Reads;
let payments: typeof Payments;
let payOnChain: typeof Payment.payOnChain;
let chain: FakeChain;
let wallet: FakeWallet;

beforeEach(async () => {
  vi.useFakeTimers();
  vi.resetModules();
  chain = fakeChain();
  wallet = fakeWallet(ME);
  vi.stubGlobal('__gameServer', { address: '', key: '', settings: chainSettings });
  vi.stubGlobal('selkaWallet', wallet);
  vi.stubGlobal('fetch', async (_address: string, { body }: RequestInit) =>
    Response.json(chain.answer(JSON.parse(String(body)))),
  );
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  reads = await import('./reads.ts');
  payments = await import('./payments.ts');
  ({ payOnChain } = await import('../payment.ts'));
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function after<Answer>(work: Promise<Answer>): Promise<Answer> {
  work.catch(() => {});
  await vi.runAllTimersAsync();
  return work;
}

describe('writing calls', () => {
  test('selectors and words are those of the standard', () => {
    expect(selectorOf('approve(address,uint256)')).toBe('0x095ea7b3');
    expect(selectorOf('balanceOf(address)')).toBe('0x70a08231');
    const amount = '123456789012345678901234567890';
    expect(BigInt(`0x${numberWord(amount)}`)).toBe(BigInt(amount));
    // A signature of 65 bytes: its offset behind two words, its length, and three words of data.
    const data = callData('0x095ea7b3', [numberWord(1)], `0x${'ee'.repeat(65)}`);
    expect(data.slice(10 + 64, 10 + 192)).toBe(numberWord(64) + numberWord(65));
    expect(data).toHaveLength(10 + 64 * 6);
  });

  test.each<[string, () => string]>([
    ['a short address', () => addressWord('0xabcd')],
    ['an amount with a point', () => numberWord('1.5')],
    ['a negative number', () => numberWord(-1)],
    ['a number beyond a word', () => numberWord(1n << 256n)],
    ['half a byte', () => bytesTail('0xabc')],
  ])('%s is refused', (_what, write) => expect(write).toThrow());
});

describe('reading', () => {
  test('a wallet of 95 creatures is read in three batches, its genes once', async () => {
    const genesOf = (id: number): string => id.toString(16).padStart(128, '9');
    for (let id = 101; id < 196; id++) chain.creatures.set(id, genesOf(id));
    const progress: [number, number][] = [];
    const ids = await reads.readOwnedOmbrelIds(ME, 1000, (done, total) => progress.push([done, total]));
    expect(ids).toEqual([...chain.creatures.keys()]);
    expect(chain.batches).toEqual([40, 40, 15]);
    expect(progress).toEqual([
      [40, 95],
      [80, 95],
      [95, 95],
    ]);

    chain.creatures.set(102, 'cafe');
    const genes = await reads.readGenes([101, 102]);
    expect([...genes]).toEqual([[101, `0x${genesOf(101)}`]]);
    chain.creatures.set(102, genesOf(102));
    chain.batches = [];
    expect((await reads.readGenes([101, 102])).get(102)).toBe(`0x${genesOf(102)}`);
    expect(chain.batches).toEqual([1]);
  });

  test('stones come with their own token, in whatever order the endpoint answers', async () => {
    chain.stones.set(7, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
    chain.stones.set(8, [1]);
    chain.stones.set(9, [9, 8, 7, 6, 5, 4, 3, 2, 1, 0]);
    const stones = await reads.readChainStones(ME);
    expect(stones.map(({ token, energy }) => [token, energy])).toEqual([
      ['9', 0],
      ['7', 10],
    ]);
  });
});

describe('sending', () => {
  const approval: WithdrawalApproval = {
    chainId: TEST_CHAIN,
    to: ME,
    vault: `0x${'fa'.repeat(20)}`,
    id: '12',
    token: `0x${'70'.repeat(20)}`,
    amount: '1250000000000000000',
    deadline: 99,
    signature: '0x1234',
  };
  const steps: string[] = [];
  const claim = (status: () => Promise<{ claimed: boolean }>) =>
    after(
      payOnChain({
        first: 'sign',
        step: (at) => steps.push(at),
        sign: async () => approval,
        send: payments.claimWithdrawalOnChain,
        status,
        arrived: ({ claimed }) => claimed,
        refused: 'closed',
        slow: 'slow',
      }),
    );

  test('a wallet that does not know the network is given it first', async () => {
    expect(await claim(async () => ({ claimed: true }))).toMatchObject({ ok: true });
    expect(steps).toEqual(['sign', 'wallet', 'confirm']);
    expect(wallet.chainId).toBe('0xc73a');
    expect(wallet.asked.find(({ method }) => method === 'wallet_addEthereumChain')?.params).toMatchObject([
      { chainName: 'Selka Dravel Testnet', nativeCurrency: { symbol: 'ZEK', decimals: 18 } },
    ]);
  });

  test.each<[string, () => void, string]>([
    ['closed at the transaction', () => wallet.refuses.add('eth_sendTransaction'), 'closed'],
    [
      'closed at the change of network',
      () => wallet.refuses.add('wallet_switchEthereumChain'),
      'This needs the Selka Dravel Testnet. Switch your wallet to it, then try again.',
    ],
    [
      'on another account',
      () => (wallet.account = `0x${'cd'.repeat(20)}`),
      'Your wallet is on a different account than the one you signed in with.',
    ],
    [
      'whose transaction the chain refuses',
      () => (wallet.receipt = () => ({ status: 0 })),
      'The wallet sent it, but the chain refused it.',
    ],
  ])('a wallet %s', async (_what, prepare, why) => {
    prepare();
    expect(await claim(async () => ({ claimed: true }))).toEqual({ ok: false, why });
  });

  test('once the money is on its way, no failure reads as if nothing had happened', async () => {
    let asks = 0;
    wallet.receipt = () => {
      asks += 1;
      if (asks < 3) throw new Error('permission denied');
      return { status: '0x1' };
    };
    const denied = await claim(async () => {
      throw new Error('permission denied');
    });
    expect(denied).toEqual({ ok: false, why: 'slow', sent: true });
    wallet.receipt = () => null;
    expect(await claim(async () => ({ claimed: true }))).toMatchObject({ ok: true });
  });

  test('a stone that is sent out answers with the token it became', async () => {
    const ticket: MintTicket = {
      ...approval,
      contract: chainSettings.VITE_STONE_CONTRACT,
      stoneId: '0xbeef',
      nonce: '4',
      parts: [1, 2, 3, 4, 5, 6, 7, 8, 9],
      energy: 10,
    };
    wallet.receipt = () => ({
      status: '0x1',
      logs: [
        { topics: ['0x00'] },
        { topics: [payments.STONE_MINTED_TOPIC.toUpperCase().replace('X', 'x'), '0x1f'] },
      ],
    });
    expect(await after(payments.mintStoneOnChain('extension', ticket))).toBe('31');
    const sent = wallet.asked.find(({ method }) => method === 'eth_sendTransaction');
    const [{ data }] = sent!.params as [{ data: string }];
    // The signature's offset stands behind fourteen words.
    expect(data.slice(10 + 14 * 64, 10 + 15 * 64)).toBe(numberWord(480));
    await expect(after(payments.mintStoneOnChain('extension', { ...ticket, parts: [1] }))).rejects.toThrow(
      'a stone has nine numbers',
    );
  });
});
