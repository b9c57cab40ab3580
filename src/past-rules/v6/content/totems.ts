// The effects of totems add up without a limit.
import type * as Newer from '../../../td/content/totems.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  softCap: () => (_kind, pct) => pct,
} satisfies Earlier<typeof Newer>;
