// What comes up by itself lies under fingers and keys that mean what was there before: it answers once it has been seen.
import type { GameObjects } from 'phaser';

type GameObject = GameObjects.GameObject;

const noticedAfterMs = 1000;
/** Where an object keeps the time from which on it answers. */
const answersFrom = 'answersFrom';

/** With all that lies in it. */
export function waitUntilNoticed(object: GameObject): void {
  object.setData(answersFrom, Infinity);
  // A large screen may take a while until it is drawn.
  object.scene.game.events.once('postrender', () => {
    if (object.active) object.setData(answersFrom, performance.now() + noticedAfterMs);
  });
}

export function isNoticed(object: GameObject): boolean {
  for (let one: GameObject | null = object; one; one = one.parentContainer)
    if (one.data?.get(answersFrom) > performance.now()) return false;
  return true;
}
