// Proving to the game server that a wallet is the player's: the server gives a text, the wallet signs it.
import { translate } from '../i18n/translate.ts';
import { server } from '../net/calls/server.ts';
import type { LoginChallenge, LoginReply, LoginRequest } from '../net/types.ts';
import { hasWalletExtension, requestWalletAccount, signMessage } from './provider.ts';

export const walletLoginChallenge = (address: string): Promise<LoginChallenge> =>
  server.loginChallenge(address);

export const walletLinkChallenge = (address: string): Promise<LoginChallenge> =>
  server.loginChallenge(address, 1);

export const walletLogin = (request: LoginRequest): Promise<LoginReply> => server.login(request);

export const walletLinkLogin = (address: string, nonce: string, signature: string): Promise<LoginReply> =>
  server.login({ via: 'link', address, nonce, signature });

/** Signs the server's text with the wallet and answers with what the server made of it. */
export async function proveWallet(address: string): Promise<LoginReply> {
  const { message, nonce } = await walletLoginChallenge(address);
  const signature = await signMessage(address, message);
  return walletLogin({ via: 'selka-wallet', address, nonce, signature });
}

/** Gives an account without a wallet one to send its tokens to. */
export async function linkWallet(): Promise<string> {
  if (!hasWalletExtension()) {
    throw new Error(translate('Linking needs the Selka Wallet extension, in a browser on a computer.'));
  }
  const address = await requestWalletAccount();
  const { message, nonce } = await walletLinkChallenge(address);
  const signature = await signMessage(address, message);
  const { wallet } = await walletLinkLogin(address, nonce, signature);
  return wallet ?? address;
}
