// The eyes of the beast class.
import { oval } from '../../../kit/ink.ts';
import { brow } from '../../eyes.ts';
import { paint, small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { FUR, RED } from './materials.ts';

export const eyes: PartBook['eyes'] = {
  // Hungry Look
  '02': (g) => ({
    iris: '#F09A28',
    glow: g,
    rx: g ? 45 : 42,
    ry: g ? 54 : 50,
    brow: false,
    over: (a, e) => brow(a, e, 22, FUR, g ? 8 : 2, 22),
  }),
  // Heavy Lid
  '04': (g) => ({ iris: g ? '#E5A62E' : '#9A6232', glow: g, lid: g ? 0.16 : 0.3, rx: 44 }),
  // Badger Mask
  '08': (g) => ({
    iris: g ? '#FFC83D' : '#C98A4A',
    glow: g,
    white: 0.2,
    rx: 38,
    ry: 42,
    brow: '#FFF4DC',
    under: (a, e) =>
      put(a, { x: e.x, mirror: e.side < 0 }, (a) =>
        paint(a, `-34,84 10,88 54,40 68,-24 ${g ? '70,-96!' : '50,-62'} 0,-58 -44,-26 -50,30`, '#8C7A86'),
      ),
  }),
  // Sheepdog Fringe
  '10': (g) => ({
    iris: g ? ['#4FB8E8', '#B9722F'] : '#B9722F',
    glow: g,
    brow: false,
    without: g ? undefined : -1,
    over: (a, e) => {
      if (e.side < 0) return;
      if (!g) {
        small(
          a,
          '-140,-30! -144,40 -90,96 20,108 110,92 142,34! 100,58 62,68! 30,40 16,-16! -10,0 -22,20! -34,-20 -60,-44! -76,-20 -84,4! -106,-22',
          '#FFFAEE',
          { core: 12, inside: (a) => strokes(a, '-22,20 -20,60 0,90|-84,4 -82,50 -56,84') },
        );
        return;
      }
      small(a, '0,96! -40,116 -52,150! -16,140 0,162! 18,140 54,148! 38,114', '#FFFAEE', {
        moon: ['0,166', 18],
      });
      small(a, '-132,52! -84,92 0,106 84,94 136,54! 70,70 20,62! 0,40! -20,62! -70,68', '#FFFAEE');
      small(a, oval(0, 104, 20, 11), RED, { w: 8 });
    },
  }),
};
