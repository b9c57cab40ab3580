// Without the hollow night there are no treats.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'treat'),
} satisfies Earlier<typeof Newer>;
