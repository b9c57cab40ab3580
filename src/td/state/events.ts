// What the rules report of each tick, for the screen to show and to sound.
import type { CreatureClass } from '../content/creature.ts';
import type { MobUpKind } from '../content/den.ts';
import type { StandPlace } from '../content/road-maps.ts';
import type { None, OutboundCommand } from './commands.ts';
import type { CastMark, DropKind, EliteBuff, OwedKind, SimState, SummonId, WardKind } from './records.ts';

/**
 * A place on the road as the event lists `at` give it: how far along, and in which lane.
 */
interface Spot {
  x: number;
  lane: number;
}

/** Who stood beside the target, and what each of them took. */
interface Splash {
  /**
   * Numbers stand for the monsters, as in the `monster` fields, so an event holds no reference to
   * a live record.
   */
  splash: number[];
  dealt: number[];
}

/** Fields of each kind of event besides `kind` and `board`. */
export interface EventFields {
  /**
   * The key of an entry becomes the event's `kind`, and the types below are derived from it, so a
   * new event needs nothing but an entry here.
   */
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
    /**
     * Written as a union with undefined and not with `?`, so whoever reports a cast has to name
     * the torch, even if there is none.
     */
    torch: number | undefined;
    ticks: number;
  };
  bossCastBroken: { monster: number };
  bossCastHit: { monster: number; cast: string; look: string; hit: CastMark[]; torch: number | undefined };
  burst: { item: string; x: number; lane: number; radius: number; hit: number[] };
  /**
   * The fields of the stand lie directly on the event beside `tower`, not in an object of their
   * own.
   */
  cleansed: StandPlace & { tower: number; paid: number };
  /**
   * The type does not tie the two optional fields together, so a reader has to check which of item
   * and stone is there.
   */
  crafted: { recipe: string; item?: string; stone?: string };
  crystalFired: { monster: number; x: number; damage: number } & Splash;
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
  } & Splash;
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
  levelled: StandPlace & { level: number };
  made: { house: number; resource: string };
  mobUp: { stat: MobUpKind; level: number };
  /**
   * Two places have the same field names, so here they are nested under `from` and `to` instead of
   * being merged into the event.
   */
  moved: { from: StandPlace; to: StandPlace; swapped: boolean };
  outbound: { cmd: OutboundCommand };
  /**
   * What lay on the ground and what it gave are separate fields and may differ.
   */
  pickup: { id: number; drop: DropKind; reward: DropKind; amount: number };
  placed: StandPlace;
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
  surge: StandPlace & { tower: number };
  surgeOver: { tower: number };
  tailCast: { tail: string; x: number; y: number };
  torchLit: { torch: number };
  totemLevel: { slot: number; level: number };
  totemPlaced: { slot: number; totem: string };
  totemSold: { slot: number; totem: string; refund: number };
  towerDied: StandPlace & { tower: number; ticks: number };
  towerRevived: StandPlace & { tower: number; paid: number };
  treat: { what: string; candy: number };
  /**
   * Only `item` is certain. Stand, monster and road position are each optional, so check for them
   * before use.
   */
  used: Partial<StandPlace> & { item: string; monster?: number; x?: number; lane?: number };
  walkerBitten: { walker: number; monster: number; hp: number; damage: number };
  walkerFell: { walker: number };
  walkerHit: { walker: number; monster: number; damage: number };
  walkerOut: { walker: number };
  wardBitten: { ward: number; monster: number; hp: number; damage: number };
  wardFell: { ward: number };
  wardGone: { ward: number };
  /**
   * Named `wardKind` because `kind` is already the name of the event itself; a second `kind` here
   * would clash with it in `EventOf`. The same holds for `board`.
   */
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

/**
 * Taken from the keys above, so the list of kinds cannot drift from their fields.
 */
export type EventKind = keyof EventFields;
/**
 * For one kind this joins the common fields with its own: `EventOf<'banked'>` has kind 'banked',
 * board, amount and bank. Given a union of kinds it would no longer pair each kind with its own
 * fields.
 */
export type EventOf<K extends EventKind> = { kind: K; board: number } & EventFields[K];
/**
 * Builds one type for each kind and then takes the union of them, so that a check of `kind`
 * narrows an event to the right fields. `EventOf<EventKind>` would let any kind stand beside any
 * fields.
 */
export type SimEvent = { [K in EventKind]: EventOf<K> }[EventKind];

/** Takes the reports since the last call; they are the caller's from then on. */
export function drainEvents(state: SimState): SimEvent[] {
  const { events } = state;
  // A new array replaces the old one instead of the old one being emptied, since the caller now
  // holds the old one. Code that kept a reference to `state.events` across this call would add to
  // the drained list, so read it from the state each time.
  state.events = [];
  return events;
}
