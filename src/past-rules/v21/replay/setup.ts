// Gems are not bound to totems.
import type * as Newer from '../../../td/replay/setup.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  runSimOptions: (newer) => (setup) => newer(without(setup, 'gemTotems')),
} satisfies Earlier<typeof Newer>;
