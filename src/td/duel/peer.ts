// Small things that the two sides of a networked duel share.
import type { Board, SummonId } from '../state/records.ts';

/** The summons that a snapshot may put on the road. */
export const SUMMON_IDS: readonly SummonId[] = ['clover', 'trunk', 'mushroom', 'orlen', 'littlerobin'];

/** Every number of a snapshot is read through this. */
export function finiteOr(value: unknown, fallback = 0): number {
  return typeof value === 'number' && Number.isFinite(value) ? value : fallback;
}

/** Changes whenever a tower comes, goes, moves or levels; the next snapshots then carry every tower whole. */
export function towerSignature(board: Board): string {
  return board.towers
    .map(({ id, col, row, level, bodyClass }) => `${id}:${col},${row}:${level}:${bodyClass}`)
    .join('|');
}

/** Counts down on the copy of the other side's board what must run on whether snapshots come or not. */
export function tickPeerTimers(board: Board): void {
  const { hero } = board;
  if (hero && hero.deadTicks > 0) {
    hero.deadTicks -= 1;
    if (hero.deadTicks <= 0) {
      hero.deadTicks = 0;
      hero.hp = hero.maxHp;
      hero.tx = hero.x;
      hero.ty = hero.y;
    }
  }
  for (const tower of board.towers) {
    tower.deadTicks = Math.max(0, tower.deadTicks - 1);
    tower.frozenTicks = Math.max(0, tower.frozenTicks - 1);
    tower.rootTicks = Math.max(0, tower.rootTicks - 1);
    tower.weakTicks = Math.max(0, tower.weakTicks - 1);
    if (tower.weakTicks === 0) tower.weakPct = 0;
  }
}
