// A finger on a button: which pointer pressed it, and whether its release still counts as a click.
import type { GameObjects, Input, Scene } from 'phaser';
import { dragMoved } from '../screen/drag-scroll.ts';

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
    const counts = same && !pointer.wasCanceled && !dragMoved(scene) && canBePressed(button);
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
export function onClick(scene: Scene, object: GameObjects.GameObject, click: () => void): void {
  watchPress(scene, object, { down: () => {}, up: ({ over, counts }) => over && counts && click() });
}

function canBePressed(button: GameObjects.GameObject): boolean {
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
