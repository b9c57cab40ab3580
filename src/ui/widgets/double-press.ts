// A double press counts once, also where the first press puts another button under the finger.
import type { Scene } from 'phaser';
import { overlayDepth } from '../screen/frame-layer.ts';

/** The second press of a double press comes within this, however quick the server is. */
export const doublePressMs = 350;

/** Call it when a press changes the screen: for a moment, nothing around the pointer can be pressed. */
export function swallowSecondPress(scene: Scene): void {
  const { x, y, downTime } = scene.input.activePointer;
  if (downTime === 0) return;
  const side = scene.scale.height / 4;
  const cover = scene.add.zone(x, y, side, side).setDepth(overlayDepth.toast).setInteractive();
  // Only what has been drawn is on top of anything, and the second press may come before the next frame.
  scene.cameras.main.addToRenderList(cover);
  // The moment begins once the first press can be seen: one slow frame would use it up otherwise.
  const begin = (): void => void scene.time.delayedCall(doublePressMs, () => cover.destroy());
  scene.events.once('render', begin);
  cover.once('destroy', () => scene.events.off('render', begin));
}
