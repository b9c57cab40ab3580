// The ears of the beast class.
import { curve, INK, leaf, oval, type Art } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import { arc, dots, paint, puff, small, solid, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { BRASS, CREAM, DARK, FUR, RED, SKIN, TIN } from './materials.ts';

export const ears: PartBook['ears'] = {
  // Pricked Ear
  '02': (a, g) => {
    if (g)
      solid(a, '0,150 -16,210! 6,204! 24,256! 34,200! 54,206! 30,150', DARK, {
        w: 15,
        core: 0,
        moon: ['24,256', 44],
      });
    solid(a, '-70,-2! -56,80 14,184! 60,84 70,-4! 0,-18', '#E8862E', {
      pattern: (a) => paint(a, oval(14, 184, 70, 56), DARK),
      inside: (a) => {
        paint(a, '-40,-20! -28,56 10,118! 34,56 42,-20!', '#FFC9B0');
        paint(a, '-40,-20! -36,30! -18,18! -2,50! 12,18! 34,32! 42,-20!', '#FFF4DC');
      },
    });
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
  // Bitten Ear
  '06': (a, g, far) => {
    const bitten = !far && !g;
    solid(
      a,
      bitten
        ? '-36,-10 -70,40 -62,104 -8,134 24,130! 22,104 42,94! 48,72 78,72! 72,30 40,-10'
        : '-36,-10 -72,40 -62,106 2,136 66,106 76,44 40,-10',
      FUR,
      {
        moon: g && ['-40,140', 44],
        inside: (a) => {
          paint(a, oval(-4, 30, 38, 60), '#FFC9B0');
          if (g && !far)
            small(a, oval(58, 104, 38, 38), RED, {
              w: 7,
              inside: (a) => strokes(a, '24,110 70,74|36,128 80,92|30,82 66,124', 6, CREAM, 1),
            });
        },
      },
    );
  },
  // Half Lop
  '08': (a, g, far) => {
    const fur = '#E8C08C';
    const lining = (text: string) => (a: Art) => paint(a, text, SKIN);
    if (far !== g) {
      solid(a, '-24,-14 -44,70 -38,170 0,232 38,172 44,70 24,-14', fur, {
        moon: g && ['0,236', 56],
        inside: lining('0,10 -18,80 -14,150 0,184 16,150 18,80'),
      });
      return;
    }
    solid(a, '-24,-14 -42,70 -34,146! 36,136! 42,66 24,-14', fur, {
      inside: lining('0,10 -18,70 -14,130 16,130 18,70'),
    });
    solid(a, '-34,146! 10,178 84,160 136,96 78,82 20,106', fur, { moon: g && ['136,96', 44] });
  },
  // Rafter Bat
  '10': (a, g) => {
    const tips = g ? arc(5, -32, 76, 200, 0, -10) : pts('-56,110 0,190 84,150 124,70');
    solid(a, curve([[-16, -16], ...hollowRim(tips, 0.2), [24, -16]]), '#E8A08E', {
      core: 0,
      moon: g && [tips, 28],
      inside: (a) =>
        tips.forEach((tip) => a.line([[0, -10], [tip[0] * 0.4 - 8, tip[1] * 0.54], tip], 20, DARK, 1, 0.5)),
    });
  },
  // Market Cow
  '12': (a, g, far) =>
    put(a, { turn: -26 }, (a) => {
      if (g) solid(a, puff(44, 96, 26, 62, 7), CREAM, { w: 16 });
      solid(a, '-20,-14 -54,56 -48,124 0,176! 46,124 54,56 20,-14', '#FFF6E4', {
        moon: g && ['0,180', 40],
        pattern: (a) => paint(a, oval(-30, 134, 52, 46, 0, 3), '#5E4A4A'),
        inside: (a) => paint(a, leaf([10, 4], [14, 124], 44), SKIN),
      });
      if (!far)
        small(a, '40,66! 62,50! 100,48! 100,98! 62,94!', g ? BRASS : TIN, {
          inside: (a) => dots(a, '62,72', 6, INK),
        });
    }),
};
