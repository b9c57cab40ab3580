// A run has no gems, and `zekDrops` in place of `zekMobs`.
import type * as Newer from '../../../td/replay/setup.ts';
import { without, type Earlier } from '../../earlier.ts';
import type { ZekDrops } from '../../zek-drops.ts';

export default {
  runSimOptions: (newer) => (setup: Newer.RunSetup & ZekDrops) => ({
    ...newer(without(setup, 'gems', 'zekMobs')),
    ...(setup.zekDrops ? { zekDrops: true } : {}),
  }),
} satisfies Earlier<typeof Newer>;
