// Deterministic random numbers and hashing over 32-bit words: the same seed gives the same game on every machine.

const fnvStart = 2166136261;
const fnvPrime = 16777619;

/** A small generator whose whole state is one word, so that copying the word copies the generator. */
export class SeededRandom {
  /** Reading it does not advance the generator. */
  state: number;

  constructor(seed: number) {
    this.state = seed >>> 0;
  }

  /** A new seed for one purpose of a stream's own: `salt` tells the purposes of one seed apart. */
  static derive(seed: number, salt: number): number {
    return (Math.imul(seed ^ 0x9e3779b9, 0x85ebca6b) + Math.imul(salt + 1, 0xc2b2ae35)) >>> 0;
  }

  u32(): number {
    this.state = (this.state + 0x6d2b79f5) >>> 0;
    let mixed = this.state;
    mixed = Math.imul(mixed ^ (mixed >>> 15), mixed | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return (mixed ^ (mixed >>> 14)) >>> 0;
  }

  /** From 0 up to, but not including, `count`. */
  int(count: number): number {
    return this.u32() % count;
  }

  /** From `low` to `high`, both included. */
  range(low: number, high: number): number {
    return low + this.int(high - low + 1);
  }

  /** An empty list gives nothing and still costs one draw, so that later draws do not shift. */
  pick<T>(list: readonly [T, ...T[]]): T;
  pick<T>(list: readonly T[]): T | undefined;
  pick<T>(list: readonly T[]): T | undefined {
    return list[this.int(list.length)];
  }
}

/** The generator's seed for a seed given as text. */
export function hashSeed(text: string): number {
  return mixText(fnvStart, text) >>> 0;
}

/** Condenses numbers and texts, in the order they are written, into eight hexadecimal digits. */
export class StateHasher {
  #hash = fnvStart;

  /** Writes the low 32 bits of the whole part; a missing value counts as 0. */
  number(value: number | undefined): this {
    const word = (value ?? 0) | 0;
    let hash = this.#hash;
    for (let shift = 0; shift < 32; shift += 8) {
      hash = Math.imul(hash ^ ((word >>> shift) & 0xff), fnvPrime);
    }
    this.#hash = hash;
    return this;
  }

  /** Writes the text's code units, without its length. */
  text(value: string): this {
    this.#hash = mixText(this.#hash, value);
    return this;
  }

  hex(): string {
    return (this.#hash >>> 0).toString(16).padStart(8, '0');
  }
}

function mixText(start: number, text: string): number {
  let hash = start;
  for (let i = 0; i < text.length; i++) hash = Math.imul(hash ^ text.charCodeAt(i), fnvPrime);
  return hash;
}
