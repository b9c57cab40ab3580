// The village as the home square and the title show it: the grove, four stumps and the crystal's dais, covering the
// whole canvas.
import type Phaser from 'phaser';
import { addSmoothImage } from '../../render/pictures.ts';
import {
  scaleByHeight,
  skinnedKey,
  skinTint,
  standByKey,
  standFitScale,
  standFor,
} from '../../ui/player/cosmetics.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';

type Image = Phaser.GameObjects.Image;

export const VILLAGE_ART = { w: 1499, h: 843 } as const;

export const DAIS_STUMPS = [
  { x: 551, y: 458 },
  { x: 650, y: 458 },
  { x: 850, y: 458 },
  { x: 949, y: 458 },
] as const;

const dais = { key: 'grove_dais', x: 750, y: 604, scale: 0.46, originY: 0.5 } as const;
const stump = { key: 'stand_stump', scale: 0.156 } as const;

/** Where the crystal stands on the dais, and how tall. */
export const daisCrystalSpot = { x: dais.x, y: dais.y - 34, height: 170 } as const;

export interface BackdropOptions {
  depth?: number;
  trunks?: boolean;
  dais?: boolean;
}

export interface VillageBackdrop {
  layout(width: number, height: number): void;
  /** The canvas point of a point of the art. */
  onArt(x: number, y: number): { x: number; y: number };
  scale(): number;
  /** What of the art is on the canvas. */
  visible(): { x0: number; y0: number; x1: number; y1: number };
}

interface Placed {
  image: Image;
  x: number;
  y: number;
  scale: number;
}

/** How the art lies on a canvas that it covers. */
export function coverWithVillage(
  width: number,
  height: number,
): { scale: number; left: number; top: number } {
  const scale = Math.max(width / VILLAGE_ART.w, height / VILLAGE_ART.h);
  return { scale, left: (width - VILLAGE_ART.w * scale) / 2, top: (height - VILLAGE_ART.h * scale) / 2 };
}

export function buildVillageBackdrop(
  scene: Phaser.Scene,
  { depth = -3, trunks = true, dais: withDais = true }: BackdropOptions = {},
): VillageBackdrop {
  const placed: Placed[] = [];
  const add = (key: string, place: Omit<Placed, 'image'>, at: number): Image => {
    const image = addSmoothImage(scene, key).setDepth(at);
    placed.push({ image, ...place });
    return image;
  };

  if (hasTexture(scene, 'grove_bg')) {
    const key = skinnedKey(scene, 'grove_bg');
    const scale = VILLAGE_ART.w / scene.textures.getFrame(key).width;
    // Never drawn small enough to need mipmaps, which would take three times its memory.
    const image = scene.add.image(0, 0, key).setDepth(depth);
    placed.push({ image, x: VILLAGE_ART.w / 2, y: VILLAGE_ART.h / 2, scale });
  }
  if (trunks && hasTexture(scene, stump.key)) addStumps(scene, add, depth + 1);
  if (withDais && hasTexture(scene, dais.key)) {
    const key = skinnedKey(scene, dais.key);
    add(key, dais, depth + 1.5).setOrigin(0.5, scaleByHeight(scene, key, dais.key, dais.originY));
  }

  let fit = coverWithVillage(scene.scale.width, scene.scale.height);
  const onArt = (x: number, y: number) => ({ x: fit.left + x * fit.scale, y: fit.top + y * fit.scale });
  return {
    layout(width, height) {
      fit = coverWithVillage(width, height);
      for (const { image, x, y, scale } of placed) {
        const at = onArt(x, y);
        image.setPosition(at.x, at.y).setScale(scale * fit.scale);
      }
    },
    onArt,
    scale: () => fit.scale,
    visible: () => ({
      x0: -fit.left / fit.scale,
      y0: -fit.top / fit.scale,
      x1: (scene.scale.width - fit.left) / fit.scale,
      y1: (scene.scale.height - fit.top) / fit.scale,
    }),
  };
}

/** Whatever the stumps are dressed as, they keep the size of the plain ones. */
function addStumps(
  scene: Phaser.Scene,
  add: (key: string, place: Omit<Placed, 'image'>, at: number) => Image,
  depth: number,
): void {
  const stand = standFor(scene, stump.key);
  const key = skinnedKey(scene, stand.key);
  const fitOf = (of: string): number => {
    const { width, height } = scene.textures.getFrame(of);
    return standFitScale(width, height);
  };
  const scale = (stump.scale * fitOf(key)) / fitOf(stump.key);
  const tint = skinTint(scene, stump.key);
  const faceY = standByKey(stand.key)?.faceY ?? 0.5;
  DAIS_STUMPS.forEach((spot, n) => {
    const image = add(key, { ...spot, scale }, depth + 0.01 * n).setOrigin(0.5, faceY);
    if (tint !== undefined) image.setTint(tint);
  });
}
