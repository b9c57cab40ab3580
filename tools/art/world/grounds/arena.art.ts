// The village green in spring and in winter, 1588 x 991. The game sets its cottages and stumps on the grass, drifts clouds
// across the sky between x 412 and 1142, and runs its road along row 498.
import { pts } from '../../kit/shapes.ts';
import { billows, mist, sky, sparks } from './model/air.ts';
import { bunting, fence, logs, vegetables } from './model/camp.ts';
import type { Light } from './model/light.ts';
import { ball, blade, floor, relief, type Model } from './model/model.ts';
import { mountains, snowCapped } from './model/mountains.ts';
import {
  blend,
  covered,
  noise,
  oval,
  patchwork,
  plain,
  rgb,
  rough,
  smooth,
  stone,
  timber,
  tones,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { bush, fir, flowers, grass, puff, reeds, scatter, tree } from './model/plants.ts';
import { distanceFrom, paved, track, trodden } from './model/roads.ts';
import { boulders, rock, rod } from './model/stones.ts';

const roadTop = 498;
const roadHalf = 104;
const brow = (x: number) => 262 + noise(x / 420, 3) * 12;

const snow = turf('#8890cc #b0bce4 #dce4f6 #f4f8ff #ffffff', undefined, 0.015);
const straw = plain('#8c7468 #c0a47c #ecd8a8');
const needles = plain('#1c3c48 #2c5c58 #4c8468');

const spring = {
  lawn: turf('#3c6c54 #5c9458 #88b864 #b4d47c #e0eca4', '#447058 #6c9c5c #9cc068 #c8dc84 #ecf0b0'),
  leaves: plain('#24544c #3c7c50 #6cac58 #b0d470'),
  blossom: plain('#9c5484 #dc84a8 #f8b8cc #ffe8ec', 0.2),
  fields: patchwork('#70a45c #98bc6c #d4d478 #e4cc80', '#4c8460', 120, 26),
  soil: '#74585c #98785c #bc9c74 #d8bc90 #f0dcb4',
  ruts: '#f0dcb4',
  water: '#c0e8d4 #70c4cc #4c9cc4',
  flags: '#7c6c70 #a8988c #d0c0a4 #ecdcbc',
  sun: '#fffae4',
  sky: '#74b8ec #b0dcf4 #eaf4e4',
  snowy: false,
};
type Season = typeof spring;

const winter: Season = {
  lawn: snow,
  leaves: covered(needles, snow, 0.45, 0.5),
  blossom: covered(plain('#7c2c40 #c84450 #ec7878'), snow, 0.55, 0.5),
  fields: patchwork('#d4dcf4 #e8eefc #ffffff #dce4f4', '#7c90b0', 120, 26),
  soil: '#746c8c #94889c #b8acb4 #d8d0d4 #f4f0f4',
  ruts: '#eceefa',
  water: '#f0faff #b8e0f4 #88bce8',
  flags: '#78708c #a098ac #c4bcc8 #e4e0ec',
  sun: '#fcf8fc',
  sky: '#8ca8e0 #c8d0f0 #fce8dc',
  snowy: true,
};

function maypole(m: Model, x: number, y: number, { leaves, blossom }: Season): void {
  const ribbons: Paint = { colour: (s) => rgb(Math.sin((s.z + s.x) / 3.4) > 0 ? '#fff4dc' : '#e25b5b') };
  rod(
    m,
    [
      [x, y, 0],
      [x, y, 186],
    ],
    4.5,
    3,
    ribbons,
  );
  for (let i = 0; i < 16; i++)
    puff(m, [x + Math.cos(i * 0.39) * 28, y + Math.sin(i * 0.39) * 11, 152], 7, i % 3 ? leaves : blossom, 4);
  for (const way of [-1, 1])
    rod(
      m,
      [
        [x, y, 184],
        [x + way * 28, y, 154],
      ],
      0.8,
      0.8,
      ribbons,
    );
  ball(m, [x, y, 189], 6, plain('#d89a30 #ffd166 #fff0b0'));
}

function build(m: Model, season: Season): Light {
  const { lawn, leaves, blossom, fields, snowy } = season,
    fieldStone = covered(stone('#554a5c #7d727c #a79c97 #cfc3ad #efe4c8', 0), lawn, snowy ? 0.7 : 1.1, 0.5),
    middle = roadTop + roadHalf,
    road = distanceFrom(
      m,
      [
        track(`-40 ${middle}, 800 ${middle}, 1640 ${middle}`, roadHalf / m.flat),
        track('120 660, 300 668, 420 640', 150),
        track('1000 650, 1300 664', 100),
      ],
      13,
    ),
    brook = distanceFrom(m, [track('-40 900, 260 868, 620 900, 980 880, 1300 846, 1640 870', 44)], 12),
    depth = tones(season.water);
  mountains(
    m,
    '560 -130 90, 760 -120 130, 930 -130 84, 1120 -130 70',
    -330,
    snowCapped('#6c80b4 #8c9cc8 #acb8d8', -250),
  );
  relief(m, [110, 260], (x, y) => -70 + noise(x / 330, y / 90) * 20, fields);
  floor(
    m,
    {
      mirror: 0.4,
      glow: 0.5,
      colour: ({ x, y }) => (noise(x / 30, y / 2.4) > 0.72 ? rgb('#e8f8f0') : depth(-brook(x, y) / 36)),
    },
    (x, y) => brook(x, y) < 0,
  );
  // Carts have worn two tracks, and grass holds on between them.
  const carts = distanceFrom(
      m,
      [track('-40 566, 500 556, 1000 566, 1640 552', 44), track('-40 650, 600 660, 1100 646, 1640 658', 44)],
      12,
    ),
    soil = trodden(lawn, road, season.soil, -999),
    worn = rgb(season.ruts),
    dirt: Paint = {
      colour: (s) =>
        blend(soil.colour(s), worn, smooth(10, -30, carts(s.x, s.y) + noise(s.x / 40, s.y / 7) * 12) * 0.5),
    };
  if (!snowy) grass(m, lawn, (x, y) => x > 500 && road(x, y) < -40 && carts(x, y) > 16, 9000, 9);
  scatter(
    m,
    900,
    (x, y) => road(x, y) < 0 && noise(x / 90, y / 40) > 0.3,
    (x, y) => rock(m, [x, y, 0], m.chance.range(2, 5), 3, fieldStone),
  );
  floor(
    m,
    paved(dirt, (x, y) => road(x, y) + smooth(250, 620, x) * 190, season.flags, 30, 0.25),
    (x, y) => y > brow(x),
  );
  const green = (x: number, y: number) => y > brow(x) && road(x, y) > -2 && brook(x, y) > 2;
  if (snowy) grass(m, straw, (x, y) => green(x, y) && noise(x / 70, y / 40) > 0.62, 3000, 12);
  else grass(m, lawn, green, 34000, 9);
  if (!snowy)
    flowers(
      m,
      ['#fff6df', '#ffe070', '#f8a8c4'],
      (x, y) => green(x, y) && oval(x, y, 800, 420, 380, 120) > 1,
      7000,
      2,
    );
  scatter(
    m,
    1800,
    (x, y) => Math.abs(road(x, y) + 6) < 9 || Math.abs(brook(x, y)) < 7,
    (x, y) => rock(m, [x, y, 0], m.chance.range(2, 7), 4, fieldStone),
  );
  scatter(
    m,
    5000,
    (x, y) => Math.abs(brook(x, y)) < 8 && noise(x / 90, y / 30) > 0.3,
    (x, y) => reeds(m, x, y, 36, snowy ? straw : leaves),
  );
  for (let x = -10; x < 1600; x += 44)
    if (x < 470 || x > 1090 || noise(x / 90, 8) > 0.25)
      bush(m, x, brow(x) + 6, m.chance.range(15, 26), leaves);
  for (const [x, y, height, pink] of pts(
    '30 300 260 0, 190 280 220 0, 330 296 210 1, 1270 280 190 0, 1400 300 250 1, 1560 320 270 0, 20 470 250 1',
  ))
    if (snowy) fir(m, [x, y, 0], height * 1.1, needles, snow);
    else tree(m, x, y, height, pink ? blossom : leaves, { leaf: 8, spread: 0.44 });
  for (const x of [560, 1030])
    rod(
      m,
      [
        [x, 300, 0],
        [x, 300, 96],
      ],
      3,
      2.2,
      timber,
    );
  maypole(m, 796, 292, season);
  for (const x of [560, 1030]) bunting(m, [x, 301, 92], [796, 294, 150], 16, 13);
  fence(m, '470 782, 520 776, 572 780', 30);
  fence(m, '1120 760, 1172 764, 1224 758, 1276 762', 30);
  if (snowy) logs(m, 780, 780, 4);
  else vegetables(m, 720, 764, 130);
  for (const [x, y, r] of pts('140 780 22, 1000 790 16, 1460 770 24')) boulders(m, x, y, r, fieldStone);
  for (const [x, y, r, pink] of pts('60 1000 90 0, 220 1010 60 1, 1520 1000 90 0, 1380 1010 56 1'))
    bush(m, x, y, r, pink ? blossom : leaves, 10);
  scatter(
    m,
    snowy ? 0 : 700,
    (x, y) => y > 300 && noise(x / 260, y / 160) > 0.2,
    (x, y) =>
      blade(m, [x, y, 2], blossom, { length: 5, width: 1.8, angle: m.chance.range(-3, 0), tone: 0.3 }),
  );
  return {
    sun: season.sun,
    shade: '#8c9ccc',
    sunny: (x, y) =>
      y < 300
        ? 1
        : 0.45 + 0.55 * smooth(1.15, 0.9, oval(x, y, 800, 480, 900, 380) + rough(x / 220, y / 80) * 0.3),
    behind:
      sky(season.sky, 210) +
      billows(560, 190, 420, 60, '#ffffff', '#d4e8f4') +
      billows(1060, 186, 380, 70, '#ffffff', '#d4e8f4'),
    haze: ({ y, z }) =>
      z < -150 ? 0.4 + smooth(-270, -330, z) * 0.6 : z < -5 ? 0.2 + smooth(230, 110, y) * 0.4 : 0,
    over:
      mist('300 60 600 300', '#fff6d0', 0.2) + sparks(snowy ? 260 : 0, 794, 495, 794, 495, '#ffffff', 1.8),
  };
}

export const places: Place[] = [
  { file: 'arena_bg.jpg', size: [1588, 991], scale: 1, shadow: [0.6, -0.4], build: (m) => build(m, spring) },
  {
    file: 'arena_bg_winter.jpg',
    size: [1588, 991],
    scale: 1,
    shadow: [0.8, -0.4],
    build: (m) => build(m, winter),
  },
];
export const products = places.map(painted);
