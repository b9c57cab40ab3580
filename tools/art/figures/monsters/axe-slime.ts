// The forest slime: it took an axe to the head, found that it liked it, and has not touched the ground since.
import { type Art, brush, curve, INK, shadeOf, type Pt } from '../../kit/ink.ts';
import type { Figure, Part } from '../../skeleton/figure.ts';
import { keys, sum, wave, type Clip, type Rig } from '../../skeleton/motion.ts';
import { jelly } from './jelly.ts';
import { draw, eyeball, shadow, type Look, type Mood } from './kit.ts';
import { pts, shape } from '../../kit/points.ts';

/**
 * The drawing is 640 units high and the outline W is taken from that: 640 / 30 is about 21.3.
 * Finer strokes are shares of W, such as 0.44 for the finger lines, so a change to HIGH alters
 * their weight as well.
 */
const HIGH = 640,
  W = HIGH / 30;

/**
 * Each bone gives a parent and a resting point in the same coordinates as the art, y upwards, so a
 * part must be drawn where its bone rests. The fists hang from root and not from hover: a move of
 * the body leaves them behind, and the poses have to move them on their own. The axe hangs from
 * high and the drip from low, so they follow those two.
 */
const rig: Rig = {
  bones: {
    shadow: ['root', 0, 0],
    hover: ['root', 0, 250],
    low: ['hover', 0, 170],
    drip: ['low', 30, 130],
    high: ['hover', 0, 360],
    axe: ['high', 40, 400],
    jaw: ['hover', -50, 200],
    brow: ['hover', -50, 330],
    'eye-left': ['hover', 10, 290],
    'eye-right': ['hover', -110, 290],
    'fist-left': ['root', 130, 150],
    'fist-right': ['root', -250, 230],
  },
  loose: {
    drip: { tip: [50, 60], beat: 2.2, calm: 0.16, limit: 44 },
    low: { tip: [0, 60], beat: 2.6, calm: 0.26, limit: 18 },
    axe: { tip: [150, 600], beat: 5, calm: 0.2, limit: 6 },
  },
};

/**
 * Scales an outline drawn about 0,0 by k and moves it to x, y. With x -250, y 230 and k 0.9 the
 * point -72,-6 lands on -314.8, 224.6. Callers pass the resting point of the fist's own bone, so
 * the fist turns and swells about its middle. Stroke widths ignore k, which keeps both fists at
 * one line weight.
 */
const fist = (x: number, y: number, k: number, colour: string): Art => {
  const at = (points: Pt[]) => curve(points.map(([u, v]) => [x + u * k, y + v * k] as Pt));
  return draw((a) => {
    a.form(at(pts('-72,-6 -66,42 -20,66 40,58 74,20 68,-34 20,-62 -40,-52')), colour, {
      w: W,
      core: 16,
      rim: 10,
      inside: (a) => {
        // Three finger lines. They begin 80 left of the centre while the outline ends at 72, so no
        // gap is left at the edge.
        for (const d of [28, -4, -34])
          a.line(
            [
              [x - 80 * k, y + d * k],
              [x - 42 * k, y + (d + 4) * k],
              [x - 22 * k, y + (d - 4) * k],
            ],
            W * 0.44,
            INK,
            0.8,
            0,
          );
      },
    });
  });
};

/**
 * Turns one list of times and moods into a track for each eye, so the two change together. An
 * empty mood gives the bare slot name, the resting art; '-shut' and '-wide' give the names that
 * eye() files under more. Another spelling would match no drawing there.
 */
const lids = (...list: [number, string][]) => ({
  'eye-left': list.map(([t, mood]) => [t, `eye-left${mood}`] as [number, string]),
  'eye-right': list.map(([t, mood]) => [t, `eye-right${mood}`] as [number, string]),
});

/**
 * speed is in drawing units and enters only through the stride of the walk. The figure passes 1020
 * / size, about 848, so one loop of 0.72 covers about 610 units.
 */
