// A container for many small pictures and texts. The framework draws each of them by itself, which costs more than the
// pictures do: a group writes them straight into the batch that all pictures share.
import Phaser from 'phaser';
import { openQuadBatch, quadOptions, type QuadBatch } from '../ombrel/quad-batch.ts';

type Picture = Phaser.GameObjects.Image | Phaser.GameObjects.Text;
type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Context = Phaser.Renderer.WebGL.DrawingContext;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;
type Child = Phaser.GameObjects.GameObject &
  Phaser.GameObjects.Components.AlphaSingle &
  Phaser.GameObjects.Components.BlendMode & {
    filterCamera: unknown;
    renderWebGLStep(
      renderer: Renderer,
      child: Child,
      context: Context,
      parentMatrix: Matrix,
      step: number,
      list: Child[],
      index: number,
    ): void;
  };

/** The part of a picture's frame that is shown; the framework keeps it for cropped pictures. */
interface Shown {
  x: number;
  y: number;
  u0: number;
  v0: number;
  u1: number;
  v1: number;
}

const { NORMAL, SKIP_CHECK } = Phaser.BlendModes;

export class PictureGroup extends Phaser.GameObjects.Container {
  renderWebGL(renderer: Renderer, group: PictureGroup, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    const children = group.list as Child[];
    if (!camera) return;
    camera.addToRenderList(group);
    if (children.length === 0) return;
    const { x, y, rotation, scaleX, scaleY, alpha, localTransform: inner } = group;
    if (parentMatrix) inner.copyFrom(parentMatrix).translate(x, y).rotate(rotation).scale(scaleX, scaleY);
    else inner.applyITRS(x, y, rotation, scaleX, scaleY);
    const own = context.blendMode === NORMAL ? context : blended(context, NORMAL);

    const { a, b, c, d, tx, ty } = Phaser.GameObjects.GetCalcMatrix(
      group,
      camera,
      parentMatrix,
      !own.useCanvas,
    ).calc;
    let batch: QuadBatch | undefined;
    for (let at = 0; at < children.length; at++) {
      const child = children[at]!;
      if (!child.willRender(camera)) continue;
      if (isPlain(child)) {
        if (child.input) camera.addToRenderList(child);
        batch ??= openQuadBatch(renderer, own);
        writePicture(child, alpha, a, b, c, d, tx, ty, batch, own);
        continue;
      }
      batch = undefined;
      const { alpha: childAlpha, blendMode } = child;
      const differs = blendMode !== SKIP_CHECK && blendMode !== NORMAL;
      const childContext = differs ? blended(own, blendMode as number) : own;
      // Zones have no alpha.
      if (alpha !== 1) child.setAlpha?.(childAlpha * alpha);
      child.renderWebGLStep(renderer, child, childContext, inner, 0, children, at);
      if (alpha !== 1) child.setAlpha?.(childAlpha);
      if (differs) childContext.release();
    }
    if (own !== context) own.release();
  }
}

export function addPictureGroup(scene: Phaser.Scene): PictureGroup {
  return scene.add.existing(new PictureGroup(scene));
}

function blended(context: Context, blendMode: number): Context {
  const own = context.getClone();
  own.setBlendMode(blendMode);
  own.use();
  return own;
}

/** Everything else is left to the framework. */
function isPlain(child: Phaser.GameObjects.GameObject): child is Picture {
  if (child.type !== 'Image' && child.type !== 'Text') return false;
  const { blendMode, flipX, flipY, tintMode } = child as Picture;
  const { filterCamera } = child as Child;
  return blendMode === NORMAL && !flipX && !flipY && tintMode === 0 && !filterCamera;
}

/** The matrix leads from the group to the canvas: (x, y) goes to (x a + y c + tx, x b + y d + ty). */
function writePicture(
  picture: Picture,
  alpha: number,
  a: number,
  b: number,
  c: number,
  d: number,
  tx: number,
  ty: number,
  batch: QuadBatch,
  context: Context,
): void {
  const { frame, x, y, scaleX, scaleY, rotation, isCropped } = picture;
  const { cutWidth, cutHeight, source } = frame;
  const crop = (picture as unknown as { _crop: Shown & { width: number; height: number } })._crop;
  const shown: Shown = isCropped ? crop : frame;
  const left = (shown.x - picture.displayOriginX) * scaleX;
  const top = (shown.y - picture.displayOriginY) * scaleY;
  const width = ((isCropped ? crop.width : cutWidth) / source.resolution) * scaleX;
  const height = ((isCropped ? crop.height : cutHeight) / source.resolution) * scaleY;
  if (width === 0 || height === 0) return;

  const cos = rotation === 0 ? 1 : Math.cos(rotation);
  const sin = rotation === 0 ? 0 : Math.sin(rotation);
  // The picture's own axes and its top left corner, on the canvas.
  const acrossX = cos * a + sin * c;
  const acrossY = cos * b + sin * d;
  const downX = cos * c - sin * a;
  const downY = cos * d - sin * b;
  const cornerX = x * a + y * c + tx + left * acrossX + top * downX;
  const cornerY = x * b + y * d + ty + left * acrossY + top * downY;

  const unit = batch.batchTextures(source.glTexture, quadOptions);
  const { viewF32, viewU32 } = batch.vertexBufferLayout.buffer;
  let at = batch.instanceCount * batch.floatsPerInstance;
  // Bottom left, top left, bottom right, top right.
  for (let corner = 0; corner < 4; corner++) {
    const right = corner > 1;
    const low = corner % 2 === 0;
    const across = right ? width : 0;
    const down = low ? height : 0;
    const tint = right
      ? low
        ? picture.tintBottomRight
        : picture.tintTopRight
      : low
        ? picture.tintBottomLeft
        : picture.tintTopLeft;
    viewF32[at] = cornerX + across * acrossX + down * downX;
    viewF32[at + 1] = cornerY + across * acrossY + down * downY;
    viewF32[at + 2] = right ? shown.u1 : shown.u0;
    viewF32[at + 3] = low ? shown.v1 : shown.v0;
    viewF32[at + 4] = unit;
    viewU32[at + 5] = 0;
    viewU32[at + 6] = (((picture.alpha * alpha * 255) << 24) | tint) >>> 0;
    at += 7;
  }
  batch.instanceCount++;
  batch.currentBatchEntry.count++;
  if (batch.instanceCount === batch.instancesPerBatch) batch.run(context);
}
