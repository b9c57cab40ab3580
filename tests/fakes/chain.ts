// Both Selka chains behind one JSON-RPC endpoint, and the player's wallet in front of them.
import type { WalletProvider } from '../../src/net/chain/wallet.ts';

/** Hand these to the page or module before it reads its settings. */
export const chainSettings = {
  VITE_MAIN_CHAIN_RPC: 'http://chain.test/main',
  VITE_TEST_CHAIN_RPC: 'http://chain.test/test',
  VITE_CREATURE_CONTRACT: `0x${'c1'.repeat(20)}`,
  VITE_MULTICALL_CONTRACT: `0x${'ca'.repeat(20)}`,
  VITE_STONE_CONTRACT: `0x${'57'.repeat(20)}`,
  VITE_SHOP_CONTRACT: `0x${'5e'.repeat(20)}`,
};

const word = (value: number | bigint): string => value.toString(16).padStart(64, '0');
const bytes = (hex: string): string =>
  word(hex.length / 2) + hex.padEnd(Math.ceil(hex.length / 64) * 64, '0');

export interface FakeChain {
  /** Creatures of the one wallet there is, with their 512-bit genes in hexadecimal. */
  creatures: Map<number, string>;
  /** Stone tokens: nine parts and the energy. */
  stones: Map<number, readonly number[]>;
  /** Sizes of the batches that were asked for. */
  batches: number[];
  answer(body: unknown): unknown;
}

interface RpcCall {
  id: number;
  params: [{ to: string; data: string }];
}

export function fakeChain(): FakeChain {
  const chain: FakeChain = {
    creatures: new Map(),
    stones: new Map(),
    batches: [],
    answer: (body) =>
      Array.isArray(body) ? (body as RpcCall[]).map(answerOne).reverse() : answerOne(body as RpcCall),
  };

  function read(data: string): string {
    const argument = (i: number): number => Number(`0x${data.slice(10 + 64 * i, 74 + 64 * i)}`);
    switch (data.slice(0, 10)) {
      case '0x70a08231':
        return word(chain.creatures.size);
      case '0x2f745c59':
        return word([...chain.creatures.keys()][argument(1)] ?? 0);
      case '0x3e2156aa':
        return word(1).repeat(3) + (chain.creatures.get(argument(0)) ?? '') + word(7);
      case '0x252dba42':
        return aggregate(data.slice(10));
      default:
        return data.length > 74 || !chain.stones.has(argument(0)) ? stoneList() : stone(argument(0));
    }
  }

  const stoneList = (): string =>
    word(32) + word(chain.stones.size) + [...chain.stones.keys()].map(word).join('');
  const stone = (token: number): string => (chain.stones.get(token) ?? []).map(word).join('');

  /** Reads the list of calls as the standard says, answers each, and packs the answers the same way. */
  function aggregate(args: string): string {
    const at = (byte: number): number => Number(`0x${args.slice(2 * byte, 2 * byte + 64)}`);
    const list = at(0);
    const results = Array.from({ length: at(list) }, (_, i) => {
      const element = list + 32 + at(list + 32 + 32 * i);
      const data = element + at(element + 32);
      return bytes(read(`0x${args.slice(2 * (data + 32), 2 * (data + 32 + at(data)))}`));
    });
    chain.batches.push(results.length);
    let offset = 32 * results.length;
    const offsets = results.map((result) => {
      const here = offset;
      offset += result.length / 2;
      return word(here);
    });
    return word(123) + word(64) + word(results.length) + offsets.join('') + results.join('');
  }

  const answerOne = ({ id, params: [{ data }] }: RpcCall) => ({
    jsonrpc: '2.0',
    id,
    result: `0x${read(data)}`,
  });
  return chain;
}

// The wallet

export interface FakeWallet extends WalletProvider {
  account: string;
  chainId: string;
  /** Networks that it knows. */
  known: Set<string>;
  /** Methods that the player says no to. */
  refuses: Set<string>;
  /** What it has sent, and to which network. */
  sent: { chainId: string; data: string }[];
  /** Every request, in order. */
  asked: { method: string; params: readonly unknown[] }[];
  /** What the chain says of a transaction; nothing while it is under way. A failure counts as no answer. */
  receipt: () => unknown;
}

export function fakeWallet(account: string): FakeWallet {
  const methods: Record<string, (params: readonly unknown[]) => unknown> = {
    eth_requestAccounts: () => [wallet.account],
    eth_chainId: () => wallet.chainId,
    personal_sign: ([message, address]) => `0x5167${String(message).length}${String(address).slice(2, 8)}`,
    wallet_switchEthereumChain: ([wanted]) => {
      const { chainId } = wanted as { chainId: string };
      if (!wallet.known.has(chainId)) throw Object.assign(new Error('Unrecognized chain'), { code: 4902 });
      wallet.chainId = chainId;
      return null;
    },
    wallet_addEthereumChain: ([added]) => {
      wallet.known.add((added as { chainId: string }).chainId);
      return null;
    },
    eth_sendTransaction: ([transaction]) => {
      wallet.sent.push({ chainId: wallet.chainId, data: (transaction as { data: string }).data });
      return `0xhash${wallet.sent.length}`;
    },
    eth_getTransactionReceipt: () => wallet.receipt(),
  };
  const wallet: FakeWallet = {
    account,
    chainId: '0xC739',
    known: new Set(['0xc739']),
    refuses: new Set(),
    sent: [],
    asked: [],
    receipt: () => ({ status: '0x1', logs: [] }),
    request: async ({ method, params = [] }) => {
      wallet.asked.push({ method, params });
      if (wallet.refuses.has(method)) {
        throw Object.assign(new Error('User rejected the request.'), { code: 4001 });
      }
      const answer = methods[method];
      if (!answer) throw new Error(`this wallet cannot ${method}`);
      return answer(params);
    },
  };
  return wallet;
}
