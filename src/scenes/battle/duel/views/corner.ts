// Where a duel's things stand in the upper right corner, in interface units.
import { hudFrame } from '../../camera.ts';
import type { HudPoint } from '../../points.ts';

export const foeBoxSize = { w: 96, h: 120 } as const;

/** Colours of everything that has to do with the other village. */
export const fence = { fill: 0x2e2140, face: 0x4a3560, rim: 0xd58cf0, text: '#e9b7ff' } as const;

/** The box of the village that is not on screen; `k` is its scale. */
export function foeFrame(touch: boolean): HudPoint & { k: number } {
  const [top, k] = touch ? [84, 0.85] : [146, 1];
  return { x: hudFrame.w - 14 - (foeBoxSize.w * k) / 2, y: top + (foeBoxSize.h * k) / 2, k };
}

/** Left of that box: the button that switches the view, and the runes below it. */
export function foeColumn(touch: boolean): { x: number; arrowY: number; runeY: number; k: number } {
  const { x, y, k } = foeFrame(touch);
  // Under a thumb the horn lies right above it.
  const arrowY = y - (foeBoxSize.h * k) / 2 + (touch ? 18 : 12);
  return { x: x - (foeBoxSize.w * k) / 2 - 22, arrowY, runeY: arrowY + 34, k };
}

export const emoteSpot = (touch: boolean): HudPoint => ({ x: hudFrame.w - (touch ? 172 : 104), y: 44 });

export const jarSpot = (): HudPoint => ({ x: hudFrame.w - 186, y: 116 });
