// There is no pass, peak or den.
import type * as Newer from '../../../td/content/grounds.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  grounds: (newer) => newer.filter((ground) => !['pass', 'peak', 'den'].includes(ground.id)),
} satisfies Earlier<typeof Newer>;
