// A run's records: what it starts with, what the server needs to play it again, and what it settles.
import type { CreatureClass, CreatureRecord, RosterRecord } from '../../td/content/creature.ts';
import type { StoneRecord } from '../../td/content/totems.ts';
import type { Recording } from '../../td/replay/check.ts';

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

/** Whom and what the player takes along, before anybody has vouched for it. */
export interface RunLineUp {
  ids: readonly string[];
  hero: string | undefined;
  totems?: readonly string[];
  items?: readonly string[];
  layout?: string | undefined;
}

export type WornRecord = Readonly<Record<string, string>>;

/** What the server needs to play a run again. */
export interface RunSettle extends Recording {
  worn: WornRecord;
}

export interface RunReport extends RunSettle {
  runId: string;
  report: RunClaim;
  /** The app's, which tells the rules. */
  version: string;
  /** Of a night whose page has not returned. It stays on the device, where candy is banked. */
  night?: { wave: number; candy: number } | undefined;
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
  /** Null before the first hold of this ground. */
  bestBefore?: number | null;
  xp?: { total: number; byClass: Partial<Record<CreatureClass, number>> };
  pass?: PassGain;
  dust?: number;
  zek?: string;
  /** Deeds. */
  earned?: readonly string[];
}

export interface PassGain {
  before: number;
  after: number;
  perLevel: number;
}

export interface RosterReply {
  roster: readonly CreatureRecord[];
  hero?: HeroRecord | string;
  refused: readonly { id: string; why: string }[];
}
