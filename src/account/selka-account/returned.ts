// A sign-in that left the page and came back to it: the answer waits on the device until the page takes it.
import { messageOf } from '../../net/calls/failures.ts';
import { isRecord, keys, readJson, readText, remove } from '../../net/device/storage.ts';
import type { AccountAnswer } from '../../net/types.ts';
import { checkSignInReply, type PendingSignIn } from './request.ts';

/** Nobody takes longer to sign in, and an old answer must not surprise anybody. */
const longestSignInMs = 10 * 60_000;

export const hasReturnedSignIn = (): boolean => Boolean(readText(keys.signInReturn));

export function takeReturnedSignIn(): AccountAnswer | { error: string } | undefined {
  const query = readText(keys.signInReturn);
  const pending = readJson(keys.signInPending) as PendingSignIn | undefined;
  remove(keys.signInReturn);
  if (!query) return undefined;
  remove(keys.signInPending);
  if (!isRecord(pending) || Date.now() - (pending.at ?? 0) > longestSignInMs) return undefined;
  try {
    return checkSignInReply(new URLSearchParams(query), pending);
  } catch (error) {
    return { error: messageOf(error) };
  }
}
