// The horns of the aquatic class.
import { curve, INK, leaf, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  arc,
  bands,
  bunch,
  dots,
  LINE,
  mass,
  moonTip,
  polar,
  rod,
  shine,
  small,
  solid,
  turned,
} from '../../part-kit.ts';
import { birdie, fish, tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL, PINK, SHELL } from './materials.ts';

export const horn: PartBook['horn'] = {
  // Coral Twig
  '02': (a, g) => {
    const twigs = g
      ? [
          '0,-12 4,100 -6,220',
          '0,40 -70,70 -90,150',
          '2,60 76,90 96,180',
          '-66,66 -120,72 -146,104',
          '70,84 126,84 152,120',
          '0,150 40,178 44,214',
        ]
      : ['0,-12 4,80 -4,164', '0,36 -58,60 -72,116', '2,58 60,80 72,134'];
    mass(
      a,
      twigs.map((twig) => rod(twig, 36, 0.9)),
      CORAL,
      { moon: g && ['-6,228 -90,158 96,188 -150,108 156,124 44,220', 24] },
    );
    dots(a, '2,30 4,84 -52,58 54,76 0,130', 7, '#FFE3D2');
    if (g) fish(a, { x: -10, y: 108 }, '#FFD166');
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
  // Fishing Lamp
  '06': (a, g) => {
    const [x, y] = g ? [-128, 110] : [-108, 104];
    a.glow(x, y, g ? 110 : 84, '#FFF3A0', 0.8);
    solid(
      a,
      rod(g ? '10,-12 30,110 -10,220 -90,234 -128,170' : '6,-12 20,90 -10,170 -70,186 -106,140', 28, 0.5),
      '#5A7CC0',
      { w: 18, core: 6, rim: 0, moon: g && ['-40,250', 50] },
    );
    const r = g ? 54 : 38;
    solid(a, oval(x, y, r, r), '#FFF08A', {
      w: 16,
      shade: '#FFD04E',
      inside: (a) => shine(a, x - r * 0.34, y + r * 0.4, 12),
    });
  },
  // Wet Flower
  '08': (a, g) => {
    const tips = arc(g ? 7 : 5, g ? -82 : -60, g ? 82 : 60, g ? 140 : 112, 0, 64);
    bunch(
      a,
      tips.map(([x, y], i) =>
        rod(
          [
            [x * 0.2, 60],
            [x * 0.5 + (i % 2 ? 18 : -18), y * 0.45 + 36],
            [x * 0.86 + (i % 2 ? -6 : 6), y * 0.8 + 12],
            [x, y],
          ],
          30,
          0.5,
        ),
      ),
      '#F98CB0',
      { core: 5 },
    );
    for (const [x, y] of tips) small(a, oval(x, y, 15, 15), g ? '#C9EEFF' : '#FFF0F4', { w: 13, core: 4 });
    solid(a, '-58,-4 -46,40 -52,72 0,82 52,72 46,40 58,-4 0,-16', CORAL, { w: 16 });
    tinyFace(a, { y: 38 }, !g);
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
  // Long Tusk
  '12': (a, g) => {
    solid(
      a,
      g
        ? '-36,-6 -24,130 -14,250! -60,300! 10,266! 24,130 36,-6 0,-16'
        : '-36,-6 -24,100 -14,184! -56,226! 12,198! 24,100 36,-6 0,-16',
      '#FFFFFF',
      {
        w: 19,
        core: 8,
        moon: g && ['-40,290', 50],
        pattern: (a) => bands(a, '-40,6 40,36|-40,52 40,82|-40,98 40,128|-40,144 40,174', 15, '#8FD4E0'),
      },
    );
    if (g) birdie(a, { x: 72, y: 160 }, '#DDE6F2', '#FFFFFF');
  },
};
