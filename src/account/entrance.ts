// The two proven ways in, up to the point where the page switches to the identity that was found.
import { translate } from '../i18n/translate.ts';
import { accountIdentity, walletIdentity } from '../net/identity/identity.ts';
import { walletSession } from '../net/identity/session.ts';
import type { AccountAnswer, AccountProfile, Session, SignInRoute } from '../net/types.ts';
import { normalizeAddress } from './address.ts';
import { proveWallet, walletLogin } from './wallet-login.ts';

export interface Entry {
  /** The identity to switch to, with the one-time token that opens its account. */
  who: string;
  tokenHash: string | undefined;
  /** The server made the account just now: it has no name yet. */
  created: boolean;
  via: SignInRoute;
  address?: string;
  profile?: AccountProfile;
}

export async function enterWithWallet(address: string): Promise<Entry> {
  const { token_hash, created } = await proveWallet(address);
  return {
    who: walletIdentity(address),
    tokenHash: token_hash,
    created: created === true,
    via: 'selka-wallet',
    address,
  };
}

/** An account that has a wallet plays in that wallet's village. */
export async function enterWithAccount(answer: AccountAnswer): Promise<Entry> {
  const reply = await walletLogin({ via: 'selka-account', ...answer });
  const { token_hash, created, profile } = reply;
  const address = reply.address ? normalizeAddress(reply.address) : null;
  // Without either, everybody's account would be the same one.
  if (!address && !profile?.sub) throw new Error(translate('That did not work.'));
  return {
    who: address ? walletIdentity(address) : accountIdentity(profile?.sub ?? ''),
    tokenHash: token_hash,
    created: created === true,
    via: 'selka-account',
    ...(address ? { address } : {}),
    ...(profile ? { profile } : {}),
  };
}

/** What the device remembers of this sign-in; reads the wallet's creatures. */
export async function entrySession(
  { address, via, profile }: Entry,
  progress?: (done: number, total: number) => void,
): Promise<Session> {
  if (address) return walletSession(address, via, profile, progress);
  return { mode: 'guest', via, ...(profile ? { profile } : {}) };
}
