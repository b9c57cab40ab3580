// Totems: three rolled parts, rebuilt from a stone's seed on every machine, with their prices and casts.
import { SeededRandom } from '../rng.ts';
import type { CreatureClass } from './creature.ts';
import { frozen } from './frozen.ts';

export const totemSlots = ['head', 'middle', 'base'] as const;
export type TotemSlot = (typeof totemSlots)[number];

export const totemRarities = ['common', 'rare', 'epic', 'legendary'] as const;
export type TotemRarity = (typeof totemRarities)[number];

/** `spread` widens what a part can roll; the weights sum to 100. */
export const rarityTable: Readonly<Record<TotemRarity, { spread: number; weight: number }>> = frozen({
  common: { spread: 1, weight: 58 },
  rare: { spread: 1.3, weight: 27 },
  epic: { spread: 1.6, weight: 12 },
  legendary: { spread: 2, weight: 3 },
});

/** Effects on the board's own creatures. */
export const towerEffectKinds = ['damage', 'rate', 'range', 'crit'] as const;

export type TotemEffectKind =
  | (typeof towerEffectKinds)[number]
  // on the crystal, the purse and the monsters on the board's own road
  | 'mend'
  | 'shards'
  | 'chill'
  | 'weaken'
  | 'expose'
  // on the monsters that the board sends over the fence
  | 'ferocity'
  | 'armor'
  | 'shroud';

type TotemPartRow = readonly [
  id: string,
  slot: TotemSlot,
  cls: CreatureClass,
  kind: TotemEffectKind,
  min: number,
  max: number,
];

// The order counts: rolls pick from a slot's rows by number.
// oxfmt-ignore
const partRows = [
  // id             slot      class      effect      min  max
  ['head-beast',   'head',   'beast',   'damage',     4,  10],
  ['head-plant',   'head',   'plant',   'damage',     3,   9],
  ['head-bird',    'head',   'bird',    'rate',       5,  12],
  ['head-bug',     'head',   'bug',     'rate',       4,  11],
  ['head-aquatic', 'head',   'aquatic', 'range',      6,  14],
  ['head-reptile', 'head',   'reptile', 'crit',       2,   6],
  ['mid-plant',    'middle', 'plant',   'mend',       1,   3],
  ['mid-bug',      'middle', 'bug',     'expose',     6,  16],
  ['mid-beast',    'middle', 'beast',   'weaken',     4,  12],
  ['mid-bird',     'middle', 'bird',    'shards',     6,  16],
  ['mid-aquatic',  'middle', 'aquatic', 'chill',      5,  12],
  ['mid-reptile',  'middle', 'reptile', 'chill',      5,  12],
  ['base-beast',   'base',   'beast',   'ferocity',   8,  18],
  ['base-reptile', 'base',   'reptile', 'ferocity',   8,  18],
  ['base-bug',     'base',   'bug',     'armor',      4,  10],
  ['base-plant',   'base',   'plant',   'armor',      4,  10],
  ['base-bird',    'base',   'bird',    'shroud',    10,  22],
  ['base-aquatic', 'base',   'aquatic', 'shroud',    10,  22],
] as const satisfies readonly TotemPartRow[];

export interface TotemPartKind {
  id: string;
  slot: TotemSlot;
  cls: CreatureClass;
  kind: TotemEffectKind;
  /** Percent: the least of every rarity and the most of a common part. */
  min: number;
  max: number;
}

export interface TotemRollPart {
  /** Id of a `TotemPartKind`. */
  part: string;
  rarity: TotemRarity;
  pct: number;
}

export interface TotemRoll {
  id: string;
  /** Head, middle, base. */
  parts: readonly TotemRollPart[];
  rerolls: number;
}

/** All the server keeps of a stone. Seeds are whole numbers of up to 64 bits, as decimal text. */
export interface StoneRecord {
  id: string;
  seed: string;
  rerolls: readonly { slot: TotemSlot; seed: string }[];
  /** Points bought, by slot. */
  bumps?: Partial<Record<TotemSlot, number>>;
  /** From 0, which cannot be used, to 10; without it the stone is full. */
  energy?: number;
}

export interface TotemEffect {
  kind: TotemEffectKind;
  pct: number;
  cls: CreatureClass;
}

/** A totem as fights and screens read it. */
export interface TotemDef {
  id: string;
  name: string;
  affinity: CreatureClass;
  /** One for each part, head first. */
  effects: readonly TotemEffect[];
  /** Moonshards for standing it the first time. */
  cost: number;
  blurb: string;
  color: number;
  parts: readonly TotemRollPart[];
}

export const totemParts: readonly TotemPartKind[] = frozen(
  partRows.map(([id, slot, cls, kind, min, max]) => ({ id, slot, cls, kind, min, max })),
);

const partById = new Map(totemParts.map((kind) => [kind.id, kind]));

