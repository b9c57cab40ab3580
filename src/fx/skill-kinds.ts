// Which effect a skill of the hero's plays.
import type { ActivePerkKind } from '../td/content/hero-perks.ts';
import type { HornSkillId } from '../td/content/horn-skills.ts';

/**
 * Each of these names is also a key of `SKILL_FX_RECIPES` in skill.ts, whose own `SkillFxKind` is
 * wider. A name added here needs a recipe there before it can be played.
 */
export type SkillFxKind =
  | 'strike'
  | 'sweep'
  | 'shove'
  | 'chill'
  | 'bloom'
  | 'hold'
  | 'ward'
  | 'rot'
  | 'fear'
  | 'root'
  | 'guard';

// oxfmt-ignore
export const HORN_FX_KINDS: Readonly<Record<HornSkillId, SkillFxKind>> = {
  'beast-2':   'strike', 'beast-4':   'strike', 'beast-6':   'sweep', 'beast-8':   'strike', 'beast-10':   'sweep', 'beast-12':   'strike',
  'bird-2':    'shove',  'bird-4':    'shove',  'bird-6':    'shove', 'bird-8':    'strike', 'bird-10':    'shove', 'bird-12':    'strike',
  'aquatic-2': 'chill',  'aquatic-4': 'bloom',  'aquatic-6': 'hold',  'aquatic-8': 'ward',   'aquatic-10': 'hold',  'aquatic-12': 'hold',
  'bug-2':     'rot',    'bug-4':     'rot',    'bug-6':     'fear',  'bug-8':     'rot',    'bug-10':     'rot',   'bug-12':     'ward',
  'plant-2':   'root',   'plant-4':   'root',   'plant-6':   'root',  'plant-8':   'bloom',  'plant-10':   'ward',  'plant-12':   'bloom',
  'reptile-2': 'chill',  'reptile-4': 'strike', 'reptile-6': 'chill', 'reptile-8': 'guard',  'reptile-10': 'sweep', 'reptile-12': 'guard',
};

/**
 * The `Record` type demands an entry for each perk kind, so a new kind fails to compile until it
 * has an effect here. Kinds may share one: `mendburst` and `bulwark` both bloom, and `volley`
 * looks like a sweep.
 */
export const TAIL_FX_KINDS: Readonly<Record<ActivePerkKind, SkillFxKind>> = {
  strike: 'strike',
  volley: 'sweep',
  hold: 'hold',
  rot: 'rot',
  chillburst: 'chill',
  mendburst: 'bloom',
  bulwark: 'bloom',
};
