// The two ways to the game server: procedures of the hosted backend, and the site's HTTP API.
import { translate } from '../../i18n/translate.ts';
import { BackendFailure } from '../backend/backend-port.ts';
import { backendClient, backendReachable } from '../backend/backend.ts';
import { answerLimitMs, mockMode, siteBase } from '../config.ts';
import { isNetworkError, ServerError } from './failures.ts';
import { currentWho, ensureSession, renewSession, storedWho } from '../identity/identity.ts';
import { operationNamed, operations } from './operations.ts';
import { isRecord, type Fields } from '../device/storage.ts';
import { pause, within } from '../waiting.ts';

const secondTryMs = 700;
/** The server plays these games again before it answers. */
const slowAnswers: Readonly<Record<string, number>> = {
  'run-finish': 60_000,
  'match-finish': 60_000,
  'replay-save': 60_000,
};

const gatewayStatuses: ReadonlySet<number> = new Set([502, 503, 504]);

export async function callRpc(name: string, args: Fields = {}): Promise<unknown> {
  if (mockMode) return (await import('../mock/dispatch.ts')).mockRpc(name, args);
  await ensureSession();
  refuseForOthers();
  return signedIn(() => askBackend(name, args));
}

async function askBackend(name: string, args: Fields): Promise<unknown> {
  const operation = operationNamed('procedure', name);
  for (let again = operation !== undefined && operations[operation].retried; ; again = false) {
    try {
      return await within(backendClient().callProcedure(name, args));
    } catch (error) {
      if (!again || !isNetworkError(error)) throw asServerError(error);
      await pause(secondTryMs);
    }
  }
}

/** Another tab has signed in as somebody else, and this page is about to load again: it must not act as them. */
function refuseForOthers(): void {
  if (storedWho() !== currentWho()) throw new ServerError(translate('Somebody else has signed in.'));
}

function asServerError(error: unknown): unknown {
  if (!(error instanceof BackendFailure)) return error;
  const { message, code, status } = error;
  return new ServerError(translate(message.replace(/^[A-Z0-9]+:\s*/, '')), code, status);
}

/** A clock that has been put right, here or at the server, ends a session before the page knows of it. */
async function signedIn<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const who = currentWho();
  try {
    return await ask();
  } catch (error) {
    const isRefused = error instanceof ServerError && error.status === 401;
    if (!isRefused || !(await renewSession()) || who !== currentWho()) throw error;
    return ask();
  }
}

export interface ApiOptions {
  method?: string;
  body?: object;
}

/** The name may carry a query. */
export async function callApi(name: string, options: ApiOptions = {}): Promise<unknown> {
  if (mockMode) return (await import('../mock/dispatch.ts')).mockApi(name, (options.body ?? {}) as Fields);
  return signedIn(() => askSite(name, options));
}

async function askSite(name: string, { method, body }: ApiOptions): Promise<unknown> {
  const token = await accessToken();
  refuseForOthers();
  const answer = await fetch(`${siteBase}/api/${name}`, {
    method: method ?? (body ? 'POST' : 'GET'),
    headers: { 'Content-Type': 'application/json', ...(token ? { Authorization: `Bearer ${token}` } : {}) },
    body: body ? JSON.stringify(body) : null,
    signal: AbortSignal.timeout(slowAnswers[name] ?? answerLimitMs),
  });
  // An answer that breaks off on its way is a failure, too.
  const reply = parsed(name, await answer.text());
  if (answer.ok) return reply;
  const why = isRecord(reply) && typeof reply.error === 'string' ? reply.error : undefined;
  const { status } = answer;
  // The game server gives a reason; a gateway in front of it that cannot reach it does not.
  if (!why && gatewayStatuses.has(status)) throw new TypeError(`fetch failed: ${name} got a ${status}`);
  throw new ServerError(translate(why || 'something went wrong'), undefined, status);
}

/**
 * The server writes JSON or nothing. A page is from somebody on the way, such as a proxy or a host that has one for every
 * address, and counts as no answer: what was sent has not arrived.
 */
function parsed(name: string, text: string): unknown {
  if (text === '') return {};
  try {
    return JSON.parse(text);
  } catch {
    throw new TypeError(`fetch failed: ${name} was answered by somebody else`);
  }
}

/** Never signs anybody in. */
export async function accessToken(): Promise<string | null> {
  if (mockMode || !backendReachable()) return null;
  const session = await within(backendClient().session()).catch(() => undefined);
  return session?.access_token ?? null;
}
