// The Pond: a misty morning a day north of the village. A willow over still water, a fisher's hut on stilts,
// the old mine in the cliff, and loose rocks above the east road.
import { pondMap } from '../../../../src/td/content/maps/pond.ts';
import { pts } from '../../kit/shapes.ts';
import { mist, shafts, smoke, sparks } from './model/air.ts';
import { cabin, dark, fieldForge, lantern, vegetables } from './model/camp.ts';
import type { Light } from './model/light.ts';
import { ball, blade, floor, type Model } from './model/model.ts';
import {
  blend,
  covered,
  iron,
  noise,
  oval,
  plain,
  rgb,
  rope,
  rough,
  smooth,
  stone,
  timber,
  tones,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { bush, flowers, grass, reeds, scatter, tree, weep } from './model/plants.ts';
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
  type Distance,
} from './model/roads.ts';
import { block, boulders, cliff, rock, rod } from './model/stones.ts';

const sward = turf('#2c5c5c #43846c #68ab78 #9ccb8a #d2e8ac', '#35625a #558c62 #86b26c #b6d184 #e0ecb0');
const willow = plain('#2f6458 #569a62 #96c46e #d2e690 #f4f8c0');
const birchLeaf = plain('#2a5c60 #44886e #78b680 #b8dc9c');
const rush = plain('#1f4a50 #38765c #6ca464 #b4d080');
const slate = covered(stone('#414a66 #66738a #93a0a8 #c0c8c0 #e6e8d6'), sward, 0.86);
const planks = stone('#4a3c44 #76605a #a48a70 #ccb48e #ecdcb4', 0);
const birch: Paint = { colour: (s) => rgb(noise(s.x / 7, (s.y - s.z) / 2.4) > 0.5 ? '#4a4658' : '#f2f0e2') };

function water(shore: Distance): Paint {
  const depth = tones('#b4dcc0 #6cc0b8 #4a9fb4 #3c84ac');
  return {
    mirror: 0.55,
    glow: 0.55,
    colour: ({ x, y }) => {
      const d = -shore(x, y),
        glint = smooth(0.62, 0.72, noise(x / 30, y / 2.2)) * smooth(-0.1, 0.5, noise(x / 120, y / 40));
      return blend(
        depth(d / 75 + noise(x / 90, y / 9) * 0.06),
        rgb('#f0fbf0'),
        Math.max(glint * 0.8, smooth(3.5, 1, d) * 0.7),
      );
    },
  };
}

const padTones = tones('#2f6c58 #58a060 #94cc6c #d0ec98');
function lilyPad(m: Model, cx: number, cy: number, r: number): void {
  const notch = m.chance.range(0.3, 2.6),
    own = m.chance.bell() * 0.15,
    angleAt = (x: number, y: number) => Math.atan2((y - cy) * 2.1, x - cx);
  const paint: Paint = {
    colour: ({ x, y }) => {
      const out = oval(x, y, cx, cy, r, r / 2.1);
      return padTones(
        0.55 +
          own +
          (out > 0.88 ? (y > cy ? -0.35 : 0.3) : smooth(0.93, 1, Math.cos(angleAt(x, y) * 11)) * 0.2),
      );
    },
  };
  floor(
    m,
    paint,
    (x, y) =>
      Math.abs(x - cx) < r &&
      oval(x, y, cx, cy, r, r / 2.1) < 1 &&
      (Math.abs(angleAt(x, y) - notch) > 0.13 || oval(x, y, cx, cy, r, r / 2.1) < 0.4),
    1,
  );
}

function lily(m: Model, x: number, y: number, size: number): void {
  const petal = plain('#e0709c #f8b4cc #fff0f2', 0.4);
  for (const [i, angle] of [-3, -0.14, -2.5, -0.64, -2, -1.14, -1.57].entries())
    blade(m, [x, y + i * 0.2, 2], petal, { length: size, width: size * 0.27, angle, tone: i * 0.1 - 0.3 });
}

function jetty(m: Model): void {
  for (let x = -4; x < 262; x += 9)
    block(m, [x, 300 + m.chance.bell() * 1.5, 15], [8.2, 44, 3], planks, {
      turn: m.chance.bell() * 0.05 - 0.06,
    });
  for (let x = 48; x < 270; x += 52)
    for (const y of [287, 314])
      rod(
        m,
        [
          [x, y, 0],
          [x + m.chance.bell() * 2, y, 27],
        ],
        3.2,
        3,
        timber,
      );
  block(m, [112, 258, 14], [112, 100, 4], planks);
  cabin(m, [112, 274, 16], 82, stone('#2f4a5c #48707c #6f9c9c #a4c4b4', 0));
  // A rod left to itself has caught a boot.
  rod(
    m,
    [
      [244, 304, 17],
      [268, 304, 60],
      [296, 304, 58],
    ],
    1.3,
    0.5,
    timber,
  );
  rod(
    m,
    [
      [296, 304, 58],
      [296, 304, 26],
    ],
    0.4,
    0.4,
    rope,
    0.4,
  );
  rod(
    m,
    [
      [296, 304, 25],
      [296, 304, 13],
      [295, 304, 12],
      [304, 304, 13],
    ],
    3.2,
    3,
    timber,
    -0.1,
  );
  const hull = plain('#7a3444 #c0564c #ee8c68');
  for (let strake = 0; strake < 4; strake++)
    for (const way of [-1, 1])
      rod(
        m,
        [
          [150 - strake * 2, 346, 3 + strake * 3.4],
          [186, 346 + way * (15 + strake * 2), strake * 2.4],
          [222 + strake * 2, 346, 3 + strake * 3.4],
        ],
        1.9,
        1.9,
        strake === 3 ? planks : hull,
        strake === 3 ? 0.4 : 0,
      );
  block(m, [186, 346, 2], [54, 22, 2], timber);
  for (const x of [174, 198]) block(m, [x, 346, 7], [6, 30, 2], planks);
}

