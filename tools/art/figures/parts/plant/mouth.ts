// The mouths of the plant class.
import { leaf, oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { laugh, smile, TOOTH } from '../../mouths.ts';
import { cord, paint, small, strokes } from '../../part-kit.ts';
import { put, type Place } from '../../pen.ts';
import { bee, flower } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { LEAF, PETAL, STEM, YOUNG } from './materials.ts';

export const mouth: PartBook['mouth'] = {
  // Picked Daisy
  '02': (a, g) => {
    if (g) laugh(a, 40, 46);
    else smile(a, 42);
    cord(a, g ? '36,-2 80,-20 116,-10' : '36,-2 70,-14 100,-6', 7, STEM);
    if (g) small(a, leaf([72, -18], [92, -66], 28, 4), YOUNG, { w: 7 });
    flower(a, { x: g ? 134 : 112, y: -4, size: g ? 0.9 : 0.62 }, '#FFFFFF');
  },
  // Pea Pod
  '04': (a, g) =>
    put(a, { size: g ? 1.2 : 1 }, (a) => {
      cord(a, '66,20 80,34 72,46', 6, LEAF);
      small(a, '-68,14! -30,0 30,2 70,22! 50,-28 0,-46 -48,-30', YOUNG, {
        w: 9,
        inside: (a) => paint(a, '-56,4! 0,-6 58,12! 40,-22 0,-35 -38,-24', '#2F6B34'),
      });
      for (const [x, y] of pts(g ? '-42,-8 -22,-17 22,-15 42,-3' : '-36,-11 -12,-18 13,-17 37,-7'))
        small(a, oval(x, y, 12, 12), '#DDF79A', { w: 4, core: 3 });
    }),
  // Snapdragon
  '08': (a, g) => {
    laugh(a, 42, 40, 6);
    const snap = (place: Place) =>
      put(a, place, (a) => {
        small(a, '0,0! 24,-26 56,-26 66,-10! 36,0', '#F7B3CC', { w: 7, core: 0 });
        small(a, '0,0! 14,28 46,40 72,22! 40,6', PETAL, { w: 7, core: 4 });
        small(a, '-12,0 6,18! 12,0 6,-16!', STEM, { w: 6, core: 0 });
      });
    cord(a, '34,-6 56,-20 80,-20', 7, STEM);
    if (g) {
      snap({ x: 56, y: -30, turn: -70, size: 0.9 });
      snap({ x: -52, y: -14, mirror: true, turn: 24 });
    }
    snap({ x: 82, y: -20, turn: -6 });
  },
  // Flytrap
  '10': (a, g) =>
    put(a, { size: g ? 1.2 : 1 }, (a) => {
      small(a, '-62,8! 0,-8 64,18! 44,-26 0,-42 -42,-28', '#8ED45A', {
        w: 9,
        core: 0,
        inside: (a) => {
          paint(a, '-62,8! 0,-8 64,18! 42,-14 0,-28 -40,-18', TOOTH);
          strokes(a, '-28,0 -27,-22|0,-6 0,-28|28,2 27,-20', 5);
        },
      });
      small(a, leaf([60, 12], [104, -6], 26, 6), YOUNG, { w: 7, core: 4, moon: g && ['104,-6', 14] });
      if (g) bee(a, { x: -78, y: -30, size: 0.55, mirror: true });
    }),
};
