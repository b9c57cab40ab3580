/*
 * Runs the ABI writers, the chain reads and the minting of a stone against a fake chain and a fake
 * wallet. Requests made with `fetch` end in `chain.answer`, and the wallet is found as a global.
 * Both are new for each test, and the modules are loaded again after them, so nothing a module
 * remembers reaches the next test. A test fills the chain or sets the wallet's receipt, then
 * checks the result and what the fakes recorded.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  chainSettings,
  fakeChain,
  fakeWallet,
  type FakeChain,
  type FakeWallet,
} from '../../../tests/fakes/chain.ts';
import type { MintTicket } from '../types.ts';
import { addressWord, bytesTail, callData, numberWord, selectorOf } from './abi.ts';
import type * as Payments from './payments.ts';
import type * as Reads from './reads.ts';

const ME = `0x${'ab'.repeat(20)}`;
const TEST_CHAIN = 51_002;

// The modules read their settings when they load.
let reads: typeof Reads;
let payments: typeof Payments;
let chain: FakeChain;
let wallet: FakeWallet;

beforeEach(async () => {
  vi.useFakeTimers();
  // Without this the imports below would hand back the modules already loaded, with the genes they
  // remember from an earlier test.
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
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

async function after<Answer>(work: Promise<Answer>): Promise<Answer> {
  // Keeps a rejection during the timers' run from counting as unhandled. `work` itself is
  // returned, so the caller still sees it fail.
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
    // Six words: the argument, the offset, the length, and 65 bytes filled up to 96.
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
    // 128 digits with the id at the end: 101 is 0x65, so its genes are nines followed by 65.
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

    // Too short to be genes: the creature is left out of the answer and not remembered, so a later
    // read can still find it.
    chain.creatures.set(102, 'cafe');
    const genes = await reads.readGenes([101, 102]);
    expect([...genes]).toEqual([[101, `0x${genesOf(101)}`]]);
    chain.creatures.set(102, genesOf(102));
    chain.batches = [];
    expect((await reads.readGenes([101, 102])).get(102)).toBe(`0x${genesOf(102)}`);
    // 101 is remembered from the read before, so only 102 is asked for.
    expect(chain.batches).toEqual([1]);
  });

  test('stones come with their own token, in whatever order the endpoint answers', async () => {
    // Nine numbers and then the energy: 10 for stone 7, 0 for stone 9. Stone 8 has a single number
    // and is dropped.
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
  test('a stone that is sent out answers with the token it became', async () => {
    const ticket: MintTicket = {
      chainId: TEST_CHAIN,
      to: ME,
      deadline: 99,
      signature: '0x1234',
      contract: chainSettings.VITE_STONE_CONTRACT,
      stoneId: '0xbeef',
      nonce: '4',
      parts: [1, 2, 3, 4, 5, 6, 7, 8, 9],
      energy: 10,
    };
    // The first log belongs to another event and must be passed over. The second has its topic in
    // capitals, so the comparison must ignore case; its token 0x1f is 31.
    wallet.receipt = () => ({
      status: '0x1',
      logs: [
        { topics: ['0x00'] },
        { topics: [payments.STONE_MINTED_TOPIC.toUpperCase().replace('X', 'x'), '0x1f'] },
      ],
    });
    expect(await after(payments.mintStoneOnChain('extension', ticket))).toBe('31');
    // Fifteen words precede the signature's length, the offset's own among them: 15 × 32 = 480.
    const { data } = wallet.sent[0]!;
    // The signature's offset stands behind fourteen words.
    expect(data.slice(10 + 14 * 64, 10 + 15 * 64)).toBe(numberWord(480));
    // Each number fills a word of its own, so a shorter list would shift everything behind it.
    await expect(after(payments.mintStoneOnChain('extension', { ...ticket, parts: [1] }))).rejects.toThrow(
      'a stone has nine numbers',
    );
  });
});
