// Who plays on this device, and the backend account behind each of them.
//
// A guest's account has no other key than its tokens: whoever loses them loses the village. So a session is replaced
// only when the server itself says that it is over, never because something on the way failed, and what is replaced is
// kept aside.
import { translate } from '../i18n/translate.ts';
import { BackendFailure, type BackendPort, type SignedIn, type Tokens } from './backend-port.ts';
import { backendClient, backendReachable } from './backend.ts';
import { mockMode } from './config.ts';
import { isNetworkError, messageOf } from './failures.ts';
import { keys, readRecord, readText, writeJson, writeText } from './storage.ts';
import { within } from './waiting.ts';

export const walletIdentity = (address: string): string => `wallet:${address.toLowerCase()}`;

export const accountIdentity = (subject: string): string => `selka-account:${subject}`;

/** The game server has confirmed who this is, and can do so again. */
export const isProven = (who: string): boolean => /^(wallet|selka-account):/.test(who);

/** Who was chosen last on this device, by any of its tabs. */
export const storedWho = (): string => readText(keys.who) ?? 'guest';

/** One identity's last known session. */
interface VaultEntry extends Tokens {
  user?: string;
  /** Opened because a proven identity's own account was out of reach; the next proof replaces it. */
  standIn?: boolean;
  /** Sessions that this one replaced, the latest first. */
  replaced?: Tokens[];
}

const mostReplaced = 3;

type Vault = Partial<Record<string, VaultEntry>>;

const readVault = (): Vault => readRecord(keys.vault) as Vault;

export interface Sessions {
  currentWho(): string;
  /** The signed-in account's id, or null when none can be had at the moment. */
  ensureSession(): Promise<string | null>;
  /** `fresh`: a new account was opened. Rejects only when the one-time token is refused. */
  switchIdentity(who: string, tokenHash?: string): Promise<{ fresh: boolean }>;
  /** Back to the guest, leaving nothing with which the device could act as the one who left. */
  logOut(): Promise<void>;
}

