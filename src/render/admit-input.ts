// Phaser lets a new interactive object wait until the next frame; a press before that falls through it.
import type { GameObjects, Scene } from 'phaser';

interface InputLists {
  _list: GameObjects.GameObject[];
  _pendingInsertion: GameObjects.GameObject[];
}

/** Everything that was made interactive since the last frame answers presses from now on. */
export function admitInput(scene: Scene): void {
  const input = scene.input as unknown as InputLists;
  input._list = input._list.concat(input._pendingInsertion.splice(0));
}
