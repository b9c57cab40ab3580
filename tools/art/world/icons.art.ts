// The first icons and items.
import type { Picture } from '../product.ts';
import { ICONS, ITEMS } from './icons.ts';

const family = (folder: string, drawings: Record<string, () => string>): Picture[] =>
  Object.entries(drawings).map(([name, draw]) => ({
    file: `${folder}/${name}.png`,
    width: 256,
    height: 256,
    raster: 'resvg',
    draw,
  }));

export const products: Picture[] = [...family('icons', ICONS), ...family('items', ITEMS)];
