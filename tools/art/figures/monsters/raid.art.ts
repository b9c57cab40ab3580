// Monsters that can be sent over the fence, as pictures for their talents.
import type { Product } from '../../product.ts';
import type { Figure } from '../../skeleton/figure.ts';
import { forestSlimeFighter } from './axe-slime.ts';
import { dryadFighter } from './dryads.ts';
import { PLAIN, type Look } from './kit.ts';
import { aquaSlime, forestSlimeFlower, slime } from './slimes.ts';
import { floweringTreant, treant, treantFighter } from './treants.ts';
import { alphaWolf, aquaWolf, grayWolf } from './wolves.ts';

const SIZE = 256,
  MARGIN = 10;

function portrait(make: (look: Look) => Figure): string {
  const parts = make(PLAIN).parts.filter((part) => !part.hidden && part.slot !== 'shadow');
  const edge = (side: 'x0' | 'y0' | 'x1' | 'y1', of: (...all: number[]) => number) =>
    of(...parts.map((part) => part.art.box[side]));
  const [x0, y0, x1, y1] = [
    edge('x0', Math.min),
    edge('y0', Math.min),
    edge('x1', Math.max),
    edge('y1', Math.max),
  ];
  const side = (Math.max(x1 - x0, y1 - y0) * SIZE) / (SIZE - 2 * MARGIN);
  const box = `${(x0 + x1 - side) / 2} ${(-y0 - y1 - side) / 2} ${side} ${side}`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="${box}">${parts.map((part) => part.art.svg).join('')}</svg>`;
}

export const products: Product[] = Object.entries({
  slime,
  'gray-wolf': grayWolf,
  treant,
  'forest-slime-fighter': forestSlimeFighter,
  'aqua-wolf': aquaWolf,
  'treant-fighter': treantFighter,
  'forest-slime-flower': forestSlimeFlower,
  'alpha-wolf': alphaWolf,
  'flowering-treant': floweringTreant,
  'aqua-slime-atk': aquaSlime,
  'dryad-fighter': dryadFighter,
}).map(([slug, make]) => ({
  file: `talents/raid/monster-${slug}.png`,
  width: SIZE,
  height: SIZE,
  draw: () => portrait(make),
}));
