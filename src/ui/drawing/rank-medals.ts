// The first three of a leaderboard.
import type { GameObjects, Scene } from 'phaser';
import { textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';
import { addIcon } from './pictures.ts';

export const RANK_TINTS: Readonly<Record<number, { face: number; rim: number; icon: string }>> = {
  1: { face: 0xf7c948, rim: 0xa8761a, icon: 'medal-gold' },
  2: { face: 0xd7dde6, rim: 0x8b97a6, icon: 'medal-silver' },
  3: { face: 0xd08b4a, rim: 0x8a5527, icon: 'medal-bronze' },
};

/** Its medal, `size` high, or the rank's number. */
export function addRankMark(
  scene: Scene,
  x: number,
  y: number,
  rank: number,
  size: number,
): GameObjects.GameObject {
  const medal = RANK_TINTS[rank];
  return (
    (medal && addIcon(scene, medal.icon, x, y, size)) ??
    scene.add.text(x, y, String(rank), textStyle(17, COLORS.inkSoft, '700')).setOrigin(0.5)
  );
}
