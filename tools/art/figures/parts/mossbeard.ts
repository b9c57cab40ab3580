// Shaman Mossbeard's face, which is the mystic form of the plant's first eyes and mouth: brows like eaves, and the beard.
import { oval, type Art } from '../../kit/ink.ts';
import { isOpen, type EyeStyle } from '../eyes.ts';
import { laugh } from '../mouths.ts';
import { dots, small, strokes } from '../part-kit.ts';
import { put } from '../pen.ts';
import { flower } from '../trinkets.ts';

const MOSS = '#9CCB62';
const FROSTED = '#DDF0B4';

export const mossbeard = {
  eyes: (grown: boolean): EyeStyle => ({
    iris: '#58D6B0',
    glow: true,
    rx: 36,
    ry: 40,
    brow: false,
    over: (a, e) =>
      put(
        a,
        {
          x: e.x,
          y: isOpen(e) ? 44 : 36,
          mirror: e.side < 0,
          size: grown ? 1.2 : 1.05,
          turn: e.mood === 'eyes-angry' ? e.side * 22 : 0,
        },
        (a) =>
          small(
            a,
            '-52,8 -38,38 4,44 48,26 74,-12 78,-48! 52,-22! 40,-28! 26,-4! 10,-12! -6,2! -30,-6',
            FROSTED,
            { w: 11, core: 9 },
          ),
      ),
  }),
  mouth(a: Art, grown: boolean) {
    put(a, { size: grown ? 1.14 : 1 }, (a) => {
      small(
        a,
        '-136,26! -158,-22 -134,-66! -132,-104 -90,-124! -70,-156 -36,-160! -24,-186 -46,-208! 14,-194 44,-158! 84,-146 98,-116! 138,-92 138,-58! 160,-16 140,32! 80,-2 0,10 -80,-4',
        MOSS,
        {
          w: 16,
          core: 18,
          rim: 7,
          inside: (a) => {
            strokes(
              a,
              '-96,-56 -88,-92 -70,-112|-22,-92 -16,-124 -2,-150|50,-80 54,-106 44,-132|104,-40 110,-64 100,-90',
              10,
              '#4E8A45',
              1,
            );
            dots(a, '-112,-34 22,-104 -50,-116', 7, '#F6FFB0');
          },
        },
      );
      laugh(a, 30, 42, -22);
      for (const mirror of [false, true])
        put(a, { mirror }, (a) =>
          small(a, '0,22! 44,22 84,-6 112,-4! 92,-36 44,-36 0,-10!', FROSTED, { w: 10 }),
        );
      small(a, oval(0, 28, 29, 23), '#F2AE9A', { w: 10, rim: 5 });
      if (grown) flower(a, { x: 84, y: -92, size: 0.6 }, '#DFF4FF');
    });
  },
};
