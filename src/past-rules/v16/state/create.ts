// The last boss comes without an escort.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  createSim: (newer) => (seed, options) => newer(seed, without(options, 'lastEscort')),
} satisfies Earlier<typeof Newer>;
