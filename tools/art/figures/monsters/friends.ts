// The friends that a hero can call. They came because they were asked, and each has an opinion about it.
import {
  type Art,
  brush,
  curve,
  edge,
  INK,
  leaf,
  lightOf,
  mix,
  moved,
  oval,
  shadeOf,
  type Poly,
  type Pt,
} from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import { keys, sum, wave, type Clip, type Pose, type Rig } from '../../skeleton/motion.ts';
import { contourFor, draw, placed, shadow } from './kit.ts';
import { pts, shape } from '../../kit/points.ts';

/**
 * Width follows height so that sx * sx * sy stays 1: a body pressed to 0.81 of its height grows to
 * about 1.11 of its width. The height must be above zero.
 */
const squash = (tall: number): { sx: number; sy: number } => ({ sy: tall, sx: 1 / Math.sqrt(tall) });
/**
 * Builds the swaps of one slot from moods: for 'eyes', [1.1, '-shut'] becomes [1.1, 'eyes-shut'],
 * and an empty mood goes back to the slot's own drawing. The part has to carry a drawing under the
 * name that results, as eyesPart does.
 */
const lids = (slot: string, ...list: [number, string][]) => ({
  [slot]: list.map(([t, mood]) => [t, `${slot}${mood}`] as [number, string]),
});

type Gaze = 'open' | 'shut' | 'cross';
/** Dark, bright friendly eyes; with a brow that says otherwise. */
function gaze(a: Art, spots: readonly (readonly [number, number, number])[], mood: Gaze, line: number): void {
  // The order of the spots matters for cross eyes: the left eye comes first, because the slant of
  // the brow is picked by index.
  spots.forEach(([x, y, r], i) => {
    if (mood === 'shut') {
      // Heights grow upwards here, so the middle of the lid hangs below its ends: with a radius of
      // 20 the ends lie 2 under the eye's centre and the middle 12 under it.
      a.line(
        [
          [x - r, y - r * 0.1],
          [x, y - r * 0.6],
          [x + r, y - r * 0.1],
        ],
        line,
        INK,
        0.4,
        0.4,
      );
      // Ends this eye alone; forEach goes on with the next one.
      return;
    }
    // Dark ground first, then a brown sheen low in the eye and a white glint high on the left. The
    // later fills lie on top, so the order has to stay.
    a.fill(oval(x, y, r * 0.86, r * 1.1), INK);
    a.fill(oval(x, y - r * 0.5, r * 0.5, r * 0.36), '#8A5A3A', 0.8);
    a.fill(oval(x - r * 0.28, y + r * 0.42, r * 0.32, r * 0.36), '#FFFFFF');
    if (mood === 'cross') {
      // For the first eye the brow starts 2 radii above the centre and ends 1 radius above it,
      // falling towards the nose; the other eye gets the mirror image. Swapped spots would turn
      // the frown into a worried look.
      const s = i === 0 ? 1 : -1;
      a.line(
        [
          [x - r * 1.2, y + r * (1.5 + s * 0.5)],
          [x, y + r * 1.5],
          [x + r * 1.2, y + r * (1.5 - s * 0.5)],
        ],
        line * 1.3,
        INK,
        0.5,
        0.5,
      );
    }
  });
}
/**
 * The mood is the resting drawing, so a cross friend is cross again after each blink. The shut
 * drawing uses the same spots and must be called 'eyes-shut', since that is the name the clips
 * swap to through lids.
 */
const eyesPart = (
  bone: string,
  spots: readonly (readonly [number, number, number])[],
  line: number,
  mood: Gaze = 'open',
): Part => ({
  slot: 'eyes',
  bone,
  art: draw((a) => gaze(a, spots, mood, line)),
  more: { 'eyes-shut': draw((a) => gaze(a, spots, 'shut', line)) },
});

// ---------------------------------------------------------------- the fliers

interface Flier {
  /**
   * Where the wings turn, in the figure's own coordinates and not as offsets from the body. The
   * drawings repeat these points, so the two have to agree.
   */
  wings: readonly [near: readonly [number, number], far: readonly [number, number]];
  /**
   * Spread after the common bones, so an entry with a known name replaces that bone and a new name
   * adds one. Left out, it adds nothing.
   */
  bones?: Rig['bones'];
  /**
   * Works like bones, for the parts that swing by themselves. A name used here needs a bone of the
   * same name.
   */
  loose?: Rig['loose'];
  /** Wing beats in a second. */
  beats: number;
}
/**
 * The skeleton both fliers share. Positions are absolute: the head sits at 280 and the body it
 * hangs from at 200, in a bird 420 high. Shadow hangs from root, so it stays on the ground while
 * the body bobs, and the wings, feet and tail go where the body goes.
 */
const flierRig = (f: Flier): Rig => ({
  bones: {
    shadow: ['root', 0, 0],
    body: ['root', 0, 200],
    head: ['body', 0, 280],
    'wing-near': ['body', ...f.wings[0]],
    'wing-far': ['body', ...f.wings[1]],
    feet: ['body', 0, 90],
    tail: ['body', 120, 190],
    ...f.bones,
  },
  loose: {
    feet: { tip: [0, 0], beat: 2.4, calm: 0.2, limit: 40 },
    tail: { tip: [230, 180], beat: 3.4, calm: 0.25, limit: 26 },
    ...f.loose,
  },
});
/**
 * Makes the clips from the beat rate alone; the poses name bones that flierRig sets up. Wing beats
 * run underneath and sum lays the keyed body movement over them, so either can be changed without
 * the other. The exception is the fall, where the wings are keyed and do not beat.
 */
