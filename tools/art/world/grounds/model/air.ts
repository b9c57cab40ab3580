// Flat drawings that go behind a model or over it: sky, clouds, mist, shafts of light, sparks.
import { blob, blur, fill, glow, grad, pts, Rand } from '../../../kit/shapes.ts';

/** Colours in a row, spread from the top of the picture down to the row `to`. */
export function sky(colours: string, to: number): string {
  const stops = colours.split(' ').map((colour, i, all): [number, string] => [i / (all.length - 1), colour]),
    [definition, reference] = grad(0, 0, 0, to, ...stops);
  return `${definition}<rect width="2000" height="1200" fill="${reference}"/>`;
}

/** Soft patches, each written as x, y and two radii. */
export const mist = (patches: string, colour: string, alpha: number): string =>
  pts(patches)
    .map(([x, y, rx, ry]) => {
      const [definition, reference] = glow(
        0,
        0,
        1,
        [0, colour, alpha],
        [0.45, colour, alpha * 0.55],
        [1, colour, 0],
      );
      return `<g transform="translate(${x} ${y}) scale(${rx} ${ry})">${definition}<circle r="1" fill="${reference}"/></g>`;
    })
    .join('');

/** A heap of billows, bright along their tops and melting away below. */
export function billows(
  x: number,
  y: number,
  width: number,
  height: number,
  lit: string,
  shaded: string,
): string {
  const chance = new Rand(Math.round(x * 7 + y));
  return Array.from({ length: Math.round((width / height) * 8) }, () => {
    const u = chance.range(-1, 1),
      room = 1 - u * u;
    return [
      x + (u * width) / 2,
      y - chance.next() * room * height * 0.7,
      height * chance.range(0.14, 0.4) * (0.5 + room * 0.6),
    ];
  })
    .sort((a, b) => a[1] - b[1])
    .map(([u, v, r], i) => {
      const [definition, reference] = grad(
          u - r * 0.25,
          v - r * 1.1,
          u + r * 0.1,
          v + r * 0.8,
          [0.1, lit, 0.95],
          [0.62, shaded, 0.7],
          [1, shaded, 0],
        ),
        curls = Array.from({ length: 10 }, (_, k) => {
          const [angle, size] = [3 + k * 0.38 + chance.bell() * 0.15, r * chance.range(0.16, 0.46)];
          return blob(
            u + Math.cos(angle) * r * 1.35,
            v + Math.sin(angle) * r * 0.72,
            size * 1.2,
            size,
            0.06,
            k,
          );
        });
      return definition + fill([blob(u, v, r * 1.5, r * 0.8, 0.05, i), ...curls], reference);
    })
    .join('');
}

/** Slanting light, each shaft written as x, y, length and width. */
export const shafts = (list: string, colour: string, alpha: number, slant = 0.55): string =>
  blur(
    7,
    pts(list)
      .map(([x, y, length, width]) => {
        const end = x + length * slant,
          [definition, reference] = grad(x, y, end, y + length, [0, colour, alpha], [1, colour, 0]);
        return (
          definition +
          fill(
            [
              [x - width / 3, y],
              [x + width / 3, y],
              [end + width, y + length],
              [end - width, y + length],
            ],
            reference,
          )
        );
      })
      .join(''),
  );

/** Fireflies, spores, snow or stars about a middle. */
export function sparks(
  count: number,
  x: number,
  y: number,
  rx: number,
  ry: number,
  colour: string,
  size = 1.2,
): string {
  const chance = new Rand(count + x);
  return Array.from({ length: count }, () => {
    const [u, v, r] = [x + chance.range(-rx, rx), y + chance.range(-ry, ry), size * chance.range(0.5, 1.3)];
    return (
      mist(`${u} ${v} ${r * 4} ${r * 4}`, colour, 0.35) +
      fill(blob(u, v, r, r, 0), colour, chance.range(0.5, 1))
    );
  }).join('');
}

/** Smoke that leaves a chimney and drifts to the right. */
export const smoke = (x: number, y: number, colour = '#fff6e6'): string =>
  Array.from({ length: 8 }, (_, i) =>
    mist(
      `${x + i * i * 0.7 + Math.sin(i * 1.7) * 3} ${y - i * 7} ${5 + i * 2} ${6 + i}`,
      colour,
      0.5 - i * 0.05,
    ),
  ).join('');
