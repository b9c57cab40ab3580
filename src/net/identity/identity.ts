// Who plays on this device, and the backend account behind each of them.
import { translate } from '../../i18n/translate.ts';
import type { BackendPort, SignedIn, Tokens } from '../backend/backend-port.ts';
import { backendClient, backendReachable } from '../backend/backend.ts';
import { mockMode } from '../config.ts';
import { isNetworkError, messageOf } from '../calls/failures.ts';
import { keys, readText, writeText } from '../device/storage.ts';
import { within } from '../waiting.ts';
import { isOver, loadTokens, serverAnswers, userStillExists } from './session-check.ts';
import { forgetTokens, keepTokens, keptTokens, mayBeAccountOf, replacedTokens } from './vault.ts';

const guest = 'guest';

export const walletIdentity = (address: string): string => `wallet:${address.toLowerCase()}`;

export const accountIdentity = (subject: string): string => `selka-account:${subject}`;

/** The game server has confirmed who this is, and can do so again. A bare address is a wallet that it has not. */
export const isProven = (who: string): boolean => /^(wallet|selka-account):/.test(who);

/** Who was chosen last on this device, by any of its tabs. */
export const storedWho = (): string => readText(keys.who) ?? guest;

export interface Sessions {
  currentWho(): string;
  /** The signed-in account's id, or null when none can be had at the moment. */
  ensureSession(): Promise<string | null>;
  /** For a session that the server has refused before its time. Whether it is good again; if it is over, a proof is due. */
  renewSession(): Promise<boolean>;
  /** The server can be reached, but opens this player's village only for a new sign-in. */
  needsProof(): boolean;
  /** The server has ended the guest's session. The next page is given another village, and this one earns nothing. */
  needsNewPage(): boolean;
  /** Rejects only when the one-time token is refused. Without one, a wallet plays on this device only. */
  switchIdentity(who: string, tokenHash?: string): Promise<void>;
  /** Back to the guest, at once, leaving nothing with which the device could act as the one who left. */
  logOut(): void;
}

/** The accounts behind this device's identities. Its public functions can be handed around by themselves. */
export class DeviceSessions implements Sessions {
  private who = storedWho();
  private checked: Promise<string | null> | undefined;
  /** The account that the check has found. The client may lose its session by itself, or to another tab. */
  private found: string | null = null;
  private proofDue = false;
  private guestIsOver = false;
  /** Whoever was asked for a proof and came in without one is not asked again during this visit. */
  private playsHereOnly = false;
  private lastTurn: Promise<unknown> = Promise.resolve();

  constructor(private readonly client: () => BackendPort | undefined) {}

  currentWho = (): string => this.who;

  needsProof = (): boolean => this.proofDue;

  needsNewPage = (): boolean => this.guestIsOver && this.who === guest;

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

  renewSession = (): Promise<boolean> =>
    this.inTurn(async () => {
      const port = this.client();
      const held = port?.held();
      if (!port || !held) return false;
      try {
        await within(port.renew());
        return true;
      } catch (error) {
        port.hold(held);
        if (!isOver(error)) return false;
        if (this.who !== guest) return (await this.check()) !== null;
        this.guestIsOver = true;
        return false;
      }
    });

  switchIdentity = async (next: string, tokenHash?: string): Promise<void> => {
    const port = this.client();
    if (!port) return;
    if (tokenHash === undefined) this.change(port, next);
    else await this.inTurn(() => this.prove(port, next, tokenHash));
  };

  logOut = (): void => {
    const port = this.client();
    if (!port) return;
    const leaving = storedWho();
    this.change(port, guest);
    const tokens = keptTokens(leaving);
    if (!isProven(leaving) || !tokens) return;
    forgetTokens(leaving);
    within(port.endSession(tokens)).catch((error: unknown) => {
      console.warn('[net] could not end the session at the server:', messageOf(error));
    });
  };

  /** Checks and proofs take turns: each of them works with the one session that the client holds. */
  private inTurn<Answer>(job: () => Promise<Answer>): Promise<Answer> {
    const mine = this.lastTurn.then(job, job);
    this.lastTurn = mine;
    return mine;
  }

  private become(next: string): void {
    this.who = next;
    this.checked = undefined;
    this.proofDue = false;
    writeText(keys.who, next);
  }

  /** Whoever has logged out has no tokens here any more, and an answer that comes late must not bring them back. */
  private keep(who: string, session: SignedIn, traded?: Tokens): void {
    if (who === this.who || who === guest || keptTokens(who)) keepTokens(who, session, traded);
  }

  /** The client renews its session by itself, and the tokens in the vault are then worth nothing any more. */
  private keepHeld(port: BackendPort): void {
    const held = port.held();
    if (held && this.who === storedWho() && this.isOurs(held)) this.keep(this.who, held);
  }