const partsBySlot = new Map(
  totemSlots.map((slot) => [slot, totemParts.filter((kind) => kind.slot === slot)]),
);

export function totemPartById(id: string): TotemPartKind | undefined {
  return partById.get(id);
}

export function totemPartsOfSlot(slot: TotemSlot): readonly TotemPartKind[] {
  return partsBySlot.get(slot) ?? [];
}

// Rolling

export const mostRerolls = 3;

export function rarityIndex(rarity: TotemRarity): number {
  return totemRarities.indexOf(rarity);
}

/** What a part of this kind can roll, in percent. */
export function partRange(kind: TotemPartKind, rarity: TotemRarity): { min: number; max: number } {
  return { min: kind.min, max: Math.max(kind.min + 1, Math.round(kind.max * rarityTable[rarity].spread)) };
}

export function drawRarity(rng: SeededRandom): TotemRarity {
  let left = rng.int(100);
  for (const rarity of totemRarities) {
    left -= rarityTable[rarity].weight;
    if (left < 0) return rarity;
  }
  return 'common';
}

/** Three draws: the rarity, the kind, the percent. */
export function rollTotemPart(slot: TotemSlot, rng: SeededRandom): TotemRollPart {
  const rarity = drawRarity(rng);
  const kind = rng.pick(totemPartsOfSlot(slot));
  if (!kind) throw new Error(`no totem has a slot "${slot}"`);
  const { min, max } = partRange(kind, rarity);
  return { part: kind.id, rarity, pct: rng.range(min, max) };
}

export function rollTotem(rng: SeededRandom, id: string): TotemRoll {
  return { id, parts: totemSlots.map((slot) => rollTotemPart(slot, rng)), rerolls: 0 };
}

/** The part of one slot rolled anew, class and all; a totem that has had its rerolls stays as it is. */
export function rerollTotemSlot(roll: TotemRoll, slot: TotemSlot, rng: SeededRandom): TotemRoll {
  if (roll.rerolls >= mostRerolls) return roll;
  const fresh = rollTotemPart(slot, rng);
  const parts = roll.parts.map((part) => (standsIn(part, slot) ? fresh : part));
  return { ...roll, parts, rerolls: roll.rerolls + 1 };
}

/** The percent of one slot raised by bought points, as far as the part's rarity allows. */
export function applyBumps(roll: TotemRoll, slot: TotemSlot, points: number): TotemRoll {
  if (points <= 0) return roll;
  const parts = roll.parts.map((part) => {
    const kind = totemPartById(part.part);
    if (kind?.slot !== slot) return part;
    return { ...part, pct: Math.min(partRange(kind, part.rarity).max, part.pct + Math.floor(points)) };
  });
  return { ...roll, parts };
}

/** A generator's seed from a stone's: the two halves of its 64 bits laid over each other. */
export function foldSeed(seed: string): number {
  if (!/^-?\d+$/.test(seed)) throw new Error(`not a stone's seed: "${seed}"`);
  const bits = BigInt.asUintN(64, BigInt(seed));
  return Number((bits >> 32n) ^ (bits & 0xffffffffn));
}

export function rollFromRecord(record: StoneRecord): TotemRoll {
  let roll = rollTotem(new SeededRandom(foldSeed(record.seed)), record.id);
  for (const { slot, seed } of record.rerolls) {
    roll = rerollTotemSlot(roll, slot, new SeededRandom(foldSeed(seed)));
  }
  for (const slot of totemSlots) roll = applyBumps(roll, slot, record.bumps?.[slot] ?? 0);
  return roll;
}

/** The rarest of its parts. */
export function totemRarity(roll: Pick<TotemRoll, 'parts'>): TotemRarity {
  return totemRarities.findLast((rarity) => roll.parts.some((part) => part.rarity === rarity)) ?? 'common';
}

export function totemClasses(roll: Pick<TotemRoll, 'parts'>): CreatureClass[] {
  return roll.parts.flatMap((part) => totemPartById(part.part)?.cls ?? []);
}

function standsIn(part: TotemRollPart, slot: TotemSlot): boolean {
  return totemPartById(part.part)?.slot === slot;
}

// Prices in dust

export function rerollCost(rerolls: number): number {
  return 100 * 2 ** Math.min(rerolls, mostRerolls);
}

/** What a new player starts with: a first totem and one change of mind. */
export const startDust = 400 + rerollCost(0);

export const dismantleValues: Readonly<Record<TotemRarity, number>> = frozen({
  common: 30,
  rare: 60,
  epic: 80,
  legendary: 200,
});

export function dismantleValue(roll: Pick<TotemRoll, 'parts'>): number {
  return dismantleValues[totemRarity(roll)];
}

