// The mouths of the beast class.
import { INK, oval } from '../../../kit/ink.ts';
import { shape } from '../../../kit/points.ts';
import { laugh, parted, smile, TONGUE } from '../../mouths.ts';
import { bands, cord, dots, paint, small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { BRASS, nose, TOOTH } from './materials.ts';

export const mouth: PartBook['mouth'] = {
  // Stray Fang
  '02': (a, g) => {
    parted(a, 30, 36);
    for (const x of g ? [-26, 28] : [28])
      small(a, shape('-11,0! 0,-28! 11,2!', g ? 1.2 : 1, x, -10), TOOTH, { w: 7, core: 0 });
    strokes(a, '-52,6 -36,-10 -14,-8 0,10|0,10 16,-8 40,-8 58,14', 13, INK, 1);
    nose(a, 26);
  },
  // Supper Grin
  '04': (a, g) => {
    if (g)
      small(a, '-66,-36! 0,-52 72,-32! 50,-84 4,-120! -44,-84', TOOTH, {
        pattern: (a) => bands(a, '-34,0 -34,-130|4,0 4,-130|42,0 42,-130', 14, '#F0766A'),
      });
    laugh(a, g ? 64 : 54, g ? 62 : 56, -2, (a) => {
      for (const x of [-30, 32]) paint(a, shape('-11,14! 0,-22! 11,14!', 1, x, -6), TOOTH);
    });
    if (g)
      small(a, '10,-36 50,-32 60,-62 44,-84 18,-74', TONGUE, {
        w: 8,
        inside: (a) => strokes(a, '32,-40 37,-64', 6),
      });
    nose(a, 26, 1.2);
  },
  // Boar Tusk
  '08': (a, g) => {
    laugh(a, 56, g ? 54 : 48, -14);
    for (const mirror of [true, false])
      put(a, { mirror, y: mirror ? -4 : 2 }, (a) => {
        small(
          a,
          g ? '44,-44 84,-46 112,-16 108,24! 88,-8 50,-16' : '44,-40 68,-38 82,-18 80,8! 66,-10 46,-16',
          TOOTH,
          { w: 9, core: 4, moon: g && ['110,22', 18] },
        );
        if (g && !mirror) cord(a, '74,-12 86,-42', 11, BRASS);
      });
    small(a, '-36,8 -26,34 0,40 26,34 36,8 20,-8 -20,-8', '#FBA9A0', { w: 9, core: 5, rim: 5 });
    for (const x of [-12, 13]) paint(a, oval(x, 15, 6, 9), '#8E4046');
  },
  // Trouser Cuff
  '10': (a, g) => {
    smile(a, 62, 2);
    small(
      a,
      g
        ? '6,-10! 56,-2! 78,-60 112,-104! 62,-134! 26,-76'
        : '10,-12! 54,-4! 72,-58! 54,-52! 46,-72! 32,-58! 16,-70!',
      '#5B8FD6',
      {
        w: 9,
        inside: (a) => {
          if (!g) return;
          bands(a, '52,-122 104,-92', 22, '#BBD6F5');
          dots(a, '44,-48', 9, BRASS);
        },
      },
    );
    for (const x of [-34, -6])
      small(a, shape('-10,0! -6,20 0,24 6,20 10,0!', 1, x, x < -20 ? -14 : -19), TOOTH, { w: 7, core: 0 });
    nose(a, 34);
  },
};
