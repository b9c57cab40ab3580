// The Ruins: what is left of a town, at sundown in autumn. Six paved roads, one of them through the broken
// arch, lead to the steps of the temple.
import { ruinsMap } from '../../../../src/td/content/maps/ruins.ts';
import { pts } from '../../kit/shapes.ts';
import { mist, shafts, smoke, sparks } from './model/air.ts';
import { dark, fieldForge, logs, vegetables } from './model/camp.ts';
import type { Light } from './model/light.ts';
import { ball, blade, floor, type Model } from './model/model.ts';
import { covered, noise, oval, plain, rough, smooth, stone, turf } from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { bush, fir, grass, puff, scatter, tree, tuft } from './model/plants.ts';
import { distanceFrom, paved, track, tracksOf, trodden, yard } from './model/roads.ts';
import { arch, block, boulders, column, rock, rod, wall } from './model/stones.ts';

const dryGrass = turf('#686050 #988850 #c4ac5c #e4cc78 #f8e8a4', '#4c6058 #748458 #9ca468 #c4c480 #e8e0a4');
const moss = turf('#4a5440 #6f7844 #9ca04e #c8c46c');
const marble = covered(stone('#745c78 #ac9094 #dcbca8 #f4dcbc #fff4dc', 0.05), moss, 1.08, 0.4);
const maple = plain('#5c2444 #a03440 #dc5a3c #f8944c #ffd078');
const gold = plain('#74403c #b8702e #e8a436 #fcd462 #fff0a0');
const cypress = plain('#28304c #34505a #54745c #8c9c68');
const ivy = plain('#2c4448 #466444 #748c48 #b0b860');

function creeper(m: Model, x: number, y: number, top: number, paint = maple): void {
  puff(m, [x, y - 4, top], 14, paint, 4);
  for (let strand = -3; strand <= 3; strand++) {
    const end = top * m.chance.range(0.1, 0.5) + Math.abs(strand) * 12;
    for (let z = top; z > end; z -= 2)
      blade(m, [x + strand * 5.5 + noise(strand, z / 16) * 4, y + 2, z], paint, {
        length: 5.5,
        width: 1.9,
        angle: 1.57 + m.chance.bell() * 2,
        tone: m.chance.bell() * 0.35,
        shadow: true,
      });
  }
}

/** The road from the north-west runs through it. */
function greatArch(m: Model): void {
  const [[x, groundY]] = ruinsMap.roads[5],
    y = (groundY * ruinsMap.iso.num) / ruinsMap.iso.den + 16;
  arch(m, x + 4, y, 58, 84, 27, marble, [2, 3]);
  wall(m, [x - 210, y + 4], [x - 66, y - 2], (t) => 50 + t * t * 110 + noise(t * 5, 0) * 16, marble, 15);
  wall(m, [x + 76, y - 6], [x + 130, y - 22], (t) => 70 - t * 60, marble, 14);
  creeper(m, x - 62, y + 13, 140);
  creeper(m, x - 130, y + 12, 76);
  for (const [dx, roll] of [
    [104, 0.5],
    [-30, -0.3],
  ])
    block(m, [x + dx, y + (dx > 0 ? 4 : 44), 8], [26, 28, 18], marble, { roll, turn: 0.6, chips: 5 });
}

function temple(m: Model): void {
  const { x, y } = ruinsMap.crystal;
  for (let step = 0; step < 5; step++) {
    const [width, front] = [290 - step * 16, y + 14 - step * 8 - (step ? 16 : 0)],
      count = 7 - (step % 2);
    for (let i = 0; i < count; i++)
      block(
        m,
        [x + 44 + ((i + 0.5) / count - 0.5) * width, front - 36, 2 + step * 6],
        [width / count - 1, 120, 6],
        marble,
        { chips: 3 },
      );
  }
  wall(
    m,
    [x - 60, y - 82],
    [x + 150, y - 82],
    (t) => 104 - smooth(0.5, 1, t) * 50,
    stone('#54445e #806c84 #ac94a0 #d0b8b0', 0),
    15,
  );
  block(m, [x + 8, y - 72, 58], [40, 8, 60], dark);
  [66, 66, 66, 34, 54].forEach((height, i) =>
    column(m, [x - 56 + i * 50 + (i ? 14 : 0), y - 48, 28], 10.5, height, marble, height > 60),
  );
  block(m, [x - 22, y - 48, 105], [92, 28, 11], marble, { chips: 4 });
  block(m, [x - 26, y - 48, 120], [90, 26, 12], marble, { chips: 5, roll: 0.26 });
  block(m, [x + 50, y - 48, 105], [52, 28, 13], marble, { chips: 7 });
  creeper(m, x + 58, y - 38, 102, ivy);
}

