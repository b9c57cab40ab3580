// Circles and ellipses that are others in every frame. Vector pictures would keep a list of commands for them, which
// is filled and read anew each time: here they go straight into Phaser's batch of shapes.
import Phaser from 'phaser';

type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Context = Phaser.Renderer.WebGL.DrawingContext;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;

type Draw = (renderer: Renderer, rounds: Rounds, context: Context, parentMatrix?: Matrix) => void;

/** Phaser's batch of shapes draws each from its middle, half its size and half the width of its rim. */
interface ShapeBatch {
  // oxfmt-ignore
  batchShape(
    context: Context, matrix: Matrix, kind: number,
    x: number, y: number, halfWidth: number, halfHeight: number, halfRim: number,
    corner1: number, corner2: number, corner3: number, corner4: number,
    tint1: number, tint2: number, tint3: number, tint4: number,
    lighting: boolean, axisX: number, axisY: number,
  ): void;
}

const kinds = { circle: 1, ellipse: 2 } as const;
/** What is noted of each: x, y, half its width and height, the width of its rim, colour and alpha. */
const noted = 7;

const vector = Phaser.GameObjects.Graphics.prototype as unknown as { renderWebGL: Draw };

/** A vector layer; its other shapes lie over its circles and ellipses. */
export class Rounds extends Phaser.GameObjects.Graphics {
  private readonly values: number[] = [];
  private used = 0;

  override clear(): this {
    this.used = 0;
    return super.clear();
  }

  /** Filled; with a `rim` only its outline is drawn, so wide. */
  ellipse(x: number, y: number, w: number, h: number, color: number, alpha: number, rim = 0): void {
    const { values, used } = this;
    values[used] = x;
    values[used + 1] = y;
    values[used + 2] = w / 2;
    values[used + 3] = h / 2;
    values[used + 4] = rim;
    values[used + 5] = color;
    values[used + 6] = alpha;
    this.used = used + noted;
  }

  circle(x: number, y: number, r: number, color: number, alpha: number, rim = 0): void {
    this.ellipse(x, y, 2 * r, 2 * r, color, alpha, rim);
  }

  renderWebGL(renderer: Renderer, rounds: Rounds, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    const { values, used, alpha } = rounds;
    if (!camera || (used === 0 && rounds.commandBuffer.length === 0)) return;
    camera.addToRenderList(rounds);
    const { calc } = Phaser.GameObjects.GetCalcMatrix(rounds, camera, parentMatrix, !context.useCanvas);
    const batch = renderer.renderNodes.getNode('BatchHandlerShape') as unknown as ShapeBatch;
    for (let at = 0; at < used; at += noted) {
      const x = values[at]!;
      const y = values[at + 1]!;
      const w = values[at + 2]!;
      const h = values[at + 3]!;
      const rim = values[at + 4]! / 2;
      const tint = tintOf(values[at + 5]!, values[at + 6]! * alpha);
      const kind = w === h ? kinds.circle : kinds.ellipse;
      batch.batchShape(context, calc, kind, x, y, w, h, rim, w, w, w, w, tint, tint, tint, tint, false, 1, 0);
    }
    if (rounds.commandBuffer.length > 0) vector.renderWebGL(renderer, rounds, context, parentMatrix);
  }
}

const tintOf = Phaser.Renderer.WebGL.Utils.getTintAppendFloatAlpha;
