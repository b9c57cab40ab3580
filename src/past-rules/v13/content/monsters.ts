// The forest slime does not fly.
import type * as Newer from '../../../td/content/monsters.ts';
import { without, type Earlier } from '../../earlier.ts';

export default {
  monsters: (newer) => newer.map((monster) => without(monster, 'flies')),
} satisfies Earlier<typeof Newer>;
