// Writes a plain picture or text into the batch that all pictures share, without Phaser's detours.
import Phaser from 'phaser';
import { field, type CanvasPlace } from './canvas-place.ts';
import { quadOptions, type QuadBatch } from './quad-batch.ts';

type Picture = Phaser.GameObjects.Image | Phaser.GameObjects.Text;

/** The part of a picture that is shown; Phaser keeps it for cropped pictures. */
interface Crop {
  x: number;
  y: number;
  width: number;
  height: number;
  u0: number;
  v0: number;
  u1: number;
  v1: number;
}

/** Of one colour and alpha all over, as all of ours are. Everything else is left to Phaser. */
export function isPlain(object: Phaser.GameObjects.GameObject): object is Picture {
  if (object.type !== 'Image' && object.type !== 'Text') return false;
  const { blendMode, tintMode, isCropped, flipX, flipY } = object as Picture;
  const { filterCamera } = object as unknown as { filterCamera: unknown };
  const turned = isCropped && (flipX || flipY);
  return blendMode === Phaser.BlendModes.NORMAL && tintMode === 0 && !turned && !filterCamera;
}

/** `numbers` and `place` are those of the picture itself. */
export function writePicture(
  picture: Picture,
  numbers: Float64Array,
  place: CanvasPlace,
  batch: QuadBatch,
  context: Phaser.Renderer.WebGL.DrawingContext,
): void {
  const { frame, isCropped } = picture;
  const originX = numbers[field.originX]!;
  const originY = numbers[field.originY]!;
  const { source } = frame;
  const crop = isCropped ? (picture as unknown as { _crop: Crop })._crop : undefined;
  const { x, y, u0, v0, u1, v1 } = crop ?? frame;
  const width = (crop ? crop.width : frame.cutWidth) / source.resolution;
  const height = (crop ? crop.height : frame.cutHeight) / source.resolution;
  if (width === 0 || height === 0) return;
  let left = x - originX;
  let top = y - originY;
  let right = left + width;
  let bottom = top + height;
  if (picture.flipX) {
    const shift = frame.customPivot ? 0 : 2 * originX - frame.realWidth;
    [left, right] = [-left - shift, -right - shift];
  }
  if (picture.flipY) {
    const shift = frame.customPivot ? 0 : 2 * originY - frame.realHeight;
    [top, bottom] = [-top - shift, -bottom - shift];
  }

  const unit = batch.batchTextures(source.glTexture, quadOptions);
  const { viewF32, viewU32 } = batch.vertexBufferLayout.buffer;
  const opacity = (place.alpha * 255) << 24;
  const { matrix } = place;
  const a = matrix[0]!;
  const b = matrix[1]!;
  const c = matrix[2]!;
  const d = matrix[3]!;
  const tx = matrix[4]!;
  const ty = matrix[5]!;
  let at = batch.instanceCount * batch.floatsPerInstance;
  // Bottom left, top left, bottom right, top right.
  for (let corner = 0; corner < 4; corner++) {
    const px = corner > 1 ? right : left;
    const py = corner % 2 === 0 ? bottom : top;
    viewF32[at] = px * a + py * c + tx;
    viewF32[at + 1] = px * b + py * d + ty;
    viewF32[at + 2] = corner > 1 ? u1 : u0;
    viewF32[at + 3] = corner % 2 === 0 ? v1 : v0;
    viewF32[at + 4] = unit;
    viewU32[at + 5] = 0;
    viewU32[at + 6] = opacity | picture.tintTopLeft;
    at += 7;
  }
  batch.instanceCount++;
  batch.currentBatchEntry.count++;
  if (batch.instanceCount === batch.instancesPerBatch) batch.run(context);
}
