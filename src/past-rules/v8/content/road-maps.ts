// There is no earth road, and so no ground with houses.
import type * as Newer from '../../../td/content/road-maps.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  roadMaps: (newer) => newer.filter((map) => map.id !== 'earth'),
} satisfies Earlier<typeof Newer>;
