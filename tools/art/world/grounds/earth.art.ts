// The Earth Road: the village's fields at harvest, under the edge of the forest. Once by day, once by night.
import { earthMap } from '../../../../src/td/content/maps/earth.ts';
import { earthNight } from '../../../../src/td/content/night-lights.ts';
import { pts } from '../../kit/shapes.ts';
import { thatched, tiled } from '../cottages.ts';
import { forge } from '../houses.ts';
import { at, set } from '../scene.ts';
import { hayCart, well } from '../yard.ts';
import { mist, shafts, smoke, sparks } from './model/air.ts';
import { dark, fence, lampLight, lantern, logs, vegetables } from './model/camp.ts';
import type { Light } from './model/light.ts';
import { ball, blade, card, floor, lamp, unit, type Model, type Vec } from './model/model.ts';
import {
  covered,
  flame,
  grained,
  noise,
  oval,
  plain,
  rough,
  smooth,
  stone,
  timber,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { bush, fir, flowers, grass, scatter, tree, tuft } from './model/plants.ts';
import {
  clearOf,
  distanceFrom,
  outline,
  track,
  ringed,
  tracksOf,
  trodden,
  wornAtStands,
  yard,
} from './model/roads.ts';
import { block, boulders, drum, rock, rod, wall } from './model/stones.ts';

const meadow = turf('#3c6450 #608a54 #8cac60 #b8ca78 #e6e4a0', '#587050 #849856 #b4b464 #d8cc80 #f4e8a8');
const dewyMeadow = turf('#34586c #4c8074 #70a484 #9cc498 #d4e4b8', '#40586c #5c807c #84a48c #acc4a0 #dce4bc');
const straw = turf('#9a6434 #cf9640 #e8b94f #f6d470 #ffeca8');
const oak = plain('#1f4548 #336b4c #62994c #a3c25a #e0e284');
const amber = plain('#5a4436 #9a7434 #d0a53e #f0d264 #fdf0a0');
const needles = plain('#1a3343 #244f4e #3d7558 #79a466');
/**
 * The moss is mixed from the daytime meadow once, so stones have the same paint in both pictures
 * and only the light changes them.
 */
const mossy = covered(stone('#554a5c #7d727c #a79c97 #cfc3ad #efe4c8', 0), meadow, 1.05, 0.5);

/**
 * Built from the ground up, with each part placed relative to x and y. The night flag changes only
 * the window, from dark to flame.
 */
function windmill(m: Model, x: number, y: number, night: boolean): void {
  const cloth = plain('#c9a98c #f1dfb8 #fff8e4'),
    thatch = grained('#6a3a45 #a0503c #cf7448 #eda468');
  drum(m, [x, y, 0], 39, 16, mossy, 37, 14);
  drum(m, [x, y, 16], 35, 92, stone('#a58a86 #d6bf9e #f3e2bc #fff8e0', 0.03), 24, 14);
  // Five rings make the cap. They rise by 8 but are 10 high, so they overlap without gaps. The
  // square term bends the outline: the lowest ring goes from radius 31 to 26, the top one from 8.2
  // to 0.4, nearly a point.
  for (let i = 0; i < 5; i++)
    drum(m, [x, y, 104 + i * 8], 31 - i * i * 0.8 - i * 2.5, 10, thatch, 26 - i * i * 0.8 - i * 3.2, 14);
  block(m, [x - 5, y + 22, 15], [19, 6, 30], timber, { chips: 3, tone: 0.05 });
  block(m, [x + 14, y + 17, 55], [12, 5, 15], timber, { turn: -0.4, tone: -0.2 });
  block(m, [x + 14, y + 19, 56], [8, 3, 10], night ? flame : dark, { turn: -0.4 });
  const hub: Vec = [x - 4, y + 27, 124];
  // The sails are a quarter turn apart, starting from 0.5 radians so that the cross stands askew.
  for (let sail = 0; sail < 4; sail++) {
    // on turns a position on the sail into one in the scene: out runs along the arm, side across
    // it, and front towards the viewer. The turn happens in x and z only. For the first sail, 90
    // out lands about 79 to the right of the hub and 43 above it.
    const roll = 0.5 + (sail * Math.PI) / 2,
      on = (out: number, side: number, front = 0): Vec => [
        hub[0] + Math.cos(roll) * out - Math.sin(roll) * side,
        hub[1] + front,
        hub[2] + Math.sin(roll) * out + Math.cos(roll) * side,
      ];
    // The cloth lies 1 behind the arm and the bars, so the timber shows in front of it. It covers
    // 23 to 85 along the arm, and the patch at -0.4 fits between cloth and bars.
    block(m, on(54, 11, -1), [62, 1, 20], cloth, { roll });
    // One sail has been mended with somebody's tablecloth.
    if (sail === 1) block(m, on(66, 11, -0.4), [22, 1, 17], plain('#c04848 #ee7a6a'), { roll });
    rod(m, [hub, on(90, 0)], 2.4, 1.5, timber);
    for (let out = 24; out < 90; out += 12) rod(m, [on(out, -3), on(out, 22)], 0.8, 0.8, timber);
  }
  ball(m, [hub[0], hub[1] + 2, hub[2]], 5, timber);
}

function haystack(m: Model, x: number, y: number, r: number): void {
  ball(m, [x, y, r * 0.4], r, straw, -0.1, r * 1.15, 0.6);
  // The number of straws follows the radius, 294 for a stack of 21. The angles cover the near half
  // with a little to spare. The square root spreads the straws evenly; without it they would crowd
  // at the centre. They start at 1.75 r on top and at 0.4 r round the rim.
  for (let i = 0; i < r * 14; i++) {
    const [angle, down] = [m.chance.range(-0.2, 3.3), Math.sqrt(m.chance.next())],
      [c, s] = [Math.cos(angle), Math.sin(angle)];
    blade(m, [x + c * r * down * 0.95, y + s * r * down * 0.66, r * (1.75 - down * down * 1.35)], straw, {
      length: 9,
      width: 1,
      angle: 1.57 - c * (1.1 - down * 0.8),
      normal: unit(c, s, 0.8),
      tone: m.chance.bell() * 0.3,
    });
  }
  rod(
    m,
    [
      [x, y, r],
      [x + 1, y, r * 2.2],
    ],
    1.3,
    1,
    timber,
  );
}

/**
 * The stem is straight for 0.7 of its height and then bends to wherever the head was shifted.
 * Leaves and petals are sized from the head's radius, 0.09 of the height, so a small flower is a
 * true small copy.
 */
function sunflower(m: Model, x: number, y: number, height: number, petals: Paint): void {
  const head: Vec = [x + m.chance.bell() * 12, y + 3, height],
    r = height * 0.09;
  rod(
    m,
    [
      [x, y, 0],
      [x, y, height * 0.7],
      [head[0], y, height],
    ],
    1.8,
    1.3,
    oak,
  );
  for (let i = 0; i < 6; i++)
    blade(m, [x, y + 1, height * (0.2 + i * 0.1)], oak, {
      length: r * 3.4,
      width: r,
      angle: i % 2 ? 0.3 : 2.8,
      tone: m.chance.bell() * 0.3,
      shadow: true,
    });
  // Seventeen petals at 0.37 radians come to 6.29, one full turn, so a new count needs a new step.
  // The disc that follows sits 2 nearer and covers where they meet.
  for (let i = 0; i < 17; i++)
    blade(m, head, petals, { length: r * 2.3, width: r * 0.5, angle: i * 0.37, tone: m.chance.bell() * 0.4 });
  ball(m, [head[0], head[1] + 2, height + 2], r * 0.8, timber, -0.1);
}

function forestEdge(m: Model): void {
  const { door } = earthMap;
  // The row of firs leaves 50 units free on both sides of the door, where the way comes out of the
  // forest.
  for (let x = -20; x < 1320; x += 44)
    if (Math.abs(x - door.x) > 50)
      fir(m, [x + m.chance.bell() * 14, 34 + m.chance.bell() * 16, 0], m.chance.range(90, 130), needles);
  for (const [x, y, height, gold] of pts(
    '10 150 170 0, 120 92 130 1, 235 104 140 0, 330 78 120 0, 420 74 110 1, 500 82 120 0, 770 80 125 0, 880 66 110 1, 1010 84 130 0, 1130 92 135 0, 1215 130 150 1, 1290 200 170 0',
  ))
    tree(m, x, y, height, gold ? amber : oak);
  // Two old oaks lean together over the way out of the forest.
  for (const way of [-1, 1])
    tree(m, door.x + way * 56, door.y + 12, 150, oak, { girth: 0.095, lean: -way * 0.14, spread: 0.44 });
  for (const [x, y, r] of pts(
    '60 150 26, 285 122 24, 385 96 18, 525 104 22, 742 108 24, 1000 112 22, 1195 160 26, 1260 215 24',
  ))
    bush(m, x, y, r, oak);
}

function farms(m: Model, night: boolean): void {
  // Makes a test that picks the lit panes out of a drawn cottage by colour. At night a pixel below
  // the eaves counts if it is bright and warm: red 250 with blue 150 passes, near-white 255 with
  // 240 does not. By day nothing passes.
  const panes = (eaves: number) => (_: number, y: number, red: number, blue: number) =>
    night && y > eaves && red > 236 && red - blue > 62;
  // The number before each picture repeats the y at which the picture is placed. Change both when
  // moving a house, the well or the cart.
  card(m, 212, set(thatched(), 150, 212, 230, 0.93), panes(160));
  card(m, 226, set(tiled(), 1092, 226, 215, 0.93, true), panes(170));
  card(m, 590, at(1160, 590, forge(), 0.3, true), panes(520));
  card(m, 236, at(990, 236, well(), 0.3));
  card(m, 372, at(52, 372, hayCart(), 0.36));
  // The cottages are flat: these blocks throw their shadows.
  for (const [x, y, width] of pts('155 190 150, 1090 204 150, 1160 570 100'))
    for (let z = 0; z < 4; z++) block(m, [x, y, 12 + z * 20], [width - z * 8, 60 - z * 15, 24], undefined);
  for (const [x, y] of pts('850 158, 935 160, 985 158, 875 212'))
    tree(m, x, y, 66, oak, { leaf: 4.5, spread: 0.46, fruit: plain('#b8323a #f0604a #ffb08a') });
  vegetables(m, 300, 192, 78);
  vegetables(m, 1225, 322, 84);
  logs(m, 1240, 618);
  fence(m, '1182 372, 1212 376, 1244 374, 1276 379');
  fence(m, '20 236, 50 240, 82 238');
  fence(m, '30 572, 66 566, 104 563, 142 560, 180 556, 220 553, 258 548, 292 534');
  wall(m, [420, 640], [600, 664], (t) => 20 - t * 10, mossy, 8);
}

function build(m: Model, night: boolean): Light {
  // The paths to the houses and the yard round the crystal join the map's own roads in one
  // distance. Adding a track here therefore also wears the ground and clears the grass along it.
  const road = distanceFrom(m, [
      ...tracksOf(earthMap, 32),
      track('634 40, 634 90', 30),
      yard(earthMap.crystal, 60),
      track('890 514, 975 520, 1010 540', 44),
      track('945 536, 1024 556, 1082 584, 1150 606', 20),
      track('134 214, 160 262, 240 300', 10),
      track('1066 226, 1080 270, 1130 316', 10),
    ]),
    wheat = outline(
      m,
      '-40 400, 70 392, 100 500, 210 505, 232 410, 282 440, 290 505, 240 538, 100 548, -40 562',
    ).distance,
    stubble = outline(m, '150 740, 190 660, 330 640, 410 660, 600 690, 800 668, 900 740').distance,
    free = clearOf(earthMap, road, 6),
    green = night ? dewyMeadow : meadow;
  // Straw goes down before the green floor, which has no mask and spans the fields too, so the
  // order must stay.
  floor(m, straw, (x, y) => wheat(x, y) < 0 || stubble(x, y) < 0);
  floor(
    m,
    ringed(
      trodden(wornAtStands(m, green, earthMap, '#b79a62'), road, '#6f5054 #9c7860 #c6a074 #e4c698 #f8e6c0'),
      earthMap,
      '#6c5860 #a08c80 #c8b498 #ecdcbc',
      54,
    ),
  );
  // The limit of -1 instead of 0 lets the grass lap one unit over the edge of the road and hides
  // the hard line.
  grass(m, green, (x, y) => road(x, y) > -1 && stubble(x, y) > 0, 20000);
  flowers(m, ['#fff6df', '#e8604c', '#9db4f4'], free, 3200);
  scatter(
    m,
    26000,
    (x, y) => wheat(x, y) < 0 || stubble(x, y) < 0,
    (x, y) => {
      // One wave drives the lean of the stalks and both the angle and tone of the ears, so
      // neighbours bend and brighten together, as if wind crossed the field. It is stretched along
      // x, which gives long, flat gusts.
      const wave = rough(x / 60, y / 16) * 0.25;
      tuft(m, x, y, 17, straw, 3, wave - 0.14);
      blade(m, [x + 2, y, 14], straw, {
        length: 7,
        width: 1.4,
        angle: -1.2 + wave,
        tone: wave + 0.2,
        shadow: true,
      });
    },
  );
  // Adding 4 moves the band inwards: stones lie from 9 units inside the road to 1 outside it, so
  // they line its edge and leave the middle clear.
  scatter(
    m,
    1500,
    (x, y) => Math.abs(road(x, y) + 4) < 5,
    (x, y) => rock(m, [x, y, 0], m.chance.range(1.5, 3.6), 2.5, mossy),
  );
  forestEdge(m);
  farms(m, night);
  windmill(m, 150, 459, night);
  for (const [x, y, r] of pts('858 640 21, 902 654 15, 1004 306 16, 1244 470 17')) haystack(m, x, y, r);
  for (const [x, y, r] of pts('392 170 13, 730 190 11, 1010 640 13, 385 600 9')) boulders(m, x, y, r, mossy);
  for (const [x, y, r] of pts(' 405 648 20, 625 668 17, 1250 660 30, 940 700 26, 10 300 26'))
    bush(m, x, y, r, oak);
  // Seventeen sunflowers stand from x 1010 to 1282. The last term raises the row to the right by
  // up to about 33, closing the corner of the picture.
  for (let x = 1010; x < 1290; x += 17)
    sunflower(
      m,
      x,
      742 + m.chance.bell() * 14,
      m.chance.range(34, 84) + (x - 1010) * 0.12,
      plain('#d98a22 #fbc63c #ffe98a', night ? 0.1 : 0.6),
    );

  // The first three lamps are the houses' own windows, and one is the windmill's.
  earthNight.lamps.forEach(({ x, y, r }) => {
    // Lanterns stand in both pictures and only their light depends on night. A lamp with r of 60
    // or more, or the one at x 164, gets no post, since a window already shows its source, and by
    // day it adds nothing.
    if (r < 60 && x !== 164) lantern(m, x, y, night);
    else if (night) lamp(m, [x, y + 62, 62], lampLight, r * 2.6, 1.15, r * 0.8);
  });
  const depths = (y: number) => smooth(150, 20, y);
  if (night) {
    return {
      sun: '#a0bcff',
      shade: '#5460c0',
      // Moonlight fades slowly, from full at 0.5 to 0.15 at 1.35, where the day picture has a
      // sharp edge between 0.92 and 1.04.
      sunny: (x, y) => 0.15 + 0.85 * smooth(1.35, 0.5, oval(x, y, 640, 390, 680, 350)),
      behind: '#171c48',
      haze: ({ y }) => depths(y) * 0.6,
      over:
        mist('634 110 150 34, 380 560 300 40, 860 640 300 36, 420 150 200 26', '#9db4f0', 0.26) +
        shafts('330 -20 480 50, 520 -20 420 30', '#b9ccff', 0.16) +
        sparks(36, 640, 420, 620, 270, '#e6ff9c') +
        smoke(1202, 452, '#8f9cd0'),
    };
  }
  return {
    sun: '#fff4d6',
    shade: '#8790c0',
    // Two sizes of noise shape the edge of the sunlight: the broad one bends it and the fine one
    // dapples it. Away from that edge neither shows, as the value stays at 1 inside or 0.3
    // outside.
    sunny: (x, y) =>
      0.3 +
      0.7 *
        smooth(
          1.04,
          0.92,
          oval(x, y, 560, 390, 800, 310) + rough(x / 190, y / 70) * 0.22 + noise(x / 22, y / 9) * 0.05,
        ),
    behind: '#22404e',
    // By day height counts as well as distance, so the mist lies low: at y 34 the foot of a fir is
    // hazed while a point 116 up is clear. At night only y counts and trees fade from top to
    // bottom.
    haze: ({ y, z }) => depths(y + z) * 0.8,
    over:
      mist('120 40 520 300', '#ffe9a8', 0.26) +
      shafts('250 -20 440 40, 380 -20 380 22, 90 -20 400 30', '#fff3c4', 0.3) +
      smoke(1202, 452) +
      smoke(96, 92),
  };
}

/**
 * Both pictures come from one map and one build, so roads and stands match exactly. The small
 * functions are needed to pass the night flag.
 */
export const places: Place[] = [
  { file: 'earth_road.jpg', map: earthMap, shadow: [0.8, -0.36], build: (m) => build(m, false) },
  { file: 'earth_night.jpg', map: earthMap, shadow: [0.7, -0.36], build: (m) => build(m, true) },
];
export const products = places.map(painted);
