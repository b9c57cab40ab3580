// No elites can be sent, and none are paid for.
import type * as Newer from '../../../../td/rules/orders/exchange.ts';
import { without, type Earlier } from '../../../earlier.ts';

export default {
  exchangeOrders: (newer) => ({
    ...newer,
    send: (state, board, command) => newer.send(state, board, without(command, 'elite')),
  }),
} satisfies Earlier<typeof Newer>;
