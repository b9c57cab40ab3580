// The painted pieces of the village square.
import { sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { hazed } from '../ground.ts';

import { SIGNS, medal, medalSize, playBar, profilePlate, signWidth } from './boards.ts';
import { dais, daisGlow, daisSize, snowedDais } from './dais.ts';

const piece = (name: string, [width, height]: readonly [number, number], draw: () => string): Picture => ({
  file: `ui/home/${name}.png`,
  width,
  height,
  raster: 'resvg',
  draw,
});

const embers = ['#8a3a6a', '#e8743f', '#ffc46a', '#fff3c8'];

export const products: Picture[] = [
  piece('plate_profile', [440, 126], profilePlate),
  piece('bar_play', [1212, 212], playBar),
  piece('medal_a', medalSize, () => medal('#f0b84a', '#fff0cf', '#a8463f')),
  piece('medal_b', medalSize, () => medal('#c48a55', '#d6ebc0', '#3f7048')),
  piece('medal_c', medalSize, () => medal('#c3cddc', '#5560a8', '#5b4590')),
  piece('medal_gear', medalSize, () => medal('#c48a55', '#fff0cf')),
  ...Object.entries(SIGNS).map(([name, [height, draw]]) =>
    piece(name, [signWidth, height], () => draw(height)),
  ),
  piece('dais', daisSize, () => sheet(...daisSize, dais())),
  piece('dais_winter', daisSize, () => sheet(...daisSize, snowedDais())),
  piece('dais_moonlit', daisSize, () => sheet(...daisSize, hazed(dais(embers), '#3a3380', 0.3))),
  piece('dais_glow', daisSize, () => daisGlow('#9cc4ff')),
  piece('dais_glow_moonlit', daisSize, () => daisGlow('#ff9d3a')),
];
