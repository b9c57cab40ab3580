// There is no night, and no wave but the last has a boss of its own.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  createSim: (newer) => (seed, options) => newer(seed, without(options, 'night', 'waveBosses')),
} satisfies Earlier<typeof Newer>;
