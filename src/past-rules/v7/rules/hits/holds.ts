// There is no respite: every hold lands, also on a monster that is held already.
import type * as Newer from '../../../../td/rules/hits/holds.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  canStun: () => () => true,
  giveRespite: () => () => {},
} satisfies Earlier<typeof Newer>;
