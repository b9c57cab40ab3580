// The forest: its edge, where the hinge lay, and the road into it.
import {
  Rand,
  blob,
  blur,
  chunk,
  clip,
  fill,
  grow,
  inked,
  minus,
  pts,
  ramp,
  shift,
  stroke,
  type Loop,
} from '../../kit/shapes.ts';
import { beam } from '../build.ts';
import { blades, far, meadow, shafts, treeRow, type Mood } from '../ground.ts';
import { M, tuft } from '../houses.ts';
import { twinkle } from '../icons/kit.ts';
import { foliage, trunk, veil, type Puff } from '../paint.ts';
import { toadstool } from '../props.ts';
import {
  H,
  P,
  W,
  at,
  away,
  backWood,
  foliageTop,
  frame,
  halo,
  motes,
  sunnyPool,
  vignette,
} from '../scene.ts';
import { fence } from '../yard.ts';
import type { View } from './view.ts';

/** Cool shade under a clouded sky. */
const SHADE: Mood = {
  air: '#a9c6c6',
  sky: ['#7fa4b0', '#b0ccc8', '#dfe6cf'],
  leaf: ['#1f4347', '#2f6250', '#548556', '#8db068', '#cfdc9c'],
  bark: ['#35313f', '#4e464e', '#6e5f58', '#988370', '#cbb596'],
  grass: ['#2f5856', '#447559', '#6c955f', '#9cb674', '#d3dca0'],
  earth: ['#5a4c57', '#7c685f', '#a08a70', '#c4ad8b', '#e6d4b2'],
  sun: '#eef0d2',
  shade: '#24405a',
};

const DUSK: Mood = {
  air: '#5f9a92',
  sky: ['#1d4450', '#4f8a80', '#d6e0a0'],
  leaf: ['#10262f', '#1a3f41', '#2c6350', '#5b9560', '#b5d284'],
  bark: ['#161c2c', '#262c3c', '#3e4248', '#67645a', '#a89a78'],
  grass: ['#14303a', '#20504c', '#3a7458', '#6ca065', '#c2d88a'],
  earth: ['#2a2c3c', '#474450', '#6d655f', '#9c8d74', '#d6c79c'],
  sun: '#f4f2b4',
  shade: '#0e1c30',
  cold: true,
};

/** Oiled, with four screws, all of them straight. One plate lies, the other stands. */
export function hinge(): string {
  const brass = ramp('#6a3c28', '#a8692c', '#dca03c', '#f8d068', '#fff6c8');
  const plate = (shape: Loop, lum: number, screws: string) =>
    fill(shift(shape, 3, 9), brass(0.1)) +
    fill(shape, brass(lum)) +
    clip(
      shape,
      fill(minus(shape, shift(shape, 4, 5)), brass(lum + 0.34)) +
        fill(minus(shape, shift(shape, -5, -6)), brass(lum - 0.24)),
    ) +
    pts(screws)
      .map(
        ([x, y, rx, ry]) =>
          fill(blob(x, y, rx + 2, ry + 2, 0), brass(0.08)) +
          fill(blob(x, y, rx, ry, 0), '#d5dbe0') +
          fill(stroke([P(x - rx, y), P(x + rx, y)], 3, 1, 1), brass(0.04)),
      )
      .join('');
  let s =
    plate(chunk(pts('-8 4, -150 34, -196 2, -46 -26'), 7, 1), 0.58, '-142 10 12 7, -82 -3 12 7') +
    plate(chunk(pts('-4 -2, -42 -28, 24 -150, 66 -118'), 7, 1), 0.72, '28 -108 10 11, 2 -56 10 11');
  for (let i = 3; i >= 0; i--) {
    const knuckle = blob(4 - i * 14, 8 - i * 10.4, 15, 14, 0.02, i);
    s +=
      fill(grow(knuckle, 2.4), brass(0.03)) +
      fill(knuckle, brass(i % 2 ? 0.5 : 0.7)) +
      fill(shift(grow(knuckle, -9), -4, -4), brass(1));
  }
  return inked(s, 3.5) + twinkle(48, -146, 30);
}

