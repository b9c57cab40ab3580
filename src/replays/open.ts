// From a kept run or duel to what its viewer is started with: fetched, checked, and its rules loaded.
import { isNetworkError } from '../net/calls/failures.ts';
import type { MatchFile, ReplayFile } from '../td/replay/file.ts';
import { checkAcrossRules, type Waiting } from './check.ts';
import { downloadReplay, matchReplayPaths } from './kept.ts';

export type ReplayScene = 'Coliseum' | 'Grove' | 'Hollow' | 'Arena';

/** Besides the verdicts of a check: "none" when no side of a duel was kept, "unreadable" for a file that is no replay. */
export type ReplayFailure = 'rules' | 'broken' | 'none' | 'unreadable';

export interface ReplayStart {
  replay: ReplayFile;
  /** The village whose side it is. */
  replayWho?: string;
  /** The other side of a duel, when it plays alongside. */
  replayOther?: ReplayFile;
  replayOtherWho?: string;
  /** The other village, when only one side is shown. */
  replayThem?: string;
}

export type OpenedReplay =
  | { ok: true; scene: ReplayScene; start: ReplayStart }
  | { ok: false; why: ReplayFailure };

export function sceneForReplay(file: ReplayFile): ReplayScene {
  if (file.ground === 'coliseum') return 'Coliseum';
  if (file.setup.layout !== 'grove') return 'Arena';
  // By daylight nobody could tell why the Watch holds its fire.
  return file.kind === 'run' && file.setup.event === 'hollow' ? 'Hollow' : 'Grove';
}

/** Fails when the file cannot be fetched. */
export async function loadRunReplay(
  path: string,
  who: string | undefined,
  waiting?: Waiting,
): Promise<OpenedReplay> {
  const replay = await downloadReplay(path);
  if (!replay) return { ok: false, why: 'unreadable' };
  const verdict = await checkAcrossRules(replay, waiting);
  return verdict.ok
    ? { ok: true, scene: sceneForReplay(replay), start: { replay, replayWho: who } }
    : verdict;
}

interface Side {
  player: string;
  file: MatchFile;
}

/**
 * Shows the duel from the viewer's side if that can be played, else from the other. `them` names the viewer's
 * opponent. Fails when the server cannot be reached.
 */
export async function loadMatchReplays(
  match: string,
  viewer: string | undefined,
  nameOf: (player: string) => string | undefined,
  them: string | undefined,
  waiting?: Waiting,
): Promise<OpenedReplay> {
  const kept = await matchReplayPaths(match);
  if (kept.length === 0) return { ok: false, why: 'none' };

  const playable: Side[] = [];
  let why: ReplayFailure = 'broken';
  for (const side of await downloadSides(kept)) {
    const verdict = await checkAcrossRules(side.file, waiting);
    if (verdict.ok) playable.push(side);
    else if (verdict.why === 'rules') why = 'rules';
  }

  const chosen = playable.find(({ player }) => player === viewer) ?? playable[0];
  if (!chosen) return { ok: false, why };
  const other = playable.find((side) => side !== chosen && side.file.rules === chosen.file.rules);
  const unseen = chosen.player === viewer ? them : viewer && nameOf(viewer);
  const opponent = other
    ? { replayOther: other.file, replayOtherWho: nameOf(other.player) }
    : { replayThem: unseen };
  const start = { replay: chosen.file, replayWho: nameOf(chosen.player), ...opponent };
  return { ok: true, scene: sceneForReplay(chosen.file), start };
}

/** One side that is missing costs only that side. */
async function downloadSides(kept: readonly { player: string; path: string }[]): Promise<Side[]> {
  const downloads = await Promise.allSettled(kept.map(({ path }) => downloadReplay(path)));
  const failures = downloads.filter((download) => download.status === 'rejected');
  const isOffline = failures.length === kept.length && failures.every(({ reason }) => isNetworkError(reason));
  if (isOffline) throw failures[0]!.reason;
  return downloads.flatMap((download, n) => {
    const file = download.status === 'fulfilled' ? download.value : undefined;
    return file?.kind === 'match' ? [{ player: kept[n]!.player, file }] : [];
  });
}
