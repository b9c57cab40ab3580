// The ears of the bird class.
import { curve, INK, leaf, oval, type Art } from '../../../kit/ink.ts';
import { pts, shape } from '../../../kit/points.ts';
import { hollowRim } from '../../hollow.ts';
import {
  arc,
  bands,
  bunch,
  dots,
  limb,
  LINE,
  moonTip,
  paint,
  puff,
  small,
  solid,
  strokes,
  turned,
} from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { BEAK, CREAM, DEEP, ROSE, WHITE } from './materials.ts';

/** A peacock's feather; its eye may be shut. */
function peacock(a: Art, tx: number, ty: number, k: number, shut: boolean, moon: boolean) {
  limb(a, `0,-16 ${tx * 0.24},${ty * 0.34} ${tx * 0.7},${ty * 0.72}`, 22, '#5FA65A', { a: 1, b: 0.8 });
  const p = turned(shape('-10,-74 -48,-30 -56,20 -32,62 4,84! 40,58 56,14 44,-36'), tx, ty, k, -tx * 0.22);
  a.form(p, '#3FA38C', {
    w: LINE,
    core: 12,
    rim: 9,
    pattern: moon ? (a) => moonTip(a, [tx, ty + 84 * k], 30) : undefined,
    inside: (a) => {
      a.fill(oval(tx, ty + 2, 36 * k, 42 * k), '#F2C14B');
      a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#2E63B8');
      if (shut) {
        a.fill(oval(tx, ty - 2, 27 * k, 32 * k), '#6FB7A4');
        a.line(
          [
            [tx - 25 * k, ty + 4],
            [tx, ty - 12 * k],
            [tx + 25 * k, ty + 4],
          ],
          11,
          INK,
          0.6,
          0.6,
        );
      } else {
        a.fill(oval(tx - 2, ty - 4, 15 * k, 18 * k), '#1D1430');
        a.fill(oval(tx - 8 * k, ty + 8 * k, 7 * k, 7 * k), '#fff');
      }
    },
  });
}

export const ears: PartBook['ears'] = {
  // Feather Tuft
  '02': (a, g) => {
    const tips = pts(g ? '-66,120 90,96 -24,172 62,158 22,200' : '-34,104 50,100 10,140');
    bunch(
      a,
      tips.map((tip) => leaf([0, -16], [tip[0], tip[1]], 56, -8, 0.55)),
      ROSE,
      (i) => ({ moon: g && [[tips[i]], 32], pattern: (a) => dots(a, '0,-20', 66, CREAM) }),
    );
  },
  // House Martin
  '04': (a, g) =>
    solid(
      a,
      g
        ? '-34,-10 -56,80 -20,170 70,240! 58,184! 124,196! 90,140! 146,126! 94,86! 118,56! 60,30 34,-12'
        : '-34,-10 -46,66 0,136 100,184! 66,124! 116,116! 66,70! 84,46! 44,20 30,-12',
      '#4A5A9A',
      {
        moon: g && ['70,244 128,198 150,126', 28],
        inside: (a) => small(a, '-10,-30 -12,50 30,100! 32,68! 58,66! 44,38! 70,10 60,-30', WHITE, { w: 0 }),
      },
    ),
  // Clerk's Quill
  '06': (a, g, far) => {
    const quill = (turn: number) =>
      put(a, { turn }, (a) =>
        solid(
          a,
          '-8,-16! -8,40! -38,80 -34,150 26,214! 44,150 42,124! 22,112! 42,104! 32,66 8,40! 8,-16!',
          WHITE,
          {
            w: 18,
            core: 8,
            moon: g && ['26,214', 46],
            pattern: (a) => dots(a, '0,0', 40, '#3A5FA8'),
            inside: (a) => strokes(a, '0,40 0,110 16,176', 7),
          },
        ),
      );
    if (g) for (const turn of [32, -34]) quill(turn);
    quill(0);
    if (!far) paint(a, oval(-14, 92, g ? 22 : 12, g ? 17 : 10, 30, 5), '#3A5FA8');
  },
  // Gossip Fan
  '08': (a, g) => {
    const tips = arc(g ? 8 : 5, g ? -70 : -30, g ? 84 : 48, 140, 0, 10);
    solid(a, curve([[0, -16, 1], ...hollowRim(tips, -0.4)]), ROSE, {
      core: 0,
      inside: (a) => {
        a.line(tips, 44, g ? '#C9EEFF' : CREAM, 1, 1);
        for (const tip of tips) a.line([[0, 0], tip], 7, DEEP, 1, 1);
      },
    });
    small(a, oval(0, 6, 15, 15), BEAK, { w: 9 });
  },
  // Burst Pillow
  '10': (a, g) => {
    solid(a, g ? puff(24, 140, 70, 56, 8) : puff(26, 124, 46, 36, 7), '#FFFFFF', {
      moon: g && ['24,220', 46],
    });
    solid(
      a,
      '-64,-18! -52,50 -70,122! -20,106 6,114! 18,90! 40,96! 44,68! 62,62! 56,26 68,-18! 0,-4',
      '#A8C8F0',
      { w: 18, pattern: (a) => bands(a, '-28,-20 -28,130|16,-20 16,130', 14, WHITE) },
    );
    if (g) small(a, leaf([100, 200], [146, 236], 26, 6), '#FFFFFF', { core: 0 });
  },
  // Peacock Eye
  '12': (a, g) => {
    if (g) {
      peacock(a, -62, 136, 0.84, false, true);
      peacock(a, 92, 128, 0.84, true, true);
      peacock(a, 18, 206, 0.96, false, true);
    } else peacock(a, 20, 142, 0.96, false, false);
  },
};
