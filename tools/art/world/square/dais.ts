// The crystal's dais in the square, 1100 x 457: three rounds of stone about a basin whose middle is at (546, 147).
import {
  Rand,
  blob,
  blur,
  chunk,
  clip,
  fill,
  grow,
  inked,
  join,
  minus,
  move,
  ramp,
  sheet,
  shift,
  stroke,
  type Pt,
  type Shape,
} from '../../kit/shapes.ts';
import { drift, pillow, sagging } from '../snow.ts';
import { flowers, hazed } from '../ground.ts';
import { M, contact, mossLine, tuft } from '../houses.ts';
import { dab } from '../paint.ts';

export const daisSize = [1100, 457] as const;
const cx = 546;

/** Each round's top: its row, its two radii, the height of its riser and the number of its stones. */
const rounds = [
  { y: 226, rx: 500, ry: 158, rise: 36, stones: 22 },
  { y: 186, rx: 408, ry: 126, rise: 34, stones: 17 },
  { y: 147, rx: 316, ry: 96, rise: 34, stones: 12 },
] as const;
type Round = (typeof rounds)[number];

/**
 * With y growing downwards, angle 0 is the right end and half of pi the front. `share` pulls the
 * point towards the centre and `down` then lowers it in pixels. On the lowest round the front
 * point is (546, 384).
 */
const onRound = ({ y, rx, ry }: Round, angle: number, share = 1, down = 0): Pt => [
  cx + Math.cos(angle) * rx * share,
  y + Math.sin(angle) * ry * share + down,
];

function masonry(round: Round): string {
  const { y, rx, ry, rise, stones } = round,
    r = new Rand(stones),
    laid: [number, string][] = [];
  for (let i = 0; i < stones; i++) {
    // Neighbours stay 0.016 radians apart, and the dark core shows through as the joint. With 22
    // stones the first runs from 0.151 to 0.420 and the next starts at 0.436.
    const from = ((i + 0.5) / stones) * 2 * Math.PI + 0.008,
      to = from + (2 * Math.PI) / stones - 0.016,
      middle = (from + to) / 2,
      tones = r.chance(0.45) ? M.warmStone : M.stone,
      lum = 0.74 - 0.1 * Math.cos(middle) + r.bell() * 0.06,
      arc = (share: number, down = 0) =>
        [from, middle, to].map((a) => [...onRound(round, a, share, down), a === middle ? 60 : 7]),
      riser = chunk([...arc(1, -2), ...arc(1, rise).reverse()]),
      tread = chunk([...arc(1), ...arc(0.68).reverse()]);
    let wear = '';
    for (let k = 0; k < 7; k++) {
      const [u, v] = onRound(round, r.range(from, to), r.range(0.75, 0.98));
      wear += dab(
        u,
        v,
        r.range(8, 22),
        r.range(2, 5),
        r.bell() * 0.3,
        tones(lum + 0.1 + r.bell() * 0.14),
        0.8,
      );
    }
    // The sine of the middle angle is the sorting key. It grows from back to front, so nearer
    // stones are painted over those behind them.
    laid.push([
      Math.sin(middle),
      fill(riser, tones(lum - 0.44)) +
        clip(riser, fill(move(riser, -5, -9), tones(lum - 0.3))) +
        fill(tread, tones(lum + 0.26)) +
        clip(tread, fill(move(tread, 1, -5), tones(lum + 0.08)) + wear),
    ]);
  }
  // The core is the dark ground under the joints. Its shadow falls on the round below, so the
  // lowest round goes without; that one is recognised by identity, and a copy of the object would
  // get a shadow too.
  const core = join(blob(cx, y, rx, ry, 0), blob(cx, y + rise, rx, ry, 0));
  return (
    (round === rounds[0] ? '' : fill(shift(core, 8, 9), '#4b3f66', 0.35)) +
    fill(core, M.stone(0.1)) +
    laid
      .sort((a, b) => a[0] - b[0])
      .map(([, svg]) => svg)
      .join('')
  );
}

/** The phases of the moon, cut into the stones of the uppermost riser. */
const phases = (): Shape =>
  [-2, -1, 0, 1, 2].flatMap((phase) => {
    // The moons stand 30 degrees apart, 17 down, which is half the 34 of the riser. Towards the
    // sides they narrow with the curve: a half-width of 13 in the middle, about 9.4 at the ends.
    const angle = Math.PI / 2 - (phase * Math.PI) / 6,
      [x, y] = onRound(rounds[2], angle, 1, 17),
      wide = 13 * (0.45 + 0.55 * Math.sin(angle)),
      moon = blob(x, y, wide, 11, 0);
    // Phase 0 needs its own case: its shift would be nil, and the moon would be cut away whole.
    // Phase 1 moves the bite by 1.25 half-widths, phase 2 by 0.8, which leaves a thinner sickle.
    return phase
      ? minus(moon, shift(moon, -Math.sign(phase) * wide * (1.7 - Math.abs(phase) * 0.45), 0))
      : [moon];
  });

