// Scenery moves by the time that has passed, not by frames.
import type { Scene } from 'phaser';

const frameMs = 1000 / 60;

/** Closes `share` of the gap in every sixtieth of a second, however long this frame took. */
export function easeTowards(value: number, target: number, share: number, deltaMs: number): number {
  return target + (value - target) * (1 - share) ** (deltaMs / frameMs);
}

/** Seconds since the last frame; after a long one the scenery does not jump. */
export const sceneryStep = (scene: Scene): number => Math.min(250, scene.game.loop.delta) / 1000;
