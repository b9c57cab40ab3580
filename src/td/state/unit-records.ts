// Who stands for the village: towers, the hero, totems, wards and helpers, and what lies on the field for them.
import type { BodyClass, BodyShape, CreatureClass, CreaturePart, Slot } from '../content/creature.ts';
import type { SummonId } from '../content/hero-perks.ts';
import type { TotemDef } from '../content/totems.ts';

/** Gear on a tower or the hero. The charms keep the order in which they were put on. */
export interface Worn {
  rune?: string;
  charms: Partial<Record<Slot, string>>;
}

export interface Tower {
  id: number;
  col: number;
  row: number;
  bodyClass: BodyClass;
  bodyShape: BodyShape;
  parts: readonly CreaturePart[];
  level: number;
  cooldown: number;
  /** Moonshards paid for it, the base of refunds. */
  spent: number;
  sleepTicks: number;
  /** Ticks until a fallen tower returns. */
  deadTicks: number;
  braceTicks: number;
  bracePct: number;
  moveRest: number;
  surgeTicks: number;
  surgeCd: number;
  frozenTicks: number;
  rootTicks: number;
  weakTicks: number;
  weakPct: number;
  /** Ticks in which no boss cast can mark it. */
  castSafe: number;
  locked: boolean;
  aim: number | undefined;
  worn: Worn | undefined;
}

type TowerStart = Pick<Tower, 'id' | 'col' | 'row' | 'bodyClass' | 'bodyShape' | 'parts'> & Partial<Tower>;

export function makeTower(start: TowerStart): Tower {
  return {
    id: start.id,
    col: start.col,
    row: start.row,
    bodyClass: start.bodyClass,
    bodyShape: start.bodyShape,
    parts: start.parts,
    level: start.level ?? 1,
    cooldown: start.cooldown ?? 0,
    spent: start.spent ?? 0,
    sleepTicks: start.sleepTicks ?? 0,
    deadTicks: start.deadTicks ?? 0,
    braceTicks: start.braceTicks ?? 0,
    bracePct: start.bracePct ?? 0,
    moveRest: start.moveRest ?? 0,
    surgeTicks: start.surgeTicks ?? 0,
    surgeCd: start.surgeCd ?? 0,
    frozenTicks: start.frozenTicks ?? 0,
    rootTicks: start.rootTicks ?? 0,
    weakTicks: start.weakTicks ?? 0,
    weakPct: start.weakPct ?? 0,
    castSafe: start.castSafe ?? 0,
    locked: start.locked ?? false,
    aim: start.aim,
    worn: start.worn,
  };
}

/** The creature the player walks over the field. It has no body shape: rules that ask for one see "normal". */
export interface Hero {
  bodyClass: BodyClass;
  parts: readonly CreaturePart[];
  /** Horn skill id. */
  ability: string;
  x: number;
  y: number;
  tx: number;
  ty: number;
  dx: number;
  dy: number;
  hp: number;
  maxHp: number;
  cooldown: number;
  energy: number;
  deadTicks: number;
  level: number;
  xp: number;
  swingTicks: number;
  guardTicks: number;
  thornTicks: number;
  freeSwings: number;
  tailCd: number;
  hornCd: number | undefined;
  revives: number | undefined;
  aim: number | undefined;
  worn: Worn | undefined;
}

export interface StandingTotem {
  slot: number;
  def: TotemDef;
  level: number;
  spent: number;
  castCd: number | undefined;
}

export type { SummonId };

export const wardKinds = ['anemone', 'cactus', 'leafbug', 'summon'] as const;
export type WardKind = (typeof wardKinds)[number];

/** A plant of a horn skill, or a summoned helper (kind "summon", with the fields from `summon` on). */
export interface Ward {
  id: number;
  kind: WardKind;
  x: number;
  y: number;
  ticks: number;
  /** Added to x every tick. */
  walk: number;
  cls: CreatureClass;
  damage: number | undefined;
  summon: SummonId | undefined;
  lane: number | undefined;
  hp: number | undefined;
  maxHp: number | undefined;
  cooldown: number | undefined;
  /** Ticks to the next swing. */
  cd: number | undefined;
  range: number | undefined;
}

type WardStart = Pick<Ward, 'id' | 'kind' | 'x' | 'y' | 'ticks' | 'cls'> & Partial<Ward>;

export function makeWard(start: WardStart): Ward {
  return {
    id: start.id,
    kind: start.kind,
    x: start.x,
    y: start.y,
    ticks: start.ticks,
    walk: start.walk ?? 0,
    cls: start.cls,
    damage: start.damage,
    summon: start.summon,
    lane: start.lane,
    hp: start.hp,
    maxHp: start.maxHp,
    cooldown: start.cooldown,
    cd: start.cd,
    range: start.range,
  };
}

export type DropKind = 'present' | 'rune' | 'gear' | 'candy' | 'item' | 'shards' | 'dew';

export interface Drop {
  id: number;
  kind: DropKind;
  x: number;
  y: number;
  /** For gear and items the place in their table, for runes the rune. */
  amount: number;
  ticks: number;
  life: number;
}

/** He fetches what monsters drop on roads without a hero. */
export interface Orlen {
  x: number;
  y: number;
  /** The drop he is after, -1 for none. */
  target: number;
}

export interface Walker {
  id: number;
  kind: 'villager';
  /** Distance along the sortie path. */
  d: number;
  hp: number;
  maxHp: number;
  cooldown: number;
  ox: number;
  oy: number;
  cls: CreatureClass;
  dmg: number;
  poison: number;
  slow: number;
  stunPct: number;
  rootPct: number;
}