/** `lurker` stands in the gap between the trees, and `shadow` lies on the grass before it. */
export function treeline(lurker: string, shadow: string): View {
  const m = SHADE,
    horizon = 470,
    lum = sunnyPool(1280, 820, 9),
    gap = (x: number) => Math.abs(x - 1420) < 400;
  const paint =
    backWood(m, horizon, 1420, 230, 41) +
    lurker +
    veil(W, 250, 520, m.sky[2], 0, 0.6) +
    meadow(m, {
      horizon: 300,
      y0: horizon - 10,
      y1: H,
      w: W,
      top: (x) => horizon + 30 + (x - 1280) * 0.03 + 14 * Math.sin(x / 230),
      lum,
      seed: 9,
    }) +
    treeRow(m, {
      foot: 570,
      from: 30,
      to: 2600,
      gap: 300,
      w: [84, 130],
      depth: 0.14,
      crownY: 0,
      crownH: 230,
      leaf: 26,
      seed: 52,
      skip: gap,
    }) +
    `<g opacity="0.42">${blur(4, shadow)}</g>` +
    fence([P(-20, 760), P(170, 740), P(360, 748)], 140, 4, 0.5) +
    fence([P(2200, 770), P(2400, 780), P(2620, 800)], 140, 12, 0.5) +
    beam(P(1990, 790), P(2200, 700), 17, M.plank, 0.6, 3) +
    beam(P(2010, 860), P(2230, 880), 17, M.plank, 0.52, 5) +
    beam(P(-60, 1300), P(760, 1450), 190, M.timber, 0.3, 8, -14) +
    foliageTop(m, 15);
  const crisp =
    blades(m, 5200, {
      horizon: 300,
      y0: 620,
      y1: H,
      w: W,
      lum,
      seed: 35,
      free: (x, y) => Math.abs(x - 1300) > 380 && (x > 800 || y < 1150),
    }) +
    toadstool(180, 1250, 3.4, '#d9655c', 8) +
    toadstool(300, 1270, 2.2, '#e07a63', -6) +
    tuft(2300, 1470, 600, 260, ramp(...m.leaf), 4, 60, 0, 0.6) +
    shafts([[1000, -60, 1000, 110, 0.3]], m.sun) +
    vignette(m, 0.55) +
    halo(1290, 760, 260, '#ffe09a', 0.5) +
    at(1350, 812, hinge(), 1.05);
  return { mood: m, paint, crisp };
}

/** Where eyes look out of the forest: x, y and size. */
export const watchers = pts(`
  1210 520 8, 1466 514 8, 1050 530 11, 1610 520 11, 860 590 14, 1830 574 15, 580 654 20, 2110 650 21,
  900 250 10, 1760 300 10, 330 760 26, 2330 790 24`);

/** The road by dusk. `lurkers` stand behind the bushes. */
export function forest(lurkers = ''): View {
  const m = DUSK,
    horizon = 470,
    middle = 1330,
    r = new Rand(5),
    lum = (x: number, y: number) =>
      0.76 -
      Math.min(0.6, (Math.abs(x - middle) / (260 + Math.abs(y - horizon) * 1.1)) * 0.34) -
      Math.max(0, (y - 800) / 1700),
    [soil, rim] = away(
      m,
      [
        [middle + 90, 482, 12],
        [middle + 110, 530, 36],
        [middle - 30, 620, 100],
        [middle - 50, 800, 230],
        [middle + 120, 1100, 400],
        [middle + 60, 1500, 560],
      ],
      lum,
      7,
    ),
    trunks = pts('980 550 70, 1690 554 74, 760 610 110, 1930 620 118, 420 710 170, 2280 720 180').map(
      ([x, foot, w], i) =>
        trunk({
          x,
          foot,
          top: -40,
          w,
          lean: (middle - x) * 0.14,
          ramp: far(m.bark, m.air, Math.max(0, 0.4 - w / 420)),
          seed: i * 7 + 7,
          lo: 0,
          hi: 0.75,
        }),
    ),
    crowns = pts('1060 0 260 140, 1620 -4 260 140, 760 40 290 180, 1920 40 290 180').map(
      ([x, y, rx, ry]) => ({ x, y, rx, ry }),
    ),
    bushes = pts(
      '1060 570 0.6, 1600 574 0.6, 880 640 0.9, 1800 650 0.9, 600 730 1.3, 2100 740 1.3, 280 850 1.6, 2380 880 1.6',
    ).flatMap(([x, y, k]): Puff[] => [
      { x: x - 96 * k, y: y - 22 * k, rx: 84 * k, ry: 46 * k },
      { x: x + 98 * k, y: y - 24 * k, rx: 86 * k, ry: 48 * k },
      { x, y: y - 54 * k, rx: 104 * k, ry: 74 * k },
    ]);
  const paint =
    backWood(m, horizon, middle, 150, 91) +
    meadow(m, {
      horizon: 390,
      y0: horizon - 10,
      y1: H,
      w: W,
      top: (x) => horizon + 16 + 10 * Math.sin(x / 260),
      lum,
      seed: 8,
    }) +
    soil +
    trunks.join('') +
    foliage(crowns, { ramp: far(m.leaf, m.air, 0.1), leaf: 32, seed: 17, lo: 0, hi: 0.8 }) +
    lurkers +
    foliage(bushes, { ramp: ramp(...m.leaf), leaf: 25, seed: 21, lo: 0, hi: 0.74, droop: 0.2 }) +
    frame(m, 33, 0.5);
  const glowing = pts('420 1240, 500 1290, 560 1230, 2140 1180, 2230 1250, 760 900, 1900 880')
    .map(([x, y]) => {
      const size = r.range(0.8, 1.2) * (y / 560);
      return (
        halo(x, y - 30 * size, 70 * size, '#7fe8dc', 0.5) + toadstool(x, y, size, '#6fd8d0', r.bell() * 9)
      );
    })
    .join('');
  const crisp =
    rim +
    shafts(
      [
        [1180, -60, 900, 80, 0.34],
        [1420, -60, 800, 90, 0.34],
      ],
      m.sun,
    ) +
    motes(5, 70, middle, 640, '#e8ff9a') +
    vignette(m, 0.6) +
    glowing;
  return { mood: m, paint, crisp };
}
