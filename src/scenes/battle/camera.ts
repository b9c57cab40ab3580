// How large the field and the interface are drawn on this canvas.
import { frameFit, FRAME, playsByTouch, renderScale, type Cutouts } from '../../ui/screen/fit.ts';
import type { WorldFit } from './points.ts';

export const battleCamera = { zoom: 1.12, anchorY: 360, world: { s: 1, ox: 0, oy: 0 } as WorldFit };
/** `x` is where it begins, in canvas pixels. */
export const hudFrame = { x: 0, w: 1280, h: 720, s: 1, inset: 0 };

const bounds = { x0: 40, x1: 1100, y0: 170, y1: 660 };
const margin = 14;

/** The largest scale at which everything in use is on the canvas. */
export function largestWorldScale(w: number, h: number, anchorY = FRAME.h / 2): number {
  const halfWidth = Math.max(FRAME.w / 2 - bounds.x0, bounds.x1 - FRAME.w / 2) + margin;
  return Math.min(
    w / (2 * halfWidth),
    h / (2 * Math.max(1, anchorY - bounds.y0 + margin)),
    h / (2 * Math.max(1, bounds.y1 - anchorY + margin)),
  );
}

export function fitBattleCamera(w: number, h: number, zoomMin = 1.12, zoomMax = 1.3, minScale = 0): void {
  const clamp = (value: number, low: number, high: number) => Math.min(high, Math.max(low, value));
  const aspectZoom = clamp(zoomMin * (w / Math.max(1, h) / (FRAME.w / FRAME.h)), zoomMin, zoomMax);
  const frame = frameFit(w, h).s;
  // On a square screen the frame is lower than the canvas, and its buttons as small as on a phone: too small for a finger.
  const height = playsByTouch() ? FRAME.h * frame : h;
  const smallness = clamp((650 - height / renderScale) / 200, 0, 1);
  const zoom = zoomMin + (aspectZoom - zoomMin) * smallness;
  const anchorY = 360 + 50 * ((zoom - zoomMin) / Math.max(0.0001, zoomMax - zoomMin));
  let s = Math.max(frame, Math.min(frame * zoom, largestWorldScale(w, h, anchorY)));
  let oy = h / 2 - s * anchorY;
  if (minScale > s) s = Math.max(frame, Math.min(minScale, h / (FRAME.h - bounds.y0 + margin)));
  if (FRAME.h * s > h) oy = h - FRAME.h * s;
  battleCamera.zoom = s / frame;
  battleCamera.anchorY = anchorY;
  battleCamera.world = { s, ox: (w - FRAME.w * s) / 2, oy };
  hudFrame.x = 0;
  hudFrame.s = frame * (1 + 0.4 * smallness);
  hudFrame.w = w / hudFrame.s;
  hudFrame.h = h / hudFrame.s;
}

export interface PictureFrame {
  x: number;
  y: number;
  w: number;
  h: number;
  /** Share of the picture's overflow that is cut at the top. */
  topShare: number;
  /** So much of its width, around its middle, is in use: no screen cuts it off. */
  used: number;
}

/** A painted ground covers the canvas, unless that is so narrow that something in use would be cut off. */
export function fitPicture(w: number, h: number, picture: PictureFrame): void {
  const s = Math.max(w / picture.w, Math.min(w / picture.used, h / picture.h));
  const spare = h - picture.h * s;
  battleCamera.world = {
    s,
    ox: (w - picture.w * s) / 2 - picture.x * s,
    oy: spare * (spare > 0 ? 0.5 : picture.topShare) - picture.y * s,
  };
  battleCamera.zoom = s / frameFit(w, h).s;
}

/** The interface keeps to what can be seen and touched. */
export function keepOffCutouts({ left, right }: Cutouts): void {
  hudFrame.x = left;
  hudFrame.w -= (left + right) / hudFrame.s;
}
