// The Hinged Wolf: far too much wolf for his waistcoat, and brass where others have joints.
import { type Art, brush, curve, edge, INK, oval, shadeOf, type Pt } from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import { keys, type Clip } from '../../skeleton/motion.ts';
import { uprightClips, uprightRig, type UprightBuild } from './acting-upright.ts';
import { hinge } from './hinge.ts';
import { draw, placed, shadow, type Look } from './kit.ts';
import { bushyTail, furEar, head, jaw, leg, type Coat } from './wolves.ts';
import { pts, shape } from '../../kit/points.ts';

/**
 * Contour width in drawing units: 690 / 27.6 gives 25, and THIN is 45 percent of that, 11.25. HIGH
 * also divides the 1390 in werewolf(), so changing it moves both the line weight and the figure's
 * scale.
 */
const HIGH = 690,
  W = HIGH / 27.6,
  THIN = W * 0.45;
/** The wolf's head sits here on these shoulders. */
const HEAD = [140, 150, 0.94] as const;
/**
 * Turns a point in the wolves' head coordinates into this figure's: at(-200, 400) is [-200 * 0.94
 * + 140, 400 * 0.94 + 150], or [-48, 526]. Head bones go through here and head art through worn,
 * both reading HEAD, so pivots and drawings stay together when HEAD changes.
 */
const at = (x: number, y: number): [number, number] => [x * HEAD[2] + HEAD[0], y * HEAD[2] + HEAD[1]];
/**
 * Head, jaw, ears and eye are drawn in wolf coordinates and must pass through here once; a piece
 * left out would sit at the wolf's head height, not on these shoulders.
 */
const worn = (art: Art): Art => placed(art, ...HEAD);

/**
 * Joints in drawing units, with y upward and the face toward negative x. Near and far list
 * shoulder, elbow, hand and finger end, the order longArm unpacks. The speed is filled in by
 * werewolf(), which works on a copy; the elbow hinges read their points straight from here.
 */
const BUILD: UprightBuild = {
  hips: [40, 236],
  chest: [30, 360],
  head: at(-200, 400),
  jaw: at(-280, 336),
  near: [
    [226, 490],
    [336, 350],
    [296, 196],
    [270, 120],
  ],
  far: [
    [-190, 450],
    [-306, 320],
    [-326, 186],
    [-336, 114],
  ],
  legs: [
    [
      [136, 245],
      [154, 116],
      [136, 38],
    ],
    [
      [-54, 245],
      [-36, 116],
      [-54, 38],
    ],
  ],
  speed: 0,
  cycle: 0.4,
  stands: 0.42,
  lift: 80,
  lean: 12,
  roll: 4,
  swing: 34,
  bounce: 18,
  strike: { arm: 'far', back: -160, through: -58, reach: 1.2 },
  eyes: 'eye',
  thick: 200,
  stays: true,
  bones: {
    'ear-left': ['head', ...at(-222, 452)],
    'ear-right': ['head', ...at(-330, 456)],
    tail: ['hips', 150, 270],
    tail1: ['tail', 220, 250],
    button: ['chest', -150, 316],
    skirts: ['hips', 150, 260],
  },
  loose: {
    'ear-left': { tip: at(-222, 560), beat: 4.5, calm: 0.28, limit: 30 },
    'ear-right': { tip: at(-330, 560), beat: 5, calm: 0.28, limit: 30 },
    tail: { tip: [220, 250], beat: 3, calm: 0.3, limit: 34 },
    tail1: { tip: [280, 180], beat: 2.4, calm: 0.3, limit: 34 },
    button: { tip: [-150, 250], beat: 2, calm: 0.12, limit: 70 },
    skirts: { tip: [190, 130], beat: 2.2, calm: 0.2, limit: 40 },
  },
  // on its face, full length
  fallen: {
    hips: { x: 60, y: -36, rot: 80, sx: 0.76 },
    chest: { rot: 12 },
    head: { rot: -88, x: -40, y: 80, sy: 1.26 },
    jaw: { rot: 6 },
    'ear-left': { rot: -40 },
    near: { rot: -64 },
    near1: { rot: -30 },
    far: { rot: -166 },
    'leg-near': { x: 330, y: 60, rot: -50 },
    'leg-far': { x: 340, y: 0, rot: -40 },
    tail: { rot: -20 },
    button: { rot: -70, y: -20 },
    shadow: { x: -70, sx: 1.6 },
  },
};

