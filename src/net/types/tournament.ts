// Tournaments as the server tells of them. `deadline` and `now` are milliseconds on the server's clock.
import type { BracketSlot, Series } from '../../tables/tournament-bracket.ts';
import type { DraftState, SeriesSide } from '../../tables/tournament-draft.ts';
import type { PrizeSplit, TournamentRules } from '../../tables/tournament-rules.ts';
import type { HeroRecord } from './run.ts';

export type TournamentStatus = 'open' | 'running' | 'finished' | 'paid' | 'cancelled';

export interface TournamentLink {
  label: string;
  url: string;
  video?: boolean;
}

/** What the founder sends. */
export interface TournamentDraft {
  name: string;
  about: string;
  rules: Partial<TournamentRules>;
  pool: readonly string[];
  max_players: number;
  starts_at: string;
  /** How long before the start the check-in opens, and how long that of each series lasts. */
  checkin_minutes: number;
  match_checkin_minutes: number;
  draft_seconds: number;
  prize_dust: number;
  split: PrizeSplit;
  sponsor?: string;
  links: readonly TournamentLink[];
  private: boolean;
}

export interface TournamentRecord extends TournamentDraft {
  id: string;
  /** Changes whenever the tournament does. */
  version: number;
  status: TournamentStatus;
  creator: string;
  /** Only for those who may know it. */
  code?: string;
  logo_path?: string;
  entries: TournamentEntry[];
  /** Not there before the bracket is drawn. */
  state?: DrawnTournament;
}

export type TournamentSummary = Pick<
  TournamentRecord,
  | 'id'
  | 'name'
  | 'status'
  | 'max_players'
  | 'creator'
  | 'starts_at'
  | 'prize_dust'
  | 'logo_path'
  | 'sponsor'
  | 'rules'
  | 'private'
> & { players: number; joined: boolean };

/** A record without `bodyClass` has no hero. */
export type RegisteredTeam = HeroRecord;

export type TournamentHero = HeroRecord & { pvp: number };

export interface TournamentEntry {
  player: string;
  checked_in: boolean;
  team?: RegisteredTeam;
  players?: { display_name?: string; rating?: number };
}

export interface DrawnTournament {
  bracket: BracketSlot[];
  seeds: string[];
  series: Record<string, TournamentSeries>;
}

export interface TournamentSeries extends Series {
  /** Of the check-in, or of the draft's step. */
  deadline: number;
  checkedIn: [boolean, boolean];
  teams: [RegisteredTeam | null, RegisteredTeam | null];
  wins: [number, number];
  games: SeriesGame[];
  draft: DraftState;
}

export interface SeriesGame {
  /** Not there while the server sets the game up. */
  match?: string;
  winner: SeriesSide | null;
  /** The sides that have told how it ended, while the server has still to decide it. */
  fought?: SeriesSide[];
  /** The side that lost because it no longer owns its team. */
  forfeit?: SeriesSide;
  afflictions: string[];
}

export type DisputeReason = 'disconnect' | 'cheating' | 'stalling' | 'rules' | 'other';
export type DisputeRuling = 'upheld' | 'awarded';

export interface TournamentDispute {
  id: string;
  /** The key of its series. */
  series: string;
  opened_by: string;
  reason: DisputeReason;
  note: string;
  /** A clip of what happened; empty without one. */
  link?: string;
  /** "open", "resolved", or whatever else the server calls it. */
  status: string;
  ruling?: DisputeRuling;
}

/** A step that waits for the player. */
export interface TournamentAction {
  id: string;
  name: string;
  phase: 'enter' | 'checkin' | 'draft' | 'playing';
  /** False while it is the opponent who is waited for. */
  mine?: boolean;
  key?: string;
  deadline: number;
}

export type RuleBreak =
  | { kind: 'level'; n: number; cap: number }
  | { kind: 'size'; have: number; max: number }
  | { kind: 'totems' }
  | { kind: 'items' };

export interface TournamentList {
  tournaments: TournamentSummary[];
  actions: TournamentAction[];
}

export interface TournamentActions {
  now: number;
  actions: TournamentAction[];
}

export interface TournamentReply {
  now: number;
  tournament: TournamentRecord;
  disputes: TournamentDispute[];
}
