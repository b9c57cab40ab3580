// The ways through the gate, up to the moment when the village is the player's. Each tells the player what it is doing.
import { shortAddress } from '../../account/address.ts';
import { enterWithAccount, entrySession, walletEntry, type Entry } from '../../account/entrance.ts';
import { requestWalletAccount, signMessage } from '../../account/provider.ts';
import { signInWithAccount } from '../../account/selka-account/web.ts';
import { walletLogin, walletLoginChallenge } from '../../account/wallet-login.ts';
import { translate } from '../../i18n/translate.ts';
import { accountClientId, answerLimitMs, startLimitMs } from '../../net/config.ts';
import { failureText, isNetworkError, messageOf } from '../../net/calls/failures.ts';
import { playerStore } from '../../net/player-store.ts';
import { rememberSession, type SceneRegistry } from '../../net/identity/session.ts';
import { currentWho, needsProof, storedWho } from '../../net/identity/identity.ts';
import { sessionWho } from '../../net/device/storage.ts';
import type { AccountAnswer, Session } from '../../net/types.ts';
import { pause, within } from '../../net/waiting.ts';
import { nameLength } from '../../tables/names.ts';

/** A step in progress, something that went on with less, something that failed. */
export type Tone = 'plain' | 'step' | 'less' | 'bad';
export type Say = (text: string, tone?: Tone) => void;

/** Long enough to read that the server was out of reach. */
const readMs = 1600;
/** Whoever has nothing to prove does not wait any longer for a server that is slow to answer. */
const patienceMs = 2500;

export interface Visitor {
  session: Session;
  /** What the server confirmed; without it a wallet plays on this device only. */
  proof?: Entry;
}

export async function comeWithWallet(say: Say): Promise<Visitor> {
  say(translate('Asking Selka Wallet for your address...'), 'step');
  const address = await requestWalletAccount();
  const proof = await proveAtGate(address, say);
  if (!proof) {
    say(translate('Could not reach the server to check that; playing on this device only.'), 'less');
    await pause(readMs);
  }
  const session = await readWallet({ address, via: 'selka-wallet' }, say);
  return proof ? { session, proof } : { session };
}

/** Nothing when the server is out of reach. What the player or the server refuses stays refused. */
async function proveAtGate(address: string, say: Say): Promise<Entry | undefined> {
  say(translate('Your wallet will ask you to sign a message. It costs nothing.'), 'step');
  const patience = playerStore.online ? answerLimitMs : startLimitMs;
  const challenge = await ifReached(within(walletLoginChallenge(address), patience));
  if (!challenge) return undefined;
  const { message, nonce } = challenge;
  const signature = await signMessage(address, message);
  say(translate('Checking that signature...'), 'step');
  const reply = await ifReached(walletLogin({ via: 'selka-wallet', address, nonce, signature }));
  return reply && walletEntry(address, reply);
}

async function ifReached<Answer>(call: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await call;
  } catch (error) {
    if (!isNetworkError(error)) throw error;
    console.warn('[gate] could not verify this sign-in:', messageOf(error));
    return undefined;
  }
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
  const { address } = entry;
  const line = address && translate('Reading Ombrels for {address}...', { address: shortAddress(address) });
  if (line) say(line, 'step');
  try {
    return await entrySession(entry, (done, total) => say(`${line} ${done}/${total}`, 'step'));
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
 * Makes the village theirs and tells whether the server has to be asked anew who may come in. When the server refuses
 * the proof, everything stays as it was.
 */
export async function moveIn(scene: SceneRegistry, { session, proof }: Visitor): Promise<boolean> {
  const remember = (): void => rememberSession(scene, session);
  if (proof) {
    const name = proof.created ? gateName(session) : undefined;
    await playerStore.signInAs(proof.who, name, proof.tokenHash, remember);
    return true;
  }
  const who = sessionWho(session);
  const isNew = who !== currentWho() || who !== storedWho() || needsProof();
  if (!isNew) remember();
  const known = isNew ? playerStore.signInAs(who, undefined, undefined, remember) : playerStore.boot();
  await Promise.race([known, pause(patienceMs)]);
  return isNew && session.mode === 'guest';
}
