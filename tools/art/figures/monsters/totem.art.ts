import type { Picture, Product } from '../../product.ts';
import { writeSkeletonJson } from '../../skeleton/write.ts';
import { totemSkeleton } from './totem-acting.ts';
import { TOTEM_CLASSES, TOTEM_RARITIES, totemOutline, totemPart, type Tier } from './totem.ts';

const frame = (inner: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="140" height="300" viewBox="-280 -1200 560 1200">${inner}</svg>`;
const size = { width: 140, height: 300 };
const skeleton = 'props/totem.json';

export const products: Product[] = [
  {
    files: [skeleton],
    make: () => Promise.resolve({ [skeleton]: `${writeSkeletonJson(totemSkeleton())}\n` }),
  },
  ...(['head', 'mid', 'base'] as Tier[]).flatMap((tier) =>
    TOTEM_CLASSES.flatMap((cls): Picture[] => [
      { file: `props/totem-parts/${tier}-${cls}.svg`, ...size, draw: () => frame(totemOutline(tier, cls)) },
      ...TOTEM_RARITIES.map((rarity) => ({
        file: `props/totem-parts-art/${tier}-${cls}-${rarity}.png`,
        ...size,
        draw: () => frame(totemPart(tier, cls, rarity)),
      })),
    ]),
  ),
];
