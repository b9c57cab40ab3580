// The High Pass: a plateau in thin, clear air. Behind it a rope bridge crosses the gorge; snow peaks stand beyond.
import { passMap } from '../../../../src/td/content/maps/pass.ts';
import { pts, stroke, fill } from '../../kit/shapes.ts';
import { billows, sky, smoke } from './model/air.ts';
import { bunting, cabin, cairn, fence, fieldForge, logs, vegetables } from './model/camp.ts';
import type { Light } from './model/light.ts';
import { ball, floor, type Model, type Vec } from './model/model.ts';
import { mountains, snowCapped } from './model/mountains.ts';
import {
  bone,
  cell,
  covered,
  noise,
  plain,
  rgb,
  rope,
  rough,
  smooth,
  stone,
  timber,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { bush, fir, flowers, grass, scatter } from './model/plants.ts';
import {
  clearOf,
  distanceFrom,
  outline,
  ringed,
  tracksOf,
  trodden,
  wornAtStands,
  yard,
} from './model/roads.ts';
import { along, block, boulders, cliff, rock, rod } from './model/stones.ts';

const alp = turf('#446864 #648868 #8ca874 #b4c48c #dce0b0', '#5c6c64 #80886c #a8a878 #c8c08c #e8e0b0');
const granite = stone('#4c4c6c #74728c #a09ca8 #cac2bc #eee6d4', 0.1);
const crag = covered(granite, alp, 0.9, 0.2);
const needles = plain('#1c3c50 #285c5c #438068 #80ac78');
const heather = plain('#48486c #7c5c90 #b080ac #dcb4cc');
const shingles = stone('#6a3a45 #93503f #c06d4b #e09a62', 0);

/** Above zero the rock shows through the grass; in the hollows of it last winter's snow still lies. */
const bareness = (x: number, y: number) =>
  noise(x / 260 + 5, y / 110) * 0.6 +
  noise(x / 50, y / 24) * 0.12 +
  smooth(340, 190, y) * 0.6 +
  smooth(380, 620, Math.abs(x - 640)) * 0.14 -
  0.42;
const thinSoil: Paint = {
  colour(s) {
    const bare = bareness(s.x, s.y);
    if (bare < 0) return alp.colour(s);
    if (bare > 0.22 && s.y < 320 - noise(s.x / 50, 0) * 14)
      return rgb(bareness(s.x + 1, s.y + 3) > 0.22 ? '#dce4f4' : '#a4b4dc');
    const { own, joint } = cell(s.x / 34, s.y / 15),
      lip = bareness(s.x, s.y + 2.5) < 0 || joint < 0.07;
    return granite.colour({ ...s, tone: own * 0.05 - (lip ? 0.3 : 0.06) });
  },
};

function ropeBridge(m: Model, from: Vec, to: Vec): void {
  const span = (dy: number, dz: number, sag: number): Vec[] => [
    [from[0], from[1] + dy, from[2] + dz],
    [(from[0] + to[0]) / 2, (from[1] + to[1]) / 2 + dy, from[2] + dz - sag],
    [to[0], to[1] + dy, to[2] + dz],
  ];
  for (let i = 0; i <= 46; i++) {
    const t = i / 46;
    if (i !== 29 && i !== 30 && i !== 12)
      block(m, along(span(0, 0, 84), t), [8, 30, 3], timber, {
        roll: (t - 0.5) * 0.7,
        turn: m.chance.bell() * 0.12,
        tone: 0.2 + m.chance.bell() * 0.2,
      });
    for (const dy of i % 3 ? [] : [-9, 9])
      rod(m, [along(span(dy, 0, 84), t), along(span(dy, 32, 100), t)], 0.7, 0.7, rope);
  }
  for (const dy of [-9, 9]) {
    rod(m, span(dy, 32, 100), 1.4, 1.4, rope);
    rod(m, span(dy, -1, 84), 1.2, 1.2, rope, -0.2);
    for (const [x, y, z] of [from, to])
      rod(
        m,
        [
          [x, y + dy, z - 8],
          [x, y + dy, z + 42],
        ],
        3.8,
        3.2,
        timber,
      );
  }
}

/** A goat, where no goat could have got to. */
function goat(m: Model, [x, y, z]: Vec): void {
  const wool = plain('#d8ccc4 #fffaf0', 0.2);
  for (const dx of [-6, -3, 4, 7])
    rod(
      m,
      [
        [x + dx * 0.6, y, z],
        [x + dx, y, z + 9],
      ],
      0.9,
      1.5,
      wool,
    );
  rod(
    m,
    [
      [x - 4, y, z + 12],
      [x + 5, y, z + 12],
    ],
    5,
    5,
    wool,
  );
  rod(
    m,
    [
      [x - 6, y, z + 14],
      [x - 8, y + 1, z + 24],
      [x - 14, y + 1, z + 18],
    ],
    3,
    2,
    wool,
  );
  rod(
    m,
    [
      [x - 8, y + 2, z + 23],
      [x - 6, y + 2, z + 32],
      [x, y + 2, z + 26],
    ],
    1.4,
    0.5,
    bone,
    -0.5,
  );
}

const bird = (x: number, y: number, k: number) =>
  fill(
    stroke(
      pts(
        `${x - k} ${y}, ${x - k / 2} ${y - k / 3}, ${x} ${y} 0, ${x + k / 2} ${y - k / 2.5}, ${x + k} ${y - k / 6}`,
      ),
      k / 5,
    ),
    '#44507c',
  );

function build(m: Model): Light {
  const road = distanceFrom(m, [
      ...tracksOf(passMap, 33),
      yard(passMap.crystal, 56),
      yard({ x: 1060, y: 584 }, 44),
    ]),
    land = outline(
      m,
      '-80 190, 120 170, 300 178, 384 214, 430 262, 540 266, 700 262, 850 266, 900 216, 980 184, 1150 178, 1360 190, 1360 800, 1060 780, 960 660, 860 606, 740 578, 600 572, 470 556, 370 590, 290 670, 200 790, -80 800',
      3,
    ),
    inland = (x: number, y: number) => land.distance(x, y) < -6,
    free = clearOf(passMap, road, 8);
  mountains(
    m,
    '60 -30 170, 250 -50 140, 520 -40 160, 690 -30 215, 830 -50 140, 1090 -50 150, 1260 -30 180',
    -270,
    snowCapped('#44588c #6478ac #8c9cc4', -142),
  );
  floor(
    m,
    ringed(
      trodden(wornAtStands(m, thinSoil, passMap, '#a8a094'), road, '#6c5868 #987c78 #c0a48c #dcc8a8 #f4e8d0'),
      passMap,
      '#54546c #888498 #b4b0b4 #e0d8cc',
      50,
    ),
    (x, y) => land.distance(x, y) < 0,
  );
  grass(m, alp, (x, y) => road(x, y) > -1 && inland(x, y) && bareness(x, y) < 0, 24000, 6);
  flowers(
    m,
    ['#ffffff', '#6c88e8', '#ffd870'],
    (x, y) => free(x, y) && inland(x, y) && bareness(x, y) < 0,
    3600,
  );
  scatter(
    m,
    2200,
    (x, y) => Math.abs(road(x, y) + 2) < 7 && inland(x, y),
    (x, y) => rock(m, [x, y, 0], m.chance.range(1.5, 4.5), 3, granite),
  );
  cliff(
    m,
    land.edge.filter(([x, y]) => y > 400 && y < 740 && x > 100 && x < 1100).map(([x, y]) => [x, y, -190]),
    30,
    crag,
  );
  for (const [x, y] of land.edge.filter(([, v]) => v < 400))
    if (m.chance.chance(0.5))
      rock(m, [x, y + 2 + m.chance.bell() * 7, -4], m.chance.range(5, 22), m.chance.range(7, 18), crag);

  // The two horns of rock that carry the bridge.
  for (const [x, y, r, height] of pts(
    '372 200 52 108, 320 190 40 140, 414 232 30 62, 350 226 26 44, 440 254 17 26, 912 204 50 110, 968 190 38 150, 872 238 28 56, 940 228 26 48, 850 258 15 22',
  ))
    rock(m, [x, y, 0], r, height, crag, 0.26);
  ropeBridge(m, [394, 206, 102], [892, 210, 104]);
  goat(m, [968, 192, 141]);

  cabin(m, [110, 214, 0], 84, shingles);
  vegetables(m, 96, 262, 76);
  cabin(m, [1180, 226, 0], 76, stone('#3f3f5c #565a7b #74809b #a4b2bc', 0));
  logs(m, 1176, 280, 4);
  cabin(m, [1196, 596, 0], 122, shingles);
  fieldForge(m, 1116, 420);
  fence(m, '440 540, 476 540, 512 544');
  fence(m, '800 572, 836 582, 872 594');
  cairn(m, 286, 400, 17, granite);
  rod(
    m,
    [
      [286, 398, 0],
      [284, 398, 92],
    ],
    2,
    1.4,
    timber,
  );
  bunting(m, [284, 399, 88], [168, 440, 6], 10);
  ball(m, [168, 440, 2], 6, granite);
  for (const [x, y, height] of pts(
    '20 200 130, 226 182 90, 262 190 70, 1040 190 84, 1262 230 140, 1250 330 110, 30 420 150, 84 456 104, 1275 440 130, 300 640 70, 975 690 96, 1240 790 150',
  ))
    fir(m, [x, y, 0], height, needles);
  // Ledges of bare rock step up the plateau.
  for (const line of [
    '0 520 26, 90 500 34, 170 470 14',
    '170 690 12, 240 640 20, 300 590 10',
    '1000 350 10, 1090 344 20, 1200 356 28, 1290 390 30',
  ])
    cliff(m, pts(line), 20, crag);
  for (const [x, y, r] of pts(' 210 340 13, 960 320 16, 670 548 13, 1150 690 22, 340 560 12'))
    boulders(m, x, y, r, crag);
  for (const [x, y, r] of pts(
    '160 512 15, 70 330 17,  410 540 14, 870 580 14, 1090 706 22, 220 690 20, 1190 380 15',
  ))
    bush(m, x, y, r, heather, 3.5);
  const air = sky('#4c98e0 #98c8f0 #c4dcf4 #b4cce8 #a0b8e0 #b4c8e8', 720);
  return {
    sun: '#fffdf4',
    shade: '#8c9cd0',
    sunny: (x, y) => (y < 170 ? 1 : 0.5 + 0.5 * smooth(0.5, 0.25, rough(x / 420 + 3, y / 190))),
    air,
    behind:
      air +
      billows(180, 80, 340, 70, '#ffffff', '#c4dcf4') +
      billows(1120, 64, 300, 56, '#ffffff', '#b8d8f4') +
      billows(520, 250, 300, 60, '#ffffff', '#c4d8f4') +
      billows(790, 262, 300, 60, '#ffffff', '#c4d8f4'),
    haze: ({ y, z }) => (y < 160 ? 0.3 + smooth(-125, -225, z) * 0.7 : smooth(-30, -190, z) * 0.9),
    over:
      billows(520, 742, 380, 70, '#ffffff', '#c8d8f0') +
      billows(800, 740, 300, 60, '#ffffff', '#c8d8f0') +
      smoke(1230, 440) +
      smoke(1116, 364) +
      bird(560, 60, 9) +
      bird(590, 46, 6),
  };
}

export const places: Place[] = [{ file: 'pass_road.jpg', map: passMap, shadow: [0.7, -0.26], build }];
export const products = places.map(painted);
