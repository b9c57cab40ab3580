// The whole guide. Every number in it is read from the rules, so it cannot drift from them; after a change here or
// there, `npm run guide -- words` writes the site's copies anew.
import { berries, equipment, items } from './belongings.ts';
import { links, shapes, synergy } from './company.ts';
import { pvp, tournaments } from './fence.ts';
import { grounds, story } from './grounds.ts';
import { powers } from './parts.ts';
import { deeds, missions, rewards, tree, week } from './progress.ts';
import type { GuideChapter } from './records.ts';
import { bank, bosses, crystal, road } from './road.ts';
import { gems, totems } from './totems.ts';
import { stacking, watch } from './watch.ts';

// oxfmt-ignore
export const GUIDE_CHAPTERS: readonly GuideChapter[] = [
  grounds, story, road, bosses, watch, synergy, links, shapes, powers, crystal, bank, totems,
  gems, stacking, berries, items, equipment, missions, tree, week, rewards, deeds, pvp, tournaments,
];
