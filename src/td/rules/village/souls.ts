// Souls: where they come from, and how many a village can keep.
import type { Board, Monster, SimState } from '../../state/records.ts';
import { addOwed } from '../exchange/owed.ts';

const mostSouls = 12;

/** Answers how many there was room for. */
export function addSouls(board: Board, n: number): number {
  const added = Math.min(Math.max(0, mostSouls - board.souls), Math.max(0, Math.floor(n)));
  board.souls += added;
  return added;
}

/** In duels a kill may leave a soul; that of a monster sent from the other side goes back to its sender. */
export function takeSoul(state: SimState, board: Board, monster: Monster): void {
  if (monster.sent) {
    addOwed(state, board, 'soul', monster.id);
    return;
  }
  if (state.boards.length < 2 || board.souls >= mostSouls || board.rng.int(100) >= 20) return;
  const n = addSouls(board, 1);
  state.events.push({ kind: 'soulsWon', board: board.id, where: board.id, n, what: monster.id });
}
