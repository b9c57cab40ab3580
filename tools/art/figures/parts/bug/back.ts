// The backs of the bug class.
import { curve, edge, INK, leaf, oval, shadeOf, type Poly, type Pt } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  arc,
  bands,
  bunch,
  cord,
  dots,
  LINE,
  mass,
  moonTip,
  paddle,
  rod,
  shine,
  small,
  solid,
  strokes,
} from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { bee } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, DARK, GLASS, PLUM, SHELL, spider, YELLOW } from './materials.ts';

/**
 * Draws each back from rear to front, with hidden or extra pieces first and bands, knots and beads
 * last. Paired shapes are written for one side only and repeated, either by multiplying x with a
 * sign or by a mirrored put. Where a pattern has many parts, a short list of points or a small
 * local function produces them, and changing that list changes the outline and its details
 * together. g chooses between outlines and adds pieces.
 */
export const back: PartBook['back'] = {
  // Cellar Hatch
  '02': (a, g) => {
    // Four glassy wings that must lie behind the cases drawn below. s flips x for the left side.
    // The as const on the list keeps each entry a pair; without it tip and w would both be number
    // or array, and tip[0] would not type-check.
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
              // The vein stops at 0.9 of the way, so for the tip 150,196 it ends at 135,176.4,
              // short of the edge.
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
      // Reads an outline written for the right side and flips it when s is -1. The corner mark has
      // to be carried over by hand: 196,176! becomes -196,176 with its 1, and unmarked points stay
      // pairs.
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
    // The two closed cases start 14 to 16 away from the middle; this dark body fills the gap
    // between them and so must come first.
    if (!g) a.form(shape('-40,-60 -30,120 0,150 30,120 40,-60'), DARK, { w: LINE, core: 0, rim: 0 });
    // The shaded right case goes first, so the lighter left one lies on top.
    wing(1);
    wing(-1);
  },
  // Silk Parcel
  '04': (a, g) => {
    // Both pieces hang on the point 0,140, which the parcel drawn next covers.
    if (g)
      for (const turn of [34, -24])
        put(a, { y: 140, turn }, (a) =>
          solid(a, '0,0! -50,80 -30,150 30,156 54,90', '#F0683E', {
            moon: ['0,180', 46],
            inside: (a) => dots(a, '2,84', 18, CREAM),
          }),
        );
    solid(a, '0,-60 -84,0 -90,100 -44,180 10,196 62,170 96,90 80,-6', '#FFF6E4', {
      core: 18,
      inside: (a) =>
        strokes(a, '-90,40 0,10 90,26|-80,140 0,150 70,170|-90,110 0,130 84,120', 7, '#C9A88C', 1),
    });
    cord(a, '-88,78 0,66 94,80', 16, SHELL);
    // The loose end starts at 94,80, exactly where the band stops, so the two read as one thread.
    if (g) cord(a, '94,80 140,60 150,20 186,8', 14, SHELL);
    else {
      // Both loops start at the centre of the knot, 40,72, and the knot is drawn after them to
      // hide that.
      for (const tip of pts('-26,104 104,112')) small(a, paddle([40, 72], tip, 44), SHELL, { w: 9 });
      small(a, oval(40, 72, 14, 14), SHELL, { w: 8 });
    }
  },
  // Honeycomb
  '06': (a, g) => {
    // Cell centres stand 76 apart in a row, and neighbouring rows shift by 38 and step by 66. The
    // six grown cells are added at the end, so the first eight keep their index and with it their
    // colour.
    const cells = pts(
      `-76,0 0,0 76,0 -38,66 38,66 114,66 0,132 76,132${g ? ' -114,66 -76,132 152,132 -38,198 38,198 114,198' : ''}`,
    );
    // Six corners 60 degrees apart; the sweep ends at 300 because 360 would repeat the first. At
    // radius 48 a cell is about 83 across its flat sides, more than the 76 between centres, so the
    // cells overlap and the mass has no holes.
    const cell = ([x, y]: Pt, r: number) => curve(arc(6, 0, 300, r, x, y).map(([u, v]): Pt => [u, v, 1]));
    mass(
      a,
      cells.map((at) => cell(at, 48)),
      '#FFE08A',
      { moon: g && ['-38,240 38,240 114,240', 36] },
    );
    // The radius of 29 leaves walls between the cells. Indices 0, 3, 6 and so on get the darker
    // colour.
    cells.forEach((at, i) => small(a, cell(at, 29), i % 3 ? '#F9A62E' : '#C9741E', { w: 0, core: 8 }));
    if (g) bee(a, { x: 50, y: 204, turn: 60, size: 1.5 });
    else small(a, '130,60 164,40 176,4 156,-8 142,16', '#F9A62E', { w: 10 });
  },
  // Moth Curtain
  '08': (a, g) => {
    // Both halves hang from 0,-50; grown, they turn by 14 in opposite senses.
    for (const mirror of [true, false])
      put(a, { mirror, y: -50, turn: g ? (mirror ? 14 : -14) : 0 }, (a) => {
        solid(
          a,
          curve([[0, 0, 1], [6, 150], ...edge(pts('56,276 130,220 168,130'), 4, 16), [90, 40]]),
          '#B07A96',
          {
            moon: g && ['60,290 140,240 186,150', 36],
            pattern: (a) => bands(a, '0,150 70,120 110,40', 28, CREAM),
            inside: (a) => {
              dots(a, '88,192', 28, '#FFD9A0');
              dots(a, '88,192', 15, DARK);
            },
          },
        );
        // Drawn after its own half, so the cord lies over the cloth.
        if (g) cord(a, '2,110 50,92 84,44', 10, YELLOW);
      });
  },
  // Bread Bin
  '10': (a, g) => {
    if (g)
      put(a, { x: 50, y: 150, turn: 56 }, (a) =>
        solid(a, rod('-90,0 96,0', 76, 1), '#E8A85A', {
          inside: (a) => strokes(a, '24,22 40,-16|60,22 76,-16|94,22 108,-12', 12, CREAM, 1),
        }),
      );
    // The second array gives the plate heights by index, so both lists need the same length. The
    // tilt follows x: 140 leans by -19.6 and -70 by 9.8.
    const plates = [140, 92, 40, -16, -70].map((x, i) =>
      oval(x - 30, 20, 60, [70, 120, 150, 146, 110][i], -x * 0.14),
    );
    bunch(a, plates, ['#8A82B8', '#ADA6D4'], {
      moon: g && ['-70,196 10,200', 40],
      inside: (a) => bands(a, '-140,20 0,44 190,6', 12, CREAM),
    });
    small(a, oval(10, 104, 20, 20), YELLOW, { rim: 4 });
  },
  // Garden Web
  '12': (a, g) => {
    const tips = arc(g ? 7 : 5, g ? -70 : -52, g ? 70 : 52, 270, 0, -50);
    // Scales the web about its hub at 0,-50, not about 0,0, which is why 50 is added before and
    // taken off after. A tip at y 220 with k 0.5 lands on 270 * 0.5 - 50 = 85.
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
    // Beads come after the web to cover the ends of the threads.
    for (const [x, y] of tips) small(a, oval(x, y, 13, 13), g ? '#BFEAF5' : SHELL, { core: 0 });
    if (g) spider(a, 20, 120, 1.5);
  },
};