const basin = (share = 1) => blob(cx, 147, 226 * share, 66 * share, 0);
const ripples = (): Shape =>
  [0.36, 0.62, 0.86].flatMap((share) => minus(basin(share), grow(basin(share), -3.5)));

export function dais(water = ['#5670c4', '#88b2f2', '#cfe8ff', '#ffffff'], green = true): string {
  const deep = ramp(...water);
  let pool = '';
  // Fifteen ellipses, the largest first, each covering the middle of the one before. From t 0.84
  // on the tone asked for is above 1, up to 1.225, so the ramp has to accept that.
  for (let t = 0; t < 1; t += 0.07) pool += fill(basin(1 - t), deep(t * 1.25));
  let s =
    rounds.map(masonry).join('') +
    fill(grow(basin(), 5), M.stone(0.06)) +
    pool +
    fill(ripples(), '#ffffff', 0.55) +
    fill(minus(basin(), shift(basin(), 0, 14)), M.stone(0.3)) +
    fill(grow(phases(), 2.5), M.stone(0.08)) +
    fill(phases(), deep(0.75));
  for (const [round, from, to] of [
    [0, 2.35, 2.8],
    [0, 0.5, 0.72],
    [1, 2.9, 3.2],
  ])
    if (green)
      s += mossLine(
        onRound(rounds[round], from, 0.93),
        onRound(rounds[round], to, 0.93),
        9,
        15,
        round + from * 10,
      );
  s += fill(
    stroke(
      [onRound(rounds[0], 1.2, 0.86), onRound(rounds[0], 1.23, 0.95), onRound(rounds[0], 1.19, 1, 22)],
      4,
    ),
    M.stone(0.1),
  );
  let grass = '';
  for (const angle of green ? [0.12, 0.5, 0.95, 1.9, 2.3, 2.65, 3.02] : [])
    grass += tuft(...onRound(rounds[0], angle, 1.01, 46), 90, 40, M.leaf, angle * 100, 14);
  if (green)
    grass +=
      flowers(120, 356, 50, 14, 6, 3, ['#fff6df', '#fbe59a'], 2) +
      flowers(980, 352, 44, 14, 5, 8, ['#fff6df', '#cfc4ee'], 2);
  // The grass is added after `inked`, so the stones' outline does not run round it. The result is
  // a bare drawing without a sheet, which lets snowedDais lay more on top.
  return contact(cx + 6, 272, 544, 182, 0.6) + inked(s, 4.6) + grass;
}

/** What the game adds to the dais as the crystal breathes. */
export const daisGlow = (colour: string): string =>
  sheet(
    ...daisSize,
    blur(26, fill(basin(1.15), colour, 0.5)) +
      blur(3, fill(ripples(), colour, 0.7)) +
      blur(7, fill(grow(phases(), 6), colour)) +
      fill(phases(), '#ffffff', 0.8),
  );

/** Snow on the treads, but for the way up that somebody keeps swept. */
export function snowedDais(): string {
  // The swept way is the gap between the arcs, round the front at 1.57. The two lower rounds stay
  // bare from 1.25 to 1.92; on the uppermost, 7.25 is 0.97 after a full turn, so the gap is 0.97
  // to 2.15.
  let snow = '';
  for (const [tier, round] of rounds.entries())
    for (const [from, to] of tier === 2
      ? [[2.15, 7.25]]
      : [
          [-0.62 + tier * 0.1, 1.25],
          [1.92, 3.76 - tier * 0.1],
        ]) {
      // The band has a quarter of its width at either tip and all of it from 0.15 radians inwards.
      // The inner edge is reversed below so that the outline closes without crossing itself.
      const angles = Array.from({ length: 61 }, (_, i) => from + ((to - from) * i) / 60),
        width = (a: number) => Math.min(1, 0.25 + 5 * Math.min(a - from, to - a)),
        outer = angles.map((a) => onRound(round, a, 1.008, -2)),
        inner = angles.map((a) =>
          onRound(round, a, 1 - (tier === 2 ? 0.24 : 0.17) * width(a), -9 * width(a)),
        );
      snow += pillow(sagging([...outer, ...inner.reverse()], 11, tier), 8, '#5d6396');
    }
  const drifts = [0.2, 0.75, 2.35, 2.9].map((a) => drift(...onRound(rounds[0], a, 0.98, 44), 58, 30));
  // `undefined` keeps the default water. The haze dulls the stone but not the snow, which is added
  // afterwards.
  return hazed(dais(undefined, false), '#8fa4dc', 0.18) + snow + drifts.join('');
}
