// The OAuth request that goes to the sign-in service, and the check of what comes back. The code in the answer is
// worthless without the PKCE verifier, which never leaves the page until the game server trades the two in.
import { sha256 } from '@noble/hashes/sha2.js';
import { translate } from '../../i18n/translate.ts';
import { APP_CALLBACK, AUTHORIZE_ADDRESS } from '../../net/config.ts';
import type { AccountAnswer } from '../../net/types.ts';
import { isNativeApp } from './native.ts';

export interface PendingSignIn {
  state: string;
  verifier: string;
  nonce: string;
  redirect: string;
  /** Milliseconds. */
  at: number;
}

function base64url(bytes: Uint8Array): string {
  return btoa(String.fromCharCode(...bytes))
    .replaceAll('+', '-')
    .replaceAll('/', '_')
    .replaceAll('=', '');
}

/** `size` random bytes as text; 48 of them make the 64 characters of a verifier. */
const randomText = (size: number): string => base64url(crypto.getRandomValues(new Uint8Array(size)));

/** Not by `crypto.subtle`, which a page lacks when it is reached over plain HTTP from another device. */
export const proofChallenge = (verifier: string): string =>
  base64url(sha256(new TextEncoder().encode(verifier)));

export const signInRedirectUri = (): string =>
  isNativeApp() ? APP_CALLBACK : `${location.origin}/selka-callback`;

export async function buildAuthorizeRequest(
  clientId: string,
): Promise<{ url: string; pending: PendingSignIn }> {
  const pending: PendingSignIn = {
    state: randomText(16),
    verifier: randomText(48),
    nonce: randomText(16),
    redirect: signInRedirectUri(),
    at: Date.now(),
  };
  const url = new URL(AUTHORIZE_ADDRESS);
  const query = {
    client_id: clientId,
    redirect_uri: pending.redirect,
    response_type: 'code',
    scope: 'openid',
    state: pending.state,
    nonce: pending.nonce,
    code_challenge: proofChallenge(pending.verifier),
    code_challenge_method: 'S256',
  };
  for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value);
  return { url: url.href, pending };
}

export const cancelled = (): Error => new Error(translate('The Selka Account sign-in was cancelled'));

const calledOff: ReadonlySet<string> = new Set(['access_denied', 'login_required', 'consent_required']);
const mostReason = 200;

export function checkSignInReply(query: URLSearchParams, pending: PendingSignIn): AccountAnswer {
  const error = query.get('error');
  if (error) {
    const reason = query.get('error_description') ?? '';
    console.warn('[selka-account] sign-in came back with', error, reason);
    if (calledOff.has(error)) throw cancelled();
    const why = (reason || error).slice(0, mostReason);
    throw new Error(translate('Selka Account said: {why}', { why }));
  }
  if (query.get('state') !== pending.state) {
    throw new Error(translate('That Selka Account sign-in did not match this request'));
  }
  const code = query.get('code');
  if (!code) throw new Error(translate('Selka Account did not send a sign-in code'));
  const { verifier, redirect, nonce } = pending;
  return { code, verifier, redirect, nonce };
}
