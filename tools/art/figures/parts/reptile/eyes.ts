// The eyes of the reptile class.
import { oval } from '../../../kit/ink.ts';
import { brow, closed, isOpen, open } from '../../eyes.ts';
import { arc, dots, small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import type { PartBook } from '../book.ts';
import { LIME, VIOLET } from './materials.ts';

/**
 * Describes the reptile eyes, one function of g per two-digit key. Each returns settings such as
 * iris, radii and brow, and some add a custom or over callback that draws with the eye's own
 * values e. Such callbacks mirror extra strokes by e.side, so one set of numbers serves both eyes.
 */
export const eyes: PartBook['eyes'] = {
  // Slow Blink
  '02': (g) => ({ iris: '#B5DC3A', glow: g, pupil: 'slit', rx: 44, ry: 52, lid: g ? 0 : 0.14, brow: VIOLET }),
  // Noon Squint
  '04': (g) => ({
    iris: '#FFCB3A',
    rx: 45,
    ry: 46,
    brow: VIOLET,
    custom: (a, e) => {
      // With g the eye on the positive side opens fully while the other keeps the 0.44 lid. The
      // spread makes a copy, so e itself stays unchanged.
      if (isOpen(e))
        open(a, { iris: '#FFCB3A', glow: g, lid: g && e.side > 0 ? 0 : 0.44 }, { ...e, ry: e.ry - 2 });
      else closed(a, e);
      put(a, { x: e.x, mirror: e.side < 0 }, (a) => strokes(a, '58,6 74,14|58,-8 76,-10', 7));
    },
  }),
  // Tortoise Wrinkle
  '08': (g) => ({
    iris: '#6A8A4A',
    pupil: 'seed',
    glow: g,
    rx: 35,
    ry: 39,
    brow: false,
    over: (a, e) => {
      // The setting brow is false, and this call draws a brow with its own numbers instead.
      brow(a, e, 28, '#B8AFC4', 0, 20);
      put(a, { x: e.x, mirror: e.side < 0 }, (a) =>
        strokes(
          a,
          `-16,-52 12,-54 38,-40|48,-14 62,-22|50,2 68,2${g ? '|48,18 64,26|0,-66 22,-66 42,-56' : ''}`,
          7,
          '#B98A6A',
          1,
        ),
      );
    },
  }),
  // Roving Eye
  '10': (g) => ({
    iris: '#F5A62E',
    brow: false,
    rx: 52,
    ry: 54,
    custom: (a, e) => {
      // With g both eyes shift the same way, by -12,-8. Otherwise they part: side 1 gives 10,-8
      // and side -1 gives -10,10.
      const dx = g ? -12 : e.side * 10,
        dy = g || e.side > 0 ? -8 : 10;
      small(a, oval(e.x, 0, e.rx + 2, e.ry + 2), LIME, {
        w: 8,
        rim: 5,
        inside: (a) => dots(a, arc(5, -60, 80, 44, e.x), 5, '#7FAE3A'),
      });
      put(a, { x: e.x + dx, y: dy }, (a) => {
        // put has already moved the origin to the eye, so x is reset to 0; keeping e.x would count
        // it twice.
        const eye = { ...e, x: 0, rx: 31, ry: 33 };
        if (isOpen(e)) open(a, { iris: '#F5A62E', glow: g }, eye);
        else closed(a, eye);
      });
    },
  }),
};