function clips(speed: number): Record<string, Clip> {
  const L = 1.6,
    T = 0.72;
  // The hovering stance, shared by idling and walking. Two waves with shifts 0 and 0.25 keep the
  // sideways sway out of step with the rise and fall. length must be the clip's own length, or the
  // loop would not close. As the body rises the shadow shrinks: at a = 1 hover is 16 up and the
  // shadow 0.95 wide.
  const guard = (t: number, length: number, pace: number) => {
    const a = wave(t, length, 0, pace),
      b = wave(t, length, 0.25, pace);
    return {
      hover: { y: a * 16, x: b * 6, rot: b * 1.6 },
      high: { y: wave(t, length, -0.1, pace) * 5 },
      'fist-left': { y: a * 20 + b * 8, x: -b * 12 },
      'fist-right': { y: a * 12 - b * 12, x: b * 12 },
      shadow: { sx: 1 - a * 0.05 },
    };
  };
  // Two blows to the left, the far fist at 0.22 and the near one at 0.4. The near fist rests at
  // 130 and needs -560 to reach x -430, close to the -460 where the far one struck from -250 with
  // -210. The empty first and last poses let the clip join on to others. The eyes are shut around
  // each blow, 0.2 to 0.27 and 0.38 to 0.46.
  const punch: Clip = {
    length: 0.8,
    pose: keys(
      [0, {}],
      [
        0.14,
        {
          hover: { x: 60, rot: -9 },
          high: { x: 16 },
          'fist-right': { x: 170, y: 10, sx: 1.1, sy: 1.1 },
          'fist-left': { x: -30, y: 30 },
          brow: { y: -8 },
          jaw: { sy: 0.8 },
        },
        'out',
      ],
      [
        0.22,
        {
          hover: { x: -70, rot: 13 },
          high: { x: -26 },
          'fist-right': { x: -210, y: 6, sx: 1.5, sy: 1.34 },
          'fist-left': { x: 60, y: 10 },
          jaw: { sy: 1.3 },
        },
        'in',
      ],
      [
        0.32,
        {
          hover: { x: -40, rot: 4 },
          'fist-right': { x: -130, sx: 1.2, sy: 1.2 },
          'fist-left': { x: 90, y: 10, sx: 1.1, sy: 1.1 },
        },
        'soft',
      ],
      // and the other one
      [
        0.4,
        {
          hover: { x: -90, rot: 15 },
          high: { x: -24 },
          'fist-left': { x: -560, y: 60, sx: 1.5, sy: 1.34 },
          'fist-right': { x: 40 },
          jaw: { sy: 1.3 },
        },
        'in',
      ],
      [
        0.5,
        {
          hover: { x: -60, rot: 6 },
          'fist-left': { x: -340, y: 40, sx: 1.2, sy: 1.2 },
          'fist-right': { x: 20 },
        },
        'out',
      ],
      [0.8, {}],
    ),
    swaps: lids([0, ''], [0.2, '-shut'], [0.27, ''], [0.38, '-shut'], [0.46, '']),
  };
  // down at last, and the axe is still right
  const splat = (wide: number, flat: number) => ({
    hover: { y: -190, sx: wide, sy: flat },
    low: { y: 60 },
    drip: { y: 60, sy: 0.4 },
    high: { y: -50 },
    axe: { y: 76, x: -40, sx: 1 / wide, sy: 0.94 / flat, rot: 0 },
    'eye-left': { y: -40, x: 40, sx: 1 / wide, sy: 0.6 / flat },
    'eye-right': { y: -40, x: -40, sx: 1 / wide, sy: 0.6 / flat },
    brow: { y: -40, sy: 0.8 },
    jaw: { y: -10 },
    'fist-left': { x: 150, y: -100, rot: -80 },
    'fist-right': { x: -110, y: -176, rot: 90 },
    shadow: { sx: 1.7 },
  });
  // The last held pose sits at length - 0.3 and has to come after the key at 0.44, so length must
  // be above 0.74. The two uses, 1.1 and 0.95, put it at 0.8 and 0.65.
  const flex = (length: number): Clip => ({
    length,
    // keys returns a function of time, so it is called here and a tremble is added to its pose.
    // While the fists are up, high shakes by 4 units at 80 radians per unit of time, and the axe
    // shakes with it.
    pose: (t) =>
      sum(
        keys(
          [0, {}],
          [
            0.18,
            {
              hover: { y: -40, sx: 1.08, sy: 0.9 },
              'fist-left': { x: 40, y: -30 },
              'fist-right': { x: -50, y: -30 },
            },
            'out',
          ],
          // knocks its fists together, then shows them to everybody
          [
            0.3,
            {
              hover: { y: 10, rot: 4 },
              'fist-left': { x: -330, y: -40 },
              'fist-right': { x: -30, y: -90 },
              brow: { y: -8 },
            },
            'in',
          ],
          [
            0.44,
            {
              hover: { y: 44, sy: 1.08, sx: 0.97, rot: -7 },
              'fist-left': { x: 90, y: 190, sx: 1.2, sy: 1.2, rot: -30 },
              'fist-right': { x: -20, y: 150, sx: 1.2, sy: 1.2, rot: 30 },
              jaw: { sy: 1.34 },
              brow: { y: 12 },
            },
            'over',
          ],
          [
            length - 0.3,
            {
              hover: { y: 48, sy: 1.07, sx: 0.97, rot: -7 },
              'fist-left': { x: 96, y: 204, sx: 1.24, sy: 1.24, rot: -34 },
              'fist-right': { x: -24, y: 164, sx: 1.24, sy: 1.24, rot: 34 },
              jaw: { sy: 1.3 },
              brow: { y: 10 },
            },
          ],
          [length, {}],
        )(t),
        { high: { x: t > 0.4 && t < length - 0.3 ? Math.sin(t * 80) * 4 : 0 } },
      ),
    swaps: lids([0, '-shut'], [0.36, '']),
  });
  // In hit-die, splat squashes hover and gives the axe and the eyes the inverse, because they hang
  // below it. At wide 1.5 and flat 0.3 the axe gets sy 0.94 / 0.3, about 3.13, which times 0.3
  // leaves 0.94 of its height. The fists are not below hover, so splat lowers them itself, from
  // 150 to 50 and from 230 to 54.
  return {
    'action/idle/normal': {
      length: L,
      loop: true,
      // One wave to the loop; the lids close for 0.1 of its 1.6.
      pose: (t) => guard(t, L, 1),
      swaps: lids([0, ''], [1, '-shut'], [1.1, '']),
    },
    'action/move-forward': {
      length: T,
      loop: true,
      stride: speed * T,
      // The same stance with a constant lean to the left on top. The additions do not depend on t,
      // so the loop still closes.
      pose: (t) =>
        sum(guard(t, T, 1), {
          hover: { rot: 9, x: -10 },
          high: { x: -16 },
          'fist-left': { x: -20, y: 10 },
          'fist-right': { x: -16, y: 20 },
        }),
    },
    'attack/melee/normal-attack': punch,
    'defense/hit-by-normal': {
      length: 0.42,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            hover: { x: 70, rot: -13, sx: 0.94 },
            high: { x: 24 },
            'fist-left': { x: 40, y: 50 },
            'fist-right': { x: 30, y: 60 },
            jaw: { sy: 1.3 },
          },
          'out',
        ],
        [0.22, { hover: { x: -10, rot: 5 }, 'fist-left': { x: 10, y: -10 } }],
        [0.42, {}],
      ),
      swaps: lids([0, '-shut'], [0.24, '']),
    },
    'defense/hit-die': {
      length: 0.9,
      pose: keys(
        [0, {}],
        [
          0.07,
          {
            hover: { y: 40, sy: 1.14, sx: 0.92 },
            'fist-left': { y: 80, x: 40 },
            'fist-right': { y: 90, x: -30 },
          },
          'out',
        ],
        [0.28, splat(1.5, 0.3), 'in'],
        [0.37, splat(1.36, 0.42), 'out'],
        [0.47, splat(1.5, 0.32), 'in'],
        [0.9, splat(1.56, 0.29)],
      ),
      swaps: lids([0, '-wide'], [0.26, '-shut']),
    },
    'battle/get-buff': flex(1.1),
    'attack/ranged/cast-high': flex(0.95),
  };
}

