// Stands in for the Selka Wallet extension, in front of the local server's ledger. It runs in a page and in a test.
import { bytesToHex, hexToBytes, randomBytes } from '@noble/hashes/utils.js';
import type { WalletProvider } from '../../../src/net/chain/wallet.ts';
import { freshSecret, signText, walletOf } from '../accounts/wallet-signature.ts';
import { chainIds, type Network, type Transaction } from '../chain/networks.ts';

export type Question =
  | { kind: 'sign'; message: string }
  | { kind: 'switch'; network: Network }
  | { kind: 'send'; to: string; data: string; value: bigint };

/** "late" is a yes to a transaction that the chain then takes its time over. */
export type Decision = 'yes' | 'no' | 'late';

/** All that the wallet remembers. A test may change any of it at any time. */
export interface WalletState {
  /** In hexadecimal. */
  secret: string;
  network: Network;
  /** The test network has to be added before the wallet can go there. */
  knowsTestNetwork: boolean;
  lateMs: number;
}

export interface StandInWallet extends WalletProvider {
  state: WalletState;
  /** The player, who may take as long as they like. */
  decide(question: Question): Decision | Promise<Decision>;
  address(): string;
}

export const freshWalletState = (): WalletState => ({
  secret: bytesToHex(freshSecret()),
  network: 'main',
  knowsTestNetwork: false,
  lateMs: 45_000,
});

const failure = (code: number, message: string): Error => Object.assign(new Error(message), { code });

/** `origin` is the game server's. It says yes to everything until it is given another `decide`. */
export function makeStandInWallet(origin: string, state = freshWalletState()): StandInWallet {
  const sign = (text: string): string => signText(text, hexToBytes(state.secret));

  async function ask(question: Question): Promise<Decision> {
    const decision = await wallet.decide(question);
    if (decision === 'no') throw failure(4001, 'User rejected the request.');
    return decision;
  }

  async function askChain(method: string, ...params: unknown[]): Promise<unknown> {
    const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method, params });
    const reply = await fetch(`${origin}/chain/${state.network}`, { method: 'POST', body });
    const { result, error } = (await reply.json()) as { result: unknown; error?: { message: string } };
    if (error) throw failure(-32_000, error.message);
    return result;
  }

  const networkOf = ({ chainId }: { chainId: string }): Network | undefined =>
    (['main', 'test'] as const).find((network) => chainIds[network] === Number(chainId));

  const methods: Record<string, (first: never) => unknown> = {
    eth_requestAccounts: () => [wallet.address()],
    eth_chainId: () => `0x${chainIds[state.network].toString(16)}`,
    personal_sign: async (message: string) => {
      await ask({ kind: 'sign', message });
      return sign(message);
    },
    wallet_addEthereumChain: (chain: { chainId: string }) => {
      state.knowsTestNetwork ||= networkOf(chain) === 'test';
      return null;
    },
    wallet_switchEthereumChain: async (chain: { chainId: string }) => {
      const network = networkOf(chain);
      if (!network || (network === 'test' && !state.knowsTestNetwork))
        throw failure(4902, 'Unrecognized chain');
      await ask({ kind: 'switch', network });
      state.network = network;
      return null;
    },
    eth_sendTransaction: async ({
      to,
      data,
      value = '0x0',
    }: {
      to: string;
      data: string;
      value?: string;
    }) => {
      const decision = await ask({ kind: 'send', to, data, value: BigInt(value) });
      const transaction: Transaction = {
        chainId: chainIds[state.network],
        from: wallet.address(),
        to,
        data,
        value,
        nonce: bytesToHex(randomBytes(8)),
        lateMs: decision === 'late' ? state.lateMs : 0,
      };
      return askChain('standIn_sendTransaction', transaction, sign(JSON.stringify(transaction)));
    },
    eth_getTransactionReceipt: (hash: string) => askChain('eth_getTransactionReceipt', hash),
  };

  const wallet: StandInWallet = {
    state,
    decide: () => 'yes',
    address: () => walletOf(hexToBytes(state.secret)),
    request: async ({ method, params = [] }) => {
      if (!Object.hasOwn(methods, method)) throw failure(4200, `The stand-in wallet cannot ${method}.`);
      return methods[method]!(params[0] as never);
    },
  };
  return wallet;
}
