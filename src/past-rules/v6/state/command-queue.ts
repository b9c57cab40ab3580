// A totem's head casts nothing.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'totemCast'),
} satisfies Earlier<typeof Newer>;
