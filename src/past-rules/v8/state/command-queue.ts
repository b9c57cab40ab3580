// There is no village at work, and no gear.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'feast', 'make', 'craft', 'equip', 'reforge'),
} satisfies Earlier<typeof Newer>;
