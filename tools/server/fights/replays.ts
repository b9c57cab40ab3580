// The last games of every village, for the replay screens.
import { randomUUID } from 'node:crypto';
import { gzipSync } from 'node:zlib';
import type { HeroRecord, MatchRecord, ReplayList } from '../../../src/net/types.ts';
import { isoTime } from '../clock.ts';
import { rowOf, seasonBoard } from '../players/boards.ts';
import type { Player } from '../players/player.ts';
import type { TableShape } from '../store/table.ts';
import { runningSeason } from '../wealth/seasons.ts';
import type { Call, World } from '../world.ts';

const keptOfEach = 5;
const bucket = 'replays';

/** A replay file; the rest of it is the viewer's business. */
interface Replay extends Record<string, unknown> {
  ground: string;
  ticks: number;
  version: string;
}

type RunEntry = ReplayList['runs'][number];
type MatchEntry = ReplayList['matches'][number];

/** One kept side of a match. */
export interface MatchReplay {
  /** The file's path. */
  id: string;
  match: string;
  player: string;
}

export const matchReplaysTable: TableShape<MatchReplay> = {
  name: 'match_replays',
  columns: { match_id: (replay) => replay.match },
  indexes: ['match_id'],
};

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

/** Answers what every list says of a replay. */
function keepFile({ world, now }: Call, path: string, replay: Replay) {
  world.files.keep(bucket, path, {
    type: 'application/octet-stream',
    bytes: gzipSync(JSON.stringify(replay)),
  });
  const { ground, ticks, version } = replay;
  return { path, ground, ticks, version, at: isoTime(now) };
}

function dropFile(world: World, path: string): void {
  world.files.drop(bucket, path);
  world.matchReplays.remove(path);
}

// Runs

/** Answers its path. */
export function keepRunReplay(call: Call, replay: Replay, result: Pick<RunEntry, 'wave' | 'kills'>): string {
  const { me } = call;
  const entry = { ...keepFile(call, `runs/${me.id}/${randomUUID()}.json.gz`, replay), ...result };
  me.replays.runs = [entry, ...me.replays.runs];
  return entry.path;
}

/** A record can be watched for as long as it stands, also one of the season. */
export function dropOldRuns(call: Call): void {
  const { world, me } = call;
  const records = [...Object.values(me.best).map(({ replay }) => replay), ...seasonRecords(call)];
  const old = me.replays.runs.slice(keptOfEach).filter(({ path }) => !records.includes(path));
  me.replays.runs = me.replays.runs.filter((entry) => !old.includes(entry));
  for (const { path } of old) dropFile(world, path);
}

function seasonRecords(call: Call): (string | undefined)[] {
  const { season } = runningSeason(call);
  const { runs } = call.me.replays;
  return (['clearing', 'coliseum'] as const).map((ground) => {
    const row = rowOf(call, seasonBoard(season, `${ground}-holds`), call.me);
    return runs.find((run) => run.ground === ground && run.wave === row?.a && run.kills === row.b)?.path;
  });
}

// Duels

/** How a side's creatures looked, the hero first. */
export function looksOf(hero: HeroRecord | undefined): object[] {
  const creatures: HeroRecord[] = hero ? [hero, ...(hero.team ?? [])] : [];
  return creatures.map(({ bodyClass, bodyShape, parts, name, genes, variant }) => ({
    bodyClass,
    bodyShape,
    parts,
    name,
    genes,
    variant,
  }));
}

const matchPath = (player: Player, { id }: MatchRecord): string => `matches/${player.id}/${id}.json.gz`;

export function keepMatchReplay(call: Call, match: MatchRecord, replay: Replay): void {
  const { world, me } = call;
  const path = matchPath(me, match);
  const opponent = (match.player_a === me.id ? match.name_b : match.name_a) ?? null;
  const entry: MatchEntry = { ...keepFile(call, path, replay), opponent, rated: match.rated !== false };
  const all = [entry, ...me.replays.matches.filter((kept) => kept.path !== path)];
  me.replays.matches = all.slice(0, keptOfEach);
  world.matchReplays.put({ id: path, match: match.id, player: me.id });
  for (const old of all.slice(keptOfEach)) dropFile(world, old.path);
  noteWinner(me, match);
}

/** A replay may come before its match is decided, or after. */
export function noteWinner(player: Player, match: MatchRecord): void {
  const entry = player.replays.matches.find(({ path }) => path === matchPath(player, match));
  if (entry && match.winner) entry.won = match.winner === player.id;
}
