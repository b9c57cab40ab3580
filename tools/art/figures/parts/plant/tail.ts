// The tails of the plant class.
import { brush, INK, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { leafForm, limb, LINE, moonTip, stroke, THIN } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CREAM, CUT, LEAF, STEM, YOUNG } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Radish
  '02': (a, g) => {
    const k = g ? 1.22 : 1;
    if (g) leafForm(a, [-6, 0], [-118, 64], 60, -8, YOUNG, LINE, 1);
    leafForm(a, [6, 0], [-70 * k, 92 * k], 56 * k, -8, LEAF, LINE, 1);
    a.form(
      shape('-4,26 -40,62 -46,116 -30,158 -38,200 -70,226! -16,212 6,172 46,130 58,78 36,36', k),
      '#E8628E',
      {
        w: LINE,
        core: 18,
        rim: 10,
        inside: (a) => {
          a.fill(shape('-120,150 -50,156 0,150 60,170 60,300 -120,300', k), CREAM);
          if (g) moonTip(a, [-76, 266], 56);
        },
      },
    );
    a.line(pts('-44,92 -24,84', k), THIN, INK, 0.8, 0);
    a.line(pts('56,100 34,96', k), THIN, INK, 0.8, 0);
    limb(a, '0,-50 4,0 4,36', 32, LEAF, { a: 1, b: 0.8 });
  },
  // Pond Candle
  '04': (a, g) => {
    const rush = (dx: number, lean: number, up: number) => {
      a.form(
        brush(
          [
            [dx * 0.2, -50],
            [10 + dx * 0.6, 60],
            [dx + lean, 130 + up],
          ],
          24,
          1,
          0.9,
        ),
        STEM,
        {
          w: LINE,
          core: 6,
          rim: 0,
        },
      );
      a.form(
        brush(
          [
            [dx + lean - 14, 160 + up],
            [dx + lean * 2 - 52, 236 + up],
          ],
          14,
          1,
          0.4,
        ),
        CUT,
        {
          w: 15,
          core: 0,
          rim: 0,
        },
      );
      a.form(
        brush(
          [
            [dx + lean + 10, 74 + up],
            [dx + lean + 6, 130 + up],
            [dx + lean * 1.6 - 20, 190 + up],
          ],
          62,
          0.8,
          0.74,
          0.45,
        ),
        '#84492B',
        {
          w: LINE,
          core: 14,
          rim: 10,
          pattern: g ? (a) => moonTip(a, [dx + lean * 1.6 - 24, 206 + up], 38) : undefined,
        },
      );
    };
    leafForm(a, [6, 10], [96, 108], 42, 14, LEAF, LINE, 0);
    if (g) rush(62, 36, -16);
    rush(g ? -30 : 0, g ? -16 : -2, g ? 34 : 0);
  },
  // Forked Root
  '06': (a, g) => {
    // a carrot with two legs, for walking off with
    const CARROT = '#F28C3A';
    leafForm(a, [0, -10], [-66, 40], 36, 0, LEAF, LINE * 0.9, 0);
    leafForm(a, [4, -10], [74, 30], 36, 0, STEM, LINE * 0.9, 0);
    const far = g ? '8,90 44,160 84,204 120,262' : '14,90 12,150 -34,190 -62,232';
    const near = g ? '-8,90 -36,160 -44,218 -96,262' : '-10,90 -4,146 40,186 60,236';
    const leg = (text: string, colour: string) =>
      a.form(brush(pts(text), 56, 1, 0.12, 0.05), colour, {
        w: LINE,
        core: 10,
        rim: 7,
        pattern: g ? (a) => moonTip(a, pts(text)[3], 42) : undefined,
      });
    leg(far, shadeOf(CARROT, 0.6));
    leg(near, CARROT);
    a.form(shape('-44,2 -52,50 -36,104 0,126 38,102 52,48 42,0 0,-16'), CARROT, {
      w: LINE,
      core: 16,
      rim: 9,
      fade: (_, y) => (130 - y) / 44,
      inside: (a) => {
        for (const t of ['-52,48 -26,42', '54,70 28,66', '-46,86 -24,82', '52,22 34,20'])
          stroke(a, t, 9, INK, 0.8, 0);
      },
    });
    limb(a, '0,-56 2,-24 2,4', 30, LEAF, { a: 1, b: 0.9 });
  },
};
