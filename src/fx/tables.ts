// Which pictures the effects of a fight are made of, and the colours and names that go with them. Each key is
// also the name of the picture's file.
import type { Scene } from 'phaser';
import { translate } from '../i18n/translate.ts';
import { classes, type CreatureClass } from '../td/content/creature.ts';
import type { CastKind, CastLook } from '../td/rules/horde/boss-cast-table.ts';
import { eliteBuffKinds, type EliteBuff } from '../td/state/records.ts';

/** The dark outline of everything that effects draw. */
export const FX_INK = 0x1e1f2b;
export const FX_DEPTH = 9;

export const hasPicture = (scene: Scene, key: string): boolean => scene.textures.exists(key);

/** The colour a little more than half way to white. */
export function paleTint(color: number): number {
  const pale = (shift: number): number => {
    const channel = (color >> shift) & 255;
    return Math.floor(channel + (255 - channel) * 0.55 + 0.5) << shift;
  };
  return pale(16) | pale(8) | pale(0);
}

// --- Skills ----------------------------------------------------------------------------------------------

// oxfmt-ignore
export const SKILL_FX_NAMES = [
  'spark', 'sparkle', 'glow', 'burst', 'ring', 'ring-flat', 'feather0', 'feather1', 'feather2', 'feather3',
  'slash', 'streak', 'crack', 'bubble', 'charge', 'leaf0', 'leaf1', 'leaf2', 'leaf3', 'face0', 'face1',
  'drop0', 'drop1', 'star', 'nick', 'lens', 'shard', 'impact', 'swoosh', 'arc', 'chev', 'splat', 'rock', 'pip',
  'flare', 'comet', 'disc', 'puff', 'drip', 'sprig0', 'sprig1', 'bolt', 'zap', 'blossom',
] as const;

export type SkillPicture = (typeof SKILL_FX_NAMES)[number];

/** Files of this family lie under the plain name. */
export const skillFxKey = (name: SkillPicture): string => `skillfx-${name}`;

let skillPicturesThere = false;

/** Skills are shown with all their pictures or not at all. */
export function skillFxLoaded(scene: Scene): boolean {
  skillPicturesThere ||= SKILL_FX_NAMES.every((name) => hasPicture(scene, skillFxKey(name)));
  return skillPicturesThere;
}

/** What a creature's attack shows where it lands, by the class of its mouth. */
export const CLASS_ATTACKS = {
  beast: 'bite',
  aquatic: 'douse',
  plant: 'sprig',
  bird: 'dart',
  bug: 'sting',
  reptile: 'jolt',
} as const satisfies Record<CreatureClass, string>;

// --- Casts and states ------------------------------------------------------------------------------------

// oxfmt-ignore
export const CAST_FX_KEYS = [
  'fx_icicle', 'fx_ice_shards', 'fx_ice_cube', 'fx_frost', 'fx_roots', 'fx_root_tendril', 'fx_root_ring',
  'fx_root_burst', 'fx_boulder', 'fx_rock', 'fx_dust', 'fx_claw', 'fx_bubbles', 'fx_goo', 'fx_smoke',
  'fx_cast_circle',
] as const;

// oxfmt-ignore
export const STATUS_FX_KEYS = [
  'fx_bubble_prison', 'fx_dizzy', 'fx_zzz', 'fx_fear', 'fx_poison_aura', 'fx_chill', 'fx_cleanse',
  'fx_cast_broken', 'fx_badge_kill', 'fx_badge_freeze', 'fx_badge_root', 'fx_badge_poison', 'fx_badge_snuff',
  'fx_moonshard', 'fx_moonshard_pile', 'fx_target', 'fx_frost_shard', 'fx_frost_flake', 'fx_frost_mote',
  'fx_frost_streak', 'fx_frost_cluster', 'fx_frost_flake_big', 'fx_frost_gust', 'fx_frost_spark',
] as const;

/** Four pictures in which the crystal's shield rises, four in which it stands and four in which it falls. */
export const SHIELD_FRAME_KEYS: readonly string[] = Array.from({ length: 12 }, (_, n) => `shield_${n}`);
export const SPELL_ICONS = { shield: 'spell_shield', rapid: 'spell_rapid' } as const;
export const DEW_KEY = 'dew_potion';
export const CRYSTAL_FX_KEYS: readonly string[] = [
  ...SHIELD_FRAME_KEYS,
  SPELL_ICONS.shield,
  SPELL_ICONS.rapid,
  DEW_KEY,
];

export const CAST_COLORS: Readonly<Record<CastKind, number>> = {
  kill: 0xe0473c,
  freeze: 0x7fd3ff,
  root: 0x7cc84a,
  poison: 0xb06ae0,
  snuff: 0xffa23a,
};

export const CAST_BADGE_KEYS: Readonly<Record<CastKind, string>> = {
  kill: 'fx_badge_kill',
  freeze: 'fx_badge_freeze',
  root: 'fx_badge_root',
  poison: 'fx_badge_poison',
  snuff: 'fx_badge_snuff',
};

/** Whose sounds a cast is heard with. */
export const CAST_LOOK_CLASSES: Readonly<Record<CastLook, CreatureClass>> = {
  claw: 'beast',
  ice: 'aquatic',
  rocks: 'beast',
  roots: 'plant',
  spores: 'plant',
  goo: 'aquatic',
  snuff: 'beast',
};

