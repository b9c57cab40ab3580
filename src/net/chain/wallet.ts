// The player's wallet: the browser extension that holds the keys, asked for its account, its network and to send.
import { translate } from '../../i18n/translate.ts';
import { CHAINS } from '../config.ts';
import { messageOf } from '../calls/failures.ts';
import type { SignInRoute } from '../types.ts';
import { pause } from '../waiting.ts';
import { hasFailed } from './reads.ts';

/** What the extension puts on the page. */
export interface WalletProvider {
  request(call: { method: string; params?: readonly unknown[] }): Promise<unknown>;
}

/**
 * Looked up anew on each call, so an extension that appears after the page has loaded is still
 * found.
 */
const injected = (): WalletProvider | undefined =>
  (globalThis as { selkaWallet?: WalletProvider }).selkaWallet;

export const hasWalletExtension = (): boolean => injected() !== undefined;

export type SignerKind = 'extension';

/** How this sign-in can sign, if it can. */
export function signerKind(route: SignInRoute | undefined, mayPay: boolean): SignerKind | undefined {
  return mayPay && route && hasWalletExtension() ? 'extension' : undefined;
}

export function walletProvider(_kind: SignerKind = 'extension'): WalletProvider {
  const provider = injected();
  if (!provider) throw new Error(translate('Selka Wallet extension not found'));
  return provider;
}

// The network

const hexId = (chainId: number): string => `0x${chainId.toString(16)}`;

export const chainName = (chainId: number): string =>
  CHAINS[chainId]?.name ?? translate('network {id}', { id: String(chainId) });

/**
 * The missing network can show in three places: the error's own code, the same code nested under
 * `data.originalError`, or the wording of the message. A null error is read as an empty object, so
 * taking it apart does not throw.
 */
export function isUnknownChainError(error: unknown): boolean {
  const { code, data } = (error ?? {}) as { code?: unknown; data?: { originalError?: { code?: unknown } } };
  const unknown = /unrecognized|not added|unknown chain|unsupported chain/i;
  return code === 4902 || data?.originalError?.code === 4902 || unknown.test(messageOf(error));
}

/**
 * Resolves when the wallet is already on the network or has accepted the switch. A refused or
 * failed switch ends in the one error at the bottom, without the wallet's own reason.
 */
export async function switchChain(
  provider: WalletProvider,
  chainId: number,
  switching?: (from: string, to: string) => void,
): Promise<void> {
  const wanted = hexId(chainId);
  // A wallet that does not answer leaves this undefined: the switch is then requested anyway, and
  // the player reads "another network" as the place it comes from.
  const current = await provider.request({ method: 'eth_chainId' }).catch(() => undefined);
  if (typeof current === 'string' && current.toLowerCase() === wanted) return;
  const from = typeof current === 'string' ? chainName(Number(current)) : translate('another network');
  switching?.(from, chainName(chainId));

  // Kept as a function because it may run twice: at once, and again after the network has been
  // added, since adding alone need not switch to it.
  const change = (): Promise<unknown> =>
    provider.request({ method: 'wallet_switchEthereumChain', params: [{ chainId: wanted }] });
  try {
    await change();
    return;
  } catch (error) {
    const chain = CHAINS[chainId];
    // Adding is tried only for a network listed in `CHAINS` that the wallet does not know. Other
    // failures, such as a declined switch, go straight to the error below.
    if (chain && isUnknownChainError(error)) {
      const added = provider
        .request({
          method: 'wallet_addEthereumChain',
          params: [
            {
              chainId: wanted,
              chainName: chain.name,
              rpcUrls: [chain.rpc],
              // Wallets refuse an empty address.
              ...(chain.explorer ? { blockExplorerUrls: [chain.explorer] } : {}),
              nativeCurrency: { name: 'ZEK', symbol: 'ZEK', decimals: 18 },
            },
          ],
        })
        .then(change);
      if (await added.then(() => true).catch(() => false)) return;
    }
  }
  throw new Error(
    translate('This needs the {network}. Switch your wallet to it, then try again.', {
      network: chainName(chainId),
    }),
  );
}

