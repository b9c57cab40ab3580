// There is no pond and there are no ruins.
import type * as Newer from '../../../td/content/grounds.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  grounds: (newer) => newer.filter((ground) => !['pond', 'ruins'].includes(ground.id)),
} satisfies Earlier<typeof Newer>;
