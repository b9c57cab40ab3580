// No monster leaves gear.
import type * as Newer from '../../../../td/rules/village/drop-rolls.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  // Uses neither the newer roll nor its arguments: the answer is always undefined.
  gearDropRoll: () => () => undefined,
} satisfies Earlier<typeof Newer>;
