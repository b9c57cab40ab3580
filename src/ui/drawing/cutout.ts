// A piece of a large picture, for a card. The picture itself never reaches the graphics card: a row of ten grounds
// would take more memory than a phone has to spare.
import type { GameObjects, Scene } from 'phaser';
import { assetFolder, fetchAsset } from '../../files/asset-files.ts';
import { addDrawnPicture, makeCanvas } from '../../render/smooth-texture.ts';
import { manifest } from '../assets/index.ts';
import { textResolution, type Size } from '../screen/fit.ts';

export interface CutoutShape extends Size {
  radius: number;
  /** Where it is cut from: 0 at the picture's top, 1 at its bottom. The middle when absent. */
  down?: number;
  /** Shows this part of the picture in place of all of it: its upper left corner and width, in the picture's pixels. */
  window?: { x: number; y: number; w: number };
}

/** Covers the shape with the picture and puts it at (0, 0); nothing when there is no such picture. */
export async function addCutout(
  scene: Scene,
  key: string,
  shape: CutoutShape,
): Promise<GameObjects.Image | undefined> {
  const { textures } = scene;
  const name = `${key}@${shape.w}x${shape.h}+${shape.down}+${JSON.stringify(shape.window)}`;
  if (!textures.exists(name)) {
    const picture = await fetchPicture(key);
    if (!picture) return undefined;
    if (!textures.exists(name)) addDrawnPicture(textures, name, cut(picture, shape));
    picture.close();
  }
  return scene.make.image({ key: name }, false).setDisplaySize(shape.w, shape.h);
}

async function fetchPicture(key: string): Promise<ImageBitmap | undefined> {
  const asset = manifest.find((row) => row.key === key);
  try {
    return asset && (await createImageBitmap(await (await fetchAsset(assetFolder + asset.file)).blob()));
  } catch (error) {
    console.warn(`[picture] ${key} did not come:`, error);
    return undefined;
  }
}

function cut(picture: ImageBitmap, { w, h, radius, down = 0.5, window }: CutoutShape): HTMLCanvasElement {
  const canvas = makeCanvas(w * textResolution, h * textResolution);
  const context = canvas.getContext('2d')!;
  const scale = window ? w / window.w : Math.max(w / picture.width, h / picture.height);
  const [width, height] = [picture.width * scale, picture.height * scale];
  context.scale(textResolution, textResolution);
  context.roundRect(0, 0, w, h, radius);
  context.clip();
  context.imageSmoothingQuality = 'high';
  if (window) context.drawImage(picture, -window.x * scale, -window.y * scale, width, height);
  else context.drawImage(picture, (w - width) / 2, (h - height) * down, width, height);
  return canvas;
}
