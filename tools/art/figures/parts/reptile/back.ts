// The backs of the reptile class.
import { curve, INK, leaf, oval, shadeOf, type Art } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  arc,
  bands,
  bunch,
  cord,
  dots,
  mass,
  polar,
  puff,
  rod,
  small,
  solid,
  strokes,
} from '../../part-kit.ts';
import { onBack, put, type Place } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { LIME, PALE, VIOLET, WOOD } from './materials.ts';

/** A fat lizard lying on its belly, its tail in the air. */
function lizard(a: Art, place: Place, colour: string) {
  // Body, feet and face use the lizard's own coordinates, head to the left and tail tip at 66,112.
  // The place then moves, scales or mirrors them as one, so a caller never adjusts single parts.
  put(a, place, (a) => {
    solid(a, '-96,20 -88,62 -48,72 -18,48 36,46 70,50 84,84 66,112! 108,92 114,40 76,2 0,-6 -66,-4', colour, {
      w: 16,
      core: 8,
      rim: 6,
      // The spots are derived from the body colour, so a new colour needs no second value.
      inside: (a) => dots(a, '6,34 34,30 62,32', 7, shadeOf(colour, 2)),
    });
    for (const x of [-28, 44]) small(a, oval(x, -2, 20, 12), colour, { w: 8, core: 0 });
    tinyFace(a, { x: -58, y: 36, size: 0.84 }, true);
  });
}

/**
 * Table of back drawings by two-digit key, each taking the surface a and the flag g for the richer
 * form. Four of them draw in the frame from onBack; the sail and the saw draw on a directly. Later
 * shapes cover earlier ones, so things that stick out from behind a shell or stone are painted
 * before it.
 */
