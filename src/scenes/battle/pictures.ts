// Pictures on the field are drawn much smaller than they are: theirs keep clean outlines at every size.
import type Phaser from 'phaser';
import { addSmoothTexture } from '../../ombrel/smooth-texture.ts';

const whole = 'whole';

/** The key and frame under which a loaded picture lies with smaller copies of itself. */
function smoothPicture(scene: Phaser.Scene, key: string): string {
  const smooth = `${key}~smooth`;
  if (!scene.textures.exists(smooth)) {
    const picture = scene.textures.get(key).getSourceImage() as HTMLImageElement;
    addSmoothTexture(scene.textures, smooth, picture).add(whole, 0, 0, 0, picture.width, picture.height);
  }
  return smooth;
}

export function addFieldImage(scene: Phaser.Scene, key: string): Phaser.GameObjects.Image {
  return scene.add.image(0, 0, smoothPicture(scene, key), whole);
}
