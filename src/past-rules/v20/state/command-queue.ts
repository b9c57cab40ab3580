// A treat has a rank, the last.
import type * as Newer from '../../../td/state/command-queue.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => ({ ...newer, treat: 29 }),
} satisfies Earlier<typeof Newer>;