export const back: PartBook['back'] = {
  // Roof Tile
  '02': (a, g) =>
    onBack(a, (a) => {
      // Smoke and chimney come before the roof, whose slope then hides the chimney's slanted foot.
      if (g) {
        solid(a, puff(112, 262, 30, 20, 6), '#DFF4FF', { w: 13, shade: '#8FD2FF' });
        solid(a, '62,80! 62,186! 52,186! 52,212! 124,212! 124,186! 114,186! 114,40!', '#E0785A', { w: 17 });
      }
      // The peak height also sets the shoulders at 0.45 of it: 99 for 220, 81 for 180.
      const top = g ? 220 : 180;
      solid(a, `-160,-30! -70,${top * 0.45} 4,${top}! 80,${top * 0.45} 172,-30!`, VIOLET, {
        core: 0,
        moon: g && [`4,${top}`, 44],
        inside: (a) => {
          // Rows go from the lowest up, and each tile is 82 tall against a step of 52, so a row
          // overlaps the tops of the one below. The odd row starts 28 later, half a tile.
          for (const [row, y] of [20, 72, 124].entries())
            for (let x = -150 + (row % 2) * 28; x < 170; x += 56)
              small(
                a,
                shape('-26,60! -26,0 0,-22 26,0 26,60!', 1, x, y),
                row === 1 && x === 46 ? LIME : row % 2 ? PALE : VIOLET,
                { w: 6, core: 5 },
              );
        },
      });
    }),
  // Front Door
  '04': (a, g) =>
    onBack(a, (a) => {
      // The leaves start at radius 120 around 8,20, which the shell covers once it is painted.
      if (g)
        bunch(
          a,
          [-56, -20, 20, 56].map((angle) =>
            leaf(polar(angle, 120, 8, 20), polar(angle, 226, 8, 20), 70, 0, 0.3),
          ),
          PALE,
          { moon: [arc(4, -56, 56, 226, 8, 20), 40] },
        );
      solid(a, '-130,-50 -126,70 -70,150 10,174 92,148 144,66 144,-50', VIOLET, {
        core: 20,
        // The seams share the points -44,112 and 66,110 and otherwise end on points of the shell's
        // outline. Moving an outline point means moving its seam too.
        inside: (a) =>
          strokes(
            a,
            '-70,150! -44,112! 10,128! 66,110! 92,148!|-126,60! -70,64! -44,112!|144,56! 94,62! 66,110!',
            9,
            PALE,
            1,
          ),
      });
      // Without g this panel is the closed green door. With g it becomes the pale opening, and a
      // narrow green door is drawn over its right side; the dot at 38,26 falls on the door either
      // way.
      small(a, '-30,-50! -30,56 12,94 56,56 56,-50!', g ? '#FFE98A' : '#6CC46A', { w: 10 });
      if (g) small(a, '26,-50! 26,80! 62,70! 62,-60!', '#6CC46A', { w: 8 });
      dots(a, '38,26', 8, g ? INK : '#FFE98A');
    }),
  // Mended Sail
  '06': (a, g) => {
    // One list of tips drives the rim, the moons and the ribs, so adding a tip keeps all three in
    // step.
    const tips = g
      ? pts('-170,110 -110,220 -20,280 80,270 160,190 196,80')
      : pts('-110,130 -30,220 74,210 150,110');
    solid(a, curve([[-70, -60], ...hollowRim(tips, 0.2), [80, -60]]), LIME, {
      core: 0,
      moon: g && [tips, 34],
      inside: (a) => {
        for (const [x, y] of tips)
          a.line(
            [
              [x * 0.3, -60],
              [x, y],
            ],
            20,
            VIOLET,
            1,
            0.6,
          );
        // Both turn and colour follow from x: -84 gives a turn of -6.8 and red, 110 gives 32 and
        // blue.
        for (const [x, y] of pts(g ? '24,150 -84,100 110,90' : '20,110'))
          put(a, { x, y, turn: x * 0.2 + 10 }, (a) =>
            small(a, '-30,-30! -30,30! 30,30! 30,-30!', x > 50 ? '#6A9BD8' : '#EE5548', {
              w: 7,
              core: 0,
              inside: (a) => strokes(a, '-14,-14 14,14|-14,14 14,-14', 7, '#FFF4DC', 1),
            }),
          );
      },
    });
  },
  // Two-Man Saw
  '08': (a, g) => {
    const tips = arc(g ? 5 : 4, -36, 40, g ? 300 : 250, 0, -70);
    // Each tooth has a base 104 wide centred at 0.56 of its tip's x. A tip at 100,150 gets base
    // corners 4,35 and 108,35. The lower end at -60 disappears under the body painted next.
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
  // Moss Bank
  '10': (a, g) =>
    onBack(a, (a) => {
      // The flower moves left from 10 to -60 when g is set, which clears space for the bars on the
      // right.
      put(a, { x: g ? -60 : 10, y: 80 }, (a) => {
        cord(a, '0,0 -4,90 26,130 60,112', 10, '#58B85A');
        solid(a, '60,116 32,86 24,44! 48,58! 62,36! 76,58! 98,46! 90,88', '#FFFFFF', {
          w: 14,
          core: 7,
          moon: g && ['62,26', 24],
        });
      });
      if (g)
        put(a, { x: 96, y: 90, turn: -14 }, (a) =>
          mass(
            a,
            ['-40,0 -40,96', '40,0 40,96', '-54,44 54,44', '-48,88 48,88'].map((bar) => rod(bar, 16, 1)),
            '#E8B070',
          ),
        );
      // Moss is painted last so that it overlaps whatever stands in it.
      solid(a, puff(6, 10, 128, 74, 11), '#8FCB5A', {
        core: 20,
        inside: (a) => dots(a, '-50,56 30,66 84,34 0,22', 9, '#DDF2A0'),
      });
    }),
  // Warm Stone
  '12': (a, g) =>
    onBack(a, (a) => {
      // The stack is painted from the top down, each lizard larger than the one above, so a lower
      // back covers the feet above it.
      if (g) lizard(a, { x: 34, y: 186, size: 0.66 }, '#C9EEFF');
      if (g) lizard(a, { x: 16, y: 132, size: 0.86, mirror: true }, '#FBB04B');
      solid(a, '-126,-10! -138,52! -96,78! 110,80! 152,50! 128,-14! 60,-60! -60,-70!', '#B3B0C2', {
        core: 22,
        inside: (a) => strokes(a, '-138,52 -60,38 70,38 152,50|70,38 56,-10', 8),
      });
      // Has to follow the stone, because its feet at about 72 lie across the stone's upper edge
      // near 80.
      lizard(a, { x: 4, y: 74, size: 1.06 }, LIME);
      if (g)
        small(a, '104,82! 146,70! 164,-30! 116,-26!', '#FFFBF2', {
          pattern: (a) => bands(a, '100,30 170,26|100,-4 170,-8', 14, '#EE5548'),
        });
    }),
};
