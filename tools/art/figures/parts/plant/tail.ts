// The tails of the plant class.
import { brush, INK, leaf, oval, plume } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import {
  arc,
  bunch,
  cord,
  leafForm,
  limb,
  LINE,
  moonTip,
  paint,
  rod,
  small,
  solid,
  star,
  strokes,
  THIN,
} from '../../part-kit.ts';
import { fromRump, put, type Place } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, CUT, LEAF, STEM, WOOD, YOUNG } from './materials.ts';

/**
 * Draws the plant tails, one function per two-digit key. Each takes the drawing surface a and a
 * flag g that picks a larger or more elaborate form of the same figure. Shapes are painted in call
 * order, so what sits behind comes first and whatever hides a joint comes last. The first two
 * entries draw straight onto a, while the others work inside the frame fromRump hands them.
 * Callbacks reuse the name a for their own surface, which shadows the outer one.
 */
export const tail: PartBook['tail'] = {
  // Radish
  '02': (a, g) => {
    // One factor stretches root, front leaf and root marks together: the leaf tip -70,92 becomes
    // -85.4,112.24 when g is set. The leaf behind has fixed numbers because it exists only in that
    // form.
    const k = g ? 1.22 : 1;
    if (g) leafForm(a, [-6, 0], [-118, 64], 60, -8, YOUNG, LINE, 1);
    leafForm(a, [6, 0], [-70 * k, 92 * k], 56 * k, -8, LEAF, LINE, 1);
    a.form(
      shape('-4,26 -40,62 -46,116 -30,158 -38,200 -70,226! -16,212 6,172 46,130 58,78 36,36', k),
      '#E8628E',
      {
        w: LINE,
        core: 18,
        rim: 10,
        // The cream patch reaches far past the outline on three sides, so only its wavy top edge
        // shapes what is seen. The moon point is not multiplied by k; it was placed near the
        // scaled root tip, about -85,276, and has to be moved by hand if k changes.
        inside: (a) => {
          a.fill(shape('-120,150 -50,156 0,150 60,170 60,300 -120,300', k), CREAM);
          if (g) moonTip(a, [-76, 266], 56);
        },
      },
    );
    a.line(pts('-44,92 -24,84', k), THIN, INK, 0.8, 0);
    a.line(pts('56,100 34,96', k), THIN, INK, 0.8, 0);
    // Comes last so that the stalk covers the leaf bases and the top edge of the root.
    limb(a, '0,-50 4,0 4,36', 32, LEAF, { a: 1, b: 0.8 });
  },
  // Pond Candle
  '04': (a, g) => {
    // One rush: dx shifts it, lean tilts it, up raises it. The foot moves by only a fifth of dx,
    // so two rushes spread above but meet at the base: 62 gives 12.4 and -30 gives -6.
    const rush = (dx: number, lean: number, up: number) => {
      a.form(
        brush(
          [
            [dx * 0.2, -50],
            [10 + dx * 0.6, 60],
            [dx + lean, 130 + up],
          ],
          24,
          1,
          0.9,
        ),
        STEM,
        {
          w: LINE,
          core: 6,
          rim: 0,
        },
      );
      a.form(
        brush(
          [
            [dx + lean - 14, 160 + up],
            [dx + lean * 2 - 52, 236 + up],
          ],
          14,
          1,
          0.4,
        ),
        CUT,
        {
          w: 15,
          core: 0,
          rim: 0,
        },
      );
      // The head spans 74 to 190 (plus up) and is painted third, so it hides both the stem's end
      // at 130 and the spike's start at 160.
      a.form(
        brush(
          [
            [dx + lean + 10, 74 + up],
            [dx + lean + 6, 130 + up],
            [dx + lean * 1.6 - 20, 190 + up],
          ],
          62,
          0.8,
          0.74,
          0.45,
        ),
        '#84492B',
        {
          w: LINE,
          core: 14,
          rim: 10,
          pattern: g ? (a) => moonTip(a, [dx + lean * 1.6 - 24, 206 + up], 38) : undefined,
        },
      );
    };
    leafForm(a, [6, 10], [96, 108], 42, 14, LEAF, LINE, 0);
    // The shorter second rush goes behind the main one, which then moves from 0 to -30 to make
    // room and stands 34 higher.
    if (g) rush(62, 36, -16);
    rush(g ? -30 : 0, g ? -16 : -2, g ? 34 : 0);
  },
  // Forked Root
  '06': (a, g) =>
    fromRump(a, (a) =>
      put(a, { turn: -58 }, (a) => {
        // Three leaves grow from the shared point 0,60. The root is painted afterwards and covers
        // that point.
        bunch(
          a,
          pts('-56,14 56,14 0,-50').map(([x, y]) => leaf([0, 60], [x, y], 40)),
          STEM,
        );
        // A trailing ! sits on the points where the outline turns sharply, here the fork tips and
        // the crotch. The two tips are repeated in the moon string, so both places must change
        // together.
        solid(
          a,
          g
            ? '-50,60 -58,130 -84,190 -110,262! -40,212 0,160! 36,196 120,236! 78,170 56,120 50,60 0,44'
            : '-48,60 -50,130 -38,190 -46,244! -8,196 2,164! 16,196 54,232! 44,180 52,124 48,60 0,44',
          '#F9923A',
          {
            moon: g && ['-110,262 120,236', 46],
            inside: (a) => strokes(a, '-52,90 -20,94|52,120 22,122|-50,150 -26,150'),
          },
        );
      }),
    ),
  // Wall Ivy
  '08': (a, g) =>
    fromRump(a, (a) => {
      // A brick is 92 wide and 44 high, centred on x,y. The larger wall steps by exactly those
      // amounts and shifts its middle row by 46, half a brick, so the joints alternate.
      const brick = (x: number, y: number) => shape('-46,-22! -46,22! 46,22! 46,-22!', 1, x, y);
      // The moon point is given in the leaf's own frame, so it follows each leaf through its shift
      // and turn.
      const ivy = (place: Place) =>
        put(a, place, (a) =>
          solid(a, '0,0! -34,-6 -46,24! -22,36! 0,76! 22,36! 46,24! 34,-6', '#4FAE62', {
            w: 15,
            core: 6,
            moon: g && ['0,80', 24],
            inside: (a) => strokes(a, '0,4 0,50', 7, CREAM),
          }),
        );
      cord(a, '-40,0 40,-6 100,40 160,90', 16, STEM);
      bunch(
        a,
        pts(g ? '150,96 242,96 196,140 286,140 240,184' : '160,96 196,140').map(([x, y]) => brick(x, y)),
        ['#E0785A', '#F09A72'],
      );
      ivy({ x: 44, y: 0, turn: 24 });
      ivy({ x: 96, y: 30, turn: -130 });
      if (g) ivy({ x: 170, y: 150, turn: 30 });
    }),
  // Chestnut Burr
  '10': (a, g) =>
    fromRump(a, (a) => {
      // Drawn around its own centre, so one size value shrinks spikes, nut and face alike.
      const burr = (x: number, y: number, size: number) =>
        put(a, { x, y, size }, (a) => {
          solid(a, star(0, 0, 84, 58, 12), '#B5DC5A', { w: 18, moon: g && ['20,96', 40] });
          small(a, '-38,-10 -28,22 2,44! 30,22 38,-10 0,-34', '#B8602E', {
            w: 8,
            pattern: (a) => paint(a, oval(0, -36, 46, 22), CUT),
          });
          tinyFace(a, { y: 6, size: 0.66 }, !g);
        });
      solid(a, rod('-40,0 50,0 130,60', 24), WOOD, { w: 18, core: 0 });
      if (g) {
        burr(130, 160, 0.72);
        burr(224, -4, 0.72);
      }
      // The full-size burr goes last because the 0.72 ones overlap it and must stay behind.
      burr(146, 66, 1);
    }),
  // Wheat Sheaf
  '12': (a, g) =>
    fromRump(a, (a) =>
      put(a, { turn: -54 }, (a) => {
        const tips = arc(g ? 5 : 3, g ? -44 : -27, g ? 44 : 27, 190, 0, 60);
        solid(a, '-34,-30! -18,60! -46,150! 46,150! 18,60! 34,-30!', '#E8B84E', {
          inside: (a) => strokes(a, '-8,70 -18,140|8,70 18,140', 6),
        });
        // Each ear starts at height 110, inside the sheaf, and bends towards its tip: a tip at
        // 0,250 gets its middle point at 0,183. The options callback looks up tips by index, so
        // plumes and tips must keep the same order.
        bunch(
          a,
          tips.map(([x, y]) =>
            plume(
              [
                [x * 0.3, 110],
                [x * 0.66, y * 0.5 + 58],
                [x, y],
              ],
              50,
              4,
              9,
              { kind: 'scallop', belly: 0.5 },
            ),
          ),
          '#FBD96E',
          (i) => ({ moon: g && [[tips[i]], 36] }),
        );
        // The band lies at height 62, where the sheaf's outline is narrowest.
        small(a, rod('-22,62 22,62', 22, 1), '#E8484E');
        if (g)
          put(a, { y: 156, turn: 54 }, (a) => {
            for (const x of [-28, 28]) small(a, oval(x, 30, 19, 19), '#F7B8B8', { w: 8, core: 0 });
            small(a, oval(0, 0, 36, 30), '#CFC4C8', { w: 9 });
            tinyFace(a, { size: 0.8 });
          });
      }),
    ),
};
