// The tails of the bird class.
import { brush, curve, INK, leaf, oval } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import { arc, bunch, cord, dots, paddle, puff, small, solid, strokes } from '../../part-kit.ts';
import { fromRump, put } from '../../pen.ts';
import { birdie } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, DEEP, ROSE, WHITE } from './materials.ts';

/**
 * Draws each tail inside fromRump, so all coordinates here belong to the pen that call hands over.
 * Feathered tails start from a list of tips or spines, and the same list then places moons, spots
 * or bars, which keeps the details on their feathers. Some tails are drawn upright and turned as a
 * whole by an inner put. Within each drawing, later shapes cover earlier ones.
 */
export const tail: PartBook['tail'] = {
  // Wren Flick
  '02': (a, g) =>
    fromRump(a, (a) => {
      // These points place the moons, while the leaves run on to 1.14 times as far: 200,70 gives a
      // feather ending at 228,79.8. The number of points sets the number of feathers.
      const tips = pts(g ? '200,70 180,150 126,206 56,220' : '150,104 104,156');
      bunch(
        a,
        tips.map((tip) => leaf([0, -14], [tip[0] * 1.14, tip[1] * 1.14], 76, 0, 0.68)),
        '#D99A62',
        (i) => ({
          moon: g && [[tips[i]], 26],
          // Each feather gets the same three arcs around the root, so the bars line up across the
          // whole fan.
          pattern: (a) => [90, 130, 170].forEach((r) => a.line(arc(5, -10, 100, r), 14, '#8A5232', 1, 1)),
        }),
      );
      // The tuft follows the feathers to cover their common start at 0,-14.
      solid(a, puff(10, -6, 36, 30, 6), CREAM, { w: 14 });
    }),
  // Kite Fork
  '04': (a, g) =>
    fromRump(a, (a) =>
      put(a, { turn: -60 }, (a) => {
        // The fork is drawn pointing along y and turned by the put around it, so edit it as if
        // upright. Its only corners are the two fork ends and the notch between them.
        solid(
          a,
          g
            ? '-26,-30 -34,90 -70,190 -136,256! -50,226 0,160! 50,226 136,256! 70,190 34,90 26,-30'
            : '-26,-30 -36,90 -62,180 -66,250! -26,190 0,140! 26,190 66,250! 62,180 36,90 26,-30',
          '#E8703E',
          {
            moon: g && ['-136,256 136,256', 56],
            inside: (a) => strokes(a, '-6,20 -18,110 -42,184|6,20 18,110 42,184', 12, '#FFD0A0', 1),
          },
        );
        // The straws use the same unturned coordinates and come last, lying across the prong on
        // the positive x side.
        if (g)
          for (const straw of ['30,226 70,200 96,150', '40,246 86,208 124,176'])
            cord(a, straw, 12, '#FBD96E');
      }),
    ),
  // Pheasant Streamer
  '06': (a, g) =>
    fromRump(a, (a) => {
      const spines = g
        ? ['-30,0 80,20 190,20 260,-50', '-30,0 70,60 190,110 296,60', '-30,0 50,90 150,190 270,180']
        : ['-30,0 60,0 140,-16', '-30,0 50,70 150,140 250,90'];
      // One brush per spine, in order, because the options look the spine up again by i. slice(-1)
      // keeps only its last point, as a list, so the moon of the first grown feather sits at
      // 260,-50.
      bunch(
        a,
        spines.map((spine) => brush(pts(spine), 56, 0.5, 0.05, 0.55)),
        '#F2B45A',
        (i) => ({
          moon: g && [pts(spines[i]).slice(-1), 46],
          pattern: (a) => [80, 130, 180, 230].forEach((r) => a.line(arc(6, 0, 120, r), 14, '#9A4A32', 1, 1)),
        }),
      );
    }),
  // Wedding Train
  '08': (a, g) =>
    fromRump(a, (a) => {
      // Everything is a multiple of these tips: moons at 1.16 and spots at 0.93. The tip 250,-50
      // gives a moon at 290,-58 and a spot at 232.5,-46.5.
      const tips = pts(g ? '190,176 250,104 274,22 250,-50' : '160,104 200,30 184,-46');
      bunch(
        a,
        tips.map((tip) => paddle([-20, 0], tip, 76)),
        [CREAM, '#FBB9CE'],
        { moon: g && [tips.map(([x, y]) => [x * 1.16, y * 1.16]), 30] },
      );
      // A separate pass after the whole bunch, so that no feather can cover a neighbour's spot.
      for (const [x, y] of tips)
        small(a, oval(x * 0.93, y * 0.93, 17, 17), '#F7C548', {
          w: 5,
          core: 0,
          inside: (a) => dots(a, [[x * 0.93, y * 0.93]], 9, '#3A6FC8'),
        });
      if (g) birdie(a, { x: 232, y: 232, size: 0.8 }, '#B98255');
    }),
  // Turkey Wheel
  '10': (a, g) =>
    fromRump(a, (a) => {
      // The seven tips lie at distance r from 20,20, and the corner at -20,-10 closes the outline
      // near the rump.
      const wheel = (r: number, colour: string, rim: string) => {
        const tips = arc(7, -4, 128, r, 20, 20);
        solid(a, curve([[-20, -10, 1], ...hollowRim(tips, -0.36)]), rim, {
          core: 0,
          inside: (a) => {
            // The discs must go from large to small. For r 160 they measure 142 and 124, leaving a
            // dark band 18 wide inside the rim colour; the spokes then go on top.
            dots(a, '20,20', r - 18, '#5E4038');
            dots(a, '20,20', r - 36, colour);
            for (const tip of tips) a.line([[20, 20], tip], 7, INK, 0.2, 1, 0.7);
          },
        });
      };
      // The wide wheel at 226 comes first, so the one at 140 stands in front of it. Without it the
      // single wheel is drawn at 160.
      if (g) wheel(226, '#E8924E', '#B5E4FF');
      wheel(g ? 140 : 160, '#B9723E', CREAM);
    }),
  // Music Stand
  '12': (a, g) =>
    fromRump(a, (a) =>
      put(a, { turn: -50 }, (a) => {
        // The strings start close together, at x -7.8, 0 and 7.8, and spread to -26, 0 and 26.
        // They go first, to lie behind the frame and the sheet.
        for (const x of [-26, 0, 26])
          cord(
            a,
            [
              [x * 0.3, 20],
              [x, 200],
            ],
            4,
            WHITE,
          );
        // Both sides use one brush; the mirrored side is drawn first, so the deeper one lies on
        // top where they meet.
        for (const mirror of [true, false])
          put(a, { mirror }, (a) =>
            solid(
              a,
              brush(pts('6,-30 56,60 70,130 54,196 84,244 116,220'), 42, 0.5, 0.6, 0.4),
              mirror ? ROSE : DEEP,
              { w: 18, core: 7, moon: g && ['106,236', 38] },
            ),
          );
        if (g)
          small(a, '-46,150! -54,270! 46,278! 48,154!', WHITE, {
            w: 13,
            inside: (a) => {
              dots(a, '-14,246 22,238', 11, INK);
              // The stems stand at x -22 and 14, each 8 to the left of its note head's centre.
              // That is inside the head radius of 11, so heads and stems join.
              strokes(a, '-22,246! -22,190! 14,182! 14,238!', 8, INK, 1);
            },
          });
      }),
    ),
};
