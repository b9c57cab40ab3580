// The backs of the beast class.
import { curve, edge, INK, leaf, oval, shadeOf, type Pt } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  arc,
  bunch,
  cord,
  dots,
  LINE,
  moonTip,
  paint,
  polar,
  puff,
  rod,
  small,
  solid,
  spiral,
  star,
  stroke,
  strokes,
} from '../../part-kit.ts';
import { put, type Place } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { BONE, BRASS, CREAM, DARK, FUR, RED, TIN } from './materials.ts';

export const back: PartBook['back'] = {
  // Loose Thatch
  '02': (a, g) => {
    const tips = pts(
      g ? '190,110 130,200 56,262 -36,290 -124,250 -190,170' : '-60,190 30,226 116,196 176,124',
    );
    bunch(
      a,
      tips.map(([x, y]) => leaf([x * 0.5 + (g ? 20 : -40), -60], [x, y], 92, g ? -26 : 26, 0.5)),
      FUR,
      (i) => ({ moon: g && [[tips[i]], 56], pattern: (a) => dots(a, [tips[i]], 84, CREAM) }),
    );
  },
  // Pincushion
  '04': (a, g) => {
    const list = g
      ? [
          [120, -66, 170],
          [-120, 62, 160],
          [104, -50, 216],
          [-104, 47, 206],
          [76, -34, 256],
          [-76, 32, 246],
          [40, -17, 290],
          [-40, 16, 280],
          [0, 0, 312],
        ]
      : [
          [96, -50, 176],
          [-96, 48, 160],
          [58, -28, 226],
          [-58, 27, 214],
          [0, 0, 248],
        ];
    const quills = list.map(([x, ang, len]) => {
      const [tx, ty] = polar(-ang, len, x, -70);
      return { foot: [x, -70] as [number, number], tip: [tx, ty] as [number, number], ang };
    });
    const forms = quills.map((q) => leaf(q.foot, q.tip, g ? 50 : 58, 0, 0.3));
    a.cluster(forms, BONE, LINE, { core: 12, rim: 0 });
    forms.forEach((p, i) =>
      a.clip(p, (a) => {
        const { foot, tip, ang } = quills[i];
        const at = (u: number): Pt => [foot[0] + (tip[0] - foot[0]) * u, foot[1] + (tip[1] - foot[1]) * u];
        const [x, y] = at(0.56);
        a.fill(oval(x, y, 60, 19, ang), DARK);
        if (g) moonTip(a, tip, 52);
        else a.fill(oval(tip[0], tip[1], 60, 44, ang), DARK);
      }),
    );
    if (g) {
      // a reel of red thread on the tallest
      a.form(shape('-40,118 -40,176 40,180 40,114'), RED, {
        w: 15,
        core: 12,
        rim: 8,
        inside: (a) => {
          for (const y of [132, 148, 164])
            a.line(
              [
                [-44, y - 3],
                [44, y + 3],
              ],
              7,
              shadeOf(RED, 2),
              0.8,
              0.8,
            );
        },
      });
      for (const y of [110, 182]) a.form(oval(0, y, 52, 13, 2), CREAM, { w: 13, core: 6, rim: 0 });
      stroke(a, '38,128 74,104 66,66 92,40', 11, RED, 0.9, 0.5);
    }
  },
  // Winter Hump
  '06': (a, g) => {
    const hump = (place: Place) =>
      put(a, place, (a) =>
        solid(
          a,
          curve(
            edge(pts('-104,-50 -96,70 -50,160 20,190 80,150 108,60 104,-50'), 9, 20, {
              kind: 'lock',
              lean: 0.25,
              vary: 0.4,
            }),
          ),
          FUR,
          {
            core: 20,
            moon: g && ['20,230', 70],
            pattern: (a) =>
              paint(
                a,
                '-120,110! -60,130! -40,84! -6,124! 26,76! 50,120! 90,86! 140,130! 60,260! -80,260!',
                CREAM,
              ),
            inside: (a) => strokes(a, '-50,50 -44,20 -30,0|10,40 14,10 28,-10|60,50 66,20', 9, DARK),
          },
        ),
      );
    hump(g ? { x: -60, turn: 14, size: 1.14 } : {});
    if (g) hump({ x: 84, turn: -20, size: 0.92 });
  },
  // Bedroll
  '08': (a, g) => {
    if (g) {
      solid(a, '-104,130! -90,180 -104,232! -20,222 60,240! 52,186 68,134!', '#FFFFFF', {
        moon: ['-104,236 60,244', 34],
      });
      small(a, oval(158, 186, 22, 22), TIN, { w: 14, inside: (a) => dots(a, '160,186', 9, INK) });
      solid(a, '84,140! 82,216! 144,216! 142,140!', TIN, { w: 16, core: 8 });
    }
    solid(a, '-130,10! -158,76 -130,146! 110,146! 110,10!', CREAM, {
      pattern: (a) => dots(a, '-128,110 -20,50 -10,140', 30, FUR),
    });
    for (const x of [-76, 38])
      small(
        a,
        rod(
          [
            [x + 6, -40],
            [x - 10, 80],
            [x + 4, 146],
          ],
          24,
          1,
        ),
        DARK,
        { w: 8, core: 0, inside: (a) => dots(a, [[x - 10, 86]], 14, BRASS) },
      );
    solid(a, oval(112, 78, 48, 68), '#F0C88C', {
      w: 16,
      inside: (a) => a.line(spiral(112, 78, 44, 6, 180, 560), 9, INK, 0.8, 0.6),
    });
  },
  // Missed Fleece
  '10': (a, g) => {
    if (g)
      for (const [x, y] of pts('-96,292 130,270')) {
        cord(
          a,
          [
            [x * 0.3, 120],
            [x, y],
          ],
          14,
          TIN,
        );
        small(a, oval(x, y, 20, 20), RED, { w: 14 });
      }
    solid(a, g ? puff(6, 90, 130, 110, 9) : puff(6, 50, 132, 80, 9), '#FFF6E4', {
      core: 20,
      moon: g && ['0,250', 66],
      inside: (a) =>
        pts('-56,84 56,66').forEach(([x, y]) => a.line(spiral(x, y, 30, 8, 0, 400), 10, '#D9B48C', 0.4, 0.8)),
    });
  },
  // Yard Broom
  '12': (a, g) => {
    const tips = arc(g ? 7 : 5, g ? -46 : -28, g ? 50 : 32, 290, 0, -70);
    bunch(
      a,
      tips.map(([x, y]) => leaf([x * 0.4, -70], [x, y], 74, -10, 0.55)),
      ['#6B5666', '#85707E'],
      (i) => ({ moon: g && [[tips[i]], 60] }),
    );
    cord(a, '-104,70 0,92 112,74', 18, '#FFD166');
    small(a, star(112, 78, 36, 14, 5), '#FFD166', { w: 9, core: 0 });
  },
};
