// The horns of the reptile class.
import { INK, leaf, oval, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { TONGUE } from '../../mouths.ts';
import {
  bands,
  dots,
  limb,
  LINE,
  moonTip,
  paint,
  puff,
  shine,
  small,
  solid,
  stroke,
  strokes,
} from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { LIME, PALE, VIOLET, WOOD } from './materials.ts';

/**
 * Draws the reptile horns, one function per two-digit key, on the surface a, with g choosing the
 * taller or more elaborate form. Heights, scales and tip lists are settled first and then feed the
 * outline and its details. Shapes behind come first, and bases, heads and snow that hide joints
 * come later. Small parts with a place of their own are drawn through put in local coordinates.
 */
export const horn: PartBook['horn'] = {
  // Cold Stub
  '02': (a, g) => {
    if (g)
      for (const [x, y] of pts('-104,130 92,120'))
        solid(a, leaf([x * 0.3, 0], [x, y], 54, 0, 0.4), '#C9EEFF', { w: 17, shade: '#74C8FF' });
    // The side corners follow the height: 240 puts them at 144 and 158.4, 150 at 90 and 99.
    const top = g ? 240 : 150;
    solid(a, `-66,-4! -46,${top * 0.6}! -14,${top}! 40,${top * 0.66}! 66,-4! 0,-18`, VIOLET, {
      inside: (a) => {
        paint(a, `-14,${top}! 10,-20! 80,-20! 60,${top}!`, shadeOf(VIOLET));
        const y = top * 0.5;
        // Only the jagged lower edge, around half the height, matters here. The upper point at 320
        // lies beyond even the taller tip, so the cap fills everything above the edge.
        small(
          a,
          `-70,${y}! -34,${y + 10}! -18,${y - 22}! 4,${y + 10}! 24,${y - 14}! 70,${y + 20}! 0,320!`,
          '#FFFFFF',
          { w: 7, shade: '#A8DDF8' },
        );
      },
    });
  },
  // Door Knocker
  '04': (a, g) => {
    // The tip curls away at -72,176 in local units. The main horn, scaled by 1.24 and shifted by
    // -14, ends near -103,218, and its moon moves along.
    const horn = (x: number, size: number) =>
      put(a, { x, size }, (a) =>
        solid(a, '-52,-6 -54,60 -76,130 -72,176! -16,140 30,70 44,-6 0,-20', '#F6E9CC', {
          moon: g && ['-72,176', 56],
          inside: (a) => strokes(a, '-54,36 -6,24 38,40|-58,78 -20,68 20,84', 10, '#B8A07E', 1),
        }),
      );
    horn(74, g ? 0.8 : 0.6);
    if (g) horn(140, 0.44);
    // The largest horn is painted last and overlaps the smaller ones beside it.
    horn(-14, g ? 1.24 : 1);
    if (g)
      put(a, { x: -72, y: 122, turn: 24 }, (a) =>
        small(a, '-66,-18! -52,0! -68,20! 58,20! 72,4! 56,-4! 66,-18!', WOOD, {
          w: 14,
          inside: (a) => dots(a, '36,2', 7, '#FFD166'),
        }),
      );
  },
  // Frost Comb
  '06': (a, g) => {
    const n = g ? 9 : 6,
      w = g ? 236 : 176;
    // u runs from 0 to 1 across the comb, so n must stay above 1. The sine peaks just before the
    // middle: with g the fifth spike is about 190 high and leans 3, the first about 138 and leans
    // -27.
    const spikes = Array.from({ length: n }, (_, i) => {
      const u = i / (n - 1),
        x = (u - 0.5) * w,
        h = (g ? 190 : 138) * (0.52 + 0.48 * Math.sin(Math.PI * (0.14 + u * 0.74)));
      return { x, h, lean: (u - 0.45) * (g ? 60 : 44) };
    });
    // Feet are drawn in to 0.86 of x while tips lean outwards, which makes the comb fan: the first
    // of nine runs from -101.48 to -145.
    const forms = spikes.map(({ x, h, lean }) => leaf([x * 0.86, -14], [x + lean, h], g ? 42 : 46, 0, 0.18));
    // All heavy outlines are laid down before any fill. Done spike by spike, each outline would
    // cut across the neighbour already filled; this way the ink shows mainly around the whole
    // comb.
    forms.forEach((p) => a.ink(p, LINE));
    forms.forEach((p, i) =>
      a.form(p, g ? '#BFE6F5' : '#DCE6F2', {
        w: 7,
        core: 9,
        rim: 7,
        pattern: g ? (a) => moonTip(a, [spikes[i].x + spikes[i].lean, spikes[i].h], 40) : undefined,
      }),
    );
    // The band at the base comes last and hides the feet of the spikes.
    a.form(
      shape(
        g
          ? '-128,-16 -122,16 -84,30 -50,22 -16,36 24,24 60,36 96,22 126,14 126,-16 0,-24'
          : '-96,-16 -92,10 -50,18 0,22 50,18 94,8 94,-16 0,-24',
      ),
      g ? '#FFFFFF' : PALE,
      {
        w: LINE * 0.9,
        core: 11,
        rim: 0,
      },
    );
  },
  // Walking Egg
  '08': (a, g) => {
    // a large spotted egg that has decided to walk
    for (const x of [-34, 36])
      a.form(shape('-18,26 -20,0 -50,-14 -44,-28 0,-26 34,-22 30,-8 16,4 18,26', 1, x, 0), LIME, {
        w: LINE,
        core: 7,
        rim: 0,
        inside: (a) => {
          // The foot's shape was shifted by x, but the surface was not, so the toe lines add x
          // themselves: -56 at the top for the left foot's first line.
          for (const d of [-22, -4]) stroke(a, `${x + d},-28 ${x + d - 2},-14`, 8, INK, 0.9, 0.2);
        },
      });
    if (g) {
      // Arms start at 66 either side, inside the egg, and the egg painted afterwards hides the
      // shoulders.
      limb(a, '-66,96 -112,112 -136,150', 25, LIME, { a: 1, b: 1 });
      limb(a, '66,96 114,106 140,140', 25, LIME, { a: 1, b: 1 });
      for (const [x, y] of pts('-138,158 142,150'))
        a.form(shape('-14,-12 -26,8 -18,26 -8,14 0,32 10,14 22,24 24,4 12,-14', 1.1, x, y), LIME, {
          w: 14,
          core: 5,
          rim: 0,
        });
    }
    a.form(
      shape('-74,60 -70,112 -38,170 2,188 42,168 74,112 78,60 50,18 0,8 -48,18', g ? 1.1 : 0.96),
      '#F4EBD2',
      {
        w: LINE,
        core: 26,
        rim: 11,
        // The spots keep fixed places while the egg scales between 0.96 and 1.1. The last oval
        // argument is the spot's own x, which varies the spots without another column in the
        // table.
        pattern: (a) => {
          for (const [x, y, r] of [
            [-40, 120, 15],
            [-6, 70, 18],
            [34, 130, 17],
            [48, 70, 12],
            [-50, 60, 11],
            [2, 156, 12],
          ])
            a.fill(oval(x, y, r * 1.1, r * 0.9, x), VIOLET, 0.85);
          if (g) moonTip(a, [0, 216], 50);
        },
        inside: (a) => shine(a, -34, g ? 150 : 134, 14),
      },
    );
  },
  // Cobra Hood
  '10': (a, g) => {
    // Repeats the four outer corners of the wide hood and is used only there. The narrow hood has
    // no such corners.
    const tips = '-128,150 128,150 -120,70 120,70';
    solid(
      a,
      g
        ? '-24,-14 -44,30 -120,70! -100,110! -128,150! -60,190 60,190 128,150! 100,110! 120,70! 44,30 24,-14'
        : '-24,-14 -34,30 -80,84 -74,146 0,180 74,146 80,84 34,30 24,-14',
      VIOLET,
      {
        moon: g && [tips, 34],
        inside: (a) => {
          for (const x of [-54, 54]) small(a, oval(x, 98, 12, 17), LIME, { w: 0, core: 0 });
          // The belly band goes on before its cross strokes, and its upper end at 130 is later
          // covered by the head, which reaches down to 106.
          bands(a, '0,-20 0,130', 44, '#F6F2B8');
          strokes(a, '-20,20 20,20|-20,48 20,48|-20,76 20,76', 7);
        },
      },
    );
    solid(a, oval(-6, 150, 54, 44), LIME, { w: 14, core: 8 });
    tinyFace(a, { x: -10, y: 150, size: 1.2 });
    if (g) small(a, '-16,130! -20,104 -34,88! -14,94! -4,80! -4,130!', TONGUE, { w: 6, core: 0 });
  },
  // Plain Rock
  '12': (a, g) => {
    // Flat rings below the floating rock. Raising it to 160 leaves room for a second, wider ring
    // at 50, still clear of the rock's underside at about 90.
    for (const [y, r] of g
      ? [
          [14, 22],
          [50, 34],
        ]
      : [[16, 26]])
      small(a, oval(0, y, r, 7), '#DCC8FF', { w: 6, core: 0 });
    put(a, { y: g ? 160 : 116, size: g ? 1.2 : 1 }, (a) => {
      solid(a, '-78,-20! -66,38! -16,66! 52,52! 82,-2! 52,-54! -36,-58!', '#B3B0C2', {
        core: 16,
        moon: g && ['-76,44', 26],
        inside: (a) => strokes(a, '52,52 34,20 82,-2', 7),
      });
      // Drawn in the rock's frame, so the tuft rises and grows with it.
      if (g) small(a, puff(20, 58, 38, 10, 6), '#8FCB5A', { w: 10 });
      tinyFace(a, { x: -10, y: -6, size: 1.1 }, true);
    });
  },
};
