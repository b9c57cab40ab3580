// A stop can neither slow its monsters, nor weaken its boss, nor hand out gear.
import type * as Newer from '../../../td/state/create.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  createSim: (newer) => (seed, options) =>
    newer(seed, without(options, 'mobPacePct', 'lastBossPct', 'gearGift')),
} satisfies Earlier<typeof Newer>;
