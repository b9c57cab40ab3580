// What a creature is: its class, its shape, its six parts and its level, and the keys it is known by.

export const slots = ['eyes', 'ears', 'horn', 'mouth', 'back', 'tail'] as const;
export type Slot = (typeof slots)[number];

/** The order counts: class masks, tables and hashes go by it. */
export const classes = ['beast', 'bird', 'aquatic', 'bug', 'plant', 'reptile'] as const;
export type CreatureClass = (typeof classes)[number];

/** Bodies that count as two classes, the main one first. Parts always have a single class. */
export const classPairs = {
  mech: ['beast', 'bug'],
  dawn: ['aquatic', 'bird'],
  dusk: ['plant', 'reptile'],
} as const satisfies Record<string, readonly [CreatureClass, CreatureClass]>;
export type HiddenClass = keyof typeof classPairs;
export type BodyClass = CreatureClass | HiddenClass;

export const hiddenClasses = ['mech', 'dawn', 'dusk'] as const satisfies readonly HiddenClass[];

export const shapeNames = {
  normal: 'Normal',
  curly: 'Curly',
  fuzzy: 'Fuzzy',
  sumo: 'Sumo',
  spiky: 'Spiky',
  bigyak: 'Big Yak',
  wetdog: 'Wet Dog',
} as const;
export type BodyShape = keyof typeof shapeNames;

export const partValues = {
  eyes: [2, 4, 8, 10],
  ears: [2, 4, 6, 8, 10, 12],
  horn: [2, 4, 6, 8, 10, 12],
  mouth: [2, 4, 8, 10],
  back: [2, 4, 6, 8, 10, 12],
  tail: [2, 4, 6, 8, 10, 12],
} as const satisfies Record<Slot, readonly number[]>;

/** How much a part counts for, by where it grows. */
export const slotWeights = {
  eyes: 70,
  ears: 70,
  horn: 100,
  mouth: 85,
  back: 85,
  tail: 100,
} as const satisfies Record<Slot, number>;

export interface CreaturePart {
  slot: Slot;
  cls: CreatureClass;
  /** Even, from 2 to 12: the higher, the stronger. */
  value: number;
}

/** How a creature is built. Two creatures of one build are twins. */
export interface Build {
  bodyClass: BodyClass;
  bodyShape?: BodyShape;
  parts: readonly CreaturePart[];
}

export interface Creature extends Build {
  /** Where the creature came from a team that the server vouched for. */
  id?: string;
  /** From 1 to 7. */
  level: number;
}

/** A creature as the server and stored records write it. */
export interface CreatureRecord {
  id?: string;
  bodyClass: string;
  bodyShape?: string;
  parts: readonly CreaturePart[];
  level?: number;
}

/** The server's answer to a roster check: the hero's own record with the team beside it. */
export interface RosterRecord extends CreatureRecord {
  vouched?: boolean;
  team?: readonly CreatureRecord[];
}

/** A look as the creature mixer describes it: "body-<shape>" under `body`, "<class>-<NN>" under each slot. */
export type PartCombo = Readonly<Record<string, string | undefined>>;

// Classes and shapes

export function isHiddenClass(cls: BodyClass): cls is HiddenClass {
  return Object.hasOwn(classPairs, cls);
}

export function classesOf(cls: BodyClass): CreatureClass[] {
  return isHiddenClass(cls) ? [...classPairs[cls]] : [cls];
}

export function mainClass(cls: BodyClass): CreatureClass {
  return isHiddenClass(cls) ? classPairs[cls][0] : cls;
}

/** What a creature does with a part goes by the part's class, and by its body's where it has no such part. */
export function partClass({ bodyClass, parts }: Build, slot: Slot): CreatureClass {
  return parts.find((part) => part.slot === slot)?.cls ?? mainClass(bodyClass);
}

export function parseClass(text: string): CreatureClass {
  const cls = text.toLowerCase();
  return classes.find((known) => known === cls) ?? 'beast';
}

export function parseBodyClass(text: string): BodyClass {
  const cls = text.toLowerCase();
  return hiddenClasses.find((known) => known === cls) ?? parseClass(cls);
}

