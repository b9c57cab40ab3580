// A duel's waves come no sooner than a run's.
import type * as Newer from '../../../../td/rules/horde/wave-clock.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  duelClockPct: () => 100,
} satisfies Earlier<typeof Newer>;
