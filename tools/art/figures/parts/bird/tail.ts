// The tails of the bird class.
import { oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { bunch, dots, paddle, small } from '../../part-kit.ts';
import { fromRump } from '../../pen.ts';
import { birdie } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Wedding Train
  '08': (a, g) =>
    fromRump(a, (a) => {
      const tips = pts(g ? '190,176 250,104 274,22 250,-50' : '160,104 200,30 184,-46');
      bunch(
        a,
        tips.map((tip) => paddle([-20, 0], tip, 76)),
        [CREAM, '#FBB9CE'],
        { moon: g && [tips.map(([x, y]) => [x * 1.16, y * 1.16]), 30] },
      );
      for (const [x, y] of tips)
        small(a, oval(x * 0.93, y * 0.93, 17, 17), '#F7C548', {
          w: 5,
          core: 0,
          inside: (a) => dots(a, [[x * 0.93, y * 0.93]], 9, '#3A6FC8'),
        });
      if (g) birdie(a, { x: 232, y: 232, size: 0.8 }, '#B98255');
    }),
};
