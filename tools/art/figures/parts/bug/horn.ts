// The horns of the bug class.
import { INK, oval } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { bands, LINE, moonTip, rod, small, solid, stroke, turned } from '../../part-kit.ts';
import { bee, tinyFace } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { CREAM, GLASS, GLOW, SHELL } from './materials.ts';

export const horn: PartBook['horn'] = {
  // Wasp Nest
  '06': (a, g) => {
    solid(a, rod('70,-10 104,70 96,170 40,206 -6,176', 20), '#9C6B40', { w: 16, core: 0, rim: 0 });
    solid(a, '-8,-8 -66,36 -88,104 -60,164 -6,180 50,162 74,102 52,36', '#EDE6F0', {
      moon: g && ['-40,196', 44],
      pattern: (a) =>
        bands(a, '-100,140 -8,124 90,140|-100,84 -8,64 90,84|-80,30 -8,14 70,30', 22, '#C9BCD2'),
    });
    for (const [x, y] of pts(g ? '-44,108 30,108 -8,48' : '-10,78')) {
      small(a, oval(x, y, g ? 25 : 30, g ? 25 : 30), '#FFCF40', { w: 9, core: 0 });
      tinyFace(a, { x, y, size: g ? 0.6 : 0.72 }, !g);
    }
    if (g) for (const x of [-124, 140]) bee(a, { x, y: 186, size: 0.8, mirror: x > 0 });
  },
  // Glow Jar
  '10': (a, g) => {
    const k = g ? 1.14 : 1;
    const jar = shape('-62,0 -70,50 -64,104 -40,130 44,130 66,104 72,50 62,0 0,-16', k);
    a.glow(0, 66 * k, g ? 150 : 108, GLOW, g ? 0.85 : 0.5);
    a.form(jar, GLASS, {
      w: LINE,
      core: 14,
      rim: 8,
      pattern: (a) => {
        a.glow(0, 50 * k, 90 * k, '#FFE46B', 1);
        const worms = g
          ? [
              [-34, 24, 0.8],
              [30, 20, 0.8],
              [2, 56, 0.84],
              [-32, 88, 0.74],
              [36, 92, 0.76],
            ]
          : [[0, 44, 1.24]];
        for (const [x, y, s] of worms) {
          for (const [dx, r] of [
            [22, 15],
            [6, 18],
            [-12, 17],
          ]) {
            a.fill(oval(x + dx * s, y + (dx === 6 ? 5 : 0), (r + 5) * s, (r + 5) * s), INK);
          }
          for (const [dx, r] of [
            [22, 15],
            [6, 18],
            [-12, 17],
          ])
            a.fill(oval(x + dx * s, y + (dx === 6 ? 5 : 0), r * s, r * s), dx === 22 ? '#FFF9C8' : '#B7D95A');
          a.fill(oval(x - 18 * s, y + 3, 4 * s, 5 * s), INK);
        }
      },
      inside: (a) => {
        a.fill(turned(shape('-8,-34 -12,0 -6,34 4,34 0,0 6,-34'), -50 * k, 70 * k, 1, 4), '#fff', 0.9);
      },
    });
    // a cloth is tied over the top
    a.form(
      shape('-62,122 -66,156 -24,176 30,176 70,154 64,122 78,104 40,112 0,102 -40,112 -78,102', k),
      SHELL,
      {
        w: LINE,
        core: 12,
        rim: 8,
        pattern: (a) => {
          for (const [x, y] of pts('-40,150 -10,164 24,150 48,158 4,138', k)) a.fill(oval(x, y, 8, 7), CREAM);
          if (g) moonTip(a, [-70, 196], 34);
        },
      },
    );
    stroke(a, `${-62 * k},${124 * k} 0,${116 * k} ${64 * k},${124 * k}`, 13, CREAM, 0.9, 0.9);
    if (g) {
      a.fill(oval(26, 186, 21, 13, -8, 4), INK);
      a.glow(26, 186, 26, '#FF9A3C', 0.9, 16);
    }
  },
};
