// Round badges of 128 pixels, shown as small as 16: one thick pale sign on one strong colour.
import {
  UI,
  blob,
  chunk,
  clip,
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
  type Loop,
  type Shape,
  pts,
} from '../../kit/shapes.ts';
import { drop } from './kit.ts';

const s = 64;

export const signs = {
  chevrons: () =>
    join(...[34, 66].map((x) => stroke(pts(`${x} 36, ${x + 25} 64, ${x} 92`), 17, 0.75, 0.75, 0.5, false))),
  jaws: () =>
    join(
      chunk(pts('27 36, 101 36, 99 47, 89 63, 80 49, 72 49, 64 68, 56 49, 48 49, 39 63, 29 47'), 3),
      chunk(pts('33 93, 95 93, 94 84, 84 69, 76 83, 52 83, 44 69, 34 84'), 3),
    ),
  shield: () => [
    curve(pts('64 24 0, 80 34, 98 35 0, 97 66, 84 90, 64 104 0, 44 90, 31 66, 30 35 0, 48 34'), true, 1),
  ],
  heart: () => [
    curve(pts('64 100 0, 36 76, 28 52, 40 36, 54 37, 64 49 0, 74 37, 88 36, 100 52, 92 76'), true, 1),
  ],
  rise: () =>
    join(
      chunk(pts('64 24, 100 62, 80 62, 80 80, 48 80, 48 62, 28 62'), 5),
      chunk(pts('46 88, 82 88, 82 101, 46 101'), 4),
    ),
  rune: () =>
    join(
      minus(chunk(pts('64 22, 106 64, 64 106, 22 64'), 6), chunk(pts('64 41, 87 64, 64 87, 41 64'), 3)),
      blob(64, 64, 11, 11, 0, 1),
    ),
  flake: () =>
    join(
      ...[0, 60, 120].flatMap((deg) => [
        turn(stroke(pts('64 21, 64 64, 64 107'), 11, 0.9, 0.9), deg, s, s),
        ...[0, 180].map((side) =>
          turn(stroke(pts('49 30, 64 44, 79 30'), 9, 0.8, 0.8, 0.5, false), deg + side, s, s),
        ),
      ]),
    ),
  sprout: () =>
    join(
      stroke(pts('66 104, 62 82, 65 58'), 12, 0.9, 0.7),
      curve(pts('64 62 0, 54 38, 22 34 0, 30 58'), true, 1),
      curve(pts('64 56 0, 74 28, 108 24 0, 98 50'), true, 1),
      stroke(pts('40 106, 66 97, 90 106'), 9, 0.6, 0.6),
    ),
  drop: () =>
    minus(
      drop(s, 70, 37),
      join(
        blob(53, 71, 6.5, 8, 0, 1),
        blob(75, 71, 6.5, 8, 0, 1),
        chunk(pts('61 82, 67 82, 69 89, 59 89'), 1),
      ),
    ),
  claws: () =>
    join(
      ...[-25, 0, 25].map((x, i) =>
        stroke(
          [
            [x + 54, i === 1 ? 22 : 30],
            [x + 67, 62],
            [x + 72, i === 1 ? 106 : 98],
          ],
          16,
          0.12,
          0.06,
          0.4,
        ),
      ),
    ),
  snuffed: () =>
    minus(
      [
        curve(
          pts('58 16 0, 84 38, 88 54, 94 44 0, 102 70, 92 94, 64 106, 38 96, 26 74, 34 54, 44 60, 56 42'),
          true,
          1,
        ),
      ],
      join(stroke(pts('20 96, 108 36'), 10, 1, 1, 0.5, false)),
    ),
  bolt: () => [chunk(pts('74 20, 36 70, 60 70, 50 108, 94 54, 68 54'), 3)],
} satisfies Record<string, () => Shape>;

export type Sign = keyof typeof signs;

const rim: Loop = blob(s, s, 58, 58, 0.008, 2);

export function badge(colour: string, sign: Sign, extra = ''): string {
  const glyph = signs[sign]();
  const face = grow(rim, -5);
  const dark = shade(colour, 3);
  return (
    fill(shift(grow(rim, 3), 0.6, 1), UI.ink) +
    fill(rim, light(colour, 0.9)) +
    fill(minus(rim, shift(rim, -4, -6)), shade(colour, 1.6)) +
    fill(face, colour) +
    clip(
      face,
      fill(minus(face, shift(face, -9, -11)), shade(colour, 0.9)) + fill(shift(grow(glyph, 3.5), 2, 4), dark),
    ) +
    fill(grow(glyph, 3), dark) +
    fill(glyph, '#fffaf0') +
    fill(minus(glyph, shift(glyph, -3, -5)), '#ecd9dd') +
    extra
  );
}
