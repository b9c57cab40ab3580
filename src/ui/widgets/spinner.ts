// Three arcs chasing each other, for as long as something is being fetched.
import type { GameObjects, Scene } from 'phaser';

/**
 * The dot's beat of 550 ms out and 550 ms back takes as long as one turn of the ring.
 */
export function spinner(
  scene: Scene,
  x: number,
  y: number,
  radius = 16,
  color = 0xffffff,
  alpha = 0.85,
): GameObjects.Container {
  const thick = Math.max(2, radius / 4);
  const ring = scene.add.graphics().lineStyle(thick, color, alpha);
  // The arcs start at 0, 120 and 240 degrees and span 75 each, which leaves gaps of 45.
  for (const from of [0, 1, 2].map((third) => (third * 2 * Math.PI) / 3)) {
    ring.beginPath();
    ring.arc(0, 0, radius, from, from + Math.PI / 2.4);
    ring.strokePath();
  }
  const dot = scene.add.graphics().fillStyle(color, alpha).fillCircle(0, 0, thick).setScale(0.6);
  const turn = scene.tweens.add({ targets: ring, angle: 360, duration: 1100, repeat: -1 });
  const pulse = scene.tweens.add({
    targets: dot,
    scale: 1.3,
    duration: 550,
    ease: 'Sine.easeInOut',
    yoyo: true,
    repeat: -1,
  });
  // Both tweens repeat for ever, so they have to be removed together with the container.
  return scene.add.container(x, y, [ring, dot]).once('destroy', () => {
    turn.remove();
    pulse.remove();
  });
}
