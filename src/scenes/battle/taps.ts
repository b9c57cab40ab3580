// When a press is a tap and when it has become a drag. A finger trembles by page pixels, however fine the canvas is.
import type Phaser from 'phaser';
import { doublePress } from '../../render/double-presses.ts';
import { renderScale } from '../../ui/screen/fit.ts';
import type { CanvasPoint } from './points.ts';
import { travelled } from './registries.ts';

type Pointer = Phaser.Input.Pointer;

const dragFrom = 10;
const tapWithin = 12;

export const isDrag = (pointer: Pointer, from?: CanvasPoint): boolean =>
  travelled(pointer, from) / renderScale >= dragFrom;

export const isTap = (pointer: Pointer, from?: CanvasPoint): boolean =>
  travelled(pointer, from) / renderScale < tapWithin;

/** The finger that has just pressed or lifted. `activePointer` is the one that moved last: the thumb that steers. */
export function lastFinger({ manager }: Phaser.Input.InputPlugin): Pointer {
  const actedAt = ({ downTime, upTime }: Pointer): number => Math.max(downTime, upTime);
  return manager.pointers.reduce((last, next) => (actedAt(next) > actedAt(last) ? next : last));
}

/** A nervous finger taps twice before its owner has seen what the first tap did. */
const secondTapMs = 700;

/** Whether the press comes down where that tap did. */
function isOn({ downX, downY, wasTouch }: Pointer, { x, y }: CanvasPoint): boolean {
  const away = Math.hypot(downX - x, downY - y) / renderScale;
  return away < doublePress[wasTouch ? 'finger' : 'mouse'];
}

/** Whether the press only repeats that tap, in whose place something else may lie by now. */
export const repeatsTap = (pointer: Pointer, tap: CanvasPoint & { time: number }): boolean =>
  pointer.downTime - tap.time < secondTapMs && isOn(pointer, tap);

/**
 * For cards that open under the pointer: whoever taps that place again may mean to close them. What this returns tells
 * whether a tap on a card is the first since, and on that place.
 */
export function openedBy({ downX: x, downY: y }: Pointer): (pointer: Pointer) => boolean {
  let isFirst = true;
  return (pointer) => {
    const mayClose = isFirst && isOn(pointer, { x, y });
    isFirst = false;
    return mayClose;
  };
}

/** Answers a press and release on the object itself: what opened under a finger does not take its release. */
export function onTap(target: Phaser.GameObjects.GameObject, action: (pointer: Pointer) => void): void {
  let armed: Pointer | undefined;
  target.on('pointerdown', (pointer: Pointer) => (armed = pointer));
  target.on('pointerout', () => (armed = undefined));
  target.on('pointerup', (pointer: Pointer) => {
    const counts = armed === pointer && !pointer.wasCanceled && isTap(pointer);
    armed = undefined;
    if (counts) action(pointer);
  });
}