function flierClips(f: Flier): Record<string, Clip> {
  // Length of the idle loop in seconds. At 5 beats a second it holds 8 wing beats; at 3 it would
  // hold 4.8, which is rounded to 5.
  const L = 1.6;
  const flap = (t: number, length: number, more = 0): Pose => {
    // The count is rounded to a whole number so that the wings end where they began. The extra
    // beats make short clips frantic: at 5 a second, a clip of 0.4 seconds with 3 more gets 2 + 3
    // = 5 beats.
    const a = wave(t, length, 0, Math.round(f.beats * length) + more);
    // The wings mirror each other, so their angles have opposite signs. The 6 degrees are a
    // resting tilt: the near wing swings between -44 and 32. Both shorten by up to a tenth at the
    // ends of the stroke.
    return {
      'wing-near': { rot: -a * 38 - 6, sy: 1 - Math.abs(a) * 0.1 },
      'wing-far': { rot: a * 38 + 6, sy: 1 - Math.abs(a) * 0.1 },
    };
  };
  // on its back, as birds do
  const dead: Pose = {
    body: { y: -54, rot: -98, sx: 1.02 },
    head: { rot: -8 },
    'wing-near': { rot: 86 },
    'wing-far': { rot: -20 },
    feet: { rot: -20 },
    tail: { rot: 60 },
  };
  // The hit and the buff start and end on an empty pose and so return to rest. The fall ends on
  // dead instead: it gets there at 0.36, bounces up by 22 at 0.46, drops back at 0.56 and holds,
  // with the eyes shut from 0.3.
  return {
    'action/idle/normal': {
      length: L,
      loop: true,
      pose: (t) => {
        // The second wave has the same period but a shifted phase, so the tilt does not peak
        // together with the rise.
        const a = wave(t, L),
          b = wave(t, L, 0.2);
        // A slow rise of 12 carries a small shake of 4. The shake takes its count from the same
        // rounding as flap, which keeps it on the wing beat. The head turns back by 2 of the
        // body's 2.4 degrees and stays almost level, and the shadow narrows as the bird rises.
        return sum(flap(t, L), {
          body: { y: a * 12 + wave(t, L, 0.25, Math.round(f.beats * L)) * 4, rot: b * 2.4 },
          head: { rot: -b * 2 },
          shadow: { sx: 1 - a * 0.05 },
        });
      },
      swaps: lids('eyes', [0, ''], [1.1, '-shut'], [1.2, '']),
    },
    // a feather, thrown with feeling
    'battle/get-buff': {
      length: 0.6,
      // The bird faces left, so a positive x draws back and a negative one lunges. It winds up
      // until 0.11, throws at 0.19 with the near wing swung along, and settles by 0.6. Stretch and
      // squash come from squash, so the width follows by itself.
      pose: (t) =>
        sum(
          flap(t, 0.6, 2),
          keys(
            [0, {}],
            [0.11, { body: { x: 26, rot: -15, ...squash(1.06) }, head: { rot: -6 } }, 'out'],
            [
              0.19,
              { body: { x: -46, rot: 19, ...squash(0.92) }, head: { rot: 10 }, 'wing-near': { rot: -60 } },
              'in',
            ],
            [0.34, { body: { x: -14, rot: 5 }, head: { rot: -3 } }, 'out'],
            [0.6, {}],
          )(t),
        ),
    },
    'defense/hit-by-normal': {
      length: 0.4,
      // The blow pushes the body 40 to the right, away from the beak, then a smaller swing the
      // other way lets it settle. The eyes are shut from the first moment and open at 0.24, before
      // the movement is over.
      pose: (t) =>
        sum(
          flap(t, 0.4, 3),
          keys(
            [0, {}],
            [0.07, { body: { x: 40, y: 20, rot: -20, sx: 0.94 } }, 'out'],
            [0.2, { body: { x: 6, y: -14, rot: 8 } }],
            [0.4, {}],
          )(t),
        ),
      swaps: lids('eyes', [0, '-shut'], [0.24, '']),
    },
    'defense/hit-die': {
      length: 1,
      pose: keys(
        [0, {}],
        [0.1, { body: { y: 40, rot: -24 }, 'wing-near': { rot: -60 }, 'wing-far': { rot: 60 } }, 'out'],
        [0.36, dead, 'in'],
        [0.46, sum(dead, { body: { y: 22, rot: -8 } }), 'out'],
        [0.56, dead, 'in'],
        [1, dead],
      ),
      swaps: lids('eyes', [0, ''], [0.3, '-shut']),
    },
  };
}

/**
 * The parts are listed from back to front: far wing and tail behind the body, near wing last and
 * over it. One Flier feeds both the rig and the clips, so the bones and the movement describe the
 * same bird.
 */
