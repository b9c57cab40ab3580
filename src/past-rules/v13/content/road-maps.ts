// There is no pass, peak or den.
import type * as Newer from '../../../td/content/road-maps.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  roadMaps: (newer) => newer.filter((map) => !['pass', 'peak', 'den'].includes(map.id)),
} satisfies Earlier<typeof Newer>;
