// The five boards: what each is called, where its rows come from, and how they read.
import { localizeNumber, translate } from '../../i18n/translate.ts';
import { server } from '../../net/calls/server.ts';
import { readText } from '../../net/device/storage.ts';
import type { TeamGround } from '../../net/team/teams.ts';
import type { Board, DeedBoardRow, DuelBoardRow, RunBoardRow, SeasonBoardRow } from '../../net/types.ts';
import { isRatingsBoard, type SeasonBoard } from '../../tables/season-prizes.ts';
import { deeds } from '../../td/content/deeds.ts';
import type { LeaderboardId, Route } from '../routes.ts';
import { duelRecord, winRate } from '../shared/duel-record.ts';

/**
 * A row ready to be drawn: the values are already localized text, so the panel does no arithmetic
 * on them. `held` keeps the bare numbers beside the text for the replays.
 */
export interface BoardRow {
  rank: number;
  name: string;
  /** The two values, and the win rate. */
  a: string;
  b: string;
  /**
   * Left out by the deeds and by a season's ratings; the panel leaves out the head to match.
   */
  c?: string;
  mine: boolean;
  /** How far a hold went. */
  held?: { wave: number; kills: number };
  /** The omen week of a hold. */
  week?: number | undefined;
  /** The deed whose title the village wears. */
  title?: string | null | undefined;
  player?: string | undefined;
  /**
   * Not filled by the cell makers below. It is text and not bigint, which keeps a row fit for the
   * panel's JSON comparison.
   */
  prize?: { dust: string; qud?: string };
}

/**
 * The common shape that every board's answer is turned into, so that the panel need not know which
 * server call it came from.
 */
export interface BoardView {
  rows: BoardRow[];
  /**
   * Null when the answer names no row for the player. It is kept apart from `rows` because the
   * player may rank below them.
   */
  me: BoardRow | null;
  /** How many villages have played it. */
  players: number;
}

// Rows

type Entry = Pick<SeasonBoardRow, 'rank' | 'display_name' | 'player'>;
/**
 * What a board has to supply itself; `boardRows` fills in the rest alike for all of them.
 */
type Cells = Omit<BoardRow, 'rank' | 'name' | 'mine' | 'player'>;

export function boardRows<Row extends Entry>(
  { top, me, players = 0 }: Board<Row>,
  cells: (row: Row) => Cells,
): BoardView {
  // Goes by id when both the entry and `me` have one, otherwise by rank. With ids 'other' and 'me'
  // both at rank 2, only 'me' is marked; with `me` null, a rank equals undefined for nobody.
  const rowOf = (entry: Row): BoardRow => {
    const { rank, display_name: name, player } = entry;
    // Two villages may share a rank.
    const mine = player && me?.player ? player === me.player : rank === me?.rank;
    return { rank, name, player, mine, ...cells(entry) };
  };
  // The player's row passes through the same `rowOf`, so it reads like the rest and comes out as
  // `mine`. A missing count of players becomes 0, for which the panel keeps the plain blurb.
  return { rows: top.map(rowOf), me: me ? rowOf(me) : null, players };
}

const holdsRows = ({ wave, kills, week, title }: RunBoardRow): Cells => ({
  a: translate('wave {n}', { n: wave }),
  b: localizeNumber(kills),
  held: { wave, kills },
  week,
  title,
});

/**
 * One win and seven losses give '1W 7L' and 13%, from 12.5. Without a duel there is no share to
 * work out, hence the dash.
 */
export const ratingsRows = ({ rating, wins, losses }: DuelBoardRow): Cells => ({
  a: localizeNumber(rating),
  b: duelRecord(wins, losses),
  c: wins + losses > 0 ? `${winRate(wins, losses)}%` : '—',
});

/**
 * The row's own `deeds` is renamed because that name is the imported list, whose length is the
 * total.
 */
const deedsRows = ({ points, deeds: held, title }: DeedBoardRow): Cells => ({
  a: translate('{n} pts', { n: points }),
  b: translate('{n} of {total}', { n: held, total: deeds.length }),
  title,
});

/**
 * A season's answer has the same three numbers for each board, and the board decides how they
 * read: rating, wins and losses, or wave and kills. Missing ones count as 0.
 */
function seasonRows(row: SeasonBoardRow, board: SeasonBoard): Cells {
  const { a = 0, b = 0, c = 0, title } = row;
  return isRatingsBoard(board)
    ? { a: localizeNumber(a), b: duelRecord(b, c), title }
    : holdsRows({ ...row, wave: a, kills: b });
}

/**
 * Asked of the season's boards and the all-time ones alike.
 */
const BOARD_ROWS = 50;

export const loadSeasonBoard = async (board: SeasonBoard, season: number): Promise<BoardView> =>
  boardRows(await server.boardWithPlayersGet(board, season, BOARD_ROWS), (row) => seasonRows(row, board));

// The boards

