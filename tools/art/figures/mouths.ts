// What every mouth starts from: a smile, shut or open, whose near corner is raised. Whatever else it has hangs from that.
import { curve, INK, oval, type Art } from '../kit/ink.ts';
import { small } from './part-kit.ts';

export const TOOTH = '#FFFDF2';
export const TONGUE = '#F7858C';
const THROAT = '#7A2B38';

/** The crease where a raised corner pushes into the cheek. */
const dimple = (a: Art, x: number, y: number) =>
  a.line(
    [
      [x - 11, y + 9],
      [x + 3, y + 4],
      [x + 10, y - 8],
    ],
    10,
    INK,
    0.5,
    0.5,
  );

/** A shut smile that reaches `half` to each side and has its corners at about `y`. */
export function smile(a: Art, half = 46, y = 4) {
  const deep = 12 + half * 0.22;
  a.line(
    [
      [-half, y],
      [-half * 0.5, y - deep * 0.8],
      [half * 0.1, y - deep],
      [half * 0.66, y - deep * 0.56],
      [half, y + 10],
    ],
    14,
    INK,
    0.6,
    0.6,
  );
  dimple(a, half, y + 10);
}

/** An open smile, `deep` from lip to chin, with a tongue; `teeth` draws inside it. */
export function laugh(a: Art, half = 46, deep = 50, y = 0, teeth?: (a: Art) => void) {
  const lips = curve([
    [-half, y, 1],
    [0, y - 6],
    [half, y + 9, 1],
    [half * 0.72, y - deep * 0.62],
    [0, y - deep],
    [-half * 0.74, y - deep * 0.64],
  ]);
  small(a, lips, THROAT, {
    w: 10,
    core: 0,
    inside: (a) => {
      a.fill(oval(half * 0.12, y - deep * 0.96, half * 0.66, deep * 0.48), TONGUE);
      teeth?.(a);
    },
  });
  dimple(a, half + 4, y + 13);
}
