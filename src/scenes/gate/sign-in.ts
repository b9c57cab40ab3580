// The ways through the gate, up to the moment when the village is the player's. Each tells the player what it is doing.
import { normalizeAddress, shortAddress } from '../../account/address.ts';
import { enterWithAccount, entrySession, type Entry } from '../../account/entrance.ts';
import { requestWalletAccount, signMessage } from '../../account/provider.ts';
import { signInWithAccount } from '../../account/selka-account/web.ts';
import { walletLogin, walletLoginChallenge } from '../../account/wallet-login.ts';
import { translate } from '../../i18n/translate.ts';
import { accountClientId } from '../../net/config.ts';
import { failureText, messageOf } from '../../net/calls/failures.ts';
import { playerStore } from '../../net/player-store.ts';
import { currentSession, rememberSession, type SceneRegistry } from '../../net/identity/session.ts';
import { currentWho, storedWho, walletIdentity } from '../../net/identity/identity.ts';
import { sessionWho } from '../../net/device/storage.ts';
import type { AccountAnswer, Session } from '../../net/types.ts';
import { pause } from '../../net/waiting.ts';
import { nameLength } from '../../tables/names.ts';

/** A step in progress, something that went on with less, something that failed. */
export type Tone = 'plain' | 'step' | 'less' | 'bad';
export type Say = (text: string, tone?: Tone) => void;

/** Long enough to read that the server was out of reach. */
const readMs = 1600;
/** Whoever is known already does not wait any longer for a server that is slow to answer. */
const patienceMs = 2500;

export interface Visitor {
  session: Session;
  /** What the server confirmed; without it the player plays on this device only. */
  proof?: Pick<Entry, 'who' | 'tokenHash' | 'created'>;
}

export async function comeWithWallet(say: Say): Promise<Visitor> {
  say(translate('Asking Selka Wallet for your address...'), 'step');
  const address = await requestWalletAccount();
  let proof: Visitor['proof'];
  try {
    say(translate('Your wallet will ask you to sign a message. It costs nothing.'), 'step');
    const { message, nonce } = await walletLoginChallenge(address);
    const signature = await signMessage(address, message);
    say(translate('Checking that signature...'), 'step');
    const { token_hash, created } = await walletLogin({ via: 'selka-wallet', address, nonce, signature });
    proof = { who: walletIdentity(address), tokenHash: token_hash, created: created === true };
  } catch (error) {
    console.warn('[gate] could not verify this sign-in:', messageOf(error));
    say(translate('Could not reach the server to check that; playing on this device only.'), 'less');
    await pause(readMs);
  }
  const session = await readWallet({ address, via: 'selka-wallet' }, say);
  return proof ? { session, proof } : { session };
}

/** `answer` is there when the sign-in service has already led back to the page. */
export async function comeWithAccount(say: Say, answer?: AccountAnswer): Promise<Visitor> {
  if (!answer) say(translate('Opening Selka Account...'), 'step');
  const given = answer ?? (await signInWithAccount(accountClientId));
  say(translate('Checking that with Selka Account...'), 'step');
  const entry = await enterWithAccount(given);
  return { session: await readWallet(entry, say), proof: entry };
}

async function readWallet(entry: Pick<Entry, 'address' | 'via' | 'profile'>, say: Say): Promise<Session> {
  const address = entry.address && (normalizeAddress(entry.address) ?? entry.address);
  const shown = address && translate('Reading Ombrels for {address}...', { address: shortAddress(address) });
  if (shown) say(shown, 'step');
  try {
    return await entrySession(entry as Entry, (done, total) => say(`${shown} ${done}/${total}`, 'step'));
  } catch (error) {
    throw new Error(translate('Could not read that wallet: {why}', { why: failureText(error) }), {
      cause: error,
    });
  }
}

/** What a new account is called; the player can change it later. */
export function gateName({ address, profile }: Session): string | undefined {
  const mailbox = profile?.email?.split('@')[0] ?? '';
  const name = profile?.name || (mailbox.length >= 2 ? mailbox : '') || (address && shortAddress(address));
  return name ? [...name].slice(0, nameLength.most).join('') : undefined;
}

/**
 * Makes the village theirs and tells whether it was somebody else's before. When the server refuses, everything stays
 * as it was.
 */
export async function moveIn(scene: SceneRegistry, { session, proof }: Visitor): Promise<boolean> {
  const before = currentSession(scene);
  const name = session.mode === 'wallet' ? gateName(session) : undefined;
  const who = proof?.who ?? sessionWho(session);
  rememberSession(scene, session);
  if (!proof && who === currentWho() && who === storedWho()) {
    await Promise.race([playerStore.boot(), pause(patienceMs)]);
    return false;
  }
  try {
    if (proof) await playerStore.signInAs(who, proof.created ? name : undefined, proof.tokenHash);
    else await playerStore.signInAs(who, name);
    return true;
  } catch (error) {
    rememberSession(scene, before);
    throw error;
  }
}
