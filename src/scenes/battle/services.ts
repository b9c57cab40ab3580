// What a fight asks of the player's account, in one place.
import { watchSource, type LookSource } from '../../ombrel/figures.ts';
import { WATCH_ROSTER, type WatchMember } from '../../ombrel/watch.ts';
import {
  parseBodyClass,
  partsFromGenes,
  bodyShapeOf,
  type BodyClass,
  type BodyShape,
  type CreaturePart,
  type RosterRecord,
  type Slot,
} from '../../td/content/creature.ts';
import type { StoneRecord, TotemDef } from '../../td/content/totems.ts';
import type { Checkpoint } from '../../td/replay/check.ts';
import type { Command } from '../../td/state/commands.ts';
import type { RunKind } from './hooks.ts';

/** A creature as a team holds it. */
export interface TeamCard {
  /** "watch:<member>" or "ombrel:<number>". */
  id: string;
  name: string;
  bodyClass: BodyClass;
  bodyShape: BodyShape;
  parts: readonly CreaturePart[];
  source: LookSource;
  bio: string;
  ombrelId?: number;
  /** Slots whose part has grown. */
  evolved?: readonly Slot[];
  delegated?: boolean;
}

export type TeamGround = 'clearing' | 'coliseum';

export interface RunRequest {
  ids: readonly string[];
  hero: string | undefined;
  totems: readonly string[];
  items: readonly string[];
  layout: string | undefined;
}

/** What a run starts with: the seed, and what the server vouches for. */
export interface RunStart {
  seed: string;
  online: boolean;
  startedAt: string | null;
  title?: string | null;
  roster?: RosterRecord & {
    items?: readonly { item: string; n: number }[];
    stones?: readonly StoneRecord[];
  };
  talents?: Readonly<Record<string, number>>;
  zekMobs?: number;
  gems?: readonly unknown[];
  gemTotems?: readonly string[];
}

/** What the server needs to play a run again. */
export interface RunSettle {
  ticks: number;
  hash: string;
  commands: readonly Command[];
  checkpoints: readonly Checkpoint[];
  worn: Readonly<Record<string, string>>;
}

export interface RunReport {
  wave: number;
  kills: number;
  gained: Readonly<Record<string, number>>;
  dust: number;
}

export interface BattleServices {
  readonly displayName: string;
  readonly wornTitle: string | undefined;
  /** The chosen creatures, the hero among them. */
  loadTeam(ground: TeamGround): Promise<readonly TeamCard[]>;
  /** The id of the creature chosen as hero. */
  chosenHero(): string | undefined;
  chosenTotems(ground: TeamGround): readonly string[];
  chosenItems(): readonly string[];
  /** The player's totem stones. */
  loadStones(): Promise<readonly TotemDef[]>;
  loadTalents(): Promise<Readonly<Record<string, number>>>;
  burnStones(ids: readonly string[]): Promise<void>;
  startRun(kind: RunKind, request: RunRequest): Promise<RunStart>;
  settleRun(settle: RunSettle, report: RunReport): Promise<unknown>;
}

export function watchMemberCard(member: WatchMember): TeamCard {
  return {
    id: `watch:${member.id}`,
    name: member.name,
    bodyClass: parseBodyClass(member.ombrelClass.toLowerCase()),
    bodyShape: bodyShapeOf(member.combo),
    parts: partsFromGenes(member.combo),
    source: watchSource(member),
    bio: member.bio,
  };
}

/** 1 and one more for every part that has grown. */
export function ombrelLevel({ evolved = [] }: Pick<TeamCard, 'evolved'>): number {
  return Math.min(7, 1 + evolved.length);
}

/** Without a connection the village's own Watch fights, and nobody writes it down. */
export const battleServices: BattleServices = {
  displayName: 'Guest',
  wornTitle: undefined,
  loadTeam: async () => WATCH_ROSTER.map(watchMemberCard),
  chosenHero: () => undefined,
  chosenTotems: () => [],
  chosenItems: () => [],
  loadStones: async () => [],
  loadTalents: async () => ({}),
  burnStones: async () => {},
  startRun: async () => ({ seed: String(Date.now()), online: false, startedAt: null }),
  settleRun: async () => {
    throw new Error('This road was not being recorded.');
  },
};
