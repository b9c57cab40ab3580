// The last games of every village, for the replay screens.
import { randomUUID } from 'node:crypto';
import type { ReplayList } from '../../src/net/types.ts';
import type { Player } from './data.ts';
import type { World } from './world.ts';

/**
 * Counted for each player, and for runs and matches apart. Runs can be more, because records stay
 * beyond it.
 */
const keptOfEach = 5;

interface PlayedRun {
  kind: string;
  ground: string;
  ticks: number;
}

type RunEntry = ReplayList['runs'][number];
type MatchEntry = ReplayList['matches'][number];

/**
 * Puts the new run first and trims nothing. `dropOldRuns` does that later, once it is known
 * whether the path answered here belongs to a record.
 */
export function keepReplay(
  world: World,
  me: Player,
  replay: PlayedRun,
  { wave, kills }: Pick<RunEntry, 'wave' | 'kills'>,
): string {
  const path = `runs/${me.id}/${randomUUID()}.json.gz`;
  world.replays.keep(path, replay);
  const { ground, ticks } = replay;
  const entry: RunEntry = { path, ground, ticks, at: new Date().toISOString(), wave, kills };
  me.replays = { ...me.replays, runs: [entry, ...me.replays.runs] };
  return path;
}

/** A record can be watched for as long as it stands. */
export function dropOldRuns(world: World, me: Player): void {
  const records = Object.values(me.best).map(({ replay }) => replay);
  // Places 0 to 4 stay whatever they hold; later ones stay only as records. Of seven runs with a
  // record at place 6, only the one at place 5 goes.
  const isKept = ({ path }: RunEntry, i: number): boolean => i < keptOfEach || records.includes(path);
  const { runs } = me.replays;
  me.replays = { ...me.replays, runs: runs.filter(isKept) };
  // `runs` is still the untrimmed list, so the places are the same as in the filter above.
  for (const { path } of runs.filter((entry, i) => !isKept(entry, i))) world.replays.drop(path);
}

/** `best` names the board on which a run stands. */
export function replaysOf(player: Player): ReplayList {
  const { runs, matches } = player.replays;
  const boards = (['road', 'coliseum'] as const).map((board) => [board, player.best[board]?.replay] as const);
  return {
    player: player.id,
    runs: runs.map((entry) => {
      const best = boards.find(([, path]) => path === entry.path)?.[0];
      return best ? { ...entry, best } : entry;
    }),
    matches,
  };
}

export function keepMatchReplay(
  world: World,
  me: Player,
  match: string,
  replay: PlayedRun,
  about: Pick<MatchEntry, 'opponent' | 'won' | 'rated'>,
): void {
  const path = `matches/${me.id}/${match}.json.gz`;
  world.replays.keep(path, replay);
  const { ground, ticks } = replay;
  const entry: MatchEntry = { path, ground, ticks, at: new Date().toISOString(), ...about };
  // A match kept again has the same path. Its earlier entry leaves here, so it is neither listed
  // twice nor counted among the old ones, whose files are removed.
  const others = me.replays.matches.filter((kept) => kept.path !== path);
  // Four others and the new one make five. With six others, the last two are old.
  const old = others.slice(keptOfEach - 1);
  me.replays = { ...me.replays, matches: [entry, ...others.slice(0, keptOfEach - 1)] };
  const { data } = world;
  const gone = [path, ...old.map((entry) => entry.path)];
  // The row of this path goes as well, so the push below leaves exactly one for it.
  data.replayRows = data.replayRows.filter((row) => !gone.includes(row.path));
  data.replayRows.push({ match_id: match, player_id: me.id, path });
  for (const { path: dropped } of old) world.replays.drop(dropped);
}
