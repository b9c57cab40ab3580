// Scrolls the map sideways: it follows a drag, and otherwise eases toward where a fling, the wheel or a button sent it.
import type { Input, Scene } from 'phaser';
import { DRAG_MOVED_KEY, DRAG_THRESHOLD } from '../../../ui/screen/drag-scroll.ts';
import { clampScroll } from './geometry.ts';

/**
 * A frame of 16 ms closes 16 / 120 of the gap, about 13 percent.
 */
const easeMs = 120;
/** A fling carries as far as the drag would have in this time. */
const flingMs = 260;

interface Drag {
  pointer: Input.Pointer;
  x: number;
  from: number;
  moved: boolean;
  lastX: number;
  lastT: number;
  /**
   * Strip units for each millisecond, smoothed over the moves.
   */
  v: number;
}

export class StripScroll {
  scrollTo: number;
  private drag: Drag | undefined;

  /** `unit` gives the canvas pixels for each unit of the strip. */
  constructor(
    private readonly scene: Scene,
    public scroll: number,
    private readonly unit: () => number,
  ) {
    this.scrollTo = scroll;
    const { input } = scene;
    input.on('pointerdown', this.press, this).on('pointermove', this.move, this);
    input.on('pointerup', this.release, this).on('pointerupoutside', this.release, this);
    input.on('wheel', (_pointer: unknown, _over: unknown, dx: number, dy: number) => {
      this.by(0.9 * (Math.abs(dx) > Math.abs(dy) ? dx : dy));
    });
  }

  by(way: number): void {
    this.scrollTo = clampScroll(this.scrollTo + way);
  }

  update(delta: number): void {
    const gap = this.scrollTo - this.scroll;
    // A drag that has moved sets `scroll` itself, so easing stands back. The share is capped at 1,
    // or a slow frame would overshoot the target.
    if (!this.drag?.moved && Math.abs(gap) > 0.5) this.scroll += gap * Math.min(1, delta / easeMs);
  }

  private press(pointer: Input.Pointer): void {
    // A second finger does not take over while the first is down.
    if (this.drag?.pointer.isDown && this.drag.pointer !== pointer) return;
    const { x, time } = pointer;
    this.drag = { pointer, x, from: this.scroll, moved: false, lastX: x, lastT: time, v: 0 };
    this.scene.data.set(DRAG_MOVED_KEY, false);
  }

  private move(pointer: Input.Pointer): void {
    const { drag, scene } = this;
    if (drag?.pointer !== pointer || !pointer.isDown) return;
    const { x, time } = pointer;
    // Once true it stays true, even if the finger comes back to where it started.
    drag.moved ||= Math.abs(x - drag.x) >= DRAG_THRESHOLD * Math.max(1, scene.scale.displayScale.x);
    if (!drag.moved) return;
    scene.data.set(DRAG_MOVED_KEY, true);
    // Measured from where the drag began, so nothing adds up from move to move. Setting the target
    // too leaves no gap to ease.
    this.scroll = this.scrollTo = clampScroll(drag.from - (x - drag.x) / this.unit());
    // Minus, as a drag to the left scrolls onward. From rest, 20 pixels left in 10 ms at 2 pixels
    // to a unit give 0.6, and letting go then sends the strip 0.6 * 260 = 156 further, unless it
    // meets an end.
    drag.v = 0.4 * drag.v - (0.6 * (x - drag.lastX)) / this.unit() / Math.max(1, time - drag.lastT);
    drag.lastX = x;
    drag.lastT = time;
  }

  private release(pointer: Input.Pointer): void {
    const { drag } = this;
    if (drag?.pointer !== pointer) return;
    this.drag = undefined;
    if (drag.moved) this.scrollTo = clampScroll(this.scroll + drag.v * flingMs);
  }
}
