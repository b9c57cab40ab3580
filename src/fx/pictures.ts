// Pictures of the field are drawn much smaller than they are: theirs keep clean outlines at every size.
import type Phaser from 'phaser';
import { addSmoothTexture, makeCanvas } from '../ombrel/smooth-texture.ts';

const whole = 'whole';
const smoothKeys = new Map<string, string>();

/** The key under which a loaded picture lies with smaller copies of itself; its first frame is the picture. */
export function smoothPicture(scene: Phaser.Scene, key: string): string {
  let smooth = smoothKeys.get(key);
  if (smooth === undefined) {
    smooth = `${key}~smooth`;
    const picture = scene.textures.get(key).getSourceImage() as HTMLImageElement;
    addSmoothTexture(scene.textures, smooth, picture).add(whole, 0, 0, 0, picture.width, picture.height);
    smoothKeys.set(key, smooth);
  }
  return smooth;
}

export function addSmoothImage(scene: Phaser.Scene, key: string, x = 0, y = 0): Phaser.GameObjects.Image {
  return scene.add.image(x, y, smoothPicture(scene, key));
}

/** Lets an image show another loaded picture. */
export function showPicture(image: Phaser.GameObjects.Image, key: string): void {
  const smooth = smoothPicture(image.scene, key);
  if (image.texture.key !== smooth) image.setTexture(smooth);
}

/** Draws a picture once and keeps it for as long as the game runs; answers its key. */
export function bakePicture(
  scene: Phaser.Scene,
  key: string,
  [width, height]: readonly [number, number],
  draw: (g: Phaser.GameObjects.Graphics) => void,
): string {
  if (scene.textures.exists(key)) return key;
  const g = scene.make.graphics({}, false);
  draw(g);
  const canvas = makeCanvas(width, height);
  g.generateTexture(canvas, width, height);
  g.destroy();
  addSmoothTexture(scene.textures, key, canvas).add(whole, 0, 0, 0, width, height);
  return key;
}
