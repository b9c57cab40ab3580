// The backs of the plant class.
import { brush, INK, leaf, mix, oval, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { bit, leafForm, limb, LINE, moonTip, THIN } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CREAM, CUT, LEAF, WOOD, YOUNG } from './materials.ts';

export const back: PartBook['back'] = {
  // Spinach Row
  '02': (a, g) => {
    if (g) {
      leafForm(a, [80, -60], [224, 60], 78, -10, shadeOf(LEAF, 0.5), LINE, 2, 44);
      leafForm(a, [-90, -60], [-190, 120], 84, 10, LEAF, LINE, 2, 44);
      leafForm(a, [46, -60], [154, 188], 94, -10, LEAF, LINE, 3, 50);
      leafForm(a, [-30, -60], [-64, 226], 100, 10, mix(LEAF, YOUNG, 0.2), LINE, 3, 54);
      leafForm(a, [14, -60], [52, 270], 108, 6, mix(LEAF, YOUNG, 0.45), LINE, 4, 60);
    } else {
      leafForm(a, [60, -60], [172, 96], 96, -12, shadeOf(LEAF, 0.4));
      leafForm(a, [-60, -60], [-160, 110], 96, 12, LEAF);
      leafForm(a, [0, -60], [16, 214], 132, 8, mix(LEAF, YOUNG, 0.35), LINE, 4);
    }
  },
  // Chopping Block
  '04': (a, g) => {
    if (!g) a.form(leaf([70, 60], [176, 130], 60, 10), LEAF, { w: LINE, core: 10, rim: 8 });
    else leafForm(a, [70, 40], [196, 120], 76, 10, LEAF, LINE, 2, 40);
    a.form(shape('-92,-70 -96,60 -82,176 0,196 84,172 98,50 96,-70'), WOOD, {
      w: LINE,
      core: 26,
      rim: 10,
      inside: (a) => {
        for (const x of [-54, -8, 46]) a.line(pts('0,-20 8,60 -4,130', 1, x), THIN, INK, 0, 0, 0.75);
        a.fill(
          shape(
            '-120,130 -70,132 -50,96! -26,128 0,118 14,76! 36,124 60,112 74,132 130,120 130,260 -130,260',
          ),
          '#7FB94A',
        );
      },
    });
    a.form(oval(-2, 176, 78, 26, -3, 2), CUT, {
      w: 12,
      core: 0,
      rim: 0,
      inside: (a) => {
        a.ink(oval(-4, 176, 44, 13), 5);
        a.fill(oval(-4, 176, 43, 12), CUT);
        a.fill(oval(-6, 176, 12, 5), INK);
      },
    });
    if (g) {
      limb(a, '14,176 52,250 70,318', 28, '#C98F55', { a: 1, b: 1 });
      a.form(shape('-8,170! -40,224 10,262 62,236 44,190!'), '#B9C2CC', {
        w: LINE * 0.9,
        core: 10,
        rim: 8,
        inside: (a) => moonTip(a, [-24, 206], 24),
      });
      for (const [x, y, k] of [
        [-88, 30, 1],
        [-112, 2, 0.7],
      ]) {
        bit(
          a,
          brush(
            [
              [x, y - 26],
              [x, y],
            ],
            16,
            1,
            1,
          ),
          CREAM,
          10,
          0,
        );
        a.form(shape('-28,-4 -18,18 2,26 22,16 28,-4', k, x, y), '#E7A45A', { w: 12, core: 6, rim: 0 });
      }
    }
  },
};