/**
 * Sideways offsets of the three fingers from the middle of the hand. Fingers and claws both read
 * this list by index, so they stay paired.
 */
const FINGERS = [-44, -2, 40];

/**
 * Builds one arm from four joints of the build. The outlines are all inked first and the coloured
 * forms follow with w: 0, covering the ink where pieces overlap, so upper arm, forearm and fingers
 * read as one silhouette. Giving a form its own width would draw a seam across the joint.
 */
function longArm(slot: 'near' | 'far', b: UprightBuild, coat: Coat): Art {
  const far = slot === 'far';
  const [shoulder, elbow, hand, end] = b[slot];
  const c = far ? coat.dark : coat.fur;
  const upper = brush([shoulder, elbow], 172, 1, 0.62, 0.25);
  // The furred edge goes over the elbow and down the outer side to the hand; the three joined
  // points cross the wrist and climb back, closing the outline. Reversing either run would make
  // the shape cross itself.
  const lower = curve(
    edge(
      [
        [elbow[0] - 50, elbow[1] + 30],
        [elbow[0] - 10, elbow[1] + 50],
        [elbow[0] + 66, elbow[1] - 10],
        [hand[0] + 76, hand[1] + 20],
      ],
      3,
      20,
      { kind: 'fur', lean: 0.14, seed: 5 },
    ).concat([
      [hand[0] + 50, hand[1] - 20],
      [hand[0] - 62, hand[1] - 6],
      [elbow[0] - 76, elbow[1] - 60],
    ]),
  );
  // Fingers fan out from 0.7 of their offset at the hand to 1.15 at the tip. For the near arm and
  // offset 40 that runs from x 324 to x 316, while the hand itself drifts from 296 to 270. The
  // raised tip, 8 units here and 0.4 for offset -2, leaves the outer fingers shorter.
  const fingers = FINGERS.map((d) =>
    brush(
      [
        [hand[0] + d * 0.7, hand[1] + 6],
        [hand[0] + d - 8, (hand[1] + end[1]) / 2],
        [end[0] + d * 1.15, end[1] + Math.abs(d) * 0.2],
      ],
      50,
      0.9,
      0.7,
    ),
  );
  return draw((a) => {
    a.ink(upper, W);
    // The forearm is inked and coloured after the fingers, so it hides their blunt roots.
    for (const finger of fingers) a.ink(finger, W * 0.9);
    a.ink(lower, W);
    a.form(upper, c, { w: 0, core: 22, rim: far ? 0 : 12, soft: 0 });
    for (const finger of fingers) a.form(finger, far ? c : coat.dark, { w: 0, core: 7, rim: 0 });
    a.form(lower, c, { w: 0, core: 16, rim: 0, soft: 0 });
    // Claws come after the forms, with an outline of their own. The loop needs only the index,
    // since the offset comes from FINGERS and not from the finished finger outline.
    fingers.forEach((_, i) => {
      const d = FINGERS[i];
      a.form(
        curve([
          [end[0] + d * 1.15 - 14, end[1] + 6],
          [end[0] + d * 1.25 - 12, end[1] - 46, 1],
          [end[0] + d * 1.15 + 13, end[1] + 4],
        ]),
        '#EFE6D2',
        { w: 9, core: 5, rim: 0 },
      );
    });
    // the cuff is all that is left of the sleeve
    const cuff = brush(
      [
        [hand[0] - 62, hand[1] + 16],
        [hand[0] + 4, hand[1] + 6],
        [hand[0] + 70, hand[1] + 22],
      ],
      30,
      0.9,
      0.9,
    );
    a.form(cuff, far ? '#B9AE9C' : '#EFE6D2', { w: W * 0.7, core: 8, rim: 0 });
  });
}

