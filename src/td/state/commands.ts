// What a player (or the other side of a duel) asks for, and what the rules report back.
//
// The types say what an honest client sends. A command may also come from a peer or a stored log, so whoever
// applies one still checks each field it reads.
import { commandPriority } from '../content/command-priority.ts';
import type { BodyClass, BodyShape, CreatureClass, CreaturePart, Slot } from '../content/creature.ts';
import type { MobUpKind, MobUpLevels } from '../content/den.ts';
import type {
  Aura,
  CastMark,
  DropKind,
  EliteBuff,
  OwedKind,
  SimState,
  SummonId,
  WardKind,
} from './records.ts';

interface Stand {
  col: number;
  row: number;
}

type None = Record<never, never>;

/** Fields of each kind of command besides `kind`, `tick`, `board` and `seq`. */
export interface CommandFields {
  place: Stand & {
    bodyClass: BodyClass;
    bodyShape?: BodyShape;
    parts: readonly CreaturePart[];
    level?: number;
  };
  move: Stand & { toCol: number; toRow: number };
  sell: Stand;
  upgrade: Stand;
  wake: Stand;
  surge: { tower: number };
  towerRevive: Stand;
  cleanse: Stand;
  crystal: { what: 'upgrade' | 'shield' | 'rapid' };
  bank: { what: 'deposit' | 'withdraw'; amount?: number };
  rush: None;
  mobUp: { stat: MobUpKind };

  hero: { x: number; y: number };
  heroDir: { dx: number; dy: number };
  attack: None;
  /** A tower, or the hero, goes for one monster; without `monster` it chooses for itself again. */
  aim: Partial<Stand> & { monster?: number; hero?: boolean };
  eat: None;
  revive: None;
  ability: None;
  tail: None;
  use: Partial<Stand> & { item: string; monster?: number; x?: number; lane?: number };
  /** Without `gear` the slot is emptied. */
  equip: Partial<Stand> & { hero?: boolean; slot: 'rune' | Slot; gear?: string };
  reforge: { gear: string };
  scrap: { gear: string };
  craft: { recipe: string };
  make: { house: number; resource: string };
  feast: None;
  rally: { d: number };
  rubble: { road: number; clear?: boolean };
  rockfall: None;
  treat: { what: 'oil' | 'lantern' | 'mend' | 'shards' };
  fetch: { drop: number };
  gift: { x: number; y: number };
  boon: None;
  totem: { totem: string; slot: number };
  totemUp: { slot: number };
  totemCast: { slot: number };
  totemSell: { slot: number };

  // Aimed at the other board: `board` suffers it, `from` pays.
  send: { from: number; monster: string; count: number; elite?: boolean; lane?: number };
  sleep: Stand & { from: number };
  hex: { from: number; slot: number; code: number[] };
  reap: Stand & { from: number };

  // Arrived from the other side of a networked duel.
  sendIn: { monster: string; count: number; up: MobUpLevels; lane?: number; elite?: boolean };
  sleepIn: Stand;
  hexIn: { slot: number; code: number[] };
  hexResult: { result: 'none' | 'miss' | 'hit' };
  reapIn: Stand;
  refund: { what: 'sleep' };
  shardsIn: { why: OwedKind; n: number; what: number };
  aura: Aura;
  hornIn: { wave: number; at?: number };
}

export type CommandKind = keyof CommandFields;

interface CommandHead {
  /** The tick at which it acts. */
  tick: number;
  board: number;
  /** The sender's running number, only on commands that came from the other side. */
  seq?: number;
}

export type CommandOf<K extends CommandKind> = CommandHead & { kind: K } & CommandFields[K];
export type Command = { [K in CommandKind]: CommandOf<K> }[CommandKind];

export type OutboundKind =
  | 'sendIn'
  | 'sleepIn'
  | 'hexIn'
  | 'hexResult'
  | 'reapIn'
  | 'refund'
  | 'shardsIn'
  | 'aura'
  | 'hornIn';

/** A command on its way to the other side; `tick` is 0 until the receiver stamps it. */
export type OutboundCommand = { [K in OutboundKind]: CommandOf<K> & { seq: number } }[OutboundKind];

