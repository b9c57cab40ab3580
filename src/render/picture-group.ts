// A container for many small pictures and texts. Phaser draws each of them by itself, which costs more than the
// pictures do: a group writes them straight into the batch that all pictures share.
import Phaser from 'phaser';
import { keepNumbers, newCanvasPlace, readNumbers, placeInside, placeOnCanvas } from './canvas-place.ts';
import { openQuadBatch, type QuadBatch } from './quad-batch.ts';
import { isPlain, writePicture } from './write-picture.ts';

type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Context = Phaser.Renderer.WebGL.DrawingContext;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;
type Child = Phaser.GameObjects.GameObject &
  Phaser.GameObjects.Components.AlphaSingle &
  Phaser.GameObjects.Components.BlendMode & {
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

/** Of the child that is being written. */
const inside = newCanvasPlace();

const { NORMAL, SKIP_CHECK } = Phaser.BlendModes;

/**
 * Draws its children in list order, by two ways: plain ones are written into the shared batch with
 * their place worked out from the group's, others go through Phaser's own render step with a
 * matrix.
 */
export class PictureGroup extends Phaser.GameObjects.Container {
  declare readonly numbers: Float64Array;
  private readonly place = newCanvasPlace();

  renderWebGL(renderer: Renderer, group: PictureGroup, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    const children = group.list as Child[];
    if (!camera) return;
    // Comes before the check for children, so an empty group with input is still listed.
    if (group.input) camera.addToRenderList(group);
    if (children.length === 0) return;
    // Plain children need the normal blend mode. The returns above come first, so no clone is left
    // unreleased.
    const own = context.blendMode === NORMAL ? context : blended(context, NORMAL);

    const { place } = group;
    placeOnCanvas(group, context, parentMatrix, place);
    let batch: QuadBatch | undefined;
    let inner: Matrix | undefined;
    for (let at = 0; at < children.length; at++) {
      const child = children[at]!;
      if (!child.willRender(camera)) continue;
      if (isPlain(child)) {
        if (child.input) camera.addToRenderList(child);
        // Opened at the first plain child and kept for the plain ones that directly follow.
        batch ??= openQuadBatch(renderer, own);
        const numbers = readNumbers(child);
        placeInside(numbers, place, inside);
        writePicture(child, numbers, inside, batch, own);
        continue;
      }
      // Phaser's drawing may make another batch current or change the options of this one, so the
      // next plain child has to open it again.
      batch = undefined;
      inner ??= innerMatrix(group, parentMatrix);
      const { alpha } = group;
      // The inner matrix carries no alpha, so the group's is multiplied into the child for this
      // one draw and then taken back: 0.8 in a group of 0.5 draws at 0.4 and is 0.8 again
      // afterwards.
      const { alpha: childAlpha, blendMode } = child;
      // A child with SKIP_CHECK has no mode of its own and stays in the group's context.
      const differs = blendMode !== SKIP_CHECK && blendMode !== NORMAL;
      const childContext = differs ? blended(own, blendMode as number) : own;
      // Zones have no alpha.
      if (alpha !== 1) child.setAlpha?.(childAlpha * alpha);
      child.renderWebGLStep(renderer, child, childContext, inner, 0, children, at);
      if (alpha !== 1) child.setAlpha?.(childAlpha);
      if (differs) childContext.release();
    }
    // The context passed in belongs to the caller; only a clone is released here.
    if (own !== context) own.release();
  }
}

keepNumbers(PictureGroup);

export function addPictureGroup(scene: Phaser.Scene): PictureGroup {
  return scene.add.existing(new PictureGroup(scene));
}

/** Where Phaser's own way of drawing looks for the group's children. */
function innerMatrix(
  { x, y, rotation, scaleX, scaleY, localTransform }: PictureGroup,
  parent?: Matrix,
): Matrix {
  // Both ways overwrite the group's `localTransform` and return it, so `parent` stays unchanged.
  if (!parent) return localTransform.applyITRS(x, y, rotation, scaleX, scaleY);
  return localTransform.copyFrom(parent).translate(x, y).rotate(rotation).scale(scaleX, scaleY);
}

/**
 * Works on a clone, so the given context keeps its blend mode. Whoever calls this must release the
 * result after drawing.
 */
function blended(context: Context, blendMode: number): Context {
  const own = context.getClone();
  own.setBlendMode(blendMode);
  own.use();
  return own;
}
