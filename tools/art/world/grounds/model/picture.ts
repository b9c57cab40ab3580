// From a place to its file: build the model, light it, go over it with the brush.
import sharp from 'sharp';
import type { RoadMap } from '../../../../../src/td/content/maps/road-map.ts';
import type { Bundle } from '../../../product.ts';
import { repaint } from '../../brush.ts';
import { develop, type Light } from './light.ts';
import { newModel, type Model, type Plan } from './model.ts';

export interface Place extends Plan {
  file: string;
  /** The rules of the fight that takes place on it. */
  map?: RoadMap;
  /** Pixels of the file to a unit; 2 when absent. */
  scale?: number;
  /** Fills the model and says how it is lit. */
  build(m: Model): Light;
}

/** The lit model before the brush, as a PNG. */
export function sketch(place: Place, scale: number, drawnAt = scale): Promise<Buffer> {
  const m = newModel(place, drawnAt),
    pixels = develop(m, place.build(m));
  return sharp(pixels, { raw: { width: m.eye.width, height: m.eye.height, channels: 3 } })
    .resize(Math.round(m.width * scale), Math.round(m.height * scale), { fit: 'fill' })
    .png({ compressionLevel: 1 })
    .toBuffer();
}

export const painted = (place: Place): Bundle => ({
  files: [place.file],
  async make() {
    const scale = place.scale ?? 2,
      brush = { n: 50000, len: 5.5 * scale, wid: 1.6 * scale, alpha: 0.66, jitter: 6 },
      image = sharp(await repaint(await sketch(place, scale, scale + 0.5), brush)).removeAlpha();

    return { [place.file]: await image.jpeg({ quality: 80, mozjpeg: true }).toBuffer() };
  },
});
