// The ZEK mob is written as how it ended, and not before.
import type * as Newer from '../../../td/state/hash.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  feedZek:
    () =>
    (hash, { zek }) => {
      if (zek?.killed) hash.text('zekWolf').text('killed');
      else if (zek?.escaped) hash.text('zekWolf').text('escaped');
    },
} satisfies Earlier<typeof Newer>;
