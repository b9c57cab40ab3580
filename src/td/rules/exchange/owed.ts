import type { Board, OwedKind, SimState } from '../../state/records.ts';

/** Notes that the board owes the other side of a duel for something it caused; paid every few ticks. */
export function addOwed(state: SimState, board: Board, kind: OwedKind, what: number): void {
  if (state.boards.length !== 2) return;
  board.owed[kind].n += 1;
  board.owed[kind].what = what;
}
