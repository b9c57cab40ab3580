// The hero's perks keep to the cap of the crit chance.
import type * as Newer from '../../../../td/rules/hero/hero-stats.ts';
import type { Earlier } from '../../../earlier.ts';
import { cappingCrit } from '../../../crit-cap.ts';

export default {
  applyPerks: cappingCrit,
} satisfies Earlier<typeof Newer>;
