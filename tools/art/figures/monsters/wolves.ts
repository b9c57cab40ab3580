// The wolves. Each wears something that used to belong to the flock.
import { type Art, brush, curve, edge, INK, moved, oval, plume, shadeOf, type Pt } from '../../kit/ink.ts';
import type { Bend, Figure, Part } from '../../skeleton/figure.ts';
import { beastClips, beastRig, type BeastBuild } from './acting-beast.ts';
import { contourFor, draw, fangs, shadow, type Look } from './kit.ts';

const W = contourFor(0.0924),
  THIN = W * 0.46;

interface Coat {
  fur: string;
  dark: string;
  pale: string;
  inner: string;
}

const BUILD: BeastBuild = {
  chest: [-140, 330],
  rump: [150, 300],
  neck: [-170, 370],
  head: [-236, 396],
  jaw: [-280, 336],
  ears: [
    [-222, 452],
    [-330, 456],
  ],
  tail: [
    [206, 336],
    [280, 338],
    [344, 270],
    [368, 186],
  ],
  front: [-96, -214],
  back: [180, 112],
  speed: 1550,
  cycle: 0.42,
  eyes: 'eye',
};

function leg(name: string, x: number, far: boolean, back: boolean, coat: Coat): Part {
  const colour = far ? shadeOf(coat.dark, 0.4) : coat.fur;
  const shape = back
    ? curve([
        [x - 70, 250],
        [x - 64, 170],
        [x - 16, 118],
        [x - 14, 66],
        [x - 50, 44],
        [x - 78, 24],
        [x - 66, 0],
        [x + 20, -2],
        [x + 36, 30],
        [x + 42, 110],
        [x + 84, 180],
        [x + 86, 270],
        [x, 310],
      ])
    : curve([
        [x - 52, 270],
        [x - 46, 180],
        [x - 24, 110],
        [x - 24, 62],
        [x - 62, 44],
        [x - 86, 22],
        [x - 72, 0],
        [x + 14, -2],
        [x + 30, 40],
        [x + 34, 120],
        [x + 58, 200],
        [x + 50, 280],
      ]);
  const bend: Bend = { bones: [name, `${name}-shin`, `${name}-paw`], soft: 0.42, columns: 2, rows: 8 };
  return {
    slot: name,
    bone: name,
    bend,
    art: draw((a) =>
      a.form(shape, colour, {
        w: W,
        core: 15,
        rim: 0,
        soft: 0,
        fade: far ? undefined : (_, y) => (back ? (268 - y) / 70 : (250 - y) / 50),
        pattern: (a) => {
          if (far) return;
          a.fill(
            curve([
              [x - 120, 74],
              [x - 30, 70],
              [x - 16, 96, 1],
              [x + 4, 72],
              [x + 22, 92, 1],
              [x + 60, 70],
              [x + 60, -20],
              [x - 120, -20],
            ]),
            coat.dark,
          );
        },
        inside: (a) => {
          for (const d of [-48, -16])
            a.line(
              [
                [x + d, -1],
                [x + d - 2, 13],
                [x + d + 6, 27],
              ],
              THIN,
              INK,
              0.6,
              0,
            );
        },
      }),
    ),
  };
}

function furEar(far: boolean, coat: Coat, notch = false): Art {
  const x = far ? -330 : -222,
    s = far ? 0.88 : 1;
  const shape: Pt[] = notch
    ? [
        [x - 44 * s, 440],
        [x - 40 * s, 500],
        [x - 4, 576, 1],
        [x + 20, 548],
        [x + 12, 524, 1],
        [x + 46, 516, 1],
        [x + 56 * s, 436],
      ]
    : [
        [x - 44 * s, 440],
        [x - 40 * s, 500],
        [x - 4, 574 * (far ? 0.98 : 1), 1],
        [x + 44 * s, 510],
        [x + 56 * s, 436],
      ];
  return draw((a) =>
    a.form(curve(shape), far ? coat.dark : coat.fur, {
      w: W,
      core: 12,
      rim: 8,
      fade: far ? undefined : (_, y) => (y - 444) / 40,
      inside: (a) =>
        a.fill(
          curve([
            [x - 18, 430],
            [x - 14, 500],
            [x + 2, 546, 1],
            [x + 22, 496],
            [x + 26, 430],
          ]),
          far ? shadeOf(coat.dark) : coat.inner,
        ),
    }),
  );
}

function bushyTail(coat: Coat, out = 24, wide = 112): Art {
  const shape = plume(
    [
      [180, 340],
      [268, 346],
      [340, 282],
      [368, 190],
    ],
    wide,
    4,
    out,
    { a: 0.36, b: 0.1, belly: 0.6, seed: 8 },
  );
  return draw((a) =>
    a.form(shape, coat.fur, {
      w: W,
      core: 20,
      rim: 10,
      inside: (a) =>
        a.fill(
          curve([
            [236, 230],
            [312, 256, 1],
            [330, 224],
            [360, 252, 1],
            [460, 260],
            [460, 90],
            [250, 90],
          ]),
          coat.dark,
        ),
    }),
  );
}

