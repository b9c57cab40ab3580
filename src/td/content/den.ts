// The den: what a village buys for the monsters it sends over the fence.
import { translate } from '../../i18n/translate.ts';
import { frozen } from './frozen.ts';

/** The order in which upgrades are shown and hashed. */
export const mobUpKinds = ['hp', 'speed', 'bite', 'poison', 'slow', 'stun', 'root'] as const;
export type MobUpKind = (typeof mobUpKinds)[number];

/** How often each kind has been bought. */
export type MobUpLevels = Record<MobUpKind, number>;

/** Percent for each level. */
export const mobUpSteps = frozen({ hp: 5, speed: 2, bite: 4, poison: 5, slow: 5, stun: 5, root: 5 });

export const mobUpNames: Readonly<Record<MobUpKind, string>> = frozen({
  hp: translate('Health'),
  speed: translate('Speed'),
  bite: translate('Bite'),
  poison: translate('Poison resist'),
  slow: translate('Slow resist'),
  stun: translate('Stun resist'),
  root: translate('Root resist'),
});

export function noMobUp(): MobUpLevels {
  return { hp: 0, speed: 0, bite: 0, poison: 0, slow: 0, stun: 0, root: 0 };
}

export const wavesALevel = 3;
export const topDenLevel = 8;

/** The highest level that a wave allows. */
export function mobUpCap(wave: number): number {
  return Math.max(0, Math.min(topDenLevel, Math.floor(wave / wavesALevel)));
}

/** Moonshards for the level after this one. */
export function mobUpCost(level: number): number {
  return 80 + 70 * level;
}

export function mobUpPct(kind: MobUpKind, level: number): number {
  return mobUpSteps[kind] * level;
}

export function mobUpTotal(levels: MobUpLevels): number {
  return mobUpKinds.reduce((sum, kind) => sum + levels[kind], 0);
}
