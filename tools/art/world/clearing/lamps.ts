// What lamps, fires and windows do to a place after sunset.
import { glow, newId } from '../../kit/shapes.ts';

/** A round pool of light, to be laid over paint; `flat` lays it on the ground. */
export function lightAt(x: number, y: number, reach: number, strength = 1, flat = 1): string {
  const [gradient, paint] = glow(
    0,
    0,
    reach,
    [0, '#ffd27a', 0.8 * strength],
    [0.3, '#ff9a48', 0.4 * strength],
    [1, '#f0703a', 0],
  );
  return `<g transform="translate(${x} ${y}) scale(1 ${flat})" style="mix-blend-mode:screen">${gradient}<circle r="${reach}" fill="${paint}"/></g>`;
}

export function nightfall(drawing: string): string {
  const dark = newId('n');
  return `<filter id="${dark}" color-interpolation-filters="sRGB"><feColorMatrix values="0.62 0 0 0 0.02  0 0.58 0 0 0.02  0 0.1 0.62 0 0.11  0 0 0 1 0"/></filter><g filter="url(#${dark})">${drawing}</g>`;
}

/** Night over everything but what a lamp shines on; each lamp is x, y and its reach. */
export function lampLit(drawing: string, lamps: readonly number[][]): string {
  const id = newId('m'),
    pools = lamps.map(([x, y, reach]) => {
      const [gradient, paint] = glow(x, y, reach, [0.4, '#ffffff', 1], [1, '#ffffff', 0]);
      return `${gradient}<circle cx="${x}" cy="${y}" r="${reach}" fill="${paint}"/>`;
    });
  return `${nightfall(drawing)}
    <mask id="${id}">${pools.join('')}</mask><g mask="url(#${id})">${drawing}</g>`;
}
