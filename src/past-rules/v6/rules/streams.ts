// A wave is drawn from the board's own generator, so the two sides of a duel meet different ones.
import type * as Newer from '../../../td/rules/streams.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  wavePlanStream: () => (_state, board) => board.rng,
} satisfies Earlier<typeof Newer>;
