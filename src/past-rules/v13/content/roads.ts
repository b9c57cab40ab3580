// The walkers' way ends where it meets the road.
import type * as Newer from '../../../td/content/roads.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  sortieRoute: () => (map) => map.sortie ?? [],
} satisfies Earlier<typeof Newer>;
