// What candy buys during a run of the night event.
import { frozen } from '../../content/frozen.ts';
import { treatCosts } from '../../content/night-lights.ts';
import type { Board } from '../../state/records.ts';
import { crystalMaxHp } from './crystal.ts';

export type Treat = keyof typeof treatCosts;

/** The lantern is `lit` already, the crystal `whole` or past mending, or there is too little `candy`. */
export type TreatRefusal = 'lit' | 'whole' | 'candy';

export const treatGifts = frozen({ mendPct: 20, shards: 100 });

export function treatRefusal(board: Board, treat: Treat): TreatRefusal | undefined {
  if (treat === 'lantern' && board.lantern) return 'lit';
  if (treat === 'mend' && (board.crystalHp <= 0 || board.crystalHp >= crystalMaxHp(board))) return 'whole';
  return (board.candy ?? 0) < treatCosts[treat] ? 'candy' : undefined;
}
