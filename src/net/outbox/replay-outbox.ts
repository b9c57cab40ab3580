// Finished duels on their way to the game server, which keeps them for the replay screens. The page holds the only
// full log of a duel, so it is kept on the device until the server has taken it or will never take it.
import { backendReachable } from '../backend/backend.ts';
import { appVersion } from '../config.ts';
import { messageOf, ServerError } from '../calls/failures.ts';
import { currentWho } from '../identity/identity.ts';
import { server } from '../calls/server.ts';
import { isRecord, keys, readJson, remove, writeJson } from '../device/storage.ts';
import type { MatchReport, ReplayUpload } from '../types.ts';

export const REPLAY_OUTBOX_SIZE = 5;
export const REPLAY_MAX_AGE_MS = 7 * 86_400_000;
/** For a match that the server does not know, and for any other failure. */
export const REPLAY_GONE_TRIES = 8;
export const REPLAY_MAX_TRIES = 30;

export interface ReplayEntry extends ReplayUpload {
  /** Sent again when the server has no end of this match yet. */
  report?: MatchReport;
  resent?: boolean;
  /** Milliseconds. */
  at: number;
  tries: number;
  /** Whose duel it was; only they can send it. */
  who?: string;
}

let outbox: ReplayEntry[] = loadReplayOutbox();

function loadReplayOutbox(): ReplayEntry[] {
  const stored = readJson(keys.replayOutbox);
  const entries: unknown[] = Array.isArray(stored) ? stored : [];
  return entries.filter(isEntry).map(aged);
}

function isEntry(entry: unknown): entry is ReplayEntry {
  return isRecord(entry) && typeof entry.matchId === 'string' && Array.isArray(entry.commands);
}

/** One that does not say how old it is counts from now on, or it would be kept for ever. */
function aged(entry: ReplayEntry): ReplayEntry {
  const { at, tries } = entry;
  return {
    ...entry,
    at: Number.isFinite(at) ? at : Date.now(),
    tries: Number.isFinite(tries) ? tries : 0,
  };
}

/** A full device loses the oldest duels first; those stay in memory and can still be sent. */
export function saveReplayOutbox(): void {
  for (let from = 0; from < outbox.length; from++) {
    if (writeJson(keys.replayOutbox, outbox.slice(from))) return;
  }
  remove(keys.replayOutbox);
}

/** Another page may have kept a duel since this one has opened. */
function withOtherPages(): ReplayEntry[] {
  const known = new Set(outbox.map(({ matchId }) => matchId));
  return [...loadReplayOutbox().filter(({ matchId }) => !known.has(matchId)), ...outbox];
}

export function queueReplay(entry: Omit<ReplayEntry, 'version' | 'at' | 'tries' | 'who'>): void {
  if (!entry.matchId || !backendReachable()) return;
  const others = withOtherPages().filter(({ matchId }) => matchId !== entry.matchId);
  const commands = structuredClone(entry.commands);
  const queued = { ...entry, commands, version: appVersion, at: Date.now(), tries: 0, who: currentWho() };
  outbox = [...others, queued].slice(-REPLAY_OUTBOX_SIZE);
  saveReplayOutbox();
}

export function dropReplay(entry: ReplayEntry): void {
  outbox = withOtherPages().filter(({ matchId }) => matchId !== entry.matchId);
  saveReplayOutbox();
}

// Sending

let flushing: Promise<void> | undefined;
let onceMore = false;

/** Never fails. */
export function flushReplays(): Promise<void> {
  if (flushing) onceMore = true;
  flushing ??= flush().finally(() => {
    flushing = undefined;
  });
  return flushing;
}

async function flush(): Promise<void> {
  do {
    onceMore = false;
    for (const entry of outbox) {
      if (entry.who === undefined || entry.who === currentWho()) await uploadReplay(entry);
    }
  } while (onceMore);
}

const refusedForGood: ReadonlySet<number | undefined> = new Set([400, 403, 410, 422]);

export async function uploadReplay(entry: ReplayEntry): Promise<void> {
  if (Date.now() - entry.at > REPLAY_MAX_AGE_MS) return dropReplay(entry);
  const { matchId, ticks, hash, commands, version, worn, otherWorn } = entry;
  try {
    await server.replaySave({ matchId, ticks, hash, commands, version, worn, otherWorn });
    return dropReplay(entry);
  } catch (error) {
    const status = error instanceof ServerError ? error.status : undefined;
    entry.tries += 1;
    if (refusedForGood.has(status)) return dropReplay(entry);
    if (status === 409 && (await reportAgain(entry))) return uploadReplay(entry);
    const unknownMatch = status === 409 || status === 404;
    if (entry.tries >= (unknownMatch ? REPLAY_GONE_TRIES : REPLAY_MAX_TRIES)) return dropReplay(entry);
    saveReplayOutbox();
    console.warn('[replays] match board not kept yet:', messageOf(error));
  }
}

async function reportAgain(entry: ReplayEntry): Promise<boolean> {
  if (!entry.report || entry.resent) return false;
  try {
    await server.matchReport(entry.matchId, entry.report);
  } catch {
    return false;
  }
  entry.resent = true;
  saveReplayOutbox();
  return true;
}
