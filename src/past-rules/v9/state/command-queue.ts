// Gear cannot be scrapped.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  // Starts from the newer priorities, so what changes there carries over to here.
  commandPriorities: (newer) => without(newer, 'scrap'),
} satisfies Earlier<typeof Newer>;