/**
 * size scales the 640 units to a finished height of 770, and the speed of 1020 is divided by it to
 * get back to drawing units. The parts run from back to front: the axe comes before the body,
 * which hides the buried edge, and the near fist comes last.
 */
export function forestSlimeFighter(look: Look): Figure {
  const size = 770 / HIGH;
  // The slime's own colours go through the look, so a different look can recolour it; lids, brow
  // and far fist are shades of c and follow. The axe keeps its fixed colours.
  const c = look.skin('#73925F'),
    lid = shadeOf(c, 0.7);
  // The drawing height of 290 is that of both eye bones in the rig, and x lies within 4 of theirs.
  // Move one and the other has to move too, or the eye will slide when it is scaled. The names
  // under more are the ones lids() builds.
  const eye = (slot: 'eye-left' | 'eye-right', x: number, r: number): Part => {
    const one = (mood: Mood) =>
      draw((a) =>
        eyeball(a, x, 290, r, mood, {
          lid,
          white: look.eye,
          line: W * 0.6,
          heavy: 0.4,
          slant: slot === 'eye-left' ? 0.3 : -0.24,
        }),
      );
    return {
      slot,
      bone: slot,
      art: one('open'),
      more: { [`${slot}-shut`]: one('shut'), [`${slot}-wide`]: one('wide') },
    };
  };
  // Starts at the left side, goes up over the top and returns along the drips. The dip near 30,408
  // between two humps is where the axe went in.
  const body = shape(`
    -170,186 -190,280 -158,372 -92,424 -44,440 -14,414 30,408 62,438 112,410 164,340 182,270 162,184
    112,136 92,74 66,64 50,112 22,122 6,58 -22,46 -38,104 -62,118 -82,92 -106,98 -122,140`);
  const steel = '#B9C0CC',
    wood = '#B5804E';
  return {
    name: 'forest-slime-fighter',
    high: HIGH,
    size,
    rig,
    parts: [
      shadow(0, 150),
      { slot: 'fist-right', bone: 'fist-right', art: fist(-250, 230, 0.9, shadeOf(c, 0.5)) },
      {
        slot: 'drip',
        bone: 'drip',
        art: draw((a) =>
          a.form(shape('-4,160 10,90 34,44 62,40 80,74 72,110 84,160'), shadeOf(c, 0.5), {
            w: W,
            core: 8,
            rim: 0,
          }),
        ),
      },
      {
        slot: 'axe',
        bone: 'axe',
        art: draw((a) => {
          // along the handle, and from it down into the skull
          const at = (text: string): Pt[] =>
            pts(text).map(
              ([u, v, sharp]) => [-30 + u * 1.12 + v * 0.27, 562 + u * 0.27 - v * 1.12, sharp] as Pt,
            );
          // at() takes u along the handle and v down towards the edge, enlarges by about 1.15 and
          // tilts by about 13.6 degrees. The point 20,170 on the edge becomes 38.3, 377, below the
          // dip in the body at 408, so the blade is sunk in it. The third value carries the mark
          // for a sharp corner through the change.
          const head = curve(at('-34,-46! 30,-46! 34,0 40,52 92,128! 20,170 -62,166 -112,120! -50,56 -36,0'));
          a.form(brush(at('-60,3 90,-4 250,8'), 42, 1, 1, 0.1), wood, { w: W, core: 9, rim: 6 });
          // The grip is 49 wide on a handle of 42, so it covers the handle's outline on both
          // sides.
          a.form(brush(at('176,1 216,3 254,8'), 49, 1, 1), '#B4483C', {
            w: W * 0.8,
            core: 9,
            rim: 6,
          });
          a.form(head, steel, {
            w: W,
            core: 14,
            rim: 9,
            inside: (a) => {
              // The pale cutting edge is drawn down to v 190, beyond the blade's 170, to leave no
              // strip of steel below it.
              a.fill(curve(at('-130,96 -40,100 40,98 120,92 120,190 -130,190')), '#EEF3F6');
              a.line(at('-60,92 0,100 60,94'), W * 0.36, INK, 0.3, 0.3);
            },
          });
        }),
      },
      {
        slot: 'body',
        bone: 'hover',
        bend: { kind: 'blob', bones: ['hover', 'low', 'high'], soft: 120, columns: 5, rows: 6 },
        art: jelly(body, {
          colour: c,
          w: W,
          shine: pts('-158,290 -140,352 -94,392 -84,376 -118,340 -136,286'),
          dot: [-58, 404, 9],
          bubbles: [
            [120, 320, 13],
            [134, 220, 10],
            [84, 180, 8],
          ],
        }),
      },
      {
        slot: 'jaw',
        bone: 'jaw',
        art: draw((a) => {
          const m = shape('-148,214 -110,236 -30,238 46,222 56,186 10,164 -80,160 -140,178');
          a.form(m, '#F0EDD6', {
            w: W * 0.66,
            core: 9,
            rim: 0,
            inside: (a) => {
              // Gaps between the teeth, drawn from 250 to 150 so that they cross the whole mouth,
              // which spans about 160 to 238. The long line after them splits the teeth into an
              // upper and a lower row.
              for (const x of [-110, -66, -20, 22])
                a.line(
                  [
                    [x, 250],
                    [x - 3, 150],
                  ],
                  W * 0.42,
                  INK,
                  1,
                  1,
                );
              a.line(pts('-160,200 -40,198 70,204'), W * 0.42, INK, 1, 1);
            },
          });
        }),
      },
      eye('eye-right', -114, 34),
      eye('eye-left', 6, 42),
      {
        slot: 'brow',
        bone: 'brow',
        art: draw((a) =>
          a.form(
            shape('-164,340 -120,356 -52,314 10,356 72,372 78,340 24,318 -52,284 -116,314 -160,318'),
            lid,
            { w: W * 0.66, core: 8, rim: 5 },
          ),
        ),
      },
      { slot: 'fist-left', bone: 'fist-left', art: fist(130, 150, 1.08, c) },
    ],
    clips: clips(1020 / size),
  };
}
