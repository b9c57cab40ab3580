// The week's omens: three that hang over the road, the same for every player, drawn from the week's number.
import { translate } from '../../i18n/translate.ts';
import { SeededRandom } from '../rng.ts';
import {
  classes,
  shapeNames,
  type BodyShape,
  type CreatureClass,
  type CreaturePart,
  type Slot,
} from './creature.ts';
import { frozen } from './frozen.ts';
import { omenTexts } from './omen-texts.ts';
import { partName } from './part-names.ts';

export type OmenStat = 'damage' | 'rate' | 'range' | 'crit' | 'poison' | 'slow' | 'mend';

export type WorldKnob = 'bossChance' | 'bossArmor' | 'shards' | 'waveClock' | 'crystalRate' | 'hordeSpeed';

/** Whom an omen on creatures means. */
export type OmenTarget =
  | { readonly kind: 'class'; readonly cls: CreatureClass }
  | { readonly kind: 'slot'; readonly slot: Slot }
  | { readonly kind: 'part'; readonly cls: CreatureClass; readonly slot: Slot; readonly value: number }
  | { readonly kind: 'body'; readonly shape: BodyShape };

export type OmenEffect =
  | { readonly on: 'ombrel'; readonly who: OmenTarget; readonly stat: OmenStat; readonly pct: number }
  | { readonly on: 'world'; readonly knob: WorldKnob; readonly pct: number };

export interface Omen {
  readonly id: string;
  readonly name: string;
  /** The sign that foretells it. */
  readonly omen: string;
  readonly tale: string;
  /** It favours the player. */
  readonly boon: boolean;
  readonly effect: OmenEffect;
}

/** The wave after which "bossChance" counts. */
export const bossOmenFrom = 10;

// The omens. The week's draws go by their order.

type Sign = 'ill' | 'boon';
/**
 * A Record over the classes, so a class without a percent does not compile.
 */
type PctByClass = Readonly<Record<CreatureClass, number>>;
type PartRow = readonly [cls: CreatureClass, slot: Slot, value: number, stat: OmenStat, pct: number];

/**
 * The ill and the boon of a class share this stat, so they always clash and cannot fall in one
 * week. It has to stand above the lists below, which read it while the module loads.
 */
export const classOmenStat = frozen({
  beast: 'damage',
  bird: 'rate',
  aquatic: 'range',
  bug: 'poison',
  plant: 'mend',
  reptile: 'slow',
} satisfies Record<CreatureClass, OmenStat>);

const classIlls: PctByClass = { beast: -25, bird: -30, aquatic: -28, bug: -30, plant: -30, reptile: -28 };
const classBoons: PctByClass = { beast: 25, bird: 25, aquatic: 25, bug: 30, plant: 30, reptile: 28 };

const partIlls: readonly PartRow[] = [
  ['beast', 'horn', 12, 'damage', -35],
  ['bird', 'back', 6, 'range', -32],
  ['aquatic', 'tail', 6, 'damage', -35],
  ['bug', 'mouth', 2, 'rate', -35],
  ['plant', 'horn', 6, 'damage', -35],
  ['reptile', 'back', 12, 'range', -32],
];

const partBoons: readonly PartRow[] = [
  ['beast', 'tail', 6, 'damage', 35],
  ['bird', 'horn', 12, 'damage', 35],
  ['aquatic', 'back', 6, 'range', 32],
  ['bug', 'back', 12, 'range', 32],
  ['plant', 'tail', 12, 'damage', 35],
  ['reptile', 'horn', 6, 'damage', 35],
];

export const ills: readonly Omen[] = frozen([
  ...classOmens('ill', classIlls),
  ...partIlls.map((row) => partOmen('ill', row)),
  slotOmen('ill', 'horn', 'damage', -30),
  slotOmen('ill', 'eyes', 'crit', -35),
  slotOmen('ill', 'back', 'range', -30),
  bodyOmen('ill', 'sumo', 'damage', -30),
  bodyOmen('ill', 'curly', 'rate', -30),
]);

/**
 * The sign of a percent says which way the knob turns, not whether that is good: +20 on
 * "hordeSpeed" is an ill, while the boon on the same knob has -20.
 */
export const worldIlls: readonly Omen[] = frozen([
  worldOmen('ill-deep-horn', 'bossChance', 18),
  worldOmen('ill-thick-hide', 'bossArmor', 25),
  worldOmen('ill-lean-season', 'shards', -25),
  worldOmen('ill-short-nights', 'waveClock', -20),
  worldOmen('ill-dim-core', 'crystalRate', -30),
  worldOmen('ill-the-hurrying', 'hordeSpeed', 20),
]);

