// How the five shards of a crystal circle it. Radii and lift are shares of the crystal's height.

export interface Orbit {
  readonly phase: number;
  /** Radians a second; a negative one turns the other way. */
  readonly speed: number;
  readonly rx: number;
  readonly ry: number;
  readonly lift: number;
  readonly scale: number;
}

export const CRYSTAL_ORBIT: readonly Orbit[] = [
  { phase: 0, speed: 0.55, rx: 0.356, ry: 0.11, lift: 0.636, scale: 1 },
  { phase: 1.3, speed: -0.45, rx: 0.314, ry: 0.093, lift: 0.407, scale: 0.95 },
  { phase: 2.5, speed: 0.62, rx: 0.39, ry: 0.123, lift: 0.517, scale: 0.9 },
  { phase: 3.8, speed: -0.5, rx: 0.28, ry: 0.085, lift: 0.805, scale: 0.8 },
  { phase: 5.1, speed: 0.7, rx: 0.339, ry: 0.11, lift: 0.246, scale: 0.75 },
];

export const crystalShardKey = (n: number, set = 'crystal'): string => `${set}_shard_${n + 1}`;
