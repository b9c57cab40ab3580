// The season's road of tiers, in units of the design frame. The first tier stands at x 0.
import { SEASON } from '../../tables/season-pass.ts';
import { frameFit } from '../../ui/screen/fit.ts';

export const PASS_TIER_STEP = 186;
export const PASS_SLOT_SIZE = 156;
export const PASS_FREE_Y = 268;
export const PASS_PREMIUM_Y = 508;
export const PASS_TRACK_Y = 388;
export const PASS_HEAD_CARD = { x: -330, y: 190, w: 220, h: 396 } as const;

export const tierX = (n: number): number => (n - 1) * PASS_TIER_STEP;

const trackFrom = PASS_HEAD_CARD.x + PASS_HEAD_CARD.w + 6;
const trackTo = tierX(SEASON.tiers.length) + 40;

/** The ends of the track, and how far it is green. */
export function trackSpan(level: number): { from: number; reached: number; to: number } {
  return { from: trackFrom, reached: Math.min(trackTo, Math.max(trackFrom, tierX(level) + 40)), to: trackTo };
}

/** On a canvas of this size: where the first tier stands before any scrolling, and how far the road scrolls. */
export function roadRange(width: number, height: number): { left: number; most: number } {
  const { s, ox } = frameFit(width, height);
  const fromEdge = Math.max((0.235 * width) / s, 24 - PASS_HEAD_CARD.x);
  const length = SEASON.tiers.length * PASS_TIER_STEP;
  return { left: fromEdge - ox / s, most: Math.max(0, fromEdge + length - width / s) };
}
