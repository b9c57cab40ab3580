// The backs of the bug class.
import { curve, INK, leaf, oval, shadeOf, type Poly, type Pt } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import { arc, LINE, moonTip, shine, small, solid } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { DARK, GLASS, PLUM, SHELL, spider } from './materials.ts';

export const back: PartBook['back'] = {
  // Cellar Hatch
  '02': (a, g) => {
    if (g)
      for (const s of [-1, 1])
        for (const [tip, w] of [
          [[150, 196], 88],
          [[76, 268], 94],
        ] as const)
          a.form(leaf([s * 14, -60], [s * tip[0], tip[1]], w, 0, 0.66, true), GLASS, {
            w: LINE * 0.9,
            core: 10,
            rim: 0,
            pattern: (a) => moonTip(a, [s * tip[0], tip[1]], 34),
            inside: (a) => {
              a.line(
                [
                  [s * 14, -50],
                  [s * tip[0] * 0.5, tip[1] * 0.5],
                  [s * tip[0] * 0.9, tip[1] * 0.9],
                ],
                8,
                INK,
                0.6,
                0.1,
                0.7,
              );
            },
          });
    const wing = (s: 1 | -1) => {
      const P = (text: string): Poly =>
        curve(pts(text).map(([x, y, c]) => (c ? [x * s, y, 1] : [x * s, y]) as Pt));
      a.form(
        g
          ? P('14,-64 40,40 110,130 196,176! 220,100 196,0 120,-66')
          : P('16,-66 14,60 40,186! 112,150 150,70 144,-20 108,-66'),
        s > 0 ? shadeOf(SHELL, 0.6) : SHELL,
        {
          w: LINE,
          core: 24,
          rim: 12,
          inside: (a) => {
            for (const [x, y] of g ? pts('110,60 160,90 120,0') : pts('76,90 90,30 52,130'))
              a.fill(oval(x * s, y, 17, 16), DARK);
            if (g) moonTip(a, [s * 200, 178], 46);
          },
        },
      );
      if (s < 0) shine(a, g ? -128 : -66, g ? 120 : 136, 13);
    };
    if (!g) a.form(shape('-40,-60 -30,120 0,150 30,120 40,-60'), DARK, { w: LINE, core: 0, rim: 0 });
    wing(1);
    wing(-1);
  },
  // Garden Web
  '12': (a, g) => {
    const tips = arc(g ? 7 : 5, g ? -70 : -52, g ? 70 : 52, 270, 0, -50);
    const ring = (k: number) =>
      hollowRim(
        tips.map(([x, y]) => [x * k, (y + 50) * k - 50]),
        0.16,
      );
    solid(a, curve([[0, -50, 1], ...ring(1)]), '#F3EAFB', {
      w: 16,
      core: 0,
      rim: 0,
      moon: g && [tips, 34],
      inside: (a) => {
        for (const k of [0.5, 0.75]) a.line(ring(k), 8, '#A98CC0', 1, 1);
        for (const tip of tips) a.line([[0, -50], tip], 12, PLUM, 1, 0.7);
      },
    });
    for (const [x, y] of tips) small(a, oval(x, y, 13, 13), g ? '#BFEAF5' : SHELL, { core: 0 });
    if (g) spider(a, 20, 120, 1.5);
  },
};
