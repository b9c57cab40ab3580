// The flame that burns where a creature has fallen. It can wear the creature's own eyes and mouth.
import type Phaser from 'phaser';
import type { CreaturePart } from '../../td/content/creature.ts';
import type { Armature } from '../skeleton/armature.ts';
import type { AtlasRegion } from '../skeleton/atlas.ts';
import { partAddresses } from './part-images.ts';
import { loadPartPictures, partPicture } from './part-pictures.ts';
import { skeletonRegistry, type FigureImage } from '../skeleton/registry.ts';
import { loadFigureFiles } from '../skeleton/skeleton-files.ts';

export const GHOST_FLAME_KEY = 'ghost-flame';
export const GHOST_FLAME_COLORS = { fill: 0xa6e0ff, rim: 0xffffff };
const GHOST_SCALE = 0.5;
/** Side of the square in which a face picture is centred. */
export const GHOST_FACE_BOX = 80 / (0.166106 / 0.42);

/**
 * The slots that take the fill colour; those of the next list take the rim colour.
 */
const FILL_SLOTS = ['fill', 'glow'];
const RIM_SLOTS = ['rim', 'sheen', 'spark0', 'spark1', 'spark2', 'spark3', 'spark4'];

export function loadGhostFlame(scene: Phaser.Scene): Promise<void> {
  return loadFigureFiles(scene.textures, {
    key: GHOST_FLAME_KEY,
    name: 'ghost',
    stem: '/assets/fx/ghost/ghost',
    skeleton: '.json',
    textureKey: `${GHOST_FLAME_KEY}:ghost.png`,
  });
}

/**
 * Answers for a dressed ghost as well, once dressGhost has registered its key.
 */
export function ghostFlameReady(key = GHOST_FLAME_KEY): boolean {
  return skeletonRegistry.has(key);
}

/** Registers a ghost with this creature's face; false when that cannot be had, and the plain flame serves. */
export async function dressGhost(
  scene: Phaser.Scene,
  key: string,
  eyes: CreaturePart,
  mouth: CreaturePart,
  baseKey = GHOST_FLAME_KEY,
): Promise<boolean> {
  // Only the key is compared, so it has to stand for one pair of eyes and mouth: a second call
  // with other parts would keep the first face.
  if (skeletonRegistry.has(key)) return true;
  // The base has to be registered by now, for the dressed ghost borrows its skeleton data and its
  // other pictures.
  const base = skeletonRegistry.get(baseKey);
  const [eyesPicture, mouthPicture] = [partAddresses(eyes), partAddresses(mouth)];
  if (!base || !eyesPicture || !mouthPicture) return false;
  const missing = await loadPartPictures(scene.textures, [eyesPicture, mouthPicture]);
  // Half a face is not used. Past this line both pictures are there, which the lookups below rely
  // on.
  if (missing.length > 0) return false;
  const faces = new Map([
    ['face-eyes', centredFace(partPicture(eyesPicture.cdn)!)],
    ['face-mouth', centredFace(partPicture(mouthPicture.cdn)!)],
  ]);
  // Only the two face paths are answered from here; any other falls through to the base, so flame
  // and sparks look the same.
  skeletonRegistry.set(key, { data: base.data, resolve: (path) => faces.get(path) ?? base.resolve(path) });
  return true;
}

/**
 * Spreads the region into a new one, since the original also belongs to the creature's own figure.
 * The box is about 202.28 wide, so a picture 100 wide gets an offset of about 51.14 on either
 * side.
 */
function centredFace({ texture, region }: FigureImage): FigureImage {
  const picture = region as AtlasRegion;
  return {
    texture,
    region: {
      ...picture,
      originalWidth: GHOST_FACE_BOX,
      originalHeight: GHOST_FACE_BOX,
      offsetX: (GHOST_FACE_BOX - picture.width) / 2,
      offsetY: (GHOST_FACE_BOX - picture.height) / 2,
    },
  };
}

export function spawnGhostFlame(
  scene: Phaser.Scene,
  x: number,
  y: number,
  animation = 'appear',
  colors = GHOST_FLAME_COLORS,
  key = GHOST_FLAME_KEY,
): Armature {
  // Only "idle" loops from the start. "appear" plays once and hands over to a looping idle; any
  // other clip plays once with nothing queued behind it.
  const ghost = scene.add.armature(x, y, key, animation, animation === 'idle').setScale(GHOST_SCALE);
  if (animation === 'appear') ghost.addAnimation(0, 'idle', true);
  tintGhostFlame(ghost, colors);
  return ghost;
}

export function tintGhostFlame(ghost: Armature, { fill, rim }: typeof GHOST_FLAME_COLORS): void {
  const tint = (names: readonly string[], color: number): void => {
    for (const name of names) {
      const slot = ghost.skeleton.findSlot(name);
      if (!slot) continue;
      // Splits the colour into channels from 0 to 1: 0xa6e0ff gives 166, 224 and 255, so about
      // 0.65, 0.88 and 1. The slot's alpha is left as it is.
      slot.color.r = ((color >> 16) & 255) / 255;
      slot.color.g = ((color >> 8) & 255) / 255;
      slot.color.b = (color & 255) / 255;
    }
  };
  tint(FILL_SLOTS, fill);
  tint(RIM_SLOTS, rim);
}

/** Where a bone of the figure is, in the space that the figure stands in. */
export function boneScreenPoint(figure: Armature, boneName: string): { x: number; y: number } | undefined {
  const bone = figure.skeleton.findBone(boneName);
  if (!bone) return undefined;
  // Bones count y upwards and the scene downwards, hence the minus: with the figure at y 300 and a
  // scale of 0.5, a bone at height 40 is at 280.
  return { x: figure.x + bone.worldX * figure.scaleX, y: figure.y - bone.worldY * figure.scaleY };
}
