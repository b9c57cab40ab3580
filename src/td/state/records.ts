// The records a match is made of: plain data, whole numbers, no behaviour. Time is counted in ticks of
// 100 ms, health and damage in hundredths of a point, shares in percent.
//
// Every field exists from the start; one that is "not there yet" holds undefined, and whoever asks for its
// presence compares with undefined (an empty list is present).
//
// A match and its boards stand here; those who stand on a board have files of their own.
import type { BodyClass, BodyShape, Creature, CreatureClass, CreaturePart } from '../content/creature.ts';
import type { RunFeats } from '../content/deeds.ts';
import { noMobUp, type MobUpLevels } from '../content/den.ts';
import type { Bag } from '../content/items.ts';
import type { Omen } from '../content/omens.ts';
import type { TotemBook, TotemDef } from '../content/totems.ts';
import type { Stock } from '../content/village.ts';
import type { SeededRandom } from '../rng.ts';
import type { WalkArea } from '../rules/ground/field.ts';
import type { Command } from './commands.ts';
import type { SimEvent } from './events.ts';
import type { Monster, Spawn } from './horde-records.ts';
import type { Drop, Hero, Orlen, StandingTotem, Tower, Walker, Ward } from './unit-records.ts';

export * from './horde-records.ts';
export * from './unit-records.ts';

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
export interface Feats extends RunFeats {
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

/** Those that have not fallen. */
export function standingTowers(board: Board): Tower[] {
  return board.towers.filter((tower) => tower.deadTicks <= 0);
}

export function towerAt(board: Board, col: number, row: number): Tower | undefined {
  return board.towers.find((tower) => tower.col === col && tower.row === row);
}
