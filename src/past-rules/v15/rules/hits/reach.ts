// Range has no limit.
import type * as Newer from '../../../../td/rules/hits/reach.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  // A constant, not a function: any finite distance compares below it.
  farthestReach: () => Infinity,
} satisfies Earlier<typeof Newer>;
