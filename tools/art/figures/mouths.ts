// What every mouth starts from: a smile, a little or wide open, whose near corner is raised. Whatever else it has hangs from that.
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

/**
 * A quiet smile that reaches `half` to each side and has its corners at about `y`. Its lips are a little apart: a mouth
 * bites by growing, and one that is shut stays shut.
 */
export function smile(a: Art, half = 46, y = 4) {
  const deep = 12 + half * 0.22,
    lips = curve([
      [-half, y, 1],
      [-half * 0.5, y - deep * 0.5],
      [half * 0.1, y - deep * 0.6],
      [half * 0.66, y - deep * 0.26],
      [half, y + 10, 1],
      [half * 0.6, y - deep * 1.3],
      [0, y - deep * 1.9],
      [-half * 0.6, y - deep * 1.4],
    ]);
  small(a, lips, THROAT, {
    w: 10,
    core: 0,
    inside: (a) => a.fill(oval(half * 0.08, y - deep * 1.9, half * 0.4, deep * 0.5), TONGUE),
  });
  dimple(a, half, y + 10);
}

/** What opens below the middle of a lip with two bows, `deep` to the chin. */
export function parted(a: Art, half: number, deep: number) {
  const chin = curve([
    [-half, -8, 1],
    [0, 4],
    [half, -8, 1],
    [half * 0.6, -deep * 0.86],
    [0, -deep - 6],
    [-half * 0.6, -deep * 0.86],
  ]);
  small(a, chin, THROAT, {
    w: 9,
    core: 0,
    inside: (a) => a.fill(oval(0, -deep - 4, half * 0.6, deep * 0.4), TONGUE),
  });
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
