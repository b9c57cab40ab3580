// The day's and the week's missions: the same three for every village, found without asking anyone.
import { translate } from '../i18n/translate.ts';
import type { ItemId } from '../td/content/items.ts';
import { hashSeed } from '../td/rng.ts';

export type MissionScope = 'daily' | 'weekly';

/**
 * Every part is optional, and a missing one pays nothing.
 */
export interface MissionReward {
  dust?: number;
  xp?: number;
  items?: readonly { item: ItemId; n: number }[];
  /** Items that the server picks. */
  randomItems?: number;
}

/** What the server counts of every fight. */
export type MissionMeasure =
  | 'fights'
  | 'wins'
  | 'waves'
  | 'kills'
  | 'bosses'
  | 'placed'
  | 'levels'
  | 'abilities'
  | 'totems'
  | 'throws'
  | 'items'
  | 'berries'
  | 'gifts'
  | 'shards'
  | 'dust';

export interface Mission {
  /**
   * Written into the claims, so renaming it cuts a mission off from what was already claimed. Ids
   * must differ between the scopes too, because `missionReward` looks through the day's missions
   * first.
   */
  id: string;
  scope: MissionScope;
  /** It is done when this has come to `target`. */
  measure: MissionMeasure;
  /**
   * A whole number, since counts are rounded down before they are compared with it.
   */
  target: number;
  name: string;
  blurb: string;
  reward: MissionReward;
}

/**
 * The columns go by position: dust stands before xp, and both are plain numbers, so swapping them
 * would pass the type check.
 */
type Row = readonly [
  id: string,
  measure: MissionMeasure,
  target: number,
  dust: number,
  xp: number,
  items: Partial<Record<ItemId, number>>,
  name: string,
  blurb: string,
];

// oxfmt-ignore
const daily: readonly Row[] = [
  ['d-walk', 'fights', 2, 40, 300, {}, 'Walk the Road',
    'Finish two fights, anywhere. However they end — the Village Council counts the walking, not the winning.'],
  ['d-cull', 'kills', 120, 45, 350, {}, 'Thin the Treeline',
    'Put down a hundred and twenty of whatever comes up the road.'],
  ['d-stand', 'placed', 12, 40, 300, {}, 'Muster',
    'Stand twelve Ombrels on the stumps, across as many fights as it takes.'],
  ['d-deep', 'waves', 25, 50, 400, {}, 'Hold the Line',
    'Twenty-five waves in total. One long stand or several short ones.'],
  ['d-stones', 'totems', 4, 45, 300, {}, 'Raise the Totems',
    'Raise four totems. A totem that was flat when you set out cannot be raised.'],
  ['d-shout', 'abilities', 15, 40, 350, {}, 'Make Some Noise',
    "Use the hero's horn fifteen times. The one that calls the waves is louder, but the Council does not count it."],
  ['d-forage', 'berries', 20, 35, 300, {}, 'Forage',
    'Eat twenty berries off the bushes, which the bushes will not miss.'],
  ['d-gifts', 'gifts', 5, 45, 300, {}, 'Mind Your Manners',
    'Take five presents off the ground. A villager walks one out whenever they think of it, and it is rude to leave them standing there.'],
  ['d-grow', 'levels', 10, 45, 350, {}, 'Bring Them On',
    'Take ten Ombrels up a level while a road is being held.'],
  ['d-throw', 'throws', 3, 50, 300, {}, 'Good Arm',
    'Throw three things onto the road — eggs, nets, whatever is in the pockets.'],
];

// oxfmt-ignore
const weekly: readonly Row[] = [
  ['w-long', 'waves', 140, 250, 1500, { poultice: 2, 'core-salve': 1 }, 'The Long Watch',
    'A hundred and forty waves over the week. This is the one that asks for a habit.'],
  ['w-bosses', 'bosses', 12, 300, 1800, { whetstone: 2, lullaby: 1 }, 'Twelve Big Ones',
    'Put down twelve bosses. They come late and they come slowly, so this one is a week of deep runs.'],
  ['w-hoard', 'shards', 40_000, 250, 1400, { 'war-drum': 2 }, 'A Full Purse',
    'Earn forty thousand moonshards across the week. Spending them does not un-earn them.'],
  ['w-dust', 'dust', 400, 200, 1200, { 'core-salve': 2 }, 'Sweep the Road',
    'Gather four hundred dust off the road. Most of it falls from wave twenty on, so this is a deep-run week.'],
  ['w-spend', 'items', 10, 250, 1200, { poultice: 2, whetstone: 1 }, 'Use What You Carry',
    'Spend ten items. Carrying them home unused is its own kind of losing.'],
  ['w-gifts', 'gifts', 30, 250, 1300, { poultice: 1, 'thunder-egg': 1 }, 'The Whole Village',
    'Thirty presents over the week. Somebody has been walking out to meet every one of them.'],
  ['w-wins', 'wins', 6, 350, 2000, { lullaby: 2, 'war-drum': 1 }, 'Over the Fence',
    'Win six matches. Practice against Puddleford does not count, and Puddleford knows it.'],
];

