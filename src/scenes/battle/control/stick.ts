// The touch stick: it lies wherever a thumb comes down on the free left half of the field.
import type Phaser from 'phaser';
import { hudFrame } from '../camera.ts';
import { canvasToHud } from '../geometry.ts';
import type { CanvasPoint, HudPoint } from '../points.ts';
import { isDrag, repeatsTap } from '../taps.ts';

export interface Direction {
  dx: number;
  dy: number;
}

const deadZone = 14;
/** The share of the way that an axis needs to count: diagonals take the middle of each quarter. */
const axisShare = 0.4;

/** And for the side to which a pull leans that goes nearly straight. */
const leanShare = 0.08;

/** One of eight directions, or none while the thumb rests. Interface units. */
export function stickDirection(dx: number, dy: number, share = axisShare): Direction {
  const length = Math.hypot(dx, dy);
  const axis = (way: number) => (Math.abs(way) >= share * length ? Math.sign(way) : 0);
  return length < deadZone ? { dx: 0, dy: 0 } : { dx: axis(dx), dy: axis(dy) };
}

/** Down to the lower edge, where a thumb rests: buttons there keep their own presses. */
function inStickArea({ x, y }: HudPoint, { w }: { w: number }): boolean {
  return x < w / 2 && y > 170;
}

export class Stick {
  /** Where the thumb came down and where it is, in canvas pixels. */
  held: { pointer: Phaser.Input.Pointer; from: CanvasPoint; at: CanvasPoint; pulled: boolean } | undefined;
  private last = { x: 0, y: 0, time: -Infinity };

  get direction(): Direction {
    return this.read(axisShare);
  }

  /** Where it leads around something that stands in the way. */
  get lean(): Direction {
    return this.read(leanShare);
  }

  private read(share: number): Direction {
    if (!this.held) return { dx: 0, dy: 0 };
    const { from, at } = this.held;
    return stickDirection((at.x - from.x) / hudFrame.s, (at.y - from.y) / hudFrame.s, share);
  }

  holds(pointer: Phaser.Input.Pointer): boolean {
    return this.held?.pointer === pointer;
  }

  /** The thumb has pulled away from where it came down, even if it has come back. */
  steers(pointer: Phaser.Input.Pointer): boolean {
    return this.held?.pointer === pointer && (this.held.pulled || isDrag(pointer));
  }

  take(pointer: Phaser.Input.Pointer): boolean {
    const at = { x: pointer.x, y: pointer.y };
    if (this.held || !inStickArea(canvasToHud(at), hudFrame)) return false;
    this.held = { pointer, from: at, at, pulled: false };
    return true;
  }

  /** A thumb that lifts only to pull again goes on steering, whatever has unfolded there meanwhile. */
  takeBack(pointer: Phaser.Input.Pointer): boolean {
    return repeatsTap(pointer, this.last) && this.take(pointer);
  }

  move(pointer: Phaser.Input.Pointer): void {
    if (this.held?.pointer !== pointer) return;
    this.held.at = { x: pointer.x, y: pointer.y };
    this.held.pulled ||= isDrag(pointer);
  }

  release(pointer: Phaser.Input.Pointer): boolean {
    if (this.held?.pointer !== pointer) return false;
    this.drop();
    return true;
  }

  drop(): void {
    if (this.held) this.last = { ...this.held.from, time: this.held.pointer.upTime };
    this.held = undefined;
  }

  /** The browser does not always tell when a finger leaves. */
  check(): void {
    if (this.held && !this.held.pointer.isDown) this.drop();
  }
}
