// The village crystal: a gem and the five splinters that circle it. Every set of pictures has the same keys.

export const DEFAULT_CRYSTAL_SET = 'crystal';

/** `height` is the gem's at scale 1; `shard` is a splinter's scale relative to the gem's. */
export const CRYSTAL_GEM = { key: 'crystal_gem', height: 236, shard: 1.05 } as const;

/** On painted story grounds a single splinter stands for the whole crystal. */
export const GROUND_GEM = { height: 236, scale: 0.44 } as const;

export const crystalGemKey = (set: string = DEFAULT_CRYSTAL_SET): string => `${set}_gem`;

export const crystalShardKey = (n: number, set: string = DEFAULT_CRYSTAL_SET): string =>
  `${set}_shard_${n + 1}`;

export interface CrystalOrbit {
  /** Radians, and radians a second; below 0 it turns the other way. */
  phase: number;
  speed: number;
  /** Half the ellipse's width and height, and its height above the gem's foot, as shares of the gem's height. */
  rx: number;
  ry: number;
  lift: number;
  scale: number;
}

// oxfmt-ignore
export const CRYSTAL_ORBIT: readonly CrystalOrbit[] = [
  { phase: 0,   speed:  0.55, rx: 0.356, ry: 0.11,  lift: 0.636, scale: 1 },
  { phase: 1.3, speed: -0.45, rx: 0.314, ry: 0.093, lift: 0.407, scale: 0.95 },
  { phase: 2.5, speed:  0.62, rx: 0.39,  ry: 0.123, lift: 0.517, scale: 0.9 },
  { phase: 3.8, speed: -0.5,  rx: 0.28,  ry: 0.085, lift: 0.805, scale: 0.8 },
  { phase: 5.1, speed:  0.7,  rx: 0.339, ry: 0.11,  lift: 0.246, scale: 0.75 },
];

export interface OrbitPoint {
  x: number;
  y: number;
  /** Before the gem rather than behind it. */
  front: boolean;
  scale: number;
}

/** Where a splinter is after `t` seconds, around a gem `size` high whose foot is at (x, y). */
export function gemOrbitPoint(
  { phase, speed, rx, ry, lift, scale }: CrystalOrbit,
  t: number,
  x: number,
  y: number,
  size: number,
  spread = 1,
): OrbitPoint {
  const angle = t * speed + phase;
  const front = Math.sin(angle) > 0;
  return {
    x: x + Math.cos(angle) * rx * size * spread,
    y: y - lift * size + Math.sin(angle) * ry * size * spread,
    front,
    scale: front ? scale : scale * 0.85,
  };
}
