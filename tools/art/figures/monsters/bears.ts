// The bears. They came for the pantry and stayed in it.
import {
  type Art,
  brush,
  curve,
  edge,
  INK,
  mix,
  moved,
  oval,
  shadeOf,
  type Poly,
  type Pt,
} from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import type { Pose } from '../../skeleton/motion.ts';
import { uprightClips, uprightRig, type UprightBuild } from './acting-upright.ts';
import { draw, fangs, shadow, type Look } from './kit.ts';
import { pts, shape } from '../../kit/points.ts';

/**
 * Both bears share this width, 600 / 27.6 or about 21.7 units, although mother is drawn 610 high.
 * The finished line grows with each bear's size.
 */
const W = 600 / 27.6,
  THIN = W * 0.45;

/** A bear carries its paws before it, elbows bent. */
const BENT = { elbow: 50, carry: { near: { rot: 8 }, near1: { rot: -30 }, far1: { rot: -44 } } };

/** Their trunks are as round as they are long: the hips turn all the way, for shoulders and head to reach the ground. */
const ON_ITS_BACK: Pose = {
  chest: { rot: -10 },
  head: { rot: -16 },
  near: { rot: -10 },
  far: { rot: -54 },
  far1: { rot: -34 },
  shadow: { x: 130, sx: 1.6 },
};

/**
 * The colours by depth: fur for the head and the near limbs, dark for the far limbs and far ear,
 * pale for muzzle and jaw. The bears fill it with values already passed through the look.
 */
interface Fur {
  fur: string;
  dark: string;
  pale: string;
}

/** A thick limb from joint to joint with a paw at its end. */
function arm(slot: 'near' | 'far', b: UprightBuild, wide: number, c: string, far = slot === 'far'): Part {
  // The four points are shoulder, elbow, hand and end. The limb runs through the first three, and
  // the paw sits halfway between the last two: mother's near hand 104,180 and end 76,130 put it at
  // 90,155, with radii 56 and 50 for a width of 100. Reading them from the build keeps the drawing
  // on the joints that the rig is made from.
  const [shoulder, elbow, hand, end] = b[slot];
  const limb = brush([shoulder, elbow, hand], wide, 0.95, 0.8, 0.25);
  const paw = oval((hand[0] + end[0]) / 2, (hand[1] + end[1]) / 2, wide * 0.56, wide * 0.5, 20, 3);
  return {
    slot: `arm-${slot}`,
    bone: slot,
    bend: { bones: [slot, `${slot}1`, `${slot}2`], columns: 4, rows: 8, soft: 0.4 },
    art: draw((a) => {
      // Lets the outline of the near arm vanish at the shoulder, so that the arm grows out of the
      // body. For mother, shoulder 366 and width 100, the strength is 0 at y 378 and 1 at 328. The
      // far arm lies behind the body and keeps its outline whole.
      const fade = far ? undefined : (_: number, y: number) => (shoulder[1] + wide * 0.12 - y) / (wide * 0.5);
      // Both outlines go down before either fill. The fills then cover the ink where limb and paw
      // overlap, and the two read as one shape; inking each with its own form would draw a line
      // across the wrist.
      a.ink(limb, W, INK, 1, fade);
      a.ink(paw, W);
      a.form(limb, c, { w: 0, core: 15, rim: 0, soft: 0 });
      a.form(paw, c, {
        w: 0,
        core: 13,
        rim: 0,
        soft: 0,
        // A copy of the paw moved down by about a third of the arm's width, so the shading stays
        // on the lower side.
        inside: (a) => a.fill(moved(paw, -wide * 0.1, -wide * 0.34), shadeOf(c, 0.6), 0.6),
      });
      // claws
      const angle = Math.atan2(end[1] - hand[1], end[0] - hand[0]);
      // Three claws fan out from the hand, 0.7 radians apart. With a width of 100 the middle one
      // runs from 62 to 92 units from the hand, while mother's near paw ends at roughly 80 to 85,
      // so the root is hidden in the paw's reach and the tip stands out.
      for (const d of [-0.7, 0, 0.7]) {
        const x = hand[0] + Math.cos(angle + d) * wide * 0.62,
          y = hand[1] + Math.sin(angle + d) * wide * 0.62;
        // The tip takes half of the spread angle, so the outer claws bend back towards the middle
        // one.
        a.form(
          brush(
            [
              [x, y],
              [x + Math.cos(angle + d * 0.5) * wide * 0.3, y + Math.sin(angle + d * 0.5) * wide * 0.3],
            ],
            wide * 0.2,
            0.9,
            0.2,
          ),
          '#EFE6D2',
          { w: 8, core: 0, rim: 0 },
        );
      }
    }),
  };
}

