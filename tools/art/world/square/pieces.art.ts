// The painted pieces of the village square.
import { sheet } from '../../kit/shapes.ts';
import type { Picture } from '../../product.ts';
import { hazed } from '../ground.ts';
import { drift, pillow, sagging } from '../snow.ts';
import { SIGNS, medal, medalSize, playBar, profilePlate, signWidth } from './boards.ts';
import { dais, daisGlow, daisSize, onRound, rounds } from './dais.ts';

const piece = (name: string, [width, height]: readonly [number, number], draw: () => string): Picture => ({
  file: `ui/home/${name}.png`,
  width,
  height,
  raster: 'resvg',
  draw,
});

/** Snow on the treads, but for the way up that somebody keeps swept. */
function snowedDais(): string {
  let snow = '';
  for (const [tier, round] of rounds.entries())
    for (const [from, to] of tier === 2
      ? [[2.15, 7.25]]
      : [
          [-0.62 + tier * 0.1, 1.25],
          [1.92, 3.76 - tier * 0.1],
        ]) {
      const angles = Array.from({ length: 61 }, (_, i) => from + ((to - from) * i) / 60),
        width = (a: number) => Math.min(1, 0.25 + 5 * Math.min(a - from, to - a)),
        outer = angles.map((a) => onRound(round, a, 1.008, -2)),
        inner = angles.map((a) =>
          onRound(round, a, 1 - (tier === 2 ? 0.24 : 0.17) * width(a), -9 * width(a)),
        );
      snow += pillow(sagging([...outer, ...inner.reverse()], 11, tier), 8, '#5d6396');
    }
  const drifts = [0.2, 0.75, 2.35, 2.9].map((a) => drift(...onRound(rounds[0], a, 0.98, 44), 58, 30));
  return sheet(...daisSize, hazed(dais(undefined, false), '#8fa4dc', 0.18) + snow + drifts.join(''));
}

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
  piece('dais_winter', daisSize, snowedDais),
  piece('dais_moonlit', daisSize, () => sheet(...daisSize, hazed(dais(embers), '#3a3380', 0.3))),
  piece('dais_glow', daisSize, () => daisGlow('#9cc4ff')),
  piece('dais_glow_moonlit', daisSize, () => daisGlow('#ff9d3a')),
];
