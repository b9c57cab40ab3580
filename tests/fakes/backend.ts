// A hosted backend in memory, with the habits that lose accounts: tokens that work once, sessions that run out, answers
// that come late, a proxy that says no for no reason, and no network at all.
import {
  BackendFailure,
  type BackendPort,
  type HeldSession,
  type SignedIn,
} from '../../src/net/backend/backend-port.ts';
import type { Fields } from '../../src/net/device/storage.ts';

/** What a server knows. */
const emptyDisk = () => ({
  access: new Map<string, Grant>(),
  refresh: new Map<string, Grant>(),
  spent: new Map<string, Grant>(),
  accounts: new Set<string>(),
});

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
  /** Goes on with another data folder, or with an earlier one. It knows no token of the others, run out or not. */
  openFolder(name: string): void;
  /** On every device. */
  endSessions(user: string): void;
  /** One browser tab's client. Tabs of one browser share `held`. */
  client(held: { session?: HeldSession | undefined }): BackendPort;
}

export function fakeBackend(): FakeBackend {
  let counter = 0;
  let disk = emptyDisk();
  const folders = new Map([['', disk]]);
  const hashes = new Map<string, string>();
  /** As far as a client can tell, which only reads the time in it. */
  const isFresh = (token: string): boolean => [...folders.values()].some(({ access }) => access.has(token));

  const request = async (): Promise<void> => {
    if (server.delayMs > 0) await new Promise((resolve) => setTimeout(resolve, server.delayMs));
    if (server.offline) throw new TypeError('Failed to fetch');
    const refusal = server.refusals.shift();
    if (refusal) throw refusal;
  };

  const grant = (user: string, family = ++counter): SignedIn => {
    const id = ++counter;
    const tokens = { access_token: `access-${id}`, refresh_token: `refresh-${id}`, user };
    disk.access.set(tokens.access_token, { user, family });
    disk.refresh.set(tokens.refresh_token, { user, family });
    return tokens;
  };

  const revoke = (family: number): void => {
    for (const tokens of [disk.access, disk.refresh]) {
      for (const [token, entry] of tokens) if (entry.family === family) tokens.delete(token);
    }
  };

  const trade = (token: string): SignedIn => {
    const known = disk.refresh.get(token);
    if (!known || !disk.accounts.has(known.user)) {
      const reused = disk.spent.get(token);
      if (reused) revoke(reused.family);
      const code = reused ? 'refresh_token_already_used' : 'refresh_token_not_found';
      throw new BackendFailure('Invalid Refresh Token', code, 400);
    }
    disk.refresh.delete(token);
    disk.spent.set(token, known);
    return grant(known.user, known.family);
  };

  const userOf = (token: string): string => {
    const known = disk.access.get(token);
    if (!known) throw new BackendFailure('invalid JWT: token is expired', 'bad_jwt', 403);
    if (!disk.accounts.has(known.user)) {
      throw new BackendFailure('User from sub claim in JWT does not exist', 'user_not_found', 403);
    }
    return known.user;
  };

  const server: FakeBackend = {
    offline: false,
    refusals: [],
    delayMs: 0,
    get accounts() {
      return [...disk.accounts];
    },
    answer: () => null,
    tokenHashFor: (user) => {
      disk.accounts.add(user);
      const hash = `hash-${++counter}`;
      hashes.set(hash, user);
      return hash;
    },
    expire: () => {
      for (const { access } of folders.values()) access.clear();
    },
    openFolder: (name) => {
      disk = folders.get(name) ?? emptyDisk();
      folders.set(name, disk);
    },
    deleteAccount: (user) => void disk.accounts.delete(user),
    endSessions: (user) => {
      for (const { family } of [...disk.refresh.values()].filter((grant) => grant.user === user))
        revoke(family);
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
          return server.answer(name, args, token === undefined ? undefined : disk.access.get(token)?.user);
        },
        session: async () => {
          const { session } = held;
          if (!session || isFresh(session.access_token)) return session;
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
          if (!isFresh(access_token)) return renewed(refresh_token);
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
          disk.accounts.add(user);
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
          const known = disk.access.get(access_token);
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
