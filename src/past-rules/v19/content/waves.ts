// The Coliseum adds nothing to the health of its monsters and bosses.
import type * as Newer from '../../../td/content/waves.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  coliseumHpPct: () => () => 0,
  coliseumBossBonus: () => () => 0,
} satisfies Earlier<typeof Newer>;
