// The nodes of body shapes teach more.
import type * as Newer from '../../../td/content/talent-nodes.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  bodyNodeContent: (newer) => (cls, shape) => {
    const node = newer(cls, shape);
    // The kinds in `general` stay and give 3 each, while `specific` is replaced outright, whatever
    // the newer rules list there.
    return {
      ...node,
      general: node.general.map(({ kind }) => ({ kind, per: 3 })),
      specific: [
        { kind: 'damage', per: 4 },
        { kind: 'rate', per: 3 },
      ],
    };
  },
} satisfies Earlier<typeof Newer>;
