const frameMs = 1000 / 60;

/** Closes `share` of the gap in every sixtieth of a second, however long this frame took. */
export function easeTowards(value: number, target: number, share: number, deltaMs: number): number {
  return target + (value - target) * (1 - share) ** (deltaMs / frameMs);
}
