// No wave has elites.
import type * as Newer from '../../../../td/rules/horde/elites.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  // The answer is zero whatever the newer rules would count.
  eliteCount: () => () => 0,
} satisfies Earlier<typeof Newer>;
