// Totems keep to the cap of the crit chance.
import type * as Newer from '../../../../td/rules/watch/tower-stats.ts';
import type { Earlier } from '../../../earlier.ts';
import { cappingCrit } from '../../../crit-cap.ts';

export default {
  applyBoardBuffs: cappingCrit,
} satisfies Earlier<typeof Newer>;
