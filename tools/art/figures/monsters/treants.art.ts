import { hordeProducts } from './kit.ts';
import { treant } from './treants.ts';

export const monsters = { treant };
export const products = hordeProducts(monsters);