/**
 * A leg with its foot pointing left. Widths are multiples of h, half of wide, while the heights of
 * the foot are fixed and top moves just the upper end. For x 74 and wide 126 the toes reach -39.4
 * and the heel 139.5. On the near leg the outline fades in below the top: with top 200 it is 0 at
 * 180 and full at 136.
 */
function stump(slot: 'leg-near' | 'leg-far', x: number, wide: number, top: number, c: string): Part {
  const far = slot === 'leg-far',
    h = wide / 2;
  return {
    slot,
    bone: slot,
    bend: { bones: [`${slot}-top`, `${slot}-paw`], columns: 2, rows: 5, soft: 0.5 },
    art: draw((a) =>
      a.form(
        curve([
          [x - h, top],
          [x - h * 1.02, 90],
          [x - h * 1.1, 58],
          [x - h * 1.7, 42],
          [x - h * 1.8, 12],
          [x - h * 1.4, -4],
          [x + h * 0.8, -4],
          [x + h * 1.04, 24],
          [x + h, 100],
          [x + h * 1.04, top],
          [x, top + 34],
        ]),
        c,
        {
          w: W,
          core: 16,
          rim: 0,
          soft: 0,
          fade: far ? undefined : (_, y) => (top - 20 - y) / 44,
          inside: (a) => {
            // Two toe lines, placed in multiples of h so that they stay on the foot at another
            // width.
            for (const d of [1.36, 0.9])
              a.line(
                [
                  [x - h * d, -3],
                  [x - h * d - 2, 12],
                  [x - h * d + 6, 26],
                ],
                THIN,
                INK,
                0.6,
                0,
              );
          },
        },
      ),
    ),
  };
}

/**
 * x and y are the head's centre in the figure's coordinates. k scales the shape about that centre
 * but not the outline.
 */
