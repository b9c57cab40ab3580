// The tails of the reptile class.
import { pts, shape } from '../../../kit/points.ts';
import { bands, bunch, dots, rod, small, solid } from '../../part-kit.ts';
import { fromRump, put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { LIME, VIOLET } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Missing Tail
  '02': (a, g) =>
    fromRump(a, (a) => {
      if (g) solid(a, rod('100,20 180,40 226,100 210,170 170,176', 56, 0.2), LIME, { moon: ['190,180', 56] });
      bunch(
        a,
        pts('14,62 62,66').map(([x, y]) => shape('-24,-20! 4,40! 26,-20!', 1, x, y)),
        LIME,
      );
      solid(a, '-40,60 50,62 112,62 142,28 124,-18 50,-50 -40,-60', VIOLET, {
        pattern: (a) => bands(a, '-40,-56 50,-46 130,-14', 40, '#F6F2B8'),
      });
      put(a, { x: 108, y: 22 }, (a) => {
        for (const turn of [40, -46])
          put(a, { turn }, (a) => small(a, rod('-30,0 30,0', 26, 1), '#FFE9CC', { w: 8, core: 0 }));
        dots(a, '0,0', 6, '#F08A8A');
      });
    }),
};
