// How the bench picker lies on screen.
import type { HudPoint } from '../points.ts';
import { clearOfCorner } from './top-corner.ts';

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
const fromStump = 40;

/**
 * Above the stump, else below it, below what must stay free, or beside it: a card on the stump would be pressed with it.
 * Its red cross never lies on the buttons in the corner, and where there is room, the purse stays in sight.
 */
export function pickerSpot(
  stump: HudPoint,
  { w, h }: Size,
  screen: Size,
  touch: boolean,
  keepClear?: Box,
  purse?: Box,
): HudPoint {
  const clamp = (value: number, half: number, full: number) =>
    Math.max(half + edge, Math.min(full - half - edge, value));
  const [above, below] = [stump.y - h / 2 - fromStump, stump.y + h / 2 + fromStump];
  const candidates = [
    { x: stump.x, y: above },
    ...(purse ? [{ x: purse.x + purse.w + w / 2 + edge, y: above }] : []),
    { x: stump.x, y: below },
    ...(keepClear ? [{ x: stump.x, y: keepClear.y + keepClear.h + h / 2 + edge }] : []),
    { x: stump.x + w / 2 + fromStump, y: above },
    { x: stump.x - w / 2 - fromStump, y: above },
  ];
  const inside = candidates.map(({ x, y }) => ({
    x: clamp(x, w / 2, screen.w),
    y: clamp(y, h / 2, screen.h),
  }));
  const spots = inside.flatMap((spot) => clearOfCorner(spot, { w, h }, screen, touch));
  const overStump = ({ x, y }: HudPoint): boolean =>
    Math.abs(stump.x - x) < w / 2 + edge && Math.abs(stump.y - y) < h / 2 + edge;
  const isClearOf = (spot: HudPoint, box: Box | undefined): boolean =>
    !box ||
    spot.x + w / 2 <= box.x ||
    spot.x - w / 2 >= box.x + box.w ||
    spot.y + h / 2 <= box.y - 8 ||
    spot.y - h / 2 >= box.y + box.h + 8;
  const clear = spots.filter((spot) => isClearOf(spot, keepClear));
  const ranked = [...clear.filter((spot) => isClearOf(spot, purse)), ...clear];
  return ranked.find((spot) => !overStump(spot)) ?? ranked[0] ?? spots[0] ?? inside[0]!;
}
