// Every boss of the last wave is warded, and the rocks come down on the first of them, whichever the story names.
import type * as Newer from '../../../../td/rules/horde/last-boss.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  lastBossMonster: (newer) => (state, board) => newer({ ...state, lastBoss: undefined }, board),
  lastBossWard: (newer) => (state, board, boss) => newer({ ...state, lastBoss: undefined }, board, boss),
} satisfies Earlier<typeof Newer>;
