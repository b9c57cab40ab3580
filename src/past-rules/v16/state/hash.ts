// A ward's damage is not written.
import type * as Newer from '../../../td/state/hash.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  feedWardDamage: () => () => {},
} satisfies Earlier<typeof Newer>;
