/*
 * Files both bears under their names for hordeProducts to turn into products.
 */
import { daddyBear, mommyBear } from './bears.ts';
import { hordeProducts } from './kit.ts';

export const monsters = { 'mommy-bear': mommyBear, 'daddy-bear': daddyBear };
export const products = hordeProducts(monsters);
