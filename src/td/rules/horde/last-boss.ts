// The boss that ends a story stop.
import type { Board, Monster, SimState } from '../../state/records.ts';
import { boardRoadMap } from '../ground/board-ground.ts';
import { isLastWave } from './wave-clock.ts';

function isOfLastWave(state: SimState, monster: Monster): boolean {
  return monster.boss && isLastWave(state, monster.wave ?? 0);
}

export function lastBossMonster(state: SimState, board: Board): Monster | undefined {
  const bosses = board.monsters.filter((monster) => monster.hp > 0 && isOfLastWave(state, monster));
  return bosses.find((boss) => boss.def.slug === state.lastBoss) ?? bosses[0];
}

/** Until the rocks have come down on it, the last boss keeps part of its health whatever hits it. */
export function lastBossWard(state: SimState, board: Board, boss: Monster): number | undefined {
  const rockfall = boardRoadMap(board)?.rockfall;
  if (!rockfall || board.rockfalls !== undefined || !isOfLastWave(state, boss)) return undefined;
  if (state.lastBoss !== undefined && boss.def.slug !== state.lastBoss) return undefined;
  return Math.max(1, Math.floor((boss.maxHp * rockfall.wardPct) / 100));
}
