// Who plays on this device, and the backend account behind each of them.
//
// A guest's account has no other key than its tokens: whoever loses them loses the village. So a session is replaced
// only when the server itself says that it is over, never because something on the way failed, and what is replaced is
// kept aside.
import { translate } from '../../i18n/translate.ts';
import { BackendFailure, type BackendPort, type SignedIn, type Tokens } from '../backend/backend-port.ts';
import { backendClient, backendReachable } from '../backend/backend.ts';
import { mockMode } from '../config.ts';
import { isNetworkError, messageOf } from '../calls/failures.ts';
import {
  isListOf,
  isRecord,
  isText,
  keys,
  readRecord,
  readText,
  writeJson,
  writeText,
} from '../device/storage.ts';
import { within } from '../waiting.ts';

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

/** An entry without tokens opens nothing, and reads as absent. */
function readVault(): Vault {
  const vault: Vault = {};
  for (const [who, entry] of Object.entries(readRecord(keys.vault))) {
    if (!isRecord(entry) || !isText(entry.refresh_token) || entry.refresh_token === '') continue;
    const { access_token, refresh_token, user, standIn, replaced } = entry;
    vault[who] = {
      // The refresh token is the key to the village; the access token can be had again with it.
      access_token: isText(access_token) ? access_token : '',
      refresh_token,
      ...(isText(user) ? { user } : {}),
      ...(standIn === true ? { standIn } : {}),
      ...(isListOf(replaced, isRecord) ? { replaced: replaced as Tokens[] } : {}),
    };
  }
  return vault;
}

export interface Sessions {
  currentWho(): string;
  /** The signed-in account's id, or null when none can be had at the moment. */
  ensureSession(): Promise<string | null>;
  /** `fresh`: a new account was opened. Rejects only when the one-time token is refused. */
  switchIdentity(who: string, tokenHash?: string): Promise<{ fresh: boolean }>;
  /** Back to the guest, leaving nothing with which the device could act as the one who left. */
  logOut(): Promise<void>;
}

/** The accounts behind this device's identities. Its public functions can be handed around by themselves. */
export class DeviceSessions implements Sessions {
  private who = storedWho();
  private checked: Promise<string | null> | undefined;
  /** The account that the check has found. The client may lose its session by itself, or to another tab. */
  private found: string | null = null;
  private lastTurn: Promise<unknown> = Promise.resolve();

  constructor(private readonly client: () => BackendPort | undefined) {}

  currentWho = (): string => this.who;

  ensureSession = (): Promise<string | null> => {
    const { checked, found } = this;
    if (checked && (found === null || this.client()?.held()?.user === found)) return checked;
    const mine = this.inTurn(() => this.check());
    this.checked = mine;
    this.found = null;
    void mine.then((user) => {
      if (this.checked !== mine) return;
      this.found = user;
      if (user === null) this.checked = undefined;
    });
    return mine;
  };

  switchIdentity = (next: string, tokenHash?: string): Promise<{ fresh: boolean }> => {
    this.checked = undefined;
    return this.inTurn(() => this.change(next, tokenHash));
  };

  logOut = (): Promise<void> => {
    this.checked = undefined;
    return this.inTurn(() => this.leave());
  };

  /** Checks and switches take turns: an account opened for one identity must not land in the next one. */
  private inTurn<Answer>(job: () => Promise<Answer>): Promise<Answer> {
    const mine = this.lastTurn.then(job, job);
    this.lastTurn = mine;
    return mine;
  }

  private become(next: string): void {
    this.who = next;
    writeText(keys.who, next);
  }

  private keep(session: SignedIn, standIn?: boolean): void {
    const vault = readVault();
    const old = vault[this.who];
    const { access_token, refresh_token, user } = session;
    const same = old === undefined || old.user === undefined || old.user === user;
    const replaced = same ? old?.replaced : [tokensOf(old), ...(old.replaced ?? [])].slice(0, mostReplaced);
    const marked = standIn ?? (same && old?.standIn);
    vault[this.who] = {
      access_token,
      refresh_token,
      user,
      ...(marked ? { standIn: true } : {}),
      ...(replaced ? { replaced } : {}),
    };
    writeJson(keys.vault, vault);
  }

  /** A page that was closed in the middle of a switch leaves the client with somebody else's session. */
  private isOurs({ user }: SignedIn): boolean {
    const known = readVault()[this.who]?.user;
    return known === undefined || known === user;
  }

  // Making sure of a session

