// The mouths of the aquatic class.
import { curve, INK, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import { laugh, parted, smile, TOOTH } from '../../mouths.ts';
import { arc, cord, dots, paint, small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { fish } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL, DEEP } from './materials.ts';

export const mouth: PartBook['mouth'] = {
  // Bubble Pout
  '02': (a, g) => {
    smile(a, 36, 8);
    small(a, oval(-2, -14, 19, 21), '#F7929E', {
      w: 9,
      core: 0,
      inside: (a) => paint(a, oval(-2, -12, 9, 11), '#7A2B38'),
    });
    for (const [x, y, r] of g
      ? [
          [-104, -26, 30],
          [-156, 16, 18],
          [-54, -46, 12],
          [-176, 58, 12],
        ]
      : [
          [-70, -26, 15],
          [-116, -10, 21],
        ])
      small(a, oval(x, y, r, r), '#CFF1F6', {
        w: 6,
        core: 3,
        inside: (a) => dots(a, [[x - r * 0.35, y + r * 0.4]], r * 0.28, '#FFFFFF'),
      });
    if (g) fish(a, { x: -104, y: -30, size: 0.36 }, CORAL);
  },
  // Buck Tooth
  '04': (a, g) => {
    const low = g ? -62 : -44;
    parted(a, 40, 40);
    small(a, `-20,-8! -20,${low}! 22,${low}! 22,-8!`, TOOTH, {
      w: 8,
      core: 0,
      inside: (a) => strokes(a, `1,-8 1,${low}`, 6),
    });
    strokes(a, '-54,8 -36,-10 -14,-8 0,8|0,8 16,-8 40,-8 58,14', 13, INK, 1);
    small(a, oval(0, 22, 17, 11), DEEP, { w: 6, core: 0 });
    for (const mirror of [false, true])
      put(a, { mirror }, (a) =>
        strokes(
          a,
          `76,4 104,8 128,4|74,-12 100,-16 122,-28${g ? '|66,-26 88,-38 104,-56|78,18 110,30 140,30' : ''}`,
          7,
        ),
      );
  },
  // Hooked Pike
  '08': (a, g) => {
    laugh(a, 66, 46, 4, (a) => {
      for (const [x, y] of pts('-40,-30 -14,-42 14,-42 40,-26'))
        paint(a, shape('-10,-6! 0,22! 10,-6!', 1, x, y), TOOTH);
    });
    for (const x of g ? [-34, 4, 42] : [42]) cord(a, pts('0,-36 2,-64 -10,-74 -20,-62', 1, x), 6, '#FFD166');
    if (g) strokes(a, '46,-44 84,-60 108,-40 130,-62', 6);
  },
  // Shut Mussel
  '10': (a, g) => {
    laugh(a, 48, g ? 50 : 42, 4);
    put(a, { x: 42, y: -10, turn: -122, size: g ? 1.15 : 1 }, (a) => {
      const ends = arc(5, -46, 46, 62);
      small(a, curve([[0, -8, 1], ...hollowRim(ends, -0.3)]), '#7F9BE0', {
        w: 8,
        core: 5,
        moon: g && ['0,78', 22],
        inside: (a) => ends.slice(1, 4).forEach((end) => a.line([[0, 0], end], 7, '#E3ECFF', 0.2, 1)),
      });
    });
    if (g) small(a, oval(-6, -22, 16, 16), '#FFFFFF', { w: 6, core: 4 });
  },
};
