// What creatures wear: one rune for the body, a charm for each part. Drops name gear by its place in the table.
import { classes, type CreatureClass } from './creature.ts';
import { frozen } from './frozen.ts';

/**
 * The order here is the order of the three entries that `inEveryRarity` makes for each kind and
 * class. Drops name gear by its place in the table, so swapping two rarities or adding one in
 * front would turn existing drops into other gear.
 */
export const gearRarities = ['rare', 'epic', 'mystic'] as const;
export type GearRarity = (typeof gearRarities)[number];

export type GearKind = 'rune' | 'charm';

export interface GearStats {
  dmgPct: number;
  critPts: number;
  speedPct: number;
  rangePct: number;
  hpPct: number;
}

export interface GearDef extends GearStats {
  id: string;
  kind: GearKind;
  cls: CreatureClass | 'neutral';
  rarity: GearRarity;
  /** From 1 to 5 on reforged copies, 0 in the table. */
  stars: number;
  /** Whoever wears it goes for elite monsters first. */
  focus?: 'elite';
  /** Its own picture, where kind and class do not give one. */
  art?: string;
}

/** The base of the price for reforging, in moonshards. */
export const gearValue = frozen({ rare: 40, epic: 80, mystic: 140 });

/**
 * `gearById` refuses more stars than this. With one percent a star, a mystic class rune goes from
 * 22 to at most 27.
 */
export const mostStars = 5;
export const starDamagePct = 1;

type StatsByRarity = Record<GearRarity, GearStats>;

const classRuneStats: StatsByRarity = {
  rare: gearStats({ dmgPct: 8 }),
  epic: gearStats({ dmgPct: 14, speedPct: 6 }),
  mystic: gearStats({ dmgPct: 22, speedPct: 10 }),
};

const classCharmStats: StatsByRarity = {
  rare: gearStats({ dmgPct: 3, critPts: 2 }),
  epic: gearStats({ dmgPct: 5, critPts: 3, rangePct: 2 }),
  mystic: gearStats({ dmgPct: 8, critPts: 5, rangePct: 3 }),
};

const neutralRuneStats: StatsByRarity = {
  rare: gearStats({ dmgPct: 5, hpPct: 5 }),
  epic: gearStats({ dmgPct: 9, speedPct: 3, hpPct: 8 }),
  mystic: gearStats({ dmgPct: 14, speedPct: 5, hpPct: 12 }),
};

const neutralCharmStats: StatsByRarity = {
  rare: gearStats({ dmgPct: 2, critPts: 1, hpPct: 2 }),
  epic: gearStats({ dmgPct: 3, critPts: 2, rangePct: 1, hpPct: 3 }),
  mystic: gearStats({ dmgPct: 5, critPts: 3, rangePct: 2, hpPct: 5 }),
};

/**
 * Half the damage of a class rune in each rarity (4 against 8, 7 against 14, 11 against 22), worn
 * by any class and paired with the `focus` that the table adds.
 */
const hunterRuneStats: StatsByRarity = {
  rare: gearStats({ dmgPct: 4 }),
  epic: gearStats({ dmgPct: 7, speedPct: 2 }),
  mystic: gearStats({ dmgPct: 11, speedPct: 4 }),
};

/**
 * New gear belongs at the end, because an entry put in earlier shifts the place of everything
 * after it. The hunter runes start out as neutral runes and need their own id: with the generated
 * one, such as "rune-neutral-rare", they would replace the plain neutral runes in `gearByPlainId`.
 */
export const gear: readonly GearDef[] = frozen([
  ...classes.flatMap((cls) => inEveryRarity('rune', cls, classRuneStats)),
  ...classes.flatMap((cls) => inEveryRarity('charm', cls, classCharmStats)),
  ...inEveryRarity('rune', 'neutral', neutralRuneStats),
  ...inEveryRarity('charm', 'neutral', neutralCharmStats),
  ...inEveryRarity('rune', 'neutral', hunterRuneStats).map((rune): GearDef => ({
    ...rune,
    id: `rune-hunter-${rune.rarity}`,
    focus: 'elite',
    art: 'rune_hunter',
  })),
]);

const gearByPlainId = new Map(gear.map((def) => [def.id, def]));

/** Takes "rune-beast-rare" as well as "rune-beast-rare*3"; every star adds damage. */
export function gearById(id: string): GearDef | undefined {
  const baseId = gearBaseId(id);
  const def = gearByPlainId.get(baseId);
  // A plain id gives the table's own entry, which callers share and must not write to; a starred
  // id gives a fresh copy further down.
  if (!def || id === baseId) return def;
  const stars = Number(id.slice(baseId.length + 1));
  // Writing the id anew and comparing leaves one spelling for each reforged copy:
  // "rune-beast-rare*03" reads as 3 stars but is written "*3", so it is refused. For "*3" itself
  // the damage is 8 + 3 = 11.
  if (stars < 1 || stars > mostStars || gearIdWithStars(baseId, stars) !== id) return undefined;
  return { ...def, id, stars, dmgPct: def.dmgPct + stars * starDamagePct };
}

export function gearBaseId(id: string): string {
  return id.replace(/\*\d+$/, '');
}

/**
 * Expects a plain id. One that already has stars would get a second suffix, which `gearById` does
 * not find.
 */
export function gearIdWithStars(id: string, stars: number): string {
  return stars > 0 ? `${id}*${stars}` : id;
}

export function gearFits(def: Pick<GearDef, 'cls'>, cls: CreatureClass): boolean {
  return def.cls === 'neutral' || def.cls === cls;
}

/**
 * Goes through `gearById`, so reforged hunter runes count too, while an unknown id simply gives
 * false.
 */
export function hasHunterRune(worn: { rune?: string }): boolean {
  return worn.rune !== undefined && gearById(worn.rune)?.focus === 'elite';
}

export function gearStats(stats: Partial<GearStats>): GearStats {
  return { dmgPct: 0, critPts: 0, speedPct: 0, rangePct: 0, hpPct: 0, ...stats };
}

function inEveryRarity(kind: GearKind, cls: GearDef['cls'], stats: StatsByRarity): GearDef[] {
  return gearRarities.map((rarity) => ({
    id: `${kind}-${cls}-${rarity}`,
    kind,
    cls,
    rarity,
    stars: 0,
    ...stats[rarity],
  }));
}
