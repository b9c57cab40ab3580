// Who is speaking, in the round window beside a line of dialogue.
import Phaser from 'phaser';
import type { LookSource } from '../../ombrel/creatures/figures.ts';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import { COLORS } from '../../ui/theme.ts';
import { lateMonster, lateOmbrel, type LateFigure } from '../../ui/widgets/late-figure.ts';

/** Of a figure in a window of radius 1: its scale, and how far below the middle its feet are. */
const creature = { scale: 0.0019, feet: 0.66 } as const;
const monster = { scale: 0.00096, feet: 0.85 } as const;

/** `look` takes the place of the speaker's own. Whoever has no figure is shown as a signpost. */
export function addSpeakerFace(
  scene: Phaser.Scene,
  who: string,
  { x, y, r }: { x: number; y: number; r: number },
  look?: LookSource,
): LateFigure {
  const { source = look, chimera } = findSpeaker(who);
  const spot = ({ scale, feet }: { scale: number; feet: number }) =>
    ({ x, y: y + feet * r, scale: scale * r, facing: 1 }) as const;
  if (source) return lateOmbrel(scene, source, spot(creature));
  if (chimera) return lateMonster(scene, chimera, spot(monster));
  const signpost = scene.add.graphics();
  drawSignpost(signpost);
  return { view: scene.add.container(x, y, [signpost]), arrived: Promise.resolve(undefined) };
}

/** Nobody in particular speaks: three boards on a post, pointing each their own way. */
function drawSignpost(g: Phaser.GameObjects.Graphics): void {
  g.fillStyle(COLORS.outline, 1).fillRoundedRect(-5, -40, 10, 84, 4);
  g.fillStyle(0x8a5f38, 1).fillRoundedRect(-2.5, -38, 5, 80, 2);
  for (const [top, side] of [
    [-32, 1],
    [-12, -1],
    [8, 1],
  ] as const) {
    const board = [
      [-26, 0],
      [20, 0],
      [32, 7.5],
      [20, 15],
      [-26, 15],
    ].map(([dx = 0, dy = 0]) => new Phaser.Math.Vector2(dx * side, top + dy));
    g.fillStyle(0xd79a5b, 1).fillPoints(board, true);
    g.lineStyle(3, COLORS.outline, 1).strokePoints(board, true, true);
  }
}