/** No pupil: there is a fire behind it, and it leaks out at the corner. */
function burningEye(): Part {
  // The brow is part of each eye drawing, so it can move with the mood: lift shifts the whole
  // stroke up, 16 for the wide eye and -6 for the shut one.
  const brow = (a: Art, lift: number) =>
    a.line(pts('-400,410 -350,442 -270,462', 1, 0, lift), 26, INK, 0.4, 0.3);
  // The flame is written around 0,0 and then moved to -334, 414, so size grows it about its own
  // middle: at 1.3 the left corner goes from -54 to about -70 from that centre.
  const burning = (size: number, lift: number) =>
    worn(
      draw((a) => {
        // The glow goes down first, so the flame and its pale core stay crisp on top of it.
        a.glow(-330, 420, 96 * size, '#FF6A22', 0.8, 70 * size);
        a.form(shape('-54,0! -6,26 44,34 104,74! 80,26! 104,24! 44,-20 -6,-32', size, -334, 414), '#FF7A26', {
          w: 8,
          core: 0,
          rim: 0,
          soft: 0,
        });
        a.fill(shape('-40,-2! 0,16 48,18! 24,-14 -8,-20', size, -334, 414), '#FFF3A0');
        brow(a, lift);
      }),
    );
  // Still in plain wolf coordinates here; worn is applied where it is listed under more, unlike
  // burning, which wraps itself.
  const shut = draw((a) => {
    a.line(pts('-380,410 -338,396 -290,414'), 15, '#FF7A26', 0.3, 0.3);
    brow(a, -6);
  });
  // The keys under more are the names that lids() spells out for the clips, and slot is the name
  // given as eyes in BUILD. Rename them together.
  return {
    slot: 'eye',
    bone: 'head',
    art: burning(1, 0),
    more: { 'eye-shut': worn(shut), 'eye-wide': burning(1.3, 16) },
  };
}

/**
 * Assembles the figure: a build with its speed set feeds the rig and the stock clips alike, the
 * wolves' head and legs are borrowed with this coat, and four clips of its own are added.
 */
