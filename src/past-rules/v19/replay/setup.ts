// There is no hollow night.
import type * as Newer from '../../../td/replay/setup.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  runSimOptions: (newer) => (setup) => newer(without(setup, 'event')),
} satisfies Earlier<typeof Newer>;
