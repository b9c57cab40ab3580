// There is no cast to cleanse, and walkers have no post to rally at.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'cleanse', 'rally'),
} satisfies Earlier<typeof Newer>;
