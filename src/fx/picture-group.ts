// A container for many small pictures and texts. The framework draws each of them by itself, which costs more than the
// pictures do: a group writes them straight into the batch that all pictures share.
import Phaser from 'phaser';
import { openQuadBatch, type QuadBatch } from '../ombrel/quad-batch.ts';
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

const { NORMAL, SKIP_CHECK } = Phaser.BlendModes;

export class PictureGroup extends Phaser.GameObjects.Container {
  /**
   * Draws the children in list order. Plain ones go into a shared batch with their matrix worked
   * out here; the others draw themselves through `renderWebGLStep`.
   */
  renderWebGL(renderer: Renderer, group: PictureGroup, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    const children = group.list as Child[];
    if (!camera) return;
    camera.addToRenderList(group);
    if (children.length === 0) return;
    const { x, y, rotation, scaleX, scaleY, alpha, localTransform: inner } = group;
    // Holds the group's place without the camera, as the parent matrix for children that draw
    // themselves. Plain ones use the matrix below, which has the camera in it.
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
        // Phaser sorts what lies under the pointer by this list, so only children that take input
        // need to be in it.
        if (child.input) camera.addToRenderList(child);
        batch ??= openQuadBatch(renderer, own);
        const { x: left, y: top, scaleX: wide, scaleY: high, rotation: turn } = child;
        const cos = turn === 0 ? 1 : Math.cos(turn);
        const sin = turn === 0 ? 0 : Math.sin(turn);
        // The child's turn and scale are multiplied into the group's matrix. Unturned, this is
        // just a and b times `wide`, and c and d times `high`.
        writePicture(
          child,
          alpha,
          (cos * a + sin * c) * wide,
          (cos * b + sin * d) * wide,
          (cos * c - sin * a) * high,
          (cos * d - sin * b) * high,
          left * a + top * c + tx,
          left * b + top * d + ty,
          batch,
          own,
        );
        continue;
      }
      // The next plain child must open a batch anew, or it could land among the pictures written
      // before this child and lose its place in the order.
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

/**
 * Works on a clone, so the given context keeps its blend mode. The caller has to release what it
 * gets.
 */
function blended(context: Context, blendMode: number): Context {
  const own = context.getClone();
  own.setBlendMode(blendMode);
  own.use();
  return own;
}
