// Vector pictures that move: Phaser works all of their shapes out anew wherever they go. These are painted once
// and moved as pictures.
import type { GameObjects, Scene } from 'phaser';
import { bakePicture, FieldPicture } from './pictures.ts';

/** They are painted so much larger than they are shown, for large screens. */
export const bakedDetail = 4;

/** Drawn around (0, 0), within `w` by `h`; its scale is `1 / bakedDetail`. Pictures with the same key are the same. */
export function addBaked(
  scene: Scene,
  key: string,
  w: number,
  h: number,
  draw: (g: GameObjects.Graphics) => void,
): FieldPicture {
  const size = [Math.ceil(w * bakedDetail), Math.ceil(h * bakedDetail)] as const;
  bakePicture(scene, key, size, (g) =>
    draw(g.translateCanvas(size[0] / 2, size[1] / 2).scaleCanvas(bakedDetail, bakedDetail)),
  );
  return scene.add.existing(new FieldPicture(scene, 0, 0, key)).setScale(1 / bakedDetail);
}
