// Whether a session still works. It is given up only when the server itself says that it is over, never because
// something on the way failed.
import { BackendFailure, type BackendPort, type SignedIn, type Tokens } from '../backend/backend-port.ts';
import { isNetworkError } from '../calls/failures.ts';
import { within } from '../waiting.ts';

const overCodes: ReadonlySet<string | undefined> = new Set([
  'user_not_found',
  'session_not_found',
  'session_expired',
  'refresh_token_not_found',
  'refresh_token_already_used',
]);

/** The server has said that this session will never work again. */
export function isOver(error: unknown): boolean {
  if (!(error instanceof BackendFailure) || isNetworkError(error)) return false;
  return (
    overCodes.has(error.code) ||
    /user.*not.*found|(invalid|missing|revoked).*refresh token/i.test(error.message)
  );
}

/** The server will not take the access token. The refresh token beside it may be good. */
function isRefused(error: unknown): boolean {
  const { status, message } = error as Partial<BackendFailure>;
  return !isNetworkError(error) && (status === 401 || status === 403 || /jwt|invalid/i.test(message ?? ''));
}

/** Rejects like `BackendPort.load`, but only after the refresh token has been tried, too. */
export async function loadTokens(port: BackendPort, tokens: Tokens): Promise<SignedIn> {
  try {
    return await within(port.load(tokens));
  } catch (error) {
    if (isOver(error) || !isRefused(error)) throw error;
    return within(port.load({ ...tokens, access_token: '' }));
  }
}

/** Doubt counts as yes. A token that the server will not take is renewed before anything is given up. */
export async function userStillExists(port: BackendPort): Promise<boolean> {
  try {
    await within(port.askForUser());
    return true;
  } catch (error) {
    if (isOver(error)) return false;
    if (!isRefused(error)) return true;
  }
  return within(port.renew()).then(
    () => true,
    (error: unknown) => !isOver(error),
  );
}

/** Without a session the server refuses the question, but that is an answer, too. */
export async function serverAnswers(port: BackendPort): Promise<boolean> {
  try {
    await within(port.callProcedure('standing_get', {}));
    return true;
  } catch (error) {
    return error instanceof BackendFailure && !isNetworkError(error);
  }
}