interface Spot {
  x: number;
  lane: number;
}

/** Fields of each kind of event besides `kind` and `board`. */
export interface EventFields {
  ate: { hp: number };
  bagFull: { item: string };
  banked: { amount: number; bank: number };
  berry: { tree: number; berries: number };
  berryRipe: { tree: number };
  bombBlast: { bomb: number; x: number; lane: number; radius: number; hit: number[]; dealt: number[] };
  bombDropped: { monster: number; x: number; lane: number; ticks: number };
  boon: { granted: boolean; roll: number; hit: number; at: Spot[] };
  boss: { wave: number; slug: string };
  bossCast: {
    monster: number;
    cast: string;
    look: string;
    marks: CastMark[];
    torch: number | undefined;
    ticks: number;
  };
  bossCastBroken: { monster: number };
  bossCastHit: { monster: number; cast: string; look: string; hit: CastMark[]; torch: number | undefined };
  burst: { item: string; x: number; lane: number; radius: number; hit: number[] };
  cleansed: Stand & { tower: number; paid: number };
  crafted: { recipe: string; item?: string; stone?: string };
  crystalFired: { monster: number; x: number; damage: number; splash: number[] };
  crystalHit: { monster: number; hp: number; shielded: boolean };
  crystalLevel: { level: number };
  crystalRapid: None;
  crystalShield: None;
  dead: None;
  drop: { id: number; drop: DropKind; x: number; y: number; gear?: string; item?: string };
  dropGone: { id: number };
  eliteBroken: { monster: number };
  eliteCast: { monster: number; buff: EliteBuff; targets: number[] };
  eliteWind: { monster: number; buff: EliteBuff; ticks: number };
  equipped: { tower: number; slot: string; gear: string | undefined };
  escaped: { monster: number };
  exploded: { monster: number; x: number; damage: number; hp: number; shielded: boolean };
  feast: { hp: number };
  fetch: { drop: number };
  fired: {
    tower: number;
    monster: number;
    x: number;
    damage: number;
    crit: boolean;
    mouth: CreatureClass;
    splash: number[];
  };
  gatherStart: { tree: number };
  gatherStop: None;
  giftReady: None;
  harvest: { house: number; resource: string; amount: number };
  heroAbility: { ability: string; x: number; y: number };
  heroBitten: { monster: number; hp: number };
  heroBlasted: { monster: number; damage: number; hp: number };
  heroDied: { x: number; y: number };
  heroHit: { monster: number; damage: number; crit: boolean };
  heroLevel: { level: number };
  heroRespawn: None;
  heroRevived: { paid: number };
  heroSwing: None;
  hexMissed: { wait: number };
  hexed: { slot: number; from: number };
  hornAgreed: { wave: number; at: number };
  hornAsk: { wave: number };
  hornHeard: { wave: number };
  interest: { amount: number; bank: number };
  killed: {
    monster: number;
    slug: string;
    x: number;
    shards: number;
    boss: boolean;
    dust: number;
    sent: boolean;
  };
  levelled: Stand & { level: number };
  made: { house: number; resource: string };
  mobUp: { stat: MobUpKind; level: number };
  moved: { from: Stand; to: Stand; swapped: boolean };
  outbound: { cmd: OutboundCommand };
  pickup: { id: number; drop: DropKind; reward: DropKind; amount: number };
  placed: Stand;
  raided: { monster: number; shards: number };
  rally: { d: number };
  reforged: { gear: string; cost: number };
  refunded: { berries: number };
  rockfall: { monster: number; x: number; dealt: number };
  rubble: { road: number; clear: boolean; left?: boolean };
  rushed: { wave: number; shards: number };
  scrapped: { gear: string; shards: number };
  sent: { monster: string; count: number };
  shardsWon: { where: number; why: OwedKind; amount: number; what: number };
  slept: { tower: number; from: number };
  smashed: { road: number; monster: number };
  sold: { refund: number };
  soulsWon: { where: number; n: number; what: number };
  stoneCast: { slot: number; ability: string; value: number; hit: number; at: Spot[] };
  surge: Stand & { tower: number };
  surgeOver: { tower: number };
  tailCast: { tail: string; x: number; y: number };
  torchLit: { torch: number };
  totemLevel: { slot: number; level: number };
  totemPlaced: { slot: number; totem: string };
  totemSold: { slot: number; totem: string; refund: number };
  towerDied: Stand & { tower: number; ticks: number };
  towerRevived: Stand & { tower: number; paid: number };
  treat: { what: string; candy: number };
  used: Partial<Stand> & { item: string; monster?: number; x?: number; lane?: number };
  walkerBitten: { walker: number; monster: number; hp: number; damage: number };
  walkerFell: { walker: number };
  walkerHit: { walker: number; monster: number; damage: number };
  walkerOut: { walker: number };
  wardBitten: { ward: number; monster: number; hp: number; damage: number };
  wardFell: { ward: number };
  wardGone: { ward: number };
  wardHit: { ward: number; wardKind: WardKind; monster: number; damage: number; x: number; y: number };
  wardSwing: { ward: number; monster: number; damage: number };
  wardUp: {
    ward: number;
    wardKind: WardKind;
    x: number;
    y: number;
    ticks: number;
    summon?: SummonId;
    hp?: number;
  };
  wave: { wave: number };
  woke: { tower: number };
}

