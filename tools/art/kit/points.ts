// Points written as text: "x,y x,y! x,y", where "!" marks a sharp corner. Long contours stay readable this way.
import { curve, type Poly, type Pt } from './ink.ts';

const cache = new Map<string, Pt[]>();

/** The points of a text, scaled by `k` and moved by (dx, dy). */
export function pts(text: string, k = 1, dx = 0, dy = 0): Pt[] {
  let list = cache.get(text);
  if (!list) {
    list = text
      .trim()
      .split(/\s+/)
      .map((word) => {
        const [x, y] = word.replace('!', '').split(',').map(Number);
        return word.endsWith('!') ? ([x, y, 1] as Pt) : ([x, y] as Pt);
      });
    cache.set(text, list);
  }
  if (k === 1 && !dx && !dy) return list;
  return list.map((p) => (p[2] ? [p[0] * k + dx, p[1] * k + dy, 1] : [p[0] * k + dx, p[1] * k + dy]));
}

/** A closed, smooth contour through the points of a text. */
export const shape = (text: string, k = 1, dx = 0, dy = 0): Poly => curve(pts(text, k, dx, dy));
