// What the Clearing and the arena share: ranks of stumps before a painting, among which the hero walks.
import { addPictureGroup } from '../../render/picture-group.ts';
import { addGradient } from '../../render/gradients.ts';
import type { Ground } from '../../td/content/grounds.ts';
import type { BattleScene } from '../battle/battle-scene.ts';
import { depthForY } from '../battle/geometry.ts';

/** Marks on the stumps and the reach of whoever is chosen lie just over the nearest rank. */
export const boardDepthOf = ({ stands }: Ground): number =>
  depthForY(Math.max(...stands.map(({ y }) => y)) + 90) + 0.05;

/** The hero has the share `far` of its size among the stumps, and all of it on the road. */
export const heroScaleAt = (worldY: number, far: number): number =>
  far + (1 - far) * Math.min(1, Math.max(0, (worldY - 280) / 190));

/** In front of the nearest rank the hero is not hidden behind its plates. */
export function overNearRank(battle: BattleScene, depth: number, worldY: number): number {
  const board = battle.boardDepth();
  if (depth < board - 0.11 || depth >= board) return depth;
  const nearRank = Math.max(...battle.plotCells().map(({ row }) => row));
  return worldY >= battle.standBaseY(nearRank) ? board + 0.001 : depth;
}

/** The forest's crowns darken the sky behind them, down to the world's row `bottom`. */
export function addTopShade(battle: BattleScene, alpha: number, bottom: number): void {
  // oxfmt-ignore
  const key = addGradient(battle, 'top_shade', [1, 64], [[0, 1], [1, 0]]);
  const shade = battle.add
    .image(-200, -400, key)
    .setOrigin(0)
    .setDisplaySize(1680, 400 + bottom);
  battle.layers.inWorld(addPictureGroup(battle).setDepth(-15)).add(shade.setTint(0x14251a).setAlpha(alpha));
}