  private async check(): Promise<string | null> {
    const port = this.client();
    // After a switch in another tab this page is about to load again; until then it leaves the session alone.
    if (!port || storedWho() !== this.who) return null;
    try {
      const session =
        (await this.heldSession(port)) ?? (await this.vaultSession(port)) ?? (await this.newAccount(port));
      return session.user;
    } catch (error) {
      console.warn('[net] no session at the moment:', messageOf(error));
      return null;
    }
  }

  /** Nothing when there is none or the server has ended it; a failure when that cannot be told. */
  private async heldSession(port: BackendPort): Promise<SignedIn | undefined> {
    try {
      const session = await within(port.session());
      if (!session) return undefined;
      if (this.isOurs(session) && (await userStillExists(port))) {
        const renewed = port.held() ?? session;
        this.keep(renewed);
        return renewed;
      }
    } catch (error) {
      if (!isOver(error)) throw error;
    }
    console.warn('[net] the session this device held is not to be had any more');
    port.hold(undefined);
    return undefined;
  }

  private async vaultSession(port: BackendPort): Promise<SignedIn | undefined> {
    const entry = readVault()[this.who];
    if (!entry) return undefined;
    try {
      const session = await within(port.load(tokensOf(entry)));
      this.keep(session);
      return session;
    } catch (error) {
      port.hold(undefined);
      if (!isOver(error)) throw error;
      return undefined;
    }
  }

  private async newAccount(port: BackendPort): Promise<SignedIn> {
    const session = await within(port.openAccount());
    this.keep(session, isProven(this.who));
    return session;
  }

  // Becoming somebody else

  private async change(next: string, tokenHash: string | undefined): Promise<{ fresh: boolean }> {
    const port = this.client();
    this.who = storedWho();
    const entry = readVault()[next];
    const replacesStandIn = tokenHash !== undefined && entry?.standIn === true;
    if (!port || (next === this.who && !replacesStandIn)) return { fresh: false };
    const outgoing = port.held();
    if (outgoing && this.isOurs(outgoing)) this.keep(outgoing);

    const isBack =
      entry !== undefined && !replacesStandIn && (await this.comeBack(port, next, entry, tokenHash));
    if (isBack) return { fresh: false };
    if (tokenHash === undefined) return { fresh: await this.beginAnew(port, next) };
    try {
      const session = await within(port.redeem(tokenHash));
      this.become(next);
      this.keep(session, false);
      return { fresh: false };
    } catch (error) {
      port.hold(outgoing);
      throw new Error(
        translate('that sign-in could not be completed: {why}', { why: translate(messageOf(error)) }),
        { cause: error },
      );
    }
  }

  /** With the tokens that were kept. False when it takes another way to become `next`. */
  private async comeBack(
    port: BackendPort,
    next: string,
    entry: VaultEntry,
    tokenHash: string | undefined,
  ): Promise<boolean> {
    try {
      const session = await within(port.load(tokensOf(entry)));
      this.become(next);
      this.keep(session);
      return true;
    } catch (error) {
      if (tokenHash === undefined && !isOver(error)) {
        // Out of reach, not over: the tokens stay in the vault for the next check.
        port.hold(undefined);
        this.become(next);
        return true;
      }
      console.warn(
        '[net] stored session for this identity would not load; starting a new one:',
        messageOf(error),
      );
      return false;
    }
  }

  /** Whether an account could be opened. Even if not, the new identity must not play on with the old session. */
  private async beginAnew(port: BackendPort, next: string): Promise<boolean> {
    port.hold(undefined);
    this.become(next);
    try {
      await this.newAccount(port);
      return true;
    } catch (error) {
      console.warn('[net] could not open an account for this sign-in:', messageOf(error));
      return false;
    }
  }

  private async leave(): Promise<void> {
    const port = this.client();
    if (!port) return;
    this.who = storedWho();
    if (isProven(this.who)) {
      await within(port.endSession()).catch((error: unknown) => {
        console.warn('[net] could not end the session at the server:', messageOf(error));
      });
      port.hold(undefined);
      const { [this.who]: _left, ...others } = readVault();
      writeJson(keys.vault, others);
    }
    await this.change('guest', undefined);
  }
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
  : new DeviceSessions(() => (backendReachable() ? backendClient() : undefined));

/** Another tab has signed in as somebody else: a page that played on would act as the wrong one. */
if (typeof window !== 'undefined' && !mockMode) {
  window.addEventListener('storage', ({ key }) => {
    if (key === keys.who && storedWho() !== currentWho()) location.reload();
  });
}
