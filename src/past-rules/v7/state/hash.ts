// There is no respite to write.
import type * as Newer from '../../../td/state/hash.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  feedRespite: () => () => {},
} satisfies Earlier<typeof Newer>;