interface Head {
  x: number;
  y: number;
  k: number;
  fur: Fur;
  look: Look;
  extra?: (a: Art) => void;
}
/** A bear's head around (x, y), looking left with a long muzzle. */
function head({ x, y, k, fur, look, extra }: Head): Part[] {
  // Takes points from the head's own units to the figure's and keeps the mark for a sharp corner.
  // For father, centre -96,486 and k 1.04, the snout at -206,-14 lands on -310.2, 471.4.
  const at = (points: readonly Pt[]): Pt[] =>
    points.map(([u, v, sharp]) => (sharp ? [x + u * k, y + v * k, 1] : [x + u * k, y + v * k]));
  // far decides slot, colour and rim together. The far ear is returned first, so the head covers
  // its root; the near one is returned last and lies over the head.
  const ear = (u: number, v: number, r: number, far: boolean): Part => ({
    slot: far ? 'ear-right' : 'ear-left',
    bone: 'head',
    art: draw((a) =>
      a.form(oval(x + u * k, y + v * k, r * k, r * k * 0.96, 0, 3), far ? fur.dark : fur.fur, {
        w: W,
        core: 9,
        rim: far ? 0 : 6,
        inside: (a) =>
          a.fill(
            oval(x + (u - 4) * k, y + (v - 8) * k, r * k * 0.5, r * k * 0.5),
            far ? shadeOf(fur.dark) : '#A8736C',
          ),
      }),
    ),
  });
  // The tufts at the back of the jaw, made in the head's own units so that at() scales them with
  // the rest. They run from 96,40 downwards and fit between the last and first of the other
  // outline points.
  const cheek = edge(pts('96,40 104,-30 60,-96 -10,-112'), 4, 20, { kind: 'fur', lean: 0.16, seed: 8 });
  // One eye in three states. The bears' builds name the slot 'eye', and its variants are filed
  // below as 'eye-shut' and 'eye-wide'.
  const eye = (mood: '' | '-shut' | '-wide') =>
    draw((a) => {
      const ex = x - 76 * k,
        ey = y + 22 * k;
      if (mood === '-shut')
        a.line(
          [
            [ex - 24 * k, ey + 4],
            [ex, ey - 12 * k],
            [ex + 26 * k, ey + 2],
          ],
          16,
          INK,
          0.3,
          0.3,
        );
      else {
        // The shut case has been dealt with, so a non-empty mood here means wide. The white grows
        // from 20 to 27 while the pupil keeps its width, 20 * 0.42 = 8.4 against 27 * 0.3 = 8.1:
        // fright shows as more white.
        const r = (mood ? 27 : 20) * k;
        a.form(oval(ex, ey, r, r, 0, 2), look.eye, {
          w: 9,
          core: 0,
          rim: 0,
          inside: (a) =>
            a.fill(oval(ex - r * 0.3, ey, r * (mood ? 0.3 : 0.42), r * (mood ? 0.34 : 0.56)), INK),
        });
      }
      // The brow rises by 34 in fright and drops by 2 when the eye shuts. The end away from the
      // snout takes 1.2 times that, 40.8 against 34, so the brow tilts as it goes up.
      const lift = mood === '-wide' ? 34 : mood === '-shut' ? -2 : 0;
      a.line(
        at([
          [-116, 26 + lift],
          [-82, 54 + lift],
          [-30, 62 + lift * 1.2],
        ]),
        24,
        INK,
        0.35,
        0.35,
      );
    });
  // The order is back to front. The jaw comes before the head so that the muzzle hides its hinge,
  // and the eye follows the head it lies on.
  return [
    ear(-58, 100, 34, true),
    {
      slot: 'jaw',
      bone: 'jaw',
      art: draw((a) => {
        a.form(curve(at(pts('-40,-60 -110,-66 -176,-62 -184,-84 -150,-112 -80,-120 -20,-100'))), fur.pale, {
          w: W,
          core: 11,
          rim: 0,
          inside: (a) => a.fill(curve(at(pts('-170,-62 -110,-74 -40,-66 -30,-20 -180,-20'))), '#7A3342'),
        });
        // This fang stands up from the jaw, and the one in the head has a negative length and
        // hangs down. At rest the lower one is behind the muzzle, and it shows when the jaw drops.
        fangs(a, [[x - 152 * k, y - 70 * k, 24 * k]], 8);
      }),
    },
    {
      slot: 'head',
      bone: 'head',
      art: draw((a) => {
        // One closed outline, so the order matters: the cheek tufts down the back, then along the
        // lower side of the muzzle to the snout, and back over forehead and crown to where the
        // cheek began.
        a.form(
          curve(
            at([
              ...cheek,
              [-70, -76],
              [-150, -70],
              [-196, -50],
              [-206, -14],
              [-180, 14],
              [-128, 30],
              [-110, 70],
              [-50, 106],
              [30, 106],
              [80, 76],
            ] as Pt[]),
          ),
          fur.fur,
          {
            w: W,
            core: 20,
            rim: 11,
            // The pale muzzle is drawn out to -230, past the snout at -206, so that no dark fur is
            // left along the front.
            inside: (a) =>
              a.fill(curve(at(pts('-230,26 -160,18 -112,-2 -84,-44 -90,-100 -230,-100'))), fur.pale),
          },
        );
        a.form(curve(at(pts('-222,0 -212,26 -176,30 -160,8 -190,-16'))), '#3A2E3A', {
          w: 8,
          core: 0,
          rim: 0,
          inside: (a) => a.fill(oval(x - 198 * k, y + 16 * k, 9 * k, 5 * k), '#fff', 0.8),
        });
        fangs(a, [[x - 138 * k, y - 66 * k, -30 * k]], 8);
        // Runs last, so whatever it draws lies on top of fur, nose and fang.
        extra?.(a);
      }),
    },
    { slot: 'eye', bone: 'head', art: eye(''), more: { 'eye-shut': eye('-shut'), 'eye-wide': eye('-wide') } },
    ear(44, 104, 40, false),
  ];
}

