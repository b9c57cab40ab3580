// The bank pays 50 moonshards a wave at most.
import type * as Newer from '../../../../td/rules/horde/waves.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  bankInterest: (newer) => (board) => Math.min(50, newer(board)),
} satisfies Earlier<typeof Newer>;
