// There is no hollow night.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  // The option is dropped from a copy, so the caller's own object stays untouched.
  createSim: (newer) => (seed, options) => newer(seed, without(options, 'event')),
} satisfies Earlier<typeof Newer>;
