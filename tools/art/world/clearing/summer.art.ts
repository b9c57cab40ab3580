// The Clearing as everybody has it.
import type { Picture } from '../../product.ts';
import { DAY } from '../ground.ts';
import { nearPlants, summer } from '../grove.ts';
import { clearing, foreground } from './files.ts';

export const products: Picture[] = [
  clearing('grove_bg', () => summer),
  foreground('grove_fore', () => nearPlants(DAY)),
];
