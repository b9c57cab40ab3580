// The leaderboards and the season.
import * as v from 'valibot';
import type { Board } from '../../../src/net/types.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { count, ground, limit } from '../calls/schemas.ts';
import { day } from '../clock.ts';
import { deedBoard, duelBoard, readBoard, runBoard } from '../players/boards.ts';

const seasonMs = 90 * day;

const seasonBoard = v.picklist(['clearing-holds', 'coliseum-holds', 'clearing-ratings', 'coliseum-ratings']);

function withColumns<Row, Columns>(
  { top, me, players }: Required<Board<Row>>,
  columns: (row: Row) => Columns,
) {
  const widened = (row: Row): Row & Columns => ({ ...row, ...columns(row) });
  return { top: top.map(widened), me: me && widened(me), players };
}

export const boardAnswers = {
  leaderboardGet: answer([limit, v.nullish(v.picklist(['road', 'coliseum']), 'road')], (call, most, kind) =>
    readBoard(call, runBoard(kind), most),
  ),
  pvpLeaderboardGet: answer([limit, v.nullish(ground, 'clearing')], (call, most, where) =>
    readBoard(call, duelBoard(where), most),
  ),
  deedsLeaderboardGet: answer([limit], (call, most) => readBoard(call, deedBoard, most)),
  eventBoardGet: answer([limit], (call, most) => readBoard(call, runBoard('hollow'), most)),
  seasonGet: answer([], ({ now }) => ({ season: 1, end: Math.ceil(now / seasonMs) * seasonMs, pool: null })),
  /** The running season is the only one yet, so its boards are those of all time. */
  boardWithPlayersGet: answer(
    [seasonBoard, v.nullish(count(0, 10_000)), limit],
    (call, board, _season, most) => {
      const onColiseum = board.startsWith('coliseum');
      if (board.endsWith('ratings')) {
        const duels = readBoard(call, duelBoard(onColiseum ? 'coliseum' : 'clearing'), most);
        return withColumns(duels, ({ rating, wins, losses }) => ({ a: rating, b: wins, c: losses }));
      }
      const runs = readBoard(call, runBoard(onColiseum ? 'coliseum' : 'road'), most);
      return withColumns(runs, ({ wave, kills }) => ({ a: wave, b: kills }));
    },
  ),
} satisfies Partial<ServerAnswers>;
