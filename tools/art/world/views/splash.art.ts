// The backdrop of the menus, in summer and under snow, and that of a run's end when the crystal has fallen.
import type { Picture } from '../../product.ts';
import { ombrel } from '../actors.ts';
import { winter, winterCottage } from '../clearing/winter.ts';
import { at } from '../scene.ts';
import { snowedDais } from '../square/dais.ts';
import { dusk } from './dusk.ts';
import { backdrop } from './view.ts';
import { crystal, evening, village } from './village.ts';

const neighbours = () =>
  ombrel('fernanda', 1760, 1130, 0.2) +
  ombrel('crumb', 780, 1120, 0.19, { facing: 'right' }) +
  ombrel('rumble', 1040, 1240, 0.24, { clip: 'activity/sleep', time: 0.5, facing: 'right' });

export const products: Picture[] = [
  { ...backdrop('splash_a', () => ({ ...village(evening), cast: neighbours() })), quality: 76 },
  { ...backdrop('splash_a_lost', dusk), quality: 76 },
  backdrop('props/splash_a_winter', () => ({
    ...village(winter(), (x, y, k) => crystal(x, y, k, snowedDais()), at(-560, -665, winterCottage())),
    cast: neighbours(),
  })),
];
