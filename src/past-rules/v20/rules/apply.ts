// Only a kind with a rank acts. Older rules therefore forget a command by taking it out of `commandPriorities`.
import type * as Newer from '../../../td/rules/apply.ts';
import { commandPriority } from '../../../td/state/command-queue.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  applyCommand: (newer) => (state, command) => {
    if (commandPriority(command.kind) !== Infinity) newer(state, command);
  },
} satisfies Earlier<typeof Newer>;