function torso(coat: Coat, teeth = 5, out = 44): Art {
  const back = edge(
    [
      [-210, 486],
      [-90, 548],
      [50, 490],
      [160, 410],
      [234, 340],
    ],
    teeth,
    out,
    { kind: 'fur', lean: 0.1, seed: 4 },
  );
  const belly = edge(
    [
      [196, 206],
      [80, 216],
      [-20, 190],
      [-130, 150],
    ],
    4,
    30,
    { kind: 'fur', lean: 0.1, seed: 7 },
  );
  return draw((a) =>
    a.form(curve([...back, [250, 280], ...belly, [-230, 220], [-250, 360]] as Pt[]), coat.fur, {
      w: W,
      core: 34,
      rim: 0,
      soft: 0,
      calm: curve([
        [-200, 470],
        [-90, 550],
        [60, 500],
        [160, 430],
        [240, 350],
        [250, 260],
        [196, 190],
        [80, 200],
        [-10, 176],
        [-130, 136],
        [-230, 200],
        [-250, 360],
      ]),
      pattern: (a) =>
        a.fill(
          curve([
            [-220, 640],
            [-170, 470],
            [-70, 480, 1],
            [-30, 430],
            [40, 436, 1],
            [80, 376],
            [140, 380, 1],
            [190, 326],
            [280, 330],
            [330, 640],
          ]),
          coat.dark,
        ),
    }),
  );
}

function ruff(coat: Coat, out = 36, grow = 1): Art {
  const locks = edge(
    [
      [-60, 500],
      [-20, 400],
      [-40, 280],
      [-110, 170],
      [-200, 130],
      [-270, 180],
    ],
    7,
    out,
    { kind: 'fur', lean: 0.14, seed: 12 },
  );
  const shape = moved(curve([...locks, [-330, 300], [-290, 430], [-180, 520]] as Pt[]), 0, 0, grow);
  return draw((a) =>
    a.form(shape, coat.pale, {
      w: W,
      core: 30,
      rim: 0,
      inside: (a) => {
        for (const line of [
          [
            [-90, 400],
            [-70, 330],
            [-96, 270],
          ],
          [
            [-150, 290],
            [-140, 230],
            [-170, 190],
          ],
        ] as Pt[][])
          a.line(line, THIN, INK, 0, 0, 0.7);
      },
    }),
  );
}

function jaw(coat: Coat): Art {
  return draw((a) => {
    a.form(
      curve([
        [-250, 350],
        [-300, 290],
        [-400, 258],
        [-470, 270],
        [-478, 296],
        [-430, 320],
        [-340, 350],
      ]),
      coat.pale,
      {
        w: W,
        core: 12,
        rim: 0,
        inside: (a) =>
          a.fill(
            curve([
              [-470, 300],
              [-400, 300],
              [-320, 330],
              [-250, 380],
              [-460, 380],
            ]),
            '#7A3342',
          ),
      },
    );
    fangs(
      a,
      [
        [-452, 296, 30],
        [-400, 302, 24],
        [-356, 316, 22],
      ],
      8,
    );
  });
}

function head(coat: Coat): Art {
  const cheek = edge(
    [
      [-170, 470],
      [-150, 400],
      [-190, 330],
      [-260, 300],
    ],
    3,
    34,
    { kind: 'fur', lean: 0.16, seed: 21 },
  );
  return draw((a) => {
    a.form(
      curve([
        ...cheek,
        [-340, 326],
        [-420, 322],
        [-500, 330],
        [-520, 362],
        [-490, 392],
        [-410, 420],
        [-360, 462],
        [-270, 500],
      ] as Pt[]),
      coat.fur,
      {
        w: W,
        core: 18,
        rim: 11,
        inside: (a) => {
          a.fill(
            curve([
              [-540, 340],
              [-440, 356],
              [-360, 352],
              [-280, 330],
              [-200, 330],
              [-200, 280],
              [-540, 280],
            ]),
            coat.pale,
          );
          a.fill(
            curve([
              [-420, 440],
              [-350, 420],
              [-250, 440],
              [-170, 470],
              [-200, 560],
              [-420, 560],
            ]),
            coat.dark,
          );
        },
      },
    );
    a.form(
      curve([
        [-536, 372],
        [-520, 398],
        [-484, 400],
        [-474, 378],
        [-500, 358],
      ]),
      '#3A2E3A',
      { w: 8, core: 0, rim: 0, inside: (a) => a.fill(oval(-508, 388, 9, 5), '#fff', 0.8) },
    );
    fangs(
      a,
      [
        [-426, 330, -34],
        [-364, 334, -28],
      ],
      8,
    );
  });
}

