import { hordeProducts } from './kit.ts';
import { slime } from './slimes.ts';

export const monsters = { slime };
export const products = hordeProducts(monsters);
