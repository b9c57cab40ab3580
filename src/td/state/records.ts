// The records a match is made of: plain data, whole numbers, no behaviour. Time is counted in ticks of
// 100 ms, health and damage in hundredths of a point, shares in percent.
//
// Every field exists from the start; one that is "not there yet" holds undefined, and whoever asks for its
// presence compares with undefined (an empty list is present).
import type {
  BodyClass,
  BodyShape,
  Creature,
  CreatureClass,
  CreaturePart,
  Slot,
} from '../content/creature.ts';
import { noMobUp, type MobUpLevels } from '../content/den.ts';
import type { Bag } from '../content/items.ts';
import type { MonsterDef, RaidKind } from '../content/monsters.ts';
import type { Omen } from '../content/omens.ts';
import type { TotemBook, TotemDef } from '../content/totems.ts';
import type { Stock } from '../content/village.ts';
import type { SeededRandom } from '../rng.ts';
import type { WalkArea } from '../rules/field.ts';
import type { Command, SimEvent } from './commands.ts';

// --- What a match is made from ---------------------------------------------------------------------------

export interface PlantedCreature {
  col: number;
  row: number;
  bodyClass: BodyClass;
  bodyShape?: BodyShape;
  parts: readonly CreaturePart[];
  level?: number;
  locked?: boolean;
}

export interface WaveBoss {
  wave: number;
  slug: string;
  pct?: number;
}

/** Lists are indexed by board. */
export interface SimOptions {
  boards: number;
  /** Ground id; also selects the road map of grounds that have one. */
  layout?: string;
  heroes?: readonly (Creature | null | undefined)[];
  rosters?: readonly (readonly Creature[] | null | undefined)[];
  crystalHp?: number;
  shards?: number;
  clockPct?: number;
  night?: boolean;
  event?: 'hollow';
  talents?: readonly (Readonly<Record<string, number>> | null | undefined)[];
  week?: number;
  afflictionIds?: readonly string[];
  titles?: readonly (string | null | undefined)[];
  items?: readonly (Bag | null | undefined)[];
  gems?: readonly (readonly unknown[] | null | undefined)[];
  gemTotems?: readonly (readonly string[] | null | undefined)[];
  planted?: readonly PlantedCreature[];
  stones?: readonly (readonly TotemDef[])[];
  /** A networked duel simulates and hashes this board alone. */
  only?: number;
  lastWave?: number;
  lastBoss?: string;
  lastBossPct?: number;
  lastEscort?: { slug: string; pct?: number };
  waveBosses?: readonly WaveBoss[];
  hpFloor?: number;
  hpLead?: number;
  crowdPct?: number;
  zekMobs?: number;
  mobPacePct?: number;
  gearGift?: { wave: number; gear: string };
  bossCasts?: boolean;
  noHorns?: boolean;
}

export interface SimState {
  seed: number;
  tick: number;
  boards: Board[];
  /** The totems each side may stand, always two. */
  books: readonly TotemBook[];
  /** Commands for later ticks, in the order in which they will act. */
  pending: Command[];
  /** Every command that came due, applied or refused. */
  log: Command[];
  events: SimEvent[];
  /** The walk area of this match; `step` puts it in force while it runs. Never hashed. */
  area: WalkArea;
  only: number | undefined;
  lastWave: number | undefined;
  lastBoss: string | undefined;
  lastBossPct: number | undefined;
  lastEscort: { slug: string; pct?: number } | undefined;
  waveBosses: WaveBoss[] | undefined;
  hpFloor: number | undefined;
  hpLead: number | undefined;
  crowdPct: number | undefined;
  zekMobs: number | undefined;
  mobPacePct: number | undefined;
  clockPct: number | undefined;
  gearGift: { wave: number; gear: string; given?: boolean } | undefined;
  bossCasts: true | undefined;
  noHorns: true | undefined;
}

// --- One side --------------------------------------------------------------------------------------------

export interface Aura {
  ferocity: number;
  shroud: number;
  armor: number;
  den: MobUpLevels;
  shapes: { hp: number; bite: number };
}

export function noAura(): Aura {
  return { ferocity: 0, shroud: 0, armor: 0, den: noMobUp(), shapes: { hp: 0, bite: 0 } };
}

export type OwedKind = 'hex' | 'bite' | 'sleep' | 'soul';

/** What one side owes the other: how often, and the last cause. */
export type Owed = Record<OwedKind, { n: number; what: number }>;

export interface ZekRecord {
  spawned: number;
  killed: number;
  escaped: number;
  waves: number[];
  fell: number[];
}

export interface Bomb {
  id: number;
  x: number;
  lane: number;
  ticks: number;
}

