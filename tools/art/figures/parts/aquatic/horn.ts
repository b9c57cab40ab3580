// The horns of the aquatic class.
import { brush, curve, INK, leaf, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { LINE, moonTip, polar, shine, turned } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CORAL, PINK, SHELL } from './materials.ts';

export const horn: PartBook['horn'] = {
  // Coral Twig
  '02': (a, g) => {
    const texts: [string, number][] = [
      ['4,44 -40,74 -52,122', 36],
      ['8,70 54,96 64,150', 36],
      ...(g
        ? ([
            ['4,50 62,60 104,98', 30],
            ['2,120 48,150 50,204', 30],
            ['-34,80 -82,96 -98,140', 28],
          ] as [string, number][])
        : []),
      [g ? '0,-14 8,70 0,150 8,226' : '0,-14 8,60 0,120 10,172', 48],
      [g ? '4,128 -30,154 -36,196' : '4,108 -24,128 -28,156', 27],
    ];
    const limbs = texts.map(([t, w]) => brush(pts(t), w, 0.95, 0.8, 0.1));
    limbs.forEach((p) => a.ink(p, LINE));
    limbs.forEach((p, i) => {
      const list = pts(texts[i][0]);
      a.form(p, CORAL, {
        w: 0,
        core: 12,
        rim: 8,
        pattern: g ? (a) => moonTip(a, list[list.length - 1], 24) : undefined,
      });
    });
    for (const [x, y] of pts(g ? '8,40 2,92 -44,92 40,82' : '-50,120 63,148 10,168 8,40 2,84'))
      a.fill(oval(x, y, 7, 7), '#FFE3D2');
    if (g) {
      a.form(shape('-22,62! -8,70 18,78 40,64 56,78! 52,60 56,40! 38,54 16,42 -8,50'), '#FFD166', {
        w: 10,
        core: 6,
        rim: 0,
      });
      a.fill(oval(-2, 64, 5, 5), INK);
    }
  },
  // Turret Shell
  '04': (a, g) => {
    const k = g ? 1.26 : 1;
    a.form(shape('-56,-6 -50,20 -38,70 -20,120 4,176 18,170 34,116 48,66 58,18 54,-10 0,-22', k), SHELL, {
      w: LINE,
      core: 18,
      rim: 10,
      inside: (a) => {
        if (g) moonTip(a, [12, 226], 54);
        for (const [y, w] of [
          [18, 62],
          [62, 50],
          [102, 36],
          [138, 24],
        ]) {
          const Y = y * k,
            W = w * k;
          a.fill(
            curve([
              [-W, Y + 4],
              [0, Y - 16],
              [W, Y + 18],
              [W, Y + 2],
              [0, Y - 30],
              [-W, Y - 8],
            ]),
            PINK,
            0.7,
          );
          a.line(
            [
              [-W, Y + 8],
              [-W * 0.3, Y - 10],
              [W * 0.4, Y - 4],
              [W, Y + 20],
            ],
            11,
            INK,
            0.6,
            0.8,
          );
        }
        if (g) {
          a.fill(oval(4, 158, 13, 15), INK);
          a.fill(oval(4, 157, 9, 11), '#FFD95E');
        }
      },
    });
  },
  // Sea Urchin
  '10': (a, g) => {
    // no two spines of the same length
    const n = g ? 15 : 13,
      r = g ? 60 : 62,
      y = g ? 84 : 74;
    const long = [74, 104, 82, 120, 70, 112, 90, 128, 78, 108, 72, 98, 84, 116, 80];
    const spines = Array.from({ length: n }, (_, i) => {
      const angle = -128 + (i / (n - 1)) * 256;
      return leaf(
        polar(angle, r * 0.5, 0, y),
        polar(angle, r + long[i] * (g ? 0.98 : 0.52), 0, y),
        g ? 30 : 32,
        0,
        0.22,
      );
    });
    spines.forEach((p) => a.ink(p, LINE * 0.86));
    spines.forEach((p, i) => {
      const tip = polar(-128 + (i / (n - 1)) * 256, r + long[i] * (g ? 0.98 : 0.52), 0, y);
      a.form(p, '#7B4E9E', { w: 0, core: 5, rim: 0, pattern: g ? (a) => moonTip(a, tip, 30) : undefined });
    });
    a.form(oval(0, y, r, r * 0.94, 0, 3), '#5E3A80', {
      w: 8,
      core: 16,
      rim: 9,
      inside: (a) => {
        shine(a, -20, y + 26, 14);
        for (const [x, v] of pts('8,10 30,-6 -6,-20 20,-30 -30,-8')) a.fill(oval(x, y + v, 6, 6), '#B68AD2');
      },
    });
    if (g) {
      // a lost glove
      const at = (text: string) => turned(shape(text), 74, 168, 0.96, -24);
      a.form(
        at(
          '-28,-40 -34,10 -26,50 -14,54 -8,20 0,60 14,60 14,20 28,48 40,40 28,2 40,-6 58,6 62,-8 40,-34 24,-46',
        ),
        '#D2483F',
        {
          w: 15,
          core: 9,
          rim: 6,
          pattern: (a) => a.fill(at('-50,-26 50,-30 50,-70 -50,-70'), '#FFF0CF'),
        },
      );
    }
  },
};
