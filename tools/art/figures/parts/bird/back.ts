// The backs of the bird class.
import { curve, edge, INK, leaf, oval, type Art } from '../../../kit/ink.ts';
import { pts } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import { arc, bunch, dots, paint, puff, rod, small, solid, strokes } from '../../part-kit.ts';
import { onBack, put, type Place } from '../../pen.ts';
import { bead } from '../../trinkets.ts';
import type { PartBook } from '../book.ts';
import { BEAK, CREAM, DEEP, ROSE, WHITE } from './materials.ts';

export const back: PartBook['back'] = {
  // Short Wing
  '02': (a, g) => {
    const outline = g
      ? '-30,-40 -60,70 -20,180 70,250 190,290! 166,226 120,204! 206,196! 176,142 126,134! 186,106! 144,68 100,70! 136,30! 70,-10'
      : '-30,-40 -52,60 -16,140 50,184 130,196! 116,148 82,130! 140,114! 112,76 76,72! 110,40! 60,0';
    const wing = (colour: string) => (a: Art) =>
      solid(a, outline, colour, {
        moon: g && ['190,290 210,196 190,104', 40],
        inside: (a) => {
          strokes(a, g ? '120,204 60,170|126,134 60,116|100,70 50,62' : '82,130 40,112|76,72 40,66');
          small(a, puff(-22, 56, 46, g ? 96 : 70, 8), CREAM, { w: 0 });
        },
      });
    put(a, { x: -16, turn: g ? 52 : 38, size: 0.9 }, wing(DEEP));
    put(a, { x: 10, turn: 6 }, wing(ROSE));
  },
  // Starched Collar
  '04': (a, g) => {
    const ruff = (r: number, colour: string, moon: boolean) => {
      const tips = arc(8, -62, 66, r, 0, -50);
      solid(a, curve([[0, -70, 1], ...hollowRim(tips, -0.45)]), colour, {
        core: 0,
        moon: moon && [arc(8, -62, 66, r + 30, 0, -50), 34],
        inside: (a) =>
          tips.forEach((tip) =>
            a
              .line([[0, -50], tip], 22, '#E8C8DC', 0.1, 0.9, 1, 0.9)
              .line([[0, -50], tip], 7, INK, 0.1, 1, 0.7, 0.9),
          ),
      });
    };
    if (g) ruff(310, '#FFD8E4', true);
    ruff(g ? 200 : 226, '#FFFFFF', false);
    if (g) small(a, oval(4, 70, 24, 24), BEAK, { rim: 5 });
  },
  // Napkin Swan
  '06': (a, g) =>
    onBack(a, (a) => {
      if (g)
        bunch(
          a,
          pts('10,250 -60,240 -120,190').map((tip) => leaf([20, 20], [tip[0], tip[1]], 84, 14, 0.6)),
          WHITE,
          { moon: ['10,250 -60,240 -120,190', 50] },
        );
      solid(
        a,
        '-130,110! -60,70 20,50 70,60 84,104 56,160 76,212 128,218 152,184 130,156! 112,166! 134,100 136,20 80,-50 -40,-60 -110,10',
        WHITE,
        { core: 16 },
      );
      small(a, '-76,56! -10,52 60,24 50,-18 -20,-24 -40,0! -56,4 -56,26!', '#FFDDE6', { w: 9 });
      small(a, '146,196! 196,160! 136,162!', BEAK, { w: 13, core: 0 });
      if (g) bead(a, 116, 190, 10);
      else strokes(a, '102,194 114,186 128,194', 8, INK, 1);
    }),
  // Magpie Cape
  '08': (a, g) => {
    const spoon = (place: Place) =>
      put(a, place, (a) =>
        small(a, '-6,-56! -6,6 -22,30 -16,60 0,68 16,60 22,30 6,6 6,-56!', '#E4EAF2', { w: 9, core: 4 }),
      );
    const tips = pts(g ? '262,30 250,124 196,204 110,250' : '214,50 186,134 116,190');
    bunch(
      a,
      tips.map(([x, y]) => leaf([-70, -20], [x, y], 116, 26, 0.6)),
      g ? '#3A56A8' : '#434A72',
      (i) => ({ moon: g && [[tips[i]], 46], pattern: (a) => dots(a, '-70,-20', 176, WHITE) }),
    );
    spoon({ x: 30, y: 120, turn: 20, size: 1.2 });
    if (g) for (const turn of [-30, -74]) spoon({ x: 90 - turn * 0.5, y: 130 + turn, turn });
  },
  // Hand of Cards
  '10': (a, g) => {
    const turns = g ? [56, 34, 12, -10, -32, -54] : [32, 10, -12, -36];
    turns.forEach((turn, i) =>
      put(a, { y: -60, turn }, (a) =>
        put(a, { y: i === 2 ? 44 : 0 }, (a) =>
          solid(a, '-14,0! -50,130 -50,214 0,246 50,214 50,130 14,0!', WHITE, {
            w: 15,
            core: 8,
            moon: g && ['0,272', 32],
            inside: (a) =>
              paint(
                a,
                i % 2
                  ? '-12,214! -34,184! -12,154! 10,184!'
                  : '-12,156! -38,188 -26,208 -12,196! 2,208 14,188',
                i % 2 ? '#4A3A6A' : '#E8485E',
              ),
          }),
        ),
      ),
    );
  },
  // Feather Duster
  '12': (a, g) => {
    solid(a, rod('0,-60 6,130', 30, 1), '#C98F55', { core: 7 });
    const r = g ? 130 : 100;
    const ring = arc(9, -150, 150, r * 0.8, 8, 170);
    solid(a, curve(edge(ring, g ? 11 : 9, r * 0.36, { kind: 'lock', seed: 5, lean: 0.2 })), '#F9A0C0', {
      core: 18,
      moon: g && ['-70,290 20,320 100,270', 44],
      inside: (a) => strokes(a, '0,110 -40,160 -50,200|8,110 8,170 16,220|16,110 54,150 66,184', 10, DEEP),
    });
    small(a, rod('-18,92 32,90', 26, 1), BEAK);
  },
};
