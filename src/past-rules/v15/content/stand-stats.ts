// The pace of attacks goes in whole ticks, three at least. Neither speed nor range beyond a limit turns into damage.
import type * as Newer from '../../../td/content/stand-stats.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  hastenAttack:
    () =>
    ({ cooldown }, pct) => ({ cooldown: Math.max(3, Math.floor((cooldown * 100) / (100 + pct))) }),
  shortenAttack:
    () =>
    ({ cooldown }, ticks) => ({ cooldown: Math.max(3, cooldown - ticks) }),
  foldCadence: () => (stats) => stats,
} satisfies Earlier<typeof Newer>;
