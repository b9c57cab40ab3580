// Drawing at another size with the same pen: whatever is enlarged or shrunk keeps the weight of its contour.
import { Art, moved, type Poly } from '../kit/ink.ts';

class Pen extends Art {
  readonly zoom: number;

  constructor(zoom: number) {
    super();
    this.zoom = zoom;
  }

  override ink(p: Poly, w: number, colour?: string, seed?: number, fade?: (x: number, y: number) => number) {
    return super.ink(p, w / this.zoom, colour, seed, fade);
  }
}

export interface Place {
  x?: number;
  y?: number;
  size?: number;
  /** degrees, counter-clockwise */
  turn?: number;
  mirror?: boolean;
}

/** Draws something that has its own foot at (0, 0) at a place. */
export function put(a: Art, { x = 0, y = 0, size = 1, turn = 0, mirror }: Place, draw: (a: Art) => void) {
  const side = mirror ? -1 : 1;
  const pen = new Pen((a instanceof Pen ? a.zoom : 1) * size);
  pen.lit = a.lit === side ? 1 : -1;
  // the reach of every shape is turned by itself: a turned box would be too wide
  pen.grow = (p, pad = 0) => {
    if (isClipped(pen)) return;
    const mirrored = p.map(([u, v]): [number, number] => [u * side, v]);
    a.grow(moved(mirrored, x, y, size, turn, [0, 0]), pad * size);
  };
  draw(pen);
  a.svg += `<g transform="translate(${x} ${-y}) rotate(${-turn}) scale(${size * side} ${size})">${pen.svg}</g>`;
}

const isClipped = (a: Art): boolean => a['clipped'] > 0;

/** Draws a tail as it is seen on the creature: x leads away from the rump and y is up. */
export const fromRump = (a: Art, draw: (a: Art) => void) => put(a, { turn: 82 }, draw);

/** Draws something on the back that must stand nearly upright, though the back slopes. */
export const onBack = (a: Art, draw: (a: Art) => void) => put(a, { x: 10, y: 44, turn: 28 }, draw);
