// The square's woodwork: signs, medals, the profile's plate and the play bar. Cream letters stand on all of it,
// so every face is a dark wood. Signs are stretched whole, so nothing on them is round.
import {
  Rand,
  UI,
  blob,
  cel,
  chunk,
  clip,
  contour,
  fill,
  grow,
  join,
  light,
  minus,
  pts,
  shade,
  sheet,
  shift,
  stroke,
  type Loop,
  type Shape,
} from '../../kit/shapes.ts';
import { bloom, nail, sprig } from '../ui.ts';

const oak = '#c48a55',
  walnut = '#82533a',
  hemp = '#e2c184';

const box = (left: number, top: number, right: number, bottom: number, r: number): Loop =>
  chunk(pts(`${left} ${top}, ${right} ${top}, ${right} ${bottom}, ${left} ${bottom}`), r);
const disc = (x: number, y: number, r: number): Loop => blob(x, y, r, r, 0.004);
const inkAround = (shape: Shape | Loop, width: number) => fill(contour(shape, width), UI.ink);

/**
 * Fills the bounding box with rows of short dashes, then cuts them to the outline. Rows begin 12
 * below the top and lie 9 to 17 apart: on a face that starts at y 20 the first is at 32, the next
 * between 41 and 49. An extra draw from `r` anywhere changes the dashes after it.
 */
function grain(shape: Shape | Loop, colour: string, seed: number): string {
  const points = join(shape).flat(),
    [xs, ys] = [points.map(([x]) => x), points.map(([, y]) => y)],
    [left, right] = [Math.min(...xs), Math.max(...xs)],
    r = new Rand(seed);
  let lines = '';
  for (let y = Math.min(...ys) + 12; y < Math.max(...ys); y += r.range(9, 17))
    for (let x = left - r.range(0, 80); x < right; x += r.range(150, 260)) {
      // Starts lie 150 to 260 apart and a dash is 90 to 200 long, so neighbours may overlap. Each
      // of the three points gets its own vertical offset, which bends the dash a little.
      const long = r.range(90, 200),
        way = [0, 0.5, 1].map((t) => [x + long * t, y + r.bell() * 3]);
      lines += fill(stroke(way, r.range(2.5, 4.5)), r.chance(0.6) ? shade(colour) : light(colour, 0.35), 0.7);
    }
  // Dashes start up to 80 left of the shape and may run past its right side, so the clip is what
  // keeps the grain on the wood.
  return clip(shape, lines);
}

const wood = (shape: Shape | Loop, colour: string, ink: number, seed = 1) =>
  inkAround(shape, ink) +
  cel(shape, colour, { shadeBy: [5, 9], lightBy: [3, 5] }) +
  grain(shape, colour, seed);

/** A sunken field, with the shadow of its upper and left edge in it. */
const sunk = (shape: Shape | Loop, colour: string, ink = 3.5) =>
  fill(grow(shape, ink), UI.ink) +
  fill(shape, colour) +
  grain(shape, colour, 7) +
  fill(minus(shape, shift(shape, 5, 8)), shade(colour, 1.6));

/**
 * The bloom comes last, over the point where the three sprigs meet. A `towards` of -1 turns the
 * horizontal scale negative and leaves the vertical one alone: leaves(1160, 166, 0.95, -1) gets
 * scale(-0.95 0.95), mirrored but still upright.
 */
const leaves = (x: number, y: number, k: number, towards = 1) =>
  `<g transform="translate(${x} ${y}) scale(${k * towards} ${k})">${
    sprig(0, 0, 44, 24, -14, '#8fcb62') +
    sprig(0, 0, 40, 22, -158, '#63ad57') +
    sprig(0, 0, 36, 22, 84, '#7cc05a') +
    bloom(0, 0, 13)
  }</g>`;

export const signWidth = 520;

/** An oak rim round a painted field; `behind` and `before` are what it hangs on and what grows on it. */
const sign = (height: number, outline: string, field: string, behind = '', before = '') => {
  const shape = chunk(pts(outline), 14);
  // The field sits 14 inside the rim, but its ink spreads 3.5 outwards again, so 10.5 of oak stays
  // in sight.
  return sheet(signWidth, height, behind + wood(shape, oak, 7) + sunk(grow(shape, -14), field) + before);
};
const post = (x: number, top: number, bottom: number) =>
  wood(
    chunk(
      pts(
        `${x - 17} ${top + 12}, ${x} ${top}, ${x + 17} ${top + 12}, ${x + 15} ${bottom}, ${x - 15} ${bottom}`,
      ),
      6,
    ),
    '#a36a41',
    6,
  );
const rope = (points: string) => {
  const shape = stroke(pts(points), 9, 1, 1);
  return inkAround(shape, 4) + fill(shape, hemp);
};

/**
 * The caller hands each draw function the height that stands beside it. That number sizes the
 * sheet and nothing else: outlines, posts and leaves have fixed coordinates and do not follow it.
 */
