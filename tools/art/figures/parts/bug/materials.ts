// Bug parts: shell, feeler and thread, red and dark plum. Most of them were here first.
import { INK, oval, type Art } from '../../../kit/ink.ts';
import { small, strokes } from '../../part-kit.ts';
import { put } from '../../pen.ts';
import { tinyFace } from '../../trinkets.ts';

export const SHELL = '#DD4444';
export const PLUM = '#7E4A70';
export const DARK = '#4C3347';
export const CREAM = '#FFEBC4';
export const GLASS = '#D9EEF2';
export const YELLOW = '#FFD166';
export const GLOW = '#FFF3A0';

export function spider(a: Art, x: number, y: number, size: number) {
  put(a, { x, y, size }, (a) => {
    for (const mirror of [false, true])
      put(a, { mirror }, (a) =>
        strokes(a, '10,6 32,18 42,6|10,0 36,2 44,-14|10,-6 28,-14 32,-30', 8, INK, 1),
      );
    small(a, oval(0, 0, 25, 23), '#F0685A', { w: 9, core: 4 });
    tinyFace(a, { size: 0.56 });
  });
}
