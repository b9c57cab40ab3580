// The ears of the bug class.
import { along, brush, curve, leaf, oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import {
  arc,
  bands,
  bunch,
  dots,
  LINE,
  mass,
  paddle,
  paint,
  rod,
  shine,
  solid,
  spiral,
  strokes,
} from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CREAM, DARK, GLASS, PLUM, SHELL } from './materials.ts';

/**
 * Draws one ear per call, with the root near 0,0 and the ear growing upwards. Each entry starts
 * from a spine, a set of tips or fixed outlines, lays the rear pieces first and finishes with
 * markings. g picks the fuller version. Only the stalk reads far, giving the two ears of a pair
 * different curves; the others draw the same shape for both.
 */
export const ears: PartBook['ears'] = {
  // Dusty Feeler
  '02': (a, g) => {
    const spine = pts(g ? '0,-14 -4,80 30,170 96,220' : '0,-14 -2,64 20,130 62,172');
    // Samples the open curve and drops the first two samples, so the shaft stays bare near the
    // root. Each remaining sample yields two barbs.
    const barbs = along(curve(spine, false), g ? 7 : 6)
      .slice(2)
      .flatMap(({ x, y, nx, ny, t }) => {
        // Barbs shrink towards the end of the shaft: grown, the length goes from 115.2 at t 0 to
        // 76.8 at 0.5 and 38.4 at 1.
        const long = (g ? 96 : 72) * (1.2 - t * 0.8);
        return [-1, 1].map((side) =>
          leaf([x, y], [x + (nx * side + ny * 0.7) * long, y + (ny * side - nx * 0.7) * long], 32, 0, 0.5),
        );
      });
    // The shaft is split around the barbs: its ink goes beneath them and its colour, painted last,
    // on top. Both use the same spine and must stay in step.
    a.ink(rod(spine, 18), LINE * 0.8);
    mass(a, barbs, '#FFB08A', { moon: g && ['110,236', 64] });
    paint(a, rod(spine, 18, 0.4), SHELL);
  },
  // Snail Stalk
  '04': (a, g, far) => {
    const spine = pts(
      g
        ? far
          ? '0,-14 -14,70 14,130 6,190'
          : '0,-14 -14,100 20,176 84,180'
        : far
          ? '0,-14 -12,70 18,136'
          : '0,-14 -8,50 18,96',
    );
    // The shell hangs on the last spine point, so reshaping a stalk moves it too. The grown near
    // stalk ends at 84,180 and puts the centre at 84,192.
    const [x, y] = spine[spine.length - 1];
    solid(a, rod(spine, 20, 0.7), PLUM, { w: 15, core: 0, rim: 5 });
    solid(a, oval(x, y + 12, 42, 42), g ? '#C9EEFF' : '#FFB84E', {
      w: 19,
      core: 8,
      inside: (a) => a.line(spiral(x, y + 12, 32, 4, 180, 500), 8, g ? '#4A9AD8' : '#C9602E', 0.8, 0.6),
    });
  },
  // Spotted Saucer
  '06': (a, g) => {
    // The glassy wing goes first, so that its root at 0,20 is hidden under the disc.
    if (g) solid(a, paddle([0, 20], [120, 130], 66), GLASS, { w: 16, moon: ['140,150', 36] });
    solid(a, oval(0, 66, 68, 76), '#F04A40', {
      inside: (a) => {
        dots(a, g ? '-36,60 -22,108 24,112 40,70 2,74 -18,26 24,28' : '-28,84 30,92 6,38', g ? 13 : 18, DARK);
        shine(a, -26, 120, 11);
      },
    });
  },
  // Dragonfly Pane
  '08': (a, g) => {
    const tips = pts(g ? '-50,170 116,110 40,200' : '86,118 4,176');
    bunch(
      a,
      tips.map((tip) => paddle([0, -14], tip, 56)),
      '#CFF0F4',
      (i) => ({
        core: 0,
        moon: g && [[tips[i]], 28],
        inside: (a) => {
          // The coloured band, 36 wide at radius 104, covers 86 to 122 and so fits between the two
          // lines at 84 and 124. It has to come before the veins, or it would bury the lengthwise
          // one where they cross.
          if (g) a.line(arc(6, -40, 80, 104), 36, '#F0786A', 1, 1);
          a.line([[0, -14], tips[i]], 6, PLUM, 1, 0.5);
          for (const r of [84, 124]) a.line(arc(6, -40, 80, r), 6, PLUM, 1, 1);
        },
      }),
    );
  },
  // Cricket Knee
  '10': (a, g) => {
    // A fringe along the lower leg, drawn first so the leg covers its roots.
    if (g)
      bunch(
        a,
        pts('74,160 92,126 106,92').map(([x, y]) => leaf([x - 10, y - 6], [x + 50, y + 16], 26)),
        CREAM,
        { w: 0, core: 0 },
      );
    // The corner at 112,62 is the knee. The leg begins at 34,184, beside the end of the brush at
    // 32,186, which is drawn next and covers the joint.
    solid(a, rod('34,184 84,130 112,62! 146,66', 24, 0.9), '#FFB05A', { w: 18, core: 5, rim: 0 });
    solid(a, brush(pts('0,-14 4,80 32,186'), 68, 0.5, 0.42, 0.4), '#EE5548', {
      moon: g && ['32,196', 44],
      inside: (a) => strokes(a, '-24,50 2,38 32,48|-22,90 6,76 36,86', 11, CREAM, 1),
    });
  },
  // Sunday Butterfly
  '12': (a, g) => {
    // The hind wing goes first; both wings start near 0,-12, and the front one then covers its
    // root.
    solid(
      a,
      g ? '0,-10! 60,70 120,76 140,36! 200,-6! 126,0! 84,-36' : '0,-10! 60,62 116,60 126,10 84,-26',
      '#FFB05A',
      { w: 19, moon: g && ['200,-6', 34], inside: (a) => dots(a, '88,24', 15, CREAM) },
    );
    solid(a, '0,-14! -40,70 -46,150 -20,204! 16,176! 52,176! 68,140! 100,120! 80,66', '#F0583E', {
      core: 0,
      moon: g && ['-20,210', 46],
      inside: (a) => {
        // The dots follow the line of this band and lie within its width, so they must be drawn
        // after it.
        bands(a, '-30,200 40,166 100,112', 44, PLUM);
        dots(a, '-10,174 34,158 70,126', 8, CREAM);
        strokes(a, '0,0 -10,70 -10,130|0,0 30,60 44,110', 16, CREAM, 1);
      },
    });
  },
};
