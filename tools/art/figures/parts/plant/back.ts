// The backs of the plant class.
import { brush, curve, edge, INK, leaf, mix, oval, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  bit,
  bunch,
  dots,
  leafForm,
  limb,
  LINE,
  moonTip,
  puff,
  rod,
  small,
  solid,
  THIN,
} from '../../part-kit.ts';
import { onBack, put } from '../../pen.ts';
import { bee } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, CUT, LEAF, STEM, WOOD, YOUNG } from './materials.ts';

export const back: PartBook['back'] = {
  // Spinach Row
  '02': (a, g) => {
    if (g) {
      leafForm(a, [80, -60], [224, 60], 78, -10, shadeOf(LEAF, 0.5), LINE, 2, 44);
      leafForm(a, [-90, -60], [-190, 120], 84, 10, LEAF, LINE, 2, 44);
      leafForm(a, [46, -60], [154, 188], 94, -10, LEAF, LINE, 3, 50);
      leafForm(a, [-30, -60], [-64, 226], 100, 10, mix(LEAF, YOUNG, 0.2), LINE, 3, 54);
      leafForm(a, [14, -60], [52, 270], 108, 6, mix(LEAF, YOUNG, 0.45), LINE, 4, 60);
    } else {
      leafForm(a, [60, -60], [172, 96], 96, -12, shadeOf(LEAF, 0.4));
      leafForm(a, [-60, -60], [-160, 110], 96, 12, LEAF);
      leafForm(a, [0, -60], [16, 214], 132, 8, mix(LEAF, YOUNG, 0.35), LINE, 4);
    }
  },
  // Chopping Block
  '04': (a, g) => {
    if (!g) a.form(leaf([70, 60], [176, 130], 60, 10), LEAF, { w: LINE, core: 10, rim: 8 });
    else leafForm(a, [70, 40], [196, 120], 76, 10, LEAF, LINE, 2, 40);
    a.form(shape('-92,-70 -96,60 -82,176 0,196 84,172 98,50 96,-70'), WOOD, {
      w: LINE,
      core: 26,
      rim: 10,
      inside: (a) => {
        for (const x of [-54, -8, 46]) a.line(pts('0,-20 8,60 -4,130', 1, x), THIN, INK, 0, 0, 0.75);
        a.fill(
          shape(
            '-120,130 -70,132 -50,96! -26,128 0,118 14,76! 36,124 60,112 74,132 130,120 130,260 -130,260',
          ),
          '#7FB94A',
        );
      },
    });
    a.form(oval(-2, 176, 78, 26, -3, 2), CUT, {
      w: 12,
      core: 0,
      rim: 0,
      inside: (a) => {
        a.ink(oval(-4, 176, 44, 13), 5);
        a.fill(oval(-4, 176, 43, 12), CUT);
        a.fill(oval(-6, 176, 12, 5), INK);
      },
    });
    if (g) {
      limb(a, '14,176 52,250 70,318', 28, '#C98F55', { a: 1, b: 1 });
      a.form(shape('-8,170! -40,224 10,262 62,236 44,190!'), '#B9C2CC', {
        w: LINE * 0.9,
        core: 10,
        rim: 8,
        inside: (a) => moonTip(a, [-24, 206], 24),
      });
      for (const [x, y, k] of [
        [-88, 30, 1],
        [-112, 2, 0.7],
      ]) {
        bit(
          a,
          brush(
            [
              [x, y - 26],
              [x, y],
            ],
            16,
            1,
            1,
          ),
          CREAM,
          10,
          0,
        );
        a.form(shape('-28,-4 -18,18 2,26 22,16 28,-4', k, x, y), '#E7A45A', { w: 12, core: 6, rim: 0 });
      }
    }
  },
  // Second Prize
  '06': (a, g) =>
    onBack(a, (a) => {
      solid(a, rod('0,130 4,180 34,200', 34), STEM, { w: 18, core: 6 });
      if (g) leafForm(a, [0, 160], [-120, 236], 84, -10, YOUNG, LINE, 1, 44);
      bunch(a, [oval(-72, 56, 62, 88), oval(76, 56, 62, 88), oval(2, 54, 66, 100)], '#F9922E', {
        core: 14,
        moon: g && ['-110,150 116,150', 34],
      });
      const ribbon = (x: number, colour: string) =>
        put(a, { x, y: 70 }, (a) => {
          small(a, '-14,0! -30,-70! -10,-60! 0,-30! 10,-60! 30,-70! 14,0!', colour, { w: 8, core: 0 });
          small(a, puff(0, 0, 24, 24, 8), colour, {
            w: 8,
            core: 0,
            inside: (a) => dots(a, '0,0', 14, CREAM),
          });
        });
      ribbon(g ? 76 : 44, '#5B9BE8');
      if (g) ribbon(-4, '#E8484E');
    }),
  // Neighbour's Hedge
  '08': (a, g) =>
    onBack(a, (a) => {
      const top = g ? 200 : 160;
      if (g) solid(a, puff(10, 236, 40, 36, 7), '#58B85A', { moon: ['10,290', 44] });
      solid(
        a,
        curve(edge(pts(`-110,-70! -116,${top}! 136,${top}! 130,-70!`), 13, 14, { seed: 5 })),
        '#58B85A',
        {
          core: 20,
          inside: (a) => dots(a, `-76,${top - 40} 100,${top - 34} 16,${top - 20} 104,40`, 10, '#FFD0DC'),
        },
      );
      small(a, '-28,-60! -28,70 16,108 60,70 60,-60!', '#27502E', { w: 8, core: 0 });
      if (g)
        for (const x of [-12, 16, 44])
          small(a, shape('-11,-60! -11,54! 0,72! 11,54! 11,-60!', 1, x), '#FFFFFF', { w: 6, core: 0 });
      else dots(a, '2,60 30,60', 8, '#FFF3A6');
    }),
  // Kindling Cone
  '10': (a, g) => {
    const rows = [
      [186, 1],
      [140, 2],
      [88, 3],
      [30, 4],
      [-24, 3],
    ];
    const scales = rows.flatMap(([y, count]) =>
      Array.from({ length: count }, (_, i) => {
        const x = (i - (count - 1) / 2) * 58;
        return leaf([x * 0.7, y - 60], [x * (g ? 1.8 : 1.2), y + 44], 74, 0, 0.66);
      }),
    );
    if (g)
      solid(a, '0,170 -50,220 -30,280! -12,256! 14,324! 30,264! 52,274! 50,214', '#FFB23E', {
        w: 16,
        inside: (a) => moonTip(a, [2, 236], 26),
      });
    bunch(a, scales, ['#6B4A3A', '#B97A48', '#B97A48', ...Array<string>(10).fill('#D9A066')], {
      shade: g ? '#FF8A3C' : undefined,
    });
  },
  // Straw Hive
  '12': (a, g) =>
    onBack(a, (a) => {
      const rings = g
        ? [
            [-20, 126],
            [30, 122],
            [78, 100],
            [122, 92],
            [166, 74],
            [204, 40],
          ]
        : [
            [-20, 120],
            [30, 116],
            [78, 100],
            [120, 72],
            [152, 36],
          ];
      bunch(
        a,
        rings.map(([y, r]) => oval(8, y, r, 34)),
        ['#F2C860', '#FBDE8C'],
        { moon: g && ['8,250', 44] },
      );
      for (const y of g ? [0, 104] : [10])
        small(a, shape('-26,0! -22,34 0,46 22,34 26,0!', 1, 30, y), '#5A3A26', { w: 7, core: 0 });
      if (g) small(a, '0,106! 62,106! 58,84 44,84 40,56 26,58 24,86 4,88', '#FFA92E', { w: 6 });
      for (const [x, y] of pts(g ? '150,140 196,196 150,250' : '146,140')) bee(a, { x, y, size: 0.9 });
    }),
};
