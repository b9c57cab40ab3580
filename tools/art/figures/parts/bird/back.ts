// The backs of the bird class.
import { INK, leaf, oval, type Art } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { bunch, paddle, small, solid, strokes } from '../../part-kit.ts';
import { onBack, put } from '../../pen.ts';
import { bead } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { BEAK, CREAM, DEEP, ROSE, WHITE } from './materials.ts';

export const back: PartBook['back'] = {
  // Short Wing
  '02': (a, g) => {
    const wing = (colour: string) => (a: Art) => {
      const tips = pts(g ? '196,50 226,130 210,214 150,286' : '130,70 140,136 104,196');
      bunch(
        a,
        [...tips.map((tip) => paddle([0, -20], tip, 62)), oval(34, 40, 62, 84, -30)],
        [...tips.map(() => colour), CREAM],
        { moon: g && [tips.map(([x, y]) => [x * 1.05, y * 1.05]), 44] },
      );
    };
    put(a, { x: -10, turn: g ? 62 : 46, size: 0.9 }, wing(DEEP));
    put(a, { turn: 10 }, wing(ROSE));
  },
  // Napkin Swan
  '06': (a, g) =>
    onBack(a, (a) => {
      if (g)
        bunch(
          a,
          pts('10,250 -60,240 -120,190').map((tip) => leaf([20, 20], [tip[0], tip[1]], 84, 14, 0.6)),
          WHITE,
          { moon: ['10,250 -60,240 -120,190', 50] },
        );
      solid(
        a,
        '-130,110! -60,70 20,50 70,60 84,104 56,160 76,212 128,218 152,184 130,156! 112,166! 134,100 136,20 80,-50 -40,-60 -110,10',
        WHITE,
        { core: 16 },
      );
      small(a, '-76,56! -10,52 60,24 50,-18 -20,-24 -40,0! -56,4 -56,26!', '#FFDDE6', { w: 9 });
      small(a, '146,196! 196,160! 136,162!', BEAK, { w: 13, core: 0 });
      if (g) bead(a, 116, 190, 10);
      else strokes(a, '102,194 114,186 128,194', 8, INK, 1);
    }),
};
