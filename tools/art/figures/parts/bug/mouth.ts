// The mouths of the bug class.
import { oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { laugh, smile } from '../../mouths.ts';
import { cord, rod, small, spiral, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { bee } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';

export const mouth: PartBook['mouth'] = {
  // Nipper
  '02': (a, g) => {
    if (g) laugh(a, 46, 36, 8);
    else smile(a, 50, 8);
    for (const mirror of [false, true])
      put(a, { mirror, x: mirror ? -4 : 4, y: mirror ? -2 : 2, size: g ? 1.35 : 1 }, (a) =>
        small(a, '20,-6! 44,2! 46,-24 32,-42 12,-46! 24,-28', '#FFD27A', {
          w: 7,
          core: 0,
          moon: g && ['14,-46', 14],
        }),
      );
  },
  // Rolled Straw
  '04': (a, g) => {
    const r = g ? 38 : 28;
    smile(a, 44, 8);
    small(
      a,
      rod([[-10, -10], [-50, -34], ...spiral(-104, r - 50, r, 7, 170, g ? 620 : 450)], 13, 0.8),
      '#FFB05A',
      { w: 6, core: 0 },
    );
    if (g) small(a, '-104,-56! -116,-82 -104,-94 -92,-82', '#FFC23E', { w: 6 });
  },
  // Loose Thread
  '08': (a, g) => {
    const silk = '#E9D5FF';
    smile(a, 42);
    cord(a, g ? '36,-4 54,-34 26,-56 4,-44 22,-30 60,-52 96,-44' : '36,-4 54,-26 72,-20 90,-34', 5, silk);
    put(a, { x: 108, y: -42, size: g ? 1.35 : 1 }, (a) =>
      small(a, oval(0, 0, 22, 22), silk, {
        w: 7,
        core: 4,
        inside: (a) => strokes(a, '-20,4 0,12 14,18|-18,-10 4,-2 22,6|-6,-20 10,-14 22,-6', 5, '#9A6CCB', 1),
      }),
    );
  },
  // Bee Beard
  '10': (a, g) => {
    laugh(a, 38, 36, 10);
    for (const [x, y] of pts(
      g ? '-122,-20 124,-16 -50,-104 52,-102 -88,-62 90,-60 0,-66' : '-112,-22 114,-18 -64,-58 66,-56 0,-70',
    ))
      bee(a, { x, y, size: 0.86, mirror: x < 0, turn: x * 0.2 });
  },
};
