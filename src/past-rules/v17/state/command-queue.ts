// Nobody can be told where to aim.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'aim'),
  // Two aims are compared without their `monster`, so the newer order cannot tell them apart by
  // it. Other pairs go through unchanged.
  compareCommands: (newer) => (a, b) =>
    a.kind === 'aim' && b.kind === 'aim' ? newer(without(a, 'monster'), without(b, 'monster')) : newer(a, b),
} satisfies Earlier<typeof Newer>;
