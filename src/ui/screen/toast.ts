// One sentence on a card at the foot of any scene, over everything. It takes no presses and goes by itself.
import type { GameObjects, Scene } from 'phaser';
import { textStyle } from '../text.ts';
import { COLORS } from '../theme.ts';
import { FRAME } from './fit.ts';
import { addFrameLayer, overlayDepth } from './frame-layer.ts';

export interface ToastOptions {
  /** Something did not work. */
  bad?: boolean;
  /** How long it stays; otherwise long enough to read it. */
  ms?: number;
}

const shown = new WeakMap<Scene, GameObjects.Container>();

/** Takes the place of the one before. */
export function showToast(scene: Scene, text: string, { bad = false, ms }: ToastOptions = {}): void {
  const style = { ...textStyle(19, '#fff4dc', '700'), align: 'center', wordWrap: { width: 900 } };
  const words = scene.add.text(0, 0, text, style).setOrigin(0.5);
  const [w, h] = [words.width + 56, words.height + 26];
  const g = scene.add.graphics();
  g.fillStyle(0x000000, 0.35).fillRoundedRect(-w / 2, -h / 2 + 5, w, h, 22);
  g.fillStyle(0x2b2119, 1).fillRoundedRect(-w / 2, -h / 2, w, h, 22);
  g.lineStyle(3, bad ? COLORS.red : COLORS.gold, 1).strokeRoundedRect(-w / 2, -h / 2, w, h, 22);
  const y = FRAME.h - 18 - h / 2;
  const card = scene.add.container(FRAME.w / 2, y + 24, [g, words]);

  shown.get(scene)?.destroy();
  const layer = addFrameLayer(scene, overlayDepth.toast).add(card);
  shown.set(scene, layer);
  scene.tweens.add({ targets: card, y, duration: 220, ease: 'Back.easeOut' });
  scene.tweens.add({
    targets: card,
    alpha: 0,
    delay: ms ?? Math.max(2600, 60 * text.length),
    duration: 400,
    onComplete: () => layer.destroy(),
  });
}
