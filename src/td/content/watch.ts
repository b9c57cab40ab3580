// The village's own Watch: twelve house creatures that every player has, and how each one's parts are drawn.
import { translate } from '../../i18n/translate.ts';
import { hashSeed, SeededRandom } from '../rng.ts';
import { bodyShapeOf, parseBodyClass, partsFromGenes, type Build } from './creature.ts';

/**
 * The order matters twice: swaps pick from this list by position, so moving a slot changes which
 * parts members get, and the walk over it fills in each member's own parts.
 */
export const FIGURE_PART_SLOTS = ['eyes', 'ears', 'horn', 'mouth', 'back', 'tail'] as const;
export type FigurePartSlot = (typeof FIGURE_PART_SLOTS)[number];

const sixNumbers = ['02', '04', '06', '08', '10', '12'];
/**
 * Eyes and mouths have no 06 or 12. Only drawn numbers are held to these lists; those written in
 * the roster are plain text and go unchecked.
 */
const fourNumbers = ['02', '04', '08', '10'];
export const FIGURE_PART_NUMBERS: Readonly<Record<FigurePartSlot, readonly string[]>> = {
  eyes: fourNumbers,
  ears: sixNumbers,
  horn: sixNumbers,
  mouth: fourNumbers,
  back: sixNumbers,
  tail: sixNumbers,
};

/** The draws go by this order, which is not that of the rules. */
export const FIGURE_CLASSES = ['beast', 'plant', 'aquatic', 'bug', 'bird', 'reptile'] as const;

/** How many of a member's parts come from other classes. */
export const WATCH_SWAPS = 3;

/** Numbers from 0 up to 1, the same ones for the same text. */
export function seededUnitRandom(text: string): () => number {
  // Dividing by 2 ** 32 keeps a 32-bit draw below 1, which `drawFrom` needs to stay inside its
  // list.
  const random = new SeededRandom(hashSeed(text));
  return () => random.u32() / 2 ** 32;
}

/** "body-<shape>" under `body`, "<class>-<NN>" under each slot, and what else the mixer reads. */
export type WatchCombo = Readonly<Record<string, string>>;

/**
 * Dresses a member in its own class first, then swaps three slots for parts of other classes, then
 * lays the overrides on top. The draws depend on `memberId` alone, so a member looks the same on
 * every run, and a new id means new swaps.
 */
export function buildWatchCombo(
  memberId: string,
  className: string,
  shape: string,
  numbers: Readonly<Record<FigurePartSlot, string>>,
  overrides: WatchCombo = {},
): WatchCombo {
  const ownClass = className.toLowerCase();
  const combo: Record<string, string> = {
    body: `body-${shape}`,
    'body-class': ownClass,
    'accessory-air': 'accessory-air1a',
  };
  for (const slot of FIGURE_PART_SLOTS) combo[slot] = `${ownClass}-${numbers[slot]}`;

  const draw = seededUnitRandom(`watch:${memberId}`);
  // A draw of 0.99 on a list of four gives floor(3.96) = 3, the last entry. The list must not be
  // empty.
  const drawFrom = <T>(list: readonly T[]): T => list[Math.floor(draw() * list.length)]!;
  // A copy, since the loop takes out each slot it has drawn. That way three swaps reach three
  // different slots.
  const remaining: FigurePartSlot[] = [...FIGURE_PART_SLOTS];
  // Without its own class in the list, a swap always brings in a foreign part.
  const otherClasses = FIGURE_CLASSES.filter((name) => name !== ownClass);
  for (let swap = 0; swap < WATCH_SWAPS; swap++) {
    const slot = drawFrom(remaining);
    remaining.splice(remaining.indexOf(slot), 1);
    // Each swap takes three draws, in the order slot, class, number. Another draw in between, or
    // another order, would change the looks of the whole roster.
    const otherClass = drawFrom(otherClasses);
    combo[slot] = `${otherClass}-${drawFrom(FIGURE_PART_NUMBERS[slot])}`;
  }
  // Overrides come after the draws, so adding one shifts no other part. They can also undo a swap
  // or add a foreign part: a Bug with `horn: 'bug-06'` has a horn of its own class whatever was
  // drawn, so the count of foreign parts need not be `WATCH_SWAPS`.
  Object.assign(combo, overrides);
  // Copied last, so that an override of `ears` reaches `ear` as well.
  combo.ear = combo.ears!;
  return combo;
}

