// Signing in and out on the site. The game finds the same player afterwards.
import { enterWithAccount, enterWithWallet, entrySession, type Entry } from '../../account/entrance.ts';
import { hasWalletExtension, requestWalletAccount } from '../../account/provider.ts';
import { signInWithAccount } from '../../account/selka-account/web.ts';
import { translate } from '../../i18n/translate.ts';
import { accountClientId } from '../../net/config.ts';
import { forgetSession } from '../../net/identity/session.ts';
import { isProven, logOut, storedWho, switchIdentity } from '../../net/identity/identity.ts';
import { keys, writeJson } from '../../net/device/storage.ts';
import type { AccountAnswer } from '../../net/types.ts';

/** Somebody is signed in here whom the server has confirmed. */
export const provenHere = (): boolean => isProven(storedWho());

/** An open game loads again as soon as the identity changes, and has to find the whole session then. */
async function enter(entry: Entry): Promise<void> {
  const session = await entrySession(entry);
  await switchIdentity(entry.who, entry.tokenHash);
  writeJson(keys.session, session);
}

export async function walletSignIn(): Promise<void> {
  if (!hasWalletExtension()) {
    throw new Error(translate('Install the Selka Wallet extension to sign in here.'));
  }
  await enter(await enterWithWallet(await requestWalletAccount()));
}

/** `answer` is there when the sign-in service has already led back to the page. */
export async function accountSignIn(answer?: AccountAnswer): Promise<void> {
  await enter(await enterWithAccount(answer ?? (await signInWithAccount(accountClientId, '/account'))));
}

export function signOut(): void {
  forgetSession();
  logOut();
}
