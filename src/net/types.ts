// The records that travel between the game and its server, as the game reads them. Amounts of tokens are whole numbers
// of the smallest unit, written as decimal text. Who plays stands here; the other subjects have files of their own.
import type { MatchRecord } from './types/duel.ts';
import type { RunRecord } from './types/run.ts';
import type { AccountProfile } from './types/wallet.ts';

export type * from './types/board.ts';
export type * from './types/duel.ts';
export type * from './types/friend.ts';
export type * from './types/run.ts';
export type * from './types/tournament.ts';
export type * from './types/village.ts';
export type * from './types/wallet.ts';
export type { StoneRecord } from '../td/content/totems.ts';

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
  /** The server refuses orders of an epoch that the page has closed. */
  epochs?: boolean;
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
