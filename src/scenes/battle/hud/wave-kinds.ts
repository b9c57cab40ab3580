// A wave, counted by its kinds of monsters.
import { monsters, type MonsterDef } from '../../../td/content/monsters.ts';
import type { WavePlan } from '../../../td/rules/horde/waves.ts';

export interface WaveKind {
  def: MonsterDef;
  count: number;
  boss: boolean;
}

/** In the order of the table of monsters; the boss comes last. */
export function waveKinds({ line, boss }: Pick<WavePlan, 'line' | 'boss'>): WaveKind[] {
  const kinds = monsters
    .map((def) => ({ def, count: line.filter(({ slug }) => slug === def.slug).length, boss: false }))
    .filter(({ count }) => count > 0);
  return boss ? [...kinds, { def: boss, count: 1, boss: true }] : kinds;
}
