/*
 * Fades an object to nothing, then destroys it when the tween completes.
 */
import type Phaser from 'phaser';

export function fadeOutAndDestroy(
  scene: Phaser.Scene,
  object: Phaser.GameObjects.GameObject,
  duration = 300,
): void {
  scene.tweens.add({ targets: object, alpha: 0, duration, onComplete: () => object.destroy() });
}
