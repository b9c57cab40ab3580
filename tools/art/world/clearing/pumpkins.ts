// Pumpkins, carved and whole.
import {
  blob,
  blur,
  chunk,
  clip,
  curve,
  fill,
  grow,
  join,
  minus,
  pts,
  ramp,
  shift,
  stroke,
  type Shape,
} from '../../kit/shapes.ts';
import { sprig } from '../ui.ts';

const rind = ramp('#7a2c38', '#bc4c2c', '#ec7c2c', '#fba640', '#ffd880');
const cutOut = (...holes: string[]): Shape => join(...holes.map((hole) => chunk(pts(hole), 2.5)));

const FACES = {
  grin: cutOut(
    '-62 -82, -40 -118, -18 -80',
    '18 -80, 40 -118, 62 -82',
    '-9 -62, 0 -78, 9 -62',
    '-70 -62, -40 -48, -38 -38, -22 -36, -20 -46, 20 -46, 48 -50, 70 -62, 54 -30, 32 -20, 30 -30, 14 -28, 14 -16, -24 -17, -54 -30',
  ),
  startled: join(blob(-36, -94, 17, 20, 0), blob(36, -96, 20, 23, 0), blob(2, -42, 17, 21, 0.04)),
};

/** 200 wide and 190 high, with its foot at the origin. */
export function pumpkin(face?: keyof typeof FACES): string {
  let s = '';
  for (const [x, rx, ry, lum] of pts(
    '62 38 60 0.36, -62 38 60 0.6, 36 40 69 0.48, -36 40 69 0.66, 0 36 72 0.62',
  )) {
    const lobe = blob(x, -72, rx, ry, 0.015, x);
    s +=
      fill(grow(lobe, 2), rind(0.12)) +
      fill(lobe, rind(lum)) +
      fill(minus(lobe, shift(lobe, -7, -14)), rind(lum - 0.22)) +
      fill(minus(grow(lobe, -5), shift(lobe, 4, 12)), rind(lum + 0.26));
  }
  const stalk = curve(pts('-18 -134 0, -10 -160, 4 -186 0, 26 -176 0, 12 -156, 16 -134 0, 0 -128'));
  s +=
    sprig(-8, -140, 56, 32, -164, '#6fa653') +
    fill(grow(stalk, 2.5), '#3a3324') +
    fill(stalk, '#6f7a3c') +
    fill(stroke(pts('-8 -138, -2 -160, 8 -178'), 6), '#a9b85c');
  if (!face) return s;
  const holes = FACES[face];
  return (
    s +
    blur(7, fill(grow(holes, 6), '#ffd060', 0.7)) +
    fill(grow(holes, 3.5), '#6a2428') +
    fill(holes, '#f7a028') +
    clip(holes, fill(shift(holes, 3, 5), '#fff2a8'))
  );
}
