// What is asked for in the lines of the last three days, as somebody does it who has nothing else to go by.
import type { StockKind } from '../../../src/td/content/road-maps.ts';
import type { StoryStop } from '../../../src/tables/story/types.ts';
import { posts, type Post } from './plans.ts';

/** So many eggs in all, so many in the bag, so many totems. */
export type ForgeWish =
  | { readonly eggs: number }
  | { readonly eggsKept: number }
  | { readonly totems: number };

/** `red`: what the forge shows in red, because it lacks it. */
export type HouseWork = StockKind | 'red' | 'food after 50 stone';

/** All that has been asked for so far. Nobody has spoken of what is missing. */
export interface Orders {
  /** The work houses come before all other stands. */
  readonly housesFirst?: boolean;
  /** Who is stood where, in this order. */
  readonly posts?: readonly Post[];
  /** The other stands are taken from the top of the picture down. */
  readonly fromTop?: boolean;
  /** Nobody gets a level before every stand is taken. */
  readonly standsFirst?: boolean;
  /** For each work house, in the floor's order. */
  readonly houses?: readonly HouseWork[];
  /** How far up their way the walkers' flag is dragged. */
  readonly flag?: number;
  /** One after the other. */
  readonly forge?: readonly ForgeWish[];
  /** Moonshards go to nobody else until the crystal is at its highest level. */
  readonly crystalFirst?: boolean;
  /** Its bolt is tapped whenever it is ready. */
  readonly bolt?: boolean;
  readonly shutRoad?: boolean;
  readonly rocks?: boolean;
  readonly gear?: boolean;
  readonly surges?: boolean;
}

interface Spoken {
  /** The wave that comes next when it is said. */
  readonly before: number;
  /** Whoever does not hear these words does nothing about it. */
  readonly words: string;
  /** They take the place of earlier ones; only posts are added to them. */
  readonly orders: Orders;
}

// oxfmt-ignore
export const spoken: Readonly<Record<string, readonly Spoken[]>> = {
  'north-3': [
    { before:  1, words: 'Both houses come before the stones',   orders: { housesFirst: true } },
    { before:  1, words: 'digs fifty stone, then makes food',    orders: { houses: ['food after 50 stone', 'red'], posts: posts('rumble 0,3; whistle 1,3') } },
    { before:  1, words: 'The stones fill up from the right',    orders: { posts: posts('squelch 2,1; gale 3,0; crumb 2,0; nibble 1,0; trickle 1,1; sizzle 0,1; basker 0,0') } },
    { before:  1, words: 'nobody gets a level before he sits',   orders: { standsFirst: true } },
    { before:  1, words: 'just below the stone on the right',    orders: { flag: 310 } },
    { before:  5, words: 'two Thunder Eggs first',               orders: { forge: [{ eggs: 2 }, { totems: 1 }] } },
    { before:  5, words: 'keep handing out the gear bag',        orders: { gear: true } },
    { before: 10, words: 'raise it before any of us',            orders: { crystalFirst: true } },
    { before: 12, words: 'a bolt wakes up on its ring',          orders: { bolt: true } },
    { before: 14, words: 'Three Thunder Eggs by wave twenty',    orders: { forge: [{ eggsKept: 3 }] } },
  ],
  'north-4': [
    { before:  1, words: 'Before anybody fights: one of us',     orders: { housesFirst: true, houses: ['red', 'food'] } },
    { before:  1, words: 'stumps fill up from there',            orders: { fromTop: true } },
    { before:  1, words: 'down to where the roads meet again',   orders: { flag: 120 } },
    { before:  1, words: 'two Thunder Eggs first, then totems',  orders: { forge: [{ eggs: 2 }, { totems: 4 }] } },
    { before: 10, words: 'keep handing out the gear bag',        orders: { gear: true } },
    { before: 12, words: 'Raise it, and nobody else',            orders: { crystalFirst: true, bolt: true } },
    { before: 20, words: 'Once four totems stand',               orders: { forge: [{ totems: 4 }, { eggsKept: 3 }] } },
  ],
  'north-5': [
    { before:  1, words: 'Thirty shuts that cave',               orders: { shutRoad: true } },
    { before:  1, words: 'Keep those for him',                   orders: { rocks: true } },
    { before:  1, words: 'forge all four totems',                orders: { forge: [{ totems: 4 }] } },
    { before:  1, words: 'Sizzle and Squelch by the torches',    orders: { posts: posts('squelch 2,1; sizzle 2,2; fernanda 0,2; nibble 1,1') } },
    { before:  1, words: 'before anybody gets a level',          orders: { standsFirst: true } },
    { before:  1, words: 'the two houses first',                 orders: { housesFirst: true } },
    { before:  1, words: 'The one in the middle makes food',     orders: { houses: ['food', 'red'] } },
    { before: 10, words: 'Hand out the gear bag',                orders: { gear: true } },
    { before: 10, words: 'After the fourth totem',               orders: { forge: [{ totems: 4 }, { eggsKept: 3 }] } },
    { before: 12, words: 'Raise it before anybody else',         orders: { crystalFirst: true, bolt: true } },
    { before: 20, words: 'somebody can surge',                   orders: { surges: true } },
  ],
};

export const isSaid = ({ beats = [] }: StoryStop, { before, words }: Spoken): boolean =>
  beats.some(({ at, lines }) => at === before && lines.some(({ text }) => text.includes(words)));

/** Whatever the player has heard by now. */
export function ordersSoFar(stop: StoryStop, wave: number): Orders {
  const heard = (spoken[stop.id] ?? []).filter((row) => row.before <= wave + 1 && isSaid(stop, row));
  return heard.reduce<Orders>(
    (all, { orders }) => ({ ...all, ...orders, posts: [...(all.posts ?? []), ...(orders.posts ?? [])] }),
    {},
  );
}
