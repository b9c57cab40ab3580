// What the table of stops says of each one.
import type { Ground } from '../../td/content/grounds.ts';
import type { MonsterSlug } from '../../td/content/monsters.ts';
import type { StandPlace, StockKind } from '../../td/content/road-maps.ts';
import type { StopWords } from './dialogue.ts';

export type StoryFloor = 'earth' | 'pond' | 'ruins' | 'pass' | 'peak' | 'den';

export interface StoryStop extends StopWords {
  /** What the journey keeps. */
  readonly id: string;
  /** The day, from 1. */
  readonly n: number;
  readonly name: string;
  /** The key of its picture. */
  readonly ground: string;
  /** The village green when absent. */
  readonly floor?: StoryFloor;
  /** The scene that plays it; `Stop` when absent. */
  readonly scene?: 'Earth' | 'Stop' | 'Summit';
  readonly waves: number;
  /** Watch members who stand on this stop's bench, and stay once it is held. */
  readonly joins?: readonly string[];

  /** Leads the last wave. Every `pct` scales a boss's health and damage. */
  readonly boss?: MonsterSlug;
  readonly bossPct?: number;
  readonly waveBosses?: readonly {
    readonly wave: number;
    readonly slug: MonsterSlug;
    readonly pct?: number;
  }[];
  /** A second boss beside the last one. */
  readonly escort?: { readonly slug: MonsterSlug; readonly pct: number };
  /** Monsters have the health of so many waves later. */
  readonly hpLead?: number;
  /** So many percent more of them come. */
  readonly crowdPct?: number;
  readonly night?: boolean;
  /** Goes into the bag with the first kill from that wave on. */
  readonly gearGift?: { readonly wave: number; readonly gear: string };

  /** Whoever makes its boss stand still beats it; elsewhere what is thrown at it counts for more. */
  readonly walkersDecide?: boolean;

  readonly missions: readonly StoryMission[];
  readonly tutorial?: readonly WalkthroughStep[];
  /** The watcher's lines, one a wave. */
  readonly taunts?: readonly string[];

  /** Where the picture is cropped on the stop's card: 0 keeps its top, 1 its bottom. */
  readonly cardY?: number;

  // Only the `Stop` ground reads the rest.
  /** How many totem stones it lends. */
  readonly stones?: number;
  /** The share of the picture's height at which its horizon lies. */
  readonly horizon?: number;
  /** How many stands it has, how far they are lifted, and their picture. */
  readonly plots?: number;
  readonly rise?: number;
  readonly stand?: Ground['art'];
}

/** `defense` is every stand that belongs to no house. */
export type StandGroup = 'defense' | 'work' | 'forge';

type CountedKind =
  | 'place'
  | 'walkers'
  | 'forge-stone'
  | 'stand-stone'
  | 'craft-item'
  | 'use-item'
  | 'feast'
  | 'rubble'
  | 'light';

/** What must be done on a day besides holding its waves. */
export type StoryMission = (
  | { readonly kind: CountedKind; readonly n: number }
  | { readonly kind: 'stand'; readonly at: StandGroup }
  | { readonly kind: 'make'; readonly resource: StockKind; readonly n: number }
  | { readonly kind: 'set'; readonly resource: StockKind }
  | { readonly kind: 'rockfall' | 'equip' | 'level' }
) & {
  /** It is listed once this step of the walkthrough has been announced. */
  readonly after?: string;
  /** Otherwise from this wave on. */
  readonly from?: number;
};

export type WalkthroughStep = (
  | { readonly kind: 'place'; readonly who: string; readonly at: StandPlace }
  | { readonly kind: 'equip'; readonly gear: string; readonly at: StandPlace }
  | { readonly kind: 'level'; readonly level: number; readonly at: StandPlace }
  | { readonly kind: 'set'; readonly house: number; readonly resource: StockKind }
) & {
  /** Also names its beat, `step:<id>`. */
  readonly id: string;
  /** It is due once the wave before this one is cleared. */
  readonly wave: number;
  readonly hint: string;
};
