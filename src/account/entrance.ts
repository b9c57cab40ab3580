// The two proven ways in, up to the point where the page switches to the identity that was found.
import { translate } from '../i18n/translate.ts';
import { accountIdentity, walletIdentity } from '../net/identity/identity.ts';
import { walletSession } from '../net/identity/session.ts';
import type { AccountAnswer, AccountProfile, LoginReply, Session, SignInRoute } from '../net/types.ts';
import { normalizeAddress } from './address.ts';
import { proveWallet, walletLogin } from './wallet-login.ts';

export interface Entry {
  /** The identity to switch to, with the one-time token that opens its account. */
  who: string;
  tokenHash: string;
  /** The server made the account just now: it has no name yet. */
  created: boolean;
  via: SignInRoute;
  address?: string;
  profile?: AccountProfile;
}

/** The server gives the token to whoever it believes. Without one there is no way into the account. */
function proofOf({ token_hash, created }: LoginReply): Pick<Entry, 'tokenHash' | 'created'> {
  if (!token_hash) throw new Error(translate('That did not work.'));
  return { tokenHash: token_hash, created: created === true };
}

export const walletEntry = (address: string, reply: LoginReply): Entry => ({
  ...proofOf(reply),
  who: walletIdentity(address),
  via: 'selka-wallet',
  address,
});

export const enterWithWallet = async (address: string): Promise<Entry> =>
  walletEntry(address, await proveWallet(address));

/** An account that has a wallet plays in that wallet's village. */
export async function enterWithAccount(answer: AccountAnswer): Promise<Entry> {
  const reply = await walletLogin({ via: 'selka-account', ...answer });
  const { profile } = reply;
  const address = reply.address ? normalizeAddress(reply.address) : null;
  // Without either, everybody's account would be the same one.
  if (!address && !profile?.sub) throw new Error(translate('That did not work.'));
  return {
    ...proofOf(reply),
    who: address ? walletIdentity(address) : accountIdentity(profile?.sub ?? ''),
    via: 'selka-account',
    ...(address ? { address } : {}),
    ...(profile ? { profile } : {}),
  };
}

/** What the device remembers of this sign-in; reads the wallet's creatures. */
export async function entrySession(
  { address, via, profile }: Pick<Entry, 'address' | 'via' | 'profile'>,
  progress?: (done: number, total: number) => void,
): Promise<Session> {
  if (address) return walletSession(address, via, profile, progress);
  return { mode: 'guest', via, ...(profile ? { profile } : {}) };
}
