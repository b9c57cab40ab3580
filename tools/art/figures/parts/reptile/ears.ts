// The ears of the reptile class.
import { curve, INK, oval, shadeOf, type Pt } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  arc,
  bands,
  dots,
  LINE,
  mass,
  moonTip,
  paint,
  rod,
  small,
  solid,
  stroke,
  strokes,
  THIN,
} from '../../part-kit.ts';
import { put, type Place } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { LIME, PALE, VIOLET } from './materials.ts';

/**
 * Draws the reptile ears, one function per two-digit key, on the surface a. The flag g switches to
 * a bigger or richer form, and one entry also reads far to leave a part off one of the two ears.
 * Many entries compute a list of tips once and reuse it for the outline, ribs and marks, which
 * keeps those aligned. Painting order is stacking order, with back layers first.
 */
export const ears: PartBook['ears'] = {
  // Pie Crust
  '02': (a, g) => {
    // Builds one fan of radius r. The inner disc scales with it, 109.2 for 210 and 70.72 for 136,
    // and moon is passed in because only the rear fan carries marks.
    const frill = (r: number, colour: string, moon: boolean) => {
      const tips = arc(5, -52, 68, r, 0, -6);
      solid(a, curve([[0, -20, 1], ...hollowRim(tips, 0.24)]), colour, {
        core: 0,
        moon: moon && [tips, 34],
        inside: (a) => {
          paint(a, oval(4, -6, r * 0.52, r * 0.52), '#F7A34B');
          // The slice takes the middle three of the five tips, so the fan's outer edges get no
          // crease.
          for (const tip of tips.slice(1, 4)) a.line([[0, -6], tip], 9, INK, 0.3, 0.8, 0.6);
        },
      });
    };
    if (g) frill(210, VIOLET, true);
    // With g the front fan shrinks from 156 to 136, which leaves 74 of the 210 fan visible behind
    // it.
    frill(g ? 136 : 156, LIME, false);
  },
  // Gecko Glove
  '04': (a, g, far) => {
    // Only the near ear gets the disc, and it is painted first so that the hand lies on top.
    if (g && !far)
      solid(a, oval(20, 150, 84, 84), '#FFFFFF', {
        w: 17,
        inside: (a) => a.line(arc(12, 0, 360, 64, 20, 150), 12, '#74C8FF', 1, 1),
      });
    const tips = arc(4, -52, 60, 86, 4, 70);
    // Each tip yields a finger and a round pad, so four tips plus the wrist make nine shapes in
    // one mass.
    mass(
      a,
      [
        rod('0,-14 4,70', 44, 1.2),
        ...tips.flatMap(([x, y]) => [
          rod(
            [
              [4, 66],
              [x, y],
            ],
            24,
          ),
          oval(x, y, 21, 21),
        ]),
      ],
      LIME,
    );
    dots(a, tips, 13, g ? '#DFF4FF' : '#FFB07A');
  },
  // Shut Umbrella
  '06': (a, g) => {
    // The folded form is complete in this branch and returns; everything below it belongs to the
    // open form.
    if (!g) {
      // folded tight along its ribs
      a.form(shape('-22,-14 -38,50 -26,118 18,186! 34,120 40,50 24,-14'), VIOLET, {
        w: LINE,
        core: 14,
        rim: 8,
        inside: (a) => {
          for (const t of ['-10,-10 -14,70 14,176', '8,-10 12,70 18,170'])
            stroke(a, t, THIN, INK, 0.6, 0.1, 0.85);
        },
      });
      a.form(shape('-46,36 -42,62 2,72 46,60 44,36 0,46'), LIME, { w: 13, core: 6, rim: 0 });
      return;
    }
    const tips = pts('-124,92 -74,164 10,200 96,170 142,100');
    a.form(curve([[-24, -10], ...hollowRim(tips, 0.2), [28, -10]] as Pt[]), VIOLET, {
      w: LINE,
      core: 0,
      rim: 0,
      inside: (a) => {
        // These points are the outer tips pulled inwards by hand, such as -124,92 to -104,88. They
        // don't follow tips, so both lists must be edited together.
        a.fill(
          curve([[-10, 0], ...hollowRim(pts('-104,88 -62,146 8,180 82,152 122,96'), 0.2), [14, 0]] as Pt[]),
          LIME,
        );
        a.fill(shape('8,0 10,190 100,170 150,90'), shadeOf(LIME));
        // Ribs come after the two lime fills and so stay visible over the seam. Each bends
        // slightly at mid-length: the tip 142,100 gives 71,54.
        for (const [x, y] of tips)
          a.line(
            [
              [2, 0],
              [x * 0.5, y * 0.54],
              [x, y],
            ],
            14,
            '#6E479E',
            0.9,
            0.4,
          );
        for (const t of tips) moonTip(a, t, 26);
      },
    });
  },
  // Hat Pin
  '08': (a, g) => {
    for (const [i, [x, y]] of arc(g ? 5 : 3, g ? -44 : -24, g ? 60 : 40, 160).entries()) {
      // Odd pins reach 1.1 times the radius of 160, which is 176, and even ones 137.6. The heads
      // use the same factor, so they stay on the pin ends.
      const long = i % 2 ? 1.1 : 0.86;
      small(
        a,
        rod(
          [
            [0, -10],
            [x * 0.5 + (g ? (i % 2 ? 14 : -14) : 0), y * 0.5],
            [x * long, y * long],
          ],
          16,
          0.6,
        ),
        VIOLET,
        { core: 0 },
      );
      solid(a, oval(x * long, y * long, 22, 22), g && i % 2 ? '#C9EEFF' : LIME, { w: 15, core: 6, rim: 5 });
    }
    // Covers the point 0,-10 where the pins meet.
    small(a, oval(0, 0, 30, 22), VIOLET, { w: 15 });
  },
  // Boot Scraper
  '10': (a, g) => {
    const ridge = (place: Place) =>
      put(a, place, (a) =>
        solid(a, '-40,-12 -44,60 -30,132! 30,124 116,150! 84,84 46,46 40,-12', '#E8DCC0', {
          moon: g && ['116,150', 40],
          inside: (a) => {
            strokes(a, '-44,24 0,16 42,28|-44,56 6,48 52,58', 9, '#A8946E', 1);
            paint(a, '-50,150! -44,96 -22,86 -10,106 10,96 24,112 40,150!', '#9A6A44');
          },
        }),
      );
    // The rear ridge is painted first, 70 higher and a little smaller, so the front one hides its
    // foot.
    if (g) ridge({ y: 70, x: -6, size: 0.9 });
    ridge({});
  },
  // Festival Flag
  '12': (a, g) => {
    solid(
      a,
      g
        ? '0,70! 4,200! 70,214 130,196 206,216! 160,156! 200,100! 130,84 70,92'
        : '0,70! 2,180! 50,176 100,146 156,140! 100,98 50,88',
      LIME,
      {
        core: 0,
        rim: 0,
        moon: g && ['206,216 200,100', 44],
        pattern: (a) => bands(a, '46,240 50,40|108,240 112,40', 28, VIOLET),
      },
    );
    // The pole follows the flag in order to cover its left edge.
    solid(a, rod(g ? '0,-14 -2,100 2,210' : '0,-14 -2,100 0,190', 22), PALE, { w: 16, core: 5, rim: 0 });
  },
};
