// Across the network both boards go by the aura they were told last.
import type * as Newer from '../../../../td/rules/exchange/aura.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  opponentAura: (newer) => (state, board) => (state.only === undefined ? newer(state, board) : board.aura),
} satisfies Earlier<typeof Newer>;
