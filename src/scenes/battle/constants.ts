// Timings and tables that several parts of a fight go by. Times are milliseconds unless a name says ticks.
import { fingerReadsMs } from '../../ui/widgets/press.ts';
import { translate } from '../../i18n/translate.ts';
import type { CreatureClass, Slot } from '../../td/content/creature.ts';
import type { WardKind } from '../../td/state/records.ts';

export const timings = {
  /** From the fall of the crystal to the results. */
  runResults: 1600,
  matchResults: 2400,
  /** The longest wait for figures before the curtain lifts. */
  warmRoad: 12000,
  warmDuel: 4000,
  actionTips: 7000,
  biteHold: 1500,
  /** A finger that rests so long on something reads what a mouse is told by hovering. */
  fingerReads: fingerReadsMs,
  /** A wave makes no sound so soon after the horn. */
  hornSilence: 2500,
  hitSoundGap: 300,
  /** Shots of the Watch are heard this often at most. */
  shotSoundGap: 150,
  bagFullGap: 2500,
  firstRally: 14000,
  rallyGap: 24000,
  rallySpread: 16000,
  /** Open panels take new prices and values this often. */
  panelRefresh: 150,
  crystalGrowth: 620,
  crystalFall: 700,
  /** Until a boss that has fallen lies on the ground. */
  bossFall: 230,
} as const;

export const hintTicks = 100;
export const figureScale = {
  creature: 0.092,
  shamanStone: 0.26,
  tomb: 0.34,
  ghost: 0.42,
} as const;
/** How far below its plot point a creature's feet are. */
export const figureDrop = 34;

export const depths = {
  trails: 12.02,
  hitMarks: 12.05,
  soul: 30,
  bars: 11.6,
  effects: 12,
  glow: 11.9,
} as const;

/** Colours of the rings that spread where something happened. */
export const ringColors = {
  gold: 0xffd166,
  crystal: 0x8fd8f5,
  violet: 0xc9a7ff,
  green: 0x9be37a,
  orange: 0xff6a2a,
  boon: 0xffe9a8,
} as const;

// --- How each class shoots -------------------------------------------------------------------------------

export type ShotStyle = 'fang' | 'feather' | 'bubble' | 'spit' | 'seed' | 'acid';
export type AttackSound = 'bite' | 'slash' | 'cast' | 'smash' | 'gore';

/** By the class of the shooter's mouth. */
export const CLASS_SHOTS: Readonly<
  Record<CreatureClass, { style: ShotStyle; sound: AttackSound; color: number }>
> = {
  beast: { style: 'fang', sound: 'bite', color: 0xf7a34b },
  bird: { style: 'feather', sound: 'slash', color: 0xf28bb1 },
  aquatic: { style: 'bubble', sound: 'cast', color: 0x4fb8e8 },
  bug: { style: 'spit', sound: 'smash', color: 0x9ed45c },
  plant: { style: 'seed', sound: 'cast', color: 0x6ccf5a },
  reptile: { style: 'acid', sound: 'gore', color: 0xb27be0 },
};

/** Shown height of each style's picture, its tint, the height of its arc and the class whose trail it draws. */
export const SHOT_ART: Readonly<
  Record<ShotStyle, { h: number; tint?: number; arc: number; cls: CreatureClass }>
> = {
  fang: { h: 22, arc: 22, cls: 'beast' },
  feather: { h: 20, arc: 26, cls: 'bird' },
  bubble: { h: 20, arc: 44, cls: 'aquatic' },
  spit: { h: 22, tint: 0xd8e87a, arc: 72, cls: 'bug' },
  seed: { h: 20, tint: 0x66c24a, arc: 44, cls: 'plant' },
  acid: { h: 22, arc: 72, cls: 'reptile' },
};

/** The crystal's own shots. */
export const shardArc = 20;

// --- Words -----------------------------------------------------------------------------------------------

/** Fills "+{pct}% {stat} to every Ombrel wired into it". */
export const CLASS_SYNERGY_WORDS: Readonly<Record<CreatureClass, string>> = {
  beast: translate('damage & crit'),
  bird: translate('attack speed'),
  aquatic: translate('range & stun'),
  bug: translate('poison'),
  plant: translate('heal & root'),
  reptile: translate('slow'),
};

export const SLOT_WORDS: Readonly<Record<Slot, string>> = {
  eyes: translate('eyes'),
  ears: translate('ears'),
  horn: translate('horn'),
  mouth: translate('mouth'),
  back: translate('back'),
  tail: translate('tail'),
};

export const WARD_NAMES: Readonly<Record<Exclude<WardKind, 'summon'>, string>> = {
  anemone: 'Anemone',
  cactus: 'Cactus',
  leafbug: 'Leaf bug',
};

/** What the horde has more of: its label, its icon, and whether it counts in percent. */
export const PRESSURE = {
  hp: { label: translate('Health'), icon: 'heal', percent: true },
  bite: { label: translate('Bite'), icon: 'damage', percent: true },
  speed: { label: translate('Speed'), icon: 'rate', percent: true },
  poison: { label: translate('Poison resist'), icon: 'poison', percent: false },
  slow: { label: translate('Slow resist'), icon: 'slow', percent: false },
  stun: { label: translate('Stun resist'), icon: 'stun', percent: false },
  root: { label: translate('Root resist'), icon: 'root', percent: false },
  armour: { label: translate('Armour'), icon: 'shield', percent: true },
} as const;