/**
 * An empty table gives no `items` at all, not an empty list. { poultice: 2 } becomes items: [{
 * item: 'poultice', n: 2 }].
 */
const itemList = (items: Partial<Record<ItemId, number>>): MissionReward => {
  const list = Object.entries(items).map(([item, n]) => ({ item: item as ItemId, n }));
  return list.length > 0 ? { items: list } : {};
};

/**
 * Runs once while the module loads, so names and blurbs stay in the language that `translate` uses
 * at that moment.
 */
const missionsOf = (scope: MissionScope, rows: readonly Row[]): Mission[] =>
  rows.map(([id, measure, target, dust, xp, items, name, blurb]) => ({
    id,
    scope,
    measure,
    target,
    name: translate(name),
    blurb: translate(blurb),
    reward: { dust, xp, ...itemList(items) },
  }));

/** The order counts: a period's missions are neighbours in it. */
export const MISSIONS: readonly Mission[] = [...missionsOf('daily', daily), ...missionsOf('weekly', weekly)];

/** What is paid on top once so many of a period's missions are done. */
export const MISSION_MILESTONES: Readonly<
  Record<MissionScope, readonly { at: number; reward: MissionReward }[]>
> = {
  daily: [
    { at: 1, reward: { dust: 30 } },
    { at: 2, reward: { dust: 60, xp: 400 } },
    { at: 3, reward: { randomItems: 1 } },
  ],
  weekly: [
    { at: 1, reward: { dust: 150, xp: 600 } },
    { at: 2, reward: { dust: 300, xp: 1200, ...itemList({ 'core-salve': 1 }) } },
    { at: 3, reward: { dust: 600, xp: 2000, ...itemList({ 'thunder-egg': 1, 'bog-net': 1 }) } },
  ],
};

/**
 * For the third daily milestone this is "m:daily:3". Claims carry this text, so its form must stay
 * the same, and the "m:" keeps it apart from the ids in the tables.
 */
export const milestoneId = (scope: MissionScope, at: number): string => `m:${scope}:${at}`;

// The period

export const missionsAPeriod = 3;

/** For a day its date, for a week the date of its Monday: "2025-01-06". */
export function pickMissions(scope: MissionScope, date: string): Mission[] {
  const all = MISSIONS.filter((mission) => mission.scope === scope);
  // The date alone decides the start, so every caller gets the same pick. Adding, removing or
  // moving rows changes the missions of a period already running. It relies on `hashSeed` giving a
  // whole number that is not negative.
  const from = hashSeed(date) % all.length;
  // The doubled list lets a pick run past the end: with ten daily missions and a start of 9, it
  // takes rows 9, 0 and 1. The smaller of the two lengths keeps a short table from giving the same
  // mission twice.
  return [...all, ...all].slice(from, from + Math.min(missionsAPeriod, all.length));
}

/** What a mission or a milestone of these days pays, and the period that it is paid for. */
export function missionReward(
  id: string,
  { day, week }: Pick<MissionsRecord, 'day' | 'week'>,
): { period: string; reward: MissionReward } | undefined {
  for (const [scope, period] of [
    ['daily', day],
    ['weekly', week],
  ] as const) {
    // Cuts off "d:" or "w:", since `pickMissions` hashes the bare date. With the prefix left on,
    // other missions would be picked than the ones shown.
    const mission = pickMissions(scope, period.slice(2)).find((one) => one.id === id);
    const milestone = MISSION_MILESTONES[scope].find(({ at }) => milestoneId(scope, at) === id);
    const reward = (mission ?? milestone)?.reward;
    // On "d:2025-01-06", "d-cull" gives that period with 45 dust and 350 xp. Whether the mission
    // is done or already claimed is not looked at here.
    if (reward) return { period, reward };
  }
  // Reached by an unknown id, and also by a real mission that is not among the picks of this day
  // or week.
  return undefined;
}

