// There is no rubble and no rockfall.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'rubble', 'rockfall'),
} satisfies Earlier<typeof Newer>;
