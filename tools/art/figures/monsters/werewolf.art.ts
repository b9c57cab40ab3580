/*
 * Registers the werewolf builder and derives its products through hordeProducts.
 */
import { hordeProducts } from './kit.ts';
import { werewolf } from './werewolf.ts';

export const monsters = { werewolf };
export const products = hordeProducts(monsters);
