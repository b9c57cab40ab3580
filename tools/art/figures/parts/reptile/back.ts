// The backs of the reptile class.
import { oval, shadeOf, type Art } from '../../../kit/ink.ts';
import { shape } from '../../../kit/points.ts';
import { arc, bands, bunch, dots, rod, small, solid, strokes } from '../../part-kit.ts';
import { onBack, put, type Place } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { LIME, VIOLET, WOOD } from './materials.ts';

/** A fat lizard lying on its belly, its tail in the air. */
function lizard(a: Art, place: Place, colour: string) {
  put(a, place, (a) => {
    solid(a, '-96,20 -88,62 -48,72 -18,48 36,46 70,50 84,84 66,112! 108,92 114,40 76,2 0,-6 -66,-4', colour, {
      w: 16,
      core: 8,
      rim: 6,
      inside: (a) => dots(a, '6,34 34,30 62,32', 7, shadeOf(colour, 2)),
    });
    for (const x of [-28, 44]) small(a, oval(x, -2, 20, 12), colour, { w: 8, core: 0 });
    tinyFace(a, { x: -58, y: 36, size: 0.84 }, true);
  });
}

export const back: PartBook['back'] = {
  // Two-Man Saw
  '08': (a, g) => {
    const tips = arc(g ? 5 : 4, -36, 40, g ? 300 : 250, 0, -70);
    bunch(
      a,
      tips.map(([x, y]) =>
        shape(
          `${x * 0.56 - 52},${y * 0.3 - 10}! ${x},${y}! ${x * 0.56 + 52},${y * 0.3 - 10}! ${x * 0.3},-60`,
        ),
      ),
      '#DDE6EE',
      { moon: g && [tips, 56] },
    );
    solid(a, '-150,-10 -90,46 0,66 90,44 146,-14 0,-70', VIOLET, {
      w: 14,
      inside: (a) => dots(a, '-70,18 0,36 70,16', 11, LIME),
    });
    solid(a, rod('128,-6 190,70', 34, 1), WOOD, { w: 17, core: 7 });
  },
  // Warm Stone
  '12': (a, g) =>
    onBack(a, (a) => {
      if (g) lizard(a, { x: 34, y: 186, size: 0.66 }, '#C9EEFF');
      if (g) lizard(a, { x: 16, y: 132, size: 0.86, mirror: true }, '#FBB04B');
      solid(a, '-126,-10! -138,52! -96,78! 110,80! 152,50! 128,-14! 60,-60! -60,-70!', '#B3B0C2', {
        core: 22,
        inside: (a) => strokes(a, '-138,52 -60,38 70,38 152,50|70,38 56,-10', 8),
      });
      lizard(a, { x: 4, y: 74, size: 1.06 }, LIME);
      if (g)
        small(a, '104,82! 146,70! 164,-30! 116,-26!', '#FFFBF2', {
          pattern: (a) => bands(a, '100,30 170,26|100,-4 170,-8', 14, '#EE5548'),
        });
    }),
};
