/*
 * Pins the numbers that pace a run: how health grows, how many monsters come and how closely,
 * which waves bring bosses, runners or bombers, and which monsters are unlocked. Most of it is one
 * table of functions with expected values by wave, run row by row.
 */
import { expect, test } from 'vitest';
import { bomberSlime, monsters, type MonsterDef } from './monsters.ts';
import * as waves from './waves.ts';

/**
 * The first entry of `monsters`, so the health figures below depend on that list's order.
 */
const slime = monsters[0]!;

// oxfmt-ignore
const byWave: [name: string, of: (wave: number) => unknown, values: Record<number, unknown>][] = [
  ['health grows, and a little less from wave 51 on', waves.hpGrowthPct, { 0: 100, 1: 100, 2: 110, 3: 121, 4: 133, 10: 233, 20: 596, 50: 10333, 51: 11262 }],
  ['ordinary monsters share the health of fewer', (wave) => waves.sharedMonsterHp(slime, wave), { 1: 1500, 10: 5083 }],
  ['the Coliseum starts with longer waves', waves.waveCount, { 1: 12, 3: 14, 4: 12, 10: 16, 11: 11 }],
  ['waves follow each other more slowly', waves.waveGapTicks, { 1: 160, 10: 284, 20: 380, 30: 418, 40: 429 }],
  ['the Coliseum hurries at first', (wave) => waves.spawnGap(wave, 3), { 2: 2, 3: 2, 4: 3 }],
  ['bosses come every tenth wave', (wave) => waves.isBossWave(wave, false), { 0: false, 5: false, 10: true, 15: false, 20: true }],
  ['or every fifth', (wave) => waves.isBossWave(wave, true), { 0: false, 5: false, 10: true, 15: true, 20: true }],
  ['Coliseum health rises and falls', waves.coliseumHpPct, { 5: 0, 6: 5, 10: 29, 11: 35, 20: 35, 21: 31, 25: 19, 30: 3, 31: 0 }],
  ['and its bosses have more at first', waves.coliseumBossBonus, { 10: 60, 11: 0, 30: 10, 35: 0 }],
  ['runners', waves.isRunnerWave, { 2: false, 7: true, 8: false, 12: true }],
  ['bombers on the Coliseum', waves.bomberCount, { 2: 0, 3: 1, 6: 1, 7: 2, 39: 10 }],
  ['bombers on the grove', waves.bomberClearings, { 2: 0, 5: 1, 6: 0, 29: 1, 30: 0, 32: 2, 62: 2 }],
];

test.each(byWave)('%s', (_, of, values) => {
  // Object keys are text, so each wave is turned back into a number before the call. In the growth
  // row the values fit rounding down at every wave: 121 * 1.1 = 133.1 gives 133, and 10333 * 1.09
  // gives 11262.
  expect(Object.fromEntries(Object.keys(values).map((wave) => [wave, of(Number(wave))]))).toEqual(values);
});

test('the more monsters wait, the closer they follow each other', () => {
  // For 6 and 12 waiting, the gaps match 80 ticks shared out and rounded down; with 600 waiting
  // the gap is still 2, not 0.
  expect([6, 12, 600].map((pending) => waves.spawnGapTicks(1, pending))).toEqual([13, 6, 2]);
});

test('a monster always has some health, however far its wave', () => {
  expect(waves.monsterHp({ ...bomberSlime, hp: 0 }, 1)).toBe(1);
  // Growth at a huge wave ends in `Infinity`, not `NaN`.
  expect(waves.hpGrowthPct(1e9)).toBe(Infinity);
});

test('waves unlock monsters, and some cannot be sent', () => {
  const slugs = (list: readonly MonsterDef[]) => list.map(({ slug }) => slug);
  expect(slugs(waves.unlockedMonsters(0))).toEqual(['slime']);
  expect(slugs(waves.unlockedMonsters(8))).toEqual(['slime', 'forest-slime-fighter', 'gray-wolf']);
  expect(slugs(waves.unlockedMonsters(40))).toContain('werewolf');
  // Being unlocked is not enough to be sent: at wave 40 the werewolf is in the first list and not
  // in the second.
  expect(slugs(waves.sendableMonsters(40))).not.toContain('werewolf');
});
