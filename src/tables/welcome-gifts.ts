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
