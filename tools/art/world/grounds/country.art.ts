// The country seen from afar: the whole road north, from the village to the mountain, and a lone turn of it.
import { pts } from '../../kit/shapes.ts';
import { billows, mist, sky, smoke, sparks } from './model/air.ts';
import { bunting, cabin, cairn, lantern } from './model/camp.ts';
import { caveMouth, crystals } from './model/caves.ts';
import type { Light } from './model/light.ts';
import { floor, lamp, type Model } from './model/model.ts';
import { mountains, snowCapped } from './model/mountains.ts';
import {
  blend,
  covered,
  luminous,
  noise,
  oval,
  patchwork,
  plain,
  rough,
  smooth,
  stone,
  timber,
  tones,
  turf,
  type Paint,
} from './model/paints.ts';
import { painted, type Place } from './model/picture.ts';
import { fir, grass, scatter, tree, weep } from './model/plants.ts';
import { distanceFrom, track, trodden, yard } from './model/roads.ts';
import { arch, block, boulders, cliff, column, rock, rod, wall } from './model/stones.ts';

/**
 * wholeRoad uses these first four paints only through lands, apart from alp, which also covers the
 * granite rocks here and makes the ground and grass of loneTurn. A change to alp therefore shows
 * in both pictures.
 */
const meadow = turf('#43684c #6c934f #9dba5c #c9d678 #eeeaa2');
const heath = turf('#644850 #8c6c54 #b4945c #d4b870 #f0d498');
const alp = turf('#4c6468 #708480 #98a494 #c0c4b0 #e8e8dc');
const fields = patchwork('#88ac54 #b4c464 #e4c060 #f0d884', '#5c8850', 74, 34);
const oak = plain('#1f4548 #336b4c #62994c #a3c25a #e0e284');
const willow = plain('#2f6458 #569a62 #96c46e #d2e690 #f4f8c0');
const gold = plain('#74403c #b8702e #e8a436 #fcd462 #fff0a0');
const maple = plain('#5c2444 #a03440 #dc5a3c #f8944c #ffd078');
const needles = plain('#1c3c50 #285c5c #438068 #80ac78');
const marble = stone('#6c5874 #9c8494 #cab0ac #ecd6c0 #fff2dc', 0);
const granite = covered(stone('#4c4c6c #74728c #a09ca8 #cac2bc #eee6d4'), alp, 0.85);
const soil = '#6f5054 #9c7860 #c6a074 #ecd4a4 #fcf0d0';

/** Fields round the village, heath round the ruins, bare hills under the mountain. */
const lands: Paint = {
  // North is to the right in this picture, so x decides the ground, shifted by roughness so that
  // the borders wander. Meadow turns to heath between 620 and 720, and heath to alp between 860
  // and 980. A shifted x of 670 is a mix of meadow and heath, while 750 is plain heath.
  colour(s) {
    const north = s.x + rough(s.x / 120, s.y / 70) * 70;
    // Two slanting lines cut out the fields, and the early return leaves them a hard edge with no
    // blending. The point (100, 600) gives 610 and 640, so it is field; (600, 600) gives 660 and
    // 1140, so it falls through to the blend.
    if (s.y + s.x * 0.1 > 566 && s.x + s.y * 0.9 < 960) return fields.colour(s);
    return blend(
      blend(meadow.colour(s), heath.colour(s), smooth(620, 720, north)),
      alp.colour(s),
      smooth(860, 980, north),
    );
  },
};

