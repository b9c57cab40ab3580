// A sign-in that left the page and came back to it: the answer waits on the device until the page takes it.
import { translate } from '../../i18n/translate.ts';
import { messageOf } from '../../net/calls/failures.ts';
import { isRecord, keys, readJson, readText, remove } from '../../net/device/storage.ts';
import type { AccountAnswer } from '../../net/types.ts';
import { checkSignInReply, type PendingSignIn } from './request.ts';

/** Long enough to make a new account and to confirm its mail. */
const longestSignInMs = 60 * 60_000;

export const hasReturnedSignIn = (): boolean => Boolean(readText(keys.signInReturn));

export function takeReturnedSignIn(): AccountAnswer | { error: string } | undefined {
  const query = readText(keys.signInReturn);
  const pending = readJson(keys.signInPending) as PendingSignIn | undefined;
  remove(keys.signInReturn);
  if (!query) return undefined;
  remove(keys.signInPending);
  if (!isRecord(pending)) return undefined;
  if (Date.now() - (pending.at ?? 0) > longestSignInMs)
    return { error: translate('that sign-in took too long; try it again') };
  try {
    return checkSignInReply(new URLSearchParams(query), pending);
  } catch (error) {
    return { error: messageOf(error) };
  }
}
