// The Peak: snow in the last light, with the clouds far below. The road comes out of the cave under the summit.
import { peakMap, peakWatcherSpot } from '../../../../src/td/content/maps/peak.ts';
import { pts } from '../../kit/shapes.ts';
import { billows, mist, sky, smoke, sparks } from './model/air.ts';
import { cabin, cairn, fieldForge, lantern, tent } from './model/camp.ts';
import { caveMouth } from './model/caves.ts';
import type { Light } from './model/light.ts';
import { ball, floor, type Model } from './model/model.ts';
import { mountains, snowCapped } from './model/mountains.ts';
import { covered, noise, plain, rough, smooth, stone, turf, type Paint } from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { fir, scatter, tuft } from './model/plants.ts';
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
import { boulders, cliff, drum, rock } from './model/stones.ts';

const powder = turf('#8c98d0 #b4bce4 #dadcf2 #f0eef8 #ffffff', undefined, 0.015);
/** Snow that the wind has combed into ridges. */
const snow: Paint = {
  colour(s) {
    const comb = (s.y + s.x * 0.16 + noise(s.x / 110, s.y / 60) * 16) / 26,
      lee = (1 - (comb - Math.floor(comb))) ** 3 * smooth(-0.1, 0.5, noise(s.x / 90 + 8, s.y / 40));
    return powder.colour({ ...s, tone: 0.06 - lee * 0.3 });
  },
};
const basalt = stone('#34305c #524a7c #786c98 #a494b0 #d0bcc4', 0.1);
const crag = covered(basalt, snow, 0.66, 0.28);
const needles = plain('#202c54 #2c4868 #406c78 #709c94');
const ice = plain('#6c9cdc #a8d8f4 #ecfcff', 0.4);
const straw = plain('#7c5c5c #b08c6c #dcbc88');

function summit(m: Model): void {
  const { door } = peakMap;
  for (const [x, y, r, height] of pts(
    '630 60 96 230, 540 84 56 150, 724 84 58 170, 480 108 42 92, 790 108 44 104, 432 134 32 52, 846 134 34 60, 560 118 24 70, 590 100 34 112, 676 100 32 104, 510 124 22 44, 752 128 24 48, 702 120 25 76, 890 156 22 30, 396 156 20 26',
  ))
    rock(m, [x, y, 0], r, height, crag, 0.42);
  caveMouth(m, door.x, door.y + 26, 42, crag, '#8a4ac8', ice);
  // The wolf's ledge.
  for (const [dx, dy, r] of pts('-26 2 24, 20 6 24, -2 10 30'))
    rock(m, [peakWatcherSpot.x + dx, peakWatcherSpot.y + dy, 0], r, 9, crag, 0.05);
}

