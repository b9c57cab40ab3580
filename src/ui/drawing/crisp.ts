// Reduced copies of pictures that are shown much smaller than they were drawn: the graphics card alone would make
// them flicker. Each copy is made once and lasts as long as the game.
import type { Scene } from 'phaser';
import { addDrawnPicture } from '../../render/smooth-texture.ts';
import { frameFit } from '../screen/fit.ts';

/** Canvas pixels. */
export const CRISP_SIZES = [24, 32, 48, 64, 96, 128] as const;

const coinPicture = { from: 'zek_coin', key: 'zek_coin_small', size: 48 } as const;

/** The smallest size that is enough, or nothing when the picture itself serves as well. */
export function crispSize(needed: number, pictureSide: number): number | undefined {
  const size = CRISP_SIZES.find((candidate) => candidate >= needed);
  return size !== undefined && size < pictureSide ? size : undefined;
}

/** The key to show a picture with, when its longer side takes `size` units of the design frame. */
export function crispTexture(scene: Scene, key: string, size: number): string {
  if (!scene.textures.exists(key)) return key;
  const { width, height } = scene.textures.getFrame(key);
  const perUnit = Math.max(
    globalThis.devicePixelRatio || 1,
    frameFit(scene.scale.width, scene.scale.height).s,
  );
  const target = crispSize(size * perUnit, Math.max(width, height));
  if (target === undefined) return key;
  const copy = `${key}@${target}`;
  return scene.textures.exists(copy) || addReducedCopy(scene, key, copy, target) ? copy : key;
}

/** The chain's coin for places where it is shown small. */
export function smallZekCoinKey(scene: Scene): string | undefined {
  if (scene.textures.exists(coinPicture.key)) return coinPicture.key;
  if (!scene.textures.exists(coinPicture.from)) return undefined;
  return addReducedCopy(scene, coinPicture.from, coinPicture.key, coinPicture.size)
    ? coinPicture.key
    : coinPicture.from;
}

/** False for what only the graphics card holds, such as a badge that stands in for a picture that is still to come. */
function addReducedCopy(scene: Scene, from: string, to: string, longerSide: number): boolean {
  const image: unknown = scene.textures.get(from).getSourceImage();
  if (!(image instanceof HTMLImageElement || image instanceof HTMLCanvasElement)) return false;
  const copy = reduce(image, longerSide);
  if (copy) addDrawnPicture(scene.textures, to, copy);
  return copy !== undefined;
}

/** Halves a picture until the next half would be too small, then takes the last step at once: thin lines survive that. */
function reduce(
  source: HTMLImageElement | HTMLCanvasElement,
  longerSide: number,
): HTMLCanvasElement | undefined {
  const { width, height } = source;
  const share = longerSide / Math.max(width, height);
  let image: HTMLImageElement | HTMLCanvasElement | undefined = source;
  while (image && Math.max(image.width, image.height) / 2 >= longerSide)
    image = drawnAt(image, image.width / 2, image.height / 2);
  if (image && Math.max(image.width, image.height) !== longerSide)
    image = drawnAt(image, width * share, height * share);
  return image instanceof HTMLCanvasElement && image !== source ? image : undefined;
}

function drawnAt(
  image: HTMLImageElement | HTMLCanvasElement,
  w: number,
  h: number,
): HTMLCanvasElement | undefined {
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.round(w));
  canvas.height = Math.max(1, Math.round(h));
  const context = canvas.getContext('2d');
  if (!context) return undefined;
  context.imageSmoothingQuality = 'high';
  context.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas;
}
