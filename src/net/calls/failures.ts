// How a call to a server can fail, and what the player reads then.
import { translate } from '../../i18n/translate.ts';

export class ServerError extends Error {
  constructor(
    /** In the player's language. */
    message: string,
    /** The backend's name for the failure of a procedure. */
    readonly code?: string,
    /** The HTTP status of a failed request. */
    readonly status?: number,
  ) {
    super(message);
    this.name = 'ServerError';
  }
}

/** Wallets fail with plain records. */
export function messageOf(error: unknown): string {
  if (typeof error === 'string') return error;
  const { message } = (error ?? {}) as { message?: unknown };
  return typeof message === 'string' ? message : '';
}

const networkTrouble = /failed to fetch|networkerror|load failed|fetch failed|\b50[234]\b|timed? ?out/i;

/** Nobody answered, or only somebody on the way: the same call may work a moment later. */
export const isNetworkError = (error: unknown): boolean =>
  error instanceof TypeError || networkTrouble.test(messageOf(error));

export function serverErrorText(error: unknown): string {
  if (isNetworkError(error)) return translate('The server did not answer. It is usually back in a moment.');
  return translate('The server says: {why}', { why: translate(messageOf(error) || 'something went wrong') });
}

/** The player closed the wallet or said no. Only errors of the wallet itself can tell. */
export function isUserRejection(error: unknown): boolean {
  if (error instanceof ServerError) return false;
  const { code } = (error ?? {}) as { code?: unknown };
  return code === 4001 || /reject|denied|cancel/i.test(messageOf(error));
}

/** A refusal in the server's own words; the browser's words for a lost connection are not for players. */
export function failureText(error: unknown): string {
  if (isNetworkError(error)) return serverErrorText(error);
  if (error instanceof ServerError && error.message) return error.message;
  return translate(messageOf(error) || 'That did not work.');
}

/** For an action that goes through both the server and the wallet. */
export const walletErrorText = (error: unknown): string =>
  isUserRejection(error) ? translate('You closed the wallet. Nothing was sent.') : failureText(error);
