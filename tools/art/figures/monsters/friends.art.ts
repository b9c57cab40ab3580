/*
 * Lists the makers of the friends by lower-case name and bundles each as a product; the key
 * becomes part of its path.
 */
import type { Product } from '../../product.ts';
import { figureBundle, type Figure } from '../../skeleton/figure.ts';
import { clover, littleRobin, mushroom, orlen, trunk } from './friends.ts';

export const monsters: Record<string, () => Figure> = {
  orlen,
  clover,
  littlerobin: littleRobin,
  mushroom,
  trunk,
};
export const products: Product[] = Object.entries(monsters).map(([name, make]) =>
  figureBundle(`summoners/${name}`, make, name),
);
