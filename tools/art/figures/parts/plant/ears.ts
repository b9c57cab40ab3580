// The ears of the plant class.
import { brush, curve, edge, INK, oval, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { leafForm, limb, LINE, moonTip, stroke, THIN } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { LEAF, STEM, YELLOW, YOUNG } from './materials.ts';

export const ears: PartBook['ears'] = {
  // Bay Leaf
  '02': (a, g) =>
    g
      ? leafForm(a, [0, -16], [50, 212], 134, 20, LEAF, LINE, 4, 62)
      : leafForm(a, [0, -16], [46, 170], 112, 16, LEAF),
  // Fiddlehead
  '04': (a, g) => {
    if (g)
      for (const [x, y, tx, ty] of [
        [-6, 40, -66, 66],
        [-2, 86, -64, 122],
        [10, 128, -38, 184],
        [4, 40, 64, 52],
        [8, 84, 72, 88],
      ])
        leafForm(a, [x, y], [tx, ty], 36, 4, YOUNG, LINE * 0.8, 0);
    a.form(
      brush(
        pts(
          g
            ? '0,-14 -8,60 2,150 52,206 116,190 122,140 84,126'
            : '0,-14 -8,52 6,116 52,142 88,112 78,76 46,78 48,102',
        ),
        44,
        0.9,
        0.5,
        0.3,
      ),
      STEM,
      { w: LINE, core: 10, rim: 8, pattern: g ? (a) => moonTip(a, [92, 130], 34) : undefined },
    );
  },
  // Cabbage Ear
  '06': (a, g, far) => {
    // the outer leaf of a cabbage, with one round hole eaten in it
    const cabbage = (k: number, dx: number, colour: string, hole: boolean) => {
      const rim = edge(pts('-30,-10 -86,52 -70,130 0,176 76,150 104,78 40,-12', k, dx), 8, 20, {
        kind: 'scallop',
        seed: 4,
        vary: 0.5,
      });
      a.form(curve(rim), colour, {
        w: LINE,
        core: 16,
        rim: 8,
        calm: shape('-30,-14 -96,52 -78,140 0,188 84,160 112,78 40,-14', k, dx),
        inside: (a) => {
          if (g && hole) moonTip(a, [dx + 20, 196 * k], 56);
          const vein = (text: string) => a.line(pts(text, k, dx), 12, '#E4F5B8', 0.9, 0.1);
          for (const t of ['4,-20 8,60 4,150', '6,30 -32,70 -54,110', '8,40 46,78 72,112']) vein(t);
        },
      });
      if (!hole) return;
      const [x, y] = [dx + 40 * k, 62 * k];
      a.fill(oval(x, y, 25, 24, 0, 2), INK);
      if (g && !far) {
        // the one responsible is looking out
        a.form(oval(x - 2, y - 3, 19, 17), '#C7E36A', { w: 0, core: 5, rim: 0, soft: 0 });
        a.fill(oval(x - 9, y + 2, 5, 7), INK);
        a.fill(oval(x + 3, y + 2, 5, 7), INK);
      }
    };
    if (g) {
      cabbage(1.16, 24, '#4C9A55', false);
      cabbage(1.12, -12, '#6BB862', false);
    }
    cabbage(g ? 1.02 : 0.98, 4, g ? '#A5DB78' : '#86CB6A', true);
  },
  // Tulip Trumpet
  '12': (a, g) => {
    limb(a, '0,-16 2,30 14,60', 26, STEM, { a: 1, b: 1 });
    if (!g) {
      // held like an ear trumpet
      const cup = shape('-6,40 -40,86 -44,140 -34,188! -6,160 20,192! 44,156 74,170! 76,112 56,60 24,38');
      a.form(cup, '#F4674F', {
        w: LINE,
        core: 16,
        rim: 9,
        pattern: (a) => {
          for (const t of ['-34,190 -30,120 -6,44', '18,194 22,120 20,44', '72,172 58,110 34,48'])
            stroke(a, t, 24, YELLOW, 0.8, 0.2);
        },
        inside: (a) => {
          stroke(a, '-6,162 -10,110 4,60', THIN, INK, 0.5, 0);
          stroke(a, '44,158 46,110 30,60', THIN, INK, 0.5, 0);
        },
      });
      return;
    }
    const open = (text: string, colour: string, tip: [number, number]) =>
      a.form(shape(text), colour, {
        w: LINE,
        core: 12,
        rim: 8,
        pattern: (a) => {
          a.line([[14, 70], [(14 + tip[0]) / 2, (70 + tip[1]) / 2], tip], 30, YELLOW, 0.3, 0.9);
          moonTip(a, tip, 34);
        },
      });
    open('0,60 -20,150 -10,224! 34,160 34,70', shadeOf('#F4674F', 0.8), [-10, 222]);
    open('20,60 42,150 92,212! 108,146 50,60', shadeOf('#F4674F', 0.8), [92, 210]);
    a.fill(oval(22, 92, 44, 46), INK);
    a.fill(oval(22, 104, 14, 30, 20), YELLOW);
    open('2,50 -58,80 -100,158! -34,150 22,84 20,48', '#F4674F', [-98, 156]);
    open('20,48 40,96 96,122 150,116! 116,58 50,38', '#F4674F', [148, 114]);
    open('0,44 -10,92 24,122 60,86 46,44 20,34', '#F4674F', [24, 132]);
  },
};
