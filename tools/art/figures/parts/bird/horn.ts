// The horns of the bird class.
import { INK, leaf, oval, type Pt } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { arc, bands, bunch, dots, paint, puff, rod, shine, small, solid, strokes } from '../../part-kit.ts';
import { put, type Place } from '../../pen.ts';
import { birdie } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { BEAK, CREAM, GREY, ROSE, WHITE } from './materials.ts';

/**
 * Draws each horn straight onto the pen it is given, with g choosing a fuller outline, extra
 * pieces or larger sizes. Shapes are laid from back to front, so the order of calls decides what
 * covers what. Repeated pieces are local closures that draw around their own origin and leave
 * position, turn and size to put. Nothing is kept between calls.
 */
export const horn: PartBook['horn'] = {
  // Nest Egg
  '02': (a, g) => {
    // The egg stands with its narrow end near 0,0 of its place, so y sets how deep it sits in the
    // nest. The crack runs from x -50 to 50, just past the widest points at 48, and so meets both
    // sides.
    const egg = (place: Place, colour: string, cracked: boolean) =>
      put(a, place, (a) =>
        solid(a, '0,0 -46,24 -48,80 -22,124 0,132 22,124 48,80 46,24', colour, {
          w: 18,
          moon: g && ['0,150', 30],
          inside: (a) => {
            dots(a, '-20,90 16,104 26,70', 7, '#5FA8B8');
            if (cracked) strokes(a, '-50,70! -26,52! -8,72! 12,52! 30,68! 50,54!', 8, INK, 1);
          },
        }),
      );
    if (g) egg({ x: -34, y: 24, turn: 18 }, '#FFE3E4', false);
    egg(g ? { x: 30, y: 34, turn: -14, size: 1.14 } : { y: 18 }, '#B8ECE8', g);
    // The nest comes after the eggs because its front has to cover their lower ends. The single
    // egg starts at y 18, well below the rim points at 40 to 62.
    solid(a, '-104,56! -76,40! -96,24! -56,-6 0,-16 56,-6 100,26! 78,40! 100,62! 0,40', '#E8B860', {
      w: 17,
      inside: (a) => strokes(a, '-60,28 -10,14 30,20|0,-2 40,4 66,22', 7, '#A8742E', 1),
    });
  },
  // Quail Curl
  '04': (a, g) => {
    // The stem goes first and ends at -66,166, inside the drop drawn next, which hides the joint.
    const curl = (place: Place) =>
      put(a, place, (a) => {
        solid(a, rod('0,-14 26,80 16,160 -30,190 -66,166', 18, 1.2), '#8A5A9A', { w: 15, core: 0, rim: 0 });
        solid(a, '-40,186! -86,170 -104,126 -78,96 -44,112 -48,152', g ? '#C9EEFF' : '#B07AC0', {
          w: 17,
          core: 8,
          shade: g ? '#74C8FF' : undefined,
          inside: (a) => shine(a, -82, 146, 10, 70),
        });
      });
    // The two side curls are drawn before the main one, so the big curl stays in front.
    if (g) {
      curl({ x: 14, mirror: true, turn: -30, size: 0.84 });
      curl({ x: -14, turn: 46, size: 0.76 });
    }
    curl({ size: g ? 1.24 : 1 });
    // Each curl starts at 0,-14 of its own place; this tuft comes last to cover the spot where the
    // stems meet.
    small(a, puff(4, 0, 28, 12, 5), ROSE);
  },
  // Rooster Comb
  '06': (a, g) => {
    // Points marked with ! are corners, used here for the notches between lobes, while the
    // unmarked ones are rounded. The grown comb has five lobes, and the five moon points below sit
    // just beyond their tops: 40,214 pairs with 54,240. Reshaping a lobe means moving its moon
    // too.
    const comb = g
      ? '-84,-4 -118,44 -122,98 -100,104 -72,64! -80,134 -56,186 -32,172 -22,100! -2,176 40,214 56,190 36,106! 88,166 136,176 134,146 82,82! 138,98 178,82 158,50 104,32! 116,4 80,-12 0,-18'
      : '-72,-4 -98,42 -92,92 -70,92 -48,52! -40,118 -2,156 16,134 10,66! 52,114 98,126 96,96 58,46! 108,58 138,38 110,8 70,-10 0,-18';
    solid(a, comb, '#F0483E', {
      core: 10,
      moon: g && ['-134,126 -60,214 54,240 160,198 204,92', 48],
      inside: (a) => shine(a, -54, 26, 12, 60),
    });
  },
  // Hoopoe Crest
  '08': (a, g) => {
    // One leaf is made per tip in the same order, so the index i handed to the options finds the
    // matching tip again.
    const row = (tips: Pt[], colour: string, moon: boolean) =>
      bunch(
        a,
        tips.map(([x, y]) => leaf([0, -10], [x, y], 58, 0, 0.66)),
        colour,
        (i) => ({
          moon: moon && [[tips[i]], 44],
          pattern: (a) => {
            // White first, dark second: radii 62 and 44 leave a white band 18 wide around the dark
            // tip.
            dots(a, [tips[i]], 62, WHITE);
            dots(a, [tips[i]], 44, '#5A4658');
          },
        }),
      );
    // The long back row at radius 250 must come before the front row at 164, or it would cover the
    // shorter feathers.
    if (g) row(arc(6, -50, 56, 250), '#E8924E', true);
    row(g ? arc(5, -42, 46, 164) : pts('150,96 112,156 56,192 -8,196'), '#F9B868', false);
  },
  // Foghorn
  '10': (a, g) => {
    // Half the height of the horn's mouth. The body's end corners lie at y 120 - bell and 120 +
    // bell, so 78 gives 42 to 198 and 46 gives 74 to 166.
    const bell = g ? 78 : 46;
    solid(
      a,
      `-30,-12! -26,40 -10,74 -50,${112 - bell * 0.5} -104,${120 - bell}! -104,${120 + bell}! -40,${130 + bell * 0.4} 36,138 66,76 46,-12!`,
      '#FFC83E',
      {
        pattern: (a) => bands(a, '-40,30 70,24', 22, '#F0683E'),
        inside: (a) => (g ? strokes(a, '10,116 24,104 40,108') : shine(a, 4, 122, 12, 0)),
      },
    );
    // The opening shares the centre 120 and half height bell with the body's end, so it closes
    // that straight edge exactly. It has to follow the body to lie over it.
    solid(a, oval(-104, 120, bell * 0.42, bell), g ? '#C9EEFF' : '#FFE08A', {
      w: 14,
      core: 0,
      inside: (a) => paint(a, oval(-102, 120, bell * 0.24, bell * 0.7), '#8A4A26'),
    });
  },
  // Weather Vane
  '12': (a, g) => {
    // The point of the arrow is at -104,0, so mirror decides which way it faces.
    const arrow = (place: Place, colour: string) =>
      put(a, place, (a) =>
        solid(
          a,
          '-104,0! -62,28! -62,8! 40,8! 58,28! 104,28! 86,0! 104,-28! 58,-28! 40,-8! -62,-8! -62,-28!',
          colour,
          { w: 14, core: 0, rim: 5, moon: g && ['-104,0', 30] },
        ),
      );
    // The pole is drawn before the arrows so that they cross in front of it.
    solid(a, rod('0,-12 0,190', 20, 0.9), GREY, { w: 16, core: 0, rim: 0 });
    // Until grown, the lower arrow is mirrored and the two point opposite ways; grown, both face
    // the same way and lie level.
    arrow({ y: 66, mirror: !g, turn: g ? 0 : 10, size: 0.86 }, CREAM);
    arrow({ y: 140, turn: g ? 0 : 8 }, ROSE);
    // Either topping hides the pole's end at y 190; the knob, centred on 198 with radius 18,
    // reaches down to 180.
    if (g) birdie(a, { y: 222, size: 1.1 }, '#FFC83E');
    else small(a, oval(0, 198, 18, 18), BEAK, { w: 14 });
  },
};
