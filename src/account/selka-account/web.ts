// Signing in with a Selka Account, from a browser in a window of its own, or in the page's when windows are blocked.
import { keys, remove, writeJson, writeText } from '../../net/device/storage.ts';
import type { AccountAnswer } from '../../net/types.ts';
import { isNativeApp } from './native.ts';
import { signInOnPhone } from './phone.ts';
import { buildAuthorizeRequest, cancelled, checkSignInReply, type PendingSignIn } from './request.ts';

/** The callback page knows by this name that it is the popup. */
export const POPUP_NAME = 'selka-account';

const closedCheckMs = 500;
/** A popup that has answered closes at once: its message may still be on the way. */
const lastMessageMs = 300;

let asking: Window | undefined;

/** The service's window, should it have got lost behind the game's. */
export function showSignInWindow(): void {
  asking?.focus();
}

/** `back` is the page that goes on with the answer when this one has to make room for the service. */
export async function signInWithAccount(
  clientId: string,
  back: '/play' | '/account' = '/play',
): Promise<AccountAnswer> {
  remove(keys.signInReturn);
  writeText(keys.signInBack, back);
  const { url, pending } = await buildAuthorizeRequest(clientId);
  if (isNativeApp()) return signInOnPhone(url, pending);
  writeJson(keys.signInPending, pending);
  const popup = window.open(url, POPUP_NAME, 'popup,width=480,height=720');
  if (popup) return waitForPopup(popup, pending);
  location.assign(url);
  // The page unloads; the answer waits for the next one. Whoever goes back instead may find this one as it was left.
  return new Promise((_, reject) => {
    window.addEventListener('pageshow', ({ persisted }) => persisted && reject(cancelled()));
  });
}

async function waitForPopup(popup: Window, pending: PendingSignIn): Promise<AccountAnswer> {
  const done = new AbortController();
  asking = popup;
  let watch: ReturnType<typeof setInterval> | undefined;
  try {
    return await new Promise<AccountAnswer>((resolve, reject) => {
      const hear = ({ origin, source, data }: MessageEvent): void => {
        const { type, query } = (data ?? {}) as { type?: unknown; query?: unknown };
        if (origin !== location.origin || source !== popup) return;
        if (type !== 'selka-account' || typeof query !== 'string') return;
        try {
          resolve(checkSignInReply(new URLSearchParams(query), pending));
        } catch (error) {
          reject(error);
        }
      };
      window.addEventListener('message', hear, { signal: done.signal });
      watch = setInterval(() => {
        if (!popup.closed) return;
        clearInterval(watch);
        setTimeout(() => reject(cancelled()), lastMessageMs);
      }, closedCheckMs);
    });
  } finally {
    done.abort();
    asking = undefined;
    clearInterval(watch);
    remove(keys.signInPending);
    remove(keys.signInBack);
  }
}