export const boons: readonly Omen[] = frozen([
  ...classOmens('boon', classBoons),
  ...partBoons.map((row) => partOmen('boon', row)),
  slotOmen('boon', 'eyes', 'crit', 35),
  worldOmen('boon-rich-loam', 'shards', 30),
  worldOmen('boon-slow-forest', 'hordeSpeed', -20),
  worldOmen('boon-bright-core', 'crystalRate', 25),
]);

export const omens: readonly Omen[] = frozen([...ills, ...worldIlls, ...boons]);

/**
 * Should two omens have the same id, the later one would win here, while both would stay in the
 * lists.
 */
const byId = new Map(omens.map((omen) => [omen.id, omen]));

export function omenById(id: string): Omen | undefined {
  return byId.get(id);
}

function classOmens(sign: Sign, pcts: PctByClass): Omen[] {
  return classes.map((cls) =>
    creatureOmen(`${sign}-${cls}`, { kind: 'class', cls }, classOmenStat[cls], pcts[cls]),
  );
}

function partOmen(sign: Sign, [cls, slot, value, stat, pct]: PartRow): Omen {
  return creatureOmen(`${sign}-${cls}-${slot}-${value}`, { kind: 'part', cls, slot, value }, stat, pct);
}

function slotOmen(sign: Sign, slot: Slot, stat: OmenStat, pct: number): Omen {
  return creatureOmen(`${sign}-slot-${slot}`, { kind: 'slot', slot }, stat, pct);
}

function bodyOmen(sign: Sign, shape: BodyShape, stat: OmenStat, pct: number): Omen {
  return creatureOmen(`${sign}-body-${shape}`, { kind: 'body', shape }, stat, pct);
}

function creatureOmen(id: string, who: OmenTarget, stat: OmenStat, pct: number): Omen {
  return tellOmen(id, { on: 'ombrel', who, stat, pct });
}

function worldOmen(id: string, knob: WorldKnob, pct: number): Omen {
  return tellOmen(id, { on: 'world', knob, pct });
}

/**
 * Runs while the module loads, since the lists above are built then. It may therefore use
 * functions and imports, but no constant declared further down, such as the sentence tables. An id
 * without an entry in the texts throws here and stops the module from loading. Name, sign and tale
 * are translated once, at that moment, whereas the effect sentence is made on each call. Whether
 * an omen is a boon comes from its id alone, so hand-written ids must keep the prefix "boon-".
 */
function tellOmen(id: string, effect: OmenEffect): Omen {
  const text = omenTexts[id]!;
  const onPart = effect.on === 'ombrel' && effect.who.kind === 'part';
  const part = onPart ? { name: nameOfPart(effect.who) } : undefined;
  return {
    id,
    name: translate(text.name, part),
    omen: translate(text.omen, part),
    tale: translate(text.tale, part),
    boon: id.startsWith('boon-'),
    effect,
  };
}

// The week

const weekMs = 7 * 24 * 60 * 60 * 1000;
/** The Monday from which weeks are counted. */
const firstWeekStart = Date.UTC(2024, 0, 1);
/** Far beyond any week that will be played. */
const lastWeek = 10_000;

/**
 * The salts keep the three draws of a week apart. They differ by less than "nextDraw", so no
 * attempt of one kind reaches a salt of another. Changing these numbers deals new omens for weeks
 * already seen.
 */
const omenSalts = { ombrel: 65, world: 119, boon: 98 };
const nextDraw = 40503;
const draws = 8;

export type WeekOmens = readonly [creatureIll: Omen, worldIll: Omen, boon: Omen];

/**
 * Cache of drawn weeks, where the index is the week number. It grows only at the end and without
 * gaps, because each draw needs its predecessor.
 */
const weeks: WeekOmens[] = [];

export function weekIndex(ms: number): number {
  // Rounding down rather than towards zero puts the last millisecond before the first Monday in
  // week -1, not in week 0. Weeks are counted in UTC and have a fixed length, so the moment given
  // by weekEnds already belongs to the next week.
  return Math.floor((ms - firstWeekStart) / weekMs);
}

/** The moment at which a week is over. */
export function weekEnds(week: number): number {
  return firstWeekStart + (week + 1) * weekMs;
}

/** Each week depends on the one before. Weeks before the first have the omens of the first. */
export function weekOmens(week: number): WeekOmens {
  // The upper bound matters because the loop below draws every week up to the one asked for. NaN
  // and fractions would not be usable as an index.
  if (!Number.isInteger(week) || week > lastWeek) throw new RangeError(`there is no week ${week}`);
  const asked = Math.max(0, week);
  // Asking for week 2 first draws weeks 0, 1 and 2 in turn; asking again draws nothing. For week 0
  // there is no predecessor, so nothing is refused as a repeat.
  while (weeks.length <= asked) weeks.push(drawWeek(weeks.length, weeks.at(-1)));
  return weeks[asked]!;
}

