// A gem's picture, which may float in its own light.
import type { Pen } from '../../../ui/drawing/pen.ts';
import { keepMoving, makeGlow } from '../light.ts';
import { gemKind } from './gem-list.ts';

/** `float` is how far it rises and sinks. */
export function gemImage(pen: Pen, rarity: number, x: number, y: number, size: number, float = 0): void {
  const { key, color } = gemKind(rarity);
  if (float > 0)
    pen.add(
      makeGlow(pen.scene, x, y, 1.3 * size, color)
        .setBlendMode('NORMAL')
        .setAlpha(0.45),
    );
  const gem =
    pen.picture(key, x, y, size) ??
    pen.add(pen.scene.add.rectangle(x, y, size / 2, size / 2, color).setAngle(45));
  if (float <= 0) return;
  // Neighbours differ a little, so that they do not rise in step.
  const duration = 2600 + ((13 * x + 7 * y) % 500);
  keepMoving(gem.setY(y + float), { y: y - float, duration, yoyo: true, ease: 'Sine.easeInOut' });
}
