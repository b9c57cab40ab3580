// The body shapes whose coat is an open parasol. Each has an outline that tells it from all others when filled black.
import { INK, mix, oval, shadeOf, type Art } from '../../kit/ink.ts';
import { pts, shape } from '../../kit/points.ts';
import { small, solid, strokes } from '../part-kit.ts';
import {
  anchors,
  coatForm,
  coatOutline,
  dumpling,
  knobs,
  paws,
  type BodyShape,
  type Coat,
  type Colours,
  KNOB,
} from './kit.ts';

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
