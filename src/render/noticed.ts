// What comes up by itself lies under fingers and keys that mean what was there before: it answers once it has been seen.
import type { GameObjects } from 'phaser';

type GameObject = GameObjects.GameObject;
type Container = GameObjects.Container;

export const noticedAfterMs = 1000;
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

/**
 * Draws a part of the screen anew because of news. Buttons that then lie elsewhere than before, or did not lie there at
 * all, wait until they are noticed. Rows with buttons that say the same have a name each.
 */
export function drawNews(part: Container, draw: () => void): void {
  const before = new Set(buttonsIn(part).filter(isNoticed).map(signOf));
  draw();
  for (const button of buttonsIn(part)) if (!before.has(signOf(button))) waitUntilNoticed(button);
}

const buttonsIn = (object: GameObject): GameObject[] => [
  ...(object.input?.enabled ? [object] : []),
  ...((object as Container).list ?? []).flatMap(buttonsIn),
];

/** What it says, whom it belongs to, and where it lies. */
function signOf(button: GameObject): string {
  const { tx, ty } = (button as Container).getWorldTransformMatrix();
  return [wordsOf(button), ...namesOf(button), Math.round(tx), Math.round(ty)].join('|');
}

const wordsOf = (object: GameObject): string =>
  (object as GameObjects.Text).text ?? (object as Container).list?.map(wordsOf).join('') ?? '';

const namesOf = (object: GameObject | null): string[] =>
  object ? [object.name, ...namesOf(object.parentContainer)] : [];
