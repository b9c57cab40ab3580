// Gives each command to the order that carries it out.
import type { Command, CommandKind } from '../state/commands.ts';
import type { Board, SimState } from '../state/records.ts';
import { exchangeOrders } from './orders/exchange.ts';
import { gearOrders } from './orders/gear.ts';
import { heroOrders } from './orders/hero.ts';
import { inboundOrders } from './orders/inbound.ts';
import { itemOrders } from './orders/items.ts';
import type { Orders } from './orders/order.ts';
import { totemOrders } from './orders/totems.ts';
import { villageOrders } from './orders/village.ts';
import { watchOrders } from './orders/watch.ts';

const orders: Orders<CommandKind> = {
  ...watchOrders,
  ...heroOrders,
  ...totemOrders,
  ...villageOrders,
  ...gearOrders,
  ...itemOrders,
  ...exchangeOrders,
  ...inboundOrders,
};

type AnyOrder = (state: SimState, board: Board, command: Command) => void;
const orderByKind = new Map<string, AnyOrder>(Object.entries(orders) as [string, AnyOrder][]);

/** The one way in which a command changes a match. Nothing happens on a board that has fallen. */
export function applyCommand(state: SimState, command: Command): void {
  const board = state.boards.find(({ id }) => id === command.board);
  if (!board || board.deadAt !== null) return;
  orderByKind.get(command.kind)?.(state, board, command);
}
