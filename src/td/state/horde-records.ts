// The horde: monsters on the field and those still to come, with what befalls them.
import type { CreatureClass } from '../content/creature.ts';
import type { MobUpLevels } from '../content/den.ts';
import type { MonsterDef, RaidKind } from '../content/monsters.ts';

export const eliteBuffKinds = ['haste', 'fury', 'bulwark', 'mend', 'vigor', 'ward'] as const;
export type EliteBuff = (typeof eliteBuffKinds)[number];
export type Buffs = Partial<Record<EliteBuff, number>>;

export type RaidPowers = Partial<Record<RaidKind, number>>;

/** A monster that waits to come onto the field. */
export interface Spawn {
  def: MonsterDef;
  hp: number;
  wave?: number;
  elite?: EliteBuff;
  boss?: boolean;
  bomber?: boolean;
  runner?: boolean;
  zek?: boolean;
  zekIdx?: number;
  /** A fixed lane or road. */
  lane?: number;
  /** Comes because another road is closed; stays away when its own road is. */
  surge?: boolean;
  sent?: boolean;
  up?: MobUpLevels;
}

/** One dose of poison or slow. */
export interface Stack {
  amount: number;
  ticks: number;
  cls: CreatureClass | undefined;
}

export interface CastMark {
  tower: number;
  col: number;
  row: number;
}

/** A boss cast under way; `i` is its place in the list of its kind. */
export interface Casting {
  i: number;
  ticks: number;
  marks: CastMark[];
  torch: number | undefined;
}

export interface Monster {
  id: number;
  def: MonsterDef;
  wave: number | undefined;
  /** The lane of the plain field, or the road. */
  lane: number;
  x: number;
  /** Hundredths of a step carried over. */
  subX: number;
  hp: number;
  maxHp: number;
  cooldown: number;
  boss: boolean;
  sent: boolean;
  bomber: boolean;
  runner: boolean;
  zek: boolean;
  zekIdx: number | undefined;
  zekTicks: number | undefined;
  up: MobUpLevels | undefined;
  pow: RaidPowers | undefined;
  bitePct: number;
  resist: number;
  armorPct: number;
  poison: Stack[];
  slow: Stack[];
  stunTicks: number;
  /** Ticks for which it is rooted. */
  paralyzeTicks: number;
  /** Ticks in which neither stun nor root can land. */
  respite: number;
  sleepTicks: number;
  fearTicks: number;
  fearDrift: number;
  markPct: number;
  markTicks: number;
  stripPct: number;
  stripTicks: number;
  /** Health below which nothing but the rockfall brings it. */
  wardHp: number | undefined;
  /** Damage taken by class, for class experience. */
  dmgBy: Partial<Record<CreatureClass, number>> | undefined;
  paidBites: number;
  elite: EliteBuff | undefined;
  eliteCd: number;
  eliteWind: number | undefined;
  buffs: Buffs | undefined;
  vigored: boolean;
  castCd: number[] | undefined;
  casting: Casting | undefined;
  /** Left the field without a reward. */
  gone: boolean;
  /** Has already dropped its bomb. */
  blasted: boolean;
}

type MonsterStart = Pick<Monster, 'id' | 'def' | 'lane' | 'x' | 'hp'> & Partial<Monster>;

export function makeMonster(start: MonsterStart): Monster {
  return {
    id: start.id,
    def: start.def,
    wave: start.wave,
    lane: start.lane,
    x: start.x,
    subX: start.subX ?? 0,
    hp: start.hp,
    maxHp: start.maxHp ?? start.hp,
    cooldown: start.cooldown ?? 0,
    boss: start.boss ?? false,
    sent: start.sent ?? false,
    bomber: start.bomber ?? false,
    runner: start.runner ?? false,
    zek: start.zek ?? false,
    zekIdx: start.zekIdx,
    zekTicks: start.zekTicks,
    up: start.up,
    pow: start.pow,
    bitePct: start.bitePct ?? 0,
    resist: start.resist ?? 0,
    armorPct: start.armorPct ?? 0,
    poison: start.poison ?? [],
    slow: start.slow ?? [],
    stunTicks: start.stunTicks ?? 0,
    paralyzeTicks: start.paralyzeTicks ?? 0,
    respite: start.respite ?? 0,
    sleepTicks: start.sleepTicks ?? 0,
    fearTicks: start.fearTicks ?? 0,
    fearDrift: start.fearDrift ?? 0,
    markPct: start.markPct ?? 0,
    markTicks: start.markTicks ?? 0,
    stripPct: start.stripPct ?? 0,
    stripTicks: start.stripTicks ?? 0,
    wardHp: start.wardHp,
    dmgBy: start.dmgBy,
    paidBites: start.paidBites ?? 0,
    elite: start.elite,
    eliteCd: start.eliteCd ?? 0,
    eliteWind: start.eliteWind,
    buffs: start.buffs,
    vigored: start.vigored ?? false,
    castCd: start.castCd,
    casting: start.casting,
    gone: start.gone ?? false,
    blasted: start.blasted ?? false,
  };
}
