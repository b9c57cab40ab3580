// What the effect pictures have in common: white ones that the game tints, coloured ones in four tones.
import type { Picture } from '../../product.ts';
import {
  Rand,
  chunk,
  curve,
  fill,
  grow,
  join,
  sheet,
  shift,
  stroke,
  turn,
  within,
  type Loop,
  type Pt,
  type Shape,
} from '../../kit/shapes.ts';

export const TAU = Math.PI * 2;
export const polar = (x: number, y: number, angle: number, r: number, flat = 1): Pt => [
  x + Math.cos(angle) * r,
  y + Math.sin(angle) * r * flat,
];

/** A piece of a ring, widest in its `belly`; `flat` lays it on the ground. */
export function arc(
  [x, y]: Pt,
  r: number,
  from: number,
  to: number,
  width: number,
  { ends = 0.06, belly = 0.55, flat = 1, swell = 0 } = {},
): Loop {
  const n = Math.ceil(Math.abs(to - from) * 14) + 2;
  const line = Array.from({ length: n + 1 }, (_, i) =>
    polar(x, y, from + ((to - from) * i) / n, r + swell * Math.sin((i / n) * Math.PI), flat),
  );
  return stroke(line, width, ends, ends, belly, false);
}

/** A drop with its point at the top. */
export const drop = (x: number, y: number, k: number, deg = 0): Loop =>
  turn(
    curve(
      [
        [x, y - k * 1.25, 0],
        [x + k * 0.62, y + k * 0.15],
        [x, y + k * 0.8],
        [x - k * 0.62, y + k * 0.15],
      ],
      true,
      1,
    ),
    deg,
    x,
    y,
  );

/** A leaf or a flame with both ends sharp, lying to the right. */
export const lance = (x: number, y: number, long: number, wide: number, deg = 0, bend = 0): Loop =>
  turn(
    curve(
      [
        [x - long, y, 0],
        [x - long * 0.1, y - wide + bend],
        [x + long, y, 0],
        [x - long * 0.1, y + wide + bend],
      ],
      true,
      1,
    ),
    deg,
    x,
    y,
  );

export const diamond = (x: number, y: number, long: number, wide: number, deg = 0): Loop =>
  turn(
    chunk(
      [
        [x - long, y],
        [x, y - wide],
        [x + long, y],
        [x, y + wide],
      ],
      1,
    ),
    deg,
    x,
    y,
  );

/** A star of any number of uneven rays. */
export function star(
  x: number,
  y: number,
  rays: number,
  r: number,
  inner: number,
  seed = 0,
  turned = 0,
): Loop {
  const chance = new Rand(seed + 1);
  const out: number[][] = [];
  for (let i = 0; i < rays; i++) {
    const a = turned + (i / rays) * TAU;
    const far = seed ? r * chance.range(0.68, 1) : r;
    out.push(
      [...polar(x, y, a + (seed ? chance.bell() * 0.08 : 0), far), 0],
      polar(x, y, a + Math.PI / rays, inner),
    );
  }
  return curve(out, true, 1.5);
}

// --- White ------------------------------------------------------------------------------------------------

const white = '#ffffff';
export const haze = (s: Shape | Loop, alpha = 0.22): string => fill(s, white, alpha);
export const body = (s: Shape | Loop): string => fill(s, white, 0.55);
export const core = (s: Shape | Loop): string => fill(s, white);
/** All three steps on one shape. */
export const shine = (s: Shape | Loop, k = 6): string => haze(grow(s, k)) + body(grow(s, k * 0.42)) + core(s);

// --- Coloured ---------------------------------------------------------------------------------------------

export interface Tones {
  /** Dark, so that the effect reads on grass as at night. */
  halo: string;
  rim: string;
  body: string;
  core: string;
}

/** One piece of a coloured effect; `k` is the width of its rim. */
export function lit(s: Shape | Loop, t: Tones, k = 3, heart = 1): string {
  const inner =
    heart > 0 ? within(shift(grow(s, -k * 1.1 * heart), -k * 0.35, -k * 0.5), grow(s, -k * 0.4)) : [];
  return fill(grow(s, k), t.rim) + fill(s, t.body) + fill(inner, t.core);
}

/** Several pieces under one dark halo. */
export const glowing = (shapes: readonly (Shape | Loop)[], t: Tones, k = 3, heart = 1): string =>
  fill(grow(join(...shapes), k * 1.9), t.halo, 0.5) + shapes.map((s) => lit(s, t, k, heart)).join('');

export const toneSets = {
  beast: { halo: '#6b2a1e', rim: '#d9552b', body: '#ffb347', core: '#fff6d0' },
  bird: { halo: '#7c2f60', rim: '#e0679f', body: '#ffb6d2', core: '#fffafc' },
  aquatic: { halo: '#1f4a86', rim: '#2f8fd8', body: '#8fdcfb', core: '#ffffff' },
  bug: { halo: '#5e1a3c', rim: '#d23a52', body: '#ff8f7c', core: '#fff0e0' },
  plant: { halo: '#1e5a3a', rim: '#3fa348', body: '#a5e56a', core: '#fbffd8' },
  reptile: { halo: '#43256f', rim: '#8b4fd0', body: '#cfa0f5', core: '#fdf4ff' },
  venom: { halo: '#37235c', rim: '#7c3fb0', body: '#b06ae0', core: '#ecc8ff' },
  acid: { halo: '#3a4d16', rim: '#7fa81f', body: '#cfe84a', core: '#fbffc4' },
  ice: { halo: '#27457f', rim: '#4f8fd6', body: '#a9dcfa', core: '#ffffff' },
  fire: { halo: '#6b2024', rim: '#e2492c', body: '#ffa53d', core: '#fff2a8' },
  gold: { halo: '#6e4316', rim: '#e29a2c', body: '#ffd766', core: '#fffbe0' },
} as const satisfies Record<string, Tones>;

// --- Files ------------------------------------------------------------------------------------------------

/** A picture drawn at the size in which it is saved. */
export const effect = (
  folder: string,
  name: string,
  [width, height]: Pt,
  inner: () => string,
  colours = 96,
): Picture => ({
  file: `fx/${folder}${folder && '/'}${name}.png`,
  width,
  height,
  raster: 'resvg',
  colours,
  draw: () => sheet(width, height, inner()),
});
