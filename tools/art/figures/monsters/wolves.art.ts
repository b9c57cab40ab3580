/*
 * Registers the four wolf builders under their figure names and derives products from them.
 */
import { hordeProducts } from './kit.ts';
import { alphaWolf, aquaAlphaWolf, aquaWolf, grayWolf } from './wolves.ts';

export const monsters = {
  'gray-wolf': grayWolf,
  'alpha-wolf': alphaWolf,
  'aqua-wolf': aquaWolf,
  'aqua-alpha-wolf': aquaAlphaWolf,
};
export const products = hordeProducts(monsters);