/** A ring of seats round the stand from which stone is brought out. */
function littleArena(m: Model, x: number, y: number): void {
  for (const [r, height, gone] of [
    [60, 7, 0.75],
    [75, 15, 0.15],
  ]) {
    for (let turn = -2.6; turn < 2.6; turn += 21 / r)
      if (Math.sin(turn) < gone || m.chance.chance(0.6))
        block(
          m,
          [x + Math.cos(turn) * r, y + Math.sin(turn) * r * m.flat, height / 2],
          [15, 20, height],
          marble,
          { turn, chips: 4 },
        );
  }
}

/** The town's stone Ombrel, sunk to the chin and sound asleep. */
function sleeper(m: Model, x: number, y: number): void {
  const carved = plain('#54445e #6c5874'),
    pale = { ...covered(marble, moss, 0.86, 0.5), glow: 0.42 };
  ball(m, [x, y, 20], 66, pale, 0.12, 54, 0.75);
  ball(m, [x + 4, y + 14, 74], 84, pale, -0.12, 56, 0.16);
  for (let rib = -2; rib <= 2; rib++)
    rod(
      m,
      [
        [x + 4, y + 22, 136],
        [x + 4 + rib * 30, y + 58 - rib * rib * 4, 158 - rib * rib * 4],
        [x + 4 + rib * 35, y + 62 - rib * rib * 7, 113 - rib * rib * 8.4],
      ],
      1.6,
      3,
      marble,
      0.1,
    );
  ball(m, [x + 4, y + 18, 136], 8, marble);
  for (const dx of [-34, 12])
    rod(
      m,
      [
        [x + dx - 11, y + 62, 78],
        [x + dx, y + 62, 66],
        [x + dx + 11, y + 62, 78],
      ],
      1.8,
      1.8,
      carved,
    );
  ball(m, [x - 11, y + 62, 60], 4, carved, 0, 5);
  for (const [dx, r] of [
    [-74, 22],
    [62, 30],
    [10, 13],
  ])
    bush(m, x + dx, y + 34, r, ivy);
}

