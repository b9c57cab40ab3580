// The seven body shapes. Each has an outline of its own, which must tell it from the others when filled black.
import { curve, edge, INK, lightOf, mix, oval, shadeOf, type Art } from '../../kit/ink.ts';
import { pts, shape } from '../../kit/points.ts';
import { bands, puff, shine, small, solid, spiral, strokes } from '../part-kit.ts';
import {
  anchors,
  castShade,
  coatForm,
  coatOutline,
  dumpling,
  face,
  knobs,
  paws,
  type BodyShape,
  type Coat,
  type Colours,
} from './kit.ts';

const KNOB = '#FFF4DC';

/** A parasol over a body of its own colour needs bolder stripes to stand apart from it. */
const striped = (c: Colours): Colours => ({ ...c, panel: mix(c.panel, KNOB, 0.62) });

export const PARASOL: Coat = {
  crown: [-10, 640],
  tips: pts('366,296 250,326 108,388 -58,426 -230,432 -382,410'),
  bends: [0.2, 0.17, 0.12, -0.02, -0.14, -0.18],
  top: pts('-346,496 -240,584 -100,632 50,630 200,574 316,462'),
};

/** The round body that stands under the plain parasol and under those of the skins. */
export function roundBody(a: Art, c: Colours, coat = PARASOL) {
  dumpling(
    a,
    c,
    '-200,480 -284,370 -310,240 -270,124 -160,62 0,48 150,62 252,130 282,260 220,430 0,500',
    oval(-112, 244, 226, 236),
    normal.at.eyes,
    coatOutline(coat),
  );
}

/** A dumpling under a parasol that it wears tipped back. */
export const normal: BodyShape = {
  legs: paws(-186, -30, 172),
  shadow: 540,
  at: anchors(
    { x: -106, y: 284 },
    {
      horn: [-96, 598, 8],
      near: [96, 562, -26],
      far: [-272, 540, 36],
      back: [290, 462, -48],
      tail: [290, 150, -84],
    },
  ),
  draw(a, c) {
    roundBody(a, c);
    coatForm(a, PARASOL, striped(c));
    knobs(a, PARASOL, KNOB);
  },
};

const SMALL_PARASOL: Coat = {
  crown: [-80, 590],
  tips: pts('196,420 96,410 -30,412 -160,412 -270,412 -356,424'),
  bends: [0.2, 0.17, 0.08, -0.1, -0.17, -0.2],
  top: pts('-316,496 -214,564 -80,590 54,562 154,492'),
};

/** Low and wide, in rolls, under a parasol that it has outgrown. */
export const sumo: BodyShape = {
  legs: paws(-270, -70, 250, 1.1),
  shadow: 740,
  at: anchors(
    { x: -116, y: 278 },
    {
      horn: [-90, 562, 5],
      near: [92, 516, -36],
      far: [-256, 516, 42],
      back: [290, 376, -34],
      tail: [424, 136, -86],
    },
  ),
  draw(a, c) {
    const rolls =
      '-220,450 -322,384 -366,292 -364,246! -414,190 -404,106 -290,54 0,38 290,52 410,104 428,180 384,238! 382,306 300,368! 250,420 130,462';
    dumpling(
      a,
      c,
      rolls,
      shape(
        '-110,450 -270,400 -334,290 -334,220! -356,150 -300,70 -110,40 90,66 150,146 116,220! 116,300 50,404',
      ),
      sumo.at.eyes,
      coatOutline(SMALL_PARASOL),
      (a) => {
        strokes(a, '388,238 310,208 220,208|304,368 250,340 186,338', 12, INK, 0.9);
        strokes(a, '210,166 290,162 360,182|190,298 256,292 322,304', 26, c.panel, 1);
      },
    );
    strokes(a, '-112,92 -100,80 -86,92', 10, shadeOf(c.pale, 3), 1);
    coatForm(a, SMALL_PARASOL, striped(c), { core: 18 });
    knobs(a, SMALL_PARASOL, KNOB, 13);
  },
};

