// The mouths of the reptile class.
import { INK, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { laugh, smile, TONGUE, TOOTH } from '../../mouths.ts';
import { bands, dots, paint, rod, small, spiral, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';

/**
 * Draws the reptile mouths, one function per two-digit key, on the surface a. Each first calls
 * smile or laugh for the basic mouth and then lays tongue, teeth or other details over it, so that
 * call has to stay first. The flag g widens the mouth or swaps in a fuller set of details.
 */
export const mouth: PartBook['mouth'] = {
  // Thin Smile
  '02': (a, g) => {
    smile(a, g ? 84 : 70, 10);
    // Scaling happens around the tongue's root at -30,-12, so it stays attached: at 1.5 the fork
    // end -34,-34 lands on -81,-63.
    put(a, { x: -30, y: -12, size: g ? 1.5 : 1 }, (a) =>
      small(a, '-8,2! -14,-18 -34,-34! -14,-32! -10,-52! 4,-24 10,0!', TONGUE, { w: 7, core: 0 }),
    );
    dots(a, '-12,30 12,30', 5, INK);
  },
  // Quick Tongue
  '04': (a, g) => {
    laugh(a, 50, 38, 8);
    if (g) {
      // The prey is painted after the tongue and covers its end at -112,-40.
      small(a, rod('4,-16 -20,-52 -74,-56 -112,-40', 24), TONGUE, { w: 8, core: 4 });
      small(a, '-164,-58! -96,-68! -124,4!', '#FBE3B0', {
        w: 9,
        inside: (a) => bands(a, '-170,-46 -90,-54', 12, '#7CC653'),
      });
    } else
      small(a, oval(-8, -36, 29, 27), TONGUE, {
        w: 8,
        core: 4,
        // The spiral shares the centre of the rolled tongue and starts at radius 22, inside its 29
        // by 27 edge.
        inside: (a) => a.line(spiral(-8, -36, 22, 3, 40, 460), 6, '#B9485A', 0.8, 0.8),
      });
    dots(a, '-12,32 12,32', 5, INK);
  },
  // Picket Fence
  '08': (a, g) => {
    smile(a, g ? 80 : 68, 10);
    const places = pts(g ? '-56,-3 -29,-14 28,-14 55,-1' : '-42,-6 -14,-14 14,-14 42,-4');
    for (const [x, y] of places)
      put(a, { x, y, turn: x * 0.3, size: g ? 1.2 : 1 }, (a) =>
        small(a, '-11,0! -10,-16 0,-26! 10,-16 11,0!', TOOTH, { w: 6, core: 0 }),
      );
    dots(a, '-12,30 12,30', 5, INK);
  },
  // Baker's Oven
  '10': (a, g) => {
    laugh(a, g ? 66 : 54, g ? 88 : 72, 10, (a) => {
      // The glow drops by 14 as the mouth deepens from 72 to 88. The yellow core has to follow the
      // orange, or it would be hidden.
      paint(a, oval(0, g ? -70 : -56, 52, 38), '#FF8A3C');
      paint(a, oval(0, g ? -74 : -60, 32, 22), '#FFD45E');
      if (g)
        small(a, oval(0, -44, 30, 18), '#E5A455', {
          w: 6,
          inside: (a) => strokes(a, '-12,-34 -6,-48|6,-34 12,-48', 5),
        });
      for (const x of [-32, 34]) paint(a, shape('-11,18! 0,-24! 11,18!', 1, x, 2), TOOTH);
    });
  },
};
