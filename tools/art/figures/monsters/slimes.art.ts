import { forestSlimeFighter } from './axe-slime.ts';
import { hordeProducts } from './kit.ts';
import { aquaSlime, aquaSlimeBoss, forestSlimeFlower, slime } from './slimes.ts';

export const monsters = {
  slime,
  'forest-slime-fighter': forestSlimeFighter,
  'forest-slime-flower': forestSlimeFlower,
  'aqua-slime-atk': aquaSlime,
  'aqua-slime-boss': aquaSlimeBoss,
};
export const products = hordeProducts(monsters);
