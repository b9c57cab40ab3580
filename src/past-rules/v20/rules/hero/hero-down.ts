// Nothing recovers while the hero lies there, but it gets up rested. Revives are not counted, and so get no dearer.
import type * as Newer from '../../../../td/rules/hero/hero-down.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  coolHero: (newer) => (hero) => {
    if (hero.deadTicks <= 0) newer(hero);
  },
  standUp: (newer) => (state, board, hero) => {
    newer(state, board, hero);
    hero.energy = 100;
    hero.tailCd = 0;
    hero.hornCd = 0;
    hero.revives = undefined;
  },
} satisfies Earlier<typeof Newer>;
