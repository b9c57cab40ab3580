// The hosted backend's own client (supabase-js) behind the small interface that the game uses.
import {
  AuthUnknownError,
  createClient,
  isAuthRetryableFetchError,
  isAuthSessionMissingError,
  type AuthError,
  type Session,
  type SupabaseClient,
} from '@supabase/supabase-js';
import { BackendFailure, type BackendPort, type Channel, type SignedIn } from './backend-port.ts';
import { answerLimitMs, backendAddress, backendKey } from '../config.ts';
import { isRecord, readRecord, readText, remove, writeText, type Fields } from '../device/storage.ts';

const storedAs = 'cd.auth.session';

interface Failed {
  message: string;
  code?: string | undefined;
  status?: number | undefined;
}

function orFail<Answer extends { error: Failed | null }>(answer: Answer): Answer {
  const { error } = answer;
  if (!error) return answer;
  // Only a gateway on the way has answered, or nobody: the backend's own refusals say why.
  const isForeign =
    isAuthRetryableFetchError(error) || error instanceof AuthUnknownError || error.message === '{}';
  if (isForeign) throw new TypeError(`fetch failed: ${error.status ?? 'no answer'}`);
  // The client has an error of its own for a session that the server has ended, and drops the server's code.
  const code = isAuthSessionMissingError(error) ? 'session_not_found' : error.code;
  throw new BackendFailure(error.message, code, error.status);
}

function signedIn(answer: { data: { session: Session | null }; error: AuthError | null }): SignedIn {
  const { session } = orFail(answer).data;
  if (!session) throw new TypeError('fetch failed: an answer without a session');
  return sessionOf(session);
}

const sessionOf = ({ access_token, refresh_token, user }: Session): SignedIn => ({
  access_token,
  refresh_token,
  user: user.id,
});

/** The client gives up on an access token that it cannot decode, though the refresh token beside it may be good. */
function isJwt(token: string): boolean {
  const [, ...parts] = /^([\w-]+)\.([\w-]+)\.[\w-]+$/.exec(token) ?? [];
  const decoded = (part: string): unknown => JSON.parse(atob(part.replaceAll('-', '+').replaceAll('_', '/')));
  try {
    return parts.length > 0 && parts.map(decoded).every(isRecord);
  } catch {
    return false;
  }
}

export function hostedBackend(): BackendPort {
  const client = createClient(backendAddress, backendKey, {
    auth: {
      persistSession: true,
      autoRefreshToken: true,
      detectSessionInUrl: false,
      storageKey: storedAs,
      storage: {
        getItem: (key) => readText(key) ?? null,
        setItem: (key, text) => void writeText(key, text),
        removeItem: remove,
      },
    },
    realtime: { params: { eventsPerSecond: 10 } },
    global: {
      fetch: (input, init) =>
        fetch(input, {
          // Whoever logs out may close the page at once.
          keepalive: String(input).includes('/logout'),
          ...init,
          // The client names a signal even where it has none.
          signal: init?.signal ?? AbortSignal.timeout(answerLimitMs),
        }),
    },
  });
  const { auth } = client;
  let heardRenewal = (): void => {};
  auth.onAuthStateChange((event) => {
    if (event === 'TOKEN_REFRESHED') heardRenewal();
  });
  return {
    callProcedure: async (name, args) => {
      const answer = await client.rpc(name, args);
      // The backend's own refusals have a code. Anything else is from somebody on the way, or no answer at all.
      if (answer.error && !answer.error.code) {
        throw new TypeError(`fetch failed: ${answer.error.message.slice(0, 80)}`);
      }
      const { data, error, status } = answer;
      return orFail({ data, error: error && { ...error, status } }).data as unknown;
    },

    session: async () => {
      const { session } = orFail(await auth.getSession()).data;
      return session ? sessionOf(session) : undefined;
    },
    // The client reads its session from the storage each time.
    held: () => {
      const stored = readText(storedAs);
      const session = readRecord(storedAs) as Partial<Session>;
      if (stored === undefined || !session.refresh_token || !session.user) return undefined;
      return { ...sessionOf(session as Session), stored };
    },
    hold: (session) => {
      if (session) writeText(storedAs, session.stored);
      else remove(storedAs);
    },
    hearRenewals: (heard) => {
      heardRenewal = heard;
    },
    load: async (tokens) =>
      signedIn(await (isJwt(tokens.access_token) ? auth.setSession(tokens) : auth.refreshSession(tokens))),
    renew: async () => signedIn(await auth.refreshSession()),
    openAccount: async () => signedIn(await auth.signInAnonymously()),
    redeem: async (token_hash) => signedIn(await auth.verifyOtp({ token_hash, type: 'magiclink' })),
    askForUser: async () => {
      const { user } = orFail(await auth.getUser()).data;
      if (!user) throw new BackendFailure('the backend named no user');
      return user.id;
    },
    endSession: async ({ access_token }) => {
      orFail(await auth.admin.signOut(access_token, 'local'));
    },

    channel: (name, myId) => channelOf(client, name, myId),
    rows: async (table, columns, column, values) =>
      orFail(await client.from(table).select(columns).in(column, values)).data as unknown as Fields[],
    download: async (bucket, path) => {
      const { data } = orFail(await client.storage.from(bucket).download(path));
      if (!data) throw new BackendFailure('no replay there');
      return data;
    },
  };
}

function channelOf(client: SupabaseClient, name: string, myId: string): Channel {
  const channel = client.channel(name, {
    config: { private: true, broadcast: { self: false, ack: false }, presence: { key: myId } },
  });
  let joined = false;
  return {
    hear: (event, heard) => {
      channel.on('broadcast', { event }, ({ payload }) => heard(payload as Fields));
    },
    hearPresence: (heard) => {
      channel.on('presence', { event: 'sync' }, () => {
        const members = Object.entries(channel.presenceState<Fields>());
        heard(Object.fromEntries(members.map(([id, entries]) => [id, entries[0] ?? {}])));
      });
    },
    join: async (me) => {
      // The session may have been changed without the client noticing.
      await client.realtime.setAuth();
      await new Promise<void>((resolve, reject) => {
        channel.subscribe((status, error) => {
          joined = status === 'SUBSCRIBED';
          if (!joined) {
            reject(error ?? new BackendFailure(status.toLowerCase().replace('_', ' ')));
            return;
          }
          void channel.track(me);
          resolve();
        });
      });
    },
    // Without a connection the client would make a request of every message.
    send: (event, payload) => {
      if (joined) void channel.send({ type: 'broadcast', event, payload });
    },
    leave: async () => {
      await client.removeChannel(channel);
    },
  };
}
