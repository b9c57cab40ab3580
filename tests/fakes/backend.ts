// A hosted backend in memory, with the habits that lose accounts: tokens that work once, sessions that run out, answers
// that come late, a proxy that says no for no reason, and no network at all.
import {
  BackendFailure,
  type BackendPort,
  type HeldSession,
  type SignedIn,
} from '../../src/net/backend/backend-port.ts';
import type { Fields } from '../../src/net/device/storage.ts';

interface Grant {
  user: string;
  /** All tokens that came from one sign-in. */
  family: number;
}

export interface FakeBackend {
  offline: boolean;
  /** Each refuses one request, in order. */
  refusals: BackendFailure[];
  delayMs: number;
  /** Accounts opened so far. */
  accounts: string[];
  /** Answers procedures. */
  answer: (name: string, args: Fields, user: string | undefined) => unknown;
  /** A one-time token for an account, which is made when it is new. */
  tokenHashFor(user: string): string;
  /** Every access token given out so far has run out. */
  expire(): void;
  deleteAccount(user: string): void;
  /** On every device. */
  endSessions(user: string): void;
  /** One browser tab's client. Tabs of one browser share `held`. */
  client(held: { session?: HeldSession | undefined }): BackendPort;
}

export function fakeBackend(): FakeBackend {
  let counter = 0;
  const access = new Map<string, Grant>();
  const refresh = new Map<string, Grant>();
  const spent = new Map<string, Grant>();
  const hashes = new Map<string, string>();
  const accounts = new Set<string>();

  const request = async (): Promise<void> => {
    if (server.delayMs > 0) await new Promise((resolve) => setTimeout(resolve, server.delayMs));
    if (server.offline) throw new TypeError('Failed to fetch');
    const refusal = server.refusals.shift();
    if (refusal) throw refusal;
  };

  const grant = (user: string, family = ++counter): SignedIn => {
    const id = ++counter;
    const tokens = { access_token: `access-${id}`, refresh_token: `refresh-${id}`, user };
    access.set(tokens.access_token, { user, family });
    refresh.set(tokens.refresh_token, { user, family });
    return tokens;
  };

  const revoke = (family: number): void => {
    for (const tokens of [access, refresh]) {
      for (const [token, entry] of tokens) if (entry.family === family) tokens.delete(token);
    }
  };

  const trade = (token: string): SignedIn => {
    const known = refresh.get(token);
    if (!known || !accounts.has(known.user)) {
      const reused = spent.get(token);
      if (reused) revoke(reused.family);
      const code = reused ? 'refresh_token_already_used' : 'refresh_token_not_found';
      throw new BackendFailure('Invalid Refresh Token', code, 400);
    }
    refresh.delete(token);
    spent.set(token, known);
    return grant(known.user, known.family);
  };

  const userOf = (token: string): string => {
    const known = access.get(token);
    if (!known) throw new BackendFailure('invalid JWT: token is expired', 'bad_jwt', 403);
    if (!accounts.has(known.user)) {
      throw new BackendFailure('User from sub claim in JWT does not exist', 'user_not_found', 403);
    }
    return known.user;
  };

  const server: FakeBackend = {
    offline: false,
    refusals: [],
    delayMs: 0,
    get accounts() {
      return [...accounts];
    },
    answer: () => null,
    tokenHashFor: (user) => {
      accounts.add(user);
      const hash = `hash-${++counter}`;
      hashes.set(hash, user);
      return hash;
    },
    expire: () => access.clear(),
    deleteAccount: (user) => void accounts.delete(user),
    endSessions: (user) => {
      for (const { family } of [...refresh.values()].filter((grant) => grant.user === user)) revoke(family);
    },
    client: (held) => {
      let heardRenewal = (): void => {};
      const hold = (session: SignedIn): SignedIn => {
        held.session = { ...session, stored: JSON.stringify(session) };
        return session;
      };
      /** What the client does by itself when a session has run out; a dead one is thrown away. */
      const renewed = async (token: string): Promise<SignedIn> => {
        try {
          await request();
          const session = hold(trade(token));
          heardRenewal();
          return session;
        } catch (error) {
          if (!(error instanceof TypeError)) held.session = undefined;
          throw error;
        }
      };
      return {
        callProcedure: async (name, args) => {
          const token = held.session?.access_token;
          await request();
          return server.answer(name, args, token === undefined ? undefined : access.get(token)?.user);
        },
        session: async () => {
          const { session } = held;
          if (!session || access.has(session.access_token)) return session;
          return renewed(session.refresh_token);
        },
        held: () => held.session,
        hold: (session) => {
          held.session = session;
        },
        hearRenewals: (heard) => {
          heardRenewal = heard;
        },
        load: async ({ access_token, refresh_token }) => {
          if (!access.has(access_token)) return renewed(refresh_token);
          await request();
          return hold({ access_token, refresh_token, user: userOf(access_token) });
        },
        renew: async () => {
          if (!held.session) throw new BackendFailure('Auth session missing!', undefined, 400);
          return renewed(held.session.refresh_token);
        },
        openAccount: async () => {
          await request();
          const user = `guest-${++counter}`;
          accounts.add(user);
          return hold(grant(user));
        },
        redeem: async (hash) => {
          await request();
          const user = hashes.get(hash);
          hashes.delete(hash);
          if (user === undefined)
            throw new BackendFailure('Token has expired or is invalid', 'otp_expired', 403);
          return hold(grant(user));
        },
        askForUser: async () => {
          await request();
          return userOf(held.session?.access_token ?? '');
        },
        endSession: async ({ access_token }) => {
          await request();
          const known = access.get(access_token);
          if (known) revoke(known.family);
        },
        channel: () => {
          throw new Error('this backend has no channels');
        },
        rows: async () => [],
        download: async () => new Blob(),
      };
    },
  };
  return server;
}