export function littleRobin(): Figure {
  // The base width of the contour. Small pieces take a share of it, such as 0.8 for the beak, so
  // that thin shapes are not drowned in ink.
  const W = contourFor(0.11);
  const brown = '#94694A',
    red = '#E8603F',
    cream = '#F7E6C8';
  const f: Flier = {
    wings: [
      [78, 236],
      [-96, 250],
    ],
    beats: 5,
  };
  const body = shape(
    '-160,190 -172,262 -142,340 -70,394 20,400 100,350 150,260 140,160 80,90 -10,66 -100,100',
  );
  // Draws either wing: 1 is the near one and -1 the far one. Multiplying the sideways offsets by s
  // mirrors the outline about the wing's own root.
  const wing = (s: 1 | -1) =>
    draw((a) => {
      // The same two points as in f.wings. Move one and the other has to follow, or the wing turns
      // about a place that is not its root.
      const x = s > 0 ? 78 : -96,
        y = s > 0 ? 236 : 250;
      // The four outer points alone are scalloped; the root stays smooth. Mirroring reverses the
      // way round the outline, so the depth takes the sign of s too. The fixed seed belongs to
      // both wings.
      const feathers = edge(
        [
          [x + s * 30, y + 74],
          [x + s * 128, y + 34],
          [x + s * 140, y - 30],
          [x + s * 40, y - 62],
        ],
        4,
        16 * s,
        { kind: 'scallop', seed: 4 },
      );
      // Two more points on the inner side of the root close the outline and tuck the wing's end
      // over the body.
      a.form(
        curve([...feathers, [x - s * 20, y - 20], [x - s * 18, y + 50]] as Pt[]),
        s > 0 ? brown : shadeOf(brown, 1.1),
        { w: W, core: 12, rim: 8 },
      );
    });
  return {
    name: 'littlerobin',
    high: 420,
    rig: flierRig(f),
    parts: [
      shadow(0, 120),
      { slot: 'wing-far', bone: 'wing-far', art: wing(-1) },
      {
        slot: 'tail',
        bone: 'tail',
        art: draw((a) =>
          a.form(shape('100,220 200,236 262,260! 244,200 256,160! 180,160 100,160'), shadeOf(brown, 0.8), {
            w: W,
            core: 10,
            rim: 6,
          }),
        ),
      },
      {
        slot: 'feet',
        bone: 'feet',
        art: draw((a) => {
          // Each leg is one stroke with three toes, shifted sideways by x.
          for (const x of [-34, 26]) {
            a.line(pts('0,90 -4,46 -6,16', 1, x), 18, INK, 1, 1);
            // The toes start at 24, above the leg's lower end at 16, so the strokes overlap
            // without a gap. For x = -34 and d = -24 the tip lands at x = -64, y = 5.
            for (const d of [-24, 0, 22])
              a.line(
                [
                  [x - 6, 24],
                  [x - 6 + d * 0.6, 12],
                  [x - 6 + d, 5],
                ],
                14,
                INK,
                0.9,
                0.6,
              );
          }
        }),
      },
      {
        slot: 'body',
        bone: 'body',
        art: draw((a) =>
          a.form(body, brown, {
            w: W,
            core: 24,
            rim: 12,
            // Red goes down first and cream covers its lower part. Both shapes run past the body's
            // outline, as far as x = -200 against -172, and count on a pattern being kept inside
            // its form.
            pattern: (a) => {
              a.fill(shape('-200,120 -200,340 -120,386 -20,376 6,310 -6,240 20,160 0,40 -160,40'), red);
              a.fill(shape('-140,120 -60,150 30,140 90,110 60,20 -120,20'), cream);
            },
          }),
        ),
      },
      {
        slot: 'beak',
        bone: 'head',
        art: draw((a) =>
          a.form(shape('-128,322 -176,314 -222,296! -178,280 -132,286'), '#F0B548', {
            w: W * 0.8,
            core: 8,
            rim: 5,
            // The line of the mouth starts at -226, a little beyond the tip at -222, so it reaches
            // the edge of the beak.
            inside: (a) => a.line(pts('-226,296 -176,298 -130,304'), W * 0.4, INK, 0.4, 0.4),
          }),
        ),
      },
      // somebody has interrupted him
      eyesPart(
        'head',
        [
          [-104, 338, 17],
          [-30, 344, 20],
        ],
        10,
        'cross',
      ),
      { slot: 'wing-near', bone: 'wing-near', art: wing(1) },
    ],
    clips: flierClips(f),
  };
}

/**
 * Uses the same rig and clips as littleRobin and adds a bag and a cap, which hang loose and need
 * no keys of their own. The height of 452 times the size of 420 / 452 comes to 420, the height
 * given for littleRobin.
 */
