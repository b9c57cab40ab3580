import type { Product } from '../../product.ts';
import { THEMES } from './themes.ts';

const file = 'chimeras/themes.json';
export const products: Product[] = [
  { files: [file], make: () => Promise.resolve({ [file]: `${JSON.stringify(THEMES)}\n` }) },
];
