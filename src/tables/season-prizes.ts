// What the places of a season's boards are paid. The server pays by these rules; the leaderboard shows them beforehand.
import { localizeNumber, translate } from '../i18n/translate.ts';
import { TOKEN_UNIT } from './tokens.ts';

export const seasonWeeks = 4;

export const SEASON_BOARDS = [
  'clearing-holds',
  'coliseum-holds',
  'clearing-ratings',
  'coliseum-ratings',
] as const;
export type SeasonBoard = (typeof SEASON_BOARDS)[number];

const boardNames: Readonly<Record<string, string>> = {
  'clearing-holds': translate('Clearing · longest holds'),
  'coliseum-holds': translate('Coliseum · longest holds'),
  'clearing-ratings': translate('Clearing · ratings'),
  'coliseum-ratings': translate('Coliseum · ratings'),
} satisfies Record<SeasonBoard, string>;

/** A board of a later version keeps the name that the server has for it. */
export const seasonBoardName = (board: string): string => boardNames[board] ?? board;

const SEASON_DUST_BASE = { pve: 20_000, pvp: 50_000 };
const PAID_PLACES = { pct: 30, min: 20, max: 50 };
const MIN_LAST_PLACE_QUD = 2n * TOKEN_UNIT;
const TOP_TEN_QUD_PCT = 286;

export const isRatingsBoard = (board: string): boolean => board.endsWith('-ratings');

export function paidPlaces(players: number): number {
  const { pct, min, max } = PAID_PLACES;
  const share = Math.ceil((players * pct) / 100);
  return Math.max(0, Math.min(players, Math.max(min, Math.min(max, share))));
}

// Dust

/** In ten-thousandths of what the first place gets. */
export function placeShare(place: number): number {
  if (place <= 3) return [10_000, 6000, 4000][place - 1] ?? 0;
  if (place <= 10) return 2000 - Math.round(((place - 4) * 1000) / 6);
  return place <= 25 ? 600 : 200;
}

export function seasonDustPrize(board: string, place: number, paid: number): number {
  if (place < 1 || place > paid) return 0;
  const base = isRatingsBoard(board) ? SEASON_DUST_BASE.pvp : SEASON_DUST_BASE.pve;
  return Math.floor((base * placeShare(place)) / 10_000);
}

/** "999", "1k", "3.7k". */
export const formatThousands = (n: number): string =>
  n < 1000 ? String(n) : `${localizeNumber(Math.round(n / 100) / 10)}k`;

// QUD

/** The ratings boards share the season's pool by how many villages played each. */
export function qudShare(
  pool: bigint,
  board: SeasonBoard,
  playersOf: (board: SeasonBoard) => number,
): bigint {
  const all = playersOf('clearing-ratings') + playersOf('coliseum-ratings');
  return isRatingsBoard(board) && all > 0 ? (pool * BigInt(playersOf(board))) / BigInt(all) : 0n;
}

function qudPlaceWeight(place: number): number {
  const weight = Math.round(1_000_000 / place ** 0.9);
  return place <= 10 ? Math.round((weight * TOP_TEN_QUD_PCT) / 100) : weight;
}

const sum = (amounts: readonly bigint[]): bigint => amounts.reduce((all, amount) => all + amount, 0n);

/** The whole pool by place, the first first. A small pool pays fewer places, and one too small pays nobody. */
export function splitQudPool(pool: bigint, paid: number): bigint[] {
  for (let places = Math.min(paid, PAID_PLACES.max); places >= 1; places--) {
    const weights = Array.from({ length: places }, (_, i) => BigInt(qudPlaceWeight(i + 1)));
    const whole = sum(weights);
    const amounts = weights.map((weight) => (pool * weight) / whole);
    if (amounts.at(-1)! < MIN_LAST_PLACE_QUD) continue;
    const others = amounts.slice(1);
    return [pool - sum(others), ...others];
  }
  return [];
}
