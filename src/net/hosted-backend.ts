// The hosted backend's own client behind the small interface that the game uses.
import { createClient, type AuthError, type Session, type SupabaseClient } from '@supabase/supabase-js';
import { BackendFailure, type BackendPort, type Channel, type SignedIn } from './backend-port.ts';
import { answerLimitMs, backendAddress, backendKey } from './config.ts';
import { readText, remove, writeText, type Fields } from './storage.ts';

/**
 * The client keeps its session under this key, and `held` and `hold` below use the same one, so
 * they must change together.
 */
const STORED_AS = 'cd.auth.session';

interface Failed {
  message: string;
  code?: string | undefined;
  status?: number | undefined;
}

/**
 * The client hands errors back instead of throwing them. Code and status go along because
 * `identity.ts` decides by them whether a session is over or merely out of reach.
 */
function orFail<Data>({ data, error }: { data: Data; error: Failed | null }): Data {
  if (error) throw new BackendFailure(error.message, error.code, error.status);
  return data;
}

/**
 * For calls that must end with a session: an answer without one is a failure here, whereas
 * `session` below gives undefined.
 */
function signedIn(answer: { data: { session: Session | null }; error: AuthError | null }): SignedIn {
  const { session } = orFail(answer);
  if (!session) throw new BackendFailure('the backend opened no session');
  return sessionOf(session);
}

const sessionOf = ({ access_token, refresh_token, user }: Session): SignedIn => ({
  access_token,
  refresh_token,
  user: user.id,
});

export function hostedBackend(): BackendPort {
  const client = createClient(backendAddress, backendKey, {
    auth: {
      persistSession: true,
      autoRefreshToken: true,
      detectSessionInUrl: false,
      storageKey: STORED_AS,
      storage: {
        // The client expects null for a missing entry, while `readText` gives undefined.
        getItem: (key) => readText(key) ?? null,
        setItem: (key, text) => void writeText(key, text),
        removeItem: remove,
      },
    },
    realtime: { params: { eventsPerSecond: 10 } },
    global: {
      // The countdown starts when the signal is made, so each request gets its own. `init` is
      // spread last: a signal that the client brings along replaces this one.
      fetch: (input, init) => fetch(input, { signal: AbortSignal.timeout(answerLimitMs), ...init }),
    },
  });
  const { auth } = client;
  return {
    callProcedure: async (name, args) => orFail(await client.rpc(name, args)) as unknown,

    session: async () => {
      const { session } = orFail(await auth.getSession());
      return session ? sessionOf(session) : undefined;
    },
    // The client reads its session from the storage each time.
    held: () => readText(STORED_AS) ?? null,
    hold: (stored) => {
      if (stored === null) remove(STORED_AS);
      else writeText(STORED_AS, stored);
    },
    // Expired tokens are renewed on the way, so the pair that comes back may differ from the one
    // given, and the returned one is the one to keep.
    load: async (tokens) => signedIn(await auth.setSession(tokens)),
    renew: async () => signedIn(await auth.refreshSession()),
    openAccount: async () => signedIn(await auth.signInAnonymously()),
    redeem: async (token_hash) => signedIn(await auth.verifyOtp({ token_hash, type: 'magiclink' })),
    // Asks the server, whereas `session` can answer from the storage. Only this shows that an
    // account is gone while its tokens still look good.
    askForUser: async () => {
      const { user } = orFail(await auth.getUser());
      if (!user) throw new BackendFailure('the backend named no user');
      return user.id;
    },
    // The local scope ends this session alone and leaves the player's other devices signed in.
    endSession: async () => {
      const { error } = await auth.signOut({ scope: 'local' });
      if (error) throw new BackendFailure(error.message, error.code, error.status);
    },

    channel: (name, myId) => channelOf(client, name, myId),
    rows: async (table, columns, column, values) =>
      orFail(await client.from(table).select(columns).in(column, values)) as unknown as Fields[],
    download: async (bucket, path) => {
      const { data, error } = await client.storage.from(bucket).download(path);
      if (error) throw new BackendFailure(error.message);
      return data;
    },
  };
}

function channelOf(client: SupabaseClient, name: string, myId: string): Channel {
  // The sender does not hear its own broadcasts, and sending waits for no receipt. Presence is
  // keyed by the player's id, which is what `hearPresence` passes on as the names of its record.
  const channel = client.channel(name, {
    config: { private: true, broadcast: { self: false, ack: false }, presence: { key: myId } },
  });
  return {
    hear: (event, heard) => {
      channel.on('broadcast', { event }, ({ payload }) => heard(payload as Fields));
    },
    // Call it before `join`, or the first sync may be missed. Each sync gives everybody present,
    // not just the changes. One id can have several entries, for instance from two tabs, and the
    // first stands for them all.
    hearPresence: (heard) => {
      channel.on('presence', { event: 'sync' }, () => {
        const members = Object.entries(channel.presenceState<Fields>());
        heard(Object.fromEntries(members.map(([id, entries]) => [id, entries[0] ?? {}])));
      });
    },
    join: () =>
      new Promise((resolve, reject) => {
        // The callback runs again whenever the status changes, but only the first call settles the
        // promise. A connection lost later is not told here. Without an error of its own,
        // TIMED_OUT becomes 'timed out'.
        channel.subscribe((status, error) => {
          if (status === 'SUBSCRIBED') resolve();
          else reject(error ?? new BackendFailure(status.toLowerCase().replace('_', ' ')));
        });
      }),
    send: (event, payload) => void channel.send({ type: 'broadcast', event, payload }),
    track: (me) => void channel.track(me),
    leave: async () => {
      await client.removeChannel(channel);
    },
  };
}
