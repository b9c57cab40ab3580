// What a season's places would win as things stand, and what the player has won before.
import { translate } from '../../i18n/translate.ts';
import type { Prize } from '../../net/types.ts';
import {
  formatThousands,
  paidPlaces,
  seasonDustPrize,
  splitQudPool,
  type SeasonBoard,
} from '../../tables/season-prizes.ts';
import { formatQud, unitsOf } from '../../tables/tokens.ts';
import type { BoardRow, BoardView } from './boards.ts';

/** `qud` is the board's share of the season's pool. */
export function pricePrizes(board: SeasonBoard, view: BoardView, qud: bigint): BoardView {
  const paid = paidPlaces(view.players);
  const shares = splitQudPool(qud, paid);
  const priced = (row: BoardRow): BoardRow => {
    const dust = seasonDustPrize(board, row.rank, paid);
    const share = shares[row.rank - 1];
    if (dust === 0) return row;
    return {
      ...row,
      prize: { dust: formatThousands(dust), ...(share ? { qud: `+${formatQud(share)}` } : {}) },
    };
  };
  return { ...view, rows: view.rows.map(priced), me: view.me && priced(view.me) };
}

export function dustPool(board: SeasonBoard, players: number): number {
  const paid = paidPlaces(players);
  return Array.from({ length: paid }, (_, i) => seasonDustPrize(board, i + 1, paid)).reduce(
    (a, b) => a + b,
    0,
  );
}

/** The last minute is a whole one. */
export function untilEnd(end: number, now = Date.now()): string {
  const minutes = end > now ? Math.max(1, Math.floor((end - now) / 60_000)) : 0;
  const [d, h, m] = [Math.floor(minutes / 1440), Math.floor(minutes / 60) % 24, minutes % 60];
  return d > 0 ? translate('{d}d {h}h', { d, h }) : translate('{h}h {m}m', { h, m });
}

export interface WonSeason {
  season: number;
  prizes: Prize[];
  qud: bigint;
  zek: bigint;
  /** Of the ZEK. */
  unclaimed: bigint;
}

/** In the server's order, but those with something to claim first. */
export function wonSeasons(all: readonly Prize[]): WonSeason[] {
  const seasons = [...new Set(all.map(({ season }) => season))].map((season) => {
    const prizes = all.filter((prize) => prize.season === season);
    const sum = (amount: (prize: Prize) => string | undefined): bigint =>
      prizes.reduce((total, prize) => total + unitsOf(amount(prize)), 0n);
    const unclaimed = sum(({ zek, claimed }) => (claimed ? undefined : zek));
    return { season, prizes, qud: sum(({ qud }) => qud), zek: sum(({ zek }) => zek), unclaimed };
  });
  return seasons.sort((a, b) => Number(b.unclaimed > 0n) - Number(a.unclaimed > 0n));
}
