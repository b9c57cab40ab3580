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

async function enter(entry: Entry): Promise<void> {
  await switchIdentity(entry.who, entry.tokenHash);
  writeJson(keys.session, await entrySession(entry));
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

export async function signOut(): Promise<void> {
  forgetSession();
  await logOut().catch(() => {});
}
