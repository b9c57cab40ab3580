// What is found under the mountain.
import { lamp, type Model, type Vec } from './model.ts';
import { oval, tones, type Paint } from './paints.ts';
import { block, drum, rock, rod } from './stones.ts';

/** An opening `r` to each side, framed by leaning rocks, with a light deep inside and teeth along its top. */
export function caveMouth(
  m: Model,
  x: number,
  y: number,
  r: number,
  paint: Paint,
  light: string,
  teeth: Paint,
): void {
  const gloom = tones(`#120e24 #221840 ${light}`),
    high = r * 1.65;
  block(m, [x, y - 4, high / 2], [r * 2.1, 4, high], {
    colour: (s) => gloom(1 - oval(s.x, s.z, x, 0, r * 1.1, high * 0.85)),
    glow: 1,
  });
  for (let i = 0; i <= 8; i++) {
    const roll = (i / 8) * Math.PI,
      size = r * m.chance.range(0.62, 0.85),
      at: Vec = [x + Math.cos(roll) * r * 1.28, y - 4, r * 0.2 + Math.sin(roll) * high];
    block(m, at, [size, size * 1.1, size * 1.25], paint, {
      roll: roll + m.chance.bell() * 0.4,
      turn: m.chance.bell() * 0.6,
      chips: size * 0.34,
    });
  }
  for (const way of [-1, 1]) rock(m, [x + way * r * 1.55, y + 4, 0], r * 0.45, r * 0.6, paint);
  for (let i = -3; i <= 3; i++) {
    const top = high * (0.97 - i * i * 0.025);
    rod(
      m,
      [
        [x + i * r * 0.24, y + 5, top],
        [x + i * r * 0.24, y + 5, top - r * m.chance.range(0.25, 0.6)],
      ],
      r * 0.085,
      0.4,
      teeth,
    );
  }
  lamp(m, [x, y + 4, r * 0.4], light, r * 2.8, 0.8, r * 1.1);
}

/** A tall spike with smaller ones beside it. */
export function stalagmites(m: Model, x: number, y: number, height: number, paint: Paint): void {
  for (const [dx, dy, share] of [
    [0, 0, 1],
    [-0.2, 0.05, 0.55],
    [0.2, 0.07, 0.38],
  ]) {
    const [h, at] = [height * share, [x + dx * height, y + dy * height]];
    drum(m, [at[0], at[1], 0], h * 0.24, h * 0.35, paint, h * 0.13, 7);
    drum(m, [at[0], at[1], h * 0.3], h * 0.14, h * 0.7, paint, h * 0.015, 7);
  }
}

/** A spike that hangs from above the picture, with its tip at a place. */
export function stalactite(m: Model, [x, y, z]: Vec, r: number, paint: Paint): void {
  drum(m, [x, y, z], 0.4, Math.max(30, y - z + 30), paint, r, 7);
}

/** Crystals that fan out from one root. */
export function crystals(m: Model, x: number, y: number, height: number, paint: Paint): void {
  for (const [roll, share] of [
    [0.75, 0.55],
    [-0.65, 0.65],
    [0.3, 0.8],
    [-0.12, 1],
  ]) {
    const length = height * share;
    block(
      m,
      [x - Math.sin(roll) * length * 0.5, y + (1 - share) * height * 0.2, Math.cos(roll) * length * 0.42],
      [length * 0.24, length * 0.24, length],
      paint,
      { roll, turn: 0.5, chips: length * 0.14 },
    );
  }
}
