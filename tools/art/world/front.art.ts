// The game's name, the first ground and the first icons.
import type { Product } from '../product.ts';
import { ICONS } from './icons.ts';

export const products: Product[] = ['crystal'].map((name) => ({
  file: `icons/${name}.png`,
  width: 256,
  height: 256,
  raster: 'resvg',
  draw: () => ICONS[name]!(),
}));
