// The ears of the plant class.
import { curve, edge, INK, leaf, oval, shadeOf } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  bunch,
  leafForm,
  limb,
  LINE,
  moonTip,
  rod,
  small,
  solid,
  spiral,
  stroke,
  strokes,
  THIN,
} from '../../part-kit.ts';
import { put, type Place } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { LEAF, STEM, WOOD, YELLOW, YOUNG } from './materials.ts';

export const ears: PartBook['ears'] = {
  // Bay Leaf
  '02': (a, g) =>
    g
      ? leafForm(a, [0, -16], [50, 212], 134, 20, LEAF, LINE, 4, 62)
      : leafForm(a, [0, -16], [46, 170], 112, 16, LEAF),
  // Fiddlehead
  '04': (a, g) => {
    if (g)
      bunch(
        a,
        pts('-66,70 -62,130 70,52 76,104').map(([x, y]) => leaf([0, y - 34], [x, y], 40)),
        YOUNG,
        { moon: ['-66,70 -62,130', 20] },
      );
    const y = g ? 186 : 120;
    solid(a, rod(`0,-14 -8,${y * 0.5} 0,${y}`, 28, 1), YOUNG, { core: 7, rim: 0 });
    solid(a, oval(38, y, 52, 50), '#C6E87A', {
      fade: (x, v) => (x > 14 || v > y - 10 ? 1 : 0),
      moon: g && [`50,${y + 60}`, 34],
      inside: (a) => a.line(spiral(38, y, 40, 6, 220, 480), 10, LEAF, 1, 0.7),
    });
  },
  // Cabbage Ear
  '06': (a, g, far) => {
    const cabbage = (place: Place, colour: string, moon: boolean) =>
      put(a, place, (a) =>
        solid(
          a,
          curve(edge(pts('-20,-14 -66,50 -52,120 4,150 62,122 76,54 24,-14'), 7, 18, { seed: 4, vary: 0.4 })),
          colour,
          {
            moon: moon && ['4,180', 50],
            inside: (a) =>
              strokes(a, '2,-20 4,60 4,140|4,30 -28,62 -46,96|4,70 34,96 50,120', 13, '#F4FCDC', 1),
          },
        ),
      );
    if (g) for (const turn of [34, -38]) cabbage({ turn, size: 1.14 }, '#6FBF7A', true);
    cabbage({}, '#B5E6A0', false);
    small(a, oval(40, 56, g ? 26 : 17, g ? 24 : 17), g && !far ? YELLOW : '#3F6B3A', { w: 7, core: 0 });
    if (g && !far) tinyFace(a, { x: 40, y: 56, size: 0.6 });
  },
  // Pine Sprig
  '08': (a, g) => {
    const top = g ? 220 : 170;
    solid(a, rod('0,-14 0,50', 24, 1), WOOD, { w: 17, core: 0 });
    for (const [y, half] of g
      ? [
          [40, 86],
          [90, 70],
          [140, 50],
        ]
      : [
          [36, 66],
          [90, 48],
        ])
      solid(
        a,
        curve([
          [0, Math.min(top, y + 100), 1],
          ...hollowRim(pts(`${half},${y} ${half / 3},${y - 12} ${-half / 3},${y - 12} ${-half},${y}`), 0.3),
        ]),
        '#3FA578',
        { w: 18, core: 8, moon: g && [`0,${top + 10}`, 40] },
      );
    if (g)
      solid(a, '78,40 100,10 82,-36! 58,8', '#C98F55', {
        w: 14,
        inside: (a) => strokes(a, '58,14 80,4 100,16|64,-8 82,-16 96,-6', 6),
      });
  },
  // Late Oak
  '10': (a, g) => {
    const oak = (place: Place, colour: string) =>
      put(a, place, (a) =>
        solid(
          a,
          '-8,-14 -12,20 -44,34 -50,58 -28,66! -58,90 -52,116 -26,114! -30,150 0,180 30,150 26,114! 52,116 58,90 28,66! 50,58 44,34 12,20 8,-14',
          colour,
          {
            w: 19,
            core: 8,
            moon: g && ['0,186', 38],
            inside: (a) => strokes(a, '0,-10 0,146|0,70 -34,98|0,70 34,98', 7),
          },
        ),
      );
    if (g) {
      oak({ turn: 44, size: 0.9 }, '#D9772E');
      oak({ turn: -48, size: 0.9 }, YOUNG);
    }
    oak({ size: g ? 1.14 : 1 }, '#F0A53C');
  },
  // Tulip Trumpet
  '12': (a, g) => {
    limb(a, '0,-16 2,30 14,60', 26, STEM, { a: 1, b: 1 });
    if (!g) {
      // held like an ear trumpet
      const cup = shape('-6,40 -40,86 -44,140 -34,188! -6,160 20,192! 44,156 74,170! 76,112 56,60 24,38');
      a.form(cup, '#F4674F', {
        w: LINE,
        core: 16,
        rim: 9,
        pattern: (a) => {
          for (const t of ['-34,190 -30,120 -6,44', '18,194 22,120 20,44', '72,172 58,110 34,48'])
            stroke(a, t, 24, YELLOW, 0.8, 0.2);
        },
        inside: (a) => {
          stroke(a, '-6,162 -10,110 4,60', THIN, INK, 0.5, 0);
          stroke(a, '44,158 46,110 30,60', THIN, INK, 0.5, 0);
        },
      });
      return;
    }
    const open = (text: string, colour: string, tip: [number, number]) =>
      a.form(shape(text), colour, {
        w: LINE,
        core: 12,
        rim: 8,
        pattern: (a) => {
          a.line([[14, 70], [(14 + tip[0]) / 2, (70 + tip[1]) / 2], tip], 30, YELLOW, 0.3, 0.9);
          moonTip(a, tip, 34);
        },
      });
    open('0,60 -20,150 -10,224! 34,160 34,70', shadeOf('#F4674F', 0.8), [-10, 222]);
    open('20,60 42,150 92,212! 108,146 50,60', shadeOf('#F4674F', 0.8), [92, 210]);
    a.fill(oval(22, 92, 44, 46), INK);
    a.fill(oval(22, 104, 14, 30, 20), YELLOW);
    open('2,50 -58,80 -100,158! -34,150 22,84 20,48', '#F4674F', [-98, 156]);
    open('20,48 40,96 96,122 150,116! 116,58 50,38', '#F4674F', [148, 114]);
    open('0,44 -10,92 24,122 60,86 46,44 20,34', '#F4674F', [24, 132]);
  },
};
