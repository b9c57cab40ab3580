// The mouths of the bird class.
import { INK, leaf, oval, shadeOf, type Art } from '../../../kit/ink.ts';
import { shape } from '../../../kit/points.ts';
import { cord, dots, paint, small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { fish } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM } from './materials.ts';

/** A beak seen from the front, a little open, with its corners turned up. */
function beak(a: Art, half: number, long: number, colour: string) {
  // The lower half goes first, in a darker shade of the same colour, and reaches down to -long -
  // 16. With long at 30 that is -46, while the red inside stops at -34 and leaves a rim of beak
  // below it.
  small(
    a,
    shape(
      `${-half * 0.8},4! ${-half * 0.5},${-long * 0.9} -4,${-long - 16} ${half * 0.5},${-long * 0.9} ${half * 0.8},8!`,
    ),
    shadeOf(colour, 0.6),
    { w: 10, core: 0, inside: (a) => paint(a, oval(-2, 0, half * 0.56, long + 4), '#B03E4E') },
  );
  // The upper half covers the top of the lower one. Its middle point ends at -long * 0.6, so with
  // long at 30 the mouth shows between -18 and -46. The corners at y 10 and 16 sit above that
  // point, which gives the upturned look.
  small(
    a,
    shape(
      `${-half},10! ${-half * 0.5},26 0,38 ${half * 0.5},28 ${half},16! ${half * 0.5},-2 -6,${-long * 0.6}! ${-half * 0.56},-4`,
    ),
    colour,
    { w: 10, rim: 6, core: 5 },
  );
}

/**
 * Builds each mouth in layers: lower part, then whatever is held or hangs there, then the upper
 * part over the joints. Most of the difference made by g is in size and in such extras. Only the
 * first drawing goes through beak, since the others need outlines of their own.
 */
export const mouth: PartBook['mouth'] = {
  // Sparrow Beak
  '02': (a, g) => {
    // Drawn before the beak, which then overlaps its upper edge.
    if (g)
      small(a, oval(-34, -46, 40, 30, 14), '#E5A455', {
        w: 10,
        inside: (a) => dots(a, '-54,-48 -36,-60 -18,-52', 4, CREAM),
      });
    // Only the half width changes with g; long stays 30, so the grown beak is wider but opens no
    // further.
    beak(a, g ? 52 : 44, 30, '#F7C25A');
    if (!g) small(a, oval(48, -26, 8, 7), '#E5A455', { w: 6, core: 0 });
  },
  // Duck Bill
  '04': (a, g) =>
    put(a, { size: g ? 1.16 : 1 }, (a) => {
      small(a, '-58,-4 -48,-36 -4,-48 42,-34 58,6', '#F09A2E', {
        w: 10,
        core: 0,
        inside: (a) => paint(a, oval(-2, -10, 44, 26), '#B03E4E'),
      });
      // Sits between the two halves in drawing order, so it looks held in the bill. It starts at
      // 30,-18, inside the lower half, and the twig below starts near its far end.
      small(a, leaf([30, -18], [104, -42], 18, 8), '#7CC653', { w: 7, core: 0 });
      if (g) strokes(a, '100,-40 118,-38 128,-46|100,-40 112,-56 112,-70', 8, '#8A5F38', 1);
      small(a, '-78,10 -66,-10 -10,-16 44,-8 72,22! 40,22 14,38 -14,38 -38,22', '#FFC23E', {
        w: 10,
        rim: 6,
        inside: (a) => dots(a, '-12,22 10,22', 4, INK),
      });
    }),
  // Heron Spike
  '08': (a, g) => {
    // Both halves begin at this one string, which keeps the closed point together at either
    // length. The ! stays in the text and makes the point sharp in both outlines.
    const tip = g ? '-196,-34!' : '-136,-22!';
    small(a, `${tip} -50,-38 14,-32 44,10! -40,0`, '#F09A2E', { w: 9, core: 0 });
    // The fish lies over the lower half and under the upper one, so this call must stay between
    // them.
    if (g) fish(a, { x: -128, y: -40, turn: 70, size: 0.9 }, '#6FCBE8');
    small(a, `${tip} -56,14 -6,36 28,32 48,16! 14,-8 -50,-14`, '#FFC23E', {
      w: 9,
      rim: 6,
      core: 5,
      moon: g && [tip, 30],
      inside: (a) => dots(a, '-8,18', 4, INK),
    });
  },
  // Pelican Bag
  '10': (a, g) => {
    // Goes first because its near end at -50,-10 has to disappear under the pouch and bill.
    if (g) cord(a, '-50,-10 -112,16 -128,40', 14, '#B9C2CC');
    small(
      a,
      g
        ? '-104,-6 -88,-70 -40,-124 26,-116 60,-56 54,12'
        : '-98,-6 -76,-48 -48,-60! -40,-78! 14,-78! 20,-60! 48,-36 54,12',
      '#FBB08A',
      { w: 10, core: 10, inside: (a) => strokes(a, '-56,-26 -20,-42 22,-30', 7, '#D9745A') },
    );
    // The bill is last so that it covers the top edge of the pouch, whose outline ends at y -6 on
    // one side and 12 on the other.
    small(a, '-118,-20! -112,8 -56,18 -6,38 32,32 62,20! 26,-4 -40,-10 -98,-6', '#FFC23E', {
      w: 10,
      rim: 6,
      core: 5,
      moon: g && ['-120,-10', 20],
      inside: (a) => dots(a, '-4,20', 4, INK),
    });
  },
};