export const ensureChain = (
  kind: SignerKind,
  chainId: number,
  switching?: (from: string, to: string) => void,
): Promise<void> => switchChain(walletProvider(kind), chainId, switching);

export async function requireWalletAccount(provider: WalletProvider, address: string): Promise<void> {
  // A refused or failed request counts as an empty list and ends in the same error as a wrong
  // account. Addresses are compared in lower case, since the same one may be written with
  // mixed-case letters.
  const accounts = await provider.request({ method: 'eth_requestAccounts' }).catch(() => []);
  const same = (account: unknown): boolean => String(account).toLowerCase() === address.toLowerCase();
  if (Array.isArray(accounts) && accounts.some(same)) return;
  throw new Error(translate('Your wallet is on a different account than the one you signed in with.'));
}

// Sending

const mostReceiptAsks = 90;
/**
 * 90 asks with 2 seconds after each make about three minutes, plus the time the requests
 * themselves take.
 */
const receiptEveryMs = 2000;

/** The wallet has sent it and nobody knows yet how it ends: nothing may be undone on account of this. */
export class SlowTransaction extends Error {
  /**
   * The hash travels with the error, so that `payOnChain` can catch it and go on asking the server
   * about the same transaction.
   */
  constructor(readonly hash: string) {
    super(translate('The transaction is taking a long time. It may still land; check your wallet.'));
    this.name = 'SlowTransaction';
  }
}

/** The chain has taken it, but its receipt does not say what came of it. */
export class UnreadReceipt extends Error {}

/**
 * `sendOut` asks this before it cancels an export. A declined request or a failed receipt answers
 * false, and only then may the stone be taken back.
 */
export const mayStillLand = (error: unknown): boolean =>
  error instanceof SlowTransaction || error instanceof UnreadReceipt;

export const refusedByChain = (): Error =>
  new Error(translate('The wallet sent it, but the chain refused it.'));

export interface ChainLog {
  topics: readonly string[];
}

export interface Sent {
  hash: string;
  logs: readonly ChainLog[];
}

export async function sendTransaction(
  provider: WalletProvider,
  from: string,
  to: string,
  data: string,
  value = 0n,
  sent: (hash: string) => void = () => {},
): Promise<Sent> {
  // `value` is left out when it is zero; otherwise it goes as hex, 255n as "0xff".
  const transaction = { from, to, data, ...(value > 0n ? { value: `0x${value.toString(16)}` } : {}) };
  // If the wallet declines, the error leaves from here, before `sent` is called and before there
  // is a hash to wait for.
  const hash = String(await provider.request({ method: 'eth_sendTransaction', params: [transaction] }));
  sent(hash);
  for (let ask = 0; ask < mostReceiptAsks; ask++) {
    // A question that fails says nothing about the transaction.
    const receipt = (await provider
      .request({ method: 'eth_getTransactionReceipt', params: [hash] })
      .catch(() => undefined)) as { status?: string | number; logs?: readonly ChainLog[] } | null | undefined;
    // No receipt, or a question that failed, means another round. The refusal is thrown outside
    // the caught request, so it ends the loop at once. A receipt without a status does not count
    // as failed.
    if (receipt) {
      if (hasFailed(receipt)) throw refusedByChain();
      return { hash, logs: receipt.logs ?? [] };
    }
    await pause(receiptEveryMs);
  }
  throw new SlowTransaction(hash);
}

export interface ContractCall {
  kind: SignerKind;
  chainId: number;
  from: string;
  to: string;
  data: string;
  /** In the smallest unit of the network's own token. */
  value?: bigint;
  /** Called as soon as the wallet has sent it, long before the chain has taken it. */
  sent?: (hash: string) => void;
}

export async function sendContractCall({
  kind,
  chainId,
  from,
  to,
  data,
  value,
  sent,
}: ContractCall): Promise<Sent> {
  const provider = walletProvider(kind);
  // The network comes first, then the account, and only then the transaction: a failure in either
  // check stops the call before anything is sent. When `ensureChain` has already switched, this
  // returns after one question.
  await switchChain(provider, chainId);
  await requireWalletAccount(provider, from);
  return sendTransaction(provider, from, to, data, value, sent);
}
