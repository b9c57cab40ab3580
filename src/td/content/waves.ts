// How a wave grows: how many monsters come, how strong they are, and how fast they follow each other.
import { frozen } from './frozen.ts';
import { bomberRules, monsters, runnerRules, type MonsterDef } from './monsters.ts';

export const waveScaling = frozen({
  countBase: 6,
  /** In hundredths of a monster. */
  countPerWave: 50,
  /** Health of a wave, in percent of the wave before. */
  hpGrowth: 110,
  lateHpGrowth: 109,
  lateFrom: 50,
  /** A wave's monsters share the health of fewer. */
  shareHp: 1,
});

/** The Coliseum's first waves are longer, and the very first also come out faster. */
export const firstWavesBoost = frozen({ waves: 10, pct: 150, first: { waves: 3, pct: 200, gapPct: 50 } });

/** Extra health on the Coliseum: it grows after `from`, is whole from `full` to `until`, and `gone` at the end. */
export const coliseumHpCurve = frozen({ from: 5, full: 11, until: 20, gone: 31, pct: 35 });

const coliseumBossPct = new Map([
  [10, 60],
  [15, 40],
  [20, 25],
  [25, 15],
  [30, 10],
]);

// Which monsters

/** Those a wave may draw from, in the order of the table. */
export function unlockedMonsters(wave: number): readonly MonsterDef[] {
  const unlocked = monsters.filter((monster) => monster.from <= wave);
  return unlocked.length > 0 ? unlocked : monsters.slice(0, 1);
}

/** Those that may be sent over the fence. */
export function sendableMonsters(wave: number): readonly MonsterDef[] {
  return unlockedMonsters(wave).filter((monster) => monster.sendCost !== undefined);
}

/** On the Coliseum and on the hollow night bosses come every fifth wave. */
export function isBossWave(wave: number, frequent: boolean): boolean {
  return frequent ? isFrequentBossWave(wave) : isTenthWave(wave);
}

export const bossEvery = 10;
export const frequentBossEvery = 5;

export function isTenthWave(wave: number): boolean {
  return wave > 0 && wave % bossEvery === 0;
}

export function isFrequentBossWave(wave: number): boolean {
  return wave >= 10 && (wave - 10) % frequentBossEvery === 0;
}

export function isRunnerWave(wave: number): boolean {
  const { from, every } = runnerRules.waves;
  return wave >= from && (wave - from) % every === 0;
}

/** Bombers in a wave on the Coliseum. */
export function bomberCount(wave: number): number {
  const { from, every } = bomberRules.waves;
  return wave < from ? 0 : 1 + Math.floor((wave - from) / every);
}

/** Bombers in a wave on the grove. */
export function bomberClearings(wave: number): number {
  const { from, every, twoFrom, most } = bomberRules.clearing;
  if (wave < from || (wave - from) % every !== 0) return 0;
  return wave < twoFrom ? 1 : most;
}

// How many

export function waveSize(wave: number): number {
  return waveScaling.countBase + Math.floor((wave * waveScaling.countPerWave) / 100);
}

/** The wave's size on the Coliseum. */
export function waveCount(wave: number): number {
  const { waves, pct, first } = firstWavesBoost;
  const size = waveSize(wave);
  if (wave <= first.waves) return Math.floor((size * first.pct) / 100);
  if (wave <= waves) return Math.floor((size * pct) / 100);
  return size;
}

// How strong

const growthByWave = [100, 100];

/** A wave's health in percent of the first wave's, rounded down after every wave. */
export function hpGrowthPct(wave: number): number {
  const { hpGrowth, lateHpGrowth, lateFrom } = waveScaling;
  // Some thousand waves on it is infinite, and stays so.
  while (growthByWave.length <= wave && growthByWave.at(-1) !== Infinity) {
    const before = growthByWave.length - 1;
    const step = before < lateFrom ? hpGrowth : lateHpGrowth;
    growthByWave.push(Math.floor((growthByWave[before]! * step) / 100));
  }
  return growthByWave[Math.max(0, wave)] ?? Infinity;
}

export function monsterHp(monster: MonsterDef, wave: number): number {
  return Math.max(1, Math.floor((monster.hp * hpGrowthPct(wave)) / 100));
}

/**
 * The health of one of a wave's ordinary monsters. `wave` gives its strength, which a match may raise, and
 * `played` the wave it walks in.
 */
export function sharedMonsterHp(monster: MonsterDef, wave: number, played = wave): number {
  const hp = monsterHp(monster, wave);
  if (!waveScaling.shareHp) return hp;
  const size = waveSize(played);
  const worth = Math.min(3 + Math.floor(played / 2), size);
  return Math.max(1, Math.floor((hp * worth) / size));
}

/** The percent of health that monsters have more on the Coliseum. */
export function coliseumHpPct(wave: number): number {
  const { from, full, until, gone, pct } = coliseumHpCurve;
  if (wave <= from || wave >= gone) return 0;
  if (wave < full) return Math.floor((pct * (wave - from)) / (full - from));
  if (wave <= until) return pct;
  return Math.floor((pct * (gone - wave)) / (gone - until));
}

/** The percent that the Coliseum's boss has on top of that. */
export function coliseumBossBonus(wave: number): number {
  return coliseumBossPct.get(wave) ?? 0;
}

// How fast, in ticks

/** How long a wave takes to come out. */
export function waveSpanTicks(wave: number): number {
  return (3 + Math.floor(wave / 2)) * Math.max(6, 26 - Math.floor(wave / 3));
}

/** From the start of a wave to the next. */
export function waveGapTicks(wave: number): number {
  return 90 + waveSpanTicks(wave) + 60 - Math.max(20, 70 - 2 * wave);
}

/** Until the next monster comes out. The more are waiting, the closer they follow. */
export function spawnGapTicks(wave: number, pending: number): number {
  const size = waveSize(wave);
  const gap = Math.max(2, Math.floor(waveSpanTicks(wave) / size));
  return pending <= size ? gap : Math.max(2, Math.floor((gap * size) / pending));
}

/** The same on the Coliseum, whose first waves hurry. */
export function spawnGap(wave: number, gap: number): number {
  const { first } = firstWavesBoost;
  return wave <= first.waves ? Math.max(2, Math.floor((gap * first.gapPct) / 100)) : gap;
}