export const SIGNS: Record<string, [height: number, draw: (height: number) => string]> = {
  sign_leafy: [
    176,
    (h) => sign(h, '12 44, 506 38, 498 96, 508 153, 14 149', '#4a4f86', '', leaves(456, 38, 1.15)),
  ],
  sign_mid: [164, (h) => sign(h, '12 26, 508 30, 504 143, 16 140', walnut)],
  sign_posts: [
    204,
    (h) => sign(h, '12 26, 508 24, 496 92, 508 160, 12 158', '#3f7048', post(96, 6, 194) + post(440, 6, 194)),
  ],
  sign_small: [140, (h) => sign(h, '12 25, 446 23, 510 73 8, 446 122, 12 120', '#8e4a3c')],
  sign_arch: [
    208,
    (h) =>
      sign(
        h,
        '12 62, 150 56 40, 260 16 90, 370 56 40, 508 62, 504 191, 16 189',
        '#3a6284',
        '',
        leaves(260, 30, 1.1),
      ),
  ],
  sign_long: [
    188,
    (h) =>
      sign(h, '10 51, 510 49, 510 171, 10 169', '#55506a', rope('130 60, 260 12, 390 60'), nail(260, 15, 9)),
  ],
  panel_wide: [
    188,
    (h) => sign(h, '12 36 24, 508 34 24, 508 170 24, 12 168 24', walnut, '', leaves(462, 36, 1.1)),
  ],
  sign_arrow: [220, (h) => sign(h, '12 42, 430 40, 510 121 8, 430 202, 12 200', walnut)],
};

export const medalSize = [164, 196] as const;

/** A ring round a painted dish, over a ribbon for the label if it has one. */
export function medal(rim: string, dish: string, ribbon?: string): string {
  // The ring takes up y 7.5 to 125.5 and the ribbon's band lies below it. A medal without a ribbon
  // keeps the same sheet, with that space left empty.
  const [x, y] = [82, 66.5],
    ring = disc(x, y, 59),
    inside = disc(x, y, 47);
  let s = '';
  // The straps are painted first, so that the ring hides their upper ends and the band, whose top
  // edge is near y 137, hides the lower ends at 142.
  if (ribbon)
    for (const side of [-1, 1]) {
      const strap = stroke(pts(`${x + side * 30} 104, ${x + side * 38} 142`), 18, 1, 1);
      s += inkAround(strap, 4) + fill(strap, shade(ribbon, 1.5));
    }
  s += inkAround(ring, 5) + cel(ring, rim, { shadeBy: [4, 6], lightBy: [3, 4] });
  s +=
    fill(grow(inside, 3), UI.ink) +
    fill(inside, dish) +
    fill(minus(inside, shift(inside, 5, 8)), shade(dish, 1.2));
  if (ribbon) {
    const band = chunk(pts('5 137, 82 139 40, 159 137, 152 156 2, 159 175, 82 177 40, 5 175, 12 156 2'), 5);
    s +=
      inkAround(band, 4.4) +
      cel(band, ribbon, { shadeBy: [2, 5], lightBy: [1, 3], lightTone: light(ribbon, 0.5) });
  }
  return sheet(...medalSize, s);
}

/** 440 x 126: the portrait's ring at (77, 63), the name from x 145, a tab at (380, 90). */
export function profilePlate(): string {
  // The ring overhangs the board's left end and reaches from x 21 to 133, which leaves the name
  // clear from 145. Discs of 56, 47.5 and 44 laid over one another give 8.5 of gold, then 3.5 of
  // ink, round the portrait's field.
  const board = chunk(pts('70 14, 432 14, 427 62, 433 112, 70 112'), 16),
    ring = disc(77, 63, 56),
    tab = box(334, 77, 424, 103, 13);
  return sheet(
    440,
    126,
    wood(board, oak, 4.5) +
      sunk(grow(board, -9), '#6f4632', 2.4) +
      fill(grow(tab, 2.4), UI.ink) +
      cel(tab, '#3f7048', { shadeBy: [1, 3], lightBy: [1, 2], lightTone: '#69a060' }) +
      inkAround(ring, 4.5) +
      cel(ring, '#f0b84a', { shadeBy: [3, 5], lightBy: [2, 3] }) +
      fill(disc(77, 63, 47.5), UI.ink) +
      fill(disc(77, 63, 44), '#3d6390') +
      leaves(34, 24, 0.62),
  );
}

/** 1212 x 212: three keys in one beam. */
export function playBar(): string {
  const beam = chunk(
    pts('26 34, 1186 32, 1200 78, 1190 116, 1200 160, 1184 198, 28 200, 12 160, 22 116, 12 76'),
    20,
  );
  let s = wood(beam, oak, 7, 3);
  for (const [left, right, colour] of [
    [69, 429, '#58b84e'],
    [460, 780, '#e8743f'],
    [813, 1143, '#479fd4'],
  ] as const) {
    // Key and face share their top edge, but the face ends at 163 and the key at 174, so 11 of the
    // darker tone shows below as the key's thickness.
    const key = box(left, 56, right, 174, 26),
      face = box(left, 56, right, 163, 26);
    s +=
      fill(shift(grow(key, 6), 2, 4), light(oak)) +
      fill(grow(key, 6), UI.ink) +
      fill(key, shade(colour, 2.4)) +
      cel(face, colour, { shadeBy: [0, 9], lightBy: [0, 5], deep: 0.7 }) +
      fill(stroke(pts(`${left + 14} 84, ${left + 26} 70, ${left + 96} 67`), 8, 0.3, 0.3), '#ffffff', 0.7);
  }
  for (const [x, y] of pts('42 166, 1170 66')) s += nail(x, y, 9);
  return sheet(1212, 212, s + leaves(54, 40, 1.15) + leaves(1160, 166, 0.95, -1));
}
