// Bombers stop to bite the hero like anybody else. It takes no health, but they feel the thorns.
import type * as Newer from '../../../../td/rules/horde/monster-turn.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  goesForHero: () => () => true,
} satisfies Earlier<typeof Newer>;
