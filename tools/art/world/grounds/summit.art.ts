// Inside the Mountain: a hall of ice with the moon looking in through its roof, over a frozen fall.
import { mineMap } from '../../../../src/td/content/maps/mine.ts';
import { pts } from '../../kit/shapes.ts';
import { mist, shafts, sparks } from './model/air.ts';
import { lantern } from './model/camp.ts';
import { caveMouth, crystals, stalactite, stalagmites } from './model/caves.ts';
import type { Light } from './model/light.ts';
import { ball, floor, lamp, type Model } from './model/model.ts';
import {
  blend,
  cell,
  covered,
  grained,
  iron,
  luminous,
  noise,
  oval,
  rgb,
  rough,
  smooth,
  stone,
  timber,
  tones,
  turf,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { scatter } from './model/plants.ts';
import { distanceFrom, outline, ringed, tracksOf, trodden, yard } from './model/roads.ts';
import { block, boulders, cliff, rock, rod } from './model/stones.ts';

const frost = turf('#48709c #70a0c0 #a0c8dc #cce4ec #f4fcfc', undefined, 0.02);
const walls = covered(stone('#202c54 #34487c #50709c #80a0bc #b8d0dc', 0.1), frost, 0.72);
const ice = luminous('#2c78b8 #58b8e0 #a8ecf4 #f4ffff', 0.6);
const fall = { ...grained('#3c8cc8 #78d0ec #c8f4f8 #ffffff'), glow: 0.55 };

function frozenFall(m: Model, x: number, y: number): void {
  for (let ledge = 0; ledge < 3; ledge++) {
    const [half, top, front] = [44 + ledge * 26, 210 - ledge * 72, y + ledge * 13];
    for (let u = -half; u <= half; u += 9) {
      const out = front + (1 - (u / half) ** 2) * 14 + m.chance.bell() * 3,
        high = top + m.chance.bell() * 12;
      rod(
        m,
        [
          [x + u * 0.7, out - 26, high],
          [x + u, out, high + 4],
          [x + u, out, high - 20],
          [x + u * 1.04, out, Math.max(0, high - m.chance.range(70, 120))],
        ],
        8,
        2,
        fall,
        m.chance.bell() * 0.25,
      );
    }
  }
  lamp(m, [x, y + 60, 90], '#90e8ff', 330, 0.7, 150);
}

/** The miners took their rails, and left the sleepers and a cart. */
function minersLeavings(m: Model): void {
  const line = tracksOf(mineMap, 0)[0][0].slice(0, 34);
  line.forEach(([x, y], i) => {
    if (i % 2 === 0 && (i < 22 || m.chance.chance(0.5)))
      block(m, [x, y, 0.5], [6, 50, 2], timber, { turn: 0.55 + m.chance.bell() * 0.1, tone: 0.15 });
  });
  block(m, [196, 420, 22], [58, 36, 28], covered(timber, frost, 0.8), { turn: 0.35, roll: 0.2 });
  for (const dx of [-20, 10]) ball(m, [196 + dx, 434 + dx * 0.2, 9], 9, iron);
  crystals(m, 246, 440, 26, ice);
}

function build(m: Model): Light {
  const road = distanceFrom(m, [...tracksOf(mineMap, 44), yard(mineMap.crystal, 76)], 8),
    lake = outline(
      m,
      '470 270, 640 240, 900 240, 1120 290, 1180 380, 1060 430, 900 470, 740 420, 600 340',
    ).distance,
    depth = tones('#b8ecf0 #60b8dc #3880bc');
  floor(
    m,
    {
      mirror: 0.5,
      glow: 0.4,
      colour: ({ x, y }) =>
        blend(
          depth(-lake(x, y) / 60),
          rgb('#eaffff'),
          smooth(0.04, 0.01, cell(x / 90, y / 40).joint) * smooth(-0.2, 0.4, noise(x / 90, y / 50)),
        ),
    },
    (x, y) => lake(x, y) < 0,
  );
  floor(
    m,
    ringed(
      trodden(frost, road, '#384470 #58648c #8088a4 #a8acbc #d0d0d4', -26),
      mineMap,
      '#2c4070 #58749c #88a4c0 #bcd4e0',
      76,
    ),
  );
  cliff(
    m,
    pts(
      '-30 470 260, 70 370 270, 190 290 280, 320 252 270, 470 226 240, 640 206 220, 780 196 200, 940 210 230, 1100 246 260, 1220 320 280, 1320 430 280',
    ),
    46,
    walls,
  );
  caveMouth(m, mineMap.door.x, mineMap.door.y + 10, 52, walls, '#8a4ac8', ice);
  frozenFall(m, 780, 222);
  minersLeavings(m);
  lantern(m, 440, 270, true);
  for (const [x, y, height] of pts(
    '560 250 60, 1020 270 80, 1180 370 60, 110 450 70, 60 700 150, 1240 720 130, 150 720 70',
  )) {
    crystals(m, x, y, height, ice);
    lamp(m, [x, y + 12, height * 0.5], '#70d8ff', height * 2, 0.6, height * 0.7);
  }
  for (const [x, y, height] of pts('40 560 110, 1240 560 120, 800 740 70'))
    stalagmites(m, x, y, height, fall);
  for (const [x, y, r] of pts('190 600 20, 1170 640 20, 720 660 14')) boulders(m, x, y, r, walls);
  scatter(
    m,
    600,
    (x, y) => Math.abs(road(x, y)) < 8 || Math.abs(lake(x, y)) < 6,
    (x, y) => rock(m, [x, y, 0], m.chance.range(2, 7), 4, walls),
  );
  for (let x = 10; x < 1280; x += 26)
    if (Math.abs(x - 740) > 150)
      stalactite(m, [x, 290, m.chance.range(170, 270)], m.chance.range(6, 14), { ...ice, glow: 0.8 });
  return {
    sun: '#e8f8ff',
    shade: '#6078b8',
    sunny: (x, y) =>
      0.15 + 0.85 * smooth(1.1, 0.6, oval(x, y, 680, 430, 620, 290) + rough(x / 200, y / 80) * 0.15),
    behind: '#141c44',
    haze: ({ x, z }) => smooth(90, 300, z) * smooth(60, 260, Math.abs(x - 780)) * 0.7,
    over:
      mist('760 0 240 130', '#e0f8ff', 0.6) +
      shafts('700 -20 520 60, 800 -20 460 30', '#e0f8ff', 0.3, 0.25) +
      sparks(60, 700, 320, 520, 300, '#ffffff', 1),
  };
}

export const places: Place[] = [
  { file: 'stop_summit.jpg', map: mineMap, size: [1280, 715], shadow: [0.35, -0.4], build },
];
export const products = places.map(painted);
