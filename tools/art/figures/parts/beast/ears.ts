// The ears of the beast class.
import { INK, oval, shadeOf } from '../../../kit/ink.ts';
import { shape } from '../../../kit/points.ts';
import { LINE, moonTip, paint, solid, stroke, strokes, tuft } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CREAM, DARK, FUR, SKIN } from './materials.ts';

export const ears: PartBook['ears'] = {
  // Pricked Ear
  '02': (a, g, far) => {
    const k = (far ? 0.9 : 1) * (g ? 1.24 : 1);
    a.form(shape('-56,-12 -66,48 -44,112 10,172! 50,112 64,44 50,-12', k), FUR, {
      w: LINE,
      core: 16,
      rim: 9,
      inside: (a) => {
        a.fill(shape('-26,-20 -34,44 -18,92 10,132! 30,86 34,36 24,-20', k), SKIN);
        a.fill(shape('-2,-20 2,50 12,128 40,90 44,-20', k), shadeOf(SKIN));
        if (g) moonTip(a, [10 * k, 172 * k], 56);
        else a.fill(shape('-70,124 -10,138 60,116 60,200 -60,200', k), DARK);
      },
    });
    if (g) stroke(a, '12,208 20,250 44,286', 13, INK, 0.9, 0.1);
    if (!far) tuft(a, 104, CREAM, 4);
  },
  // Hound Flap
  '04': (a, g) =>
    solid(
      a,
      g
        ? '-30,-14 -40,50 0,104 70,112 140,78 190,40 232,62! 226,4 170,-24 100,-6 52,26! 30,-14'
        : '-30,-14 -38,44 -4,88 56,96 126,62 164,8 140,-30 88,-16 48,24! 28,-14',
      '#B5703A',
      {
        moon: g && ['228,44', 44],
        pattern: (a) => paint(a, oval(g ? 140 : 150, 0, 56, 60), DARK),
        inside: (a) => strokes(a, '48,24 30,46 0,52', 10),
      },
    ),
};
