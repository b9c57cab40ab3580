// The brass hinges that hold the last wolf together.
import { INK, oval } from '../../kit/ink.ts';
import { pts, shape } from '../../kit/points.ts';
import type { Part } from '../../skeleton/figure.ts';
import { draw, placed } from './kit.ts';

const BRASS = '#F5BE3E';

/** Two leaves, four screws and the knuckle between them; it lies across a limb that runs up and down. */
const HINGE = draw((a) => {
  a.form(shape('-40,0! -34,62! 34,62! 40,0! 34,-62! -34,-62!'), BRASS, { w: 13, core: 9, rim: 7 });
  for (const [x, y] of pts('-15,40 15,40 -15,-40 15,-40')) a.fill(oval(x, y, 7, 7), INK);
  a.form(shape('-52,14! 52,14! 66,0! 52,-14! -52,-14! -66,0!'), '#FFE08A', {
    w: 9,
    core: 7,
    rim: 0,
    inside: (a) => {
      for (const x of [-18, 18]) a.line(pts('0,18 0,-18', 1, x), 7, INK, 1, 1);
    },
  });
});

export const hinge = (bone: string, [x, y]: readonly number[], size: number, turn = 0): Part => ({
  slot: `hinge-${bone}`,
  bone,
  art: placed(HINGE, x, y, size, turn),
});