export function orlen(): Figure {
  const W = contourFor(0.11);
  const tan = '#C69A66',
    dark = '#8A6245',
    cream = '#F8EACD',
    blue = '#4E86A8';
  // The bag's tip lies under its pivot, 60 against 160, so it dangles; the cap's tip lies over its
  // pivot, 440 against 360, and its limit of 10 lets it wobble much less than the bag's 40. The
  // cap hangs from the head and follows its turns as well.
  const f: Flier = {
    wings: [
      [104, 250],
      [-112, 256],
    ],
    beats: 3,
    bones: { bag: ['body', 96, 160], cap: ['head', -10, 360] },
    loose: {
      bag: { tip: [110, 60], beat: 1.9, calm: 0.16, limit: 40 },
      cap: { tip: [-10, 440], beat: 5, calm: 0.3, limit: 10 },
    },
  };
  const wing = (s: 1 | -1) =>
    draw((a) => {
      // Repeats the x of the wing roots in f.wings, and has to change with them. The heights below
      // are the same for both wings.
      const x = s > 0 ? 104 : -112;
      const feathers = edge(
        [
          [x + s * 20, 322],
          [x + s * 110, 270],
          [x + s * 150, 190],
          [x + s * 110, 140],
          [x + s * 20, 190],
        ],
        5,
        18 * s,
        { kind: 'scallop', seed: 6 },
      );
      // A single inner point closes the outline, 26 to the body's side of the root.
      a.form(curve([...feathers, [x - s * 26, 240]] as Pt[]), s > 0 ? dark : shadeOf(dark, 1.1), {
        w: W,
        core: 14,
        rim: 8,
        // A thin line along the wing, mirrored by s like the outline, so that it bends the same
        // way as the feathers.
        inside: (a) =>
          a.line(
            [
              [x + s * 10, 260],
              [x + s * 70, 240],
              [x + s * 110, 190],
            ],
            W * 0.42,
            INK,
            0.2,
            0.2,
            0.6,
          ),
      });
    });
  // The two discs share one centre height and differ in radius, which keeps the face level while
  // the nearer side looks larger.
  const disc = (x: number, r: number): Poly => oval(x, 302, r, r * 1.02, 0, 4);
  return {
    name: 'orlen',
    high: 452,
    size: 420 / 452,
    rig: flierRig(f),
    parts: [
      shadow(0, 120),
      { slot: 'wing-far', bone: 'wing-far', art: wing(-1) },
      {
        slot: 'tail',
        bone: 'tail',
        art: draw((a) =>
          a.form(shape('70,170 150,150 186,100! 130,96 60,110'), dark, { w: W, core: 8, rim: 5 }),
        ),
      },
      {
        slot: 'feet',
        bone: 'feet',
        art: draw((a) => {
          // Both feet are the same outline, moved and not mirrored, so the toes point the same
          // way.
          for (const x of [-44, 30])
            a.form(shape('-22,70 -40,22 -24,4 -4,14 14,3 32,22 22,70', 1, x), '#E9A94B', {
              w: W * 0.9,
              core: 8,
              rim: 5,
            });
        }),
      },
      {
        slot: 'body',
        bone: 'body',
        art: draw((a) =>
          a.form(
            shape('-118,130 -142,220 -136,310 -92,366 0,386 92,364 134,306 142,216 116,124 50,60 -50,60'),
            tan,
            {
              w: W,
              core: 26,
              rim: 12,
              pattern: (a) => {
                // The pale belly has to come before the marks, which would otherwise vanish under
                // it.
                a.fill(shape('-110,60 -112,190 -50,236 30,220 66,140 40,30 -90,30'), cream);
                // Each point is the middle of a small V: the one at -70,180 runs from -85,180 down
                // to -70,167 and up to -55,180.
                for (const [x, y] of pts('-70,180 -16,190 -44,140 14,140 -14,96'))
                  a.line(pts('-15,0 0,-13 15,0', 1, x, y), 11, dark, 0.4, 0.4, 0.85);
              },
            },
          ),
        ),
      },
      {
        slot: 'face',
        bone: 'head',
        art: draw((a) => {
          // The discs overlap between x = -28 and x = -10, and the second is drawn over the first.
          for (const [x, r] of [
            [34, 62],
            [-68, 58],
          ])
            a.form(disc(x, r), cream, { w: W * 0.6, core: 10, rim: 0 });
          // Drawn after the discs; from -36 to 0 it covers the middle of the seam between them.
          a.form(shape('-36,300 -18,310 0,298 -10,264 -22,248! -32,266'), '#E9A94B', {
            w: W * 0.6,
            core: 6,
            rim: 4,
          });
        }),
      },
      eyesPart(
        'head',
        [
          [-76, 306, 25],
          [24, 306, 28],
        ],
        12,
      ),
      // whatever was lost, it is in here
      {
        slot: 'strap',
        bone: 'body',
        art: draw((a) =>
          a.form(brush(pts('-132,226 -30,196 98,150'), 24, 0.9, 0.9), '#7A4A36', {
            w: W * 0.7,
            core: 5,
            rim: 0,
          }),
        ),
      },
      {
        slot: 'bag',
        bone: 'bag',
        art: draw((a) => {
          // Bag, flap and clasp are stacked in this order. The flap starts above the bag's upper
          // edge and hides it.
          a.form(shape('46,164! 158,172! 166,84 150,62 58,58 42,80'), '#A8694A', { w: W, core: 14, rim: 8 });
          a.form(shape('40,170! 162,178! 152,122 104,106! 50,116'), '#C07F58', {
            w: W * 0.7,
            core: 9,
            rim: 6,
          });
          // The clasp sits over the flap's lowest point: its centre is at 114, the flap ends at
          // 106.
          a.form(oval(104, 114, 12, 12), '#F0BE55', { w: 6, core: 0, rim: 0 });
        }),
      },
      {
        slot: 'cap',
        bone: 'cap',
        art: placed(
          draw((a) => {
            // A tuft on either side, 84 out from the middle at -10. They come first so that the
            // cap hides their roots.
            for (const s of [1, -1])
              a.form(leaf([-10 + s * 84, 346], [-10 + s * 126, 424], 46, s * -8, 0.4), dark, {
                w: W * 0.9,
                core: 7,
                rim: 5,
              });
            a.form(shape('-112,356 -96,410 -10,428 74,408 92,356 -10,342'), blue, { w: W, core: 14, rim: 8 });
            // The peak lies over the cap's lower edge and reaches x = -150, further out on the
            // side the bird faces.
            a.form(shape('-118,368 -10,350 40,352 10,332 -70,328 -150,340'), shadeOf(blue, 1.2), {
              w: W * 0.8,
              core: 6,
              rim: 4,
            });
            a.form(oval(-30, 386, 17, 17, 0, 2), '#F0BE55', { w: 7, core: 5, rim: 0 });
          }),
          0,
          26,
        ),
      },
      { slot: 'wing-near', bone: 'wing-near', art: wing(1) },
    ],
    clips: flierClips(f),
  };
}

// ---------------------------------------------------------------- those who stand

