/**
 * Draws one entry at even odds; the list must hold at least one.
 */
export function pickOne<T>(list: readonly T[]): T {
  return list[Math.floor(Math.random() * list.length)]!;
}
