// The renderer's shared batch of pictures, into which figures and groups of pictures write their corners themselves.
import type Phaser from 'phaser';

export interface QuadBatch {
  instanceCount: number;
  readonly instancesPerBatch: number;
  readonly floatsPerInstance: number;
  readonly currentBatchEntry: { count: number };
  readonly vertexBufferLayout: { readonly buffer: { viewF32: Float32Array; viewU32: Uint32Array } };
  /** Answers what tells the shader which texture to read; may start a new entry. */
  batchTextures(glTexture: unknown, options: object): number;
  run(context: unknown): void;
}

type QuadNode = Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad;
type QuadOptions = Phaser.Types.Renderer.WebGL.RenderNodes.BatchHandlerQuadRenderOptions;

/** What the pictures in the batch have in common. */
export const quadOptions = {
  multiTexturing: true,
  lighting: null,
  smoothPixelArt: false,
  alphaStrategy: 'keep',
};

/** Makes the batch ready for pictures; what waits in another one is drawn first. */
export function openQuadBatch(
  renderer: Phaser.Renderer.WebGL.WebGLRenderer,
  context: Phaser.Renderer.WebGL.DrawingContext,
): QuadBatch {
  const node = renderer.renderNodes.getNode('BatchHandlerQuad') as QuadNode;
  renderer.renderNodes.setCurrentBatchNode(node, context);
  quadOptions.alphaStrategy = context.alphaStrategy as string;
  node.updateRenderOptions(quadOptions as unknown as QuadOptions);
  if ((node as unknown as { _renderOptionsChanged: boolean })._renderOptionsChanged) {
    node.run(context);
    node.updateShaderConfig();
  }
  return node as unknown as QuadBatch;
}
