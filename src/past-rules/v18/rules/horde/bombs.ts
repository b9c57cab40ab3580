// No blast reaches the hero.
import type * as Newer from '../../../../td/rules/horde/bombs.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  blastHero: () => () => {},
} satisfies Earlier<typeof Newer>;
