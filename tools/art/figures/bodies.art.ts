// Bodies and paws in every coat colour, the shadow under them and what floats in the air round them.
import { Art, leaf, oval } from '../kit/ink.ts';
import { shape, pts } from '../kit/points.ts';
import type { Picture } from '../product.ts';
import { LEGS } from './bodies/kit.ts';
import { COLOURS } from './mixer/colours.ts';
import { BODY_ART, bodyPicture, legPicture } from './ombrel-body.ts';
import { LINE, polar } from './part-kit.ts';
import { picture } from './picture.ts';

const SKINS: Record<string, number> = { 'body-frosty': 1, 'body-summer': 2, 'body-nightmare': 3 };

/** A slice of moon that keeps its own company of fireflies; the shaman wears it. */
function moon(): Art {
  const a = new Art();
  a.grow([
    [-140, -140],
    [140, 140],
  ]);
  a.glow(0, 0, 138, '#C9F59A', 0.55);
  a.form(shape('-8,92 -70,62 -94,0 -70,-62 -8,-92! -30,-50 -36,0 -30,50'), '#E4F0FF', {
    w: LINE * 0.9,
    core: 14,
    rim: 8,
  });
  a.form(leaf([-30, -16], [30, 14], 30, 0, 0.5), '#C9F59A', { w: 13, core: 0, rim: 0 });
  for (const [angle, r] of [
    [40, 86],
    [104, 78],
    [150, 100],
  ]) {
    const [x, y] = polar(angle, r);
    a.glow(x, y, 32, '#F6FFB0', 0.9);
    a.form(oval(x, y, 11, 11), '#FBFFD6', { w: 8, core: 0, rim: 0 });
  }
  a.line(pts('46,40 70,16 60,-16'), 8, '#E4F0FF', 0.1, 0.1, 0.8);
  return a;
}

const svg = (width: number, height: number, inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${inside}</svg>`;

export const products: Picture[] = [
  {
    file: 'ombrel/body-accessory/air-dummy.png',
    width: 4,
    height: 4,
    draw: () => svg(4, 4, ''),
  },
  picture('ombrel/body-accessory/body-air2a.png', moon),
  {
    file: 'ombrel/body-normal/shadow.png',
    width: 128,
    height: 16,
    colours: false,
    draw: () =>
      svg(
        128,
        16,
        '<defs><radialGradient id="g"><stop offset=".6" stop-color="#241a3a" stop-opacity=".3"/><stop offset="1" stop-color="#241a3a" stop-opacity="0"/></radialGradient></defs><ellipse cx="64" cy="8" rx="64" ry="8" fill="url(#g)"/>',
      ),
  },
  ...COLOURS.flatMap(({ key }) =>
    LEGS.map((leg) => picture(`ombrel/body-normal/${leg}/${key}.png`, () => legPicture(key, leg))),
  ),
  ...Object.keys(BODY_ART).flatMap((name) =>
    COLOURS.filter(({ skin }) => skin === (SKINS[name] ?? 0)).map(({ key }) =>
      picture(`ombrel/${name}/body/${key}.png`, () => bodyPicture(name, key)),
    ),
  ),
];
