// There is no earth road, and so no ground with houses.
import type * as Newer from '../../../td/content/grounds.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  grounds: (newer) => newer.filter((ground) => ground.id !== 'earth'),
} satisfies Earlier<typeof Newer>;
