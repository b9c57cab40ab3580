// Plants do not grow with the hero, and the anemone marks nobody.
import type * as Newer from '../../../../td/rules/hero/wards.ts';
import { addSlow } from '../../../../td/rules/horde/monsters.ts';
import type { Earlier } from '../../../earlier.ts';

export default {
  plants: ({ anemone, cactus, leafbug }) => ({
    anemone: { ...anemone, touch: (_state, _board, { cls }, monster) => addSlow(monster, 75, cls, 28) },
    cactus: { ...cactus, strength: () => 2600 },
    leafbug: { ...leafbug, strength: () => 280 },
  }),
} satisfies Earlier<typeof Newer>;
