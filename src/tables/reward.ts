// What a tier of the season pass or a welcome gift gives.
import type { CreatureClass } from '../td/content/creature.ts';

export type Reward =
  | { kind: 'xp'; cls: CreatureClass; amount: number }
  | { kind: 'emote'; id: string }
  | { kind: 'skin'; id: string };
