// Poison is its doses alone: no share of the monster's health, and no flare.
import type * as Newer from '../../../../td/rules/hits/poison.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  poisonMaxHpDamage: () => () => 0,
  poisonFlare: () => () => {},
} satisfies Earlier<typeof Newer>;
