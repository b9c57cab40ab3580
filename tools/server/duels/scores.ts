// Elo ratings of duels: what two players stake, and who is how good.
import type { DuelScore, Ground, Player } from '../players/player.ts';

const fresh: DuelScore = { rating: 1500, wins: 0, losses: 0 };
const most = 32;

export const scoreOf = ({ duels }: Player, ground: Ground): DuelScore => duels[ground] ?? fresh;

/** What the first of two wins (1), draws (0.5) or loses (0) in rating; the second loses as much. */
export function stake(rating: number, other: number, result: 0 | 0.5 | 1): number {
  const expected = 1 / (1 + 10 ** ((other - rating) / 400));
  return Math.round(most * (result - expected));
}
