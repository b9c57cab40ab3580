// Who is speaking: a face in a round window beside a line of dialogue, and a plate for the name.
import Phaser from 'phaser';
import type { LookSource } from '../../ombrel/creatures/figures.ts';
import { findSpeaker } from '../../ombrel/creatures/speakers.ts';
import { COLORS } from '../../ui/theme.ts';
import { lateMonster, lateOmbrel, type LateFigure } from '../../ui/widgets/late-figure.ts';

interface Round {
  x: number;
  y: number;
  r: number;
}

/** The window, ringed in the speaker's colour; `r` is that of its glass. */
export function drawFaceWindow(
  g: Phaser.GameObjects.Graphics,
  { x, y, r }: Round,
  color: number,
  glass = 0x46597f,
): void {
  g.fillStyle(0x000000, 0.25).fillCircle(x + 2, y + 5, r + 8);
  g.fillStyle(COLORS.outline).fillCircle(x, y, r + 7);
  g.fillStyle(glass).fillCircle(x, y, r);
  g.lineStyle(4, color).strokeCircle(x, y, r + 4);
}

export function drawNamePlate(
  g: Phaser.GameObjects.Graphics,
  x: number,
  y: number,
  w: number,
  color: number,
): void {
  g.fillStyle(color).fillRoundedRect(x, y, w, 26, 8);
  g.lineStyle(3, COLORS.outline).strokeRoundedRect(x, y, w, 26, 8);
}

/** Of a figure in a window of radius 1: its scale, and how far below the middle its feet are. */
const creature = { scale: 0.0019, feet: 0.66 } as const;
const monster = { scale: 0.00096, feet: 0.85 } as const;

/** `look` takes the place of the speaker's own. Whoever has no figure is shown as a signpost. */
export function addSpeakerFace(
  scene: Phaser.Scene,
  who: string,
  { x, y, r }: Round,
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
