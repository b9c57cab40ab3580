// The grounds on which the fights take place.
import { png } from '../kit/shapes.ts';
import type { Picture } from '../product.ts';
import { repaint } from './brush.ts';
import { finish } from './ground.ts';
import { foreground, grove } from './grove.ts';

export const products: Picture[] = [
  {
    file: 'grove_bg.jpg',
    width: 2560,
    height: 1440,
    draw: async () => {
      const [paint, crisp] = grove();
      return finish(await repaint(png(paint)), png(crisp));
    },
  },
  { file: 'props/grove_fore.png', width: 2560, height: 1440, raster: 'resvg', draw: () => foreground() },
];
