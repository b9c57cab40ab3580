// Everything that the server remembers, as it stands in its file.
import { randomBytes } from 'node:crypto';
import type {
  FeedbackNote,
  HeroRecord,
  MailMessage,
  MatchRecord,
  MatchReport,
  ReplayList,
  RunKind,
  RunRecord,
  RunSettlement,
  StoneRecord,
} from '../../src/net/types.ts';
import { startDust } from '../../src/td/content/totems.ts';
import type { RunSetup } from '../../src/td/replay/setup.ts';
import type { Session } from './accounts.ts';
import type { Exchange } from './check-worker.ts';

export type Ground = 'clearing' | 'coliseum';
/** Stops of the story are played, but no record is kept of them. */
export type RankedKind = Exclude<RunKind, 'stop'>;

export interface StartedRun {
  record: RunRecord;
  /** What the server plays it again from; a story stop is not played again. */
  setup?: RunSetup;
}

/** A player's best run of its kind. */
export interface BestRun {
  wave: number;
  kills: number;
  ticks: number;
  finished_at: string;
  week: number;
  replay: string;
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
  /** Milliseconds. */
  seenAt: number;
  friendCode: string;
  /** Where tokens go. In lower case, and proven by a signature. */
  wallet?: string;
  /** Wallets that came before it. They still open the village. */
  formerWallets?: string[];
  /** Who this is to the sign-in service for players without a wallet. */
  subject?: string;
  /** The wallet came later, to an account that signs in without one. */
  linked?: boolean;
  tutorialDone: boolean;

  /** The creatures that the server has vouched for last, the hero first. */
  watch: Partial<Record<Ground, HeroRecord>>;
  /** Not settled yet, the latest last. */
  runs: StartedRun[];
  settled: { run: string; settlement: RunSettlement }[];
  played: Partial<Record<RankedKind, number>>;
  best: Partial<Record<RankedKind, BestRun>>;
  duels: Partial<Record<Ground, DuelScore>>;
  replays: Omit<ReplayList, 'player'>;

  dust: number;
  stones: StoneRecord[];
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

  friends: string[];
  /** Players who have asked to be friends. */
  asked: string[];
  newsSeenAt: string | null;
  feedback: FeedbackNote[];
  silenced: string[];
}

export interface Match {
  record: MatchRecord;
  /** By side. */
  reports: [MatchReport?, MatchReport?];
  verdicts: [SideVerdict?, SideVerdict?];
  /** Sides that have had their experience for it. */
  awarded: [boolean, boolean];
  /** Milliseconds. */
  at: number;
}

/** What a side's own log says when it is played again. */
export interface SideVerdict {
  ok: boolean;
  /** The tick at which the side's crystal fell. */
  deadAt: number | null;
  mobXp: number;
  ticks: number;
  /** Until the duel is judged. */
  exchange?: Exchange;
}

export interface Letter extends Omit<MailMessage, 'mine' | 'from_admin'> {
  from: string;
  to: string;
  read: boolean;
}

export interface Challenge {
  id: string;
  from: string;
  to: string;
  hero: HeroRecord;
  status: 'open' | 'accepted' | 'declined';
  match?: string;
  /** Milliseconds. */
  at: number;
}

export interface ReplayRow {
  match_id: string;
  player_id: string;
  path: string;
}

export interface Data {
  /** Signs the access tokens. */
  secret: string;
  players: Record<string, Player>;
  sessions: Record<string, Session>;
  matches: Record<string, Match>;
  replayRows: ReplayRow[];
  challenges: Challenge[];
  letters: Letter[];
}

export const freshData = (): Data => ({
  secret: randomBytes(32).toString('hex'),
  players: {},
  sessions: {},
  matches: {},
  replayRows: [],
  challenges: [],
  letters: [],
});

/** Without letters that are easily taken for one another. */
const codeLetters = 'ABCDEFGHJKLMNPQRSTUVWXYZ';

function freshCode(): string {
  return Array.from(randomBytes(6), (byte) => codeLetters[byte % codeLetters.length]).join('');
}

export function freshPlayer(id: string, now: Date): Player {
  return {
    id,
    name: `Defender ${randomBytes(3).toString('hex').slice(0, 5).toUpperCase()}`,
    createdAt: now.toISOString(),
    seenAt: now.getTime(),
    friendCode: freshCode(),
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
    asked: [],
    newsSeenAt: null,
    feedback: [],
    silenced: [],
  };
}