function build(m: Model): Light {
  const road = distanceFrom(m, [
    ...tracksOf(ruinsMap, 28),
    yard({ x: 1020, y: 208 }, 56),
    track('624 30, 624 90', 26),
    track('130 100, 205 185', 26),
    yard({ x: 671, y: 562 }, 50),
  ]);
  floor(
    m,
    paved(
      trodden(dryGrass, road, '#6a4c58 #94706c #bc9884 #d8b89c #f0d8b8', -99),
      road,
      '#68587c #a090a8 #d0c0c4 #ecdcd4 #fff4e8',
      19,
      0.1,
    ),
  );
  grass(m, dryGrass, (x, y) => road(x, y) > -2, 22000, 9);
  greatArch(m);
  temple(m);
  littleArena(m, 671, 562);
  sleeper(m, 1090, 606);
  arch(m, 330, 704, 34, 46, 17, marble);
  creeper(m, 298, 716, 80);
  wall(m, [400, 78], [586, 92], (t) => 26 + t * t * 56 + noise(t * 4, 3) * 14, marble);
  wall(m, [664, 88], [850, 72], (t) => 78 - t * 66 + noise(t * 4, 7) * 16, marble);
  for (const x of [582, 668]) column(m, [x, 100, 0], 11, 74, marble, true);
  wall(m, [60, 470], [170, 436], (t) => 44 - Math.abs(t - 0.3) * 50, marble);
  wall(m, [370, 702], [470, 712], (t) => 60 - t * 50 + noise(t * 4, 1) * 12, marble, 15);
  wall(m, [1130, 290], [1290, 270], (t) => 14 + t * 56, marble);
  for (const [x, y, r, height] of pts(
    '60 330 11 62, 150 322 11 28, 1190 462 13 70, 1100 436 12 30, 860 486 11 44, 190 716 19 84, 850 730 19 70',
  ))
    column(m, [x, y, 0], r, height, marble);
  for (let i = 0; i < 3; i++)
    block(m, [890 + i * 25, 520 + i * 7, 8], [24, 20, 19], marble, { turn: 0.4, tip: 0.7, chips: 5 });
  for (const [x, y, r] of pts('96 486 13,  1140 306 12, 820 96 11, 410 96 12, 1010 660 15, 90 250 12'))
    boulders(m, x, y, r, marble);
  scatter(
    m,
    260,
    (x, y) => road(x, y) > 8 && noise(x / 130, y / 90) > 0,
    (x, y) => rock(m, [x, y, 0], m.chance.range(3, 8), 5, marble),
  );
  fieldForge(m, 842, 130);
  vegetables(m, 226, 288, 66);
  logs(m, 470, 160);

  // Dark cypresses set off the pale arch.
  for (const [x, y, height] of pts(
    '30 120 170, 90 96 150, 150 80 150, 215 84 140, 275 96 150, 905 70 110, 1196 90 130',
  ))
    fir(m, [x, y, 0], height, cypress);
  for (let x = 300; x < 1300; x += 56)
    if (Math.abs(x - 624) > 50)
      tree(
        m,
        x + m.chance.bell() * 20,
        36 + m.chance.bell() * 18,
        m.chance.range(80, 110),
        m.chance.pick([maple, gold]),
      );
  for (const [x, y, height, red] of pts('350 96 125 1, 1250 200 170 1,  40 880 200 1, 1290 540 150 0'))
    tree(m, x, y, height, red ? maple : gold, { spread: 0.46, leaf: 7 });
  for (const [x, y, r] of pts(
    '40 236 24, 530 104 16, 760 96 18, 1200 300 20, 110 478 18, 470 730 24, 900 724 30',
  ))
    bush(m, x, y, r, m.chance.pick([maple, gold, ivy]));
  // Leaves lie in drifts along the walls and under the trees.
  scatter(
    m,
    26000,
    (x, y) =>
      oval(x, y, 640, 360, 640, 360) + noise(x / 80, y / 50) * 0.3 + m.chance.bell() * 0.25 > 1.06 &&
      road(x, y) > -8,
    (x, y) =>
      blade(m, [x, y, 2], m.chance.pick([maple, maple, gold]), {
        length: 5.5,
        width: 1.8,
        angle: m.chance.range(-3, 0),
        tone: m.chance.range(-0.1, 0.3),
      }),
  );
  for (let x = 660; x < 1290; x += 16) tuft(m, x, 734, m.chance.range(26, 56), dryGrass, 8);
  return {
    sun: '#fff0d8',
    shade: '#8880c8',
    sunny: (x, y) =>
      0.3 +
      0.7 *
        smooth(
          1.04,
          0.94,
          oval(x, y, 660, 340, 860, 370) + rough(x / 260, y / 50) * 0.25 + noise(x / 24, y / 9) * 0.04,
        ),
    behind: '#e8a088',
    haze: ({ y }) => smooth(90, 0, y) * 0.55,
    over:
      mist('0 20 480 300', '#ffc890', 0.22) +
      shafts('-20 40 330 34, 120 -10 380 40, 330 -10 300 22', '#ffe0a8', 0.26, 1.3) +
      smoke(842, 74) +
      sparks(20, 400, 240, 380, 180, '#ffe2a0', 0.9),
  };
}

export const places: Place[] = [{ file: 'ruins_road.jpg', map: ruinsMap, shadow: [0.95, -0.62], build }];
export const products = places.map(painted);
