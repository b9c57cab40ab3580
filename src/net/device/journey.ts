// Which stops of the road north the player has held. The device keeps a list for every wallet and for the guest, so
// that the story works without a connection; the game server keeps one that follows the player.
import { firstOpenStop, rosterAfter } from '../../tables/story/progress.ts';
import { stopIds } from '../../tables/story/stops.ts';
import type { StoryStop } from '../../tables/story/types.ts';
import type { WatchMember } from '../../td/content/watch.ts';
import { playerStore } from '../player-store.ts';
import { keep, told } from '../told.ts';
import { currentSession, type SceneRegistry } from '../identity/session.ts';
import { readText, readTexts, sessionWho, writeJson, writeText } from './storage.ts';
import type { Session } from '../types.ts';

const storySeenKey = 'cd.story.seen';
const knownWaysKey = 'cd.story.known';

export const journeyKey = (session: Session): string => `cd.journey.${sessionWho(session)}`;

const knownStops = (ids: readonly string[]): string[] => ids.filter((id) => stopIds.includes(id));

export const localJourney = (scene: SceneRegistry): string[] =>
  knownStops(readTexts(journeyKey(currentSession(scene))));

export function heldStops(scene: SceneRegistry): string[] {
  const { online, journey } = told();
  return online && journey ? knownStops(journey) : localJourney(scene);
}

/** Call it the moment the stop is held; nobody has to wait for the server. */
export function recordHeldStop(scene: SceneRegistry, id: string): void {
  if (!stopIds.includes(id)) return;
  const here = localJourney(scene);
  if (!here.includes(id)) writeJson(journeyKey(currentSession(scene)), [...here, id]);
  const { online, journey } = told();
  if (!online) return;
  if (journey && !journey.includes(id)) keep({ journey: [...journey, id] });
  void playerStore.holdStop(id);
}

export const syncJourney = (scene: SceneRegistry): Promise<void> =>
  playerStore.loadJourney(localJourney(scene), stopIds);

/** Nothing once the road is walked. */
export const nextStop = (scene: SceneRegistry): StoryStop | undefined => firstOpenStop(heldStops(scene));

/** The Watch that walks on a stop. */
export const storyRoster = (scene: SceneRegistry): WatchMember[] => rosterAfter(heldStops(scene));

export const storySeen = (): boolean => readText(storySeenKey) === '1';

export const markStorySeen = (): void => void writeText(storySeenKey, '1');

/** Whether somebody on this device has been through the stop's walkthrough: it is not given twice. */
export const isWayKnown = (id: string): boolean => readTexts(knownWaysKey).includes(id);

export function markWayKnown(id: string): void {
  if (!isWayKnown(id)) writeJson(knownWaysKey, [...readTexts(knownWaysKey), id]);
}
