/*
 * Files both dryads under their names for hordeProducts to turn into products.
 */
import { dryadFighter, dryadMage } from './dryads.ts';
import { hordeProducts } from './kit.ts';

export const monsters = { 'dryad-fighter': dryadFighter, 'dryad-mage': dryadMage };
export const products = hordeProducts(monsters);
