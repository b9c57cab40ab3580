// What match finding needs of the square, the server and the friends poller.
import type { TeamGround } from '../../../net/team/teams.ts';
import type { HeroRecord, MatchRecord } from '../../../net/types.ts';

/** A card over the square with one line that changes. */
export interface Notice {
  /** Without a text: what it said at first. */
  say(text?: string): void;
  /** Says why the waiting is over. */
  fail(text: string): void;
  close(): void;
}

export interface Square {
  /** The page is out of sight: nobody would notice a match. */
  hidden(): boolean;
  showCard(title: string, text: string, neverMind: () => void): Notice;
  showPrompt(challenger: string, answers: { accept(): void; decline(): void }): Notice;
  /** Asks when totems are missing, and answers whether it did. */
  askAboutTotems(ground: TeamGround, goAnyway: () => void): boolean;
  startPractice(ground: TeamGround): void;
  startMatch(match: MatchRecord): void;
}

export interface MatchServer {
  online(): boolean;
  myId(): string | undefined;
  loadStones(): Promise<unknown>;
  loadTeam(ground: TeamGround): Promise<unknown>;
  vouchWatch(ground: TeamGround): Promise<void>;
  heroPayload(ground: TeamGround): HeroRecord;
  /** Null while nobody else waits. */
  queueMatch(hero: HeroRecord, ground: TeamGround): Promise<MatchRecord | null>;
  cancelQueue(): void;
  getMatch(id: string): Promise<MatchRecord | undefined>;
}

type Refused = { ok: false; why: string };

export interface Challenges {
  challenge(friend: string, hero: HeroRecord): Promise<{ ok: true } | Refused>;
  acceptChallenge(id: string, hero: HeroRecord): Promise<{ ok: true; match: MatchRecord } | Refused>;
  cancelChallenge(): Promise<unknown>;
  decline(id: string): Promise<unknown>;
  setCadence(cadence: 'off' | 'village' | 'card'): void;
}
