// A monster's figure on a card or a button, as large as there is room for.
import type Phaser from 'phaser';
import { lateMonster } from '../../../../ui/widgets/late-figure.ts';

/** Its feet stand at the point. */
export function monsterPortrait(
  scene: Phaser.Scene,
  { slug }: { slug: string },
  x: number,
  y: number,
  size: number,
  facing: 1 | -1 = -1,
): Phaser.GameObjects.Container {
  const { view, arrived } = lateMonster(scene, slug, { x, y, facing, spinnerAbove: size / 2 });
  void arrived.then((figure) => {
    if (!figure) return;
    const { x0, x1, y0, w, h } = figure.drawnBounds();
    const scale = size / Math.max(1, h, w / 1.5);
    figure.setScale(-facing * scale, scale).setPosition((facing * scale * (x0 + x1)) / 2, scale * y0);
  });
  return view;
}
