// Figures are drawn at a fraction of their pictures' size. Their textures carry mipmaps, or outlines would flicker as
// a figure moves; that takes sides that are powers of two.
import type Phaser from 'phaser';

type TextureManager = Phaser.Textures.TextureManager;
type Renderer = Phaser.Renderer.WebGL.WebGLRenderer;
type Picture = HTMLImageElement | HTMLCanvasElement;

export function addSmoothTexture(
  textures: TextureManager,
  key: string,
  picture: Picture,
): Phaser.Textures.Texture {
  // Stretched to that size, or shrunk by a fifth at most. Places on it still count in the picture's own pixels.
  const [width, height] = [powerOfTwo(0.8 * picture.width), powerOfTwo(0.8 * picture.height)];
  let source = picture;
  if (width !== picture.width || height !== picture.height) {
    source = makeCanvas(width, height);
    const context = source.getContext('2d')!;
    context.imageSmoothingQuality = 'high';
    context.drawImage(picture, 0, 0, width, height);
  }
  const renderer = textures.game.renderer as Renderer;
  keepSmallPicturesSharp(renderer);
  const { CLAMP_TO_EDGE: edge, LINEAR, LINEAR_MIPMAP_LINEAR, RGBA } = WebGLRenderingContext;
  // Phaser would hand the picture over without copies first.
  const filters = [LINEAR_MIPMAP_LINEAR, LINEAR, edge, edge] as const;
  const onCard = renderer.createTexture2D(0, ...filters, RGBA, source, width, height);
  const texture = textures.create(key, onCard as unknown as HTMLImageElement, picture.width, picture.height)!;
  texture.add('__BASE', 0, 0, 0, picture.width, picture.height);
  return texture;
}

/**
 * Takes a picture that was drawn on a canvas. Phaser's `addCanvas` reads it back, and the page stands still until the
 * graphics card has caught up.
 */
export function addDrawnPicture(textures: TextureManager, key: string, canvas: HTMLCanvasElement): void {
  textures.addImage(key, canvas as unknown as HTMLImageElement);
}

/** Half a step towards the larger copy wherever pictures are drawn. Textures without copies look as before. */
const SHARPER = {
  name: 'SharperCopies',
  additions: { fragmentDefine: '#define texture2D(map, at) texture2D(map, at, -0.5)' },
};

function keepSmallPicturesSharp({ renderNodes }: Renderer): void {
  const { programManager } = renderNodes.getNode(
    'BatchHandlerQuad',
  ) as Phaser.Renderer.WebGL.RenderNodes.BatchHandlerQuad;
  if (!programManager.getAddition(SHARPER.name)) programManager.addAddition(SHARPER);
}

const changed = new Set<Phaser.Textures.Texture>();

/** Hands a changed picture to the GPU before the next frame: however often it changes until then, it goes once. */
export function uploadSmooth(texture: Phaser.Textures.Texture): void {
  const renderer = texture.manager.game.renderer as Renderer;
  if (changed.size === 0) renderer.once('prerender', uploadChanged);
  changed.add(texture);
}

function uploadChanged(): void {
  for (const { source } of changed) {
    const onCard = source[0]?.glTexture;
    if (!onCard?.pixels) continue;
    const { pixels, width, height, flipY, wrapS, wrapT, minFilter, magFilter, format } = onCard;
    onCard.update(
      pixels as HTMLCanvasElement,
      width,
      height,
      flipY,
      wrapS,
      wrapT,
      minFilter,
      magFilter,
      format,
    );
  }
  changed.clear();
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