/** The class that the week's ill means, if it means one. */
export function weekIllClass(week: number): CreatureClass | undefined {
  const { effect } = weekOmens(week)[0];
  // Only an ill on a whole class counts. Week 2 has "ill-plant" and gives "plant"; week 5 has
  // "ill-reptile-back-12", which names a class but means a single part, and gives undefined.
  return effect.on === 'ombrel' && effect.who.kind === 'class' ? effect.who.cls : undefined;
}

/**
 * The boon has to come last, since it is checked against both ills of the same week. An omen
 * repeats only by being the same object, so comparing with the week before needs no ids. At most
 * two boons clash with a creature ill, one with a world ill, and one is last week's, so one that
 * fits always remains.
 */
function drawWeek(week: number, before?: WeekOmens): WeekOmens {
  const ill = pickOmen(ills, week, omenSalts.ombrel, (omen) => omen !== before?.[0]);
  const worldIll = pickOmen(worldIlls, week, omenSalts.world, (omen) => omen !== before?.[1]);
  const boon = pickOmen(
    boons,
    week,
    omenSalts.boon,
    (omen) => omen !== before?.[2] && !omensClash(omen, ill) && !omensClash(omen, worldIll),
  );
  return [ill, worldIll, boon];
}

/** Draws until an omen is accepted, and at last takes the next acceptable one from the first draw on. */
export function pickOmen(
  list: readonly Omen[],
  week: number,
  salt: number,
  accept: (omen: Omen) => boolean,
): Omen {
  // All eight draws are made up front, each with its own salt, so what "accept" refuses cannot
  // shift the later ones.
  const drawn = Array.from({ length: draws }, (_, attempt) =>
    omenRoll(list.length, week, salt + attempt * nextDraw),
  );
  const first = drawn[0]!;
  // The list turned so that it starts at the first draw: with three omens and a first draw of 2,
  // the order is 2, 0, 1. Every omen thus gets its chance after the random draws.
  const inTurn = [...list.slice(first), ...list.slice(0, first)];
  const candidates = [...drawn.map((index) => list[index]!), ...inTurn];
  // If everything is refused the first draw stands, so a caller with a strict rule may get an omen
  // that breaks it. The list must not be empty.
  return candidates.find(accept) ?? list[first]!;
}

function omenRoll(count: number, week: number, salt: number): number {
  // A fresh generator for each roll makes the result depend on week, salt and list length alone. A
  // list that grows or shrinks can therefore change past weeks as well.
  return new SeededRandom(SeededRandom.derive(week, salt)).int(count);
}

/** Whether two omens pull at the same thing, so that they may not share a week. */
export function omensClash({ effect: a }: Omen, { effect: b }: Omen): boolean {
  // A world omen never clashes with one on creatures. Whether an omen is good or ill is not looked
  // at, so two ills on one knob would clash too.
  if (a.on === 'world' || b.on === 'world') return a.on === 'world' && b.on === 'world' && a.knob === b.knob;
  return a.stat === b.stat && targetsMeet(a.who, b.who);
}

function targetsMeet(a: OmenTarget, b: OmenTarget): boolean {
  // Overlap alone is not enough; one target must contain the other. A beast's horn belongs to both
  // "beast" and "horn", yet those two do not meet, so +25 and -30 damage may share a week and add
  // up to -5 on such a creature.
  return liesWithin(a, b) || liesWithin(b, a);
}

/** A part lies within its class and within its slot, and every target within itself. */
function liesWithin(inner: OmenTarget, outer: OmenTarget): boolean {
  switch (outer.kind) {
    case 'class':
      // The "in" checks tell the kinds apart by their fields: "cls" is found on classes and parts,
      // "slot" on slots and parts, "value" on parts only.
      return 'cls' in inner && inner.cls === outer.cls;
    case 'slot':
      return 'slot' in inner && inner.slot === outer.slot;
    case 'part':
      return (
        'value' in inner &&
        inner.value === outer.value &&
        inner.cls === outer.cls &&
        inner.slot === outer.slot
      );
    case 'body':
      return 'shape' in inner && inner.shape === outer.shape;
  }
}

// What omens do

