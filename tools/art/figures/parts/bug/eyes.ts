// The eyes of the bug class.
import { INK, oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { isOpen } from '../../eyes.ts';
import { arc, cord, paint, small } from '../../part-kit.ts';
import { bead } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { PLUM } from './materials.ts';

/**
 * Maps the grown flag to a style record for each value, like a small factory. Colours and sizes
 * are fixed in the record, and the hooks add rims, goggles, rings or extra eyes around the eye e.
 * They use e.side as a sign to mirror offsets, and isOpen to make the additions follow the eye.
 */
export const eyes: PartBook['eyes'] = {
  // Red Rim
  '02': (g) => ({
    iris: g ? '#F0583E' : '#9A4A7A',
    glow: g,
    lid: 0.2,
    rx: 43,
    brow: PLUM,
    // The line spans exactly the eye's width, from e.x - e.rx to e.x + e.rx, and rises from 32 to
    // 48 in the middle. It is left out when the eye is not open.
    under: (a, e) => {
      if (isOpen(e))
        a.line(
          [
            [e.x - e.rx, 32],
            [e.x, 48],
            [e.x + e.rx, 32],
          ],
          26,
          g ? '#FF7A3C' : '#E0565A',
          0.5,
          0.5,
        );
    },
  }),
  // Fly Goggle
  '04': (g) => ({
    iris: '#E8683E',
    glow: g,
    white: 0.16,
    rx: 40,
    ry: 44,
    brow: false,
    // The strap crosses both eyes but belongs to one side, so it is drawn once. It comes before
    // that side's goggle, which covers it.
    under: (a, e) => {
      if (e.side < 0) cord(a, '-150,16 -80,8 0,14 80,8 164,20', 16, PLUM);
      // Adding 17 and then 4 to the radii leaves a rim 13 wide, whatever the eye's size.
      small(a, oval(e.x, 0, e.rx + 17, e.ry + 17), g ? '#FFC24A' : '#FF9478', { w: 7, core: 5, rim: 4 });
      paint(a, oval(e.x, 0, e.rx + 4, e.ry + 4), '#FFF6E6');
    },
  }),
  // False Eye
  '08': (g) => ({
    iris: '#A8506E',
    glow: g,
    rx: 41,
    ry: 46,
    brow: false,
    over: (a, e) => {
      // the painted rings stand where brows would
      const x = e.x + e.side * 8,
        y = e.mood === 'eyes' ? 78 : 64;
      paint(a, oval(x, y, g ? 25 : 21, g ? 19 : 16), '#F7C548');
      // The inner dot flattens from 8 to 3 when the eye is not open, so the false eye closes along
      // with the real one.
      paint(a, oval(x, y, 10, isOpen(e) ? 8 : 3), '#8A5A3A');
    },
  }),
  // Spider Row
  '10': (g) => ({
    iris: '#9A4A86',
    pupil: g ? 'round' : 'seed',
    glow: g,
    rx: 42,
    ry: 47,
    brow: false,
    // Multiplying the angles by e.side fans the small eyes outwards on both sides. There are two
    // per side, or three when grown.
    over: (a, e) =>
      arc(g ? 3 : 2, e.side * -8, e.side * (g ? 50 : 26), 74, e.x).forEach(([x, y], i) => {
        // Index 2 exists only when grown, and on the e.side > 0 side it stays shut even when the
        // eye is open, like a wink. Bead sizes fall from 12 to 10 to 8. Shut ones become a short
        // curve, moved to the same place by the offsets given to pts.
        if (isOpen(e) && !(e.side > 0 && i === 2)) bead(a, x, y, 12 - i * 2);
        else a.line(pts('-10,0 0,-5 10,0', 1, x, y - 8), 7, INK, 0.7, 0.7);
      }),
  }),
};
