// The eyes of the aquatic class.
import { curve, oval, type Pt } from '../../../kit/ink.ts';
import { closed, isOpen, open } from '../../eyes.ts';
import { arc, dots, rod, small } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL } from './materials.ts';

export const eyes: PartBook['eyes'] = {
  // Carp Stare
  '02': (g) => ({
    iris: '#2FC2C6',
    glow: g,
    white: 0.2,
    rx: g ? 49 : 46,
    ry: g ? 54 : 51,
    over: (a, e) => {
      if (g && e.side > 0)
        small(a, oval(e.x + 62, 48, 14, 14), '#CFF1F6', {
          w: 6,
          inside: (a) => dots(a, [[e.x + 57, 53]], 4, '#FFFFFF'),
        });
    },
  }),
  // Letter Slot
  '04': (g) => ({ iris: g ? '#FFB92E' : '#F7CB4B', glow: g, pupil: 'bar', rx: 45, ry: 47, lid: 0.1 }),
  // Shrimp Lookout
  '08': (g) => ({
    iris: '#3A3050',
    brow: false,
    rx: 40,
    ry: 43,
    custom: (a, e) => {
      // the stalks meet above the nose: hanging straight down, they would be tears
      const x = e.side * (g ? 84 : 96),
        y = g ? 84 : 56;
      small(
        a,
        rod(
          [
            [e.side * 16, -22],
            [e.side * 40, y * 0.2],
            [x, y],
          ],
          22,
          1.2,
        ),
        '#FFD2B8',
        { w: 9, core: 4 },
      );
      put(a, { x, y }, (a) => {
        small(a, oval(0, 2, e.rx + 7, e.ry + 9), '#FFD2B8', { w: 9, core: 0 });
        if (isOpen(e))
          open(a, { iris: '#4A8AC4', pupil: 'seed', glow: g }, { ...e, x: 0, rx: e.rx - 2, ry: e.ry - 3 });
        else closed(a, { ...e, x: 0, rx: e.rx * 0.8 });
      });
    },
  }),
  // Starfish Patch
  '10': (g) => ({
    iris: '#3BA0EE',
    glow: g,
    rx: 45,
    ry: 53,
    without: -1,
    over: (a, e) => {
      if (e.side > 0) return;
      const arms = arc(10, -10, 314, 1).map(([x, y], i): Pt => [
        e.x + x * (i % 2 ? 36 : 68),
        4 + y * (i % 2 ? 36 : 68),
      ]);
      small(a, curve(arms), CORAL, {
        w: 9,
        rim: 5,
        inside: (a) => dots(a, arc(5, -10, 278, 46, e.x, 4), 5, '#FFE3D2'),
      });
      tinyFace(a, { x: e.x, y: 4, size: g ? 0.9 : 0.74 }, !g || !isOpen(e));
    },
  }),
};
