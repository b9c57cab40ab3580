// The records that travel between the game and its server, as the game reads them. Amounts of tokens are whole numbers
// of the smallest unit, written as decimal text.
import type { CreatureClass, CreatureRecord, RosterRecord } from '../td/content/creature.ts';
import type { StoneRecord, TotemSlot } from '../td/content/totems.ts';
import type { Checkpoint } from '../td/replay/check.ts';
import type { Command } from '../td/state/commands.ts';
import type { AccountProfile } from './wallet-types.ts';

// Who plays

/** What the player is signed in as. */
export interface Session {
  mode: 'guest' | 'wallet';
  /** In lower case; with `mode` "wallet" always there. */
  address?: string;
  via?: SignInRoute;
  /** Creatures that the wallet owns, and those lent to it. */
  ombrels?: readonly OwnedOmbrel[];
  delegated?: readonly OwnedOmbrel[];
  /** The two lists could not be read to the end. */
  incomplete?: boolean;
  profile?: AccountProfile;
}

export type SignInRoute = 'selka-wallet' | 'selka-account';

export interface OwnedOmbrel {
  id: number;
}

export interface PlayerRecord {
  id: string;
  display_name: string;
  created_at: string;
}

export interface PlayerSummary {
  player: PlayerRecord;
  best_wave?: number;
  runs_played?: number;
  rating?: number;
  pvp_wins?: number;
  pvp_losses?: number;
  coliseum_best_wave?: number;
  coliseum_runs?: number;
  coliseum_rating?: number;
  coliseum_wins?: number;
  coliseum_losses?: number;
  open_run?: RunRecord | null;
  open_match?: MatchRecord | null;
  tutorial_done?: boolean;
  has_watch?: boolean;
  has_totems?: boolean;
}

export interface Standing {
  banned?: boolean;
  /** True while the game is OPEN. Absent counts as closed. */
  maintenance?: boolean;
  banned_why?: string | null;
  banned_at?: string | null;
  friend_code?: string;
  player_id?: string;
  appeal?: string | null;
}

// Runs

export type RunKind = 'road' | 'coliseum' | 'hollow' | 'stop';

/** A creature that leads a team, with everything it brings. */
export interface HeroRecord extends RosterRecord {
  name?: string;
  /** How it looks: its genes, or the index of its colours. */
  genes?: string;
  variant?: number;
  /** Ids of what it is to bring. */
  totems?: readonly string[];
  bring?: readonly string[];
  /** The same as the server hands it back. */
  stones?: readonly StoneRecord[];
  items?: readonly { item: string; n: number }[];
}

export type TalentRanks = Readonly<Record<string, number>>;

export interface RunRecord {
  id: string;
  player_id: string;
  /** Decimal text. */
  seed: string;
  started_at: string;
  finished_at: string | null;
  wave: number;
  ticks: number;
  hash: string | null;
  kind?: RunKind;
  title?: string | null;
  roster?: HeroRecord;
  talents?: TalentRanks;
  zek_drops?: boolean;
  zek_mobs?: number;
  /** Rarity and the stone that it sits in. */
  gems?: readonly { r: number; s?: string | null }[];
}

/** What a run starts with. */
export interface RunStart {
  seed: string;
  /** Whether the server keeps this run. */
  online: boolean;
  /** The server's time. */
  startedAt: string | null;
  title?: string | null;
  roster?: HeroRecord;
  talents?: TalentRanks;
  zekMobs?: number;
  gems?: readonly number[];
  gemTotems?: readonly (string | null)[];
}

/** Ids of stones and of items. */
export interface BroughtAlong {
  totems: readonly string[];
  bring: readonly string[];
}

export interface RunSetUp {
  ids: readonly string[];
  hero: string | undefined;
  totems?: readonly string[];
  items?: readonly string[];
  layout?: string | undefined;
}

export type WornRecord = Readonly<Record<string, string>>;

/** What the server needs to play a run again. */
export interface RunSettle {
  ticks: number;
  hash: string;
  commands: readonly Command[];
  checkpoints: readonly Checkpoint[];
  worn: WornRecord;
}

