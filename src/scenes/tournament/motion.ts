// How things on the tournament screen move. Every tween ends with what it moves, as the page is often drawn anew.
import type { GameObjects, Types } from 'phaser';

type Thing = GameObjects.GameObject | undefined;
type Motion = Omit<Types.Tweens.TweenBuilderConfig, 'targets'>;

export function move<Moved extends Thing>(thing: Moved, motion: Motion): Moved {
  const tween = thing?.scene.tweens.add({ targets: thing, ...motion });
  thing?.once('destroy', () => tween?.stop());
  return thing;
}

/** There and back, for ever. */
const sway = <Moved extends Thing>(thing: Moved, motion: Motion): Moved =>
  move(thing, { ease: 'Sine.easeInOut', yoyo: true, repeat: -1, ...motion });

/** For what asks for the player's move. */
export const pulse = <Moved extends Thing>(thing: Moved): Moved =>
  sway(thing, { scale: 1.06, duration: 620 });

/** For words that wait. */
export const glimmer = <Moved extends Thing>(thing: Moved): Moved =>
  sway(thing, { alpha: 0.5, duration: 600 });

export const bob = <Moved extends Thing>(thing: Moved, by = 6, duration = 900): Moved =>
  sway(thing, { y: `-=${by}`, duration });

export const rock = <Moved extends Thing>(thing: Moved, degrees: number, duration = 900): Moved =>
  sway(thing, { angle: { from: -degrees, to: degrees }, duration });

export function popIn(
  thing: GameObjects.Container | GameObjects.Image | undefined,
  from: number,
  duration: number,
): void {
  if (thing)
    move(thing, { scale: { from: from * thing.scale, to: thing.scale }, duration, ease: 'Back.easeOut' });
}

/** The `order`th of the things that come in one after another. */
export function comeIn(view: GameObjects.Container, order: number): void {
  const { y } = view;
  const delay = 40 * Math.min(order, 16);
  move(view.setAlpha(0).setY(y + 18), { alpha: 1, y, delay, duration: 280, ease: 'Back.easeOut' });
}
