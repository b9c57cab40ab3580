// The leaderboards' records.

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
