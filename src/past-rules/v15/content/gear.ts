// All gear belongs to a class, and gives only damage and crit chance.
import type * as Newer from '../../../td/content/gear.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  gear: (newer) =>
    newer
      .filter(({ cls }) => cls !== 'neutral')
      .map((def) => ({ ...def, speedPct: 0, rangePct: 0, hpPct: 0 })),
} satisfies Earlier<typeof Newer>;
