// Gear never moves the crystal's maximum, so putting it on or selling it leaves even an overfull crystal alone.
import type * as Newer from '../../../../td/rules/village/crystal.ts';
import { crystalMaxHp } from '../../../../td/rules/village/crystal.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  refitCrystal: (newer) => (board, oldMax) => {
    if (crystalMaxHp(board) !== oldMax) newer(board, oldMax);
  },
} satisfies Earlier<typeof Newer>;
