// Mountains for the distance.
import { pts } from '../../../kit/shapes.ts';
import { relief, type Model } from './model.ts';
import { noise, rough, tones, type Paint } from './paints.ts';

/** Rock with snow above a height, and more of it where the slope is gentle. */
export function snowCapped(colours: string, snowLine: number): Paint {
  const [rock, snow] = [tones(colours), tones('#b4c0e8 #e4eaf8 #ffffff')];
  return {
    colour: ({ x, y, z, up, tone }) =>
      z + (up - 0.6) * 70 + rough(x / 16, y / 9) * 14 > snowLine
        ? snow(0.75 + tone * 2)
        : rock(0.25 + up * 0.4 + tone * 1.1 + noise(x / 40, z / 6) * 0.06),
  };
}

/** The size of a number, rounded off at zero. */
const crease = (v: number) => Math.sqrt(v * v + 0.012);

/** Peaks, each written as x, y and height, that rise from the level `base` with ridges running down them. */
export function mountains(m: Model, peaks: string, base: number, paint: Paint, slope = 0.85): void {
  const list = pts(peaks),
    reach = (Math.max(...list.map(([, , height]) => height)) / slope) * m.flat,
    rows = list.map(([, y]) => y);
  const height = (x: number, y: number) => {
    let top = -30;
    for (const [px, py, high] of list) {
      const [dx, dy] = [x - px, ((y - py) / m.flat) * (y < py ? 2.6 : 1)],
        far = Math.sqrt(dx * dx + dy * dy) + 0.01;
      if (high - far * slope * 0.7 < top) continue;
      const gully = crease(
        noise((dx / far) * 1.05 + px + noise(x / 50, y / 40) * 0.12, (dy / far) * 1.05 + far / 260),
      );
      top = Math.max(top, high - far * slope * (0.74 + gully * 0.5));
    }
    return base + top - crease(noise(x / 64, y / 50)) * 8 - noise(x / 19, y / 17) * 1.1;
  };
  relief(m, [Math.min(...rows) - reach * 0.6, Math.max(...rows) + reach * 1.3], height, paint);
}
