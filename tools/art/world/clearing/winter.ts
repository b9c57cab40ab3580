// Winter in the village: its colours, its snowfields, and the load on each roof.
import {
  Rand,
  blob,
  blur,
  clip,
  curve,
  fill,
  grow,
  join,
  minus,
  noise2,
  pts,
  ramp,
  shift,
  stroke,
  type Loop,
} from '../../kit/shapes.ts';
import { hazed, nearness, type Meadow, type Mood } from '../ground.ts';
import { thatched } from '../cottages.ts';
import { drawingOf } from './files.ts';
import type { Building, Season } from '../grove.ts';
import { dab } from '../paint.ts';
import { capped, drift, icicles, pillow, roofSnow, sagging } from '../snow.ts';

export const WINTER: Mood = {
  air: '#dcdff2',
  sky: ['#9fb4e0', '#dcd8ee', '#fdeadc'],
  leaf: ['#27425c', '#3c6470', '#9ab4d4', '#e2ecf9', '#ffffff'],
  bark: ['#3c3650', '#574c62', '#7c6c78', '#a8949a', '#e0d0cc'],
  grass: ['#7480bc', '#98a8d8', '#c2d0ee', '#e8eefa', '#fffcf6'],
  earth: ['#6a6080', '#8c8098', '#b2a4ac', '#d4c8c6', '#f0e8e4'],
  sun: '#fff0dc',
  shade: '#5a68a8',
  cold: true,
};

/** In place of a meadow: smooth snow, blown into long drifts. */
function snowfield(m: Mood, { top, lum, w, y0, y1, horizon, seed, tones = m.grass }: Meadow): string {
  const r = new Rand(seed),
    nz = noise2(seed),
    white = ramp(...tones),
    edge = Array.from({ length: w / 16 + 3 }, (_, i): [number, number] => [i * 16 - 16, top(i * 16 - 16)]),
    body: Loop = [...edge, [w + 20, y1], [-20, y1]];
  let paint = '',
    drifts = '';
  for (let i = 0; i < (y1 - y0) * 7; i++) {
    const [x, y] = [r.range(-20, w + 20), r.range(y0 - 30, y1)],
      k = nearness(y, horizon);
    paint += dab(
      x,
      y,
      110 * k,
      22 * k,
      nz(x / 400, y / 200) * 0.14,
      white(lum(x, y) + 0.1 + nz(x / 320, y / 60) * 0.06),
      0.7,
    );
  }
  for (let i = 0; i < (y1 - y0) / 22; i++) {
    const [x, y] = [r.range(0, w), r.range(y0, y1)],
      k = nearness(y, horizon),
      hump = blob(x, y, r.range(120, 260) * k, r.range(22, 40) * k, 0.1, i);
    drifts +=
      fill(minus(hump, shift(hump, -26 * k, -15 * k)), white(lum(x, y) - 0.14), 0.55) +
      fill(minus(hump, shift(hump, 10 * k, 9 * k)), white(lum(x, y) + 0.3), 0.6);
  }
  return (
    fill(body, white(0.7)) +
    clip(body, blur(5, paint) + drifts) +
    fill(stroke(edge, 7, 1, 1, 0.5, false), white(0.96))
  );
}

const roofs: Record<Building, () => string> = {
  forge: () =>
    icicles('-100 -160, 10 -158, 124 -162', 30) +
    roofSnow('-105 -351 0, 33 -349, 167 -365 0, 139 -263, 128 -196 0, 13 -194, -107 -190 0', 11) +
    drift(-170, 2, 60, 30) +
    drift(196, -20, 46, 26),
  store: () =>
    icicles('-142 -84, -64 -86', 24) +
    roofSnow('-72 -220 0, 34 -242 0, -6 -170, -52 -108 0, -138 -104 0, -100 -160', 9) +
    drift(-104, 0, 44, 22),
  shop: () =>
    icicles('-184 -246, -108 -260', 30) +
    icicles('-76 -152, 132 -152', 22, 4) +
    roofSnow('-72 -460 0, 36 -494 0, -24 -380, -92 -286 0, -176 -270 0, -114 -360', 10) +
    roofSnow('22 -124 0, 122 -124 0, 131 -102 0, 18 -102 0', 5) +
    drift(-110, -4, 54, 28),
  well: () => roofSnow('-56 -192 0, 52 -192 0, 66 -146 0, -68 -146 0', 7) + drift(-30, 2, 44, 18),
};

