// Repeatable chance: the same seed draws the same picture for ever.

/** Random numbers from 0 to 1. */
export function rng(seed: number): () => number {
  let state = (seed * 2654435761) >>> 0 || 1;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = Math.imul(state ^ (state >>> 15), state | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  };
}

/** The same numbers with the questions that drawings ask most. */
export class Rand {
  readonly next: () => number;
  constructor(seed = 1) {
    this.next = rng(seed);
    for (let i = 0; i < 4; i++) this.next();
  }
  range(a: number, b: number): number {
    return a + (b - a) * this.next();
  }
  /** Bell-shaped, about -1 to 1. */
  bell(): number {
    return (this.next() + this.next() + this.next()) / 1.5 - 1;
  }
  pick<T>(a: readonly T[]): T {
    return a[Math.floor(this.next() * a.length)]!;
  }
  chance(p: number): boolean {
    return this.next() < p;
  }
}
