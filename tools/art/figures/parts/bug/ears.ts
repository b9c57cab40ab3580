// The ears of the bug class.
import { along, brush, curve, leaf } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { bunch, LINE, mass, paint, rod, solid, strokes } from '../../part-kit.ts';
import type { PartBook } from '../book.ts';
import { CREAM, SHELL } from './materials.ts';

export const ears: PartBook['ears'] = {
  // Dusty Feeler
  '02': (a, g) => {
    const spine = pts(g ? '0,-14 -4,80 30,170 96,220' : '0,-14 -2,64 20,130 62,172');
    const barbs = along(curve(spine, false), g ? 7 : 6)
      .slice(2)
      .flatMap(({ x, y, nx, ny, t }) => {
        const long = (g ? 96 : 72) * (1.2 - t * 0.8);
        return [-1, 1].map((side) =>
          leaf([x, y], [x + (nx * side + ny * 0.7) * long, y + (ny * side - nx * 0.7) * long], 32, 0, 0.5),
        );
      });
    a.ink(rod(spine, 18), LINE * 0.8);
    mass(a, barbs, '#FFB08A', { moon: g && ['110,236', 64] });
    paint(a, rod(spine, 18, 0.4), SHELL);
  },
  // Cricket Knee
  '10': (a, g) => {
    if (g)
      bunch(
        a,
        pts('74,160 92,126 106,92').map(([x, y]) => leaf([x - 10, y - 6], [x + 50, y + 16], 26)),
        CREAM,
        { w: 0, core: 0 },
      );
    solid(a, rod('34,184 84,130 112,62! 146,66', 24, 0.9), '#FFB05A', { w: 18, core: 5, rim: 0 });
    solid(a, brush(pts('0,-14 4,80 32,186'), 68, 0.5, 0.42, 0.4), '#EE5548', {
      moon: g && ['32,196', 44],
      inside: (a) => strokes(a, '-24,50 2,38 32,48|-22,90 6,76 36,86', 11, CREAM, 1),
    });
  },
};