/** Feet stay where they are; everything else may have an opinion. */
function standing(high: number, hit: Key3, extra: Pose = {}): Record<string, Clip> {
  // One slow sway fills the loop while the breath runs through it twice, once in 1.2 seconds. Both
  // counts are whole, so the loop closes.
  const L = 2.4;
  // How the friend lies at the end. The extra pose is spread last and replaces whole bones without
  // merging them: mushroom gives a new body and new feet, while clover adds a tilt of the top and
  // keeps the rest.
  const down: Pose = {
    body: { y: 96, rot: 84, x: -10 },
    'foot-left': { y: 60, rot: 70, x: 30 },
    'foot-right': { y: 120, rot: 70, x: 110 },
    ...extra,
  };
  // The figure must have the bones body, top, foot-left and foot-right, and an eyes part with a
  // shut drawing. The keys in hit are set between 0 and 0.62, so their times have to rise and stay
  // inside that span.
  return {
    'action/idle/normal': {
      length: L,
      loop: true,
      // The feet are not named here, and both figures hang them from root, so they stand still.
      // The top lifts by a hundredth of the height, 4.2 for a friend 420 high, slightly out of
      // step with the breath, and leans against the sway of the body.
      pose: (t) => {
        const breath = wave(t, L, 0, 2),
          side = wave(t, L);
        return {
          body: { ...squash(1 + breath * 0.018), rot: side * 1.4 },
          top: { y: wave(t, L, -0.1, 2) * high * 0.01, rot: -side * 2 },
        };
      },
      swaps: lids('eyes', [0, ''], [1.5, '-shut'], [1.62, '']),
    },
    'battle/get-buff': { length: 0.62, pose: keys([0, {}], ...hit, [0.62, {}]) },
    'defense/hit-by-normal': {
      length: 0.4,
      pose: keys(
        [0, {}],
        [0.07, { body: { rot: -13, ...squash(0.9) }, top: { rot: -8 } }, 'out'],
        [0.2, { body: { rot: 6, ...squash(1.04) }, top: { rot: 5 } }],
        [0.4, {}],
      ),
      swaps: lids('eyes', [0, '-shut'], [0.24, '']),
    },
    'defense/hit-die': {
      length: 0.95,
      pose: keys(
        [0, {}],
        [0.1, { body: { rot: -10, ...squash(1.08) } }, 'out'],
        [0.34, down, 'in'],
        [0.43, sum(down, { body: { rot: -9, y: 10 } }), 'out'],
        [0.52, down, 'in'],
        [0.95, down],
      ),
      swaps: lids('eyes', [0, ''], [0.3, '-shut']),
    },
  };
}
/**
 * Taken from keys itself, so it follows that signature. Callers cast their lists to it through
 * unknown, which means the compiler does not check the keyframes they write.
 */
type Key3 = Parameters<typeof keys>;

/**
 * The slot is also the bone, so a rig needs a bone of that name, placed near x. The factor k
 * scales the width and leaves the height alone: at x = 50 and k = 0.9 the toe reaches -18.4 and
 * the heel 86, with the top still at 74.
 */
const foot = (slot: 'foot-left' | 'foot-right', x: number, W: number, colour: string, k = 1): Part => ({
  slot,
  bone: slot,
  art: draw((a) =>
    a.form(
      curve([
        [x - 34 * k, 74],
        [x - 40 * k, 44],
        [x - 70 * k, 34],
        [x - 76 * k, 6],
        [x - 40 * k, -4],
        [x + 30 * k, -4],
        [x + 40 * k, 24],
        [x + 34 * k, 74],
      ]),
      colour,
      { w: W, core: 10, rim: 6 },
    ),
  ),
});

/**
 * Five leaves turn about one point on top of a round body. All of them swing loosely at their own
 * pace, so they drift apart without keys. The fifth is slower, may swing further, and stands
 * behind the others because its part is listed first after the shadow.
 */