// Progress

/** The server's counters for a period, by measure. */
export type MissionCounts = Readonly<Record<string, number>>;

export interface MissionsRecord {
  /** "d:2025-01-08". */
  day: string;
  /** "w:2025-01-06". */
  week: string;
  /**
   * A measure that has not been counted yet may be missing; readers take it as zero.
   */
  counts: { day: MissionCounts; week: MissionCounts };
  /** Missions and milestones, each with the period it was paid for. */
  claimed: readonly { mission: string; period: string }[];
}

/**
 * Fractions are dropped, and negative numbers and NaN become 0: 39,999.9 counts as 39,999, which
 * does not reach a target of 40,000.
 */
const wholeCount = (count: number): number => Math.max(0, Math.floor(count) || 0);

export const missionDone = ({ target }: Mission, count: number): boolean => wholeCount(count) >= target;

/**
 * Rounds down, so 100 appears only once the target is reached: 119 of 120 is 99. The lower bound
 * of 1 avoids dividing by a target of zero, and the upper one holds back counts beyond the target.
 */
export function missionPercent({ target }: Mission, count: number): number {
  return Math.min(100, Math.floor((wholeCount(count) * 100) / Math.max(1, target)));
}

export function doneMissionCount(missions: readonly Mission[], counts: MissionCounts): number {
  return missions.filter((mission) => missionDone(mission, counts[mission.measure] ?? 0)).length;
}

/**
 * `ahead` is not reached yet, `ready` is reached but not paid, and `claimed` is paid for the
 * current period.
 */
export type RewardState = 'ahead' | 'ready' | 'claimed';

interface MissionStanding {
  mission: Mission;
  count: number;
  state: RewardState;
}

/**
 * At most `missionsAPeriod` missions can be finished, so a milestone with an `at` above 3 would
 * never open.
 */
export interface MilestoneStanding {
  id: string;
  /** How many finished missions open it. */
  at: number;
  reward: MissionReward;
  state: RewardState;
}

/** How far the running day or week has come, and what of it can be claimed. */
export function missionStandings(
  record: MissionsRecord,
  scope: MissionScope,
): { missions: MissionStanding[]; milestones: MilestoneStanding[]; finished: number } {
  // The same word names the period's field in the record and its counters, so both are always
  // taken from the same span.
  const span = scope === 'daily' ? 'day' : 'week';
  const { [span]: period, claimed } = record;
  const counts = record.counts[span];
  const stateOf = (id: string, reached: boolean): RewardState => {
    // The period has to match as well, because the same mission comes round again and its
    // milestones return every period. A claim wins over the count, so a paid reward never shows as
    // ready again.
    if (claimed.some((claim) => claim.mission === id && claim.period === period)) return 'claimed';
    return reached ? 'ready' : 'ahead';
  };

  const picked = pickMissions(scope, period.slice(2));
  const missions = picked.map((mission) => {
    const count = wholeCount(counts[mission.measure] ?? 0);
    return { mission, count, state: stateOf(mission.id, missionDone(mission, count)) };
  });
  // Counts finished missions whether or not they have been claimed, so claiming one does not close
  // a milestone.
  const finished = doneMissionCount(picked, counts);
  const milestones = MISSION_MILESTONES[scope].map(({ at, reward }) => {
    const id = milestoneId(scope, at);
    return { id, at, reward, state: stateOf(id, finished >= at) };
  });
  return { missions, milestones, finished };
}

/** How many rewards wait to be claimed. */
export function missionBadgeCount(record?: MissionsRecord): number {
  // Without a record nothing is known to be waiting, so the badge shows none.
  if (!record) return 0;
  // Missions and milestones of both scopes go into one list, since each is claimed on its own. A
  // third finished mission can therefore raise the badge by two: itself and the milestone it
  // opens.
  const rewards = (['daily', 'weekly'] as const).flatMap((scope) => {
    const { missions, milestones } = missionStandings(record, scope);
    return [...missions, ...milestones];
  });
  return rewards.filter(({ state }) => state === 'ready').length;
}
