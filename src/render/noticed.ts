// What comes up by itself lies under fingers and keys that mean what was there before: it answers once it has been seen.
import type { GameObjects } from 'phaser';

type GameObject = GameObjects.GameObject;
type Container = GameObjects.Container;

export const noticedAfterMs = 1000;
/** Where an object keeps the time from which on it answers: never, until it has been drawn. */
const answersFrom = 'answersFrom';

/** With all that lies in it. */
export function waitUntilNoticed(object: GameObject, afterMs = noticedAfterMs): void {
  object.setData(answersFrom, Infinity);
  // A large screen may take a while until it is drawn.
  object.scene.game.events.once('postrender', () => {
    if (object.active) object.setData(answersFrom, performance.now() + afterMs);
  });
}

const waitsUntil = (object: GameObject | null): number =>
  object ? Math.max(object.data?.get(answersFrom) ?? 0, waitsUntil(object.parentContainer)) : 0;

export const isNoticed = (object: GameObject): boolean => waitsUntil(object) <= performance.now();

/** A button, what the player knows it by, and where it lies. */
export interface PlacedButton {
  button: GameObject;
  sign: string;
  x: number;
  y: number;
}

/** A button that has moved no further still lies where it lay. */
const sameSpot = 12;

/**
 * Draws a part of the screen anew because of news, and not because somebody has pressed it. Buttons that then lie elsewhere
 * than before, or did not lie there at all, wait until they are noticed; those that wait already do so no longer for it.
 */
export function drawNews(buttons: () => PlacedButton[], draw: () => void, afterMs = noticedAfterMs): void {
  const before = buttons().map((old) => ({ ...old, until: waitsUntil(old.button) }));
  draw();
  for (const { button, sign, x, y } of buttons()) {
    const old = before.find((one) => one.sign === sign && Math.hypot(one.x - x, one.y - y) < sameSpot);
    if (old && old.until < Infinity) button.setData(answersFrom, old.until);
    else waitUntilNoticed(button, afterMs);
  }
}

/** All that can be pressed in a part of the screen. Rows with buttons that say the same have a name each. */
export const buttonsOf = (part: Container) => (): PlacedButton[] =>
  pressable(part).map((button) => {
    const { tx: x, ty: y } = (button as Container).getWorldTransformMatrix();
    return { button, sign: [wordsOf(button), ...namesOf(button)].join('|'), x, y };
  });

const pressable = (object: GameObject): GameObject[] => [
  ...(object.input?.enabled ? [object] : []),
  ...((object as Container).list ?? []).flatMap(pressable),
];

const wordsOf = (object: GameObject): string =>
  (object as GameObjects.Text).text ?? (object as Container).list?.map(wordsOf).join('') ?? '';

const namesOf = (object: GameObject | null): string[] =>
  object ? [object.name, ...namesOf(object.parentContainer)] : [];
