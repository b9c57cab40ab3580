// Figures are drawn at a fraction of their pictures' size. Their textures carry mipmaps, or outlines would flicker as
// a figure moves; that takes sides that are powers of two.
import type Phaser from 'phaser';

type TextureManager = Phaser.Textures.TextureManager;
type Picture = HTMLImageElement | HTMLCanvasElement;

export function addSmoothTexture(
  textures: TextureManager,
  key: string,
  picture: Picture,
): Phaser.Textures.Texture {
  const [width, height] = [powerOfTwo(picture.width), powerOfTwo(picture.height)];
  let source = picture;
  if (width !== picture.width || height !== picture.height) {
    source = makeCanvas(width, height);
    source.getContext('2d')!.drawImage(picture, 0, 0);
  }
  keepSmallPicturesSharp(textures.game.renderer as Phaser.Renderer.WebGL.WebGLRenderer);
  const texture = textures.create(key, source as HTMLImageElement, width, height)!;
  texture.add('__BASE', 0, 0, 0, width, height);
  uploadSmooth(texture);
  return texture;
}

/** Half a step towards the larger copy wherever pictures are drawn. Textures without copies look as before. */
const SHARPER = {
  name: 'SharperCopies',
  additions: { fragmentDefine: '#define texture2D(map, at) texture2D(map, at, -0.5)' },
};

function keepSmallPicturesSharp({ renderNodes }: Phaser.Renderer.WebGL.WebGLRenderer): void {
  const { programManager } = renderNodes.getNode(
    'BatchHandlerQuad',
  ) as Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad;
  if (!programManager.getAddition(SHARPER.name)) programManager.addAddition(SHARPER);
}

/** Hands a changed picture to the GPU. */
export function uploadSmooth(texture: Phaser.Textures.Texture): void {
  const { glTexture, source, width, height, flipY } = texture.source[0]!;
  const { CLAMP_TO_EDGE, LINEAR, LINEAR_MIPMAP_LINEAR } = WebGLRenderingContext;
  const filters = [CLAMP_TO_EDGE, CLAMP_TO_EDGE, LINEAR_MIPMAP_LINEAR, LINEAR] as const;
  glTexture?.update(source, width, height, flipY, ...filters, glTexture.format);
}

/** Kept in plain memory: the texture is filled again from here when the GPU has lost it. */
export function makeCanvas(width: number, height: number): HTMLCanvasElement {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  canvas.getContext('2d', { willReadFrequently: true });
  return canvas;
}

export function powerOfTwo(size: number): number {
  return 2 ** Math.ceil(Math.log2(size));
}
