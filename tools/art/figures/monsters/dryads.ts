// The dryads. One has taken over the kitchen, the other keeps a light on for moths.
import { type Art, brush, curve, edge, INK, leaf, mix, oval, shadeOf, type Pt } from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import { keys, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';
import { uprightClips, uprightRig, type UprightBuild } from './acting-upright.ts';
import { draw, shadow, type Look } from './kit.ts';
import { hollowEyes } from './treants.ts';
import { pts, shape } from '../../kit/points.ts';

/**
 * W is about 22.5 units and THIN about 10.1, for both dryads. HIGH itself is the mage's height;
 * the fighter has her own of 676 and still takes her lines from here.
 */
const HIGH = 620,
  W = HIGH / 27.6,
  THIN = W * 0.45;

/** Large leaves laid like tiles, lowest first. */
function leaves(
  a: Art,
  list: readonly (readonly [x: number, y: number, tx: number, ty: number, wide: number])[],
  colours: readonly string[],
): void {
  // Each entry runs from the root x, y to the tip tx, ty. The bend is 0.12 of the sideways reach:
  // a leaf from 60 to 200 bends by 16.8, one from -40 to -190 by -18, so the two sides curve
  // opposite ways and a leaf that hangs straight stays straight.
  const shapes = list.map(([x, y, tx, ty, wide]) => leaf([x, y], [tx, ty], wide, (tx - x) * 0.12, 0.5));
  // Ink for the whole bunch before the first fill, so the heavy line is left just around the
  // outside.
  for (const p of shapes) a.ink(p, W);
  // Later leaves cover earlier ones, which is why the list has to start with the lowest. The first
  // has nothing below it to be parted from and gets no line of its own; the rest get a thin one.
  shapes.forEach((p, i) => {
    const [x, y, tx, ty] = list[i];
    // The colours repeat when the list is longer than they are. They must not be empty, since the
    // remainder by 0 gives no index.
    a.form(p, colours[i % colours.length], {
      w: i ? THIN : 0,
      core: 14,
      rim: 8,
      inside: (a) =>
        a.line(
          [
            [x, y],
            [(x + tx) / 2, (y + ty) / 2],
            [tx, ty],
          ],
          THIN * 0.9,
          INK,
          0.7,
          0,
          0.7,
        ),
    });
  });
}

/**
 * The 676 units become a finished height of 1350, a size of about 2, and the speed of 2550 becomes
 * about 1277 drawing units.
 */
export function dryadFighter(look: Look): Figure {
  const high = 676,
    size = 1350 / high;
  // The bark takes the look's skin first and is then mixed 0.56 of the way to its bleach. dark is
  // made from the result and not from the raw colour, so the far limbs stay a shade of the near
  // ones under another look.
  const bark = mix(look.skin('#A07E4E'), look.bleach, 0.56),
    dark = shadeOf(bark, 1.5),
    green = look.skin('#5F9A48'),
    deep = look.skin('#3F7447');
  // Joints for rig, clips and arms. The near forearm is bent upwards, from the elbow at 270 to the
  // hand at 350, because it holds the pin; the pin's bone hangs from near2 and goes where that
  // hand goes. The legs' 56 and -40 are repeated in the calls of foot(), and have to change
  // together with these.
  const build: UprightBuild = {
    hips: [10, 190],
    chest: [6, 300],
    head: [-10, 390],
    jaw: [-70, 380],
    near: [
      [80, 330],
      [170, 270],
      [214, 350],
      [226, 390],
    ],
    far: [
      [-70, 330],
      [-150, 264],
      [-196, 214],
      [-214, 190],
    ],
    legs: [
      [
        [56, 150],
        [40, 94],
        [56, 34],
      ],
      [
        [-40, 150],
        [-56, 94],
        [-40, 34],
      ],
    ],
    speed: 2550 / size,
    cycle: 0.42,
    stands: 0.44,
    lift: 60,
    lean: 9,
    roll: 6,
    swing: 12,
    bounce: 14,
    strike: { back: -30, through: 104, reach: 1.15, x: -120, y: -50 },
    shout: { near: -30, far: -110 },
    eyes: 'eyes',
    thick: 120,
    bones: { bun: ['head', 20, 510], skirt: ['hips', 10, 200], pin: ['near2', 222, 376] },
    loose: {
      bun: { tip: [20, 640], beat: 3, calm: 0.2, limit: 22 },
      skirt: { tip: [10, 70], beat: 2.6, calm: 0.24, limit: 16 },
      pin: { tip: [270, 560], beat: 6, calm: 0.4, limit: 10 },
    },
    fallen: { near: { rot: 96 }, pin: { rot: -64 } },
  };
  // Draws an arm along the build's joints, so moving a joint moves the art with it. The fist is
  // centred between hand and end: 214,350 and 226,390 give 220,370, within a few units of the
  // pin's bone at 222,376.
  const twig = (slot: 'near' | 'far'): Part => {
    const [shoulder, elbow, hand, end] = build[slot];
    const c = slot === 'far' ? dark : bark;
    const limb = brush([shoulder, elbow, hand], 84, 0.8, 0.9, 0.7);
    const fist = oval((hand[0] + end[0]) / 2, (hand[1] + end[1]) / 2, 54, 50, 20, 3);
    return {
      slot: `arm-${slot}`,
      bone: slot,
      bend: { bones: [slot, `${slot}1`, `${slot}2`], columns: 4, rows: 4, soft: 0.45 },
      art: draw((a) => {
        // Both outlines lie below both fills, so no line crosses the wrist.
        a.ink(limb, W);
        a.ink(fist, W);
        a.form(limb, c, { w: 0, core: 11, rim: 0 });
        a.form(fist, c, { w: 0, core: 10, rim: 0 });
        // Two cracks on the upper arm, at 0.35 and 0.7 of the way from shoulder to elbow. On the
        // near arm the first falls on 111.5, 309.
        for (const t of [0.35, 0.7]) {
          const x = shoulder[0] + (elbow[0] - shoulder[0]) * t,
            y = shoulder[1] + (elbow[1] - shoulder[1]) * t;
          a.line(pts('-4,16 6,2 4,-14', 1, x, y), 12, look.crack, 0.3, 0.3, 0.75);
        }
        // Two lines between the fingers. They are placed from end and not from the middle of the
        // fist, so they stay with the fingertips.
        for (const d of [-12, 8])
          a.line(
            [
              [end[0] - 34, end[1] + d],
              [end[0] - 8, end[1] + d + 3],
              [end[0] + 12, end[1] + d - 3],
            ],
            THIN,
            INK,
            0.7,
            0,
          );
      }),
    };
  };
  // The outline is drawn about x 0 and moved sideways only, so both feet stand at the same height.
  // The toes point left: at x 56 they reach -32.
  const foot = (slot: 'leg-near' | 'leg-far', x: number): Part => ({
    slot,
    bone: slot,
    bend: { bones: [`${slot}-top`, `${slot}-paw`], columns: 2, rows: 4, soft: 0.5 },
    art: draw((a) =>
      a.form(
        shape('-26,170 -24,70 -44,36 -84,24 -88,0 -40,8 -10,-5 16,6 52,-2 50,24 26,70 28,170', 1, x),
        slot === 'leg-far' ? dark : bark,
        { w: W, core: 10, rim: 0 },
      ),
    ),
  });
  // Back to front. The bun comes before the head, which hides the roots of its leaves, and the pin
  // before the near arm, whose fist then closes over the handle. For the eyes, bone is written
  // after the spread of hollowEyes, so 'head' wins over a bone that comes with it.
  return {
    name: 'dryad-fighter',
    high,
    size,
    rig: uprightRig(build),
    parts: [
      shadow(0, 170),
      twig('far'),
      foot('leg-far', -40),
      foot('leg-near', 56),
      {
        slot: 'body',
        bone: 'hips',
        bend: { bones: ['hips', 'chest'], columns: 2, rows: 4, soft: 0.8 },
        art: draw((a) => {
          // A dark base under the leaves, so that the chinks between them read as depth. It ends
          // at 190, below the top of the skirt, which covers the join.
          a.form(shape('-88,356 -76,270 -90,190 106,190 94,270 106,356 10,396'), deep, {
            w: W,
            core: 20,
            rim: 8,
          });
          leaves(
            a,
            [
              [64, 376, 92, 280, 76],
              [-46, 376, -74, 280, 76],
              [8, 380, 10, 262, 92],
            ],
            [green, green, mix(green, '#C7B85A', 0.25)],
          );
        }),
      },
      {
        slot: 'skirt',
        bone: 'skirt',
        bend: { bones: ['hips', 'skirt'], columns: 4, rows: 3, soft: 0.8 },
        art: draw((a) =>
          leaves(
            a,
            [
              [60, 250, 200, 70, 130],
              [-40, 250, -190, 74, 130],
              [40, 260, 118, 36, 140],
              [-20, 260, -106, 40, 140],
              [10, 270, 6, 26, 150],
            ],
            [deep, deep, green, green, mix(green, '#C7B85A', 0.25)],
          ),
        ),
      },
      // a stump that has sprouted, and tied it up
      {
        slot: 'bun',
        bone: 'bun',
        art: draw((a) =>
          leaves(
            a,
            [
              [40, 500, 150, 590, 62],
              [0, 500, -76, 604, 62],
              [30, 500, 92, 640, 66],
              [14, 500, 4, 650, 70],
            ],
            [deep, deep, green, mix(green, '#C7B85A', 0.25)],
          ),
        ),
      },
      {
        slot: 'head',
        bone: 'head',
        art: draw((a) =>
          a.form(
            shape(`
              -136,350 -152,430 -140,506 -148,552! -104,530 -66,566! -20,534 34,560! 66,528 112,542!
              104,470 116,400 96,340 -20,312`),
            bark,
            {
              w: W,
              core: 32,
              rim: 12,
              inside: (a) => {
                // The cracks keep to the right, the back of the head, and leave the left free for
                // the face.
                for (const line of [
                  [
                    [76, 520],
                    [64, 460],
                    [78, 400],
                  ],
                  [
                    [30, 540],
                    [26, 500],
                    [34, 476],
                  ],
                  [
                    [50, 400],
                    [44, 360],
                    [56, 336],
                  ],
                ] as Pt[][])
                  a.line(line, THIN, look.crack, 0, 0, 0.85);
              },
            },
          ),
        ),
      },
      {
        slot: 'mouth',
        bone: 'jaw',
        art: draw((a) =>
          a.form(
            shape('-124,356! -96,378 -72,368 -44,386 -14,370 24,372! -6,346 -44,356 -80,340'),
            '#33201F',
            { w: 7, core: 0, rim: 0 },
          ),
        ),
      },
      {
        ...hollowEyes(look, [
          [-102, 440, 33],
          [8, 440, 41],
        ]),
        bone: 'head',
      },
      // a twig for a nose, with one leaf that she is proud of
      {
        slot: 'nose',
        bone: 'head',
        art: draw((a) => {
          // The leaf goes first so that the end of the twig covers its stem.
          a.form(leaf([-128, 398], [-204, 424], 38, 5, 0.5), green, { w: W * 0.8, core: 6, rim: 5 });
          a.form(brush(pts('-50,412 -92,402 -140,396'), 30, 0.9, 0.5, 0.1), bark, {
            w: W * 0.8,
            core: 9,
            rim: 6,
          });
        }),
      },
      {
        slot: 'brow',
        bone: 'head',
        art: draw((a) =>
          a.form(
            shape('-156,480 -140,504 -96,494 -54,468 0,496 56,512 66,484 14,466 -50,438 -104,466', 1, 0, 14),
            deep,
            { w: W * 0.7, core: 9, rim: 6 },
          ),
        ),
      },
      // it has been in the family for generations, only not in hers
      {
        slot: 'pin',
        bone: 'pin',
        art: draw((a) => {
          // Gives three points on the pin's slanted axis, at distances measured from the grip at
          // 216,372, with x moving 0.3 for each 1 of height. From -84 to 400 that is 190.8,288,
          // then 263.4,530 and 336,772.
          const along = (from: number, to: number): Pt[] =>
            [from, (from + to) / 2, to].map((t) => [216 + t * 0.3, 372 + t] as Pt);
          // The handle is one stick through the whole length. The roll covers it from about 404 to
          // 690, which leaves a grip below and a knob above, in line with each other.
          a.form(brush(along(-84, 400), 40, 0.9, 0.9), '#A8714A', { w: W, core: 5, rim: 0 });
          const roll = shape('170,440! 240,690! 304,684 362,652! 298,404! 232,408');
          a.form(roll, '#F0CB94', {
            w: W,
            core: 18,
            rim: 10,
            inside: (a) => {
              for (const grain of ['226,470 246,560 268,640', '286,480 298,530 318,590'])
                a.line(pts(grain), THIN, '#A8714A', 0.2, 0.2);
            },
          });
        }),
      },
      twig('near'),
    ],
    clips: uprightClips(build),
  };
}

// ---------------------------------------------------------------- the mage

const MAGE: Rig = {
  bones: {
    shadow: ['root', 0, 0],
    robe: ['root', 10, 200],
    hem: ['robe', 20, 90],
    chest: ['robe', 0, 310],
    head: ['chest', -20, 430],
    tip: ['head', 90, 560],
    eyes: ['head', -80, 420],
    far: ['chest', -60, 330],
    staff: ['far', -196, 300],
    lamp: ['staff', -250, 560],
    near: ['chest', 80, 320],
    near1: ['near', 110, 230],
    'moth-fx1': ['lamp', -250, 470],
    'moth-fx2': ['lamp', -250, 470],
    'moth-fx3': ['lamp', -250, 470],
  },
  loose: {
    hem: { tip: [30, 0], beat: 1.7, calm: 0.2, limit: 26 },
    tip: { tip: [170, 500], beat: 2, calm: 0.16, limit: 44 },
    near1: { tip: [60, 170], beat: 2.4, calm: 0.3, limit: 30 },
    lamp: { tip: [-250, 440], beat: 1.6, calm: 0.1, limit: 50 },
  },
};

/**
 * speed enters only through stride, as speed * L. The mage has no walk cycle: the clips move robe,
 * arms and head, and each one adds the moths for the same length as its own.
 */
function mageClips(speed: number): Record<string, Clip> {
  // Builds the track for the one slot that holds both eyes. An empty mood is the resting art, and
  // the dash belongs to the mood.
  const lids = (...list: [number, string][]) => ({
    eyes: list.map(([t, mood]) => [t, `eyes${mood}`] as [number, string]),
  });
  /** Three moths, each on its own way round the light. */
  const moths = (t: number, length: number, far = 1): Pose => {
    const pose: Pose = {};
    // The rounds are whole numbers, so after length a moth is back where it started and a loop
    // shows no jump.
    for (const [i, rounds] of [1, 2, 1].entries()) {
      // The third moth flies the other way. The offset of 2.1 radians is about a third of a turn
      // and keeps the moths apart at the start.
      const a = (t / length) * rounds * Math.PI * 2 * (i === 2 ? -1 : 1) + i * 2.1;
      // The rings are 80, 94 and 108 wide and grow with far, while the small wobble of 12 does
      // not. The wings beat by narrowing the moth: sx runs between 0.2 and 1, so it never turns
      // inside out, and 16, 18 or 20 beats to the clip are whole numbers as well.
      pose[`moth-fx${i + 1}`] = {
        x: Math.cos(a) * (80 + i * 14) * far,
        y: Math.sin(a) * 54 * far + Math.sin(a * 3) * 12,
        sx: Math.cos((t / length) * Math.PI * 2 * (16 + i * 2)) * 0.4 + 0.6,
        rot: Math.sin(a) * 30,
      };
    }
    return pose;
  };
  const L = 1.5;
  // One spell in two forms. high lifts the staff and swings the near arm up to 110; otherwise the
  // staff is thrust forward and the near arm goes to -70. The held pose lies at 0.6 of the length
  // and must come after the key at 0.34, so length has to exceed about 0.57. The shortest in use,
  // 0.8, puts it at 0.48.
  const cast = (length: number, high: boolean): Clip => ({
    length,
    // The spell drives the moths outwards. Their ring is at 1 when the clip starts, at 2.1 halfway
    // and back at 1 at the end, and Math.max keeps it from shrinking below 1.
    pose: (t) =>
      sum(
        keys(
          [0, {}],
          [
            0.2,
            {
              robe: { x: 24, y: -14, rot: -5 },
              chest: { rot: -6 },
              head: { rot: -6 },
              far: { rot: high ? -16 : -36, x: 20 },
              near: { rot: 30 },
            },
            'out',
          ],
          [
            0.34,
            {
              robe: { x: -36, y: 14, rot: 7 },
              chest: { rot: 8 },
              head: { rot: 6 },
              far: high ? { rot: 8, x: -40, y: 70 } : { rot: 34, x: -30 },
              near: { rot: high ? 110 : -70 },
              near1: { rot: -20 },
            },
            'in',
          ],
          [
            length * 0.6,
            {
              robe: { x: -30, y: 12, rot: 5 },
              chest: { rot: 5 },
              far: high ? { rot: 10, x: -40, y: 78 } : { rot: 26, x: -24 },
              near: { rot: high ? 118 : -60 },
              near1: { rot: -20 },
            },
          ],
          [length, {}],
        )(t),
        moths(t, length, 1 + Math.max(0, Math.sin((t / length) * Math.PI)) * 1.1),
      ),
    swaps: lids([0, ''], [0.14, '-shut'], [0.3, '-wide'], [length * 0.6, '']),
  });
  // there was nobody in it
  const empty = (flat: number): Pose => ({
    robe: { y: -120, sx: 1.3, sy: flat },
    hem: { y: 40 },
    chest: { y: -70, x: 20 },
    head: { y: -90, x: -60, rot: 30 },
    tip: { rot: 30 },
    far: { x: -150, y: 30, rot: 0, sx: 1 / 1.3, sy: 1 / flat },
    staff: { y: 196 },
    near: { x: 90, y: -60, rot: 40 },
    shadow: { sx: 1.5 },
  });
  return {
    'action/idle/normal': {
      length: L,
      loop: true,
      stride: speed * L,
      // The parts work against each other to steady the light. When the robe rises by 8 the far
      // arm sinks by 6, so apart from the turning the staff travels 4 units where the robe travels
      // 16. The chest likewise takes back most of the robe's swing, 1.5 of 1.6.
      pose: (t) => {
        const a = wave(t, L),
          b = wave(t, L, 0.2);
        return sum(moths(t, L), {
          robe: { y: a * 8 + 6, rot: b * 1.6 + 2 },
          hem: { x: 8 + b * 8 },
          chest: { rot: -b * 1.5 },
          head: { rot: b * 3, y: a * 3 },
          far: { rot: b * 3, y: -a * 6 },
          near: { rot: -b * 5 },
        });
      },
      swaps: lids([0, ''], [1.1, '-shut'], [1.2, '']),
    },
    'action/move-forward': {
      length: L,
      loop: true,
      stride: speed * L,
      // Two bobs to one sway in each loop. The robe leans forward by 7 and the head turns back by
      // 6 to keep looking ahead, while the hem is pushed 30 to the right and trails behind.
      pose: (t) => {
        const a = wave(t, L, 0, 2),
          b = wave(t, L, 0.2);
        return sum(moths(t, L), {
          robe: { y: a * 10 + 8, rot: 7 + b * 2 },
          hem: { x: 30 + b * 10 },
          chest: { rot: 3 },
          head: { rot: -6 + b * 3 },
          far: { rot: -4 + b * 3 },
          near: { rot: 18 - b * 6 },
        });
      },
    },
    'attack/melee/normal-attack': cast(0.8, false),
    'attack/ranged/cast-low': cast(0.9, false),
    'attack/ranged/cast-high': cast(1.1, true),
    'battle/get-buff': cast(1.2, true),
    'defense/hit-by-normal': {
      length: 0.44,
      // The 0.44 given to the moths is the clip's length and has to change with it, or they would
      // not finish their rounds. The blow widens their ring to 1.4 throughout.
      pose: (t) =>
        sum(
          keys(
            [0, {}],
            [
              0.08,
              {
                robe: { x: 40, rot: -8 },
                chest: { rot: -9 },
                head: { rot: -14 },
                far: { rot: -10, y: 20 },
                near: { rot: 40 },
              },
              'out',
            ],
            [0.24, { robe: { x: 4, rot: 4 }, chest: { rot: 4 }, head: { rot: 5 } }],
            [0.44, {}],
          )(t),
          moths(t, 0.44, 1.4),
        ),
      swaps: lids([0, '-shut'], [0.26, '']),
    },
    'defense/hit-die': {
      length: 1,
      // The robe falls flat and the staff must not: it hangs from far, below the robe, so empty()
      // gives far the inverse scale. At flat 0.3 that is 1 / 0.3, about 3.33, and the product is 1
      // again. The eyes go to null at 0.24, before the robe lands at 0.31. The moths' ring grows
      // from 1 to 5, and each drifts up at its own rate.
      pose: (t) =>
        sum(
          keys(
            [0, {}],
            [
              0.08,
              { robe: { y: 16, sy: 1.06, sx: 0.95 }, head: { y: 16, rot: -8 }, near: { rot: -60 } },
              'out',
            ],
            [0.31, empty(0.3), 'in'],
            [0.42, empty(0.38), 'out'],
            [0.54, empty(0.3), 'in'],
            [1, empty(0.28)],
          )(t),
          // the moths are free to go
          moths(t, 1, 1 + t * 4),
          { 'moth-fx1': { y: t * 160 }, 'moth-fx2': { y: t * 220 }, 'moth-fx3': { y: t * 120 } },
        ),
      swaps: {
        eyes: [
          [0, 'eyes-wide'],
          [0.24, null],
        ],
      },
    },
  };
}

/**
 * The 620 units become a finished height of 1190, a size of about 1.92. Speed is divided by it for
 * the clips, which makes 2030 about 1058 drawing units.
 */
export function dryadMage(look: Look): Figure {
  const size = 1190 / HIGH;
  const green = look.skin('#5F7F62'),
    deep = look.skin('#456450'),
    pale = look.skin('#8FA06A'),
    bark = look.skin('#6E5748');
  // The ragged lower edge of the robe, from right to left. The robe's outline comes down the right
  // side and goes on up the left, so the other direction would make it cross itself.
  const hem = edge(pts('196,40 90,8 -40,6 -150,40'), 6, 26, { kind: 'lock', lean: 0.1, seed: 4, vary: 0.3 });
  const eyes = (mood: '' | 'shut' | 'wide') =>
    draw((a) => {
      // The eye nearer the front is the smaller one, 19 against 23, as the head is partly turned.
      for (const [x, r] of [
        [-118, 19],
        [-58, 23],
      ] as const) {
        // A shut eye is one curved stroke in the eye's colour, without glow or pupil; the continue
        // skips both.
        if (mood === 'shut') {
          a.line(
            [
              [x - r, 416],
              [x, 410],
              [x + r, 418],
            ],
            11,
            look.eye,
            0.3,
            0.3,
          );
          continue;
        }
        // Wide raises the width by 1.35 and the height factor from 0.72 to 1.2. For r 23 the eye
        // goes from 23 by 16.6 to 31 by 27.6. The pupil is drawn just for the open eye, so a
        // startled or casting mage has blank, shining ones.
        const k = mood === 'wide' ? 1.35 : 1;
        a.glow(x, 420, r * 2.2 * k, look.eye, 0.5);
        a.fill(oval(x, 420, r * k, r * (mood ? 1.2 : 0.72), x < -90 ? -16 : 14, 3), look.eye);
        if (!mood) a.fill(oval(x - 5, 420, 5, 9), INK);
      }
    });
  // The moths share one drawing at -250,470, the resting point of their bones in the lamp. What
  // parts them is the pose from moths(), and their place in the list of parts gives the depth: one
  // behind the lamp, one before it and one in front of everything.
  const moth = (slot: string): Part => ({
    slot,
    bone: slot,
    art: draw((a) => {
      // The wings mirror each other, 34 to either side of the bone, so the narrowing by sx folds
      // them evenly towards the body.
      const wings = [
        leaf([-250, 470], [-284, 498], 30, 4, 0.6, true),
        leaf([-250, 470], [-216, 498], 30, -4, 0.6, true),
      ];
      for (const wing of wings) a.ink(wing, 9);
      for (const wing of wings) a.fill(wing, '#F3E6C0');
      a.fill(oval(-250, 470, 6, 13), INK);
    }),
  });
  // The marked corner at 190,480 is the drooping end of the hood. It lies near the point that the
  // rig gives for the loose bone tip, so the end swings while the mouth on the left stays with the
  // head.
  const droop = shape(`
    -176,400 -186,470 -140,552 -50,600 50,596 130,550 190,480! 126,486 90,440 84,360 30,320
    -90,316 -150,340`);
  // Back to front. The staff precedes the far arm, so its fingers close over the wood, and the
  // eyes follow the hood, whose dark opening they shine in.
  return {
    name: 'dryad-mage',
    high: HIGH,
    size,
    rig: MAGE,
    parts: [
      shadow(10, 170),
      {
        slot: 'staff',
        bone: 'staff',
        art: draw((a) =>
          a.form(
            brush(pts('-170,20 -186,200 -196,400 -190,520 -220,592 -268,580 -262,550'), 32, 0.8, 0.6, 0.3),
            bark,
            { w: W, core: 7, rim: 6 },
          ),
        ),
      },
      moth('moth-fx1'),
      // the lamp from the doorstep
      {
        slot: 'lamp',
        bone: 'lamp',
        art: draw((a) => {
          // The glow is laid down before the lamp so that it spreads behind it. The glass comes
          // next, then roof and base over its ends, and the upright bar last.
          a.glow(-250, 478, 120, '#FFE08A', 0.55);
          a.line(pts('-250,560 -250,530'), 12, INK, 1, 1);
          a.form(shape('-290,440! -296,506! -250,520 -204,506! -210,440! -250,432'), '#FFDf8A', {
            w: W * 0.8,
            core: 10,
            rim: 0,
            inside: (a) => a.fill(oval(-250, 470, 20, 28), '#FFF8DC'),
          });
          a.form(shape('-304,500 -250,544 -196,500 -250,512'), '#5E6476', { w: W * 0.8, core: 6, rim: 4 });
          a.form(brush(pts('-296,438 -250,430 -204,438'), 22, 0.9, 0.9), '#5E6476', {
            w: W * 0.7,
            core: 5,
            rim: 0,
          });
          a.line(pts('-250,512 -250,440'), 7, INK, 1, 1);
        }),
      },
      moth('moth-fx2'),
      {
        slot: 'robe',
        bone: 'robe',
        bend: { bones: ['hem', 'robe', 'chest'], columns: 4, rows: 6, soft: 0.5 },
        art: draw((a) =>
          a.form(
            curve([
              [-70, 370],
              [40, 390],
              [110, 340],
              [140, 220],
              [180, 110],
              ...hem,
              [-136, 130],
              [-100, 240],
            ] as Pt[]),
            deep,
            {
              w: W,
              core: 34,
              rim: 12,
              inside: (a) => {
                // willow leaves hang in rows
                for (const [x, y] of pts(
                  '-60,290 20,300 84,280 -80,190 0,200 90,180 -100,100 -20,100 60,96 134,90',
                )) {
                  // Each leaf hangs 84 down from its point, and the rows are about 100 apart, so
                  // they nearly meet. Only the top row, above 250, keeps the plain green; the
                  // lower ones are mixed with the robe's colour and sink into it.
                  const p = leaf([x, y], [x + 8, y - 84], 34, 4, 0.5);
                  a.ink(p, 7, shadeOf(deep, 2));
                  a.fill(p, y > 250 ? green : mix(green, deep, 0.35));
                }
              },
            },
          ),
        ),
      },
      {
        slot: 'arm-far',
        bone: 'far',
        art: draw((a) => {
          // The sleeve goes first and the fingers over it, since they reach out of the cuff and
          // around the staff near x -196.
          a.form(shape('-40,360 -120,352 -176,322 -170,262 -110,262 -40,290'), green, {
            w: W,
            core: 14,
            rim: 8,
          });
          for (const d of [-18, 2, 22])
            a.form(
              brush(
                [
                  [-166, 296 + d],
                  [-196, 300 + d],
                  [-214, 292 + d],
                ],
                19,
                0.9,
                0.6,
              ),
              bark,
              { w: 9, core: 0, rim: 0 },
            );
        }),
      },
      {
        slot: 'hood',
        bone: 'head',
        bend: { bones: ['head', 'tip'], columns: 5, rows: 4, soft: 0.6 },
        art: draw((a) => {
          // a bellflower upside down, its mouth to the left
          a.form(droop, pale, {
            w: W,
            core: 30,
            rim: 12,
            inside: (a) => {
              // Creases that run down with the fall of the cloth and fade towards their lower ends
              // less than the outline does not need them to: they stop short of the dark opening.
              for (const line of [
                [
                  [-60, 604],
                  [-40, 550],
                  [-50, 500],
                ],
                [
                  [40, 600],
                  [52, 510],
                  [20, 440],
                ],
                [
                  [124, 556],
                  [104, 476],
                  [60, 390],
                ],
              ] as Pt[][])
                a.line(line, THIN, INK, 0.4, 0, 0.7);
            },
          });
          // The opening is painted over the hood, which has no hole in it. It reaches from -156 to
          // 10, enough for the eyes at -118 and -58.
          a.form(shape('-156,400 -146,466 -86,500 -18,484 10,420 -24,358 -96,344 -140,364'), '#2A2B36', {
            w: W * 0.7,
            core: 0,
            rim: 0,
          });
        }),
      },
      {
        slot: 'eyes',
        bone: 'eyes',
        art: eyes(''),
        more: { 'eyes-shut': eyes('shut'), 'eyes-wide': eyes('wide') },
      },
      {
        slot: 'arm-near',
        bone: 'near',
        bend: { bones: ['near', 'near1'], columns: 3, rows: 4, soft: 0.6 },
        art: draw((a) => {
          // Here the fingers go first. Their roots at 196 lie under the cuff, which is drawn after
          // them and ends at about 176 to 200. The tips spread more than the roots, by 28.6
          // against 22.
          for (const d of [-22, 0, 22])
            a.form(
              brush(
                [
                  [70 + d, 196],
                  [56 + d, 150],
                  [40 + d * 1.3, 116],
                ],
                21,
                0.9,
                0.5,
              ),
              bark,
              { w: 9, core: 0, rim: 0 },
            );
          a.form(shape('40,360 110,350 140,280 128,200 84,176 30,190 40,260'), green, {
            w: W,
            core: 16,
            rim: 8,
          });
        }),
      },
      moth('moth-fx3'),
    ],
    clips: mageClips(2030 / size),
  };
}