function wholeRoad(m: Model): Light {
  // Both values are signed distances, below zero inside the shape and above zero outside it. The
  // floors, the trees and the trodden paint all read them, so moving a bend here also moves the
  // bare strip beside it.
  const road = distanceFrom(
      m,
      [
        track(
          '-20 560, 90 530, 200 520, 320 556, 450 560, 560 506, 660 470, 760 484, 860 520, 960 490, 990 430, 1050 428, 1088 408',
          10,
        ),
        yard({ x: 190, y: 500 }, 44),
      ],
      3,
    ),
    water = distanceFrom(
      m,
      [
        track('450 474, 500 462', 62),
        track('560 230, 600 290, 520 350, 540 410, 490 460', 9),
        track('480 490, 510 560, 590 620, 570 680, 640 740', 14),
      ],
      7,
    ),
    depth = tones('#b4dcc0 #6cc0b8 #4a9fb4');
  // The far range has its feet at z -250, well below the -100 where the haze function changes its
  // rule, so it fades heavily. The nearer range that follows starts at -6 and keeps to the lighter
  // rule.
  mountains(
    m,
    '20 -26 70, 120 -20 80, 190 -24 62, 290 -22 84, 350 -30 100, 440 -20 66, 540 -20 90, 620 -26 84, 700 -14 104, 770 -10 130, 850 -16 100',
    -250,
    snowCapped('#6c74ac #9094c4', -160),
  );
  mountains(
    m,
    '1100 270 240, 1040 262 186, 1176 266 176, 940 250 130, 1270 280 170',
    -6,
    snowCapped('#54507c #8078a0 #b8acbc', 96),
    1.15,
  );
  // Depth is measured from the bank: 12 units in asks for the tone at 0.5, and 24 units in for the
  // tone at 1. The road test keeps water off the crossing. The land floor that follows has no
  // water test of its own, so the order of the two calls matters.
  floor(
    m,
    { mirror: 0.4, glow: 0.5, colour: ({ x, y }) => depth(-water(x, y) / 24) },
    (x, y) => y > 232 && water(x, y) < 0 && road(x, y) > 0,
  );
  floor(m, trodden(lands, road, soil, -99), (x, y) => y > 226 + noise(x / 200, 0) * 8);
  // These ovals keep the scattered trees away from the cabins, the ruins, the mountain and the
  // cave mouth. A building moved outside its oval can end up behind a tree.
  const settled = (x: number, y: number) =>
    oval(x, y, 150, 560, 270, 150) < 1 ||
    oval(x, y, 750, 460, 110, 70) < 1 ||
    oval(x, y, 1100, 280, 230, 110) < 1 ||
    oval(x, y, 1086, 430, 60, 50) < 1;
  // A tree is drawn upwards from its foot and hides what lies behind it. That is why road and
  // water are tested twice, once at the foot and once 30 or 24 units further back. The noise test
  // leaves open glades.
  scatter(
    m,
    2300,
    (x, y) =>
      y > 236 &&
      road(x, y) > 26 &&
      road(x, y - 30) > 10 &&
      water(x, y) > 8 &&
      water(x, y - 24) > 0 &&
      !settled(x, y) &&
      noise(x / 150, y / 80) > -0.15,
    (x, y) => {
      // Height grows with y to suggest distance: about 25 at y 236 and 50 at y 700, each varied by
      // up to a fifth. The random shift of north mixes the kinds of tree across their borders
      // instead of changing them along a line.
      const height = (12 + y * 0.055) * m.chance.range(0.8, 1.2),
        north = x + m.chance.bell() * 110;
      if (north > 880 || m.chance.chance(0.16)) fir(m, [x, y, 0], height * 1.1, needles);
      else tree(m, x, y, height, north > 640 ? m.chance.pick([maple, gold]) : oak, { leaf: 4, spread: 0.46 });
    },
  );
  // Firs and fallen rock hide the mountain's foot.
  for (let x = 850; x < 1290; x += 9) {
    // The foot line of the mountain comes forward from y 290 at x 850 to y 382 from x 1060
    // onwards, with a random shift for each step.
    const y = 290 + smooth(850, 1060, x) * 92 + m.chance.bell() * 18;
    // This gap belongs to the cave mouth at x 1086. Steps from 1057 to 1111 are skipped, and 1120,
    // exactly 34 away, is planted again. Move both numbers together.
    if (Math.abs(x - 1086) < 34) continue;
    if (m.chance.chance(0.3)) boulders(m, x, y, m.chance.range(8, 16), granite);
    else fir(m, [x, y, 0], m.chance.range(24, 42), needles);
  }
  // weep hangs its strands on what tree returns, so the tree has to be drawn first.
  weep(m, tree(m, 440, 424, 56, willow, { leaf: 4 }), 11, willow);
  block(m, [516, 532, 3], [50, 24, 4], timber, { turn: -0.7, tone: 0.2 });
  for (const [x, y, width] of pts('110 490 40, 166 462 36, 236 468 42, 286 506 36, 120 584 44'))
    cabin(m, [x, y, 0], width, stone('#6a3a45 #93503f #c06d4b #e09a62', 0));
  crystals(m, 192, 504, 34, luminous('#7c9cec #c4d8ff #ffffff'));
  lamp(m, [192, 510, 20], '#c8dcff', 110, 0.9, 60);
  arch(m, 750, 464, 22, 34, 11, marble, [3]);
  // The height function runs along the wall from 10 at its start to 36 at its end, which makes it
  // look broken down towards one side.
  wall(m, [670, 446], [720, 456], (t) => 10 + t * 26, marble, 7);
  for (const [x, y, height] of pts('800 460 36, 822 474 20, 716 516 16'))
    column(m, [x, y, 0], 5, height, marble);
  for (const [x, y, r, height] of pts('930 440 24 66, 1030 490 24 56, 906 452 14 30, 1058 504 16 30'))
    rock(m, [x, y, 0], r, height, granite);
  rod(
    m,
    [
      [940, 444, 58],
      [980, 468, 30],
      [1022, 492, 50],
    ],
    2,
    2,
    timber,
  );
  caveMouth(m, 1086, 412, 19, granite, '#b04ad0', marble);
  return {
    sun: '#fff2d4',
    // Inside the oval the sun is full, outside it drops to 0.3. The change lies between 0.9 and
    // 1.1, and the added roughness breaks the edge up like the shadow of a cloud.
    sunny: (x, y) =>
      0.3 + 0.7 * smooth(1.1, 0.9, oval(x, y, 560, 380, 900, 270) + rough(x / 260, y / 90) * 0.3),
    shade: '#8c90c8',
    behind:
      sky('#6c90d8 #b4b8e4 #fcdcb4', 230) +
      mist('220 210 420 170', '#fff4c8', 0.9) +
      billows(480, 110, 380, 56, '#fff4e4', '#d4c0dc') +
      billows(860, 80, 260, 44, '#fff4e4', '#c0b4dc'),
    // Far below the ground plane the haze runs from 0.45 at z -200 to 0.95 at z -250. On the land
    // it is at most 0.5, at y 220 and z 0, and is gone by y 400 or z 60, so near ground and tall
    // tops stay clear.
    haze: ({ y, z }) =>
      z < -100 ? 0.45 + smooth(-200, -250, z) * 0.5 : smooth(400, 220, y) * smooth(60, 0, z) * 0.5,
    over: billows(1230, 190, 240, 40, '#fff4ec', '#c8bcdc') + smoke(246, 416),
  };
}

