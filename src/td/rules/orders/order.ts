import type { CommandKind, CommandOf } from '../../state/commands.ts';
import type { Board, SimState } from '../../state/records.ts';

/**
 * What a kind of command does to its board. An order makes all its tests before it changes anything; one that
 * is refused does nothing. Logs and peers may send anything, so each field is tested before it is used.
 */
export type Order<Kind extends CommandKind> = (
  state: SimState,
  board: Board,
  command: CommandOf<Kind>,
) => void;

export type Orders<Kind extends CommandKind> = { readonly [K in Kind]: Order<K> };