export type EventKind = keyof EventFields;
export type EventOf<K extends EventKind> = { kind: K; board: number } & EventFields[K];
export type SimEvent = { [K in EventKind]: EventOf<K> }[EventKind];

/** The order in which the commands of a match act: below 0 when `a` comes first. */
export function compareCommands(a: Command, b: Command): number {
  return (
    a.tick - b.tick ||
    a.board - b.board ||
    commandPriority(a.kind) - commandPriority(b.kind) ||
    numberOf(a, 'col') - numberOf(b, 'col') ||
    numberOf(a, 'row') - numberOf(b, 'row') ||
    compareTexts(itemOf(a), itemOf(b)) ||
    numberOf(a, 'x') - numberOf(b, 'x') ||
    numberOf(a, 'lane') - numberOf(b, 'lane') ||
    (a.kind === 'aim' && b.kind === 'aim' ? (a.monster ?? -1) - (b.monster ?? -1) : 0) ||
    (a.seq ?? -1) - (b.seq ?? -1)
  );
}

function numberOf(command: Command, field: 'col' | 'row' | 'x' | 'lane'): number {
  return (command as Partial<Record<typeof field, number>>)[field] ?? -1;
}

function itemOf(command: Command): string {
  const { item } = command as { item?: unknown };
  return item === undefined ? '' : String(item);
}

function compareTexts(a: string, b: string): number {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}

/** Queues a command for a later tick. False when its tick has passed or there is no such board. */
export function enqueue(state: SimState, command: Command): boolean {
  if (!Number.isInteger(command.tick) || command.tick <= state.tick) return false;
  if (state.boards[command.board] === undefined) return false;
  insertInOrder(state.pending, command);
  return true;
}

/**
 * Puts a command into its place in an ordered list: behind the last one that does not come after it, so that
 * equal ones act in the order they were queued. A list in the order in which it once acted stays as it is.
 */
export function insertInOrder(queue: Command[], command: Command): void {
  const at = placeInQueue(queue, command);
  if (at === queue.length) queue.push(command);
  else queue.splice(at, 0, command);
}

function placeInQueue(queue: readonly Command[], command: Command): number {
  const follows = (index: number): boolean => compareCommands(queue[index]!, command) > 0;
  let end = queue.length;
  if (end === 0 || !follows(end - 1)) return end;
  let start = 0;
  while (start < end) {
    const middle = (start + end) >> 1;
    if (follows(middle)) end = middle;
    else start = middle + 1;
  }
  return start;
}

/** Takes the reports since the last call; they are the caller's from then on. */
export function drainEvents(state: SimState): SimEvent[] {
  const { events } = state;
  state.events = [];
  return events;
}
