// A wave, counted by its kinds of monsters.
import { monsters, type MonsterDef } from '../../../td/content/monsters.ts';
import type { Spawn } from '../../../td/state/records.ts';

export interface WaveKind {
  def: MonsterDef;
  count: number;
  boss: boolean;
}

/** In the order of the table of monsters, then those that come by a rule of their own; bosses come last. */
export function waveKinds(wave: readonly Spawn[]): WaveKind[] {
  const kinds: WaveKind[] = [];
  for (const { def, boss = false } of wave) {
    const known = kinds.find((kind) => kind.def.slug === def.slug && kind.boss === boss);
    if (known) known.count++;
    else kinds.push({ def, count: 1, boss });
  }
  const place = ({ def, boss }: WaveKind): number => {
    const row = monsters.findIndex(({ slug }) => slug === def.slug);
    return (boss ? 1000 : 0) + (row < 0 ? monsters.length : row);
  };
  return kinds.toSorted((a, b) => place(a) - place(b));
}
