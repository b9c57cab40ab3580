// A class can have several large clusters. They lift the others in the order in which the towers list them.
import type * as Newer from '../../../../td/rules/watch/layout-bonus.ts';
import { bigCluster } from '../../../../td/rules/watch/layout-bonus.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  workOutLayout: (newer) => (board) => {
    const layout = newer(board);
    const listed = new Set([...layout.clustersByTower.values()].flat());
    return { ...layout, bigClusters: [...listed].filter(({ count }) => count >= bigCluster) };
  },
} satisfies Earlier<typeof Newer>;
