// Snow that lies on things: pillows on what is flat, caps along whatever faces the sky, icicles below.
import {
  Rand,
  blob,
  clip,
  curve,
  fill,
  grow,
  join,
  minus,
  newId,
  pts,
  ramp,
  shift,
  type Loop,
  type Shape,
} from '../kit/shapes.ts';

export const snowTones = ramp('#7f8cc4', '#a9b8e2', '#d3e0f5', '#f1f6fd', '#ffffff');

/** A lit cushion of snow of the given outline; `thick` is the height of its shaded hem. */
export function pillow(shape: Shape | Loop, thick: number, ink?: string): string {
  const whole = join(shape);
  return (
    (ink
      ? fill(grow(whole, thick * 0.22), ink)
      : fill(shift(whole, thick * 0.2, thick * 0.5), '#3a3560', 0.3)) +
    fill(whole, snowTones(0.82)) +
    fill(minus(whole, shift(whole, -thick * 0.7, -thick * 1.5)), snowTones(0.6)) +
    fill(minus(whole, shift(whole, -thick * 0.25, -thick * 0.7)), snowTones(0.34)) +
    fill(minus(whole, shift(whole, thick * 0.4, thick * 0.6)), snowTones(1))
  );
}

/** The shape with tongues of snow hanging from its lower edge. */
export function sagging(shape: Loop, reach: number, seed: number): Shape {
  const r = new Rand(seed),
    hem = minus(shape, shift(shape, 0, -2)).flat(),
    tongues: Loop[] = [];
  let last = -Infinity;
  for (const [x, y] of hem.sort((a, b) => a[0] - b[0])) {
    if (x < last) continue;
    const wide = reach * r.range(0.9, 1.9);
    tongues.push(blob(x, y - reach * 0.3, wide, reach * r.range(0.5, 1.2), 0.05, x));
    last = x + wide * r.range(1.3, 2.2);
  }
  return grow(grow(join(shape, ...tongues), reach * 0.5), -reach * 0.5);
}

export function icicles(points: string, length: number, seed = 1): string {
  const r = new Rand(seed),
    line = curve(pts(points), false, length * 0.34);
  return line
    .filter(() => r.chance(0.7))
    .map(([x, y]) => {
      const [long, half] = [length * r.range(0.4, 1.1), length * 0.11],
        spike: Loop = [
          [x - half, y],
          [x + half, y],
          [x, y + long],
        ];
      return fill(spike, '#a9d0f4') + clip(spike, fill(shift(spike, -half * 0.7, 0), '#f4fbff'));
    })
    .join('');
}

/** A roof's load, by the corners of the roof. */
export const roofSnow = (points: string, thick: number): string =>
  pillow(sagging(curve(pts(points), true, 3), thick * 1.1, points.length), thick);

/** The drawing with a cap `depth` deep on every edge that has open air above it. */
export function capped(drawing: string, depth: number): string {
  const id = newId('s'),
    solid = '<feFuncA type="linear" slope="14" intercept="-5.5"/>',
    layer = (colour: string, down: number, name: string) =>
      `<feOffset in="cap" dy="${down}" result="moved"/><feFlood flood-color="${colour}"/><feComposite in2="moved" operator="in" result="${name}"/>`;
  return `<filter id="${id}" x="-5%" y="-15%" width="110%" height="125%" color-interpolation-filters="sRGB">
    <feComponentTransfer in="SourceAlpha" result="body"><feFuncA type="linear" slope="8" intercept="-6"/></feComponentTransfer>
    <feOffset dy="${depth}" result="lower"/><feComposite in="body" in2="lower" operator="out"/>
    <feGaussianBlur stdDeviation="${depth * 0.34}"/><feComponentTransfer result="cap">${solid}</feComponentTransfer>
    ${layer(snowTones(0.36), depth * 0.05, 'hem')}${layer(snowTones(0.92), -depth * 0.28, 'top')}
    <feMerge><feMergeNode in="SourceGraphic"/><feMergeNode in="hem"/><feMergeNode in="top"/></feMerge>
    </filter><g filter="url(#${id})">${drawing}</g>`;
}

/** A drift blown against the foot of something. */
export const drift = (x: number, y: number, half: number, height: number, ink?: string): string =>
  pillow(
    join(
      blob(x - half * 0.3, y - height * 0.3, half * 0.55, height * 0.7, 0.06, x),
      blob(x, y, half, height * 0.45, 0.08, y),
    ),
    height * 0.26,
    ink,
  );
