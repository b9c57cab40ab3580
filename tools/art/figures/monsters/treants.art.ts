import { hordeProducts } from './kit.ts';
import { floweringTreant, treant, treantFighter } from './treants.ts';

export const monsters = { treant, 'treant-fighter': treantFighter, 'flowering-treant': floweringTreant };
export const products = hordeProducts(monsters);
