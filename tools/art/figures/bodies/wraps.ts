// The body shapes whose coat has grown into something else: wool, a mushroom, a rain cape, a haystack.
import { curve, edge, INK, lightOf, mix, oval, shadeOf, type Art } from '../../kit/ink.ts';
import { pts, shape } from '../../kit/points.ts';
import { bands, puff, shine, small, solid, spiral, strokes } from '../part-kit.ts';
import {
  anchors,
  castShade,
  coatForm,
  face,
  paws,
  type BodyShape,
  type Coat,
  type Colours,
  KNOB,
} from './kit.ts';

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
      inside: (a) => strokes(a, '150,230 164,190 186,160', 18, '#FFFFFF', 0.75),
    });
    // a hood with a peak: cloth that ran down beside the face would be hair
    const peak = shape('-290,462! -200,560 -56,592 80,556 160,462! 60,492 -56,500 -180,492');
    solid(a, '-56,580 -216,530 -264,386 -226,240 -56,190 110,238 158,386 108,530', mix(c.panel, KNOB, 0.3), {
      w: 16,
      core: 12,
      rim: 0,
      shade: c.panel,
    });
    face(a, c, '-56,540 -190,506 -236,386 -202,264 -56,222 86,262 130,386 82,506', wetdog.at.eyes, peak, {
      w: 10,
    });
    solid(a, peak, c.coat, {
      w: 16,
      core: 12,
      inside: (a) => strokes(a, '-190,536 -140,560 -84,570', 14, '#FFFFFF', 0.8),
    });
    for (const [x, y] of pts('-306,396 -312,270'))
      small(a, shape('0,38! -18,2 -14,-18 2,-24 18,-14 18,4', 1, x, y), '#BDEBFA', {
        w: 10,
        inside: (a) => shine(a, x - 5, y, 7, 80),
      });
    for (const y of [176, 118]) small(a, oval(-52, y, 17, 17), KNOB, { w: 9 });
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