export interface RunReport extends RunSettle {
  runId: string;
  report: RunClaim;
  /** The app's, which tells the rules. */
  version: string;
}

/** What the page made of the run. */
export interface RunClaim {
  /** Waves held. */
  wave: number;
  kills: number;
  /** Experience by class. */
  gained: Readonly<Record<string, number>>;
  dust: number;
}

export interface RunSettlement {
  kind?: RunKind;
  /** False when the server counted the run from its own replay. */
  verified?: boolean;
  wave?: number;
  kills?: number;
  ticks?: number;
  /** Null before the first hold. */
  bestBefore?: number | null;
  xp?: { total: number; byClass: Partial<Record<CreatureClass, number>> };
  pass?: { before: number; after: number; perLevel: number };
  dust?: number;
  zek?: string;
  /** Deeds. */
  earned?: readonly string[];
}

export interface RosterRequest {
  ids: readonly string[];
  hero: string | undefined;
  ground: string;
}

export interface RosterReply {
  roster: readonly CreatureRecord[];
  hero?: HeroRecord | string;
  refused: readonly { id: string; why: string }[];
}

// Duels

export interface MatchRecord {
  id: string;
  player_a: string;
  player_b: string;
  name_a?: string;
  name_b?: string;
  seed: string;
  hero_a?: HeroRecord;
  hero_b?: HeroRecord;
  talents_a?: TalentRanks;
  talents_b?: TalentRanks;
  title_a?: string | null;
  title_b?: string | null;
  rating_a?: number;
  rating_b?: number;
  delta_a?: number | null;
  delta_b?: number | null;
  ground?: string;
  layout?: string | null;
  created_at: string;
  afflictions?: readonly string[];
  rules?: Readonly<Record<string, unknown>>;
  rated?: boolean;
  /** Id of the tournament that it is a game of. */
  tournament?: string | null;
  status: 'open' | 'finished' | 'forfeited' | 'disputed';
  winner?: string | null;
  check?: boolean;
  verified?: boolean;
}

export interface MatchReport {
  /** The winning player; null for a draw. */
  winner: string | null;
  tick: number;
  hash: string;
  forfeit: boolean;
  /** When the reporter's own crystal fell. */
  dead?: number | null;
  pvp: 2;
  rt?: Traffic;
}

/** What went through a match's channel. */
export interface Traffic {
  sent: number;
  recv: number;
  secs: number;
  by: Readonly<Record<string, number>>;
}

export interface MatchLog {
  matchId: string;
  ticks: number;
  hash: string;
  commands: readonly Command[];
}

export interface ReplayUpload extends MatchLog {
  version: string;
  worn: WornRecord;
  otherWorn: WornRecord;
}

interface ReplayEntry {
  /** Where its file lies. */
  path: string;
  ground: string;
  ticks: number;
  at: string;
  version?: string;
  /** The board on which it stands as the player's record. */
  best?: 'road' | 'coliseum';
}

export interface ReplayList {
  /** Whose they are. */
  player: string;
  runs: readonly (ReplayEntry & { wave: number; kills: number })[];
  matches: readonly (ReplayEntry & { opponent: string | null; won?: boolean; rated: boolean })[];
}

/** `waiting` until the other side has reported too. */
export type MatchFinish = { waiting?: boolean } & Readonly<Record<string, unknown>>;

// Boards

interface BoardRow {
  rank: number;
  display_name: string;
  title?: string | null;
  /** The player's id. */
  player?: string;
}

export interface RunBoardRow extends BoardRow {
  wave: number;
  kills: number;
  ticks?: number;
  finished_at?: string;
  /** The omen week. */
  week?: number;
}

export interface DuelBoardRow extends BoardRow {
  rating: number;
  wins: number;
  losses: number;
}

export interface DeedBoardRow extends BoardRow {
  points: number;
  deeds: number;
}

/** A season's row; what a, b and c are is the board's business. */
export interface SeasonBoardRow extends BoardRow {
  week?: number;
  a?: number;
  b?: number;
  c?: number;
}

