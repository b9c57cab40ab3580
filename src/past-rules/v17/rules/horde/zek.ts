// There is no ZEK mob.
import type * as Newer from '../../../../td/rules/horde/zek.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  rollZekMob: () => () => false,
} satisfies Earlier<typeof Newer>;
