// The ZEK wolf is frailer, and as fast as any runner.
import type * as Newer from '../../../td/content/monsters.ts';
import type { Earlier } from '../../earlier.ts';

export default {
  zekWolf: (newer) => ({ ...newer, hp: 26000, speed: 16 }),
} satisfies Earlier<typeof Newer>;