export interface WatchMember {
  id: string;
  name: string;
  /** Capitalised. */
  ombrelClass: string;
  /** Colour value of the class's skin colours. */
  color: number;
  /**
   * Already passed through `translate` when the module loads, not when it is shown.
   */
  bio: string;
  combo: WatchCombo;
}

type WatchRow = readonly [
  name: string,
  ombrelClass: string,
  color: number,
  shape: string,
  /** Eyes, ears, horn, mouth, back, tail. */
  numbers: string,
  bio: string,
  overrides?: WatchCombo,
];

// prettier-ignore
const rows: readonly WatchRow[] = [
  ['Brisket', 'Beast', 2, 'sumo', '02 04 06 08 10 12',
    translate('Volunteered for the Watch because he heard "lunch". Nobody has had the heart to spell it for him.')],
  ['Fernanda', 'Plant', 1, 'curly', '04 06 08 10 12 02',
    translate('Keeps the best garden in the village. Three wolves are in it.'), { horn: 'beast-06' }],
  ['Squelch', 'Aquatic', 3, 'wetdog', '08 08 10 10 02 04',
    translate('Dry once, for an afternoon. Did not care for it.')],
  ['Crumb', 'Bug', 1, 'normal', '08 10 12 02 04 06',
    translate('Reads on duty. Looks up at the end of the chapter, or when something is chewing on the stump.'), { horn: 'bug-06' }],
  ['Gale', 'Bird', 2, 'spiky', '10 12 02 04 06 08',
    translate('Says he could fly if he wanted to. Has been asked to want to.')],
  ['Sizzle', 'Reptile', 1, 'fuzzy', '10 02 04 04 08 10',
    translate('Found in the oven one winter, asleep. The bread was no worse for it.')],
  ['Rumble', 'Beast', 4, 'bigyak', '10 10 12 04 04 08',
    translate('That was his stomach. The other thing was thunder.')],
  ['Bramble', 'Plant', 3, 'spiky', '08 02 12 02 08 04',
    translate('Does not hug. People have tried, and have the marks.')],
  ['Trickle', 'Aquatic', 0, 'fuzzy', '02 04 06 04 10 08',
    translate('Leaks a little. There is a bucket, and a rota for the bucket.'), { horn: 'reptile-06' }],
  ['Nibble', 'Bug', 4, 'curly', '04 06 10 10 08 04',
    translate('Ate the corner off the town charter. It was the corner with the rules about eating.')],
  ['Whistle', 'Bird', 0, 'wetdog', '02 08 12 08 02 10',
    translate('Knows one tune. The horde has asked for it to stop, in writing.')],
  ['Basker', 'Reptile', 4, 'sumo', '02 12 08 10 06 04',
    translate('On the sunny stump since spring. He may not have noticed the war.')],
];

/** The first member is the captain until the player has one. */
export const WATCH_ROSTER: readonly WatchMember[] = rows.map(
  ([name, ombrelClass, color, shape, numbers, bio, overrides]) => {
    // The id is also the seed of the member's swaps, so renaming a member changes its parts too.
    const id = name.toLowerCase();
    // The cast checks nothing. A row with only five numbers would leave `tail` undefined and make
    // a part such as "beast-undefined".
    const [eyes, ears, horn, mouth, back, tail] = numbers.split(' ') as [
      string,
      string,
      string,
      string,
      string,
      string,
    ];
    const combo = buildWatchCombo(id, ombrelClass, shape, { eyes, ears, horn, mouth, back, tail }, overrides);
    return { id, name, ombrelClass, color, bio, combo };
  },
);

/** A member as the rules know it. */
export function memberBuild({ ombrelClass, combo }: WatchMember): Required<Build> {
  // Shape and parts are read from the finished combo, so swaps and overrides count in the rules as
  // well as in the picture. Only the class comes from the member itself, in lower case.
  return {
    bodyClass: parseBodyClass(ombrelClass.toLowerCase()),
    bodyShape: bodyShapeOf(combo),
    parts: partsFromGenes(combo),
  };
}
