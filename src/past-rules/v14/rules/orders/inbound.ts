// No elites arrive.
import type * as Newer from '../../../../td/rules/orders/inbound.ts';
import { without, type Earlier } from '../../../earlier.ts';

export default {
  inboundOrders: (newer) => ({
    ...newer,
    // The key is dropped from a copy, so the queued command itself keeps its `elite` field.
    sendIn: (state, board, command) => newer.sendIn(state, board, without(command, 'elite')),
  }),
} satisfies Earlier<typeof Newer>;