export interface Board<Row> {
  top: readonly Row[];
  me: Row | null;
  players?: number;
}

export interface Season {
  season: number;
  /** Milliseconds. */
  end: number;
  pool: string | null;
}

// What the village owns

export interface StonesReply {
  dust: number;
  cap: number;
  maxEnergy: number;
  stones: readonly StoneRecord[];
  onchain?: readonly ChainStone[];
  /** Id of the stone that was just made. */
  minted?: string;
}

/** A stone that is on its way to the chain, or there. */
export interface ChainStone extends StoneRecord {
  state?: string;
  token?: string | null;
  /** Milliseconds. */
  until?: number;
}

export type ItemCounts = Record<string, number>;

export interface Inventory {
  skins: readonly string[];
  emotes: readonly string[];
}

export interface Talents {
  ranks: TalentRanks;
  xp: Readonly<Record<string, number>>;
  day_xp?: number;
  daily_cap?: number;
  free_resets?: readonly string[];
}

export interface Achievements {
  earned: readonly { id: string }[];
  worn: string | null;
}

export type Reward =
  | { kind: 'xp'; cls: CreatureClass; amount: number }
  | { kind: 'emote'; id: string }
  | { kind: 'skin'; id: string };

export interface PassRecord {
  season: string;
  xp: number;
  level: number;
  premium: boolean;
  /** "<tier>:free" or "<tier>:premium". */
  claimed: readonly string[];
}

export interface Paid {
  reward: Reward;
  talents?: Talents | null;
  inventory?: Inventory | null;
}

export interface PassClaim extends Paid {
  pass: PassRecord;
}

export interface Welcome {
  /** Gifts taken, from 0 to 7. */
  claimed: number;
  ready: boolean;
}

export interface WelcomeClaim extends Paid {
  welcome: Welcome;
  day: number;
}

export interface MissionProgress {
  /** "d:2025-01-08" and "w:2025-01-06". */
  day: string;
  week: string;
  counts: { day: Readonly<Record<string, number>>; week: Readonly<Record<string, number>> };
  claimed: readonly { mission: string; period: string }[];
}

export interface MissionPay {
  paid: boolean;
  already: boolean;
  dust?: number;
  xp?: number;
  items?: readonly { item: string; n: number }[];
}

export interface Shop {
  dust: number;
  /** The server's time in seconds. */
  at?: number;
  items: Readonly<Record<string, { taken: number; ready: boolean }>>;
}

export interface ShopClaim extends Shop {
  got: number;
}

// Friends and mail

export interface Friend {
  id: string;
  display_name: string;
  online: boolean;
  busy: boolean;
  rating: number;
  title: string | null;
}

export interface Named {
  id: string;
  display_name: string;
}

export interface FriendsState {
  /** What is open; absent means open. */
  flags: { maintenance?: boolean; runs?: boolean; pvp?: boolean; challenges?: boolean };
  code: string;
  friends: readonly Friend[];
  requests_in: readonly Named[];
  requests_out: readonly Named[];
  challenges_in: readonly Named[];
  challenge_out: { status: string; match_id?: string | null; display_name?: string } | null;
  mail?: { unread: number; news: number };
}

export interface News {
  items: readonly { title: string; body: string; created_at: string }[];
  seen_at: string | null;
}

export interface FeedbackNote {
  body: string;
  created_at: string;
  /** Read by the keepers. */
  done: boolean;
}

export interface MailThread extends Named {
  admin: boolean;
  silenced: boolean;
  unread: number;
  last: string;
  last_mine: boolean;
  last_at: string;
}

export interface MailMessage {
  id: string;
  body: string;
  mine: boolean;
  from_admin?: boolean;
  created_at: string;
}

export interface MailPage {
  /** Oldest first. */
  messages: readonly MailMessage[];
  more: boolean;
  with: Named & { admin: boolean; friend: boolean; silenced: boolean };
}

export type * from './wallet-types.ts';
export type { StoneRecord, TotemSlot };