export function clover(): Figure {
  const W = contourFor(0.095);
  const green = '#72B455',
    dark = '#4B8F4A',
    pale = '#CFE3A0';
  // Outlines one leaf. The turn is in degrees, anticlockwise from the right, and a fifth of far is
  // how far the root is pushed out from the centre at height 186. For 90, 640 and 0.62 the root
  // lies at height 314 and the notch near 396.
  const heart = (turn: number, far: number, k: number): Poly => {
    // Here u runs along the leaf and v across it. Both are scaled by k, then turned by t; the push
    // outwards is not scaled.
    const t = (turn * Math.PI) / 180,
      at = (u: number, v: number): Pt => [
        Math.cos(t) * (far * 0.2 + u * k) - Math.sin(t) * v * k,
        186 + Math.sin(t) * (far * 0.2 + u * k) + Math.cos(t) * v * k,
      ];
    // The third value marks a corner for curve. The root and the notch are such points; the notch
    // lies at 132, short of the lobes at 170, which makes the heart.
    const corner = (u: number): Pt => [at(u, 0)[0], at(u, 0)[1], 1];
    return curve([
      corner(0),
      at(44, 40),
      at(92, 78),
      at(146, 76),
      at(170, 38),
      corner(132),
      at(170, -38),
      at(146, -76),
      at(92, -78),
      at(44, -40),
    ]);
  };
  const leafPart = (
    slot: string,
    bone: string,
    turn: number,
    far: number,
    k: number,
    colour: string,
  ): Part => ({
    slot,
    bone,
    art: draw((a) => {
      // The angle is worked out a second time because the one in heart is not visible here.
      const p = heart(turn, far, k),
        t = (turn * Math.PI) / 180;
      a.form(p, colour, {
        w: W,
        core: 16,
        rim: 9,
        inside: (a) => {
          // Unlike its namesake in heart, this one counts from the centre without the push
          // outwards and expects distances already multiplied by k.
          const at = (u: number, v: number): Pt => [
            Math.cos(t) * u - Math.sin(t) * v,
            186 + Math.sin(t) * u + Math.cos(t) * v,
          ];
          // The pale mark is a chevron across the leaf whose point is nearer the root, at 60
          // against 90 for its ends.
          a.line([at(90 * k, -66 * k), at(60 * k, 0), at(90 * k, 66 * k)], 17, pale, 0.3, 0.3, 0.85);
        },
      });
    }),
  });
  return {
    name: 'clover',
    high: 420,
    rig: {
      bones: {
        shadow: ['root', 0, 0],
        'foot-left': ['root', 50, 20],
        'foot-right': ['root', -46, 20],
        body: ['root', 0, 60],
        top: ['body', 0, 220],
        'leaf-1': ['top', 0, 190],
        'leaf-2': ['top', 0, 190],
        'leaf-3': ['top', 0, 190],
        'leaf-4': ['top', 0, 190],
        'leaf-5': ['top', 0, 190],
      },
      loose: {
        'leaf-1': { tip: [-170, 250], beat: 3.2, calm: 0.2, limit: 26 },
        'leaf-2': { tip: [-90, 390], beat: 3, calm: 0.2, limit: 26 },
        'leaf-3': { tip: [60, 400], beat: 3.1, calm: 0.2, limit: 26 },
        'leaf-4': { tip: [170, 270], beat: 3.3, calm: 0.2, limit: 26 },
        'leaf-5': { tip: [130, 370], beat: 2, calm: 0.1, limit: 40 },
      },
    },
    parts: [
      shadow(0, 130),
      leafPart('leaf-5', 'leaf-5', 90, 640, 0.62, '#D6D463'),
      leafPart('leaf-2', 'leaf-2', 126, 110, 0.94, green),
      leafPart('leaf-3', 'leaf-3', 54, 110, 0.94, green),
      leafPart('leaf-1', 'leaf-1', 178, 100, 0.96, dark),
      leafPart('leaf-4', 'leaf-4', 2, 100, 0.96, dark),
      foot('foot-right', -46, W, shadeOf(dark, 0.8), 0.86),
      foot('foot-left', 50, W, dark, 0.9),
      {
        slot: 'body',
        bone: 'body',
        art: draw((a) =>
          a.form(
            shape('-88,80 -100,136 -78,190 -24,216 40,212 90,176 102,120 84,66 26,42 -50,46'),
            lightOf(green, 0.4),
            { w: W, core: 24, rim: 12 },
          ),
        ),
      },
      {
        slot: 'face',
        bone: 'body',
        art: draw((a) => {
          // The middle is lower than the ends, 83 against 92 and 94, so the mouth smiles under the
          // cross brows.
          a.line(pts('-58,92 -32,83 2,94'), 13, INK, 0.4, 0.4);
          // A blush at either end of the mouth; it is glow without contour, so it needs no shape.
          for (const x of [-78, 26]) a.glow(x, 108, 22, '#FF8F7A', 0.6, 17);
        }),
      },
      eyesPart(
        'body',
        [
          [-62, 134, 17],
          [4, 136, 20],
        ],
        11,
        'cross',
      ),
    ],
    clips: standing(
      420,
      // luck, applied by hand
      [
        [0.13, { body: { rot: -14, ...squash(0.86) }, top: { rot: -22 } }, 'out'],
        [
          0.22,
          { body: { rot: 22, x: -40, ...squash(1.08) }, top: { rot: 46 }, 'foot-right': { x: -40 } },
          'in',
        ],
        [0.36, { body: { rot: 8, x: -20 }, top: { rot: 8 }, 'foot-right': { x: -30 } }, 'out'],
      ] as unknown as Key3,
      { top: { rot: 10 } },
    ),
  };
}

/**
 * The whole cap hangs on the top bone, so the poses of standing tip it like a hat. The fall is its
 * own: the body turns by 172 degrees and rises by 226, which brings the crown from 292 down to
 * roughly 15, and the friend rests on its cap with the feet in the air.
 */
export function mushroom(): Figure {
  const W = contourFor(0.125);
  const cap = '#A0673F',
    stem = '#F0DFC0';
  // The eyes are put together by hand and not with eyesPart, because the shut ones sit 4 lower
  // than the open ones and have a thicker line, 10 against 9.
  return {
    name: 'mushroom',
    high: 305,
    rig: {
      bones: {
        shadow: ['root', 0, 0],
        'foot-left': ['root', 84, 16],
        'foot-right': ['root', -80, 16],
        body: ['root', 0, 40],
        top: ['body', 0, 130],
      },
      loose: { top: { tip: [0, 290], beat: 3.6, calm: 0.3, limit: 8 } },
    },
    parts: [
      shadow(0, 160),
      foot('foot-right', -80, W, shadeOf(stem, 1.1), 0.96),
      foot('foot-left', 84, W, shadeOf(stem, 0.6), 1),
      {
        slot: 'body',
        bone: 'body',
        art: draw((a) =>
          a.form(shape('-118,50 -124,110 -106,176 110,176 128,110 120,46 0,30'), stem, {
            w: W,
            core: 22,
            rim: 9,
            inside: (a) => {
              // the mouth of somebody who is not going to move
              a.line(pts('-84,62 -40,72 16,62'), 14, INK, 0.4, 0.4);
              // The nose belongs to the stem's drawing and lies between the eyes at -84 and 0. The
              // eyes are a later part and are painted over it.
              a.form(oval(-52, 112, 27, 21, 0, 3), shadeOf(stem, 0.5), { w: 9, core: 7, rim: 5 });
            },
          }),
        ),
      },
      {
        slot: 'eyes',
        bone: 'body',
        art: draw((a) =>
          gaze(
            a,
            [
              [-84, 136, 13],
              [0, 138, 14],
            ],
            'open',
            9,
          ),
        ),
        more: {
          'eyes-shut': draw((a) =>
            gaze(
              a,
              [
                [-84, 132, 13],
                [0, 134, 14],
              ],
              'shut',
              10,
            ),
          ),
        },
      },
      {
        slot: 'cap',
        bone: 'top',
        art: draw((a) =>
          a.form(
            shape(`
              -196,132 -192,196 -130,262 -20,292 100,272 178,206 194,136 150,122 60,150 -30,142
              -110,128 -164,116`),
            cap,
            {
              w: W,
              core: 28,
              rim: 13,
              // The spots are flattened to suit the cap: a radius of 30 becomes 36 wide and 27
              // tall. Mixing from the cap's own colour lets them follow it when it changes.
              pattern: (a) => {
                for (const [x, y, r] of [
                  [-110, 210, 30],
                  [10, 240, 36],
                  [116, 194, 27],
                  [-30, 172, 18],
                ])
                  a.fill(oval(x, y, r * 1.2, r * 0.9, 0, r), mix(cap, '#F3DDB4', 0.62));
              },
              // The outline is wider and taller than the cap except at the bottom, so what lies
              // around it is the strip under roughly 150 to 168. That strip is shaded as the
              // underside.
              inside: (a) =>
                a.around(
                  moved(shape('-240,150 -30,168 240,156 240,340 -240,340'), 0, 0),
                  shadeOf(cap, 1.2),
                  0.6,
                ),
            },
          ),
        ),
      },
    ],
    clips: standing(
      305,
      [
        [0.13, { body: { rot: -12, ...squash(0.88) }, top: { y: -10 } }, 'out'],
        [0.22, { body: { rot: 26, x: -44, ...squash(1.1) }, top: { rot: 10 } }, 'in'],
        [0.36, { body: { rot: 8, x: -16, ...squash(0.96) } }, 'out'],
      ] as unknown as Key3,
      {
        body: { y: 226, x: -10, rot: 172 },
        'foot-left': { y: 262, rot: 176, x: -166 },
        'foot-right': { y: 262, rot: 176, x: 160 },
      },
    ),
  };
}

