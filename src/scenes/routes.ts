// Every scene by its key, what it is started with, and the one way to start it. Only types come from the scenes, so
// that each of them can import this file.
import type { Scene } from 'phaser';
import type { TeamGround } from '../net/team/teams.ts';
import type { MatchRecord } from '../net/types.ts';
import type { BattleStart } from './battle/modes/choose-mode.ts';
import type { MatchResultsStart } from './battle/duel/duel-result.ts';
import type { ResultsStart } from './battle/run-end.ts';
import type { ClosedStart } from './boot/launch.ts';
import type { Beat } from './intro/intro-story.ts';
import type { TabId } from './team/builder.ts';

type Nothing = Record<string, never>;

/**
 * What the square does as soon as it is built: find a match, let the shaman speak, tell what came of a duel that the player
 * has walked away from, challenge a friend, or show a challenge.
 */
export type Arrival =
  | 'queue'
  | 'shaman'
  | { queue: TeamGround }
  | { conceded: Promise<MatchRecord | undefined> }
  | { challenge: string }
  | { answer: string };

export type LeaderboardId = `${TeamGround}-${'holds' | 'ratings'}` | 'deeds';

export interface SceneStarts {
  // The way in
  Boot: Nothing;
  /** The gate. */
  Menu: Nothing;
  Closed: Partial<ClosedStart>;
  /** The village square. */
  Home: { then?: Arrival };

  // Fights, and what comes before and after them
  Grounds: { purpose?: 'defend' | 'fight' | 'practice' };
  Team: { ground?: TeamGround; tab?: TabId };
  Versus: { match: MatchRecord };
  Arena: BattleStart;
  Coliseum: BattleStart;
  Grove: BattleStart;
  Hollow: BattleStart;
  Lesson: BattleStart;
  Results: ResultsStart | MatchResultsStart;
  /** Without `player` the player's own. `open` plays the run of that board which `held` so far at once. */
  Replays: {
    player?: string;
    name?: string;
    open?: 'road' | 'coliseum';
    held?: { wave: number; kills: number };
  };
  Events: Nothing;

  // The story
  /** Without `beats` it tells how the road began; without `then` it ends on the map. */
  Intro: { beats?: readonly Beat[]; then?: 'Map' | StoryGround; thenData?: { stop: string } };
  Map: Nothing;
  Stop: BattleStart;
  Summit: BattleStart;
  Earth: BattleStart;

  // Other villages
  Friends: Nothing;
  Mail: {
    tab?: 'messages' | 'news' | 'feedback';
    with?: { id: string; display_name: string };
    from?: 'Friends';
  };
  /** `id` opens a tournament; with `key` the room of that series, with `match` the room that holds that match. */
  Tournament: { id?: string; key?: string; match?: string };
  Leaderboard: { board?: LeaderboardId };

  // What the village owns and earns
  Profile: Nothing;
  Deeds: Nothing;
  Talents: Nothing;
  Missions: Nothing;
  Pass: Nothing;
  Welcome: Nothing;
  Wardrobe: Nothing;
  Shop: Nothing;
  /** The forge. `pick` is the id of a stone; `back` takes the place of the way to the village. */
  Mint: { pick?: string; back?: Route & { label: string } };

  // To look things up
  Guide: Nothing;
  Bestiary: Nothing;
  Afflictions: Nothing;
}

export type SceneKey = keyof SceneStarts;
export type StartOf<Key extends SceneKey> = SceneStarts[Key];

export type StoryGround = 'Stop' | 'Summit' | 'Earth';
/** The scenes that play a fight. */
export type GroundKey = 'Arena' | 'Coliseum' | 'Grove' | 'Hollow' | 'Lesson' | StoryGround;

/** The scenes that can be started with no data. */
export type OpenKey = Exclude<SceneKey, 'Versus' | 'Results'>;

/** A way that is kept for later, such as where a back button leads. */
export type Route = {
  [Key in SceneKey]: Key extends OpenKey
    ? { scene: Key; data?: StartOf<Key> }
    : { scene: Key; data: StartOf<Key> };
}[SceneKey];

/** The scenes that have been left and have not started again since. */
const left = new WeakSet<Scene>();

/**
 * Leaves `from` for another scene, or starts it anew. Only the first way out of a visit counts: Phaser changes scenes
 * at the next frame, and a second press before that, or a late answer after it, would leave two of them running.
 */
export function goTo(from: Scene, key: OpenKey): void;
export function goTo<Key extends SceneKey>(from: Scene, key: Key, data: StartOf<Key>): void;
export function goTo(from: Scene, route: Route): void;
export function goTo(from: Scene, to: SceneKey | Route, data?: object): void {
  if (left.has(from)) return;
  left.add(from);
  from.events.once('start', () => left.delete(from));
  const route = typeof to === 'string' ? { scene: to, data } : to;
  // Never without data: Phaser would hand the scene that of its last visit.
  from.scene.start(route.scene, route.data ?? {});
}

/** What `?scene=` can say, and the scene that it opens. */
export const SCENE_ALIASES: ReadonlyMap<string, OpenKey> = new Map(
  Object.entries<OpenKey>({
    menu: 'Menu',
    home: 'Home',
    intro: 'Intro',
    guide: 'Guide',
    talents: 'Talents',
    team: 'Team',
    defend: 'Grove',
    arena: 'Arena',
    grove: 'Grove',
    hollow: 'Hollow',
    events: 'Events',
    coliseum: 'Coliseum',
    map: 'Map',
    stop: 'Stop',
    summit: 'Summit',
    earth: 'Earth',
    pass: 'Pass',
    bestiary: 'Bestiary',
    mint: 'Mint',
    shop: 'Shop',
    deeds: 'Deeds',
    leaderboard: 'Leaderboard',
    missions: 'Missions',
    tournaments: 'Tournament',
    profile: 'Profile',
    friends: 'Friends',
    welcome: 'Welcome',
    afflictions: 'Afflictions',
  }),
);