export function omenHits(
  who: OmenTarget,
  classes: readonly CreatureClass[],
  parts: readonly CreaturePart[],
  shape: BodyShape = 'normal',
): boolean {
  // An omen hits once or not at all, however many parts match. The class case looks at the classes
  // handed in, not at those of the parts.
  switch (who.kind) {
    case 'class':
      return classes.includes(who.cls);
    case 'slot':
      return parts.some(({ slot }) => slot === who.slot);
    case 'part':
      // Class, slot and value must all match on one and the same part.
      return parts.some((part) => part.slot === who.slot && part.cls === who.cls && part.value === who.value);
    case 'body':
      return shape === who.shape;
  }
}

/** The percent by which omens change a stat of a creature. */
export function creatureOmenPct(
  omens: readonly Omen[],
  stat: OmenStat,
  classes: readonly CreatureClass[],
  parts: readonly CreaturePart[],
  shape?: BodyShape,
): number {
  return sumPct(
    omens,
    (effect) => effect.on === 'ombrel' && effect.stat === stat && omenHits(effect.who, classes, parts, shape),
  );
}

/** The percent by which omens turn a knob of the road. */
export function worldKnob(omens: readonly Omen[], knob: WorldKnob): number {
  return sumPct(omens, (effect) => effect.on === 'world' && effect.knob === knob);
}

function sumPct(omens: readonly Omen[], counts: (effect: OmenEffect) => boolean): number {
  // Percents are added, not multiplied, and have no limit: -25 and 30 on "shards" give 5. With no
  // matching omen the result is 0.
  return omens.reduce((sum, { effect }) => (counts(effect) ? sum + effect.pct : sum), 0);
}

// Texts

const statSentences: Readonly<Record<OmenStat, string>> = {
  damage: '{who}: {sign}{n}% damage.',
  rate: '{who}: {sign}{n}% fire rate.',
  range: '{who}: {sign}{n}% range.',
  crit: '{who}: {sign}{n}% critical chance.',
  poison: '{who}: {sign}{n}% poison.',
  slow: '{who}: {sign}{n}% slow.',
  mend: '{who}: {sign}{n}% mending.',
};

/** What is said for less and for more. */
const knobSentences: Readonly<Record<WorldKnob, readonly [less: string, more: string]>> = {
  bossChance: both('Every wave past {from} has a {n}% chance of bringing a boss it was not owed.'),
  bossArmor: both('Bosses shrug off {n}% more of what you put on them.'),
  shards: ['Every kill pays {n}% fewer moonshards.', 'Every kill pays {n}% more moonshards.'],
  waveClock: ['Waves come {n}% sooner.', 'Waves come {n}% later.'],
  crystalRate: ['The crystal fires {n}% less often.', 'The crystal fires {n}% more often.'],
  hordeSpeed: ['The forest walks {n}% slower.', 'The forest walks {n}% faster.'],
};

export const slotCrowdNames: Readonly<Record<Slot, string>> = frozen({
  eyes: translate('Every pair of eyes'),
  ears: translate('Every pair of ears'),
  horn: translate('Every horn'),
  mouth: translate('Every mouth'),
  back: translate('Every back'),
  tail: translate('Every tail'),
});

/** One sentence with the numbers. */
export function omenEffectText({ effect }: Omen): string {
  // The size and the direction are split, because the sentences carry the direction as a sign or
  // in their wording. -25 becomes "-" and 25 for a creature, or the "fewer" sentence for shards. A
  // percent of 0 would read as more.
  const n = Math.abs(effect.pct);
  const less = effect.pct < 0;
  if (effect.on === 'ombrel') {
    const values = { who: omenTargetText(effect.who), sign: less ? '-' : '+', n };
    return translate(statSentences[effect.stat], values);
  }
  return translate(knobSentences[effect.knob][less ? 0 : 1], { n, from: bossOmenFrom });
}

export function omenTargetText(who: OmenTarget): string {
  switch (who.kind) {
    case 'class':
      return translate('{cls}s', { cls: translate(capitalised(who.cls)) });
    case 'slot':
      return slotCrowdNames[who.slot];
    case 'part':
      return translate('Every {part}', { part: nameOfPart(who) });
    case 'body':
      return translate('{shape} bodies', { shape: translate(shapeNames[who.shape]) });
  }
}

function nameOfPart({ cls, slot, value }: OmenTarget & { kind: 'part' }): string {
  // The fallback gives a plain "beast horn" for a part that has no name, so a sentence is never
  // left without its subject.
  return partName(cls, slot, value) ?? `${cls} ${slot}`;
}

function capitalised(word: string): string {
  return word.charAt(0).toUpperCase() + word.slice(1);
}

/**
 * For knobs whose sentence has no direction. Both entries are equal, so a negative percent would
 * read just like a positive one.
 */
function both(sentence: string): readonly [string, string] {
  return [sentence, sentence];
}
