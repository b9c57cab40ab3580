// A treat acts, but has no rank. A kind without a rank ties with every other kind, and so stays where it was queued.
import type * as Newer from '../../../td/state/command-queue.ts';
import { commandPriority } from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'treat'),
  compareCommands: (newer) => (a, b) => {
    const isTie = a.kind !== b.kind && commandPriority(a.kind) + commandPriority(b.kind) === Infinity;
    return isTie ? a.tick - b.tick || a.board - b.board : newer(a, b);
  },
} satisfies Earlier<typeof Newer>;
