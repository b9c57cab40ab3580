// Monsters that want nothing but to get away.
import { escapeLastIndex } from '../../content/roads.ts';
import type { Board, Monster, SimState } from '../../state/records.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { stepOnward } from './monsters.ts';
import { countZekMob } from './zek.ts';

/** Runners bite nobody: they go past the crystal and out by the small door. */
export function walkRunner(state: SimState, board: Board, runner: Monster, chill: number): void {
  stepOnward(runner, chill);
  const map = boardRoadMap(board);
  if (!map || runner.x > -escapeLastIndex(map)) return;
  runner.hp = 0;
  runner.gone = true;
  if (runner.zek) countZekMob(board, 'escaped');
  state.events.push({ kind: 'escaped', board: board.id, monster: runner.id });
}
