// What the held stops mean for the road map.
import { firstOpenStop, missingBefore, stopState } from '../../../tables/story/progress.ts';
import { STORY_STOPS } from '../../../tables/story/stops.ts';
import type { StoryStop } from '../../../tables/story/types.ts';
import { FRAME } from '../../../ui/screen/fit.ts';
import type { Route } from '../../routes.ts';
import { clampScroll, stopCardX } from './geometry.ts';

const lastSlot = STORY_STOPS.length - 1;

export function mapProgress(held: readonly string[]) {
  const states = STORY_STOPS.map((stop) => stopState(stop, held));
  const next = firstOpenStop(held);
  const heldCount = states.filter((state) => state === 'held').length;
  return {
    states,
    missing: STORY_STOPS.map((stop) => missingBefore(stop, held)),
    next,
    heldCount,
    /** The road is lit as far as this card. */
    litSlot: Math.max(0, states.lastIndexOf('held') + (next ? 1 : 0)),
    captainSlot: Math.min(lastSlot, heldCount),
    firstScroll: clampScroll(stopCardX(next ? next.n - 1 : lastSlot) - FRAME.w / 2),
  };
}

export type MapProgress = ReturnType<typeof mapProgress>;

/** A stop that is not held yet begins with its meeting. */
export function routeToStop({ id, scene = 'Stop', meet = [] }: StoryStop, isHeld: boolean): Route {
  if (isHeld || meet.length === 0) return { scene, data: { stop: id } };
  return { scene: 'Intro', data: { beats: meet, then: scene, thenData: { stop: id } } };
}
