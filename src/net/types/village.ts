// What the village owns and earns: stones, items, talents, deeds, gifts and goods.
import type { Reward } from '../../tables/reward.ts';
import type { StoneRecord } from '../../td/content/totems.ts';
import type { TalentRanks } from './run.ts';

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

export type { Reward };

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
  /** How many of each, by id. */
  items?: Readonly<Record<string, number>>;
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
