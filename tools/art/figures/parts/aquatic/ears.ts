// The ears of the aquatic class.
import { curve, INK, leaf, oval, shadeOf, type Art, type Poly, type Pt } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  bunch,
  cord,
  dots,
  limb,
  LINE,
  moonTip,
  paint,
  polar,
  rod,
  small,
  solid,
  spiral,
  strokes,
  THIN,
  turned,
} from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { bead, tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CORAL, FIN, fin, PALE, PINK, SHELL } from './materials.ts';

/** A jointed claw on a short arm, opening upward. */
function claw(a: Art, k: number, dx: number, dy: number, angle: number, moon: boolean) {
  const at = (p: Poly) => turned(p, dx, dy, k, angle);
  a.form(at(shape('20,10 66,44 84,100 62,142! 34,110 12,78 -4,50')), CORAL, {
    w: LINE,
    core: 10,
    rim: 7,
    pattern: moon ? (a) => moonTip(a, at([[62, 142]])[0], 40) : undefined,
  });
  a.form(
    at(shape('-34,-6 -66,44 -62,104 -24,152 20,166! 12,130 22,104! 2,96 14,70! 40,52 36,6 4,-14')),
    CORAL,
    {
      w: LINE,
      core: 16,
      rim: 10,
      pattern: moon ? (a) => moonTip(a, at([[18, 164]])[0], 48) : undefined,
      inside: (a) => {
        for (const [x, y] of pts('-36,50 -32,86 -14,116 -14,34')) {
          const [u, v] = at([[x, y]])[0];
          a.fill(oval(u, v, 7 * k, 7 * k), '#FFD9C8');
        }
      },
    },
  );
}

export const ears: PartBook['ears'] = {
  // Steering Fin
  '02': (a, g) =>
    fin(
      a,
      [0, -8],
      pts(g ? '-60,138 -14,196 44,206 98,182 134,130 146,66' : '-34,140 34,164 96,128 116,60'),
      FIN,
      PALE,
      0.16,
      g ? 28 : 0,
      g ? CORAL : undefined,
    ),
  // Scallop
  '04': (a, g) => {
    const shell = (k: number, dx: number, dy: number, colour: string, ribs: number, moon: boolean) => {
      const tips = pts('-72,70 -46,124 8,146 66,130 98,80', k, dx, dy);
      a.form(
        curve([[dx - 22 * k, dy - 10], ...hollowRim(tips, -0.3), [dx + 30 * k, dy - 10]] as Pt[]),
        colour,
        {
          w: LINE,
          core: 14,
          rim: 8,
          inside: (a) => {
            for (let i = 0; i < 4; i++)
              a.line(
                [
                  [dx + 2, dy],
                  [(tips[i][0] + tips[i + 1][0]) * 0.5 + 2, (tips[i][1] + tips[i + 1][1]) * 0.54],
                ],
                26 * k,
                PINK,
                0.1,
                1,
                0.75,
                0.9,
              );
            if (moon) moonTip(a, [dx + 10, dy + 176 * k], 60 * k);
            for (const t of tips.slice(1, 1 + ribs))
              a.line([[dx + 2, dy + 2], t], THIN * 1.1, INK, 0.3, 0.8, 0.8);
          },
        },
      );
    };
    if (g) shell(0.84, 66, 34, shadeOf(SHELL, 0.5), 3, false);
    shell(g ? 1.2 : 1, g ? -8 : 0, 0, SHELL, 3, g);
  },
  // Manta Wing
  '06': (a, g) => {
    if (g) cord(a, '120,166 166,190 160,232 200,250', 10, '#C9EEFF');
    solid(a, '-44,-10 -62,70 -16,146 60,176 134,168! 84,128 66,70 44,-10', '#4A6CB0', {
      moon: g && ['134,170', 46],
      pattern: (a) => {
        paint(a, '10,-20 14,70 50,134 134,168! 140,-20', '#E4F4F8');
        dots(a, '-30,60 -10,104 -22,20', 8, PALE);
      },
    });
  },
  // Crab Claw
  '08': (a, g, far) => {
    // the near one is far too big, until the far one has caught up
    const k = g ? 1.2 : far ? 0.74 : 1.12;
    limb(a, '0,-16 2,10 6,34', 34, CORAL, { a: 1, b: 1 });
    claw(a, k, 4, 26, far ? -6 : -14, g);
    if (g && !far) {
      // a sock
      const at = (text: string) => turned(shape(text), 24, 150, 1, 8);
      a.form(at('-20,30 26,36 30,-40 62,-62 56,-96 6,-92 -16,-54'), '#F4EEDC', {
        w: 15,
        core: 9,
        rim: 6,
        pattern: (a) => {
          a.fill(at('-30,22 40,28 40,10 -30,4'), '#D2483F');
          a.fill(at('-30,-8 40,-4 40,-20 -30,-24'), '#D2483F');
          a.fill(at('30,-54 70,-50 70,-110 40,-110'), '#D2483F');
        },
      });
    }
  },
  // Lily Pad
  '10': (a, g, far) => {
    solid(a, rod('0,-14 0,30', 20, 1), '#4FAE7A', { w: 16, core: 0 });
    solid(a, '0,14 -64,36 -76,96 -36,146 -8,150! 6,90! 44,140! 78,100 66,38', '#6FD0A0', {
      inside: (a) => strokes(a, '4,84 -52,104|4,84 -36,44|4,84 40,44', 7, '#2F8A62'),
    });
    if (g)
      bunch(
        a,
        [-58, 58, -26, 26, 0].map((angle) => leaf([-16, 124], polar(angle - 14, 96, -16, 124), 44)),
        '#FFFFFF',
        { moon: ['-40,226', 34] },
      );
    if (!far)
      put(a, { x: 30, y: 70, turn: 30 }, (a) => {
        small(a, '-40,-14 -40,14 -32,38 -12,38 0,26! 12,38 32,38 40,14 40,-14 0,-26', '#D9EE5A', { w: 10 });
        tinyFace(a, { y: 12 });
      });
  },
  // Seahorse Scroll
  '12': (a, g) => {
    const y = g ? 170 : 130;
    solid(
      a,
      curve([
        [0, -10],
        ...hollowRim(pts(`-62,24 -72,${y * 0.6} -62,${y + 16} -10,${y + 74} 58,${y + 70}`), 0.24),
        [30, y],
      ]),
      CORAL,
      { w: 17, core: 0, moon: g && [`-10,${y + 80} 58,${y + 76} -66,${y + 20}`, 24] },
    );
    solid(a, rod([[0, -14], [-14, y * 0.5], ...spiral(30, y, 44, 18, -90, 330)], 50, 0.6), '#FFD166', {
      w: 14,
      core: 8,
    });
    if (g) bead(a, 14, y + 36, 9);
  },
};
