// Beast parts: fur in locks, horn with rings, brown and cream. They look dug up, shed and lived in.
import { oval, type Art } from '../../../kit/ink.ts';
import { paint, small } from '../../part-kit.ts';
import { put } from '../../pen.ts';

export const FUR = '#C0732F';
export const DARK = '#85492A';
export const CREAM = '#FFE0AC';
export const BONE = '#F3DFB4';
export const SKIN = '#F0A088';
export const TIN = '#B9C2CC';
export const BRASS = '#E8B64C';
export const RED = '#D2483F';
export const TOOTH = '#FFFDF2';

export function nose(a: Art, y: number, size = 1) {
  put(a, { y, size }, (a) =>
    small(a, '-24,10 0,16 24,10 16,-8 0,-15 -16,-8', '#5A3326', {
      w: 7,
      core: 0,
      inside: (a) => paint(a, oval(-8, 7, 8, 4), '#FFFFFF', 0.85),
    }),
  );
}
