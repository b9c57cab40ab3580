// The leaderboards and the season.
import * as v from 'valibot';
import { SEASON_BOARDS } from '../../../src/tables/season-prizes.ts';
import { answer, type ServerAnswers } from '../calls/answer.ts';
import { count, ground, limit } from '../calls/schemas.ts';
import { deedBoard, duelBoard, readBoard, runBoard, seasonBoard } from '../players/boards.ts';
import { runningSeason } from '../wealth/seasons.ts';

/**
 * Answers the calls for leaderboards by picking a board from the arguments and handing it to
 * `readBoard` with the limit. A kind or ground left out falls back to `road` or `clearing`. The
 * `hollow` runs have a call of their own, as the list for `leaderboardGet` does not let that kind
 * in. Only `seasonGet` reads no board.
 */
export const boardAnswers = {
  leaderboardGet: answer([limit, v.nullish(v.picklist(['road', 'coliseum']), 'road')], (call, most, kind) =>
    readBoard(call, runBoard(kind), most),
  ),
  pvpLeaderboardGet: answer([limit, v.nullish(ground, 'clearing')], (call, most, where) =>
    readBoard(call, duelBoard(where), most),
  ),
  deedsLeaderboardGet: answer([limit], (call, most) => readBoard(call, deedBoard, most)),
  eventBoardGet: answer([limit], (call, most) => readBoard(call, runBoard('hollow'), most)),
  seasonGet: answer([], runningSeason),
  boardWithPlayersGet: answer(
    [v.picklist(SEASON_BOARDS), count(0, 1_000_000), limit],
    (call, board, season, most) => readBoard(call, seasonBoard(season, board), most),
  ),
} satisfies Partial<ServerAnswers>;
