// Bosses cast nothing, and neither a stop nor a duel can bend the rules.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  createSim: (newer) => (seed, options) =>
    newer(seed, {
      ...without(options, 'afflictionIds', 'hpLead', 'crowdPct', 'clockPct', 'noHorns'),
      bossCasts: false,
    }),
} satisfies Earlier<typeof Newer>;