/** Takes "sumo" as well as the mixer's "body-sumo". */
export function parseBodyShape(text: string): BodyShape {
  const shape = text.toLowerCase().replace(/^body-/, '');
  return Object.hasOwn(shapeNames, shape) ? (shape as BodyShape) : 'normal';
}

export function bodyShapeKey(shape: BodyShape): string {
  return `body-${shape}`;
}

export function bodyShapeOf(combo: PartCombo): BodyShape {
  return parseBodyShape(combo.body ?? 'body-normal');
}

// Parts

/** Every part there is, class by class, slot by slot, the weakest first. */
export const allParts: readonly CreaturePart[] = classes.flatMap((cls) =>
  slots.flatMap((slot) => partValues[slot].map((value) => ({ slot, cls, value }))),
);

export function partTier(value: number): number {
  return Math.min(6, Math.max(1, value / 2));
}

export function partStrength(part: CreaturePart): number {
  return partTier(part.value) * slotWeights[part.slot];
}

/** "beast-02": the key of a part's picture, with "-lv2" for the grown one. */
export function partKey(part: Pick<CreaturePart, 'cls' | 'value'>, grown = false): string {
  return `${part.cls}-${twoDigits(part.value)}${grown ? '-lv2' : ''}`;
}

/** "beast-horn-02": what the tables of part names, perks and talents call exactly this part. */
export function perkKey(cls: CreatureClass, slot: Slot, value: number): string {
  return `${cls}-${slot}-${twoDigits(value)}`;
}

export function partIconKey(slot: Slot | 'body'): string {
  return `part_icon_${slot}`;
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}

// Creatures and their records

/** The text by which twins are recognised; empty for a creature without exactly one part in every slot. */
export function rosterKey({ bodyClass, bodyShape = 'normal', parts }: Build): string {
  if (parts.length !== slots.length) return '';
  const entries: string[] = [];
  for (const slot of slots) {
    const part = parts.find((candidate) => candidate.slot === slot);
    if (!part) return '';
    entries.push(`${slot}:${part.cls}:${part.value}`);
  }
  return `${bodyClass}|${bodyShape}|${entries.join(',')}`;
}

/** The roster entry that a newly placed creature stands for: each twin can be placed once, in roster order. */
export function nextUnplacedTwin<Entry extends Build>(
  roster: readonly Entry[],
  placed: readonly Build[],
  creature: Build,
): Entry | undefined {
  const key = rosterKey(creature);
  if (!key) return undefined;
  const taken = placed.filter((other) => rosterKey(other) === key).length;
  return roster.filter((entry) => rosterKey(entry) === key)[taken];
}

/** A missing or unreadable part becomes the plainest beast part. */
export function partsFromGenes(combo: PartCombo): CreaturePart[] {
  return slots.map((slot) => {
    const entry = combo[slot] ?? (slot === 'ears' ? combo.ear : undefined) ?? '';
    const [, cls = 'beast', value = '2'] = /^([a-z]+)-(\d+)/.exec(entry) ?? [];
    return { slot, cls: parseClass(cls), value: Number(value) };
  });
}

export function copyParts({ parts }: Pick<Build, 'parts'>): CreaturePart[] {
  return parts.map(({ slot, cls, value }) => ({ slot, cls, value }));
}

export function creatureBody(record: CreatureRecord): Required<Build> {
  return {
    bodyClass: parseBodyClass(record.bodyClass),
    bodyShape: parseBodyShape(record.bodyShape ?? 'normal'),
    parts: copyParts(record),
  };
}

/** The team as the server vouched for it, or nothing; `withHero` puts the hero first, to stand with the others. */
export function vouchedTeam(record: RosterRecord, withHero = false): Creature[] | undefined {
  if (record.vouched !== true) return undefined;
  const members = [...(withHero ? [record] : []), ...(record.team ?? [])];
  return members.map((member) => ({
    id: member.id ?? '',
    ...creatureBody(member),
    level: member.level ?? 1,
  }));
}

// Levels

/** Moonshards for raising a standing creature from `level` to the next. */
export function upgradeCost(level: number): number {
  return 20 * level ** 2 + 20;
}
