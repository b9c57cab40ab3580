// The grounds on which the fights take place.
import sharp from 'sharp';
import { png } from '../kit/shapes.ts';
import type { Picture } from '../product.ts';
import { repaint } from './brush.ts';
import { finish } from './ground.ts';
import { foreground, grove } from './grove.ts';

const ground = (name: string, height: number, draw: () => [paint: string, crisp: string]): Picture => ({
  file: `${name}.jpg`,
  width: 2560,
  height,
  draw: async () => {
    const [paint, crisp] = draw(),
      whole = await finish(await repaint(png(paint)), png(crisp));
    return sharp(whole)
      .extract({ left: 0, top: 0, width: 2560, height })
      .png({ compressionLevel: 1 })
      .toBuffer();
  },
});

/** Plants grow along the lower edge alone; the rest of the canvas stays out of the picture. */
const foreHeight = 180;
const fore = (): Promise<Buffer> =>
  sharp(png(foreground()))
    .extract({ left: 0, top: 1440 - foreHeight, width: 2560, height: foreHeight })
    .png()
    .toBuffer();

export const products: Picture[] = [
  ground('grove_bg', 1440, grove),
  { file: 'props/grove_fore.png', width: 2560, height: foreHeight, draw: fore },
];
