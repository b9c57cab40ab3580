// The nodes of parts teach about twice as much. Only what eyes add to the crit chance is the same.
import { partTier } from '../../../td/content/creature.ts';
import type * as Newer from '../../../td/content/talent-nodes.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  partNodeContent: (newer) => (cls, slot, value) => {
    const node = newer(cls, slot, value);
    const tier = partTier(value);
    return {
      ...node,
      general: node.general.map(({ kind }) => ({ kind, per: 1 + Math.ceil(tier / 2) })),
      specific: node.specific.map(({ kind, per }) => ({ kind, per: kind === 'crit' ? per : 3 + tier })),
    };
  },
} satisfies Earlier<typeof Newer>;
