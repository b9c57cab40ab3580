// Who is how good. A board holds one standing for each player on it, written when their result changes.
import type { Board } from '../../../src/net/types.ts';
import type { SeasonBoard } from '../../../src/tables/season-prizes.ts';
import { deedPoints } from '../../../src/td/content/deeds.ts';
import type { TableShape } from '../store/table.ts';
import type { Call, Moment } from '../world.ts';
import {
  readPlayer,
  type BestRun,
  type DuelScore,
  type Ground,
  type Player,
  type RankedKind,
} from './player.ts';

/**
 * Keeps ranked standings in one table and reads boards from it. Writers turn a result into up to
 * three numbers where higher is better, plus the row to show; the id made of board and player
 * leaves room for one standing each. Readers sort by those numbers and then by time, and add the
 * player's present name and the rank. Sorting, counting and the index have to agree on that order,
 * or a rank would contradict the list.
 */
export interface Standing {
  id: string;
  board: string;
  player: string;
  /** Compared one after another, the highest first. Of equals the earlier one leads. */
  by: [number, number, number];
  at: number;
  /** What the board shows of it. */
  row: object;
}

/**
 * Used both by the index and by the comparison in `readBoard`, so the order of these names is the
 * order of precedence.
 */
const scores = 'first, second, third, earliness';

export const standingsTable: TableShape<Standing> = {
  name: 'standings',
  columns: {
    board: ({ board }) => board,
    first: ({ by }) => by[0],
    second: ({ by }) => by[1],
    third: ({ by }) => by[2],
    // Negated so that higher is better here too: 1000 was earlier than 2000, and -1000 is greater
    // than -2000. One tuple comparison can then cover all four columns.
    earliness: ({ at }) => -at,
  },
  indexes: [`board, ${scores}`],
};

/** A board's name, which carries the type of its rows. */
type BoardName<Row> = string & { row?: Row };

export const runBoard = (kind: RankedKind): BoardName<Omit<BestRun, 'replay'>> => `runs:${kind}`;
export const duelBoard = (ground: Ground): BoardName<DuelScore> => `duels:${ground}`;
export const deedBoard: BoardName<{ points: number; deeds: number }> = 'deeds';

/** Wave and kills, or rating, wins and losses. */
type SeasonRow = { a: number; b: number; c?: number; week?: number; title?: string | null | undefined };
export const seasonBoard = (season: number, board: SeasonBoard): BoardName<SeasonRow> =>
  `season:${season}:${board}`;

// Writing

export function enterStanding<Row extends object>(
  { world, now }: Moment,
  board: BoardName<Row>,
  { id: player }: Player,
  by: Standing['by'],
  row: Row,
): void {
  world.standings.put({ id: `${board}/${player}`, board, player, by, at: now, row });
}

/** Only if it beats the player's standing there. */
export const enterBetter: typeof enterStanding = (moment, board, player, by, row) => {
  const held = moment.world.standings.get(`${board}/${player.id}`)?.by;
  // The first score that differs decides: [5, 41, -90] against [5, 40, -80] gives gaps 0, 1 and
  // -10, so the lead is 1. With no standing yet the lead is 1 as well; with equal scores it is
  // undefined, and the old standing keeps its earlier time.
  const lead = held ? by.map((score, i) => score - held[i]!).find((gap) => gap !== 0) : 1;
  if (lead !== undefined && lead > 0) enterStanding(moment, board, player, by, row);
};

/**
 * Ticks are negated, so of equal waves and kills the quicker run leads. The replay path stays out
 * of the row. This replaces the standing without comparing; the caller has to pass the best run.
 */
export function enterRun(moment: Moment, player: Player, kind: RankedKind, best: BestRun): void {
  const { replay: _path, ...row } = best;
  enterStanding(moment, runBoard(kind), player, [row.wave, row.kills, -row.ticks], row);
}

export function enterDuels(moment: Moment, player: Player, ground: Ground, score: DuelScore): void {
  enterStanding(moment, duelBoard(ground), player, [score.rating, score.wins, 0], score);
}

export function enterDeeds(moment: Moment, player: Player): void {
  const points = deedPoints(player.deeds);
  enterStanding(moment, deedBoard, player, [points, 0, 0], { points, deeds: player.deeds.length });
}

// Reading

export const playersOn = ({ world }: Moment, board: string): number =>
  world.standings.count('board = ?', board);

/**
 * All four columns descend, which has to match the comparison that `readBoard` counts with.
 */
export function leadersOf({ world }: Moment, board: string, most: number): Standing[] {
  const order = 'first desc, second desc, third desc, earliness desc';
  return world.standings.where(`board = ? order by ${order} limit ?`, board, most);
}

export const rowOf = <Row>({ world }: Moment, board: BoardName<Row>, { id }: Player): Row | undefined =>
  world.standings.get(`${board}/${id}`)?.row as Row | undefined;

type Ranked<Row> = Row & { rank: number; display_name: string; player: string; title: string | null };

export function readBoard<Row>(
  call: Call,
  board: BoardName<Row>,
  limit: number,
): Required<Board<Ranked<Row>>> {
  const { world, me } = call;
  const { standings } = world;
  // `map` hands in the index as `ahead`, so the first row gets rank 1.
  const ranked = ({ player, row }: Standing, ahead: number): Ranked<Row> => {
    const { name, title } = readPlayer(world, player);
    // A run's row has the title that was worn on the road.
    return { title, ...(row as Row), rank: ahead + 1, display_name: name, player };
  };
  // Counts the standings that are strictly greater as a tuple: below [7, 1] and [3, 11], a
  // standing of [3, 10] has two ahead and ranks third.
  const aheadOf = ({ by, at }: Standing): number =>
    standings.count(`board = ? and (${scores}) > (?, ?, ?, ?)`, board, ...by, -at);

  const top = leadersOf(call, board, limit).map(ranked);
  // Looked up by id, so it is found below the limit too; the count is needed just when it is not
  // among the top rows.
  const mine = standings.get(`${board}/${me.id}`);
  return {
    top,
    me: mine ? (top.find(({ player }) => player === me.id) ?? ranked(mine, aheadOf(mine))) : null,
    players: playersOn(call, board),
  };
}