/** A pale slit under a heavy brow, shut, or round with fright. */
function wolfEye(look: Look, scar = false): Part {
  const brow = (a: Art, lift = 0) =>
    a.line(
      [
        [-392, 416 + lift],
        [-350, 440 + lift],
        [-280, 436 + lift * 1.6],
      ],
      22,
      INK,
      0.3,
      0.3,
    );
  const cut = (a: Art) => {
    if (scar)
      a.line(
        [
          [-356, 476],
          [-332, 420],
          [-318, 366],
        ],
        15,
        '#E9C9C4',
        0.2,
        0.2,
      );
  };
  return {
    slot: 'eye',
    bone: 'head',
    art: draw((a) => {
      a.form(
        curve([
          [-376, 424],
          [-338, 436],
          [-294, 418],
          [-320, 396],
          [-358, 402],
        ]),
        look.eye,
        { w: 9, core: 0, rim: 0, inside: (a) => a.fill(oval(-346, 416, 9, 14), INK) },
      );
      brow(a);
      cut(a);
    }),
    more: {
      'eye-shut': draw((a) => {
        a.line(
          [
            [-376, 414],
            [-340, 398],
            [-296, 412],
          ],
          17,
          INK,
          0.3,
          0.3,
        );
        brow(a, -4);
        cut(a);
      }),
      'eye-wide': draw((a) => {
        a.form(oval(-336, 420, 34, 34, 0, 3), '#FFF6D8', {
          w: 9,
          core: 0,
          rim: 0,
          inside: (a) => a.fill(oval(-344, 420, 9, 10), INK),
        });
        brow(a, 30);
        cut(a);
      }),
    },
  };
}

interface Wolf {
  name: string;
  coat: Coat;
  high: number;
  /** Height in the game's units. */
  su: number;
  build?: Partial<BeastBuild>;
  torso: Art;
  ruff: Art;
  ears: readonly [near: Art, far: Art];
  tail: Art;
  tailBend?: Partial<Bend>;
  scar?: boolean;
  /** Drawn behind everything, between body and head, and over the head. */
  behind?: Part[];
  between?: Part[];
  over?: Part[];
}

function wolf(w: Wolf, look: Look): Figure {
  const { coat } = w;
  const size = w.su / w.high;
  const build: BeastBuild = { ...BUILD, ...w.build };
  build.speed /= size;
  return {
    name: w.name,
    high: w.high,
    size,
    rig: beastRig(build),
    parts: [
      shadow(-10, 290),
      ...(w.behind ?? []),
      {
        slot: 'tail',
        bone: 'tail',
        art: w.tail,
        bend: { bones: ['tail', 'tail1', 'tail2'], columns: 4, rows: 4, soft: 0.5, ...w.tailBend },
      },
      leg('leg-back-right', build.back[1], true, true, coat),
      leg('leg-front-right', build.front[1], true, false, coat),
      { slot: 'ear-right', bone: 'ear-right', art: w.ears[1] },
      {
        slot: 'torso',
        bone: 'torso',
        art: w.torso,
        bend: { kind: 'blob', bones: ['chest', 'torso', 'rump'], soft: 150, columns: 6, rows: 3 },
      },
      leg('leg-back-left', build.back[0], false, true, coat),
      leg('leg-front-left', build.front[0], false, false, coat),
      {
        slot: 'ruff',
        bone: 'neck',
        art: w.ruff,
        bend: { kind: 'blob', bones: ['chest', 'neck'], soft: 130, columns: 3, rows: 4 },
      },
      ...(w.between ?? []),
      { slot: 'jaw', bone: 'jaw', art: jaw(coat) },
      { slot: 'head', bone: 'head', art: head(coat) },
      wolfEye(look, w.scar),
      { slot: 'ear-left', bone: 'ear-left', art: w.ears[0] },
      ...(w.over ?? []),
    ],
    clips: beastClips(build),
  };
}

export function grayWolf(look: Look): Figure {
  const coat: Coat = {
    fur: look.skin('#7E8296'),
    dark: look.skin('#565A70'),
    pale: look.skin('#CFC9CC'),
    inner: '#A0707C',
  };
  return wolf(
    {
      name: 'gray-wolf',
      coat,
      high: 620,
      su: 630,
      torso: torso(coat),
      ruff: ruff(coat),
      ears: [furEar(false, coat), furEar(true, coat)],
      tail: bushyTail(coat),
      build: {
        bones: { bell: ['neck', -250, 236] },
        loose: { bell: { tip: [-250, 130], beat: 2.3, calm: 0.16, limit: 50 } },
        fallen: { bell: { x: -190, y: 96, rot: -74 } },
      },
      // the bell of the last sheep
      between: [
        {
          slot: 'collar',
          bone: 'neck',
          art: draw((a) =>
            a.form(
              brush(
                [
                  [-320, 300],
                  [-250, 232],
                  [-140, 240],
                ],
                26,
                0.8,
                0.8,
              ),
              '#A5483E',
              { w: 12, core: 8, rim: 0 },
            ),
          ),
        },
        {
          slot: 'bell',
          bone: 'bell',
          art: draw((a) => {
            a.form(
              curve([
                [-258, 230],
                [-296, 202],
                [-314, 130],
                [-250, 112],
                [-188, 132],
                [-206, 204],
                [-240, 232],
              ]),
              '#F0BE55',
              { w: 15, core: 14, rim: 8, inside: (a) => a.fill(oval(-282, 180, 9, 19, 10), '#fff', 0.9) },
            );
            a.form(oval(-250, 108, 16, 14), '#C98B35', { w: 11, core: 5, rim: 0 });
          }),
        },
      ],
    },
    look,
  );
}
