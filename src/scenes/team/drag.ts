// Press, drag and drop, the same for creatures, totems and items. The scene's pointer is followed and not the thing
// that was pressed, so a drag outlasts whatever is drawn anew under it.
import type { GameObjects, Input, Scene } from 'phaser';
import type { Pen } from '../../ui/drawing/pen.ts';
import { sfx } from '../../ui/audio.ts';
import type { Area } from '../../ui/screen/fit.ts';
import { addFrameLayer } from '../../ui/screen/frame-layer.ts';
import { keyStop } from '../../ui/screen/key-stops.ts';
import { CLICKABLE } from '../../ui/theme.ts';
import { coachDepth } from '../shared/lesson-coach.ts';
import { middleOf, type Point } from './layout.ts';

/** A press that moves less is a tap. */
const DRAG_SLOP = 8;

export interface Draggable {
  tap(): void;
  /** The press has become a drag. Answers nothing for a thing that stays where it is. */
  lift?(): Carried | undefined;
}

export interface Carried {
  /** Follows the pointer, and is destroyed when the drag ends. */
  ghost: GameObjects.Container;
  /** Where it is now; nowhere when the drag has ended, however it ended. */
  over(at: Point | undefined): void;
  drop(at: Point): void;
}

interface Held {
  pointer: Input.Pointer;
  from: Point;
  thing: Draggable;
  carried?: Carried;
}

export class DragController {
  private readonly layer: GameObjects.Container;
  private held: Held | undefined;

  constructor(
    private readonly scene: Scene,
    private readonly allowed: () => boolean,
  ) {
    this.layer = addFrameLayer(scene, coachDepth + 1);
    scene.input.on('pointermove', this.move, this);
    scene.input.on('pointerup', this.release, this);
    scene.input.on('pointerupoutside', this.release, this);
  }

  /** Lets a place be tapped, by pointer or keys, and dragged from. */
  handle(pen: Pen, area: Area, name: string, thing: Draggable): void {
    const { x, y } = middleOf(area);
    const zone = this.scene.add.zone(x, y, area.w, area.h).setName(name).setInteractive(CLICKABLE);
    zone.on('pointerdown', (pointer: Input.Pointer) => this.press(pointer, thing));
    pen.add(keyStop(zone, { press: () => this.allowed() && thing.tap() }));
  }

  /** Ends what is under way, and nothing comes of it. */
  cancel(): void {
    const carried = this.held?.carried;
    this.held = undefined;
    carried?.ghost.destroy();
    carried?.over(undefined);
  }

  private press(pointer: Input.Pointer, thing: Draggable): void {
    const secondFinger = this.held?.pointer.isDown && this.held.pointer !== pointer;
    if (secondFinger || !this.allowed()) return;
    this.cancel();
    this.held = { pointer, from: this.toDesign(pointer), thing };
  }

  private move(pointer: Input.Pointer): void {
    const { held } = this;
    if (held?.pointer !== pointer) return;
    const at = this.toDesign(pointer);
    if (!held.carried) {
      if (Math.hypot(at.x - held.from.x, at.y - held.from.y) < DRAG_SLOP) return;
      held.carried = held.thing.lift?.();
      if (!held.carried) return this.cancel();
      sfx.tick();
      this.layer.add(held.carried.ghost);
    }
    held.carried.ghost.setPosition(at.x, at.y);
    held.carried.over(at);
  }

  private release(pointer: Input.Pointer): void {
    const { held } = this;
    if (held?.pointer !== pointer) return;
    this.cancel();
    if (pointer.wasCanceled || !this.allowed()) return;
    if (held.carried) held.carried.drop(this.toDesign(pointer));
    else held.thing.tap();
  }

  private toDesign({ x, y }: Input.Pointer): Point {
    return this.layer.getLocalPoint(x, y);
  }
}
