// There are no gems. A run with `zekDrops` meets one ZEK mob.
import type * as Newer from '../../../td/state/create.ts';
import type { SimOptions } from '../../../td/state/records.ts';
import { without, type Earlier } from '../../earlier.ts';
import type { ZekDrops } from '../../zek-drops.ts';

export default {
  createSim: (newer) => (seed, options: SimOptions & ZekDrops) =>
    newer(seed, { ...without(options, 'gems'), zekMobs: options.zekDrops ? 1 : 0 }),
} satisfies Earlier<typeof Newer>;
