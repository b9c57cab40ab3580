// There are no head casts to write.
import type * as Newer from '../../../td/state/hash.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  feedHeadCasts: () => () => {},
  feedCastRest: () => () => {},
} satisfies Earlier<typeof Newer>;
