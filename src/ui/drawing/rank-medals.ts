// The first three of a leaderboard.
import type { GameObjects, Scene } from 'phaser';
import type { Area } from '../screen/fit.ts';
import { textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';
import { addIcon } from './pictures.ts';

export const RANK_TINTS: Readonly<Record<number, { face: number; rim: number; icon: string }>> = {
  1: { face: 0xf7c948, rim: 0xa8761a, icon: 'medal-gold' },
  2: { face: 0xd7dde6, rim: 0x8b97a6, icon: 'medal-silver' },
  3: { face: 0xd08b4a, rim: 0x8a5527, icon: 'medal-bronze' },
};

/** What a row lies on: the colour of its medal or a stripe, and gold over that for the player's own. */
export function drawRankBand(
  g: GameObjects.Graphics,
  { x, y, w, h }: Area,
  rank: number,
  { striped, mine }: { striped: boolean; mine: boolean },
): void {
  const band = [x, y, w, h, 9] as const;
  const medal = RANK_TINTS[rank];
  if (medal) {
    g.fillStyle(medal.face, rank === 1 ? 0.42 : 0.32).fillRoundedRect(...band);
    g.fillStyle(medal.rim).fillRoundedRect(x, y, 9, h, { tl: 9, bl: 9, tr: 0, br: 0 });
    g.lineStyle(1.5, medal.rim, 0.6).strokeRoundedRect(...band);
  } else if (striped) {
    g.fillStyle(0xffffff, 0.5).fillRoundedRect(...band);
  }
  if (!mine) return;
  g.fillStyle(COLORS.gold, 0.3).fillRoundedRect(...band);
  g.lineStyle(2.5, 0xe0a52e).strokeRoundedRect(...band);
}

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