function loneTurn(m: Model): Light {
  // The crest of the pass, shared by the floor, the grass and the row of boulders. It rises 70
  // units in the picture between x 500 and 1200, since a smaller y is higher up.
  const edge = (x: number) => 470 + noise(x / 260, 5) * 26 - smooth(500, 1200, x) * 70,
    road = distanceFrom(m, [track('300 780, 420 640, 640 570, 800 510, 850 420', 54)], 9);
  mountains(
    m,
    '40 0 150, 170 0 190, 340 14 230, 440 20 300, 560 10 220, 720 -10 220, 860 -6 190, 1000 0 250',
    -420,
    snowCapped('#545c94 #7c80b0 #a4a0c4', -260),
  );
  floor(m, trodden(alp, road, '#686074 #948890 #bcb0a4 #dcd2bc #f4ecd8', -26), (x, y) => y > edge(x));
  grass(m, alp, (x, y) => y > edge(x) && road(x, y) > 0, 14000, 12);
  cliff(m, pts('980 450 130, 1100 500 300, 1320 590 440'), 70, granite);
  for (let x = 0; x < 760; x += 46) boulders(m, x, edge(x) + 6, m.chance.range(10, 24), granite);
  cairn(m, 560, 520, 36, granite);
  // The pole stands in the cairn and leans 4 units to the left on its way up to z 190. The bunting
  // is tied at (556, 184), just below that tip, so the two must move together.
  rod(
    m,
    [
      [560, 516, 0],
      [556, 516, 190],
    ],
    4,
    2.4,
    timber,
  );
  bunting(m, [556, 520, 184], [1040, 540, 210], 34, 20);
  lantern(m, 930, 520, true, 40);
  for (const [x, y, height] of pts('70 600 300, 190 540 190, 1210 740 300'))
    fir(m, [x, y, 0], height, needles);
  const air = sky('#5468b8 #a49cd4 #f8c8b4 #d8b0c8', 460);
  return {
    sun: '#ffe8d0',
    shade: '#8888c8',
    air,
    behind:
      air +
      sparks(20, 640, 40, 640, 40, '#ffffff', 0.8) +
      billows(300, 440, 800, 90, '#ffece0', '#c8acd4') +
      billows(820, 420, 500, 80, '#ffece0', '#c8acd4'),
    // Haze is total at z -350 and below, thins to 0.25 at -270, and stops at -20. The feet of the
    // range, at -420, vanish while its peaks stay visible.
    haze: ({ z }) => (z < -20 ? 0.25 + smooth(-270, -350, z) * 0.75 : 0),
  };
}

export const places: Place[] = [
  { file: 'map_veldra.jpg', scale: 1.5, shadow: [0.85, -0.4], build: wholeRoad },
  { file: 'stop_mountain_pass.jpg', scale: 1, shadow: [0.9, -0.45], build: loneTurn },
];
/**
 * map also passes the index and the whole array, so a second parameter added to painted would
 * receive the index.
 */
export const products = places.map(painted);
