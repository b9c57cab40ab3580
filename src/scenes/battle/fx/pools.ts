// Rings, glows, sparks and thorns: light that lasts a moment, drawn anew in every frame.
import type { Rounds } from '../../../render/rounds.ts';

/** In world units; `t` runs to 1 and may start later than 0. */
export interface Ring {
  x: number;
  y: number;
  t: number;
  color: number;
}

export interface Glow {
  x: number;
  y: number;
  t: number;
}

/** Its speed is counted in world units over its whole life. */
export interface Spark {
  x: number;
  y: number;
  vx: number;
  vy: number;
  t: number;
  size: number;
  color: number;
}

export interface Thorn {
  x: number;
  y: number;
  /** Radians. */
  a: number;
  t: number;
  color: number;
}

const gold = 0xffd166;
const white = 0xffffff;
/** The dark edge of rings and sparks, which sunlit grass would swallow. */
const halo = { color: 0x4a2a1c, alpha: 0.6, width: 1.5 } as const;

/** Moves everything on by a share of its life, draws what is left and forgets the rest. */
export function drawPool<Light extends { t: number }>(
  layer: Rounds,
  pool: Light[],
  step: number,
  draw: (layer: Rounds, light: Light) => void,
): void {
  let left = 0;
  for (const light of pool) {
    light.t += step;
    if (light.t >= 1) continue;
    draw(layer, light);
    pool[left++] = light;
  }
  pool.length = left;
}

/** Full for the first half of a life. */
const fade = (t: number): number => Math.min(1, 2 * (1 - t));

export function drawRing(layer: Rounds, { x, y, t, color }: Ring): void {
  const w = 60 + 220 * t;
  const h = 30 + 110 * t;
  const rim = 4 * (1 - t) + 1;
  const light = fade(t);
  layer.ellipse(x, y, w, h, halo.color, halo.alpha * light, rim + 2 * halo.width);
  layer.ellipse(x, y, w, h, color, light, rim);
}

export function drawGlow(layer: Rounds, { x, y, t }: Glow): void {
  const light = t < 0.2 ? 5 * t : 1 - (t - 0.2) / 0.8;
  layer.ellipse(x, y + 10, 70 + 20 * t, 18, gold, 0.35 * light);
}

export function drawSpark(layer: Rounds, { x, y, vx, vy, t, size, color }: Spark): void {
  const nowX = x + vx * t;
  const nowY = y + vy * t - 30 * t * t;
  const r = size * (1 - 0.5 * t);
  const light = fade(t);
  const twinkle = 0.6 + 0.4 * Math.sin(40 * t + nowX);
  layer.circle(nowX, nowY, r + halo.width, halo.color, halo.alpha * light);
  layer.circle(nowX, nowY, r, color, light);
  layer.circle(nowX, nowY, 0.5 * r, white, light * twinkle);
}

export function drawThorn(layer: Rounds, { x, y, a, t, color }: Thorn): void {
  const [cos, sin] = [Math.cos(a), Math.sin(a) * 0.55];
  const tip = 34 + 118 * t;
  const foot = tip - 19 * (1 - 0.55 * t);
  const half = 4.2 * (1 - t);
  const side = { x: -Math.sin(a) * half, y: Math.cos(a) * half * 0.55 };
  layer
    .fillStyle(color, 1 - t)
    .fillTriangle(
      x + cos * tip,
      y + sin * tip,
      x + cos * foot + side.x,
      y + sin * foot + side.y,
      x + cos * foot - side.x,
      y + sin * foot - side.y,
    );
}
