// The small lodgers and belongings that parts of several classes carry. Each has its middle at (0, 0) and looks left.
import { INK, oval, type Art } from '../kit/ink.ts';
import { arc, bands, dots, paint, small, strokes } from './part-kit.ts';
import { put, type Place } from './pen.ts';

/** A bead of an eye with its spark. */
export function bead(a: Art, x: number, y: number, r = 9) {
  a.fill(oval(x, y, r, r * 1.14), INK);
  a.fill(oval(x - r * 0.3, y + r * 0.4, r * 0.38, r * 0.38), '#FFFFFF');
}

/** The face of a lodger, about 60 wide. */
export function tinyFace(a: Art, place: Place, asleep = false) {
  put(a, place, (a) => {
    if (asleep) strokes(a, '-28,8 -19,1 -9,8|9,8 19,1 28,8', 7, INK, 1);
    else for (const x of [-18, 18]) bead(a, x, 6, 8);
    strokes(a, '-9,-9 0,-15 9,-9', 6, INK, 1);
  });
}

export function bee(a: Art, place: Place) {
  put(a, place, (a) => {
    small(a, oval(8, 24, 15, 11, 40), '#F1FAFF', { w: 6, core: 0 });
    small(a, oval(0, 0, 29, 22), '#FFCF40', {
      w: 8,
      core: 4,
      inside: (a) => bands(a, '2,24 5,0 2,-24|18,24 21,0 18,-24', 8, INK),
    });
    bead(a, -15, 3, 5);
  });
}

/** A round bird, about 110 long. */
export function birdie(a: Art, place: Place, colour: string, breast = '#FFF0D8') {
  put(a, place, (a) => {
    small(a, '-34,22! -64,10! -34,0!', '#F9B233', { core: 0 });
    small(a, '-40,4 -30,36 0,42 22,18 66,34! 50,-12 12,-34 -26,-26', colour, {
      w: 15,
      pattern: (a) => paint(a, oval(-22, -22, 34, 24), breast),
      inside: (a) => strokes(a, '2,4 16,-12 38,-2'),
    });
    bead(a, -17, 17, 7);
  });
}

export function fish(a: Art, place: Place, colour: string) {
  put(a, place, (a) => {
    small(a, '-44,0 -24,24 8,22 28,6! 52,26! 46,0 52,-24! 28,-6! 6,-22 -26,-22', colour);
    bead(a, -22, 4, 6);
  });
}

/** A flower of round petals, 100 across. */
export function flower(a: Art, place: Place, colour: string, heart = '#FFCF40') {
  put(a, place, (a) => {
    const petals = arc(5, 10, 298, 28).map(([x, y]) => oval(x, y, 21, 21));
    for (const petal of petals) a.ink(petal, 10);
    for (const petal of petals) small(a, petal, colour, { w: 0, core: 4 });
    dots(a, '0,0', 19, INK);
    dots(a, '0,0', 14, heart);
  });
}
