// The badge on the Watch's sign: one of its members.
import { CAST } from '../../figures/cast.ts';
import { posed } from '../../figures/posed.ts';
import { sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
export const products: Picture[] = [
  {
    file: 'ui/home/icon_watch.png',
    width: 256,
    height: 256,
    raster: 'resvg',
    draw: () =>
      sheet(
        256,
        256,
        `<g transform="translate(148 240) scale(-0.275 0.275)">${posed(CAST.crumb).replace(/<ellipse[^>]*241a3a[^>]*>/, '')}</g>`,
      ),
  },
];
