// The settings' wheel and the horn in the upper right corner, and panels whose red cross keeps clear of both.
import type { HudPoint } from '../points.ts';
import type { Size } from './bench-layout.ts';

/** Side by side under a thumb, one below the other for a mouse. */
export const wheelSpot = (screen: Size): HudPoint => ({ x: screen.w - 44, y: 44 });
export const hornSpot = (screen: Size, touch: boolean): HudPoint => ({
  x: screen.w - (touch ? 108 : 44),
  y: touch ? 44 : 108,
});

const buttonHalf = 31;
/** From the corner of a panel to the middle of its cross, and from there to what a finger may meet next. */
export const cross = { inset: 8, room: 30 } as const;

/** The nearest places on screen at which the panel's cross is beside the two buttons or below them, nearest first. */
export function clearOfCorner({ x, y }: HudPoint, { w, h }: Size, screen: Size, touch: boolean): HudPoint[] {
  const horn = hornSpot(screen, touch);
  const toLeft = horn.x - buttonHalf - cross.room - (x + w / 2 - cross.inset);
  const down = horn.y + buttonHalf + cross.room - (y - h / 2 + cross.inset);
  if (toLeft >= 0 || down <= 0) return [{ x, y }];
  const clear = [
    { x: x + toLeft, y },
    { x, y: y + down },
  ].filter((spot) => spot.x >= w / 2 && spot.y <= screen.h - h / 2);
  // A wide panel hides the horn, but the wheel stays beside it.
  const besideWheel = x + toLeft + wheelSpot(screen).x - horn.x;
  if (clear.length === 0 && besideWheel >= w / 2) return [{ x: Math.min(x, besideWheel), y }];
  return clear.toSorted(
    (one, other) => Math.hypot(one.x - x, one.y - y) - Math.hypot(other.x - x, other.y - y),
  );
}
