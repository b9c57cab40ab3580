// The bomb, 128 by 128 a picture: four with a burning fuse, four about to blow, four that burst. It watches its fuse.
import {
  UI,
  blob,
  chunk,
  clip,
  fill,
  grow,
  join,
  minus,
  shift,
  stroke,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
import { effect, glowing, polar, star, toneSets, type Tones } from './kit.ts';

const X = 62;
const Y = 79;

function bomb(frame: number): string {
  const late = frame >= 4;
  const k = late ? 1 + (frame % 4 === 2 ? 0.09 : 0.02) : 1;
  const r = 36 * k;
  const ball = blob(X, Y, r, r * 0.97, 0.012, 2);
  const skin = late ? (frame === 6 ? '#ff7a4a' : '#c4434a') : '#565a7e';
  const dark = late ? '#7e2340' : '#34355a';
  const neck = chunk(pts('66 38, 88 46, 82 62, 58 52'), 4);
  const wick = stroke(late ? pts('79 46, 85 36, 90 33') : pts('79 46, 82 32, 94 29, 99 23'), 6.5, 0.9, 0.8);
  const tip = late ? [91, 31] : [100, 21];
  const spark = glowing(
    [star(tip[0], tip[1], 7, [14, 17, 13, 16][frame % 4] + (late ? 4 : 0), 6, frame + 2)],
    toneSets.fire,
    2.4,
    0.9,
  );
  const eyes = [X - 12, X + 13]
    .map((x) => {
      const eye = blob(x, Y - 2, late ? 10 : 9, late ? 11.5 : 9.5, 0.02, 2);
      const look = late ? [x, Y - 2, 3.4] : [x + 3.4, Y - 5.6, 4.4];
      const lid = late
        ? ''
        : clip(
            eye,
            fill(
              chunk(
                [
                  [x - 14, Y - 16],
                  [x + 14, Y - 16],
                  [x + 14, Y - 5],
                  [x - 14, Y - 7],
                ],
                1,
              ),
              dark,
            ),
          );
      return (
        fill(grow(eye, 2), UI.ink) +
        fill(eye, '#fffaf0') +
        fill(blob(look[0], look[1], look[2], look[2], 0, 1), UI.ink) +
        lid
      );
    })
    .join('');
  const mouth = late
    ? fill(blob(X + 1, Y + 20, 6, 6.5, 0.03, 2), UI.ink)
    : fill(stroke(pts(`${X - 8} ${Y + 17}, ${X + 2} ${Y + 18}, ${X + 11} ${Y + 14}`), 4, 0.5, 0.5), UI.ink);
  return (
    fill(grow(join(ball, neck, wick), 3.4), UI.ink) +
    fill(wick, '#e8cf9a') +
    fill(neck, skin) +
    fill(minus(neck, shift(neck, -4, -5)), dark) +
    fill(grow(ball, 1.6), UI.ink) +
    fill(ball, skin) +
    fill(minus(ball, shift(ball, -8, -10)), dark) +
    fill(minus(grow(ball, -3), shift(grow(ball, -3), 3, 4)), late ? '#ffc08a' : '#9aa0c8') +
    eyes +
    mouth +
    spark
  );
}

const smoke: Tones = { halo: '#3b2a40', rim: '#5d4a60', body: '#a08a98', core: '#d8c8c8' };

function burst(frame: number): string {
  const c = 64;
  const cloud = (n: number, far: number, r: number, gap: number): Shape =>
    minus(
      join(
        ...Array.from({ length: n }, (_, i) =>
          blob(
            ...polar(c, c, 0.3 + (i / n) * 6.283, far * (i % 2 ? 1 : 0.88)),
            r * (i % 3 ? 0.82 : 1.1),
            r * (i % 3 ? 0.86 : 1),
            0.08,
            i + 2,
          ),
        ),
      ),
      blob(c + 3, c + 2, gap, gap * 0.9, 0.14, 3),
    );
  if (frame === 0)
    return (
      glowing([star(c, c, 11, 58, 30, 5)], toneSets.fire, 3.4, 1.5) +
      fill(blob(c, c, 21, 20, 0.08, 3), '#ffffff')
    );
  if (frame === 1) {
    const fire = join(
      ...Array.from({ length: 9 }, (_, i) => blob(...polar(c, c, (i / 9) * 6.283, 33), 17, 16, 0.08, i + 1)),
      blob(c, c, 36, 36, 0.05, 2),
    );
    return (
      glowing([star(c, c, 13, 61, 36, 8)], toneSets.gold, 2.5, 0) + glowing([fire], toneSets.fire, 3, 2.2)
    );
  }
  if (frame === 2)
    return (
      glowing([cloud(9, 40, 17, 27)], smoke, 2.6, 1.6) +
      glowing([cloud(7, 26, 11, 22)], toneSets.fire, 2, 0.7)
    );
  return glowing(
    [minus(cloud(7, 46, 10.5, 39), stroke(pts('10 30, 64 64, 116 104'), 18, 1, 1))],
    smoke,
    2,
    0.9,
  );
}

const cell = (frame: number): string =>
  `<svg x="${(frame % 4) * 128}" y="${Math.floor(frame / 4) * 128}" width="128" height="128" viewBox="0 0 128 128">${frame < 8 ? bomb(frame) : burst(frame - 8)}</svg>`;

export const products = [
  effect(
    '',
    'bomb_sheet',
    [512, 384],
    () => Array.from({ length: 12 }, (_, frame) => cell(frame)).join(''),
    128,
  ),
];
