// Roots burst out of the ground, hold for a moment and sink back.
import type Phaser from 'phaser';
import { fxImage } from './puffs.ts';

export const ROOT_HOLD_MS = 650;
const moveMs = 260;
const sunk = 0.05;

function riseAndSink(
  scene: Phaser.Scene,
  roots: Phaser.GameObjects.Image,
  scale: number,
  delay: number,
): void {
  roots.setOrigin(0.5, 1).setScale(scale, sunk * scale);
  scene.tweens.add({ targets: roots, scaleY: scale, delay, duration: moveMs, ease: 'Back.easeOut' });
  scene.tweens.add({
    targets: roots,
    scaleY: sunk * scale,
    delay: delay + moveMs + ROOT_HOLD_MS,
    duration: moveMs,
    ease: 'Back.easeIn',
    onComplete: () => roots.destroy(),
  });
}

/** (x, y) is the foot of whoever is held, `width` by `height` its size in pixels. */
export function rootBurst(
  scene: Phaser.Scene,
  x: number,
  y: number,
  width: number,
  depth: number,
  height = width,
): void {
  let spread = 0.6 * width;
  const burst = fxImage(scene, 'fx_root_burst', x, y + 4, width, 1, depth);
  if (burst) {
    const scale = Math.min((1.05 * width) / burst.width, (0.55 * height) / burst.height);
    spread = burst.width * scale;
    riseAndSink(scene, burst, scale, 0);
  }
  for (const side of [-1, 1]) {
    const tendril = fxImage(scene, 'fx_root_tendril', x, y + 2, width, 1, depth);
    if (!tendril) return;
    const scale = Math.min((0.38 * width) / tendril.width, (0.65 * height) / tendril.height);
    tendril.setFlipX(side > 0).x += side * Math.max(0, spread / 2 - 0.35 * tendril.width * scale);
    riseAndSink(scene, tendril, scale, 70);
  }
}
