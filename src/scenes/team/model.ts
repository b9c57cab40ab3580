// The rules of putting a Watch together, of the totems' plots and of the items' pockets. Nothing here changes what it
// is given, and nothing knows of a screen.
import { translate } from '../../i18n/translate.ts';
import type { TeamCard } from '../../net/team/team-cards.ts';
import { groundHasHero, groundTeamSize, type TeamGround } from '../../net/team/teams.ts';
import { classes, classesOf, type CreatureClass } from '../../td/content/creature.ts';
import { partsPerStat, statByClass, type Stat } from '../../td/content/stand-stats.ts';
import { GROUND_TAB_LABELS } from './layout.ts';

// The Watch

export interface Watch {
  ground: TeamGround;
  /** In the order of the slots. */
  cards: readonly TeamCard[];
  /** On a ground with a hero, that of the first card; elsewhere only a choice that is remembered. */
  heroId?: string;
}

function withCards(watch: Watch, cards: readonly TeamCard[]): Watch {
  return { ...watch, cards, heroId: groundHasHero(watch.ground) ? cards[0]?.id : watch.heroId };
}

export const isFull = ({ ground, cards }: Watch): boolean => cards.length >= groundTeamSize(ground);

export const isMember = ({ cards }: Watch, id: string): boolean => cards.some((card) => card.id === id);

/** In front of whoever is in that slot, or else at the end. A full Watch stays as it is. */
export function addToTeam(watch: Watch, card: TeamCard, slot = watch.cards.length): Watch {
  if (isFull(watch) || isMember(watch, card.id)) return watch;
  return withCards(watch, watch.cards.toSpliced(slot, 0, card));
}

export function moveInTeam(watch: Watch, from: number, to: number): Watch {
  const card = watch.cards[from];
  return card ? withCards(watch, watch.cards.toSpliced(from, 1).toSpliced(to, 0, card)) : watch;
}

export function removeFromTeam(watch: Watch, id: string): Watch {
  return withCards(
    watch,
    watch.cards.filter((card) => card.id !== id),
  );
}

export function makeHero(watch: Watch, id: string): Watch {
  const slot = watch.cards.findIndex((card) => card.id === id);
  if (slot < 0) return watch;
  return groundHasHero(watch.ground) ? moveInTeam(watch, slot, 0) : { ...watch, heroId: id };
}

/** First one of each body class that is missing, then the others, each in the order given. */
export function autofill(watch: Watch, candidates: readonly TeamCard[]): Watch {
  const present = new Set(watch.cards.map(({ bodyClass }) => bodyClass));
  const firstOfClass = candidates.filter(
    ({ bodyClass }) => !present.has(bodyClass) && present.add(bodyClass),
  );
  return [...firstOfClass, ...candidates].reduce((filled, card) => addToTeam(filled, card), watch);
}

/** A member of two classes counts for both. */
export function classTally({ cards }: Watch): { cls: CreatureClass; count: number }[] {
  const counted = cards.flatMap(({ bodyClass }) => classesOf(bodyClass));
  return classes
    .map((cls) => ({ cls, count: counted.filter((other) => other === cls).length }))
    .filter(({ count }) => count > 0);
}

export interface WatchTrouble {
  line: string;
  /** The player cannot go like this. */
  fatal: boolean;
}

/** Nobody is short of creatures that they do not have: `poolSize` counts all there are to choose from. */
export function watchTrouble(watch: Watch, poolSize: number): WatchTrouble | undefined {
  const { ground, cards, heroId = '' } = watch;
  if (groundHasHero(ground) && !isMember(watch, heroId)) {
    const line = translate(
      'Nobody is leading, and the Clearing is fought with a hero. Put one in the top box before you go.',
    );
    return { line, fatal: true };
  }
  const max = Math.min(groundTeamSize(ground), poolSize);
  if (cards.length >= max) return undefined;
  const line = translate(
    '{name} takes {max} and you have {n}. You can go as you are, but you will be fighting a Watch short.',
    { name: GROUND_TAB_LABELS[ground], max, n: cards.length },
  );
  return { line, fatal: false };
}

// What is worth saying about a new member

const stats = Object.values(statByClass);

export function statsOf({ parts }: TeamCard): Stat[] {
  const counts = partsPerStat(parts);
  return stats.filter((stat) => counts[stat] > 0).sort((a, b) => counts[b] - counts[a]);
}

/** Three parts on one stat are a build; otherwise its strongest stat that has not been explained yet. */
export function remarkOn(
  card: TeamCard,
  explained: ReadonlySet<Stat>,
): { stat: Stat; build: boolean } | undefined {
  const counts = partsPerStat(card.parts);
  const built = stats.find((stat) => counts[stat] >= 3);
  const stat = built ?? statsOf(card).find((other) => !explained.has(other));
  return stat && { stat, build: built !== undefined };
}

// Plots and pockets

/** Ids by place; an empty place holds nothing. */
export type Places = readonly (string | null)[];

/** Coming from another place, it swaps with what was there; from the shelf, it takes its place. */
export function putAt(places: Places, to: number, id: string, from?: number): Places {
  return (from === undefined ? places : places.with(from, places[to] ?? null)).with(to, id);
}

export const emptyAt = (places: Places, at: number): Places => places.with(at, null);

/** A stone stands in one plot only, wherever it is dragged from. */
export function placeStone(plots: Places, to: number, id: string): Places {
  return putAt(plots, to, id, plots.includes(id) ? plots.indexOf(id) : undefined);
}

export const packedCount = (pockets: Places, id: string): number =>
  pockets.filter((other) => other === id).length;

/** One more into the first empty pocket, or why not. */
export function packItem(pockets: Places, id: string, held: number): Places | 'all packed' | 'full' {
  if (packedCount(pockets, id) >= held) return 'all packed';
  return pockets.includes(null) ? putAt(pockets, pockets.indexOf(null), id) : 'full';
}

export function unpackOne(pockets: Places, id: string): Places {
  return pockets.includes(id) ? emptyAt(pockets, pockets.lastIndexOf(id)) : pockets;
}