/** A duck and her young, the last of whom is going the wrong way. */
function ducks(m: Model): void {
  const [white, down, beak] = [
    plain('#d8dce8 #ffffff', 0.3),
    plain('#e8b838 #ffe878', 0.3),
    plain('#f08838 #ffa848', 0.6),
  ];
  for (const [x, y, r, way] of pts('140 388 8 1, 118 382 4 1, 103 377 4 1, 76 372 4 -1')) {
    const paint = r > 4 ? white : down;
    ball(m, [x, y, r * 0.4], r, paint, 0, r * 0.65);
    ball(m, [x + way * r * 0.7, y + 1, r * 1.3], r * 0.5, paint);
    rod(
      m,
      [
        [x + way * r * 1.1, y + 1, r * 1.25],
        [x + way * r * 1.55, y + 1, r * 1.15],
      ],
      r * 0.18,
      r * 0.1,
      beak,
    );
  }
}

function mine(m: Model): void {
  cliff(m, pts('905 62 70, 990 84 100, 1060 84 120, 1150 84 130, 1215 120 120, 1300 190 130'), 36, slate);
  block(m, [1100, 114, 30], [58, 8, 60], dark);
  for (const way of [-1, 1]) rock(m, [1100 + way * 50, 106, 0], 21, 66, slate);
  rock(m, [1100, 92, 58], 42, 36, slate);
  for (let y = 124; y < 150; y += 7) block(m, [1100, y, 1], [34, 5, 2], timber);
  for (const way of [-1, 1]) block(m, [1100 + way * 31, 120, 30], [9, 9, 60], timber, { roll: way * 0.06 });
  block(m, [1100, 121, 63], [84, 11, 10], timber, { roll: 0.03 });
  lantern(m, 1020, 112, true);
  block(m, [1190, 186, 14], [36, 24, 16], timber, { turn: 0.3 });
  for (const dx of [-11, 7]) ball(m, [1190 + dx, 195 + dx * 0.2, 6], 5.5, iron);
  for (const dx of [-9, 0, 9]) rock(m, [1190 + dx, 186, 20], 7, 9, stone('#5a6480 #a0aab8 #e0e4dc'));
}

/** Boulders held back by a log, ready to come down on the east road. */
function looseRocks(m: Model): void {
  const bare = stone('#6a5460 #a08474 #d0b48c #eedcb0 #fff4d4');
  cliff(m, pts('1196 580 30, 1240 596 40, 1310 620 60'), 27, slate);
  for (const [x, y, z, r] of pts(
    '1212 578 28 20, 1250 590 34 23, 1232 578 52 18, 1286 598 46 20, 1266 584 62 16',
  ))
    rock(m, [x, y, z], r, r * 1.3, bare, 0.15);
  rod(
    m,
    [
      [1190, 596, 36],
      [1290, 622, 48],
    ],
    3.6,
    3.6,
    timber,
    0.1,
  );
  for (const [x, y] of pts('1208 598, 1264 616'))
    rod(
      m,
      [
        [x - 10, y + 6, 0],
        [x, y - 6, 62],
      ],
      2.8,
      2.4,
      timber,
      0.1,
    );
}

