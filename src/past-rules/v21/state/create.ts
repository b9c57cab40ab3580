// Gems are not bound to totems: every one counts, always.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  createSim: (newer) => (seed, options) => newer(seed, without(options, 'gemTotems')),
} satisfies Earlier<typeof Newer>;
