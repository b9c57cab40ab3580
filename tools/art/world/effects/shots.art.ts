// What creatures throw: 22 high in the fight, flying right. Spit and seed are pale, for the game tints them.
import {
  blob,
  chunk,
  curve,
  fill,
  grow,
  join,
  light,
  minus,
  shade,
  shift,
  stroke,
  turn,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
import { effect, glowing, star } from './kit.ts';

const toy = (s: Shape, colour: string, edge = shade(colour, 3.6), k = 4): string =>
  fill(grow(s, k), edge) +
  fill(s, colour) +
  fill(minus(s, shift(s, -5, -7)), shade(colour, 1.1)) +
  fill(minus(grow(s, -2), shift(grow(s, -2), 3, 4)), light(colour, 0.9));

function fang(): string {
  const tooth = curve(pts('14 22, 36 12, 66 14, 104 38 0, 70 46, 44 62, 22 62, 10 44'), true, 1);
  const gum = minus([tooth], blob(76, 36, 50, 50, 0.02, 2));
  return (
    toy([tooth], '#fff3dc', '#6b3a2a') +
    fill(gum, '#f08a5a') +
    fill(minus(gum, shift(gum, -3, -5)), '#c9573c') +
    fill(blob(52, 24, 12, 4, 0, 1, 0.1), '#ffffff')
  );
}

function feather(): string {
  const vane = [
    '52 4, 60 31, 66 6',
    '30 22, 44 42, 42 16',
    '92 58, 78 38, 78 62',
    '62 72, 56 47, 46 70',
  ].reduce(
    (s: Shape, cut) => minus(s, [chunk(pts(cut), 0.5)]),
    [curve(pts('20 56 0, 24 34, 44 18, 76 9, 108 10, 120 15 0, 112 34, 88 49, 56 60, 34 63'), true, 1)],
  );
  const quill = stroke(pts('4 70, 34 52, 70 35, 104 20'), 5.5, 0.9, 0.2);
  const drawn =
    fill(grow(join(vane, quill), 4), '#8a3560') +
    fill(vane, '#ffe3ec') +
    fill(minus(vane, curve(pts('0 74 0, 34 53, 70 36, 122 14 0, 110 0, 40 0, 0 20'), true, 1)), '#f59cc0') +
    fill(quill, '#fffaf0') +
    fill(shift(quill, 1, 3), '#c95a8c', 0.8) +
    fill(quill, '#fffaf0');
  return `<g transform="translate(62 39) scale(0.92) rotate(21) translate(-62 -39)">${drawn}</g>`;
}

const bubble = (): string => {
  const ball = blob(39, 39, 33, 33, 0.01, 2);
  return (
    fill(grow(ball, 3.5), '#24599a') +
    fill(ball, '#7fd0f8', 0.82) +
    fill(minus(grow(ball, -2), shift(grow(ball, -2), -8, -9)), '#3f9fe0', 0.8) +
    fill(minus(grow(ball, -4), shift(grow(ball, -4), 5, 6)), '#e8fbff') +
    fill(blob(27, 25, 10, 5.5, 0, 1, -0.7), '#ffffff') +
    fill(blob(52, 54, 4.4, 4, 0, 1), '#e8fbff')
  );
};

const spit = (): string => {
  const glob = join(
    curve(pts('6 30 0, 34 20, 62 8, 88 14, 102 36, 90 60, 64 66, 40 56, 12 52 0, 30 42'), true, 1),
    blob(14, 66, 6, 5, 0, 1),
    blob(8, 12, 4.5, 4, 0, 1),
  );
  return (
    toy(glob, '#f6f4ea', '#6d6a74', 3.6) +
    fill(blob(76, 26, 13, 6, 0, 1, 0.5), '#ffffff') +
    fill(blob(70, 47, 6, 6, 0, 1), '#d9d6d8')
  );
};

const seed = (): string => {
  const hull = curve(pts('10 38, 26 16, 56 10, 84 22, 104 39 0, 84 56, 56 67, 26 62'), true, 1);
  return (
    toy([hull], '#f6f4ea', '#6d6a74') +
    ['28 26, 56 22, 88 36', '22 40, 54 39, 90 40', '28 54, 56 56, 86 45']
      .map((line) => fill(stroke(pts(line), 5, 0.1, 0.1), '#c2bdc2'))
      .join('') +
    fill(blob(46, 19, 10, 3.6, 0, 1, -0.1), '#ffffff')
  );
};

const acid = (): string =>
  glowing(
    [turn(star(40, 39, 9, 32, 22, 4), 12, 40, 39)],
    { halo: '#43256f', rim: '#6e35b0', body: '#c9e84a', core: '#f6ffb0' },
    4.2,
    1,
  ) +
  fill(blob(48, 48, 6, 5, 0, 1), '#86ad22') +
  fill(blob(33, 50, 4, 3.6, 0, 1), '#86ad22') +
  fill(blob(32, 28, 7, 4, 0, 1, -0.6), '#ffffff');

const shot = (name: string, width: number, draw: () => string) => ({
  ...effect('', name, [width, 78], draw, 64),
  file: `shots/${name}.png`,
});

export const products = [
  shot('fang', 112, fang),
  shot('feather', 124, feather),
  shot('bubble', 78, bubble),
  shot('spit', 110, spit),
  shot('seed', 112, seed),
  shot('acid', 80, acid),
];