function build(m: Model): Light {
  const road = distanceFrom(m, [
      ...tracksOf(pondMap, 32),
      yard(pondMap.crystal, 54),
      track('1100 116, 1096 170, 1010 196, 900 186, 800 200', 17),
    ]),
    pond = outline(
      m,
      '-60 200, 110 170, 250 178, 400 168, 540 186, 612 236, 580 296, 500 348, 380 378, 270 392, 190 440, 90 470, -60 450',
      5,
    ).distance,
    pool = outline(m, '330 790, 380 690, 520 672, 680 690, 800 650, 930 660, 1010 780', 5).distance,
    shore: Distance = (x, y) => (y < 560 ? pond(x, y) : pool(x, y)),
    free = clearOf(pondMap, road, 8),
    bank = trodden(
      wornAtStands(
        m,
        sward,
        { ...pondMap, stands: pondMap.stands.filter(({ x, y }) => shore(x, y) > 0) },
        '#8c9868',
      ),
      (x, y) => shore(x, y) - 7,
      '#3c4650 #62685c #8c8c68 #b4ac80',
      -99,
    );
  floor(m, water(shore), (x, y) => shore(x, y) < 0);
  floor(
    m,
    ringed(
      trodden(bank, road, '#54545c #807c74 #aca48c #ccc6a8 #e8e4c8'),
      pondMap,
      '#4c5868 #808c90 #b0b8ac #dce0cc',
      52,
    ),
  );
  grass(m, sward, (x, y) => road(x, y) > -1 && shore(x, y) > 5, 22000, 8);
  flowers(m, ['#fff6df', '#ffe27a'], (x, y) => free(x, y) && shore(x, y) > 8, 2400);
  // Bluebells lie thick under the birches and along the east side.
  const bluebell = plain('#6068c8 #8c94f0 #c0c4ff', 0.2);
  scatter(
    m,
    60000,
    (x, y) =>
      free(x, y) &&
      shore(x, y) > 10 &&
      noise(x / 110 + 3, y / 46) + m.chance.bell() * 0.4 > 0.4 &&
      (y < 160 || (x > 930 && y < 340) || (x < 440 && y > 540)),
    (x, y) =>
      blade(m, [x, y, 4], bluebell, {
        length: 4,
        width: 1.4,
        angle: -1.57 + m.chance.bell(),
        tone: m.chance.bell() * 0.4,
      }),
  );
  scatter(
    m,
    900,
    (x, y) => Math.abs(road(x, y) + 4) < 5 || Math.abs(shore(x, y) - 2) < 6,
    (x, y) => rock(m, [x, y, 0], m.chance.range(2, 6), 3.5, slate),
  );

  const leaf = pondMap.stands.find(({ x, y }) => shore(x, y) < 0)!;
  lilyPad(m, leaf.x, leaf.y + 2, 56);
  for (const [x, y, r] of pts(
    '478 286 17, 500 304 11, 330 344 15, 300 358 10, 540 250 14, 566 238 9, 70 404 19, 110 420 13, 40 424 11, 860 690 22, 810 700 13, 470 704 20',
  ))
    lilyPad(m, x, y, r);
  for (const [x, y, size] of pts('482 286 11, 74 404 13, 862 690 15, 332 343 9')) lily(m, x, y, size);
  jetty(m);
  ducks(m);
  mine(m);
  looseRocks(m);
  fieldForge(m, 900, 160);
  vegetables(m, 520, 596, 84);

  for (let x = -10; x < 940; x += 40)
    tree(m, x + m.chance.bell() * 16, 46 + m.chance.bell() * 20, m.chance.range(80, 115), birchLeaf, {
      trunk: birch,
      girth: 0.03,
      spread: 0.32,
      leaf: 6,
    });
  for (const [x, y, height] of pts(
    '24 160 140, 196 140 125, 240 124 110, 610 128 120, 650 104 105, 1262 380 140',
  ))
    tree(m, x, y, height, birchLeaf, { trunk: birch, girth: 0.03, spread: 0.3, leaf: 5 });
  weep(
    m,
    tree(m, 410, 176, 140, willow, { girth: 0.1, spread: 0.5, lean: -0.05, leaf: 6 }).map(([x, y, z]) => [
      410 + (x - 410) * 1.55,
      y - 4,
      z,
    ]),
    32,
    willow,
  );
  for (const [x, y, r] of pts(
    '110 150 26, 290 160 20, 570 168 22, 690 96 20, 830 84 24, 1250 250 28, 1010 700 30, 250 690 30',
  ))
    bush(m, x, y, r, birchLeaf);
  for (const [x, y, r] of pts('622 262 15, 985 226 12, 400 560 12, 232 410 13')) boulders(m, x, y, r, slate);
  scatter(
    m,
    9000,
    (x, y) => Math.abs(shore(x, y)) < 9 && road(x, y) > 16 && noise(x / 70, y / 60 + 4) > 0.25,
    (x, y) => reeds(m, x, y, 14 + y * 0.028, rush),
  );
  for (const [from, to] of pts('150 400, 900 1120'))
    for (let x = from; x < to; x += 13) reeds(m, x, 742 + m.chance.bell() * 12, m.chance.range(50, 84), rush);
  return {
    sun: '#fffcea',
    shade: '#84a4c4',
    sunny: (x, y) =>
      0.3 +
      0.7 *
        smooth(
          1.05,
          0.9,
          oval(x, y, 600, 320, 760, 320) + rough(x / 170, y / 60) * 0.22 + noise(x / 22, y / 9) * 0.05,
        ),
    behind: '#cfe8dc',
    haze: ({ x, y }) => smooth(170, 10, y) * (0.75 - smooth(800, 1000, x) * 0.55),
    over:
      mist('200 196 300 26, 560 200 170 22, 90 450 220 30, 640 690 340 34', '#f0fbf2', 0.4) +
      shafts('120 -20 420 40, 270 -20 380 22, 600 -20 360 30', '#fffde0', 0.3) +
      smoke(136, 158) +
      smoke(900, 104) +
      sparks(22, 330, 270, 300, 110, '#ffffff', 0.9),
  };
}

export const places: Place[] = [{ file: 'pond_road.jpg', map: pondMap, shadow: [0.65, -0.32], build }];
export const products = places.map(painted);
