// From a drawing to the bytes of a file, as small as it can be without looking it.
import { Resvg } from '@resvg/resvg-js';
import sharp from 'sharp';
import type { Picture, Product } from './product.ts';

/**
 * The drawing becomes a PNG that savePicture decodes again, so nothing made here reaches a file as
 * it is.
 */
function rasterise(svg: string, with_: 'sharp' | 'resvg' = 'sharp'): Promise<Buffer> | Buffer {
  // No system fonts are loaded on this path, so its result does not hang on what a machine has
  // installed.
  if (with_ === 'resvg') return new Resvg(svg, { font: { loadSystemFonts: false } }).render().asPng();
  // Light compression is enough for bytes that are read back at once, and it saves time.
  return sharp(Buffer.from(svg), { unlimited: true }).png({ compressionLevel: 1 }).toBuffer();
}

async function savePicture(picture: Picture): Promise<Uint8Array> {
  const drawn = await picture.draw();
  // An SVG leaves before any rasterising, so its width and height are neither applied nor checked.
  if (picture.file.endsWith('.svg')) return Buffer.from(drawn);
  const source = typeof drawn === 'string' ? await rasterise(drawn, picture.raster) : drawn;
  const image = sharp(source, { unlimited: true });
  const { width, height } = await image.metadata();
  // `fill` forces the exact size, even if the proportions change: a 400 by 300 drawing for a 200
  // by 200 picture is squeezed sideways.
  if (width !== picture.width || height !== picture.height) {
    image.resize(picture.width, picture.height, { fit: 'fill', kernel: 'lanczos3' });
  }
  // JPEG has no transparency, so it is flattened onto a background first.
  if (picture.file.endsWith('.jpg')) return image.flatten().jpeg({ quality: 90, mozjpeg: true }).toBuffer();
  if (picture.file.endsWith('.webp'))
    return image
      .webp({ quality: picture.quality ?? 80, alphaQuality: 60, effort: 5, smartSubsample: true })
      .toBuffer();
  if (picture.colours === false) return image.png({ compressionLevel: 9, effort: 10 }).toBuffer();
  return image
    .png({ palette: true, colours: picture.colours ?? 256, dither: 0.6, effort: 8, compressionLevel: 9 })
    .toBuffer();
}

/** Makes a product's files: path below public/assets to content. */
export async function makeProduct(product: Product): Promise<Record<string, string | Uint8Array>> {
  if ('files' in product) return product.make();
  return { [product.file]: await savePicture(product) };
}
