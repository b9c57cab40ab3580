// The tails of the aquatic class.
import { brush, INK, mix, moved, oval, plume } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { arc, bunch, limb, LINE, moonTip, paddle, paint, rod, solid, THIN, turned } from '../../part-kit.ts';
import { fromRump } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL, FIN, PALE, VIOLET } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Fish Tail
  '02': (a, g) => {
    limb(a, '0,-60 10,40 -8,120', 70, FIN, { a: 1, b: 0.6, core: 14, rim: 8 });
    const k = g ? 1.3 : 1;
    const fluke = shape(
      '-4,96 30,130 92,146 122,196! 50,206 4,184 -34,226 -104,238! -96,176 -44,128',
      k,
      0,
      g ? -24 : 0,
    );
    a.form(fluke, mix(FIN, PALE, 0.18), {
      w: LINE,
      core: 16,
      rim: 10,
      inside: (a) => {
        if (g) {
          a.around(moved(fluke, 0, -14, 0.88), CORAL);
          moonTip(a, [-136, 286], 40);
          moonTip(a, [160, 232], 40);
        }
        for (const t of ['0,130 -30,170 -70,210', '10,134 46,162 88,178', '0,140 -2,164'])
          a.line(pts(t, k, 0, g ? -24 : 0), THIN, INK, 0.5, 0, 0.8);
      },
    });
  },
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
};
