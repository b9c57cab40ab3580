// Vector pictures that go to players as they are: fewer points and shorter numbers, and a size of their own.
import type { Pic } from './props.ts';

type Point = [number, number];

/** leaves out the points between which the line hardly bends */
function straighten(line: Point[], off: number): Point[] {
  if (line.length < 3) return line;
  const [a, b] = [line[0], line[line.length - 1]],
    length = Math.hypot(b[0] - a[0], b[1] - a[1]);
  let worst = 0,
    at = 0;
  for (let i = 1; i < line.length - 1; i++) {
    const [x, y] = line[i],
      d = length
        ? Math.abs((b[0] - a[0]) * (a[1] - y) - (a[0] - x) * (b[1] - a[1])) / length
        : Math.hypot(x - a[0], y - a[1]);
    if (d > worst) [worst, at] = [d, i];
  }
  if (worst <= off) return [a, b];
  return [...straighten(line.slice(0, at + 1), off).slice(0, -1), ...straighten(line.slice(at), off)];
}

/** the drawing `width` pixels wide; `off` is how far a line may stray, in those pixels */
export function vector([svg, w, h]: Pic, width: number, off = 0.12): string {
  const k = w / width,
    digits = k > 2 ? 0 : 1,
    put = (v: number) => String(Number(v.toFixed(digits)));
  // The kit counts on from drawing to drawing; here the names begin anew, so that a file comes out the same each time.
  const names = new Map([...svg.matchAll(/ id="(\w+)"/g)].map(([, id], at) => [id, `c${at + 1}`]));
  return svg
    .replace(/(id="|url\(#|href="#)(\w+)/g, (_, before: string, id: string) => before + (names.get(id) ?? id))
    .replace(/ d="([^"]*)"/g, (whole, d: string) => {
      if (/[^MLZ\d\s.-]/.test(d)) return whole;
      const loops = d.split(/(?=M)/).map((loop) => {
        const points = loop
          .replace(/[MZ]/g, '')
          .split('L')
          .map((p) => p.trim().split(' ').map(Number) as Point);
        const half = points.length >> 1,
          kept = [
            ...straighten(points.slice(0, half + 1), off * k).slice(0, -1),
            ...straighten([...points.slice(half), points[0]], off * k).slice(0, -1),
          ];
        let [px, py] = [0, 0];
        return `${kept
          .map(([x, y], i) => {
            const [u, v] = [Number(put(x)), Number(put(y))],
              step = `${put(u - px)} ${put(v - py)}`;
            [px, py] = [u, v];
            return (i === 0 ? 'm' : i === 1 ? 'l' : ' ') + (i === 0 ? `${u} ${v}` : step);
          })
          .join('')}z`.replace(/ -/g, '-');
      });
      return ` d="${loops.join('').replace(/m(?=[\d-])/g, 'M')}"`;
    })
    .replace(/ xmlns:xlink="[^"]*"/, '')
    .replace(/ width="[\d.]+" height="[\d.]+"/, ` width="${width}" height="${Math.round((h * width) / w)}"`);
}
