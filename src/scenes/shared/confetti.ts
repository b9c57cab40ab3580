// For what has been won.
import type { GameObjects } from 'phaser';
import { sfx } from '../../ui/audio.ts';
import { COLORS } from '../../ui/theme.ts';

/**
 * The pieces are children of the view, so each one goes by whichever comes first: the end of its
 * own tween or the end of the view.
 */
export function throwConfetti(view: GameObjects.Container, x: number, y: number): void {
  const colors = [COLORS.gold, COLORS.green, COLORS.pink, COLORS.blue, COLORS.purple, COLORS.orange];
  for (let n = 0; n < 46; n++) {
    const piece = view.scene.add.rectangle(x, y, 8, 12, colors[n % colors.length]);
    view.add(piece);
    // A random direction and a reach of 80 to 300. Height is flattened to 0.6 and lowered by 140,
    // so a piece thrown 100 straight up still ends 80 below its start.
    const [way, far] = [Math.random() * 2 * Math.PI, 80 + Math.random() * 220];
    const tween = view.scene.tweens.add({
      targets: piece.setStrokeStyle(1.5, COLORS.outline).setAngle(Math.random() * 360),
      x: x + far * Math.cos(way),
      y: y + 0.6 * far * Math.sin(way) + 140,
      angle: piece.angle + (n % 2 ? 360 : -360),
      alpha: 0,
      duration: 1400 + Math.random() * 800,
      ease: 'Cubic.easeOut',
      onComplete: () => piece.destroy(),
    });
    // A piece destroyed in flight must not leave a tween running on it.
    piece.once('destroy', () => tween.stop());
  }
  sfx.win();
}
