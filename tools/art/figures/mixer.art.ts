// Writes the creature mixer's tables beside its code, since the game bundles them.
import type { Product } from '../product.ts';
import { tables } from './mixer/tables.ts';

const place = (name: string) => `../../src/ombrel/mixer/data/${name}.json`;

export const products: Product[] = [
  {
    files: ['genes', 'samples', 'variants', 'animations'].map(place),
    make: async () =>
      Object.fromEntries(
        Object.entries(tables()).map(([name, table]) => [place(name), `${JSON.stringify(table)}\n`]),
      ),
  },
];