/** A round cloud of wool with a face looking out of it. */
export const curly: BodyShape = {
  legs: paws(-150, -10, 160, 0.96),
  shadow: 520,
  at: anchors(
    { x: -104, y: 306 },
    {
      horn: [-84, 640, 8],
      near: [128, 590, -32],
      far: [-262, 572, 42],
      back: [312, 488, -52],
      tail: [322, 214, -92],
    },
  ),
  draw(a, c) {
    solid(a, puff(6, 378, 318, 262, 12, 5), c.coat, {
      core: 36,
      rim: 16,
      inside: (a) => {
        for (const [x, y, start] of [
          [206, 440, 20],
          [232, 270, 80],
          [124, 160, 140],
          [70, 560, -30],
        ]) {
          a.fill(oval(x - 8, y + 10, 54, 48), c.panel, 0.8);
          a.line(spiral(x, y, 40, 10, start, 400), 11, shadeOf(c.coat, 2.4), 0.3, 0.7);
        }
      },
    });
    const forelock = puff(-108, 486, 138, 46, 7, 8);
    face(
      a,
      c,
      '-104,470 -250,424 -302,300 -262,184 -104,138 54,182 100,300 46,424',
      curly.at.eyes,
      forelock,
      { w: 14 },
    );
    solid(a, forelock, c.panel, { w: 13, core: 16, shade: c.coat });
  },
};

/** The cap of the fuzzy body: a mushroom's, with a hem of soft tufts. */
export const CAP = curve([
  ...edge(pts('356,440 260,410 100,412 -60,420 -240,414 -364,444'), 9, 30, { seed: 12, vary: 0.3 }),
  ...pts(
    '-396,446! -364,500 -344,540! -368,566! -318,592 -262,666 -270,706! -214,702 -110,748 20,754 140,722 200,730! 196,690 290,604 346,586! 326,548! 350,500 390,446!',
  ),
]);

export function stalk(a: Art, c: Colours) {
  face(
    a,
    c,
    '-170,480 -206,340 -232,210 -204,100 -100,54 50,54 160,98 196,210 172,340 140,480',
    fuzzy.at.eyes,
    CAP,
    { core: 34 },
  );
}

/** A tufted mushroom: all cap, on a thin stalk. */
export const fuzzy: BodyShape = {
  legs: paws(-136, -4, 128, 0.9),
  shadow: 440,
  at: anchors(
    { x: -42, y: 262 },
    {
      horn: [-46, 720, 4],
      near: [146, 646, -36],
      far: [-226, 652, 42],
      back: [300, 530, -58],
      tail: [196, 150, -80],
    },
  ),
  draw(a, c) {
    stalk(a, c);
    solid(a, CAP, c.coat, {
      core: 34,
      rim: 14,
      pattern: (a) => {
        for (const [x, y, r] of [
          [-236, 548, 54],
          [-40, 566, 68],
          [176, 520, 58],
          [92, 668, 36],
          [304, 500, 26],
        ])
          a.fill(puff(x, y, r, r * 0.72, 7, r), c.panel);
      },
    });
  },
};

const BRIM: Coat = {
  crown: [-30, 610],
  tips: pts('440,404 280,362 90,382 -110,392 -310,386 -480,440'),
  bends: [-0.08, -0.06, -0.03, 0.03, 0.06, 0.08],
  top: pts('-340,476 -200,540 -90,604 -30,620 40,598 160,520 300,452'),
};

/** A small body under a very wide brim whose ribs end in thorns. */
export const spiky: BodyShape = {
  legs: paws(-150, -14, 140, 0.92),
  shadow: 520,
  at: anchors(
    { x: -62, y: 262 },
    {
      horn: [-40, 588, 3],
      near: [126, 500, -20],
      far: [-206, 512, 26],
      back: [290, 440, -38],
      tail: [222, 150, -86],
    },
  ),
  draw(a, c) {
    dumpling(
      a,
      c,
      '-170,460 -244,350 -262,220 -214,104 -90,54 60,54 176,102 222,220 196,380 0,480',
      oval(-72, 236, 208, 220),
      spiky.at.eyes,
      coatOutline(BRIM),
    );
    const thorns = [
      '-420,416! -500,446 -540,540! -476,494 -400,466!',
      '-384,450! -398,500 -388,560! -356,514 -310,484!',
      '384,384! 462,408 510,498! 444,458 360,430!',
    ];
    for (const thorn of thorns) solid(a, thorn, KNOB, { core: 9, rim: 0 });
    coatForm(a, BRIM, c, { core: 18 });
    for (const thorn of [
      '250,384! 300,330 336,306! 326,352 316,392!',
      '-338,410! -352,366 -366,336! -320,360 -280,398!',
    ])
      small(a, thorn, KNOB, { w: 14 });
  },
};

const CAPE: Coat = {
  crown: [-30, 690],
  tips: pts('262,104 150,76 24,66 -110,68 -226,84 -290,116'),
  bends: [0.14, 0.1, 0.05, -0.05, -0.12, -0.14],
  hem: edge(pts('262,124 150,104 24,96 -110,98 -226,108 -290,130'), 5, 34, { seed: 4 }),
  top: pts('-252,220 -246,370 -228,520 -160,640 -30,692 96,644 166,520 190,370 210,226'),
};

