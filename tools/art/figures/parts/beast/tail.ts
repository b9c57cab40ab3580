// The tails of the beast class.
import { INK, oval, plume } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { bands, bunch, dots, paint, rod, small, solid, strokes } from '../../part-kit.ts';
import { fromRump, put, type Place } from '../../pen.ts';
import { bee } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { BRASS, DARK, FUR, nose, RED } from './materials.ts';

export const tail: PartBook['tail'] = {
  // Fox Brush
  '02': (a, g) =>
    fromRump(a, (a) =>
      solid(
        a,
        `-40,10 20,20 50,70 62,130! 76,116! 110,176 170,206 ${g ? '190,290! 250,220 262,170! 280,180!' : '216,232! 226,170 224,140! 242,140!'} 226,60 196,20! 212,8! 130,-36 40,-34 -40,-22`,
        '#E8862E',
        {
          core: 18,
          moon: g && ['204,280', 60],
          pattern: (a) => {
            paint(
              a,
              '100,190! 132,140! 152,160! 172,112! 190,134! 222,88! 300,100! 300,320! 100,320!',
              '#FFF4DC',
            );
            if (g) bands(a, '50,96 110,60 170,-30', 30, '#FFF4DC');
          },
        },
      ),
    ),
  // Bell Pull
  '04': (a, g) =>
    fromRump(a, (a) => {
      const end = g ? 250 : 196;
      solid(a, rod(`-40,0 30,20 70,100 ${end - 60},140 ${end - 8},110 ${end},60`, 26, 1), '#E8C08C', {
        w: 18,
        core: 6,
        rim: 0,
      });
      for (const [x, y] of pts(g ? '58,74 160,138' : '62,82'))
        small(a, oval(x, y, 32, 28, 50), '#E8C08C', {
          w: 16,
          inside: (a) => a.line(pts('-26,-14 0,4 20,26', 1, x, y), 8, INK, 0.6, 0.6),
        });
      put(a, { x: end, y: 60 }, (a) => {
        solid(a, '-18,0 -40,-50 -48,-100! -22,-86! 0,-110! 22,-86! 48,-100! 40,-50 18,0', DARK, {
          moon: g && ['0,-130', 50],
        });
        small(a, oval(0, -4, 26, 16), BRASS);
      });
    }),
  // Mud Paddle
  '06': (a, g) =>
    fromRump(a, (a) =>
      put(a, { turn: -56 }, (a) => {
        solid(
          a,
          g
            ? '-24,-40 -30,50 -98,110 -104,210 0,264 104,210 98,110 30,50 24,-40'
            : '-24,-40 -26,50 -66,110 -66,190 0,232 66,190 66,110 26,50 24,-40',
          '#B98258',
          {
            moon: g && ['0,300', 70],
            inside: (a) => {
              strokes(
                a,
                '-90,100 60,230|-50,70 100,200|-90,160 10,250|90,100 -60,230|50,70 -100,200|90,160 -10,250',
                7,
                DARK,
              );
              if (g) nose(a, 156, 1.5);
            },
          },
        );
      }),
    ),
  // Fly Whisk
  '08': (a, g) =>
    fromRump(a, (a) => {
      solid(a, rod('-40,0 50,-10 120,10 150,70', 30), FUR, { core: 6, rim: 5 });
      if (g) {
        solid(a, '160,170! 122,206 126,256 150,240! 176,290! 200,244! 226,254 216,200', DARK, {
          moon: ['174,280', 50],
        });
        bunch(a, [oval(152, 84, 34, 28, 30), oval(160, 122, 36, 28, -30), oval(162, 158, 32, 26, 30)], FUR);
        small(a, oval(166, 186, 30, 13, -8), RED);
      } else
        solid(a, '146,50 112,86 116,140! 136,126! 160,186! 182,134! 204,142! 194,84', DARK, {
          inside: (a) => strokes(a, '136,126 140,90|182,134 170,92'),
        });
      bee(a, { x: g ? 236 : 232, y: g ? 130 : 62, size: 0.7 });
    }),
  // Downwind Plume
  '10': (a, g) =>
    fromRump(a, (a) => {
      const spine = pts(
        g ? '-30,0 80,10 160,90 170,200 110,280 40,270' : '-30,0 70,6 130,80 136,170 186,216',
      );
      solid(a, plume(spine, 128, 4, 18, { a: 0.3, b: 0.3, belly: 0.62 }), '#5E4E62', {
        moon: g && ['40,270', 56],
        pattern: (a) => {
          a.line(spine, g ? 88 : 44, '#FFF4DC', 0.2, 0.4, 1, 0.6);
          if (g) a.line(spine, 52, '#5E4E62', 0.2, 0.4, 1, 0.6).line(spine, 20, '#FFF4DC', 0.2, 0.4, 1, 0.6);
        },
      });
    }),
  // Corkscrew
  '12': (a, g) =>
    fromRump(a, (a) => {
      const pink = '#FBA9A8';
      const loop = (place: Place) =>
        put(a, place, (a) => {
          solid(a, rod('-70,-4 -10,-4 50,28 66,84 26,116', 30, 1), pink, { w: 17, core: 6, rim: 0 });
          solid(a, rod('26,116 -14,92 -6,36 50,6 104,24', 30, 1), pink, {
            w: 17,
            core: 6,
            rim: 0,
            fade: (_, v) => (108 - v) / 14,
          });
        });
      loop({ x: 52, y: 6, turn: 14 });
      if (g) loop({ x: 190, y: 96, turn: 50, size: 0.8 });
      put(a, g ? { x: 226, y: 168, turn: -14 } : { x: 140, y: 50, turn: -44 }, (a) => {
        if (g)
          solid(a, '-26,30! -28,70 -50,110! -18,100! 0,126! 18,100! 50,110! 28,70 26,30!', '#6FC28C', {
            w: 16,
            moon: ['0,130', 34],
          });
        solid(a, '-22,-6! -28,50! 28,50! 22,-6!', '#DDAA6A', {
          w: 16,
          core: 7,
          inside: (a) => dots(a, '-10,32 10,16', 4, DARK),
        });
      });
    }),
};