// ---------------------------------------------------------------- mother

export function mommyBear(look: Look): Figure {
  // The 610 units become a finished height of 660, a size of about 1.08. Speed is divided by size,
  // which makes 1000 about 924 drawing units.
  const high = 610,
    size = 660 / high;
  const fur: Fur = { fur: look.skin('#87695A'), dark: look.skin('#5F4A47'), pale: look.skin('#D2B79C') };
  // The joints for rig, clips and arms alike. The legs are the exception: stump() gets its x of 74
  // and -64 by hand, and these have to follow the hips and feet given here. In fallen, the head
  // written after the spread replaces the whole head entry of ON_ITS_BACK, rotation included, and
  // does not add to it.
  const build: UprightBuild = {
    hips: [0, 170],
    chest: [-6, 300],
    head: [-40, 420],
    jaw: [-60, 400],
    near: [
      [92, 366],
      [150, 270],
      [104, 180],
      [76, 130],
    ],
    far: [
      [-130, 350],
      [-196, 280],
      [-210, 200],
      [-214, 150],
    ],
    legs: [
      [
        [74, 170],
        [58, 104],
        [74, 40],
      ],
      [
        [-64, 170],
        [-84, 104],
        [-64, 40],
      ],
    ],
    speed: 1000 / size,
    cycle: 0.5,
    roll: 8,
    swing: 26,
    ...BENT,
    lean: 6,
    strike: { arm: 'far', back: -84, through: -62, reach: 1.36 },
    eyes: 'eye',
    fallen: {
      ...ON_ITS_BACK,
      hips: { x: -60, y: 30, rot: -96 },
      head: { x: 64, y: -10, rot: -8 },
      bow: { x: -130, rot: -30 },
    },
    bones: { bow: ['hips', 196, 250], hem: ['hips', -60, 230] },
    loose: {
      bow: { tip: [260, 190], beat: 3.2, calm: 0.2, limit: 40 },
      hem: { tip: [-80, 90], beat: 2.6, calm: 0.3, limit: 18 },
    },
  };
  const cloth = '#EFE3CC',
    trim = '#C9574B';
  // The apron's scalloped lower edge, made from right to left, because the outline comes down the
  // right side and has to continue from there.
  const frill = edge(pts('84,120 -40,78 -160,84 -238,120'), 6, 26, { kind: 'scallop', seed: 5, vary: 0.2 });
  return {
    name: 'mommy-bear',
    high,
    size,
    rig: uprightRig(build),
    parts: [
      shadow(0, 210),
      arm('far', build, 92, fur.dark),
      {
        slot: 'bow',
        bone: 'bow',
        art: draw((a) => {
          const ends = [
            brush(pts('200,252 250,200 270,130'), 44, 0.5, 1, 0.9),
            brush(pts('200,252 226,190 220,120'), 40, 0.5, 1, 0.9),
          ];
          const loops = [
            shape('196,256 250,320 312,322 316,270 256,244'),
            shape('200,250 268,250 318,222 300,182 236,206'),
          ];
          // Ink under the whole bow first, then the fills over it, so the heavy line stays on the
          // outside. The loops get a thin line of their own to part them from the tails and each
          // other, and the knot goes on last to cover where they meet.
          for (const p of [...ends, ...loops]) a.ink(p, W);
          for (const p of ends) a.form(p, shadeOf(cloth, 0.6), { w: 0, core: 8, rim: 0 });
          for (const p of loops) a.form(p, cloth, { w: THIN, core: 10, rim: 7 });
          a.form(oval(204, 252, 26, 28), trim, { w: W * 0.6, core: 7, rim: 0 });
        }),
      },
      stump('leg-far', -64, 118, 190, fur.dark),
      stump('leg-near', 74, 126, 200, fur.fur),
      {
        slot: 'body',
        bone: 'hips',
        bend: { bones: ['hips', 'chest', 'head'], columns: 4, rows: 5, soft: 0.5 },
        art: draw((a) =>
          a.form(
            shape(`
              -150,110 -200,200 -190,300 -150,390 -70,450 40,456 124,410 186,310 204,196 164,104 40,76
              -80,80`),
            fur.fur,
            { w: W, core: 38, rim: 0, soft: 0 },
          ),
        ),
      },
      // the apron is clean; she washed it in the brook this morning
      {
        slot: 'apron',
        bone: 'hips',
        bend: { bones: ['hem', 'hips', 'chest'], columns: 4, rows: 5, soft: 0.5 },
        art: draw((a) => {
          // The bib goes first and reaches down to about 258. The skirt, whose top lies at 262 to
          // 276, covers its lower edge, and the waistband hides the seam between them.
          a.form(shape('-172,372! -40,388! -30,268! -200,258!'), cloth, { w: W * 0.8, core: 14, rim: 0 });
          a.form(
            curve([[-212, 262, 1], [-60, 276], [76, 268, 1], ...frill.slice(1), [-236, 180]] as Pt[]),
            cloth,
            {
              w: W,
              core: 22,
              rim: 9,
              pattern: (a) => {
                for (const [x, y] of pts('-180,216 -120,160 -60,224 0,170 44,228 -196,136 -50,118'))
                  a.fill(oval(x, y, 13, 12), trim);
              },
            },
          );
          a.form(brush(pts('-214,262 -60,276 200,254'), 34, 0.9, 0.8), trim, { w: W * 0.7, core: 7, rim: 5 });
          a.form(brush(pts('-60,384 10,430 60,440'), 24, 0.9, 0.8), trim, { w: W * 0.6, core: 5, rim: 0 });
        }),
      },
      ...head({ x: -50, y: 470, k: 1, fur, look }),
      arm('near', build, 100, fur.fur),
    ],
    clips: uprightClips(build),
  };
}

