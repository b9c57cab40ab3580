// The ears of the bird class.
import { INK, leaf, oval, type Art, type Pt } from '../../../kit/ink.ts';
import { shape } from '../../../kit/points.ts';
import { limb, LINE, moonTip, THIN, turned } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { DEEP, ROSE } from './materials.ts';

/** One feather: a blade with a quill and a notch in its edge. */
function feather(
  a: Art,
  foot: [number, number],
  tip: [number, number],
  w: number,
  colour: string,
  o: { end?: string; moon?: number; bend?: number; line?: number } = {},
) {
  a.form(leaf(foot, tip, w, o.bend ?? 0, 0.6, true), colour, {
    w: o.line ?? LINE,
    core: 9,
    rim: 7,
    pattern: (a) => {
      if (o.end) a.fill(oval(tip[0], tip[1], w * 0.66, w * 0.6), o.end);
      if (o.moon) moonTip(a, tip, o.moon);
    },
    inside: (a) => {
      const at = (t: number): Pt => [foot[0] + (tip[0] - foot[0]) * t, foot[1] + (tip[1] - foot[1]) * t];
      a.line([at(0.05), at(0.5), at(0.86)], THIN, INK, 0.6, 0, 0.7);
    },
  });
}

/** A peacock's feather; its eye may be shut. */
function peacock(a: Art, tx: number, ty: number, k: number, shut: boolean, moon: boolean) {
  limb(a, `0,-16 ${tx * 0.24},${ty * 0.34} ${tx * 0.7},${ty * 0.72}`, 22, '#5FA65A', { a: 1, b: 0.8 });
  const p = turned(shape('-10,-74 -48,-30 -56,20 -32,62 4,84! 40,58 56,14 44,-36'), tx, ty, k, -tx * 0.22);
  a.form(p, '#3FA38C', {
    w: LINE,
    core: 12,
    rim: 9,
    pattern: moon ? (a) => moonTip(a, [tx, ty + 84 * k], 30) : undefined,
    inside: (a) => {
      a.fill(oval(tx, ty + 2, 36 * k, 42 * k), '#F2C14B');
      a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#2E63B8');
      if (shut) {
        a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#6FB7A4');
        a.line(
          [
            [tx - 25 * k, ty + 4],
            [tx, ty - 12 * k],
            [tx + 25 * k, ty + 4],
          ],
          11,
          INK,
          0.6,
          0.6,
        );
      } else {
        a.fill(oval(tx - 2, ty - 4, 15 * k, 18 * k), '#1D1430');
        a.fill(oval(tx - 8 * k, ty + 8 * k, 7 * k, 7 * k), '#fff');
      }
    },
  });
}

export const ears: PartBook['ears'] = {
  // Feather Tuft
  '02': (a, g) => {
    const list = g
      ? [
          [-46, 132],
          [52, 150],
          [4, 188],
        ]
      : [
          [-26, 106],
          [30, 132],
        ];
    for (const [x, y] of list) feather(a, [x * 0.2, -16], [x, y], 66, ROSE, g ? { end: DEEP, moon: 22 } : {});
  },
  // Peacock Eye
  '12': (a, g) => {
    if (g) {
      peacock(a, -62, 136, 0.84, false, true);
      peacock(a, 92, 128, 0.84, true, true);
      peacock(a, 18, 206, 0.96, false, true);
    } else peacock(a, 20, 142, 0.96, false, false);
  },
};
