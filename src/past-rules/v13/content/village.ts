// Walkers fan out over the end of their way, not over its beginning.
import { sortieLastIndex, sortiePoint } from '../../../td/content/roads.ts';
import type * as Newer from '../../../td/content/village.ts';
import type { Earlier } from '../../earlier.ts';

const drift = 60;

export default {
  walkerPoint:
    () =>
    (map, { d, ox, oy }) => {
      const { x, y } = sortiePoint(map, d);
      const drifted = Math.min(drift, Math.max(0, d - (sortieLastIndex(map) - drift)));
      return { x: x + Math.trunc((ox * drifted) / drift), y: y + Math.trunc((oy * drifted) / drift) };
    },
} satisfies Earlier<typeof Newer>;
