// Neither a link of beasts nor a surge lifts the crit chance past its cap.
import type * as Newer from '../../../../td/rules/watch/stat-layers.ts';
import type { Earlier } from '../../../earlier.ts';
import { critCap, withCritCapped } from '../../../crit-cap.ts';

export default {
  applyLink: (newer) => (stats, cls, pct) => {
    const linked = newer(stats, cls, pct);
    return cls === 'beast' ? withCritCapped(linked) : linked;
  },
  applySurge: (newer) => (stats) => {
    const surged = newer(stats);
    return { ...surged, critPct: Math.max(stats.critPct, Math.min(critCap, surged.critPct)) };
  },
} satisfies Earlier<typeof Newer>;
