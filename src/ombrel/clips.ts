// The animations that the game asks of its figures.

export const IDLE_ANIMATION = 'action/idle/normal';
export const RUN_ANIMATION = 'draft/run-origin';

/** What every creature can do. */
export const CREATURE_CLIPS = [
  IDLE_ANIMATION,
  'action/idle/random-01',
  'action/idle/random-02',
  'action/idle/random-03',
  'action/idle/random-04',
  RUN_ANIMATION,
  'action/run',
  'action/move-forward',
  'attack/melee/normal-attack',
  'attack/melee/horn-gore',
  'attack/ranged/cast-fly',
  'activity/evolve',
  'battle/get-buff',
  'activity/sleep',
  'activity/eat-bite',
  'activity/eat-chew',
  'defense/hit-die',
] as const;

/** What every monster can do. */
export const MONSTER_CLIPS = [
  IDLE_ANIMATION,
  'action/move-forward',
  'attack/melee/normal-attack',
  'attack/ranged/cast-high',
  'defense/hit-by-normal',
  'defense/hit-die',
  'battle/get-buff',
] as const;

/** What some monsters can do besides. */
export const SPECIAL_MONSTER_CLIPS: Readonly<Record<string, readonly string[]>> = {
  slime: ['attack/ranged/goo-destruct'],
  'aqua-slime-atk': ['attack/melee/normal-attack-01'],
  'dryad-mage': ['attack/ranged/cast-low'],
  werewolf: ['attack/melee/bite-attack', 'action/random-01', 'action/random-02', 'action/random-03'],
};

/** What every called friend can do. */
export const SUMMON_CLIPS = [IDLE_ANIMATION, 'defense/hit-by-normal', 'defense/hit-die'] as const;