export interface Board {
  id: number;
  rng: SeededRandom;
  layout: string;
  roster: readonly Creature[] | undefined;
  talents: Readonly<Record<string, number>>;
  week: number;
  afflictions: readonly Omen[];
  title: string | undefined;
  feats: Feats;
  /** The last id given to a tower, monster, ward, walker or drop is one below this. */
  nextId: number;

  crystalHp: number;
  crystalLevel: number;
  crystalCooldown: number;
  shieldTicks: number;
  shieldCd: number;
  rapidTicks: number;
  rapidCd: number;
  /** Damage that the crystal's ward still soaks. */
  absorb: number;
  /** Healing by creatures that the crystal may still take. */
  mendBank: number;
  burns: { amount: number; ticks: number }[];
  /** The tick at which the crystal fell. */
  deadAt: number | null;

  moonshards: number;
  dust: number;
  bank: number;
  /** The lowest balance since the wave began; interest is paid on it. */
  bankLow: number;
  bankPaid: number;
  kills: number;
  classXp: Partial<Record<CreatureClass, number>>;
  mobXp: number;
  gear: Record<string, number>;
  items: Bag;
  itemsUsed: Record<string, number>;
  itemsFound: Record<string, number>;
  gems: number[] | undefined;
  gemTotems: string[] | undefined;

  wave: number;
  /** Monsters still waiting to come onto the field. */
  pending: Spawn[];
  /** The highest wave wholly cleared. */
  held: number;
  /** Ticks to the next spawn. */
  timer: number;
  /** Ticks to the next wave. */
  waveTimer: number;
  hornCd: number;
  hornAsk: number;
  hornHeard: number;
  hornAt: number;
  mobUp: MobUpLevels;
  monsters: Monster[];
  bombs: Bomb[] | undefined;
  zek: ZekRecord | undefined;

  towers: Tower[];
  wards: Ward[];
  summonCd: { summon: string; ticks: number }[];
  hero: Hero | undefined;
  orlen: Orlen | undefined;

  drops: Drop[];
  trees: { ripe: number; timer: number }[];
  berries: number;
  gather: { tree: number; left: number } | null;
  gifts: number;
  giftTimer: number;
  /** Roads closed by rubble, ascending. */
  shut: number[] | undefined;
  rally: number | undefined;
  rockfalls: number | undefined;

  stock: Stock;
  houseTimers: number[];
  houseWorker: number[];
  houseTrain: number[];
  houseMakes: string[];
  walkers: Walker[];
  forged: TotemDef[];

  torchR: number[] | undefined;
  event: 'hollow' | undefined;
  candy: number | undefined;
  flameLife: number[] | undefined;
  lantern: boolean | undefined;

  totems: StandingTotem[];
  totemPaid: string[];
  totemRest: Record<string, number>;

  drumTicks: number;
  drumPct: number;
  rampageTicks: number;
  rampagePct: number;
  riptideTicks: number;
  riptidePct: number;
  savageTicks: number;
  savagePts: number;
  hexCd: number;
  boonCd: number;

  hexCode: number[];
  hexGen: number;
  runes: number[];
  hexTryAt: number;
  hexMisses: number;
  hexPending: boolean;
  outSeq: number;
  /** The last aura received from the other side, and the last one sent to it. */
  aura: Aura;
  auraSent: Aura;
  owed: Owed;
  souls: number;
}

/** Counters that deeds and missions read. */
export interface Feats {
  maxTowerLevel: number;
  towersPlaced: number;
  /** Classes placed, one bit each in the order of `classes`. */
  classes: number;
  totemsStood: number;
  heroDeaths: number;
  heroLevel: number;
  abilitiesCast: number;
  berriesEaten: number;
  bossesFelled: number;
  sold: number;
  rushed: number;
  crystalHits: number;
  crystalLevel: number;
  shardsEarned: number;
  shardsPeak: number;
  presentsTaken: number;
}

export function makeFeats(): Feats {
  return {
    maxTowerLevel: 1,
    towersPlaced: 0,
    classes: 0,
    totemsStood: 0,
    heroDeaths: 0,
    heroLevel: 1,
    abilitiesCast: 0,
    berriesEaten: 0,
    bossesFelled: 0,
    sold: 0,
    rushed: 0,
    crystalHits: 0,
    crystalLevel: 1,
    shardsEarned: 0,
    shardsPeak: 0,
    presentsTaken: 0,
  };
}

// --- Who stands for the village --------------------------------------------------------------------------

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

export type SummonId = 'clover' | 'trunk' | 'mushroom' | 'orlen' | 'littlerobin';
export type WardKind = 'anemone' | 'cactus' | 'leafbug' | 'summon';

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

// --- The horde -------------------------------------------------------------------------------------------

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

export function towerAt(board: Board, col: number, row: number): Tower | undefined {
  return board.towers.find((tower) => tower.col === col && tower.row === row);
}
