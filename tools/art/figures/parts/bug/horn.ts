// The horns of the bug class.
import { INK, leaf, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  bands,
  bunch,
  cord,
  LINE,
  moonTip,
  puff,
  rod,
  shine,
  small,
  solid,
  stroke,
  strokes,
  turned,
} from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { bee, tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, GLASS, GLOW, PLUM, SHELL } from './materials.ts';

/**
 * Draws small creatures and objects for the head, layering each from back to front: limbs and
 * branches first, bodies next, faces and fittings last. The faces come from tinyFace and are
 * placed on a body oval drawn just before them, so the two positions must agree. Mirrored pairs
 * repeat one outline through put. g adds pieces, swaps outlines or, for the jar, scales the
 * drawing.
 */
export const horn: PartBook['horn'] = {
  // Stink Beetle
  '02': (a, g) => {
    // Each puff carries its own moon above it: for y 206 and r 34 it sits at 250.2 with size 20.4.
    if (g)
      for (const [x, y, r] of [
        [96, 206, 34],
        [30, 226, 20],
      ])
        solid(a, puff(x, y, r, r * 0.7, 6), '#D8F2B0', { w: 13, moon: [[[x, y + r * 1.3]], r * 0.6] });
    // Legs and feelers come before the shell and head, which hide their inner ends; the feelers
    // start at -66,76 and -48,80, inside the head oval.
    strokes(
      a,
      '-10,40 -16,10 -30,-10|24,50 30,16 20,-12|54,70 72,26 66,-8|-66,76 -84,116 -108,122|-48,80 -50,122 -68,140',
      14,
      INK,
      1,
    );
    solid(a, oval(22, 96, 76, 56, 44), '#3FB8A0', {
      inside: (a) => {
        strokes(a, '-30,70 30,110 76,150');
        shine(a, 6, 132, 13);
      },
    });
    solid(a, oval(-52, 46, 44, 40), '#FFD9B0', { w: 16, core: 7 });
    tinyFace(a, { x: -54, y: 46 });
  },
  // Woolly Bear
  '04': (a, g) => {
    // The body segments, listed from the bottom up. The head is not derived from them: its place
    // below is set by hand beside the last point, so move both together.
    const places = pts(g ? '10,14 24,66 44,118 44,174 4,214' : '6,14 20,62 16,110');
    bunch(
      a,
      places.map(([x, y]) => puff(x, y, 36, 26, 9)),
      ['#9A5A82', '#F0683E'],
      { moon: g && ['60,236', 40] },
    );
    put(a, g ? { x: -54, y: 200, turn: 16 } : { x: -8, y: 156 }, (a) => {
      // The feelers start at y 30, inside the head's half height of 40, and are drawn first so the
      // head covers their roots.
      strokes(a, '-16,30 -24,62 -38,68|16,30 24,62 38,68', 12, INK, 1);
      solid(a, oval(0, 0, 46, 40), '#FFD9B0', { w: 17, core: 7 });
      tinyFace(a, {});
    });
  },
  // Wasp Nest
  '06': (a, g) => {
    // The branch ends at -6,176, just under the nest's top at -6,180, so the nest drawn next hides
    // the end and seems to hang from it.
    solid(a, rod('70,-10 104,70 96,170 40,206 -6,176', 20), '#9C6B40', { w: 16, core: 0, rim: 0 });
    solid(a, '-8,-8 -66,36 -88,104 -60,164 -6,180 50,162 74,102 52,36', '#EDE6F0', {
      moon: g && ['-40,196', 44],
      pattern: (a) =>
        bands(a, '-100,140 -8,124 90,140|-100,84 -8,64 90,84|-80,30 -8,14 70,30', 22, '#C9BCD2'),
    });
    // Hole and face share one point. Three holes of radius 25 need the smaller face at 0.6; the
    // single hole of 30 takes 0.72.
    for (const [x, y] of pts(g ? '-44,108 30,108 -8,48' : '-10,78')) {
      small(a, oval(x, y, g ? 25 : 30, g ? 25 : 30), '#FFCF40', { w: 9, core: 0 });
      tinyFace(a, { x, y, size: g ? 0.6 : 0.72 }, !g);
    }
    if (g) for (const x of [-124, 140]) bee(a, { x, y: 186, size: 0.8, mirror: x > 0 });
  },
  // Lid Lifter
  '08': (a, g) => {
    // One jaw only, kept at x 8 or more; the loop below adds its mirror image.
    const jaw = g
      ? '8,-10! 70,10 118,80 124,140! 164,196! 108,178! 84,226 34,256! 58,196 64,166! 28,156! 66,130! 60,100! 26,94! 48,66! 8,40!'
      : '8,-10! 64,10 100,80 84,154 30,196! 52,146 56,122! 24,112! 54,92! 44,60 8,40!';
    for (const mirror of [true, false])
      put(a, { mirror }, (a) =>
        solid(a, jaw, '#C8503E', { w: 19, core: 9, moon: g && ['34,256 164,196', 40] }),
      );
    for (const [x, y] of pts(g ? '96,70 108,112 -104,96' : '84,116'))
      small(a, oval(x, y, 54, 16, x > 0 ? 10 : -10), '#DDE6EE');
    // Comes last to cover the gap of 16 between the roots of the two jaws.
    solid(a, oval(0, 10, 40, 26), PLUM, { w: 14 });
  },
  // Glow Jar
  '10': (a, g) => {
    // The grown jar is enlarged by this factor. Some helpers take it as an argument, while plain
    // numbers must be multiplied by hand. The worms and the grown extras on the cloth are given in
    // final coordinates instead.
    const k = g ? 1.14 : 1;
    const jar = shape('-62,0 -70,50 -64,104 -40,130 44,130 66,104 72,50 62,0 0,-16', k);
    // The halo goes before the jar so that it shines from behind the glass.
    a.glow(0, 66 * k, g ? 150 : 108, GLOW, g ? 0.85 : 0.5);
    a.form(jar, GLASS, {
      w: LINE,
      core: 14,
      rim: 8,
      pattern: (a) => {
        a.glow(0, 50 * k, 90 * k, '#FFE46B', 1);
        const worms = g
          ? [
              [-34, 24, 0.8],
              [30, 20, 0.8],
              [2, 56, 0.84],
              [-32, 88, 0.74],
              [36, 92, 0.76],
            ]
          : [[0, 44, 1.24]];
        for (const [x, y, s] of worms) {
          // A worm is three round segments, drawn in two passes. All the ink discs, 5 * s larger,
          // come first; colouring each segment at once would let the next outline cut across it.
          // With s 1.24 the segment at dx 22 has an ink radius of 24.8 and a fill of 18.6.
          for (const [dx, r] of [
            [22, 15],
            [6, 18],
            [-12, 17],
          ]) {
            a.fill(oval(x + dx * s, y + (dx === 6 ? 5 : 0), (r + 5) * s, (r + 5) * s), INK);
          }
          // Offsets and radii must match the first pass, or the outline becomes uneven. The
          // segment at dx 22 is the pale glowing end, and the eye sits at the other end, at -18 *
          // s.
          for (const [dx, r] of [
            [22, 15],
            [6, 18],
            [-12, 17],
          ])
            a.fill(oval(x + dx * s, y + (dx === 6 ? 5 : 0), r * s, r * s), dx === 22 ? '#FFF9C8' : '#B7D95A');
          a.fill(oval(x - 18 * s, y + 3, 4 * s, 5 * s), INK);
        }
      },
      inside: (a) => {
        a.fill(turned(shape('-8,-34 -12,0 -6,34 4,34 0,0 6,-34'), -50 * k, 70 * k, 1, 4), '#fff', 0.9);
      },
    });
    // a cloth is tied over the top
    a.form(
      shape('-62,122 -66,156 -24,176 30,176 70,154 64,122 78,104 40,112 0,102 -40,112 -78,102', k),
      SHELL,
      {
        w: LINE,
        core: 12,
        rim: 8,
        pattern: (a) => {
          for (const [x, y] of pts('-40,150 -10,164 24,150 48,158 4,138', k)) a.fill(oval(x, y, 8, 7), CREAM);
          if (g) moonTip(a, [-70, 196], 34);
        },
      },
    );
    // The tie crosses the narrow part of the cloth near y 122 to 124. Its points are scaled in the
    // text, since no factor is passed here.
    stroke(a, `${-62 * k},${124 * k} 0,${116 * k} ${64 * k},${124 * k}`, 13, CREAM, 0.9, 0.9);
    if (g) {
      a.fill(oval(26, 186, 21, 13, -8, 4), INK);
      a.glow(26, 186, 26, '#FF9A3C', 0.9, 16);
    }
  },
  // Hedge Mantis
  '12': (a, g) => {
    // Raised arms exist only when grown; otherwise the empty list skips the loop. They come before
    // the body, so they reach out from behind it.
    for (const mirror of g ? [true, false] : [])
      put(a, { mirror }, (a) => {
        solid(a, rod('20,100 84,96 108,160', 20, 1), '#FFB05A', { w: 15, core: 0 });
        solid(a, leaf([104, 176], [164, 130], 42, 12), '#FFB05A', { w: 15, moon: ['164,130', 26] });
      });
    solid(
      a,
      '0,-16! -52,14! -40,34! -66,60! -40,78! -44,108! 0,140! 44,108! 40,78! 66,60! 40,34! 52,14!',
      '#F0583E',
      { w: 18, inside: (a) => strokes(a, '0,-10 0,110|0,20 -30,48|0,20 30,48', 6) },
    );
    // The folded arms are drawn after the body instead, each crossing the middle to lie over its
    // front.
    if (!g) for (const arm of ['-36,104 -20,72 24,90', '36,104 20,72 -24,90']) cord(a, arm, 15, '#FFB05A');
    // The feelers start at y 180, below the head's top at 188, so the head drawn next covers their
    // roots.
    strokes(a, '-12,180 -24,216 -44,226|12,180 24,216 44,226', 11, INK, 1);
    solid(a, '0,116 -46,150 -50,180 0,188 50,180 46,150', '#FFB05A', { w: 16, core: 6 });
    tinyFace(a, { y: 156, size: 1.1 });
  },
};
