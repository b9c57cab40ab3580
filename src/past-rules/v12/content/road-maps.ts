// There is no pond and there are no ruins.
import type * as Newer from '../../../td/content/road-maps.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  roadMaps: (newer) => newer.filter((map) => !['pond', 'ruins'].includes(map.id)),
} satisfies Earlier<typeof Newer>;
