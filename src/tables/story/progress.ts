// What follows from the stops that are held: which one is next, and who has joined the Watch.
import { WATCH_ROSTER, type WatchMember } from '../../td/content/watch.ts';
import { STORY_STOPS } from './stops.ts';
import type { StoryStop } from './types.ts';

export type StopState = 'held' | 'next' | 'locked';

export const watchMember = (id: string): WatchMember | undefined =>
  WATCH_ROSTER.find((member) => member.id === id);

/** Who joins at a stop, each once. */
export const joinersOf = (stop: StoryStop): WatchMember[] =>
  [...new Set(stop.joins)].flatMap((id) => watchMember(id) ?? []);

/** Nothing once the road is walked. */
export const firstOpenStop = (held: readonly string[]): StoryStop | undefined =>
  STORY_STOPS.find((stop) => !held.includes(stop.id));

export function stopState(stop: StoryStop, held: readonly string[]): StopState {
  if (held.includes(stop.id)) return 'held';
  return stop === firstOpenStop(held) ? 'next' : 'locked';
}

/** The last stop on the way to this one that is not held. Stops can be held out of order. */
export const missingBefore = (stop: StoryStop, held: readonly string[]): StoryStop | undefined =>
  STORY_STOPS.slice(0, stop.n - 1).findLast(({ id }) => !held.includes(id));

/** The captain, and whoever joined at a held stop. */
export function rosterAfter(held: readonly string[]): WatchMember[] {
  return [WATCH_ROSTER[0]!, ...STORY_STOPS.filter((stop) => held.includes(stop.id)).flatMap(joinersOf)];
}

/** Who can be stood at a stop: the Watch so far, and those it meets there. */
export const stopBench = (stop: StoryStop, roster: readonly WatchMember[]): WatchMember[] => [
  ...new Set([...roster, ...joinersOf(stop)]),
];
