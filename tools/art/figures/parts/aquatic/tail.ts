// The tails of the aquatic class.
import { brush, INK, oval, plume } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  arc,
  bands,
  bunch,
  dots,
  LINE,
  mass,
  moonTip,
  paddle,
  paint,
  rod,
  solid,
  strokes,
  turned,
} from '../../part-kit.ts';
import { fromRump, put } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL, FIN, PALE, VIOLET } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Fish Tail
  '02': (a, g) =>
    fromRump(a, (a) =>
      solid(
        a,
        g
          ? '-40,40 50,30 100,56! 110,150 176,226! 194,140 176,74! 240,50 290,-14! 200,-26 128,6! 60,-40 -40,-44'
          : '-40,40 50,30 96,52! 104,120 152,170! 168,116 156,66! 204,48 232,2! 176,-10 124,6! 60,-40 -40,-44',
        FIN,
        {
          moon: g && ['176,226 290,-14', 52],
          pattern: (a) => bands(a, '-40,-44 60,-38 124,8', 44, PALE),
          inside: (a) => strokes(a, '120,56 134,104 148,132|136,32 172,22 198,14', 11, g ? CORAL : PALE, 1),
        },
      ),
    ),
  // Spare Arm
  '04': (a, g) => {
    const spine = pts(
      g
        ? '0,-60 30,40 24,130 -30,186 -104,190 -142,236 -116,284 -70,280'
        : '0,-60 22,40 22,130 -24,204 -104,216 -154,164 -130,112 -90,124',
    );
    const rows: number[][] = g
      ? [
          [0, 40, 12],
          [0, 84, 12],
          [-12, 124, 11],
          [-44, 156, 10],
          [-86, 162, 9],
          [30, 66, 9],
          [24, 110, 9],
          [4, 148, 8],
        ]
      : [
          [-2, 50, 13],
          [-6, 94, 13],
          [-20, 136, 12],
          [-54, 168, 11],
          [-94, 176, 9],
        ];
    a.form(brush(spine, 78, 1, 0.26, 0.06), VIOLET, {
      w: LINE,
      core: 14,
      rim: 9,
      pattern: g ? (a) => moonTip(a, [-70, 280], 26) : undefined,
    });
    for (const [x, y, r] of rows) {
      a.fill(oval(x, y, r + 5, r + 5), INK);
      a.fill(oval(x, y, r, r), '#F7C3D6');
    }
    if (g) {
      // a cup it will not give back
      const cup = (text: string) => turned(shape(text), -64, 268, 1, 62);
      a.form(cup('-74,-6 -66,26 -36,30 -34,12 -54,8 -52,-14 -34,-18 -36,-34 -62,-30'), '#FFF4DC', {
        w: 13,
        core: 6,
        rim: 0,
      });
      a.form(cup('-40,-36 -46,36 0,46 48,36 40,-36 0,-46'), '#FFF4DC', {
        w: 16,
        core: 11,
        rim: 6,
        inside: (a) => a.fill(cup('-60,12 60,12 60,-8 -60,-8'), '#4FB8E8'),
      });
    }
  },
  // Lobster Fan
  '06': (a, g) =>
    fromRump(a, (a) => {
      const tips = arc(g ? 5 : 3, g ? -18 : 18, g ? 122 : 92, 110, 110, 30);
      bunch(
        a,
        tips.map((tip) => paddle([104, 26], tip, 62)),
        CORAL,
        { moon: g && [arc(5, -18, 122, 146, 110, 30), 32] },
      );
      bunch(a, [oval(104, 26, 32, 36, 30), oval(60, 6, 34, 42, 16), oval(10, -2, 38, 48)], '#4FA2E0');
    }),
  // River Eel
  '08': (a, g) =>
    fromRump(a, (a) => {
      const spine = pts(
        g ? '-40,0 50,-26 110,10 170,-20 226,30 206,110 214,176' : '-40,0 60,-24 136,10 150,80 156,120',
      );
      const [x, y] = spine[spine.length - 1];
      solid(a, plume(spine, 74, 6, 12, { kind: 'scallop', a: 0.6, b: 0.8 }), '#FFD166', { core: 0, rim: 0 });
      solid(a, rod(spine, 50, 1), '#4FB89A', { w: 7, core: 8 });
      solid(a, oval(x + 8, y + 14, 54, 44), '#4FB89A', {
        w: 18,
        core: 8,
        moon: g && [[[x + 8, y + 76]], 30],
        pattern: (a) => paint(a, oval(x + 10, y - 18, 46, 24), '#E4F2C0'),
      });
      tinyFace(a, { x: x + 10, y: y + 12, size: 1.2 });
    }),
  // Ray Whip
  '10': (a, g) =>
    fromRump(a, (a) => {
      const spine = pts(
        g ? '-40,0 70,-16 170,20 170,100 130,170 190,230' : '-40,0 60,-14 130,30 136,110 176,160',
      );
      const [x, y] = spine[spine.length - 1];
      if (g)
        for (const barb of ['160,0! 240,20! 176,50!', '172,70! 228,124! 156,118!'])
          solid(a, barb, PALE, { w: 15, core: 0 });
      solid(a, rod(spine, 46, 0.36), '#4A6CB0', {
        w: 19,
        core: 0,
        inside: (a) => a.line(spine, 12, PALE, 1, 0.3),
      });
      put(a, { x, y, turn: -44 }, (a) =>
        solid(a, '0,-6! -44,-24! -22,30 0,76! 22,30 44,-24!', PALE, {
          w: 17,
          core: 7,
          moon: g && ['0,76', 40],
        }),
      );
    }),
  // Kelp Anchor
  '12': (a, g) =>
    fromRump(a, (a) => {
      solid(
        a,
        plume(pts('-40,0 40,20 80,110 140,160 186,130'), 40, 6, 11, { kind: 'scallop', a: 0.9, b: 0.7 }),
        '#4FAE7A',
        { w: 17, core: 6 },
      );
      put(a, { x: 190, y: 124, size: g ? 1.4 : 1, turn: 10 }, (a) => {
        if (g)
          solid(a, '20,-110! 112,-40! 132,-42! 130,-62! 38,-134!', '#FFF4DC', {
            w: 14,
            moon: ['132,-42', 26],
          });
        mass(
          a,
          [
            rod('0,0 0,-130', 22, 1),
            rod('-34,-40 34,-40', 18, 1),
            shape('-72,-76! -36,-96! -46,-102! 0,-122 46,-102! 36,-96! 72,-76! 56,-124 0,-152! -56,-124'),
            oval(0, 0, 22, 22),
          ],
          '#E08A52',
        );
        dots(a, '0,0', 9, INK);
      });
    }),
};
