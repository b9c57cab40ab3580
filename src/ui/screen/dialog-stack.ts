// Which dialogs lie over a scene. What listens to the whole scene (keys, scrolling) asks here whether it is covered.
import type { GameObjects, Scene } from 'phaser';

type Container = GameObjects.Container;

/** Sent on the scene's events when a dialog has opened or closed. */
export const dialogsChanged = 'dialogschanged';

const stacks = new WeakMap<Scene, Container[]>();

/** The layer is the top one until another comes, and leaves the stack when it is destroyed. */
export function stackDialog(scene: Scene, layer: Container): void {
  const stack = stacks.get(scene) ?? [];
  stacks.set(scene, stack);
  stack.push(layer);
  layer.once('destroy', () => {
    stack.splice(stack.indexOf(layer), 1);
    scene.events.emit(dialogsChanged);
  });
  scene.events.emit(dialogsChanged);
}

export const topDialog = (scene: Scene): Container | undefined => stacks.get(scene)?.at(-1);

/** Whether a dialog lies over the object; without one, over the screen itself. */
export function isCovered(scene: Scene, object?: GameObjects.GameObject): boolean {
  const top = topDialog(scene);
  for (let at = object; at; at = at.parentContainer) if (at === top) return false;
  return top !== undefined;
}
