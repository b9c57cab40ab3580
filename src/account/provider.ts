// What signing in asks of the player's wallet.
import { translate } from '../i18n/translate.ts';
import { walletProvider } from '../net/chain/wallet.ts';
import { normalizeAddress } from './address.ts';
export { hasWalletExtension } from '../net/chain/wallet.ts';

export async function requestWalletAccount(): Promise<string> {
  const accounts = await walletProvider().request({ method: 'eth_requestAccounts' });
  // A reply that is no list, or an empty one, leaves `first` undefined and ends in the same error
  // as a malformed address.
  const [first] = Array.isArray(accounts) ? (accounts as unknown[]) : [];
  const address = typeof first === 'string' ? normalizeAddress(first) : null;
  if (!address) throw new Error(translate('No account returned by Selka Wallet'));
  return address;
}

export async function signMessage(address: string, message: string): Promise<string> {
  // The message goes first and the address second, the order `personal_sign` takes. If the wallet
  // rejects the request, its own error reaches the caller, not the one below.
  const signature = await walletProvider().request({ method: 'personal_sign', params: [message, address] });
  if (typeof signature === 'string' && signature.startsWith('0x')) return signature;
  throw new Error(translate('Selka Wallet did not sign that'));
}
