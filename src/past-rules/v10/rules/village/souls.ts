// Only a sent monster leaves a soul. Nothing is drawn for any other.
import type * as Newer from '../../../../td/rules/village/souls.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  takeSoul: (newer) => (state, board, monster) => {
    if (monster.sent) newer(state, board, monster);
  },
} satisfies Earlier<typeof Newer>;
