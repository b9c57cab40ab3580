// The tails of the reptile class.
import { along, curve, INK, leaf, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  arc,
  bands,
  bunch,
  dots,
  mass,
  puff,
  rod,
  shine,
  small,
  solid,
  spiral,
  strokes,
} from '../../part-kit.ts';
import { fromRump, put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { LIME, PALE, VIOLET } from './materials.ts';

/**
 * Draws the reptile tails, one function per two-digit key, all inside the frame that fromRump
 * provides. Most begin with a thick piece starting at x -40, so that it overlaps the body, and
 * build the end of the tail from there. The flag g lengthens that end or adds parts to it. Where
 * pieces join, the one painted later hides the seam.
 */
export const tail: PartBook['tail'] = {
  // Missing Tail
  '02': (a, g) =>
    fromRump(a, (a) => {
      if (g) solid(a, rod('130,6 200,20 244,80 234,150 194,160', 50, 0.2), LIME, { moon: ['210,166', 56] });
      // The third number scales each plate, so they shrink towards the stump. The stump is painted
      // next and buries their lower edges.
      bunch(
        a,
        [
          [24, 62, 1.2],
          [84, 48, 1],
          [132, 34, 0.7],
        ].map(([x, y, size]) => shape('-26,-20! 10,46! 28,-24!', size, x, y)),
        LIME,
      );
      solid(a, '-40,76 60,58 156,32! 166,4 156,-24! 60,-54 -40,-72', VIOLET, {
        pattern: (a) => bands(a, '-40,-66 60,-50 160,-22', 44, '#F6F2B8'),
        inside: (a) => dots(a, '30,22 72,14', 11, PALE),
      });
      // Wraps the stump's end, reaching 172 where the stump stops at 166, so the end is fully
      // covered.
      small(a, '108,46! 160,34! 172,4 160,-28! 108,-42! 118,2', '#FFFFFF', {
        inside: (a) => strokes(a, '132,40 142,2 132,-34', 6),
      });
    }),
  // Cinnamon Bun
  '04': (a, g) =>
    fromRump(a, (a) => {
      // Deriving the centre from r pins the bun's left edge at 36 and its bottom at -30 for both
      // sizes. It grows outwards and up, never back into the body.
      const r = g ? 104 : 78,
        x = r + 36,
        y = r - 30;
      mass(a, [rod(`-40,0 40,-6 ${x},0`, 62, 1), oval(x, y, r, r)], VIOLET, {
        moon: g && [[[x + 30, y + r + 20]], 44],
      });
      const turns = g ? -800 : -560;
      // The stalk points lead straight into the spiral, so stem and coil are one unbroken line.
      // Its outer turn stays 26 inside the bun's edge.
      a.line([[-20, 0], [50, -6], ...spiral(x, y, r - 26, 4, 180, turns)], 17, LIME, 1, 0.7);
      if (g) shine(a, x - 56, y + 62, 16);
    }),
  // Potato Masher
  '06': (a, g) =>
    fromRump(a, (a) => {
      solid(a, rod('-40,0 60,0 140,70', 74, 0.5), VIOLET, {
        pattern: (a) => bands(a, '30,40 44,-40|80,70 110,0', 16, LIME),
      });
      put(a, { x: 156, y: 96, size: g ? 1.3 : 1 }, (a) => {
        // Knobs sit on a circle of 56. With g each becomes a spike from half to 1.7 times that, 28
        // to 95.2, and the moons use a matching circle of 98 with the same count of six.
        const knobs = arc(g ? 6 : 4, -70, 150, 56);
        bunch(
          a,
          [
            ...knobs.map(([x, y]) =>
              g ? leaf([x * 0.5, y * 0.5], [x * 1.7, y * 1.7], 42) : oval(x, y, 20, 20),
            ),
            oval(0, 0, 54, 52),
          ],
          '#F6E9CC',
          { moon: g && [arc(6, -70, 150, 98), 24] },
        );
        if (g) small(a, puff(-6, 16, 26, 16, 6), '#FFD86E', { w: 7 });
      });
    }),
  // Watchman's Rattle
  '08': (a, g) =>
    fromRump(a, (a) => {
      solid(a, rod('-40,0 60,-10 126,30', 64, 0.8), VIOLET, {
        pattern: (a) => dots(a, '20,4 72,2', 13, LIME),
      });
      // Rings are spread along the curve and narrow with t: halfway, at 0.5, the half-width is 37
      // and the tilt -14.
      const rings = along(
        curve(pts(g ? '132,40 160,130 156,240' : '132,40 154,100 156,164'), false),
        g ? 7 : 5,
      );
      bunch(
        a,
        rings.map(({ x, y, t }) => oval(x, y, 50 - t * 26, 22, t * 20 - 24)),
        ['#FBD96E', '#FFF0C0'],
        { moon: g && ['156,256', 44] },
      );
      if (g) strokes(a, '220,150 232,190 222,230|250,160 258,190 252,218|96,170 88,204 98,236', 11, INK, 1);
    }),
  // Wishbone
  '10': (a, g) =>
    fromRump(a, (a) => {
      const ends = g
        ? ['90,24 130,100 116,180 150,236 196,226', '90,24 170,0 240,20 270,80']
        : ['90,24 130,90 116,150 84,170', '90,24 160,6 216,26 232,66'];
      // Takes each prong's last point from its string, so moons and lime ends follow when a prong
      // is reshaped. The assertion holds because both strings contain points.
      const tips = ends.map((end) => pts(end).at(-1)!);
      mass(a, [rod('-40,0 40,0 96,26', 62, 0.8), ...ends.map((end) => rod(end, 46, 0.3))], VIOLET, {
        moon: g && [tips, 44],
        // The dots are wider than the prongs, so they colour the whole end of each instead of
        // leaving spots.
        pattern: (a) => dots(a, tips, 62, LIME),
      });
      dots(a, '20,6 62,14 100,30', 9, PALE);
      if (g)
        small(a, oval(200, 4, 34, 30), VIOLET, { w: 15, inside: (a) => strokes(a, '176,-18 198,6 214,32') });
    }),
  // Replacement
  '12': (a, g) =>
    fromRump(a, (a) => {
      // Pieces are painted from the far end inwards, and each start lies under the piece before
      // it.
      if (g)
        solid(a, rod('160,60 196,140 170,220 210,270 250,246', 50, 0.2), '#FFC25A', {
          moon: ['230,270', 50],
        });
      // With g this is a middle section that stays thick at 0.9. Otherwise it is the whole new
      // tail and tapers to 0.15.
      solid(a, g ? rod('70,0 136,20 168,76', 62, 0.9) : rod('70,0 150,26 180,110 226,150', 60, 0.15), LIME);
      // The ragged edge lies between 68 and 92, over the place where the lime piece starts at 70.
      solid(a, '-40,40 30,38 84,42! 68,20! 92,4! 72,-14! 90,-38! 30,-40 -40,-40', VIOLET, {
        inside: (a) => dots(a, '10,10 44,-6', 10, PALE),
      });
    }),
};
