// How the bench picker lies on screen.
import type { HudPoint } from '../points.ts';

export interface Size {
  w: number;
  h: number;
}

export interface Box extends Size {
  x: number;
  y: number;
}

export const benchCard = { w: 186, h: 72, stepX: 196, stepY: 82, margin: 10, title: 46 } as const;

export function pickerSize(offers: number): Size & { columns: number } {
  const columns = Math.min(3, offers);
  const rows = Math.ceil(offers / columns);
  return { columns, w: columns * benchCard.stepX + 10, h: rows * benchCard.stepY + 56 };
}

/** The middle of a card, measured from the middle of the picker. */
export function cardSpot(n: number, { w, h, columns }: ReturnType<typeof pickerSize>): HudPoint {
  return {
    x: -w / 2 + benchCard.margin + benchCard.w / 2 + (n % columns) * benchCard.stepX,
    y: -h / 2 + benchCard.title + benchCard.h / 2 + Math.floor(n / columns) * benchCard.stepY,
  };
}

const edge = 12;

/** Above the stump, else below it, else below what must stay free. */
export function pickerSpot(stump: HudPoint, { w, h }: Size, screen: Size, keepClear?: Box): HudPoint {
  const clamp = (value: number, half: number, full: number) =>
    Math.max(half + edge, Math.min(full - half - edge, value));
  const x = clamp(stump.x, w / 2, screen.w);
  const candidates = [stump.y - h / 2 - 40, stump.y + h / 2 + 40];
  if (keepClear) candidates.push(keepClear.y + keepClear.h + h / 2 + edge);
  const spots = candidates.map((y) => ({ x, y: clamp(y, h / 2, screen.h) }));
  const isClear = (spot: HudPoint): boolean =>
    !keepClear ||
    spot.x + w / 2 <= keepClear.x ||
    spot.x - w / 2 >= keepClear.x + keepClear.w ||
    spot.y + h / 2 <= keepClear.y - 8 ||
    spot.y - h / 2 >= keepClear.y + keepClear.h + 8;
  return spots.find(isClear) ?? spots[0]!;
}
