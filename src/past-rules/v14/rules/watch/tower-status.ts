// Roots cost a tower range, but do not slow its attacks.
import type * as Newer from '../../../../td/rules/watch/tower-status.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  impairStats: (newer) => (stats, tower) => ({
    ...newer(stats, tower),
    cooldown: newer(stats, { ...tower, rootTicks: 0 }).cooldown,
  }),
} satisfies Earlier<typeof Newer>;
