// What the pages keep on the device. A browser that stores nothing, or that holds something unreadable, is never an
// error: what cannot be stored is kept until the page closes, and whoever reads something unreadable gets nothing.
import { isRecord, type Fields } from '../../td/untrusted.ts';
import type { Session } from '../types.ts';

export { isRecord, type Fields };

/** Every key that server access and identity write. */
export const keys = {
  mailDrafts: 'cd.mail-drafts',
  who: 'cd.auth.who',
  vault: 'cd.auth.vault.v2',
  session: 'cd.session',
  siteProfile: 'cd.site.profile',
  signInPending: 'cd.selka-account.pending',
  signInReturn: 'cd.selka-account.return',
  signInBack: 'cd.selka-account.back',
  passMirror: 'cd.pass.mirror',
  inventoryMirror: 'cd.inventory.mirror',
  stonesMirror: 'cd.stones.mirror',
  stoneJourneys: 'cd.stones.journeys',
  claims: 'cd.claims',
  untoldLesson: 'cd.tutorial.untold',
  finishedRun: 'cd.run-outbox',
  replayOutbox: 'cd.replay-outbox',
  leftDuel: 'cd.left-duel',
  watchGround: 'cd.watch.ground',
  mockWelcome: 'cd.mock.welcome',
  mockTutorial: 'cd.mock.tutorialDone',
} as const;

const unstored = new Map<string, string>();

export function readText(key: string): string | undefined {
  const kept = unstored.get(key);
  if (kept !== undefined) return kept;
  try {
    return localStorage.getItem(key) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Whether it will outlive the page. */
export function writeText(key: string, text: string): boolean {
  try {
    localStorage.setItem(key, text);
    unstored.delete(key);
    return true;
  } catch {
    unstored.set(key, text);
    return false;
  }
}

export function remove(key: string): void {
  unstored.delete(key);
  try {
    localStorage.removeItem(key);
  } catch {
    // Nothing is stored here anyway.
  }
}

export function readJson(key: string): unknown {
  const text = readText(key);
  if (text === undefined) return undefined;
  try {
    return JSON.parse(text) as unknown;
  } catch {
    return undefined;
  }
}

export const writeJson = (key: string, value: unknown): boolean => writeText(key, JSON.stringify(value));

export const isText = (value: unknown): value is string => typeof value === 'string';

export const isListOf = (value: unknown, fits: (entry: unknown) => boolean): boolean =>
  Array.isArray(value) && value.every(fits);

/** A stored record; anything else reads as an empty one. */
export function readRecord(key: string): Fields {
  const value = readJson(key);
  return isRecord(value) ? value : {};
}

/** The texts of a stored list. */
export function readTexts(key: string): string[] {
  const value = readJson(key);
  return Array.isArray(value) ? value.filter(isText) : [];
}

/** Whose choices on this device are meant: a wallet's address, or "guest". */
export const sessionWho = (session: Session | undefined): string =>
  session?.mode === 'wallet' && session.address ? session.address : 'guest';
