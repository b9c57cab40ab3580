// What a player, or the other side of a duel, asks for. How each kind is carried out stands in `rules/orders`.
//
// The types say what an honest client sends. A command may also come from a peer or a stored log, so whoever
// applies one still checks each field it reads.
import type { BodyClass, BodyShape, CreaturePart, Slot } from '../content/creature.ts';
import type { MobUpKind, MobUpLevels } from '../content/den.ts';
import type { StandPlace } from '../content/road-maps.ts';
import type { Aura, OwedKind } from './records.ts';

/** A kind without fields of its own. */
export type None = Record<never, never>;

/** Fields of each kind of command besides `kind`, `tick`, `board` and `seq`. */
export interface CommandFields {
  place: StandPlace & {
    bodyClass: BodyClass;
    bodyShape?: BodyShape;
    parts: readonly CreaturePart[];
    level?: number;
  };
  move: StandPlace & { toCol: number; toRow: number };
  sell: StandPlace;
  upgrade: StandPlace;
  wake: StandPlace;
  surge: { tower: number };
  towerRevive: StandPlace;
  cleanse: StandPlace;
  crystal: { what: 'upgrade' | 'shield' | 'rapid' };
  bank: { what: 'deposit' | 'withdraw'; amount?: number };
  rush: None;
  mobUp: { stat: MobUpKind };

  hero: { x: number; y: number };
  heroDir: { dx: number; dy: number };
  attack: None;
  /** A tower, or the hero, goes for one monster; without `monster` it chooses for itself again. */
  aim: Partial<StandPlace> & { monster?: number; hero?: boolean };
  eat: None;
  revive: None;
  ability: None;
  tail: None;
  use: Partial<StandPlace> & { item: string; monster?: number; x?: number; lane?: number };
  /** Without `gear` the slot is emptied. */
  equip: Partial<StandPlace> & { hero?: boolean; slot: 'rune' | Slot; gear?: string };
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
  sleep: StandPlace & { from: number };
  hex: { from: number; slot: number; code: number[] };
  reap: StandPlace & { from: number };

  // Arrived from the other side of a networked duel.
  sendIn: { monster: string; count: number; up: MobUpLevels; lane?: number; elite?: boolean };
  sleepIn: StandPlace;
  hexIn: { slot: number; code: number[] };
  hexResult: { result: 'none' | 'miss' | 'hit' };
  reapIn: StandPlace;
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

type CrossBoardKind = 'send' | 'sleep' | 'hex' | 'reap';
const crossBoardKinds: ReadonlySet<string> = new Set<CrossBoardKind>(['send', 'sleep', 'hex', 'reap']);

/** Whether a player aims this command at the other board of a duel. */
export function isCrossBoard(command: Command): command is Extract<Command, { kind: CrossBoardKind }> {
  return crossBoardKinds.has(command.kind);
}