function build(m: Model): Light {
  const road = distanceFrom(m, [...tracksOf(peakMap, 32), yard(peakMap.crystal, 54)]),
    land = outline(
      m,
      '400 130, 640 70, 880 130, 980 190, 1100 222, 1170 300, 1150 400, 1200 490, 1226 580, 1160 640, 1020 650, 880 640, 740 606, 580 598, 430 566, 300 510, 190 450, 130 360, 150 270, 250 214, 340 186',
      3,
    ),
    inland = (x: number, y: number) => land.distance(x, y) < -6,
    free = clearOf(peakMap, road, 10);
  mountains(
    m,
    '110 -200 110, 60 -196 84, 160 -205 88, 240 -210 66, 1070 -215 62, 1150 -205 92, 1210 -200 120',
    -380,
    snowCapped('#6c609c #9484b4 #b8a4c4', -345),
    1,
  );
  floor(
    m,
    ringed(
      trodden(wornAtStands(m, snow, peakMap, '#b0b0dc'), road, '#585090 #8474a0 #ac98ac #ccb8b8 #e8dcd4'),
      peakMap,
      '#484474 #7c74a0 #a8a0c0 #d4cce0',
      50,
    ),
    (x, y) => land.distance(x, y) < 0,
  );
  cliff(
    m,
    land.edge.filter(([, y]) => y > 290).map(([x, y]) => [x, y, -210]),
    30,
    crag,
  );
  for (const [x, y] of land.edge) {
    if (y < 300 && m.chance.chance(0.5))
      rock(m, [x, y + 3, -4], m.chance.range(8, 17), m.chance.range(10, 26), crag);
    if (y > 420 && noise(x / 60, 2) + m.chance.bell() > 0.3)
      drum(m, [x, y + 19, -36], 0.3, m.chance.range(14, 30), ice, 3, 5);
  }
  summit(m);
  cabin(m, [244, 300, 0], 80, basalt, snow);
  cabin(m, [1062, 280, 0], 84, basalt, snow);
  fieldForge(m, 826, 586);
  tent(m, 1110, 400, 27, plain('#9c3c4c #dc6454 #f8a074'));
  for (const [x, y] of pts('1160 520, 300 430')) lantern(m, x, y, true);
  cairn(m, 470, 548, 12, crag);
  for (const [x, y, height] of pts(
    '170 330 96, 320 222 80, 356 200 58, 960 206 74, 1140 310 90, 200 420 70, 1190 590 60',
  ))
    fir(m, [x, y, 0], height, needles, snow);
  for (const [x, y, r] of pts('760 200 15, 250 462 15, 700 586 12, 1010 626 13, 1120 470 11'))
    boulders(m, x, y, r, crag);
  scatter(
    m,
    420,
    (x, y) => free(x, y) && inland(x, y) && noise(x / 80, y / 50) > 0.1,
    (x, y) => tuft(m, x, y, 9, straw, 4),
  );
  // Paw prints go out from the ledge, think better of it, and go back.
  for (let i = 0; i < 15; i++)
    ball(
      m,
      [520 - Math.sin(i * 0.22) * 84 + (i % 2) * 4, 186 + i * 2.6 + (i % 2) * 4, 0],
      2.8,
      plain('#9094cc #a0a4d8'),
      0,
      1.7,
    );

  const clouds = pts(
    '100 186 620 50, 1160 190 620 50, 60 222 560 56, 1220 230 520 56, 60 262 520 66, 1240 276 460 66, 60 316 420 80, 1260 330 400 80, 20 380 440 96, 1290 400 400 96, 40 440 400 100, 1280 470 360 100, 60 510 520 130, 1290 540 400 120, 80 590 500 120, 1300 630 300 110, 200 660 640 140, 700 760 900 130, 1240 720 500 130',
  )
    .map(([x, y, width, height]) => billows(x, y, width, height, '#ffe4d4', y < 300 ? '#dca4bc' : '#b494cc'))
    .join('');
  const air = sky('#5c5cac #c484b8 #ffc8a0 #d8a0bc #b090c8 #9c84c4 #8c7cc0 #8478bc #7c74b8', 640);
  return {
    sun: '#fff2e4',
    sunny: (x, y) => 1.12 - 0.55 * smooth(700, 1250, x + rough(x / 300, y / 70) * 160),
    shade: '#9090d8',
    air,
    behind:
      air + mist('150 150 330 130', '#fff0c0', 0.9) + sparks(26, 1000, 26, 280, 26, '#ffffff', 0.7) + clouds,
    haze: ({ y, z }) => (y < 0 && z < -100 ? 0.35 + smooth(-345, -385, z) * 0.65 : smooth(-50, -170, z)),
    over:
      billows(150, 740, 560, 110, '#ffeadc', '#bc9cd0') +
      billows(640, 776, 520, 80, '#ffeadc', '#bc9cd0') +
      smoke(266, 194) +
      smoke(1086, 170) +
      sparks(70, 640, 360, 640, 360, '#ffffff', 1),
  };
}

export const places: Place[] = [{ file: 'peak_road.jpg', map: peakMap, shadow: [1.1, -0.34], build }];
export const products = places.map(painted);