/** A narrow bell: the coat is furled into a rain cape, and still dripping. */
export const wetdog: BodyShape = {
  legs: paws(-140, -14, 122, 0.86),
  shadow: 440,
  at: anchors(
    { x: -56, y: 376 },
    {
      horn: [-44, 664, 4],
      near: [112, 590, -38],
      far: [-178, 594, 44],
      back: [206, 410, -62],
      tail: [226, 166, -88],
    },
  ),
  draw(a, c) {
    coatForm(a, CAPE, c, {
      core: 30,
      inside: (a) => strokes(a, '-176,570 -140,618 -92,646|150,250 164,200 186,160', 18, '#FFFFFF', 0.75),
    });
    const fringe = shape(
      '-218,478! -176,556 -56,590 64,552 112,470! 64,490 30,520! 4,488 -22,478! -40,500 -48,526! -84,496 -116,488! -122,506 -126,526! -170,494',
    );
    face(a, c, '-56,560 -190,516 -238,386 -204,262 -56,218 88,260 132,386 82,516', wetdog.at.eyes, fringe, {
      w: 14,
    });
    solid(a, fringe, c.coat, { w: 12, core: 10, fade: (_, y) => (540 - y) / 30, soft: 0, rim: 0 });
    for (const [x, y] of pts('-306,300 -322,170'))
      small(a, shape('0,38! -18,2 -14,-18 2,-24 18,-14 18,4', 1, x, y), '#BDEBFA', {
        w: 10,
        inside: (a) => shine(a, x - 5, y, 7, 80),
      });
    small(a, oval(-52, 170, 19, 19), KNOB, { w: 10 });
  },
};

/** A layer of thatch from its upper contour and the line of its hem. */
const thatch = (top: string, hem: string, locks: number, seed: number) =>
  curve([...pts(top), ...edge(pts(hem), locks, 38, { kind: 'lock', seed, vary: 0.35, lean: -0.1 })]);

/** A tall haystack in three layers, with a gap to look through. */
export const bigyak: BodyShape = {
  legs: paws(-196, -40, 190),
  shadow: 660,
  at: anchors(
    { x: -84, y: 318 },
    {
      horn: [-36, 736, 4],
      near: [130, 630, -44],
      far: [-184, 636, 48],
      back: [272, 456, -56],
      tail: [346, 170, -80],
    },
  ),
  draw(a, c) {
    const skirt = thatch(
      '-330,220 -270,400 0,460 250,400 320,230',
      '376,82 200,70 0,66 -200,70 -378,86',
      8,
      8,
    );
    const middle = thatch(
      '-272,440 -200,600 0,640 190,590 256,450',
      '322,296 200,268 0,262 -200,272 -328,306',
      7,
      3,
    );
    const top = thatch(
      '-226,600 -140,714 -30,764 80,718 180,610',
      '258,492 130,480 -40,492 -180,486 -292,496',
      6,
      5,
    );
    const hay = (a: Art, lines: string) => strokes(a, lines, 10, shadeOf(c.coat, 2.2), 0.9);
    solid(a, skirt, c.coat, {
      core: 26,
      inside: (a) => {
        castShade(a, middle);
        hay(
          a,
          '250,210 272,150 282,100|140,200 150,140 152,90|-280,200 -300,150 -310,110|20,140 22,90|-150,140 -156,92',
        );
      },
    });
    solid(a, middle, c.coat, {
      core: 22,
      inside: (a) => {
        castShade(a, top);
        hay(a, '206,430 232,370 246,310|150,400 160,350 164,300');
      },
    });
    face(a, c, '-84,520 -226,470 -274,330 -236,200 -84,156 66,198 112,330 60,470', bigyak.at.eyes, top, {
      w: 14,
    });
    solid(a, top, c.panel, {
      core: 22,
      rim: 12,
      shade: c.coat,
      light: lightOf(c.panel),
      inside: (a) =>
        hay(
          a,
          '-110,640 -156,570 -176,510|-40,630 -46,570 -48,510|40,636 70,570 84,510|110,620 156,560 180,510',
        ),
    });
    a.clip(top, (a) => {
      bands(a, '-190,700 -30,668 140,700', 44, INK);
      bands(a, '-190,700 -30,668 140,700', 28, shadeOf(c.coat, 2.4));
    });
  },
};