/** The next point on a part; the last ones cost the most. */
export function bumpPrice(kind: TotemPartKind, rarity: TotemRarity, pct: number): number {
  const { min, max } = partRange(kind, rarity);
  return pct >= max ? 0 : Math.ceil((20 * (max - min)) / (max - pct));
}

export function bumpCost(roll: Pick<TotemRoll, 'parts'>, slot: TotemSlot): number {
  const part = roll.parts.find((candidate) => standsIn(candidate, slot));
  const kind = part && totemPartById(part.part);
  return kind ? bumpPrice(kind, part.rarity, part.pct) : 0;
}

/** How many points the slot can still take. */
export function bumpRoom(roll: Pick<TotemRoll, 'parts'>, slot: TotemSlot): number {
  const part = roll.parts.find((candidate) => standsIn(candidate, slot));
  const kind = part && totemPartById(part.part);
  return kind ? Math.max(0, partRange(kind, part.rarity).max - part.pct) : 0;
}

// Standing in a fight

export function totemCost(roll: Pick<TotemRoll, 'parts'>): number {
  return 60 + 3 * roll.parts.reduce((sum, part) => sum + part.pct, 0);
}

/** Moonshards from `level` to the next. */
export function totemLevelCost(def: Pick<TotemDef, 'cost'>, level: number): number {
  return Math.round(def.cost * (0.9 + 0.55 * level * level));
}

export const totemLevelPct = 45;

export function totemLevelMultiplier(level: number): number {
  return (100 + totemLevelPct * (level - 1)) / 100;
}

const softCaps = new Map<string, { knee: number; room: number }>([
  ['rate', { knee: 40, room: 120 }],
  ['range', { knee: 40, room: 80 }],
  ['chill', { knee: 25, room: 50 }],
  ['expose', { knee: 30, room: 60 }],
  ['shroud', { knee: 30, room: 60 }],
  ['armor', { knee: 20, room: 40 }],
  ['weaken', { knee: 20, room: 40 }],
]);

/** What a sum of effects still gives: past the knee it bends, and never fills the room above it. */
export function softCap(kind: TotemEffectKind, pct: number): number {
  const cap = softCaps.get(kind);
  if (!cap || pct <= cap.knee) return pct;
  const over = pct - cap.knee;
  return cap.knee + Math.floor((over * cap.room) / (over + cap.room));
}

export type TotemBook = ReadonlyMap<string, TotemDef>;

export function totemBook(defs: readonly TotemDef[]): TotemBook {
  return new Map(defs.map((def) => [def.id, def]));
}

export function bookEntry(book: TotemBook | undefined, id: string): TotemDef | undefined {
  return book?.get(id);
}

/** Between two mendings of the crystal by totems. */
export const totemMendTicks = 50;

// Casts

export type HeadCastId = 'rampage' | 'bloom' | 'skyfall' | 'plague' | 'riptide' | 'savage';

export interface HeadCast {
  id: HeadCastId;
  /** The head part that brings it. */
  head: string;
  cooldown: number;
  /** How long it lasts, in ticks; 0 when it is over at once. */
  ticks: number;
  value: Readonly<Record<TotemRarity, number>>;
}

// oxfmt-ignore
const castRows = [
  // head part       cast       cooldown  ticks  common  rare  epic  legendary
  ['head-beast',   'rampage',       600,    80,     50,   70,   90,       120],
  ['head-plant',   'bloom',         900,     0,     10,   14,   18,        24],
  ['head-bird',    'skyfall',       600,     0,    300,  400,  500,       600],
  ['head-bug',     'plague',        600,     0,    150,  200,  300,       400],
  ['head-aquatic', 'riptide',       750,   100,     40,   55,   70,        90],
  ['head-reptile', 'savage',        750,    60,     60,   80,  100,       130],
] as const;

export const headCasts: readonly HeadCast[] = frozen(
  castRows.map(([head, id, cooldown, ticks, common, rare, epic, legendary]) => ({
    id,
    head,
    cooldown,
    ticks,
    value: { common, rare, epic, legendary },
  })),
);

const castByHead = new Map(headCasts.map((cast) => [cast.head, cast]));

export interface RolledCast {
  ability: HeadCast;
  rarity: TotemRarity;
  value: number;
}

/** What a totem's cast is read from. Old recordings hold totems without parts, and parts without a rarity. */
interface CastSource {
  readonly parts?: readonly { readonly part: string; readonly rarity?: TotemRarity }[];
}

export function headCast({ parts = [] }: CastSource): RolledCast | undefined {
  const [head] = parts;
  const ability = head && castByHead.get(head.part);
  if (!ability) return undefined;
  const { rarity = 'common' } = head;
  return { ability, rarity, value: ability.value[rarity] };
}

/** Moonshards for one cast at this level. */
export function castCost(def: Pick<TotemDef, 'cost'>, level: number): number {
  return Math.max(1, Math.round((totemLevelCost(def, level) * 10) / 100));
}
