// What the game needs of the hosted backend's client, and nothing else of it: so that it can be played by another one.
import type { Fields } from '../device/storage.ts';

export interface Tokens {
  access_token: string;
  refresh_token: string;
}

export interface SignedIn extends Tokens {
  /** The account's id. */
  user: string;
}

/** A session as the client stores it. */
export interface HeldSession extends SignedIn {
  stored: string;
}

export class BackendFailure extends Error {
  constructor(
    message: string,
    /** The backend's own name for the failure. */
    readonly code?: string,
    /** The HTTP status; 0 or absent when there was no answer. */
    readonly status?: number,
  ) {
    super(message);
    this.name = 'BackendFailure';
  }
}

/** Every promise rejects with a `BackendFailure`, or with whatever the network throws. */
export interface BackendPort {
  callProcedure(name: string, args: Fields): Promise<unknown>;

  /** The session that the client holds, renewed when it has run out. */
  session(): Promise<SignedIn | undefined>;
  /** The same without asking the server, and perhaps run out. `hold` puts it back, or lets go of the current one. */
  held(): HeldSession | undefined;
  hold(session: HeldSession | undefined): void;
  /** `heard` is called whenever the client has renewed the held session, which makes its last refresh token worthless. */
  hearRenewals(heard: () => void): void;
  /** Each of these replaces the held session when it succeeds. */
  load(tokens: Tokens): Promise<SignedIn>;
  renew(): Promise<SignedIn>;
  openAccount(): Promise<SignedIn>;
  redeem(tokenHash: string): Promise<SignedIn>;
  /** Asks the server whose session this is. */
  askForUser(): Promise<string>;
  /** Makes a session's tokens worthless, also when the page is closed meanwhile. Other devices keep theirs. */
  endSession(tokens: Tokens): Promise<void>;

  /** A private channel; what is sent does not come back. */
  channel(name: string, myId: string): Channel;
  /** Rows of a table whose `column` holds one of the values. */
  rows(table: string, columns: string, column: string, values: readonly string[]): Promise<Fields[]>;
  download(bucket: string, path: string): Promise<Blob>;
}

export interface Channel {
  hear(event: string, heard: (payload: Fields) => void): void;
  /** What each member tracks, by its id; its first entry counts. */
  hearPresence(heard: (members: Readonly<Record<string, Fields>>) => void): void;
  /** Shows `me` to the others, also after a lost connection. Call it after everything to hear is registered. */
  join(me: Fields): Promise<void>;
  send(event: string, payload: Fields): void;
  leave(): Promise<void>;
}
