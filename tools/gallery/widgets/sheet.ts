// Small helpers of the gallery's pages.
import type { GameObjects, Scene } from 'phaser';
import { rimmedStyle } from '../../../src/ui/text.ts';

export type Container = GameObjects.Container;

export function caption(scene: Scene, root: Container, x: number, y: number, text: string): void {
  root.add(scene.add.text(x, y, text, rimmedStyle(15)).setOrigin(0, 0.5));
}

/** Shows a button as if a pointer were over it, or on it. */
export function pose(button: Container, look: 'idle' | 'hover' | 'down'): Container {
  if (look === 'hover') button.emit('pointerover', {});
  if (look === 'down') button.emit('pointerdown', { isDown: true, downTime: -1 });
  return button;
}