/**
 * Has no feet and no top bone, so it brings its own clips and does not use standing; there is none
 * for a buff. Roots and blanket hang from root and stay in place while the log breathes or
 * topples.
 */
export function trunk(): Figure {
  const W = contourFor(0.114);
  const bark = '#9C7250',
    wood = '#EBCB98',
    wool = '#D8674E',
    moss = '#8FA85A';
  const L = 3.6;
  // One breath fills the loop and drives body, beard and twig together. The body changes by about
  // a hundredth, while the beard rises by 5 and widens by a twentieth, so the snore shows mostly
  // there.
  const snore = (t: number): Pose => {
    const breath = wave(t, L);
    return {
      body: { ...squash(1 + breath * 0.012) },
      beard: { y: breath * 5, sx: 1 + breath * 0.05 },
      twig: { rot: breath * 5 },
    };
  };
  // The upper corners at -138 and 140 meet the ends of the cut face, an oval 138 to either side at
  // the same height of 424. Change them together.
  const log = shape('-150,40 -156,180 -146,330 -138,424! 0,400 140,424! 148,320 160,180 156,40 0,20');
  // The lower hem, given from right to left. The blanket's upper edge runs from left to right and
  // this continues it, so the two close into one outline; turned round, the shape would cross
  // itself.
  const blanket = edge(pts('190,110 60,70 -70,74 -192,112'), 9, 16, { kind: 'scallop', seed: 4, vary: 0.15 });
  return {
    name: 'trunk',
    high: 475,
    rig: {
      bones: {
        shadow: ['root', 0, 0],
        body: ['root', 0, 20],
        beard: ['body', -30, 250],
        twig: ['body', 140, 330],
        brow: ['body', -20, 330],
      },
      loose: {
        twig: { tip: [220, 400], beat: 3, calm: 0.2, limit: 24 },
        beard: { tip: [-30, 190], beat: 3, calm: 0.3, limit: 14 },
      },
    },
    parts: [
      shadow(0, 190),
      {
        slot: 'twig',
        bone: 'twig',
        art: draw((a) => {
          // The twig starts at x = 130, inside the log's side, and its part comes before the body,
          // which hides the broken end.
          a.form(brush(pts('130,320 190,350 214,392'), 34, 0.9, 0.6), bark, { w: W, core: 7, rim: 5 });
          a.form(leaf([208, 380], [272, 430], 46, 6), moss, { w: W * 0.9, core: 7, rim: 5 });
        }),
      },
      {
        slot: 'roots',
        bone: 'root',
        art: draw((a) => {
          // Mirrored for both sides. The inner ends lie behind the log, which is drawn later.
          for (const s of [-1, 1])
            a.form(
              curve([
                [s * 90, 80],
                [s * 150, 60],
                [s * 206, 24],
                [s * 200, -2],
                [s * 130, -4],
                [s * 60, 0],
              ]),
              shadeOf(bark, 0.8),
              { w: W, core: 9, rim: 5 },
            );
        }),
      },
      {
        slot: 'body',
        bone: 'body',
        art: draw((a) => {
          a.form(log, bark, {
            w: W,
            core: 34,
            rim: 13,
            inside: (a) => {
              for (const line of [
                [
                  [110, 380],
                  [104, 310],
                  [116, 240],
                ],
                [
                  [70, 400],
                  [76, 350],
                  [70, 320],
                ],
                [
                  [-126, 380],
                  [-118, 330],
                  [-128, 290],
                ],
                [
                  [128, 200],
                  [116, 160],
                  [126, 120],
                ],
              ] as Pt[][])
                a.line(line, W * 0.42, INK, 0, 0, 0.75);
            },
          });
          // Painted after the bark, so it covers the log's upper edge and the tops of the lines
          // that run into it.
          a.form(oval(0, 424, 138, 34, 0, 3), wood, {
            w: W,
            core: 0,
            rim: 0,
            inside: (a) => {
              // Each ring is a dark oval with a slightly smaller one of plain wood on it. The
              // order must go from large to small, since every plain oval covers what is inside
              // it. At 0.46 the dark one is about 68 wide from the middle and the plain one 63.
              for (const k of [0.74, 0.46, 0.2]) {
                a.fill(oval(-3, 424, 138 * k + 5, 34 * k + 4), shadeOf(wood));
                a.fill(oval(-3, 424, 138 * k, 34 * k), wood);
              }
            },
          });
          // The nose, a lighter knob between the eyes at -92 and 28. It comes last so that the
          // bark does not cover it.
          a.form(shape('-44,300 -74,262 -60,236 -24,238 -14,264 -22,300'), lightOf(bark, 0.3), {
            w: W * 0.7,
            core: 9,
            rim: 6,
          });
        }),
      },
      // one is asleep, the other has seen you
      {
        slot: 'eyes',
        bone: 'body',
        art: draw((a) => {
          // The resting drawing has both eyes closed, which is why the idle clip can stay on it
          // and swap to 'eyes-one' from 2.4 to 3 seconds for a peep.
          gaze(a, [[-92, 300, 22]], 'shut', 14);
          gaze(a, [[28, 302, 24]], 'shut', 14);
        }),
        more: {
          'eyes-shut': draw((a) => {
            // Squeezed shut for a blow: larger, 4 lower and with a thicker line than in sleep.
            gaze(a, [[-92, 296, 24]], 'shut', 16);
            gaze(a, [[28, 298, 26]], 'shut', 16);
          }),
          'eyes-one': draw((a) => {
            // One call for each eye, because gaze gives a single mood to all the spots it gets.
            gaze(a, [[-92, 300, 22]], 'shut', 14);
            gaze(a, [[28, 304, 20]], 'open', 14);
          }),
        },
      },
      {
        slot: 'brow',
        bone: 'brow',
        art: draw((a) => {
          // The sign lifts or lowers the middle of the brow by 3, to 361 for one and 355 for the
          // other. The seed comes from x, 108 and 232, so the tufts differ but stay the same from
          // one run to the next.
          for (const [x, s] of [
            [-92, 1],
            [32, -1],
          ])
            a.form(
              curve(
                edge(
                  [
                    [x + 44, 342],
                    [x, 358 + s * 3],
                    [x - 46, 340],
                  ],
                  3,
                  15,
                  { kind: 'lock', side: -1, seed: x + 200 },
                ).concat([[x, 334]]),
              ),
              moss,
              { w: W * 0.6, core: 5, rim: 4 },
            );
        }),
      },
      {
        slot: 'beard',
        bone: 'beard',
        art: draw((a) => {
          // Two locks that start side by side under the nose, overlap there, and sweep down to
          // either side.
          const sides = [
            brush(pts('-24,246 36,240 82,206 96,158'), 58, 0.6, 0.2, 0.4),
            brush(pts('-34,246 -96,240 -140,206 -150,158'), 58, 0.6, 0.2, 0.4),
          ];
          // Ink goes under both locks before either is filled, and the fill has no contour of its
          // own. Done one lock at a time, the second one's ink would draw a line through the
          // middle of the beard.
          for (const p of sides) a.ink(p, W * 0.85);
          for (const p of sides) a.form(p, moss, { w: 0, core: 12, rim: 7 });
        }),
      },
      {
        slot: 'blanket',
        bone: 'root',
        art: draw((a) =>
          a.form(curve([[-180, 158], [-60, 176], [60, 176], [178, 160], ...blanket] as Pt[]), wool, {
            w: W,
            core: 18,
            rim: 9,
            pattern: (a) => {
              // The stripes run from 190 to 50, beyond both hems, so they reach the edges wherever
              // the scallops fall.
              for (const x of [-150, -90, -30, 30, 90, 150])
                a.line(pts('0,190 -4,120 0,50', 1, x), 16, '#F3DDB4', 1, 1, 0.8);
              // The blue band comes after the stripes and crosses over them.
              a.line(pts('-200,122 0,138 200,124'), 14, '#4E86A8', 1, 1, 0.9);
            },
          }),
        ),
      },
    ],
    clips: {
      'action/idle/normal': {
        length: L,
        loop: true,
        pose: snore,
        swaps: {
          eyes: [
            [0, 'eyes'],
            [2.4, 'eyes-one'],
            [3, 'eyes'],
          ],
        },
      },
      'defense/hit-by-normal': {
        length: 0.4,
        pose: keys(
          [0, {}],
          [0.08, { body: { rot: -3 }, brow: { y: 12 } }, 'out'],
          [0.2, { body: { rot: 1.4 }, brow: { y: 8 } }],
          [0.4, {}],
        ),
        swaps: {
          eyes: [
            [0, 'eyes-shut'],
            [0.14, 'eyes-one'],
          ],
        },
      },
      // very well, lying down then
      'defense/hit-die': {
        length: 1.1,
        pose: keys(
          [0, {}],
          [0.16, { body: { rot: 5 }, brow: { y: 14 } }, 'out'],
          [0.46, { body: { rot: -84, x: 130, y: 130 }, twig: { rot: 96 } }, 'in'],
          [0.56, { body: { rot: -79, x: 130, y: 136 }, twig: { rot: 90 } }, 'out'],
          [0.66, { body: { rot: -85, x: 130, y: 130 }, twig: { rot: 96 } }, 'in'],
          [1.1, { body: { rot: -85, x: 130, y: 130 }, twig: { rot: 96 } }],
        ),
        swaps: {
          eyes: [
            [0, 'eyes-one'],
            [0.5, 'eyes'],
          ],
        },
      },
    },
  };
}
