// Runners and ZEK mobs are frailer.
import type * as Newer from '../../../td/content/monsters.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  runnerWolf: (newer) => ({ ...newer, hp: 14000 }),
  // The speed of 16 that rules 20 give it carries over, since only `hp` is replaced here.
  zekWolf: (newer) => ({ ...newer, hp: 18000 }),
  zekBear: (newer) => ({ ...newer, hp: 150000 }),
} satisfies Earlier<typeof Newer>;