export function makeSessions(client: () => BackendPort | undefined): Sessions {
  let who = storedWho();
  let checked: Promise<string | null> | undefined;
  /** The account that the check has found. The client may lose its session by itself, or to another tab. */
  let found: string | null = null;

  // Checks and switches take turns: an account opened for one identity must not land in the next one.
  let lastTurn: Promise<unknown> = Promise.resolve();
  const inTurn = <Answer>(job: () => Promise<Answer>): Promise<Answer> => {
    const mine = lastTurn.then(job, job);
    lastTurn = mine;
    return mine;
  };

  const become = (next: string): void => {
    who = next;
    writeText(keys.who, next);
  };

  function keep(session: SignedIn, standIn?: boolean): void {
    const vault = readVault();
    const old = vault[who];
    const { access_token, refresh_token, user } = session;
    const same = old === undefined || old.user === undefined || old.user === user;
    const replaced = same ? old?.replaced : [tokensOf(old), ...(old.replaced ?? [])].slice(0, mostReplaced);
    const marked = standIn ?? (same && old?.standIn);
    vault[who] = {
      access_token,
      refresh_token,
      user,
      ...(marked ? { standIn: true } : {}),
      ...(replaced ? { replaced } : {}),
    };
    writeJson(keys.vault, vault);
  }

  /** A page that was closed in the middle of a switch leaves the client with somebody else's session. */
  const isOurs = ({ user }: SignedIn): boolean => {
    const known = readVault()[who]?.user;
    return known === undefined || known === user;
  };

  // --- Making sure of a session ---

  async function check(): Promise<string | null> {
    const port = client();
    // After a switch in another tab this page is about to load again; until then it leaves the session alone.
    if (!port || storedWho() !== who) return null;
    try {
      const session = (await heldSession(port)) ?? (await vaultSession(port)) ?? (await newAccount(port));
      return session.user;
    } catch (error) {
      console.warn('[net] no session at the moment:', messageOf(error));
      return null;
    }
  }

  /** Nothing when there is none or the server has ended it; a failure when that cannot be told. */
  async function heldSession(port: BackendPort): Promise<SignedIn | undefined> {
    try {
      const session = await within(port.session());
      if (!session) return undefined;
      if (isOurs(session) && (await userStillExists(port))) {
        const renewed = port.held() ?? session;
        keep(renewed);
        return renewed;
      }
    } catch (error) {
      if (!isOver(error)) throw error;
    }
    console.warn('[net] the session this device held is not to be had any more');
    port.hold(undefined);
    return undefined;
  }

  async function vaultSession(port: BackendPort): Promise<SignedIn | undefined> {
    const entry = readVault()[who];
    if (!entry) return undefined;
    try {
      const session = await within(port.load(tokensOf(entry)));
      keep(session);
      return session;
    } catch (error) {
      port.hold(undefined);
      if (!isOver(error)) throw error;
      return undefined;
    }
  }

  async function newAccount(port: BackendPort): Promise<SignedIn> {
    const session = await within(port.openAccount());
    keep(session, isProven(who));
    return session;
  }

  function ensureSession(): Promise<string | null> {
    if (checked && (found === null || client()?.held()?.user === found)) return checked;
    const mine = inTurn(check);
    checked = mine;
    found = null;
    void mine.then((user) => {
      if (checked !== mine) return;
      found = user;
      if (user === null) checked = undefined;
    });
    return mine;
  }

  // --- Becoming somebody else ---

  async function change(next: string, tokenHash: string | undefined): Promise<{ fresh: boolean }> {
    const port = client();
    who = storedWho();
    const entry = readVault()[next];
    const replacesStandIn = tokenHash !== undefined && entry?.standIn === true;
    if (!port || (next === who && !replacesStandIn)) return { fresh: false };
    const outgoing = port.held();
    if (outgoing && isOurs(outgoing)) keep(outgoing);

    if (entry && !replacesStandIn) {
      try {
        const session = await within(port.load(tokensOf(entry)));
        become(next);
        keep(session);
        return { fresh: false };
      } catch (error) {
        if (tokenHash === undefined && !isOver(error)) {
          // Out of reach, not over: the tokens stay in the vault for the next check.
          port.hold(undefined);
          become(next);
          return { fresh: false };
        }
        console.warn(
          '[net] stored session for this identity would not load; starting a new one:',
          messageOf(error),
        );
      }
    }

    if (tokenHash !== undefined) {
      try {
        const session = await within(port.redeem(tokenHash));
        become(next);
        keep(session, false);
        return { fresh: false };
      } catch (error) {
        port.hold(outgoing);
        throw new Error(
          translate('that sign-in could not be completed: {why}', { why: translate(messageOf(error)) }),
          { cause: error },
        );
      }
    }

    // Whatever happens now, the new identity must not play on with the old one's session.
    port.hold(undefined);
    become(next);
    try {
      await newAccount(port);
      return { fresh: true };
    } catch (error) {
      console.warn('[net] could not open an account for this sign-in:', messageOf(error));
      return { fresh: false };
    }
  }

  async function leave(): Promise<void> {
    const port = client();
    if (!port) return;
    who = storedWho();
    if (isProven(who)) {
      await within(port.endSession()).catch((error: unknown) => {
        console.warn('[net] could not end the session at the server:', messageOf(error));
      });
      port.hold(undefined);
      const { [who]: _left, ...others } = readVault();
      writeJson(keys.vault, others);
    }
    await change('guest', undefined);
  }

  return {
    currentWho: () => who,
    ensureSession,
    switchIdentity: (next, tokenHash) => {
      checked = undefined;
      return inTurn(() => change(next, tokenHash));
    },
    logOut: () => {
      checked = undefined;
      return inTurn(leave);
    },
  };
}

const tokensOf = ({ access_token, refresh_token }: Tokens): Tokens => ({ access_token, refresh_token });

const overCodes: ReadonlySet<string | undefined> = new Set([
  'user_not_found',
  'session_not_found',
  'session_expired',
  'refresh_token_not_found',
  'refresh_token_already_used',
]);

/** The server has said that this session will never work again. */
function isOver(error: unknown): boolean {
  if (!(error instanceof BackendFailure) || isNetworkError(error)) return false;
  return (
    overCodes.has(error.code) ||
    /user.*not.*found|(invalid|missing|revoked).*refresh token/i.test(error.message)
  );
}

/** Doubt counts as yes. A token that the server will not take is renewed before anything is given up. */
async function userStillExists(port: BackendPort): Promise<boolean> {
  try {
    await within(port.askForUser());
    return true;
  } catch (error) {
    if (isOver(error)) return false;
    const { status, message } = error as Partial<BackendFailure>;
    const refused = status === 401 || status === 403 || /jwt|invalid/i.test(message ?? '');
    if (!refused || isNetworkError(error)) return true;
  }
  return within(port.renew()).then(
    () => true,
    (error: unknown) => !isOver(error),
  );
}

// --- This page's own ---

const mockSessions: Sessions = {
  currentWho: storedWho,
  ensureSession: async () => 'mock-me',
  switchIdentity: async () => ({ fresh: false }),
  logOut: async () => {},
};

export const { currentWho, ensureSession, switchIdentity, logOut }: Sessions = mockMode
  ? mockSessions
  : makeSessions(() => (backendReachable() ? backendClient() : undefined));

/** Another tab has signed in as somebody else: a page that played on would act as the wrong one. */
if (typeof window !== 'undefined' && !mockMode) {
  window.addEventListener('storage', ({ key }) => {
    if (key === keys.who && storedWho() !== currentWho()) location.reload();
  });
}
