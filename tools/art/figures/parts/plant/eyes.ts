// The eyes of the plant class.
import { leaf, oval } from '../../../kit/ink.ts';
import { isOpen, lashes } from '../../eyes.ts';
import { arc, dots, paint, puff, small, spiral } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { flower } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CUT, LEAF, WOOD, YOUNG } from './materials.ts';

export const eyes: PartBook['eyes'] = {
  // Melon Pip
  '02': (g) => ({
    iris: '#57B04A',
    glow: g,
    pupil: g ? 'round' : 'seed',
    rx: g ? 43 : 38,
    ry: g ? 54 : 50,
    over: (a, e) => lashes(a, e, g ? 3 : 2),
  }),
  // Moss Brow
  '04': (g) => ({
    iris: '#7CBF3A',
    glow: g,
    rx: 42,
    ry: 48,
    brow: false,
    over: (a, e) =>
      put(
        a,
        {
          x: e.x + e.side * 4,
          y: e.mood === 'eyes' ? 74 : 58,
          turn: e.side * (e.mood === 'eyes-angry' ? 20 : -10),
        },
        (a) => {
          small(a, puff(0, 0, g ? 36 : 30, 10, 6), LEAF, { w: 7, core: 5 });
          if (g) flower(a, { x: e.side * 30, y: 6, size: 0.42 }, '#FFFFFF');
        },
      ),
  }),
  // Sunflower Pair
  '08': (g) => ({
    iris: '#A8642A',
    glow: g,
    rx: 37,
    ry: 42,
    brow: false,
    under: (a, e) =>
      put(a, { x: e.x, mirror: e.side < 0 }, (a) => {
        // the petals stand on the outer side only, like lashes: a whole ring would stare
        const petal = (tip: [number, number], colour: string) =>
          small(a, leaf([tip[0] * 0.5, tip[1] * 0.5], tip, 30, 0, 0.55), colour, { w: 6, core: 0 });
        if (g) for (const tip of arc(5, -14, 122, 92)) petal(tip, '#F7962E');
        for (const tip of arc(6, -30, 140, isOpen(e) ? 80 : 72)) petal(tip, '#FFD23E');
        paint(a, oval(0, 0, 43, 46), '#FFF0D6');
      }),
  }),
  // Knothole
  '10': (g) => ({
    iris: '#E0B23E',
    glow: g,
    rx: 36,
    ry: 42,
    brow: false,
    under: (a, e) => {
      small(a, oval(e.x, 2, e.rx + 20, e.ry + 22, e.side * -8, 4), CUT, {
        w: 7,
        core: 5,
        inside: (a) => a.line(spiral(e.x, 2, 52, 46, -80, 200), 6, WOOD, 0.2, 0.2),
      });
      if (e.side > 0) small(a, leaf([e.x + 36, 50], [e.x + 80, 88], 28, 4), YOUNG, { w: 7 });
      if (g && e.side > 0)
        small(a, oval(0, 76, 27, 24), '#4A3020', {
          w: 6,
          core: 0,
          inside: (a) => dots(a, '-9,76 9,76', 6, '#FFF3A6'),
        });
    },
  }),
};
