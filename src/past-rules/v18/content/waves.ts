// No bombers come to the grove.
import type * as Newer from '../../../td/content/waves.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  bomberClearings: () => () => 0,
} satisfies Earlier<typeof Newer>;
