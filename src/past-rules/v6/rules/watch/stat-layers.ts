// Talents and omens keep to the cap of the crit chance. A surge brings down to its cap what stood above it.
import type * as Newer from '../../../../td/rules/watch/stat-layers.ts';
import type { Earlier } from '../../../earlier.ts';
import { cappingCrit, withCritCapped } from '../../../crit-cap.ts';

export default {
  applyTalents: cappingCrit,
  applyOmens: cappingCrit,
  applySurge: (newer) => (stats) => {
    const surged = withCritCapped(newer(stats));
    return {
      ...surged,
      slow: Math.min(75, surged.slow),
      stunPct: Math.min(30, surged.stunPct),
      paralyzePct: Math.min(40, surged.paralyzePct),
    };
  },
} satisfies Earlier<typeof Newer>;
