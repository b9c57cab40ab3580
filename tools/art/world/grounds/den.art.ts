// The Den: the hall under the mountain. Two mouths, the ribs of something far older than the wolf, and
// toadstools that glow wherever the rules keep a light.
import { denMap } from '../../../../src/td/content/maps/den.ts';
import { denNight } from '../../../../src/td/content/night-lights.ts';
import { pts } from '../../kit/shapes.ts';
import { mist, shafts, sparks } from './model/air.ts';
import { dark, fieldForge } from './model/camp.ts';
import { caveMouth, crystals, stalactite, stalagmites } from './model/caves.ts';
import type { Light } from './model/light.ts';
import { ball, floor, lamp, type Model, type Vec } from './model/model.ts';
import {
  blend,
  bone,
  cell,
  grained,
  luminous,
  noise,
  oval,
  plain,
  rgb,
  smooth,
  stone,
  tones,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { grass, scatter, toadstool } from './model/plants.ts';
import { distanceFrom, outline, ringed, tracksOf, trodden } from './model/roads.ts';
import { along, boulders, cliff, rock, rod } from './model/stones.ts';

const dust = turf('#3c3058 #564674 #72608c #9480a4 #b8a4bc', '#38385c #50507c #6c6c94 #8c8cac #b0b0c4', 0.03);
const slabs: Paint = {
  // The tone is worked out per slab and replaces the one that came in. Cracks need both a near
  // joint and high enough noise, so they run in patches. A slab with own at 0.5 has tone 0.04,
  // falling to -0.22 in a full crack, where joint is 0.02 or less.
  colour(s) {
    const { own, joint } = cell(s.x / 74 + noise(s.x / 30, s.y / 20) * 0.08, s.y / 38),
      crack = smooth(0.06, 0.02, joint) * smooth(-0.4, 0.2, noise(s.x / 120, s.y / 70));
    return dust.colour({ ...s, tone: own * 0.08 - crack * 0.26 });
  },
};
const walls = stone('#3c3058 #5c4c7c #84709c #ac94b4 #d8c0cc', 0.1);
const dripstone = stone('#6c5080 #9c7ca0 #c8a8bc #f0d8d8', 0.12);
const moss = plain('#20586c #34989c #70dcc0', 0.45);
/**
 * The spread keeps what grained returns and sets glow on top, so the stalks shine a little beneath
 * their brighter caps.
 */
const stalk = { ...grained('#6c74a8 #a8c0d4 #e4f4f0'), glow: 0.35 };
/**
 * The index is the kind given to glowcaps. Cap and light stay paired here so that the glow on the
 * floor matches the toadstool that casts it.
 */
const glows = [
  { cap: luminous('#185c8c #28b0bc #6cecd8 #e8fff4'), light: '#48f0dc' },
  { cap: luminous('#6c2884 #c848b0 #f890d4 #fff0f8'), light: '#f878d8' },
];

/**
 * Offsets and sizes are shares of the height, so a clump keeps its shape at any size. At height 25
 * the second toadstool stands 15.5 to the left and is 14.5 tall, and the lamp hangs at z 31 with
 * 120 and 35 as its size figures. A kind other than 0 or 1 finds no entry in glows and throws.
 */
function glowcaps(m: Model, x: number, y: number, height: number, kind: number): void {
  const { cap, light } = glows[kind];
  for (const [dx, dy, share] of pts('0 0 1, -0.62 0.14 0.58, 0.6 0.2 0.46, 0.1 0.34 0.28'))
    toadstool(m, [x + dx * height, y + dy * height, 0], height * share, cap, stalk);
  lamp(m, [x, y + 10, height + 6], light, 70 + height * 2, 0.95, 20 + height * 0.6);
}

function skeleton(m: Model): void {
  // Four points guide the whole back, from the neck over the high shoulder down to the tail on the
  // floor. Vertebrae and ribs both take their places from it through along, so changing a point
  // moves them together.
  const spine: Vec[] = [
    [496, 186, 44],
    [620, 160, 210],
    [860, 170, 110],
    [960, 196, 4],
  ];
  // Steps of 0.03 give 34 vertebrae and end near 0.99, just short of the last point. The radius
  // shrinks from 11 to about 5, and the spike on each is sized from that radius.
  for (let t = 0; t <= 1; t += 0.03) {
    const [x, y, z] = along(spine, t),
      r = 11 - t * 6;
    ball(m, [x, y, z], r, bone, m.chance.bell() * 0.1, r * 1.1);
    rod(
      m,
      [
        [x, y, z],
        [x + 6, y, z + r * 2.2],
      ],
      r * 0.45,
      1.2,
      bone,
    );
  }
  // Ribs sit between 0.16 and 0.70 of the spine. Each has a thin far half, set back in y, and a
  // thick near half.
  for (let rib = 0; rib < 7; rib++) {
    const [x, y, z] = along(spine, 0.16 + rib * 0.09),
      broken = rib === 4;
    rod(
      m,
      [
        [x, y, z],
        [x - 34, y - 34, z * 0.9],
        [x - 12, y - 36, 0],
      ],
      5.5,
      3.5,
      bone,
      -0.3,
    );
    // The near half bows outwards and comes down to the floor, with its foot drawn in by 2 for
    // each rib. The broken one stops in the air at 0.62 of the spine's height and stays 7 thick,
    // so it ends in a stump instead of a point.
    rod(
      m,
      [
        [x, y, z],
        [x + 62, y + 44, z * 1.1],
        broken ? [x + 42, y + 44, z * 0.62] : [x + 8, y + 52 - rib * 2, 0],
      ],
      9.5,
      broken ? 7 : 3.5,
      bone,
    );
  }
  // The skull lies on its chin.
  const [x, y] = [470, 204];
  ball(m, [x, y, 34], 42, bone, 0, 36);
  rod(
    m,
    [
      [x - 14, y + 6, 30],
      [x - 78, y + 20, 22],
    ],
    26,
    15,
    bone,
  );
  // The socket is set 40 forward of the skull's centre. Without that it would be buried in the
  // ball of radius 42.
  ball(m, [x - 8, y + 40, 74], 13, plain('#2c2048 #4c3868', 1), 0, 10);
  rod(
    m,
    [
      [x - 27, y + 46, 80],
      [x - 10, y + 46, 96],
      [x + 10, y + 46, 92],
    ],
    3,
    5,
    bone,
    0.1,
  );
  ball(m, [x - 80, y + 36, 42], 3.6, dark);
  // Both ends of a tooth move by the same step, which keeps the row parallel along the jaw. The
  // second one reaches down to z -1 and so stands out as a fang.
  for (let i = 0; i < 6; i++)
    rod(
      m,
      [
        [x - 84 + i * 13, y + 25 - i * 0.6, 19 - i * 0.9],
        [x - 83 + i * 13, y + 27 - i * 0.6, i === 1 ? -1 : 3],
      ],
      5,
      0.8,
      bone,
      0.2,
    );
  rod(
    m,
    [
      [x + 16, y + 8, 60],
      [x + 56, y + 14, 84],
      [x + 20, y + 14, 132],
    ],
    11,
    1.2,
    bone,
    -0.1,
  );
}

function build(m: Model): Light {
  const road = distanceFrom(m, [...tracksOf(denMap, 33)], 9),
    pool = outline(m, '330 760, 384 690, 450 660, 520 668, 590 648, 660 672, 720 700, 740 770', 5).distance,
    depth = tones('#70e8dc #2c9cb4 #24508c');
  // The pool has its own mask, but the cave floor laid next has none and covers the same ground,
  // so the order of these two calls must stay.
  floor(
    m,
    {
      mirror: 0.4,
      glow: 0.7,
      // The noise is stretched far more in x than in y, which turns its peaks into thin level
      // glints. They start at 0.72 and add at most 0.4 of the pale colour.
      colour: ({ x, y }) =>
        blend(depth(-pool(x, y) / 44), rgb('#d0fff4'), smooth(0.72, 0.8, noise(x / 36, y / 2.6)) * 0.4),
    },
    (x, y) => pool(x, y) < 0,
  );
  // The paints are nested from the inside out: slabs first, then the road worn into them, then the
  // rings taken from the map. Wrapping them in another order would let the road cover the rings.
  floor(
    m,
    ringed(
      trodden(slabs, road, '#443458 #74607c #a08c9c #c4b0b0 #e4d4c8'),
      denMap,
      '#2c2850 #585888 #8484ac #b4b8d0',
      104,
    ),
  );
  lamp(m, [540, 700, 24], glows[0].light, 220, 0.6, 0);
  cliff(
    m,
    pts(
      '-30 330 190, 50 220 190, 130 140 190, 220 104 180, 340 110 170, 470 92 150, 640 76 140, 820 92 150, 940 110 170, 1060 104 180, 1160 150 190, 1240 230 190, 1320 340 190',
    ),
    40,
    walls,
  );
  // Only the first point of each road is used, and its ground y is scaled by the map's iso ratio
  // to get the picture y. The first road gets the larger, red mouth and later ones the smaller,
  // blue one. A road without points would throw here.
  denMap.roads.forEach(([[x, groundY]], i) =>
    caveMouth(
      m,
      x,
      (groundY * denMap.iso.num) / denMap.iso.den + 14,
      i ? 40 : 47,
      walls,
      i ? '#4c8cf0' : '#e8487c',
      dripstone,
    ),
  );
  skeleton(m);

  // The two mouths and the shard light themselves; every other light is a clump of toadstools.
  denNight.lamps
    .filter(({ r }) => r < 50)
    .forEach(({ x, y }, i) => glowcaps(m, x, y + 20, 25, i % 3 === 1 ? 1 : 0));
  lamp(m, [denMap.crystal.x, denMap.crystal.y, 50], '#b8ccff', 190, 0.6, 0);
  // These clumps are decoration on top of the map's lamps. They shine as well, but the moss below
  // looks only at denNight and does not grow round them.
  for (const [x, y, height, kind] of pts(
    '70 716 104 0, 1200 726 90 1, 770 206 17 0, 60 300 16 1, 1200 330 14 1, 760 700 24 1, 340 690 20 0',
  ))
    glowcaps(m, x, y, height, kind);
  // Moss keeps to ovals round the same small lamps that received toadstools, using the same limit
  // of 50. Change the limit in both places or the moss and the light come apart.
  grass(
    m,
    moss,
    (x, y) =>
      road(x, y) > 2 &&
      pool(x, y) > 0 &&
      denNight.lamps.some((at) => at.r < 50 && oval(x, y, at.x, at.y + 24, 62, 30) < 1),
    30000,
    5,
  );
  for (const [x, y, height] of pts(
    '40 480 130, 110 390 70, 1240 520 140, 1160 570 60, 250 720 90, 1040 730 96, 930 690 44',
  ))
    stalagmites(m, x, y, height, dripstone);
  for (const [x, y, height] of pts('1216 380 48, 1190 400 26, 400 660 30'))
    crystals(m, x, y, height, plain('#5c48b8 #a484f0 #ece0ff', 0.45));
  for (const [x, y, r] of pts('150 610 20, 330 400 11, 950 340 11, 1110 640 17, 730 690 14'))
    boulders(m, x, y, r, walls);
  // Rubble gathers within 8 units of the edge of the road or pool. Elsewhere a spot has a chance
  // of 0.08.
  scatter(
    m,
    700,
    (x, y) => Math.abs(road(x, y)) < 8 || Math.abs(pool(x, y)) < 8 || m.chance.chance(0.08),
    (x, y) => rock(m, [x, y, 0], m.chance.range(2, 6), 4, walls),
  );
  // A loose bone with two knobs at each end. The lean is taken off y on the left and added on the
  // right, for the shaft and the knobs alike, so they stay joined: a lean of 4 gives y - 4 and y +
  // 4.
  for (const [x, y, lean] of pts('350 470 4, 890 560 -5, 1010 300 3, 150 440 -3')) {
    rod(
      m,
      [
        [x - 9, y - lean, 2],
        [x + 9, y + lean, 2],
      ],
      1.6,
      1.6,
      bone,
    );
    for (const way of [-1, 1])
      for (const dy of [-1.6, 1.6]) ball(m, [x + way * 10, y + way * lean + dy, 2], 2.4, bone);
  }
  fieldForge(m, 800, 640, walls);
  // These hang over the wolf's road.
  for (const [x, z, r] of pts('296 128 17, 328 92 24, 360 108 20, 388 170 14, 268 190 12'))
    stalactite(m, [x, 270, z], r, { ...dripstone, glow: 0.45 });
  // The near walls are 30 to 70 high against 140 to 190 at the back, because anything tall at this
  // end would hide the floor behind it.
  cliff(m, pts('-20 590 60, 110 640 30, 230 730 50, 340 770 60'), 32, walls);
  cliff(m, pts('900 780 60, 1060 750 50, 1190 660 34, 1300 610 70'), 32, walls);
  return {
    sun: '#f4ecff',
    shade: '#6c60a8',
    sunny: (x, y) => 0.08 + 0.92 * smooth(1.15, 0.55, oval(x, y, 630, 320, 600, 270)),
    behind: '#1c1838',
    // Behind y 590 haze gathers with height, up to 0.75 on the back wall before y 150 but only 0.1
    // on things in the hall. In front of 590 it reaches 0.2 by z 30, which softens the tops of the
    // foreground.
    haze: ({ y, z }) => (y > 590 ? smooth(0, 30, z) * 0.2 : smooth(30, 170, z) * (y < 150 ? 0.75 : 0.1)),
    over:
      shafts('560 -20 400 70, 660 -20 340 30', '#c8d0ff', 0.2, 0.22) +
      mist('300 190 200 30, 980 190 200 30, 540 660 260 40', '#9c8ce0', 0.22) +
      sparks(54, 640, 400, 620, 290, '#9cffe8', 1),
  };
}

export const places: Place[] = [{ file: 'den_road.jpg', map: denMap, shadow: [0.5, -0.42], build }];
export const products = places.map(painted);
