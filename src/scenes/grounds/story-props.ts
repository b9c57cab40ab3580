// What the grounds of the story draw alike: stumps on a painting, the shard, and figures that shrink with distance.
import type { Scene } from 'phaser';
import type { ScreenPoint } from '../../td/content/road-maps.ts';
import { DEFAULT_CRYSTAL_SET, GROUND_GEM } from '../../ui/drawing/crystal-art.ts';
import { hasTexture } from '../../ui/drawing/pictures.ts';
import { standByKey, standFitScale, STANDS } from '../../ui/player/skins.ts';
import type { CrystalArt, CrystalBase } from '../battle/field-hooks.ts';
import type { SceneryProp } from '../battle/hooks.ts';
import type { GroundConfig } from '../story/floors.ts';

/** The piece of the village's crystal that is carried north. */
export const shardArt: CrystalArt = {
  key: 'shard_carried',
  height: GROUND_GEM.height,
  orbit: false,
  set: DEFAULT_CRYSTAL_SET,
};

/** It hangs over a basin of light, or pale stone and snow would swallow it. */
export const shardBasin = (width: number): CrystalBase => ({
  key: 'shard_basin',
  width,
  originY: 0.5,
  dy: 2,
  shines: true,
});

/** What a ground with the shard names among its `groundPictures`. */
export const shardPictures = [shardArt.key, shardBasin(0).key];

/** The picture's face lies on the stand's point, and the prop's `y` is its foot. */
export function stumpProp(
  scene: Scene,
  key: string,
  { x, y, scale: size }: ScreenPoint & { scale: number },
): SceneryProp {
  if (!hasTexture(scene, key)) return { key, x, y, scale: size };
  const { faceY } = standByKey(key) ?? STANDS[0]!;
  const { width, height } = scene.textures.getFrame(key);
  const scale = standFitScale(width, height) * size;
  return { key, x, y: y + (1 - faceY) * height * scale, scale };
}

export function sizeAt({ near, far, min }: GroundConfig['depth'], y: number): number {
  return Math.min(1, Math.max(min, min + ((1 - min) * (y - far)) / (near - far)));
}
