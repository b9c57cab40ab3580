// The first icons and items.
import type { Picture } from '../product.ts';
import { ICONS, ITEMS } from './icons.ts';
import { fitted } from './icons/kit.ts';

/** Shown on the shop's cards. */
const large = new Set(['gift']);

const family = (folder: string, drawings: Record<string, () => string>): Picture[] =>
  Object.entries(drawings).map(([name, draw]) => {
    const side = large.has(name) ? 512 : 256;
    return {
      file: `${folder}/${name}.png`,
      width: side,
      height: side,
      raster: 'resvg',
      colours: 128,
      draw: () => fitted(draw(), side),
    };
  });

export const products: Picture[] = [...family('icons', ICONS), ...family('items', ITEMS)];
