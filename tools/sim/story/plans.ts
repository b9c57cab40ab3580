// How the scripted player means to hold each stop: who goes where, in the order in which they are paid for.
import type { Habit } from '../../../src/scenes/story/rules/loss-advice.ts';
import type { StandPlace } from '../../../src/td/content/road-maps.ts';

export interface Post extends StandPlace {
  who: string;
}

export interface Plan {
  posts: readonly Post[];
  /** Where the walkers' flag is dragged to. */
  rally?: number;
  /** So many thunder eggs are kept in the bag; three, which finish any boss, when absent. */
  eggs?: number;
  /** From this wave on totems are forged before eggs, except shortly before a boss. */
  totemsFrom?: number;
  /** From this wave on the houses feed the walkers before anything else. */
  walkersFrom?: number;
  /** Up to this wave the horn is blown whenever the road is empty. */
  hornUntil?: number;
  /** So many houses make what the walkers eat, and nothing else. */
  farms?: number;
  /** What a level of whoever sends the walkers is worth beside that of a fighter. */
  senderWorth?: number;
  /** What this player never does while the fight is on. */
  lacks?: ReadonlySet<Habit>;
}

/** "rumble 1,2" is Rumble on the stand of column 1 and row 2. */
export const posts = (list: string): Post[] =>
  list.split('; ').map((post) => {
    const [who, col, row] = post.split(/[ ,]/);
    return { who: who!, col: Number(col), row: Number(row) };
  });

// oxfmt-ignore
export const plans: Readonly<Record<string, Plan>> = {
  'village-1': { walkersFrom: 0, posts: posts('brisket 0,2; fernanda 0,3; rumble 1,2; squelch 2,3; crumb 2,2') },
  'village-2': { walkersFrom: 0, posts: posts('brisket 0,2; gale 0,3; rumble 1,2; sizzle 1,3; squelch 2,3; crumb 2,2') },
  'village-3': { posts: posts('crumb 0,2; whistle 0,3; brisket 1,3; rumble 1,2; squelch 2,2; bramble 2,3; fernanda 3,3') },
  'village-4': { walkersFrom: 0, posts: posts('squelch 2,2; crumb 1,2; fernanda 1,3; brisket 2,3; sizzle 1,0; trickle 0,2; bramble 3,1; gale 0,3; nibble 3,2') },
  'village-5': { eggs: 2, walkersFrom: 6, senderWorth: 1, posts: posts('squelch 2,2; crumb 1,2; whistle 1,3; brisket 2,3; sizzle 1,0; trickle 0,2; gale 0,3; nibble 3,2; bramble 3,1; fernanda 0,0; rumble 0,1') },
  'north-1': { posts: posts('rumble 1,0; trickle 0,3; nibble 3,0; whistle 1,3; crumb 2,3; squelch 2,0; basker 1,1; sizzle 0,1; gale 2,2') },
  'north-2': { posts: posts('rumble 2,0; whistle 3,1; crumb 2,3; fernanda 1,2; squelch 0,2; basker 0,3; sizzle 1,0; gale 2,1; nibble 3,0; trickle 1,1') },
  'north-3': { rally: 315, farms: 1, senderWorth: 1, posts: posts('rumble 0,3; whistle 1,3; squelch 2,1; gale 3,0; crumb 2,0; nibble 1,0; trickle 1,1; sizzle 0,1; basker 0,0') },
  'north-4': { rally: 120, eggs: 1, totemsFrom: 0, walkersFrom: 10, hornUntil: 6, posts: posts('fernanda 1,0; gale 0,3; whistle 1,3; crumb 0,0; squelch 1,2; sizzle 2,2; trickle 2,1; basker 0,1; nibble 1,1; bramble 0,2; rumble 2,0') },
  'north-5': { rally: 120, eggs: 1, totemsFrom: 6, walkersFrom: 12, posts: posts('fernanda 0,2; crumb 1,3; whistle 1,0; squelch 2,1; nibble 0,0; sizzle 2,2; rumble 1,1; gale 2,0; trickle 0,1; bramble 1,2; basker 0,3') },
};
