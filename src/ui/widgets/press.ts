// A finger on a button: which pointer pressed it, whether its release still counts as a click, and what it reads there.
import type { GameObjects, Input, Scene, Time } from 'phaser';
import { countDoublePressesOnce, swallowSecondPress } from '../../render/double-presses.ts';
import { reachForSmallButtons } from '../../render/finger-reach.ts';
import { dragMoved } from '../screen/drag-scroll.ts';
import { renderScale, type Size } from '../screen/fit.ts';
import { CLICKABLE, CURSORS } from '../theme.ts';

/** What every press of the game goes by. In page pixels, a button answers to a finger within at least `leastButton`. */
export const leastButton = 40;

/** Once, before the game begins. */
export function setUpPresses(plugin: typeof Input.InputPlugin): void {
  countDoublePressesOnce(plugin, renderScale);
  reachForSmallButtons(plugin, { least: leastButton * renderScale, cursor: CURSORS.over });
}

/** How a button is drawn. */
export type Look = 'idle' | 'hover' | 'down';

type Container = GameObjects.Container;

export interface Release {
  pointer: Input.Pointer;
  /** The pointer is on the button. */
  over: boolean;
  /** Nothing came between press and release: no scrolling, no call that took the finger away, no switching off. */
  counts: boolean;
}

export interface Press {
  /** A finger is on the button. */
  readonly held: boolean;
  /** Forgets the finger; its release will say nothing. */
  cancel(): void;
}

/** Follows the pointer that presses the button, and only that one, until it lets go anywhere on the page. */
export function watchPress(
  scene: Scene,
  button: GameObjects.GameObject,
  on: { down(pointer: Input.Pointer): void; up(release: Release): void },
): Press {
  let finger: { pointer: Input.Pointer; since: number } | undefined;
  const press = {
    get held() {
      return finger !== undefined;
    },
    cancel: () => {
      finger = undefined;
    },
  };

  const release = (pointer: Input.Pointer, under: GameObjects.GameObject[] = []): void => {
    if (finger?.pointer !== pointer) return;
    // A later press of the same finger: the release of this one was lost while the scene slept.
    const same = finger.since === pointer.downTime;
    finger = undefined;
    const counts =
      same &&
      !pointer.wasCanceled &&
      !dragMoved(scene) &&
      canBePressed(button) &&
      !readings.get(button)?.(pointer);
    on.up({ pointer, over: under.includes(button), counts });
  };

  button.on('pointerdown', (pointer: Input.Pointer) => {
    if (finger?.pointer.isDown && finger.pointer !== pointer) return;
    finger = { pointer, since: pointer.downTime };
    on.down(pointer);
  });
  scene.input.on('pointerup', release);
  scene.input.on('pointerupoutside', release);
  button.once('destroy', () => {
    scene.input.off('pointerup', release);
    scene.input.off('pointerupoutside', release);
  });
  return press;
}

/** For cards, rows and pictures that are interactive: a press and a release on them, with no scrolling between. */
export function onClick(
  scene: Scene,
  object: GameObjects.GameObject,
  click: (pointer: Input.Pointer) => void,
): void {
  const up = ({ pointer, over, counts }: Release): void => void (over && counts && click(pointer));
  watchPress(scene, object, { down: () => {}, up });
}

/** How long a finger rests on something until it reads instead of pressing. */
export const fingerReadsMs = 320;
/** How long a tip stays after the finger has left. */
const tipStaysMs = 4000;

export interface Tip {
  show(): void;
  hide(): void;
  /**
   * For what cannot be taken back: a finger's first tap only shows the tip, and the next one presses. A function says for
   * which taps that holds.
   */
  readFirst?: boolean | ((pointer: Input.Pointer) => boolean);
}

/** Whether the finger that has just left the object was only reading there. */
const readings = new WeakMap<GameObjects.GameObject, (pointer: Input.Pointer) => boolean>();

/**
 * Explains what can be pressed: to a mouse while it lies on it, and to a finger that rests, which then presses nothing.
 * What it returns closes the tip at once.
 */
export function explain(scene: Scene, object: GameObjects.GameObject, tip: Tip): () => void {
  let timer: Time.TimerEvent | undefined;
  let open = false;
  const toggle = (shown: boolean): void => {
    timer?.remove();
    if (shown) tip.show();
    else if (open) tip.hide();
    open = shown;
  };
  const closeLater = (): void => {
    timer?.remove();
    if (open) timer = scene.time.delayedCall(tipStaysMs, () => toggle(false));
  };
  object
    .on('pointerover', ({ wasTouch }: Input.Pointer) => wasTouch || toggle(true))
    .on('pointerout', ({ wasTouch }: Input.Pointer) => (wasTouch ? closeLater() : toggle(false)))
    .on('pointerdown', (pointer: Input.Pointer) => {
      if (!pointer.wasTouch || open) return;
      const { downTime } = pointer;
      const rests = (): boolean => pointer.isDown && pointer.downTime === downTime && !dragMoved(scene);
      timer = scene.time.delayedCall(fingerReadsMs, () => rests() && toggle(true));
    })
    .once('destroy', () => toggle(false));
  readings.set(object, (pointer) => {
    if (!pointer.wasTouch) return false;
    const { readFirst } = tip;
    const isLong = pointer.upTime - pointer.downTime >= fingerReadsMs;
    const reads =
      isLong || (!open && (typeof readFirst === 'function' ? readFirst(pointer) : readFirst === true));
    if (reads !== open) toggle(reads);
    // Two quick taps have read nothing.
    if (reads) swallowSecondPress();
    return reads;
  });
  return () => toggle(false);
}

/** A finger's tap on a tip means the tip, and nothing that it hides. A mouse has left it before it presses there. */
export function closeOnTap(tip: Container, { w, h }: Size, close: () => void): void {
  if (!tip.scene.input.activePointer.wasTouch) return;
  const cover = tip.scene.add.zone(w / 2, h / 2, w, h).setInteractive(CLICKABLE);
  tip.add(cover.on('pointerdown', close));
}

/** It is switched on, and shown. */
export function canBePressed(button: GameObjects.GameObject): boolean {
  if (!button.input?.enabled) return false;
  for (let shown: Container | null = button as Container; shown; shown = shown.parentContainer)
    if (!shown.visible) return false;
  return true;
}

/** Whether the pointer is on the button or at most `slack` canvas pixels beside it. */
export function isWithin(button: Container, { x, y }: Input.Pointer, slack: number): boolean {
  const matrix = button.getWorldTransformMatrix();
  const at = matrix.applyInverse(x, y);
  const room = slack / Math.max(0.01, Math.abs(matrix.scaleX));
  return Math.abs(at.x) <= button.width / 2 + room && Math.abs(at.y) <= button.height / 2 + room;
}
