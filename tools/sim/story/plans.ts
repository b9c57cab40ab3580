// How the scripted player means to hold each stop: who goes where, in the order in which they are paid for.
import type { StandPlace } from '../../../src/td/content/road-maps.ts';

export interface Post extends StandPlace {
  who: string;
}

export interface Plan {
  posts: readonly Post[];
  /** Where the walkers' flag is dragged to. */
  rally?: number;
}

/** "rumble 1,2" is Rumble on the stand of column 1 and row 2. */
const posts = (list: string): Post[] =>
  list.split('; ').map((post) => {
    const [who, col, row] = post.split(/[ ,]/);
    return { who: who!, col: Number(col), row: Number(row) };
  });

// oxfmt-ignore
export const plans: Readonly<Record<string, Plan>> = {
  'village-1': { posts: posts('brisket 0,2; fernanda 0,3; rumble 1,2; squelch 2,3; crumb 2,2') },
  'village-2': { posts: posts('brisket 0,2; rumble 1,2; crumb 0,3; squelch 1,3; fernanda 2,2; gale 3,2; sizzle 3,3') },
  'village-3': { posts: posts('brisket 0,2; whistle 0,3; crumb 1,3; rumble 1,2; fernanda 3,3; squelch 2,2') },
  'village-4': { posts: posts('brisket 2,2; whistle 0,3; rumble 0,2; crumb 1,3; squelch 1,0; fernanda 3,3; sizzle 3,1') },
  'village-5': { posts: posts('brisket 2,2; whistle 0,3; rumble 0,2; crumb 1,3; squelch 1,0; fernanda 3,3; sizzle 3,1; gale 1,2; trickle 2,3') },
  'north-1': { posts: posts('rumble 1,0; fernanda 3,0; whistle 1,3; crumb 2,3; trickle 0,3; squelch 2,0; sizzle 0,1; gale 2,2') },
  'north-2': { posts: posts('rumble 2,0; whistle 3,1; crumb 2,3; fernanda 1,2; squelch 0,2; basker 0,3; sizzle 1,0; gale 2,1; nibble 3,0; trickle 1,1') },
  'north-3': { posts: posts('rumble 1,0; whistle 0,3; crumb 1,3; squelch 2,0; fernanda 3,0; gale 0,0; sizzle 1,1; trickle 2,1; basker 0,1') },
  'north-4': { posts: posts('rumble 2,0; fernanda 1,0; crumb 0,3; squelch 3,1; whistle 1,3; sizzle 2,2; gale 0,0; nibble 1,2; trickle 2,1; basker 0,1; bramble 0,2') },
  'north-5': { posts: posts('rumble 2,1; squelch 2,2; fernanda 0,2; whistle 1,3; crumb 1,1; sizzle 1,0; gale 0,1; nibble 0,0; trickle 0,3; basker 1,2; bramble 2,0') },
};
