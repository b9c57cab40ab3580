/*
 * Packs the closing fields of a monster into a flat list of numbers and reads them back out of an
 * entry. The reader takes them by place from `tailStart` on, so both functions have to keep the
 * same order: resist, slow level, ward, count, then the slows in pairs.
 */
import type { MobUpLevels } from '../content/den.ts';
import { monsterPower } from '../rules/horde/monsters.ts';
import type { Monster } from '../state/records.ts';
import { finiteOr } from './peer.ts';

/** The last fields of a monster in a snapshot, from this place on; each slow takes two. */
export const tailStart = 15;
const mostSlows = 8;

export function packMonsterTail(monster: Monster): number[] {
  return [
    monster.resist,
    monster.up?.slow ?? 0,
    monsterPower(monster, 'ward'),
    monster.slow.length,
    ...monster.slow.flatMap(({ amount, ticks }) => [amount, ticks]),
  ];
}

export function readMonsterTail(monster: Monster, up: MobUpLevels, entry: readonly unknown[]): void {
  // A count of 2 goes with four more numbers: slow 0 sits at places 0 and 1, slow 1 at 2 and 3.
  const [resist, slowUp, ward, count, ...slows] = entry.slice(tailStart);
  monster.resist = finiteOr(resist);
  up.slow = finiteOr(slowUp);
  monster.pow = { ...monster.pow, ward: finiteOr(ward) };
  monster.slow = [];
  // A count that is no finite number reads as 0, and one of 50 stops after 8 slows.
  for (let i = 0; i < Math.min(mostSlows, finiteOr(count)); i++) {
    const amount = finiteOr(slows[2 * i]);
    const ticks = Math.max(1, finiteOr(slows[2 * i + 1], 1));
    monster.slow.push({ amount, ticks, cls: undefined });
  }
}
