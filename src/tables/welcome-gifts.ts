// A gift a day for a new village's first week.
import type { Reward } from './reward.ts';

export const WELCOME_GIFTS: readonly Reward[] = [
  { kind: 'emote', id: 'shrug' },
  { kind: 'xp', cls: 'beast', amount: 800 },
  { kind: 'skin', id: 'crystal-ember' },
  { kind: 'emote', id: 'salute' },
  { kind: 'xp', cls: 'plant', amount: 800 },
  { kind: 'emote', id: 'heart' },
  { kind: 'skin', id: 'crystal-core' },
];

interface GiftsTaken {
  claimed: number;
  /** Today's can be taken. */
  ready: boolean;
}

export const welcomeFinished = (record: GiftsTaken | undefined): boolean =>
  record !== undefined && record.claimed >= WELCOME_GIFTS.length;

/** Days count from 1. */
export function welcomeDayState(
  { claimed, ready }: GiftsTaken,
  day: number,
): 'taken' | 'today' | 'tomorrow' | 'later' {
  if (day <= claimed) return 'taken';
  if (day > claimed + 1) return 'later';
  return ready ? 'today' : 'tomorrow';
}