// ---------------------------------------------------------------- father

export function daddyBear(look: Look): Figure {
  // Father is drawn in nearly the same units as mother, 600 against 610, but finished at 1190
  // against 660. His size is about 1.98, and 1810 comes to about 913 drawing units, so the two
  // take similar numbers in their builds.
  const high = 600,
    size = 1190 / high;
  const fur: Fur = { fur: look.skin('#5C4A4C'), dark: look.skin('#3F3540'), pale: look.skin('#A98F80') };
  const build: UprightBuild = {
    hips: [10, 170],
    chest: [10, 320],
    head: [-70, 440],
    jaw: [-110, 420],
    near: [
      [150, 380],
      [226, 276],
      [196, 170],
      [180, 110],
    ],
    far: [
      [-170, 370],
      [-240, 290],
      [-262, 190],
      [-270, 130],
    ],
    legs: [
      [
        [96, 150],
        [82, 96],
        [96, 40],
      ],
      [
        [-80, 150],
        [-98, 96],
        [-80, 40],
      ],
    ],
    speed: 1810 / size,
    cycle: 0.52,
    roll: 9,
    swing: 20,
    ...BENT,
    lean: 4,
    lift: 44,
    strike: { arm: 'far', back: -84, through: -58, reach: 1.34 },
    eyes: 'eye',
    fallen: { ...ON_ITS_BACK, hips: { x: -60, y: 74, rot: -92 }, head: { x: 164, y: -30, rot: -6 } },
    bones: { honey: ['hips', -60, 360] },
    loose: { honey: { tip: [-60, 250], beat: 1.8, calm: 0.3, limit: 14 } },
  };
  const wood = '#A8703F',
    iron = '#6E7282',
    honey = '#F2B33D';
  // The four marked corners are the ends of the rims. Between them the sides bulge, from -206 to
  // -246 on the left and from 212 to 254 on the right.
  const barrel: Poly = shape(`
    -206,372! -244,300 -246,200 -206,112! -80,86 90,86 212,112! 254,204 252,304 212,372!
    100,344 -90,344`);
  const clips = uprightClips(build);
  return {
    name: 'daddy-bear',
    high,
    size,
    rig: uprightRig(build),
    parts: [
      shadow(0, 260),
      arm('far', build, 108, fur.dark),
      stump('leg-far', -80, 132, 160, fur.dark),
      stump('leg-near', 96, 140, 170, fur.fur),
      {
        slot: 'body',
        bone: 'chest',
        bend: { bones: ['hips', 'chest', 'head'], columns: 4, rows: 4, soft: 0.5 },
        art: draw((a) => {
          // Fur tufts are made just for the back and shoulders. The remaining outline drops to
          // 220, well inside the barrel, which is drawn later and covers it.
          const back = edge(pts('-130,452 0,520 130,480 214,380'), 4, 24, {
            kind: 'fur',
            lean: 0.1,
            seed: 3,
          });
          a.form(curve([...back, [220, 260], [0, 220], [-220, 260], [-210, 370]] as Pt[]), fur.fur, {
            w: W,
            core: 36,
            rim: 0,
          });
        }),
      },
      // he got in for the honey and has not got out
      {
        slot: 'barrel',
        bone: 'hips',
        art: draw((a) => {
          // The straps start at 330, below the barrel's upper edge, and are drawn before it, so
          // they seem to come out from inside.
          for (const strap of [
            [
              [-150, 330],
              [-120, 420],
              [-70, 470],
            ],
            [
              [120, 330],
              [110, 430],
              [60, 480],
            ],
          ] as Pt[][])
            a.form(brush(strap, 30, 0.9, 0.9), '#C9574B', { w: W * 0.7, core: 6, rim: 0 });
          a.form(barrel, wood, {
            w: W,
            core: 40,
            rim: 14,
            pattern: (a) => {
              // The stave lines bend outwards by k * 26 at mid-height to follow the bulge. The one
              // at -150 reaches -181.2 and the one at 140 reaches 168.6.
              for (const [x, k] of [
                [-150, -1.2],
                [-60, -0.5],
                [40, 0.3],
                [140, 1.1],
              ])
                a.line(
                  [
                    [x, 380],
                    [x + k * 26, 230],
                    [x, 80],
                  ],
                  THIN,
                  INK,
                  0.8,
                  0.8,
                );
            },
            inside: (a) => {
              // The same hoop twice, moved up by y. It is drawn 300 to either side, wider than the
              // barrel's 254, so it meets both edges, and it sags in the middle to make the barrel
              // look round. The ink goes below the iron, the rivets on top.
              for (const y of [286, 166]) {
                const band = shape('-300,12 0,-14 300,12 300,-14 0,-40 -300,-14', 1, 0, y);
                a.ink(band, 8);
                a.fill(band, iron);
                a.fill(oval(-190, y, 10, 9), mix(iron, '#FFFFFF', 0.5));
                a.fill(oval(120, y - 14, 10, 9), mix(iron, '#FFFFFF', 0.5));
              }
            },
          });
        }),
      },
      {
        slot: 'honey',
        bone: 'honey',
        bend: { bones: ['hips', 'honey'], columns: 4, rows: 3, soft: 0.9 },
        art: draw((a) =>
          a.form(
            shape(`
              -214,378 -90,352 90,350 216,376 206,330 150,322 136,270 112,272 96,318 20,310 -10,318
              -20,236 -44,212 -68,236 -72,312 -130,322 -140,286 -164,286 -176,330`),
            honey,
            { w: W * 0.8, core: 10, rim: 8, inside: (a) => a.fill(oval(-52, 262, 7, 20), '#fff', 0.9) },
          ),
        ),
      },
      ...head({ x: -96, y: 486, k: 1.04, fur, look }),
      arm('near', build, 116, fur.fur),
    ],
    clips,
  };
}