export interface LeaderboardBoard {
  id: LeaderboardId;
  group: { name: string; art: string };
  label: string;
  art: string;
  heading: string;
  blurb: string;
  /**
   * In the order of a row's values. `third` stands over the forest's marks on holds boards and
   * over the win rate on ratings boards.
   */
  heads: readonly [a: string, b: string, third?: string];
  empty: string;
  /** The way to get on it. */
  join: { label: string; route: Route };
  /** Of all time. */
  load(): Promise<BoardView>;
  /**
   * Missing for the deeds, which are counted for all time only.
   */
  season?: SeasonBoard;
  /** The kind of run that a row stands for. */
  runs?: 'road' | 'coliseum';
}

/**
 * Both boards of a ground share one of these objects. The texts here and in the boards are
 * translated once, when the module is first loaded.
 */
const groups = {
  coliseum: { name: translate('THE COLISEUM'), art: 'swords' },
  clearing: { name: translate('THE CLEARING'), art: 'paw-badge' },
};

function holdsBoard(ground: TeamGround, heading: string, blurb: string): LeaderboardBoard {
  // The server and the replays call the clearing's runs 'road', while ids, groups and ratings go
  // by the ground.
  const runs = ground === 'coliseum' ? ground : 'road';
  return {
    id: `${ground}-holds`,
    group: groups[ground],
    label: translate('Longest holds'),
    art: 'shield',
    heading,
    blurb,
    heads: [translate('HELD TO'), translate('KILLED'), translate('FOREST')],
    empty: translate('Nobody has held yet. Be first.'),
    join: { label: translate('Defend'), route: { scene: 'Grounds', data: { purpose: 'defend' } } },
    load: async () => boardRows(await server.leaderboardGet(BOARD_ROWS, runs), holdsRows),
    season: `${ground}-holds`,
    runs,
  };
}

/**
 * Sets no `runs`, so watching a village from here opens the replays without a kind of run.
 */
function ratingsBoard(ground: TeamGround, heading: string, blurb: string): LeaderboardBoard {
  return {
    id: `${ground}-ratings`,
    group: groups[ground],
    label: translate('Ratings'),
    art: 'star-badge',
    heading,
    blurb,
    heads: [translate('RATING'), translate('RECORD'), translate('WIN RATE')],
    empty: translate('No village has fought another yet. Start something.'),
    join: { label: translate('Fight'), route: { scene: 'Grounds', data: { purpose: 'fight' } } },
    load: async () => boardRows(await server.pvpLeaderboardGet(BOARD_ROWS, ground), ratingsRows),
    season: `${ground}-ratings`,
  };
}

/**
 * Named because `firstBoard` falls back on it. It has to be the very object in the list below, as
 * the scene and the panel tell boards apart by reference.
 */
const clearingHolds = holdsBoard(
  'clearing',
  translate('CLEARING  ·  LONGEST HOLDS'),
  translate('The furthest wave held on the road. Ties go to whoever killed more.'),
);

export const LEADERBOARD_BOARDS: readonly LeaderboardBoard[] = [
  holdsBoard(
    'coliseum',
    translate('COLISEUM  ·  LONGEST HOLDS'),
    translate('The furthest wave held in the Coliseum. Ties go to whoever killed more.'),
  ),
  ratingsBoard(
    'coliseum',
    translate('COLISEUM  ·  RATINGS'),
    translate('Village against village in the Coliseum. Win to climb, lose to fall.'),
  ),
  clearingHolds,
  ratingsBoard(
    'clearing',
    translate('CLEARING  ·  RATINGS'),
    translate('Village against village on the road. Win to climb, lose to fall.'),
  ),
  {
    id: 'deeds',
    group: { name: translate('DEEDS'), art: 'laurel' },
    label: translate('Most points'),
    art: 'medal-gold',
    heading: translate('DEEDS  ·  MOST POINTS'),
    blurb: translate('Points from every deed a village holds, and the title it wears now.'),
    heads: [translate('POINTS'), translate('DEEDS')],
    empty: translate('Nobody has earned a deed yet. Hold a road.'),
    join: { label: translate('See deeds'), route: { scene: 'Deeds' } },
    load: async () => boardRows(await server.deedsLeaderboardGet(BOARD_ROWS), deedsRows),
  },
];

/**
 * The scene writes the picked board's id under this key and `firstBoard` reads it, so changing an
 * id forgets the choice of whoever had picked it.
 */
export const LAST_BOARD_KEY = 'leaderboard.board';

/** The one that is asked for, or else the one that was picked last. */
export function firstBoard(wanted: string | undefined): LeaderboardBoard {
  const named = (name: string | undefined) => LEADERBOARD_BOARDS.find(({ id }) => id === name);
  // An id that fits no board counts as none: 'gone' after 'coliseum-holds' opens 'coliseum-holds',
  // and 'gone' as the last pick opens the clearing's holds.
  return named(wanted) ?? named(readText(LAST_BOARD_KEY)) ?? clearingHolds;
}
