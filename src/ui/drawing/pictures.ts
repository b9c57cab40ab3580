// Putting a picture of unknown size into a place of known size.
import type { GameObjects, Scene } from 'phaser';
import { crispTexture } from './crisp.ts';
import { iconKey } from './keys.ts';

export function hasTexture(scene: Scene, key: string): boolean {
  return scene.textures.exists(key);
}

/** Scales the picture so that its longer side is `size`. */
export function fitPicture<Image extends GameObjects.Image>(image: Image, size: number): Image {
  image.setScale(size / Math.max(1, image.width, image.height));
  return image;
}

/** The picture with its longer side `size` units long, or nothing while it is not loaded. */
export function addPicture(
  scene: Scene,
  key: string,
  x: number,
  y: number,
  size: number,
): GameObjects.Image | undefined {
  if (!hasTexture(scene, key)) return undefined;
  return fitPicture(scene.add.image(x, y, crispTexture(scene, key, size)), size);
}

export function addIcon(
  scene: Scene,
  name: string,
  x: number,
  y: number,
  size: number,
): GameObjects.Image | undefined {
  const icon = addPicture(scene, iconKey(name), x, y, size);
  if (!icon) console.warn('[art] missing', iconKey(name));
  return icon;
}
