// Scrolling by dragging, flinging and the wheel. The scene owns the value that scrolls.
import type { GameObjects, Input, Scene } from 'phaser';
import { isCovered } from './dialog-stack.ts';

/** Page pixels that a finger travels before its press becomes a drag. */
export const DRAG_THRESHOLD = 10;
/** What a fling keeps of its speed after a sixtieth of a second: it coasts as far as in any phone's list. */
export const FLING_DECAY = 0.967;
/** How far it goes in all, as milliseconds at its first speed. */
const coastMs = -16.7 / Math.log(FLING_DECAY);
export const DRAG_MOVED_KEY = 'dragScroll.moved';

/** Units a millisecond below which a fling stands still. */
const standstill = 0.01;
/** And from which on nobody can aim at a row: a tap on the list only stops it. */
const tooFastToAim = 0.15;
/** A finger that has rested for so long before it lifts flings nothing. */
const restMs = 80;

/**
 * True from the moment a press has become a drag, or has stopped a fling, until the next press. What lies under the
 * finger then does nothing.
 */
export function dragMoved(scene: Scene): boolean {
  return scene.data?.get(DRAG_MOVED_KEY) === true;
}

export interface DragScrollOptions {
  get(): number;
  /** Keeps the value within its range and draws it. */
  set(value: number): void;
  /** Canvas pixels for each unit of the value. */
  unit(): number;
  /** Whether a press or a turn of the wheel there is meant for this scroller. */
  enabled?(pointer: Input.Pointer): boolean;
  /** What scrolls. The scroller ends with it, and works in a dialog only if it lies in that. */
  view?: GameObjects.GameObject;
  /** Up and down unless it says otherwise. */
  axis?: 'x' | 'y';
}

interface Drag {
  pointer: Input.Pointer;
  /** It has left the place where it went down. */
  pulls: boolean;
  /** Where the pointer and the value were when scrolling began. */
  startAt: number;
  startValue: number;
  lastAt: number;
  lastTime: number;
}

/** Lets the scene scroll until it shuts down. `moved` says the same as `dragMoved`. */
export function dragScroll(scene: Scene, options: DragScrollOptions): { readonly moved: boolean } {
  const { get, set, unit, view, axis = 'y' } = options;
  const enabled = (pointer: Input.Pointer): boolean =>
    !isCovered(scene, view) && (options.enabled?.(pointer) ?? true);
  const state = { moved: false };
  let drag: Drag | undefined;
  let velocity = 0;

  const mark = (moved: boolean): void => {
    state.moved = moved;
    scene.data.set(DRAG_MOVED_KEY, moved);
  };

  const isInView = (object: GameObjects.GameObject): boolean =>
    object === view || (object.parentContainer !== null && isInView(object.parentContainer));

  const press = (pointer: Input.Pointer, [top]: GameObjects.GameObject[] = []): void => {
    // A second finger neither ends the drag nor frees the buttons under the first.
    if (drag?.pointer.isDown && drag.pointer !== pointer) return;
    // Another scroller of this scene may just have been stopped.
    if (state.moved) mark(false);
    drag = undefined;
    if (!enabled(pointer)) return;
    // What stands beside a rolling list stands still, and can be aimed at.
    const beside = view !== undefined && top !== undefined && !isInView(top);
    if (Math.abs(velocity) > tooFastToAim && !beside) mark(true);
    velocity = 0;
    const at = pointer[axis];
    drag = { pointer, pulls: false, startAt: at, startValue: get(), lastAt: at, lastTime: pointer.time };
  };

  const move = (pointer: Input.Pointer): void => {
    if (drag?.pointer !== pointer) return;
    const { [axis]: at, time } = pointer;
    if (!drag.pulls) {
      const threshold = DRAG_THRESHOLD * Math.max(1, scene.scale.displayScale.y);
      if (Math.abs(at - drag.startAt) < threshold) return;
      drag.pulls = true;
      mark(true);
      // Measured from here on, so that the page does not jump.
      drag.startAt = at;
      drag.startValue = get();
    }
    set(drag.startValue - (at - drag.startAt) / unit());
    const speed = -(at - drag.lastAt) / unit() / Math.max(1, time - drag.lastTime);
    velocity = 0.4 * velocity + 0.6 * speed;
    drag.lastAt = at;
    drag.lastTime = time;
  };

  const release = (pointer?: Input.Pointer): void => {
    if (!drag || (pointer && drag.pointer !== pointer)) return;
    const rested = pointer !== undefined && pointer.time - drag.lastTime > restMs;
    if (!drag.pulls || rested) velocity = 0;
    drag = undefined;
  };

  const wheel = (pointer: Input.Pointer, _over: unknown, dx: number, dy: number): void => {
    if (!enabled(pointer)) return;
    velocity = 0;
    // As far as on any web page.
    set(get() + ((axis === 'x' ? dx + dy : dy) * scene.scale.displayScale.y) / unit());
  };

  const update = (_time: number, delta: number): void => {
    if (drag || Math.abs(velocity) < standstill) return;
    const from = get();
    const kept = FLING_DECAY ** (delta / 16.7);
    // However long a frame lasts, the way is the same.
    set(from + velocity * coastMs * (1 - kept));
    // At the end of the list it has stopped, and a tap there is a tap.
    velocity = get() === from ? 0 : velocity * kept;
  };

  const { input, events } = scene;
  const heard = {
    pointerdown: press,
    pointermove: move,
    pointerup: release,
    pointerupoutside: release,
    gameout: () => release(),
    wheel,
  };
  for (const [name, react] of Object.entries(heard)) input.on(name, react);
  events.on('update', update);
  const stop = (): void => {
    events.off('shutdown', stop);
    view?.off('destroy', stop);
    for (const [name, react] of Object.entries(heard)) input.off(name, react);
    events.off('update', update);
    if (state.moved) mark(false);
  };
  events.once('shutdown', stop);
  view?.once('destroy', stop);
  return state;
}
