// From a drawing in drawing units to a picture file and its place on a bone, in skeleton units.
import sharp from 'sharp';
import type { Art } from '../kit/ink.ts';
import type { Picture } from '../product.ts';
import { SCALE } from './part-kit.ts';

/** Picture pixels a skeleton unit. */
const PIXELS = 0.5;

export interface Placed {
  /** pixels */
  w: number;
  h: number;
  /** middle on the bone, skeleton units */
  x: number;
  y: number;
  /** size in skeleton units */
  width: number;
  height: number;
}

/** `size` enlarges a drawing on its bone, as eyes and mouths are. */
export function placed(art: Art, size = 1): Placed {
  const { x0, y0, x1, y1 } = art.box;
  const unit = SCALE * size;
  const w = Math.ceil((x1 - x0) * unit * PIXELS) + 2;
  const h = Math.ceil((y1 - y0) * unit * PIXELS) + 2;
  const round = (v: number) => Math.round(v * 10) / 10;
  return {
    w,
    h,
    x: round(((x0 + x1) / 2) * unit),
    y: round(((y0 + y1) / 2) * unit),
    width: w / PIXELS,
    height: h / PIXELS,
  };
}

function svgOf(art: Art, size = 1): string {
  const { w, h } = placed(art, size);
  const k = SCALE * size * PIXELS;
  const { x0, y0, x1, y1 } = art.box;
  const left = (x0 + x1) / 2 - w / k / 2,
    top = -(y0 + y1) / 2 - h / k / 2;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="${left} ${top} ${w / k} ${h / k}">${art.svg}</svg>`;
}

export function picture(file: string, art: () => Art, size = 1): Picture {
  let frame: Placed | undefined;
  const measure = () => (frame ??= placed(art(), size));
  return {
    file,
    get width() {
      return measure().w;
    },
    get height() {
      return measure().h;
    },
    // as few colours as flat paint needs: there are a great many of these
    draw: () =>
      sharp(Buffer.from(svgOf(art(), size)))
        .png({ palette: true, quality: 70, dither: 0, effort: 5 })
        .toBuffer(),
  };
}
