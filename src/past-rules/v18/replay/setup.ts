// A run is not asked whether it meets a ZEK mob.
import type * as Newer from '../../../td/replay/setup.ts';
import { without, type Earlier } from '../../earlier.ts';
import type { ZekDrops } from '../../zek-drops.ts';

export default {
  runSimOptions: (newer) => (setup: Newer.RunSetup & ZekDrops) => newer(without(setup, 'zekDrops')),
} satisfies Earlier<typeof Newer>;