  /** A page that was closed in the middle of a switch leaves the client with somebody else's session. */
  private isOurs({ user }: SignedIn): boolean {
    return (this.who === guest || isProven(this.who)) && mayBeAccountOf(this.who, user);
  }

  // Making sure of a session

  private async check(): Promise<string | null> {
    const port = this.client();
    const { who } = this;
    // After a switch in another tab this page is about to load again; until then it leaves the session alone.
    if (!port || storedWho() !== who || this.playsHereOnly) return null;
    port.hearRenewals(() => this.keepHeld(port));
    try {
      const session =
        (await this.heldSession(port, who)) ??
        (await this.vaultSession(port, who)) ??
        (who === guest ? await this.guestSession(port) : undefined);
      // Anybody else has to sign in: an empty village under a wallet's name would pass for the wallet's own.
      const proofDue = session === undefined && (await serverAnswers(port));
      if (this.who === who) this.proofDue = proofDue;
      return session?.user ?? null;
    } catch (error) {
      console.warn('[net] no session at the moment:', messageOf(error));
      return null;
    }
  }

  /** Nothing when there is none or the server has ended it; a failure when that cannot be told. */
  private async heldSession(port: BackendPort, who: string): Promise<SignedIn | undefined> {
    try {
      const session = await within(port.session());
      if (!session) return undefined;
      if (this.isOurs(session) && (await userStillExists(port))) {
        const held = port.held();
        const renewed = held?.user === session.user ? held : session;
        this.keep(who, renewed);
        return renewed;
      }
    } catch (error) {
      if (!isOver(error)) throw error;
    }
    console.warn('[net] the session this device held is not to be had any more');
    port.hold(undefined);
    return undefined;
  }

  private async vaultSession(port: BackendPort, who: string): Promise<SignedIn | undefined> {
    const tokens = who === guest || isProven(who) ? keptTokens(who) : undefined;
    return tokens && this.sessionWith(port, who, tokens);
  }

  /** Nothing when the server has ended it; a failure when that cannot be told. */
  private async sessionWith(port: BackendPort, who: string, tokens: Tokens): Promise<SignedIn | undefined> {
    try {
      const session = await loadTokens(port, tokens);
      this.keep(who, session, tokens);
      return session;
    } catch (error) {
      port.hold(undefined);
      if (!isOver(error)) throw error;
      return undefined;
    }
  }

  /** An earlier village of this device goes before a new one. */
  private async guestSession(port: BackendPort): Promise<SignedIn> {
    for (const tokens of replacedTokens(guest)) {
      const session = await this.sessionWith(port, guest, tokens);
      if (session) return session;
    }
    const session = await within(port.openAccount());
    this.keep(guest, session);
    return session;
  }

  // Becoming somebody else

  /** Waits for nobody: the page may be closed at any moment. The next check finds the account of the new identity. */
  private change(port: BackendPort, next: string): void {
    this.who = storedWho();
    this.playsHereOnly = this.proofDue && next !== guest;
    this.proofDue = false;
    if (next === this.who) return;
    this.keepHeld(port);
    port.hold(undefined);
    this.become(next);
    // A check that is under way may still hand the client the session of the one before.
    void this.inTurn(async () => port.hold(undefined));
  }

  private async prove(port: BackendPort, next: string, tokenHash: string): Promise<void> {
    this.who = storedWho();
    this.keepHeld(port);
    const before = port.held();
    let session: SignedIn;
    try {
      session = await within(port.redeem(tokenHash));
    } catch (error) {
      port.hold(before);
      if (isNetworkError(error)) throw error;
      throw new Error(
        translate('that sign-in could not be completed: {why}', { why: translate(messageOf(error)) }),
        { cause: error },
      );
    }
    this.become(next);
    this.playsHereOnly = false;
    this.keep(next, session);
  }
}

// --- This page's own ---

const mockSessions: Sessions = {
  currentWho: storedWho,
  ensureSession: async () => 'mock-me',
  renewSession: async () => false,
  needsProof: () => false,
  needsNewPage: () => false,
  switchIdentity: async () => {},
  logOut: () => {},
};

export const {
  currentWho,
  ensureSession,
  renewSession,
  needsProof,
  needsNewPage,
  switchIdentity,
  logOut,
}: Sessions = mockMode
  ? mockSessions
  : new DeviceSessions(() => (backendReachable() ? backendClient() : undefined));

/** Another tab has signed in as somebody else: a page that played on would act as the wrong one. */
if (typeof window !== 'undefined' && !mockMode) {
  window.addEventListener('storage', ({ key }) => {
    if (key === keys.who && storedWho() !== currentWho()) location.reload();
  });
}
