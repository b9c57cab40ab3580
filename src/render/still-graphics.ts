// Vector pictures that rarely change. Phaser works their shapes out anew in every frame: these keep what they
// have put into its batch of shapes, and put the same there again while nothing about them is different.
import Phaser from 'phaser';
import { keepNumbers, newCanvasPlace, placeOnCanvas } from './canvas-place.ts';

type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Context = Phaser.Renderer.WebGL.DrawingContext;
type Matrix = Phaser.GameObjects.Components.TransformMatrix;
type Draw = (renderer: Renderer, graphics: StillGraphics, context: Context, parentMatrix?: Matrix) => void;

/** Phaser's batch of shapes, each made of triangles. */
interface ShapeBatch {
  instanceCount: number;
  vertexCount: number;
  readonly instancesPerBatch: number;
  readonly vertexBufferLayout: {
    readonly buffer: { viewF32: Float32Array; viewU32: Uint32Array };
    readonly layout: { readonly stride: number };
  };
  readonly indexBuffer: { viewU16: Uint16Array };
  /** Takes the triangles that come while no shape is waiting. */
  triangleNode: object;
  _renderOptionsChanged: boolean;
  updateRenderOptions(lighting: boolean, alphaStrategy: unknown): void;
  updateShaderConfig(): void;
  run(context: Context): void;
}

/** What a picture has put into the batch; its corners are counted from 0. */
interface Kept {
  /** Bits of floats and colours alike. */
  corners: Uint32Array;
  triangles: Uint16Array;
}

const drawAnew = Phaser.GameObjects.Graphics.prototype as unknown as { renderWebGL: Draw };

/** Of the picture that is being drawn. */
const place = newCanvasPlace();

export class StillGraphics extends Phaser.GameObjects.Graphics {
  declare readonly numbers: Float64Array;
  /** The commands, the place on the canvas and the alpha of the last frame. */
  private readonly drawn: unknown[] = [];
  private readonly drawnAt = newCanvasPlace();
  private kept: Kept | undefined;
  /** It has been tried in vain: its triangles go another way. */
  private unkept = false;

  renderWebGL(renderer: Renderer, graphics: StillGraphics, context: Context, parentMatrix?: Matrix): void {
    const { camera } = context;
    if (!camera) return;
    const batch = renderer.renderNodes.getNode('BatchHandlerShape') as unknown as ShapeBatch;
    const changed = graphics.changed(context, parentMatrix);
    if (changed || graphics.unkept) {
      if (changed) graphics.forget();
      drawAnew.renderWebGL(renderer, graphics, context, parentMatrix);
    } else if (graphics.kept) {
      if (graphics.input) camera.addToRenderList(graphics);
      putBack(graphics.kept, batch, renderer, context);
    } else {
      graphics.kept = keep(batch, () => drawAnew.renderWebGL(renderer, graphics, context, parentMatrix));
      graphics.unkept = !graphics.kept;
    }
  }

  private forget(): void {
    this.kept = undefined;
    // The rows that hold the colours of gradients are given to others after a while.
    this.unkept = this.drawn.some((command) => typeof command === 'object');
  }

  /** Notes what it looks like now, and answers whether that is new. */
  private changed(context: Context, parentMatrix?: Matrix): boolean {
    const { drawn, drawnAt } = this;
    placeOnCanvas(this, context, parentMatrix, place);
    let changed = place.alpha !== drawnAt.alpha;
    drawnAt.alpha = place.alpha;
    for (let at = 0; at < 6; at++) {
      if (place.matrix[at] !== drawnAt.matrix[at]) changed = true;
      drawnAt.matrix[at] = place.matrix[at]!;
    }
    const commands = this.commandBuffer as unknown[];
    if (commands.length !== drawn.length) changed = true;
    drawn.length = commands.length;
    for (let at = 0; at < commands.length; at++) {
      if (commands[at] === drawn[at]) continue;
      drawn[at] = commands[at];
      changed = true;
    }
    return changed;
  }
}

keepNumbers(StillGraphics);

/** Draws and answers what that has put into the batch; nothing when it did not all go there. */
function keep(batch: ShapeBatch, draw: () => void): Kept | undefined {
  const { instanceCount, vertexCount, triangleNode, run } = batch;
  let whole = true;
  // Both are reached only when something leaves the batch or goes past it.
  batch.run = (context) => {
    if (batch.instanceCount > 0) whole = false;
    run.call(batch, context);
  };
  batch.triangleNode = new Proxy(triangleNode, {
    get(node, name) {
      if (name === 'batch') whole = false;
      return Reflect.get(node, name) as unknown;
    },
  });
  draw();
  batch.triangleNode = triangleNode;
  delete (batch as Partial<ShapeBatch>).run;
  if (!whole) return undefined;
  const { buffer, layout } = batch.vertexBufferLayout;
  const size = layout.stride / 4;
  return {
    corners: buffer.viewU32.slice(vertexCount * size, batch.vertexCount * size),
    triangles: batch.indexBuffer.viewU16
      .slice(instanceCount * 3, batch.instanceCount * 3)
      .map((corner) => corner - vertexCount),
  };
}

function putBack(
  { corners, triangles }: Kept,
  batch: ShapeBatch,
  renderer: Renderer,
  context: Context,
): void {
  if (triangles.length === 0) return;
  renderer.renderNodes.setCurrentBatchNode(batch as never, context);
  batch.updateRenderOptions(false, context.alphaStrategy);
  const full = batch.instanceCount + triangles.length / 3 + 2 >= batch.instancesPerBatch;
  if (batch._renderOptionsChanged || full) batch.run(context);
  if (batch._renderOptionsChanged) batch.updateShaderConfig();
  const { vertexCount, instanceCount, indexBuffer, vertexBufferLayout } = batch;
  const size = vertexBufferLayout.layout.stride / 4;
  vertexBufferLayout.buffer.viewU32.set(corners, vertexCount * size);
  const indices = indexBuffer.viewU16;
  let at = instanceCount * 3;
  for (const corner of triangles) indices[at++] = corner + vertexCount;
  batch.vertexCount += corners.length / size;
  batch.instanceCount += triangles.length / 3;
}

export function addStillGraphics(scene: Phaser.Scene): Phaser.GameObjects.Graphics {
  return scene.add.existing(new StillGraphics(scene));
}
