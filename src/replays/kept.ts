// Asks the server which replays it keeps, and for their files. Each call fails with the server's message.
import { translate } from '../i18n/translate.ts';
import { BackendFailure } from '../net/backend/backend-port.ts';
import { backendClient, backendReachable } from '../net/backend/backend.ts';
import { ServerError } from '../net/calls/failures.ts';
import { server } from '../net/calls/server.ts';
import type { ReplayList } from '../net/types.ts';
import type { ReplayFile } from '../td/replay/file.ts';
import { readReplay } from './read-file.ts';

/** A village's last runs and duels; one's own without `player`. Nothing when the game has no server. */
export async function fetchReplayList(player?: string): Promise<ReplayList | undefined> {
  return backendReachable() ? server.replaysOf(player) : undefined;
}

/** The id of the duel that a path holds one side of; nothing for the path of a run. */
export function replayPathMatch(path: string): string | undefined {
  return /^matches\/[^/]+\/([^/]+)\.json\.gz$/.exec(path)?.[1];
}

export async function matchReplayPaths(match: string): Promise<{ player: string; path: string }[]> {
  if (!backendReachable()) return [];
  const rows = await backendClient().rows('replays', 'player_id,path', 'match_id', [match]);
  return rows.map((row) => ({ player: String(row.player_id), path: String(row.path) }));
}

/** How many sides of each duel are kept. One without any is not in the map. */
export async function replayCountsByMatch(matches: readonly string[]): Promise<Map<string, number>> {
  const counts = new Map<string, number>();
  if (matches.length === 0 || !backendReachable()) return counts;
  for (const row of await backendClient().rows('replays', 'match_id', 'match_id', matches)) {
    const match = String(row.match_id);
    counts.set(match, (counts.get(match) ?? 0) + 1);
  }
  return counts;
}

/** Nothing for a file that is no replay. */
export async function downloadReplay(path: string): Promise<ReplayFile | undefined> {
  const file = await backendClient()
    .download('replays', path)
    .catch((error: unknown) => {
      throw isMissing(error) ? new ServerError(translate('it is no longer kept')) : error;
    });
  return readReplay(file);
}

const isMissing = (error: unknown): boolean =>
  error instanceof BackendFailure && /not found/i.test(error.message);
