// Seasons: each has four boards of its own, and pays their best places when it ends.
import type { Prize, Season, SeasonClaim } from '../../../src/net/types.ts';
import {
  isRatingsBoard,
  paidPlaces,
  placeShare,
  qudShare,
  SEASON_BOARDS,
  seasonDustPrize,
  seasonWeeks,
  splitQudPool,
  type SeasonBoard,
} from '../../../src/tables/season-prizes.ts';
import { TOKEN_UNIT, unitsOf } from '../../../src/tables/tokens.ts';
import { contracts } from '../chain/networks.ts';
import { honouredFor, signOrder } from '../chain/orders.ts';
import { day, minute } from '../clock.ts';
import { enterBetter, enterStanding, leadersOf, playersOn, rowOf, seasonBoard } from '../players/boards.ts';
import { playerById, type BestRun, type Ground, type Player } from '../players/player.ts';
import { Refusal } from '../refusal.ts';
import { sendGodsLetter } from '../social/letters.ts';
import type { GodsText } from '../social/news.ts';
import type { TableShape } from '../store/table.ts';
import type { Call, Moment } from '../world.ts';
import { credit, requireWallet } from './purses.ts';

interface SeasonTimes {
  id: string;
  start: number;
  /** What the start was before a clock that stood earlier moved it. */
  laterStart?: number;
}

export const seasonsTable: TableShape<SeasonTimes> = { name: 'seasons' };

export const prizesTable: TableShape<{ id: string; player: string; prize: Prize }> = {
  name: 'prizes',
  columns: { player: ({ player }) => player },
  indexes: ['player'],
};

/** `SEASON_MINUTES` also shortens the season that is running. */
export function seasonMs(): number {
  const minutes = Number(process.env.SEASON_MINUTES);
  return minutes > 0 ? Math.ceil(minutes * minute) : seasonWeeks * 7 * day;
}

/** The ratings boards share the QUD; the holds boards pay ZEK, as they pay dust. */
const qudPool = 1000n * TOKEN_UNIT;
const zekForFirstPlace = 20n * TOKEN_UNIT;
const prizeLetter: GodsText =
  'The season is over, and you are among the paid. Your prizes are at the leaderboard.';

/** Ends the last season first, if its time has come: nothing enters a board after that. */
export function runningSeason(moment: Moment): Season {
  const { world, now } = moment;
  let season = world.seasons.first('true order by rowid desc') ?? world.seasons.put({ id: '1', start: now });
  putStartRight(season, now);
  if (now >= season.start + seasonMs()) {
    paySeason(moment, Number(season.id));
    season = world.seasons.put({ id: String(Number(season.id) + 1), start: now });
  }
  return { season: Number(season.id), end: season.start + seasonMs(), pool: String(qudPool) };
}

/**
 * No season begins in the future. Either the computer's clock was ahead then, and the season begins now; or the clock has
 * lost its time since, and the season goes on as before once it is right again.
 */
function putStartRight(season: SeasonTimes, now: number): void {
  const { start, laterStart = start } = season;
  if (start > now) Object.assign(season, { start: now, laterStart });
  else if (laterStart > start + seasonMs() && laterStart <= now) season.start = laterStart;
}

// Its boards

export function enterSeasonRun(moment: Moment, player: Player, ground: Ground, run: BestRun): void {
  const board = seasonBoard(runningSeason(moment).season, `${ground}-holds`);
  const { wave, kills, ticks, week, title } = run;
  enterBetter(moment, board, player, [wave, kills, -ticks], { a: wave, b: kills, week, title });
}

/** The rating is carried over from season to season; wins and losses begin anew. */
export function enterSeasonDuel(
  moment: Moment,
  player: Player,
  ground: Ground,
  { rating, won, lost }: { rating: number; won: boolean; lost: boolean },
): void {
  const board = seasonBoard(runningSeason(moment).season, `${ground}-ratings`);
  const { b = 0, c = 0 } = rowOf(moment, board, player) ?? {};
  const row = { a: rating, b: b + Number(won), c: c + Number(lost) };
  enterStanding(moment, board, player, [rating, row.b, 0], row);
}

// Its prizes

function paySeason(moment: Moment, season: number): void {
  const { world } = moment;
  const playersOf = (board: SeasonBoard): number => playersOn(moment, seasonBoard(season, board));
  const winners = new Set<Player>();
  for (const board of SEASON_BOARDS) {
    const paid = paidPlaces(playersOf(board));
    const quds = splitQudPool(qudShare(qudPool, board, playersOf), paid);
    for (const [ahead, standing] of leadersOf(moment, seasonBoard(season, board), paid).entries()) {
      const rank = ahead + 1;
      const player = playerById(world, standing.player);
      const dust = seasonDustPrize(board, rank, paid);
      const qud = quds[ahead] ?? 0n;
      const zek = isRatingsBoard(board) ? 0n : (zekForFirstPlace * BigInt(placeShare(rank))) / 10_000n;
      player.dust += dust;
      credit(world, player, 'qud', qud);
      const prize = { season, rank, board, dust, qud: String(qud), zek: String(zek) };
      world.prizes.put({ id: standing.id, player: player.id, prize });
      winners.add(player);
    }
  }
  for (const player of winners) sendGodsLetter(moment, player, prizeLetter);
}

const purposeOf = ({ me }: Call, season: number): string => `season:${season}:${me.id}`;

export const isSeasonClaimed = (call: Call, season: number): boolean =>
  honouredFor(call, purposeOf(call, season)) !== undefined;

/** The latest season first. */
export const prizesOf = (call: Call): Prize[] =>
  call.world.prizes
    .where('player = ? order by rowid', call.me.id)
    .map(({ prize }) => ({ ...prize, claimed: isSeasonClaimed(call, prize.season) }))
    .sort((a, b) => b.season - a.season);

export function signSeasonClaim(call: Call, season: number): SeasonClaim {
  const prizes = prizesOf(call).filter((prize) => prize.season === season);
  const amount = String(prizes.reduce((sum, { zek }) => sum + unitsOf(zek), 0n));
  if (amount === '0') throw new Refusal('you won no ZEK in that season');
  if (isSeasonClaimed(call, season)) throw new Refusal('that has been claimed already');
  const to = requireWallet(call.me);
  const order = { purpose: purposeOf(call, season), from: to, terms: [to, season, amount] };
  const signed = signOrder(call, { ...order, contract: 'prizeVault' });
  return { ...signed, to, vault: contracts.prizeVault, season, amount };
}