export function werewolf(look: Look): Figure {
  // Scale from drawing units to the final height: 1390 / 690 is about 2.01.
  const size = 1390 / HIGH;
  const coat: Coat = {
    fur: look.skin('#7A6E8C'),
    dark: look.skin('#51475F'),
    pale: look.skin('#D6CCD2'),
    inner: '#A0707C',
  };
  const cloth = '#A8384A',
    lining = '#B98A4A';
  // Speed is divided by the scale because the build is in drawing units: 3170 / 2.01 is about
  // 1574. The spread makes a new object, so the shared BUILD keeps its own speed however often
  // this runs.
  const build: UprightBuild = { ...BUILD, speed: 3170 / size };
  // Runs from the chest side across the shoulders to the back. The body outline carries on from
  // its last point, so the direction matters.
  const mane = edge(pts('-230,520 -110,600 50,636 210,590 290,470'), 6, 44, {
    kind: 'fur',
    lean: 0.1,
    seed: 4,
  });
  // The slot name doubles as the bone name: near bends over near, near1 and near2, that is
  // shoulder, elbow and hand.
  const arm = (slot: 'near' | 'far'): Part => ({
    slot: `arm-${slot}`,
    bone: slot,
    bend: { bones: [slot, `${slot}1`, `${slot}2`], columns: 3, rows: 7, soft: 0.45 },
    art: longArm(slot, build, coat),
  });
  // Both legs use the wolves' hind leg outline. The offsets 130 and -60 each lie 6 units left of
  // the hip joints at 136 and -54 in BUILD; move a hip and its offset has to follow.
  const legs = {
    near: leg('leg-near', 130, false, true, coat),
    far: leg('leg-far', -60, true, true, coat),
  };
  const clips = uprightClips(build);
  // Turns short moods into art names for the eye slot: [0.29, '-shut'] becomes [0.29, 'eye-shut'].
  const lids = (...list: [number, string][]) => ({
    eye: list.map(([t, mood]) => [t, `eye${mood}`] as [number, string]),
  });
  // Rocks back until 0.17, lunges toward negative x with the jaw at 36 degrees by 0.27, and snaps
  // it to -2 at 0.34. The head then shakes from -14 to 8 before everything settles. The far foot
  // stays near -150 through the grip so the body has something to lean over. First and last keys
  // are the rest pose, and the last key time equals the length, so the clip leaves no offset
  // behind.
  const bite: Clip = {
    length: 0.82,
    pose: keys(
      [0, {}],
      [
        0.17,
        {
          hips: { x: 50, y: -50, rot: 4 },
          chest: { rot: -4 },
          head: { rot: -8 },
          near: { rot: 40 },
          far: { rot: 30 },
          'ear-left': { rot: -30 },
        },
        'out',
      ],
      // both hands hold, then the teeth
      [
        0.27,
        {
          hips: { x: -96, y: 0, rot: 10 },
          chest: { rot: 12 },
          head: { rot: -22, x: -20 },
          jaw: { rot: 36 },
          near: { rot: -70, sx: 1.1, sy: 1.1 },
          far: { rot: -74, sx: 1.2, sy: 1.2 },
          'leg-far': { x: -150 },
          'leg-near': { rot: 20 },
        },
        'in',
      ],
      [
        0.34,
        {
          hips: { x: -110, y: -30, rot: 12 },
          chest: { rot: 20 },
          head: { rot: 8, x: -24 },
          jaw: { rot: -2 },
          near: { rot: -56 },
          far: { rot: -60, sx: 1.1, sy: 1.1 },
          'leg-far': { x: -150 },
          'leg-near': { rot: 22 },
        },
        'in',
      ],
      [
        0.44,
        {
          hips: { x: -100, y: -30, rot: 9 },
          chest: { rot: 14 },
          head: { rot: -14, x: 0 },
          near: { rot: -40 },
          far: { rot: -50 },
          'leg-far': { x: -150 },
          'leg-near': { rot: 18 },
        },
      ],
      [
        0.52,
        {
          hips: { x: -90, y: -28, rot: 9 },
          chest: { rot: 16 },
          head: { rot: 8, x: -14 },
          near: { rot: -30 },
          far: { rot: -44 },
          'leg-far': { x: -140 },
          'leg-near': { rot: 12 },
        },
      ],
      [
        0.66,
        {
          hips: { x: -30, y: -6 },
          chest: { rot: 2 },
          near: { rot: -8 },
          far: { rot: -14 },
          'leg-far': { x: -50, y: 30, rot: -14 },
        },
      ],
      [0.82, {}],
    ),
    swaps: lids([0, ''], [0.29, '-shut'], [0.46, '']),
  };
  // Parts are painted in list order, so the far arm and leg come before the body and the near ones
  // after it. A brass hinge follows the piece it sits on, or it would be covered. The clips
  // written here come after the spread stock ones, so they win where a name is the same.
  return {
    name: 'werewolf',
    high: HIGH,
    size,
    rig: uprightRig(build),
    parts: [
      shadow(10, 290),
      arm('far'),
      hinge('far1', BUILD.far[1], 0.86, -24),
      {
        slot: 'tail',
        bone: 'tail',
        art: placed(bushyTail(coat, 26, 96), 10, 30, 0.72),
        bend: { bones: ['tail', 'tail1'], columns: 3, rows: 3, soft: 0.6 },
      },
      legs.far,
      hinge('leg-far-shin', [-46, 130], 0.7, 14),
      { slot: 'ear-right', bone: 'ear-right', art: worn(furEar(true, coat)) },
      {
        slot: 'skirts',
        bone: 'skirts',
        art: draw((a) =>
          a.form(
            shape('60,300 50,180 84,120! 112,156 150,96! 172,144 216,108! 222,210 206,310'),
            shadeOf(cloth, 0.8),
            { w: W, core: 16, rim: 0 },
          ),
        ),
      },
      {
        slot: 'body',
        bone: 'hips',
        bend: { bones: ['hips', 'chest'], columns: 4, rows: 5, soft: 0.8 },
        art: draw((a) => {
          // The mane gives the top of the outline from front to back; the points after it go down
          // the back, under the hips and up the front.
          a.form(
            curve([
              ...mane,
              ...pts('260,370 180,270 160,200 40,180 -80,206 -110,270 -210,340 -254,430'),
            ] as Pt[]),
            coat.fur,
            {
              w: W,
              core: 36,
              rim: 0,
              pattern: (a) =>
                a.fill(
                  shape(
                    '-200,470 110,500 110,380 60,300! 50,320! 20,230! -4,256! -30,196! -56,256! -84,236! -110,320! -180,360',
                  ),
                  coat.pale,
                ),
              inside: (a) => {
                for (const line of ['-170,372 -100,338 -36,362', '-36,400! -36,362! 30,334 100,366'])
                  a.line(pts(line), THIN * 1.2, INK, 0.3, 0.2, 0.8);
              },
            },
          );
        }),
      },
      legs.near,
      hinge('leg-near-shin', [144, 136], 0.86, 14),
      {
        slot: 'coat',
        bone: 'chest',
        bend: { bones: ['hips', 'chest'], columns: 4, rows: 4, soft: 0.8 },
        art: draw((a) => {
          // The near half has its torn hem between y 214 and 276. Its front edge lies around x 70
          // to 110, while the far half stops near -116, leaving the pale chest showing between
          // them.
          const near =
            '70,600 170,596 250,500 244,370 190,240! 160,276! 124,214! 104,270! 70,240! 84,340 110,430 70,510';
          for (const half of ['-236,470! -170,450 -160,370 -116,270! -150,280! -164,250! -226,340', near])
            a.form(shape(half), cloth, { w: W * 0.8, core: 20, rim: 10 });
          // Laid after both halves, so the lining runs on top of the near half's front edge.
          a.line(pts('82,262 96,340 120,430 84,510'), 16, lining, 0.9, 0.9);
          for (const [x, y] of pts('132,312 146,376'))
            a.form(oval(x, y, 17, 17, 0, 2), '#F0BE55', {
              w: 9,
              core: 6,
              rim: 0,
              inside: (a) => a.fill(oval(x - 5, y + 6, 4, 4), '#fff', 0.9),
            });
        }),
      },
      {
        slot: 'button',
        bone: 'button',
        art: draw((a) => {
          // The thread starts close to the bone's pivot at -150, 316, so the button at y 246
          // swings from the cloth, not about its own middle.
          a.line(pts('-150,320 -146,290 -150,262'), 8, INK, 1, 1);
          a.form(oval(-150, 246, 19, 19, 0, 2), '#F0BE55', {
            w: 10,
            core: 6,
            rim: 0,
            inside: (a) => a.fill(oval(-156, 252, 5, 5), '#fff', 0.9),
          });
        }),
      },
      { slot: 'jaw', bone: 'jaw', art: worn(jaw(coat)) },
      { slot: 'head', bone: 'head', art: worn(head(coat)) },
      burningEye(),
      { slot: 'ear-left', bone: 'ear-left', art: worn(furEar(false, coat)) },
      hinge('head', at(-246, 340), 0.76, 64),
      arm('near'),
      hinge('near1', BUILD.near[1], 1.06, 10),
    ],
    clips: {
      ...clips,
      'attack/melee/bite-attack': bite,
      // behind the ear, where it itches since tonight
      'action/random-01': {
        length: 1.8,
        // A function of time instead of plain keys, because the fast scratching is added on top of
        // a slow keyed pose.
        pose: (t) => {
          // Nine degrees either way at 44 radians a second, about seven strokes a second. The
          // window from 0.5 to 1.3 lies inside the hold between the keys at 0.45 and 1.35, so the
          // paw is already at the ear when it starts.
          const scratch = t > 0.5 && t < 1.3 ? Math.sin((t - 0.5) * 44) * 9 : 0;
          // keys returns a function of time; here it is called at once with t so the result can be
          // adjusted below.
          const pose = keys(
            [0, {}],
            [
              0.45,
              {
                hips: { y: -24, x: 10 },
                chest: { rot: 4 },
                head: { rot: 14, x: 20 },
                near: { rot: 150, x: -10 },
                near1: { rot: 116 },
              },
            ],
            [
              1.35,
              {
                hips: { y: -26, x: 10 },
                chest: { rot: 4 },
                head: { rot: 16, x: 22 },
                near: { rot: 150, x: -10 },
                near1: { rot: 116 },
              },
            ],
            [1.8, {}],
          )(t);
          // Only the rotation changes; the spread keeps the keyed x. The fallback to 0 covers a
          // pose without this bone or its rotation.
          pose.near = { ...pose.near, rot: (pose.near?.rot ?? 0) + scratch };
          // The head gives way with 0.3 of the movement: 2.7 degrees when the arm moves 9.
          pose.head = { ...pose.head, rot: (pose.head?.rot ?? 0) + scratch * 0.3 };
          return pose;
        },
        swaps: lids([0, ''], [0.45, '-shut'], [1.35, '']),
      },
      // something smells of village
      'action/random-02': {
        length: 1.7,
        pose: keys(
          [0, {}],
          [
            0.4,
            {
              hips: { x: -20, y: -60, rot: 8 },
              chest: { rot: 20 },
              head: { rot: 10, y: -10 },
              near: { rot: -20 },
              far: { rot: -26 },
            },
          ],
          [
            0.6,
            {
              hips: { x: -24, y: -62, rot: 8 },
              chest: { rot: 21 },
              head: { rot: 2, x: -10 },
              near: { rot: -20 },
              far: { rot: -26 },
            },
          ],
          [
            0.75,
            {
              hips: { x: -24, y: -62, rot: 8 },
              chest: { rot: 20 },
              head: { rot: 10, x: 4 },
              near: { rot: -20 },
              far: { rot: -26 },
            },
          ],
          [
            0.9,
            {
              hips: { x: -24, y: -62, rot: 8 },
              chest: { rot: 21 },
              head: { rot: 2, x: -12 },
              near: { rot: -20 },
              far: { rot: -26 },
            },
          ],
          [
            1.2,
            {
              hips: { y: 6, rot: -4 },
              chest: { rot: -10 },
              head: { rot: -12 },
              'ear-left': { rot: 10 },
              'ear-right': { rot: 12 },
            },
          ],
          [1.7, {}],
        ),
      },
      // rolls its shoulders; another seam goes
      'action/random-03': {
        length: 1.6,
        pose: keys(
          [0, {}],
          [
            0.3,
            {
              hips: { y: -14 },
              chest: { rot: 8, sx: 0.96 },
              head: { rot: 6 },
              near: { rot: -16 },
              far: { rot: 20 },
            },
          ],
          [
            0.6,
            {
              hips: { y: 4 },
              chest: { rot: -8, sx: 1.05, sy: 1.03 },
              head: { rot: -8 },
              near: { rot: 44 },
              near1: { rot: -30 },
              far: { rot: -40 },
              far1: { rot: 30 },
            },
            'over',
          ],
          [
            1,
            {
              chest: { rot: -6, sx: 1.05, sy: 1.02 },
              head: { rot: 10 },
              near: { rot: 40 },
              near1: { rot: -30 },
              far: { rot: -36 },
              far1: { rot: 30 },
            },
          ],
          [1.6, {}],
        ),
        swaps: lids([0, ''], [0.3, '-shut'], [1.1, '']),
      },
    },
  };
}
