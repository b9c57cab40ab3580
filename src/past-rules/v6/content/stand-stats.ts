// A critical hit deals double damage, whatever its chance.
import type * as Newer from '../../../td/content/stand-stats.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  critDamagePct: () => () => 200,
} satisfies Earlier<typeof Newer>;
