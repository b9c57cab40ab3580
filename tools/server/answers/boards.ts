// Who is how good: every board is read off the players themselves.
import type { Answers } from '../../../src/net/calls/operations.ts';
import type { Board, DuelBoardRow, RunBoardRow } from '../../../src/net/types.ts';
import { deedPoints } from '../../../src/td/content/deeds.ts';
import type { BestRun, Ground, Player, RankedKind } from '../data.ts';
import { readChoice, readLimit, readOptionalText, readText } from '../inputs.ts';
import { scoreOf } from '../scores.ts';
import type { Call } from '../world.ts';

type Ranked<Row> = Row & { rank: number; display_name: string; player: string; title: string | null };

/** Rows are compared by each of their values in turn, the highest first. */
function boardOf<Row extends object>(
  { world, me }: Call,
  limit: number,
  read: (player: Player) => { row: Row; by: readonly number[] } | undefined,
): Board<Ranked<Row>> {
  const found = Object.values(world.data.players).flatMap((player) => {
    const entry = read(player);
    return entry ? [{ player, ...entry }] : [];
  });
  found.sort((a, b) => a.by.map((value, i) => (b.by[i] ?? 0) - value).find((gap) => gap !== 0) ?? 0);
  const rows = found.map(({ player, row }, i) => ({
    ...row,
    rank: i + 1,
    display_name: player.name,
    player: player.id,
    title: player.title,
  }));
  const mine = rows.find(({ player }) => player === me.id) ?? null;
  return { top: rows.slice(0, limit), me: mine, players: rows.length };
}

function holdsBoard(call: Call, kind: RankedKind, limit: number): Board<Ranked<Omit<BestRun, 'replay'>>> {
  return boardOf(call, limit, ({ best }) => {
    const run = best[kind];
    if (!run) return undefined;
    const { replay: _path, ...row } = run;
    return { row, by: [run.wave, run.kills, -run.ticks] };
  });
}

function duelsBoard(call: Call, ground: Ground, limit: number): Board<Ranked<Omit<DuelBoardRow, 'rank'>>> {
  return boardOf(call, limit, (player) => {
    if (!player.duels[ground]) return undefined;
    const { rating, wins, losses } = scoreOf(player, ground);
    return { row: { rating, wins, losses, display_name: player.name }, by: [rating, wins] };
  });
}

const seasonMs = 90 * 86_400_000;

export const boardAnswers = (call: Call) =>
  ({
    leaderboardGet: (limit, kind = 'road'): Board<RunBoardRow> =>
      holdsBoard(call, readChoice(kind, ['road', 'coliseum'] as const), readLimit(limit)),
    pvpLeaderboardGet: (limit, ground) =>
      duelsBoard(call, readOptionalText(ground) === 'coliseum' ? 'coliseum' : 'clearing', readLimit(limit)),
    deedsLeaderboardGet: (limit) =>
      boardOf(call, readLimit(limit), ({ deeds }) => {
        const points = deedPoints(deeds);
        return points > 0 ? { row: { points, deeds: deeds.length }, by: [points] } : undefined;
      }),
    eventBoardGet: (limit) => holdsBoard(call, 'hollow', readLimit(limit)),
    seasonGet: () => ({ season: 1, end: Math.ceil(Date.now() / seasonMs) * seasonMs, pool: null }),
    /** The running season is the only one yet, so its boards are those of all time. */
    boardWithPlayersGet: (board, _season, limit) => {
      const [ground, what] = readText(board).split('-');
      const onColiseum = ground === 'coliseum';
      if (what === 'ratings') {
        const { top, me, players } = duelsBoard(call, onColiseum ? 'coliseum' : 'clearing', readLimit(limit));
        const row = (one: (typeof top)[number]) => ({ ...one, a: one.rating, b: one.wins, c: one.losses });
        return { top: top.map(row), me: me && row(me), players: players ?? 0 };
      }
      const { top, me, players } = holdsBoard(call, onColiseum ? 'coliseum' : 'road', readLimit(limit));
      const row = (one: (typeof top)[number]) => ({ ...one, a: one.wave, b: one.kills });
      return { top: top.map(row), me: me && row(me), players: players ?? 0 };
    },
  }) satisfies Partial<Answers>;
