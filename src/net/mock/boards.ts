// The mock server's other villages: their places on the boards.
import type { DeedBoardRow, DuelBoardRow, RunBoardRow } from '../types.ts';

/**
 * Position in this list is standing on the boards below: the index sets waves, kills, ratings and
 * points, and the first 12 names also go onto the deeds board. With 25 names the last has wave 18
 * - 12 = 6 and 300 - 216 = 84 kills; from index 34 on, kills would fall below zero.
 */
export const others = [
  'Thornwick',
  'Bramble',
  'Old Pip',
  'Sorrel',
  'Ashgrove',
  'Kettle',
  'Marrow',
  'Nettle',
  'Quill',
  'Rook',
  'Saffron',
  'Tansy',
  'Umber',
  'Vetch',
  'Wicker',
  'Yarrow',
  'Burdock',
  'Clover',
  'Dunlin',
  'Fennel',
  'Gorse',
  'Hazel',
  'Juniper',
  'Larch',
  'Mallow',
];

const finished_at = new Date().toISOString();

/** Ranked whenever it is read. */
export const mockRunBoard: RunBoardRow[] = [
  { rank: 0, display_name: 'Mossbeard', wave: 31, kills: 620, ticks: 18_400, finished_at },
  { rank: 0, display_name: 'Wrench', wave: 27, kills: 505, ticks: 16_100, finished_at },
  { rank: 0, display_name: 'Puddle', wave: 19, kills: 310, ticks: 11_900, finished_at },
  ...others.map((display_name, t) => ({
    rank: 0,
    display_name,
    wave: 18 - Math.floor(t / 2),
    kills: 300 - 9 * t,
    ticks: 11_000 + 100 * t,
    finished_at,
    week: 2900 + (t % 4),
  })),
];

/**
 * Sorts the shared array in place and hands out that same array, so a row added to it gets its
 * place at the next call. Equal waves go by kills, then by fewer ticks, where missing ticks count
 * as 0 and come first.
 */
export function rankMockBoard(): RunBoardRow[] {
  mockRunBoard.sort((a, b) => b.wave - a.wave || b.kills - a.kills || (a.ticks ?? 0) - (b.ticks ?? 0));
  for (const [i, row] of mockRunBoard.entries()) row.rank = i + 1;
  return mockRunBoard;
}

/**
 * Any ground but the coliseum starts from 1520: Puddle, at n = 2, has 1520 - 34 = 1486.
 */
export const mockPvpBoard = (ground: string): DuelBoardRow[] =>
  ['Mossbeard', 'Wrench', 'Puddle', ...others].map((display_name, n) => ({
    rank: n + 1,
    display_name,
    rating: (ground === 'coliseum' ? 1480 : 1520) - 17 * n,
    wins: 30 - n,
    losses: 6 + (n % 5),
  }));

export const mockDeedsBoard: readonly DeedBoardRow[] = [
  'Wrench',
  'Mossbeard',
  ...others.slice(0, 12),
  'Defender ZK',
].map((display_name, t) => ({
  rank: t + 1,
  display_name,
  points: 420 - 22 * t,
  deeds: 18 - t,
  title: null,
}));
