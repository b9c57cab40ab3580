// A village, as the server remembers it.
import { randomBytes, randomInt, randomUUID } from 'node:crypto';
import type {
  FeedbackNote,
  HeroRecord,
  ReplayList,
  RunKind,
  RunRecord,
  RunSettlement,
  StoneRecord,
} from '../../../src/net/types.ts';
import { startDust } from '../../../src/td/content/totems.ts';
import type { RunSetup } from '../../../src/td/replay/setup.ts';
import { isoTime } from '../clock.ts';
import { Refusal } from '../refusal.ts';
import type { TableShape } from '../store/table.ts';
import type { Moment, World } from '../world.ts';

export type Ground = 'clearing' | 'coliseum';
/** Stops of the story are played, but no record is kept of them. */
export type RankedKind = Exclude<RunKind, 'stop'>;

export interface StartedRun {
  record: RunRecord;
  /** What the server plays it again from; a story stop is not played again. */
  setup?: RunSetup;
  /** The version of the rules that it is played under. */
  rules?: number;
  /** What each of its ZEK mobs carries, in tenths. */
  zekPot?: number[];
  /** Stones that gave their energy when it began. The page asks for that once more. */
  charged?: string[];
}

/** A player's best run of its kind. */
export interface BestRun {
  wave: number;
  kills: number;
  ticks: number;
  finished_at: string;
  week: number;
  replay: string;
  /** Worn when it began. */
  title?: string | null;
}

export interface DuelScore {
  rating: number;
  wins: number;
  losses: number;
}

export interface Counted {
  /** "d:2025-01-08" or "w:2025-01-06". */
  period: string;
  counts: Record<string, number>;
}

export interface Player {
  id: string;
  name: string;
  createdAt: string;
  friendCode: string;
  /** Where tokens go. In lower case, and proven by a signature. */
  wallet?: string;
  /** Who this is to the sign-in service for players without a wallet. */
  subject?: string;
  /** The wallet came later, to an account that signs in without one. */
  linked?: boolean;
  tutorialDone: boolean;

  /** The creatures that the server has vouched for last, the hero first. */
  watch: Partial<Record<Ground, HeroRecord>>;
  /** Not settled yet, the latest last. */
  runs: StartedRun[];
  /** The latest last. `begun` is missing in those from before it was noted. */
  settled: { run: string; begun?: number; settlement: RunSettlement }[];
  played: Partial<Record<RankedKind, number>>;
  best: Partial<Record<RankedKind, BestRun>>;
  duels: Partial<Record<Ground, DuelScore>>;
  /** When the latest duels that were paid were fought, in milliseconds. The one that ended first stands first. */
  duelTimes?: { from: number; to: number }[];
  replays: Omit<ReplayList, 'player'>;

  dust: number;
  stones: StoneRecord[];
  /** Where the gems of its wallet sit, and the gem that it will mint next. */
  sockets?: { token: string; stone: string; slot: number }[];
  gemDraw?: { order: string; rarity: number };
  items: Record<string, number>;
  skins: string[];
  emotes: string[];
  /** By offer: how often, and the day of the last time. */
  shop: Record<string, { taken: number; day: string }>;

  journey: string[];
  pass: { xp: number; claimed: string[] };
  welcome: { claimed: number; day: string };
  talents: { ranks: Record<string, number>; xp: Record<string, number>; day: string; dayXp: number };
  deeds: string[];
  title: string | null;
  missions: { day: Counted; week: Counted; claimed: { mission: string; period: string }[] };

  /** Those that the player has founded or entered, the latest last. */
  tournaments?: string[];

  friends: string[];
  /** Players who have asked to be friends, and those who have been asked. */
  askedBy: string[];
  asking: string[];
  newsSeenAt: string | null;
  feedback: Omit<FeedbackNote, 'done'>[];
  silenced: string[];
}

export const playersTable: TableShape<Player> = {
  name: 'players',
  columns: { friend_code: (player) => player.friendCode, subject: (player) => player.subject ?? null },
  indexes: ['friend_code', 'subject'],
};

export function playerById(world: World, id: string): Player {
  const player = world.players.get(id);
  if (!player) throw new Refusal('no village has that name any more', 404);
  return player;
}

/** For a look at somebody whom nothing is changed of. */
export function readPlayer(world: World, id: string): Readonly<Player> {
  const player = world.players.read(id);
  if (!player) throw new Refusal('no village has that name any more', 404);
  return player;
}

export const addPlayer = ({ world, now }: Moment): Player =>
  world.players.put(freshPlayer(now, freeCode(world)));

/** Without letters that are easily taken for one another. */
const codeLetters = 'ABCDEFGHJKLMNPQRSTUVWXYZ';

export const randomCode = (): string =>
  Array.from({ length: 6 }, () => codeLetters[randomInt(codeLetters.length)]).join('');

function freeCode(world: World): string {
  const code = randomCode();
  return world.players.count('friend_code = ?', code) === 0 ? code : freeCode(world);
}

export function freshPlayer(now: number, friendCode: string): Player {
  return {
    id: randomUUID(),
    name: `Defender ${randomBytes(3).toString('hex').slice(0, 5).toUpperCase()}`,
    createdAt: isoTime(now),
    friendCode,
    tutorialDone: false,
    watch: {},
    runs: [],
    settled: [],
    played: {},
    best: {},
    duels: {},
    replays: { runs: [], matches: [] },
    dust: startDust,
    stones: [],
    items: {},
    skins: [],
    emotes: [],
    shop: {},
    journey: [],
    pass: { xp: 0, claimed: [] },
    welcome: { claimed: 0, day: '' },
    talents: { ranks: {}, xp: {}, day: '', dayXp: 0 },
    deeds: [],
    title: null,
    missions: { day: { period: '', counts: {} }, week: { period: '', counts: {} }, claimed: [] },
    friends: [],
    askedBy: [],
    asking: [],
    newsSeenAt: null,
    feedback: [],
    silenced: [],
  };
}
