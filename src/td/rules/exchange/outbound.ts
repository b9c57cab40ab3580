// Speaking to the other side of a duel.
import type { CommandFields, OutboundCommand, OutboundKind } from '../../state/commands.ts';
import type { Board, SimState } from '../../state/records.ts';

export function otherBoard(state: SimState, board: Board): Board | undefined {
  return state.boards.length === 2 ? state.boards[1 - board.id] : undefined;
}

/** Whether the other side is simulated elsewhere, so that it has to be told. */
export function isNetworked(state: SimState): boolean {
  return state.only !== undefined;
}

/** Hands a command for the other side to whoever carries it there. */
export function sendOut<Kind extends OutboundKind>(
  state: SimState,
  from: Board,
  kind: Kind,
  fields: CommandFields[Kind],
): void {
  const head = { kind, tick: 0, board: 1 - from.id, seq: from.outSeq };
  from.outSeq += 1;
  state.events.push({
    kind: 'outbound',
    board: from.id,
    cmd: { ...fields, ...head } as OutboundCommand,
  });
}