export const frosted = (drawing: string, depth: number): string =>
  capped(hazed(drawing, '#b4c0ec', 0.16), depth);

const snowedOn = (drawing: string, building?: Building): string =>
  frosted(drawing, 15) + (building ? roofs[building]() : '');

export function flakes(count: number, seed: number): string {
  const r = new Rand(seed);
  return Array.from({ length: count }, () => {
    const size = 1.6 + 4 * r.next() ** 3;
    return fill(blob(r.range(0, 2560), r.range(0, 1440), size, size, 0), '#ffffff', r.range(0.55, 0.95));
  }).join('');
}

export const footprints = (points: string): string =>
  curve(pts(points), false, 26)
    .map(([x, y], i) => fill(blob(x, y + (i % 2) * 9, 7.5, 3.6, 0.1, i), '#98a4d4', 0.8))
    .join('');

/** Somebody has built an Ombrel of snow, and lent it a brim. Foot at the origin. */
export function snowOmbrel(): string {
  const body = blob(0, -44, 54, 48, 0.03),
    brim = curve(
      pts('-70 -72 0, -44 -108, 0 -122, 46 -106, 70 -70 0, 46 -78, 24 -70 0, 0 -80, -24 -70 0, -46 -80'),
    );
  return (
    fill(blob(22, 0, 76, 13, 0.05), '#8c98cc', 0.6) +
    fill(body, '#fbfcff') +
    fill(minus(body, shift(body, -16, -9)), '#b9c6ea') +
    capped(
      fill(brim, '#d9534f') + clip(brim, fill(curve(pts('0 -124 0, 24 -68 0, -24 -68 0')), '#fff0dc')),
      12,
    ) +
    pts('-24 -52 5, 12 -52 5, -20 -26 2.6, -8 -22 2.6, 4 -25 2.6')
      .map(([x, y, size]) => fill(blob(x, y, size, size, 0.1), '#2f2c3e'))
      .join('') +
    fill(stroke(pts('-6 -40, -36 -35'), 10, 1, 0.1, 0.05), '#f58a3c')
  );
}

/** What was shovelled off the road lies along it. */
function banks(road: Loop): string {
  const r = new Rand(3),
    heaps = road
      .filter((_, i) => i % 4 === 0)
      .map(([x, y]) => blob(x, y + r.bell() * 4, r.range(20, 40), r.range(7, 15), 0.08, x));
  return pillow(grow(grow(join(...heaps), 6), -6), 7);
}

export const winter = (): Season => ({
  mood: WINTER,
  ground: snowfield,
  verge: banks,
  weather: snowedOn,
  air: (drawing) => hazed(drawing, '#d4d8f4', 0.08),
  crisp: flakes(520, 4),
});

/** The thatched cottage. The cat keeps its place on the ridge clear. */
export function winterCottage(): string {
  const dormer = blob(536, 372, 96, 84, 0),
    cat = blob(750, 104, 70, 30, 0),
    roof = join(pts('200 144, 540 150, 884 118, 846 280, 816 402, 98 404, 160 290') as Loop);
  return (
    frosted(drawingOf(thatched()), 24) +
    icicles('100 464, 450 466, 810 460', 46) +
    pillow(minus(sagging(grow(grow(roof, -20), 24)[0], 18, 5), join(dormer, cat)), 16) +
    drift(210, 660, 110, 44) +
    drift(880, 646, 110, 40)
  );
}
