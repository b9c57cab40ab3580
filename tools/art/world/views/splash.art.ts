// The backdrop of the menus, in summer and under snow, and what a lost crystal leaves of it.
import type { Picture } from '../../product.ts';
import { ombrel } from '../actors.ts';
import { winter, winterCottage } from '../clearing/winter.ts';
import { at } from '../scene.ts';
import { snowedDais } from '../square/dais.ts';
import { backdrop, changeOf } from './view.ts';
import { crystal, emptyDais, evening, village } from './village.ts';

const neighbours = () =>
  ombrel('fernanda', 1760, 1130, 0.2) +
  ombrel('crumb', 780, 1120, 0.19, { facing: 'right' }) +
  ombrel('brisket', 1040, 1240, 0.24, { clip: 'activity/sleep', time: 0.5, facing: 'right' });
const summer = () => ({ ...village(evening), cast: neighbours() });

export const products: Picture[] = [
  { ...backdrop('splash_a', summer), quality: 76 },
  changeOf('splash_a_lost', summer, () => ({ ...village(evening, emptyDais), cast: neighbours() })),
  backdrop('props/splash_a_winter', () => ({
    ...village(winter(), (x, y, k) => crystal(x, y, k, snowedDais()), at(-560, -665, winterCottage())),
    cast: neighbours(),
  })),
];