/** A casting monster plays the first of these that its figure has. */
export const CAST_ANIMATIONS = [
  'attack/ranged/cast-high',
  'attack/ranged/cast-multi',
  'defense/high-cast',
  'attack/ranged/cast',
  'attack/ranged/cast-low',
  'battle/get-buff',
  'attack/melee/normal-attack',
] as const;

// --- Shots -----------------------------------------------------------------------------------------------

export interface GroundMark {
  name: string;
  /** How long it stays. */
  ms: number;
  /** In world units. */
  width: number;
  originY: number;
}

/** What the shots of each class leave on the ground. */
export const GROUND_MARKS: Readonly<Record<CreatureClass, GroundMark>> = {
  bug: { name: 'poison', ms: 3200, width: 74, originY: 0.592 },
  reptile: { name: 'acid', ms: 3000, width: 78, originY: 0.5 },
  aquatic: { name: 'water', ms: 1700, width: 70, originY: 0.5 },
  plant: { name: 'roots', ms: 1700, width: 62, originY: 0.5 },
  beast: { name: 'scorch', ms: 1300, width: 58, originY: 0.5 },
  bird: { name: 'feathers', ms: 1300, width: 62, originY: 0.5 },
};

const everyMote: readonly number[] = [0, 1, 2, 3];
export const MOTE_VARIANTS: Readonly<Record<CreatureClass, readonly number[]>> = {
  beast: everyMote,
  bird: everyMote,
  aquatic: everyMote,
  bug: everyMote,
  plant: [0, 1, 3],
  reptile: everyMote,
};

export const hitKey = (cls: CreatureClass, frame: number): string => `hit_${cls}_${frame}`;
export const groundKey = (cls: CreatureClass, frame: number): string =>
  `ground_${GROUND_MARKS[cls].name}_${frame}`;
export const trailKey = (cls: CreatureClass): string => `trail_${cls}`;
export const moteKey = (cls: CreatureClass, variant: number): string => `mote_${cls}_${variant}`;

export const SHOT_FX_KEYS: readonly string[] = classes.flatMap((cls) => [
  ...[0, 1, 2, 3].map((frame) => hitKey(cls, frame)),
  ...[0, 1, 2].map((frame) => groundKey(cls, frame)),
  trailKey(cls),
  ...MOTE_VARIANTS[cls].map((variant) => moteKey(cls, variant)),
]);

/** Frames of 128 by 128: 0 to 3 burn, 4 and 6 are about to blow, 8 to 11 burst. */
export const BOMB_SHEET = 'bomb';

// --- Elites ----------------------------------------------------------------------------------------------

/** Side of the drawn badges and crests. */
export const BADGE_SIZE = 64;

export const BUFF_COLORS: Readonly<Record<EliteBuff, number>> = {
  haste: 0xffd166,
  fury: 0xff6b4a,
  bulwark: 0x8fb8e8,
  mend: 0x7ed957,
  vigor: 0xff8fb1,
  ward: 0xb07be0,
};

/** Icons of the interface kit. */
export const BUFF_ICONS = {
  haste: 'rapid',
  fury: 'bite',
  bulwark: 'shield',
  mend: 'heal',
  vigor: 'up',
  ward: 'hex',
} as const satisfies Record<EliteBuff, string>;

const buffNames: Readonly<Record<EliteBuff, () => string>> = {
  haste: () => translate('haste'),
  fury: () => translate('fury'),
  bulwark: () => translate('bulwark'),
  mend: () => translate('mend'),
  vigor: () => translate('vigor'),
  ward: () => translate('ward'),
};
export const BUFF_NAMES = (buff: EliteBuff): string => buffNames[buff]();

export const BUFF_AURAS: Readonly<Record<EliteBuff, { key: string; tint?: number }>> = {
  haste: { key: 'aura_haste' },
  fury: { key: 'aura_fury' },
  bulwark: { key: 'aura_ward', tint: 0xa8d8ff },
  mend: { key: 'aura_mend' },
  vigor: { key: 'aura_ward', tint: 0xffb3d4 },
  ward: { key: 'aura_ward' },
};

export const castFrameKey = (buff: EliteBuff, frame: number): string => `cast_${buff}_${frame}`;

export const ELITE_FX_KEYS: readonly string[] = [
  'crest_elite',
  'crest_boss',
  ...eliteBuffKinds.map((buff) => `buff_${buff}`),
  'aura_haste',
  'aura_fury',
  'aura_mend',
  'aura_ward',
  ...eliteBuffKinds.flatMap((buff) => [0, 1, 2, 3].map((frame) => castFrameKey(buff, frame))),
];

// --- Folders ---------------------------------------------------------------------------------------------

/** Every picture of the effects, by its folder below assets/fx. */
export const FX_FOLDERS: Readonly<Record<string, readonly string[]>> = {
  cast: CAST_FX_KEYS,
  status: STATUS_FX_KEYS,
  crystal: CRYSTAL_FX_KEYS,
  shot: SHOT_FX_KEYS,
  elite: ELITE_FX_KEYS,
  skill: SKILL_FX_NAMES,
};
