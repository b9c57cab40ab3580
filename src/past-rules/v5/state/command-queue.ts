// There is no bank. Nothing gets into it, so it pays nothing and is never written.
import type * as Newer from '../../../td/state/command-queue.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  commandPriorities: (newer) => without(newer, 'bank'),
} satisfies Earlier<typeof Newer>;
