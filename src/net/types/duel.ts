// The records of duels and their replays.
import type { Command } from '../../td/state/commands.ts';
import type { HeroRecord, TalentRanks, WornRecord } from './run.ts';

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
  /** Until then its game waits for a side that has not come, on this device's clock. */
  waits_until?: number;
  /** "abandoned": it never began, or nobody could show how it ended; no rating has moved. */
  status: 'open' | 'finished' | 'forfeited' | 'disputed' | 'abandoned';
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
