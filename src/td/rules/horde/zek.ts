// ZEK mobs come to runs that carry gems: a bear on the grove, a wolf in the Coliseum.
import type { Board, SimState, ZekRecord } from '../../state/records.ts';
import { zekMobRoll } from '../streams.ts';
import { activeGems, zekMobChance } from '../village/gems.ts';

export const firstZekWave = 30;

export function rollZekMob(state: SimState, board: Board, wave: number): boolean {
  const limit = state.zekMobs ?? 0;
  if (limit <= 0 || state.boards.length !== 1 || !board.gems || wave < firstZekWave) return false;
  if ((board.zek?.spawned ?? 0) >= limit) return false;
  const gems = activeGems(board);
  return gems.length > 0 && zekMobRoll(state, wave) < zekMobChance(gems);
}

export function countZekMob(board: Board, what: 'spawned' | 'killed' | 'escaped'): ZekRecord {
  const zek = (board.zek ??= { spawned: 0, killed: 0, escaped: 0, waves: [], fell: [] });
  zek[what] += 1;
  return zek;
}
