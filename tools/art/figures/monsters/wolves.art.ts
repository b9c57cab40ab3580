import { hordeProducts } from './kit.ts';
import { grayWolf } from './wolves.ts';

export const monsters = { 'gray-wolf': grayWolf };
export const products = hordeProducts(monsters);
