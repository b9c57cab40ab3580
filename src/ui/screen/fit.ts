// The canvas takes the window's shape within limits; scenes lay themselves out in one design frame.

export interface Size {
  w: number;
  h: number;
}

/** By its upper left corner. */
export interface Area extends Size {
  x: number;
  y: number;
}

export const FRAME = { w: 1280, h: 720 } as const;
export const CANVAS_LIMITS = { aspectMin: 4 / 3, aspectMax: 21 / 9 } as const;
export const PIXEL_BUDGET_FINE = 16_000_000;
export const PIXEL_BUDGET_COARSE = 6_000_000;

/** Page size with its aspect brought between 4:3 and 21:9; the longer side gives way. */
export function clampAspect(w: number, h: number): Size {
  let width = Math.max(1, w);
  let height = Math.max(1, h);
  if (width / height > CANVAS_LIMITS.aspectMax) width = height * CANVAS_LIMITS.aspectMax;
  else if (width / height < CANVAS_LIMITS.aspectMin) height = width / CANVAS_LIMITS.aspectMin;
  return { w: Math.floor(width), h: Math.floor(height) };
}

/** Canvas pixels per page pixel for this screen: the device's own ratio, as far as the pixel budget goes. */
export function measureRenderScale(view: Window): number {
  const asked = Number(new URLSearchParams(view.location.search).get('dpr'));
  if (asked > 0) return asked;
  const ratio = Math.max(1, view.devicePixelRatio || 1);
  const area = clampAspect(
    Math.max(view.innerWidth, view.screen.width),
    Math.max(view.innerHeight, view.screen.height),
  );
  const budget = view.matchMedia('(pointer: fine)').matches ? PIXEL_BUDGET_FINE : PIXEL_BUDGET_COARSE;
  return Math.max(1, Math.min(ratio, Math.sqrt(budget / Math.max(1, area.w * area.h))));
}

const inPage = typeof window !== 'undefined';

/** Fixed when the script loads: a turned phone keeps its resolution. */
export const renderScale = inPage ? measureRenderScale(window) : 1;

export function canvasSize(): Size {
  const page = clampAspect(window.innerWidth, window.innerHeight);
  return {
    w: Math.max(1, Math.round(page.w * renderScale)),
    h: Math.max(1, Math.round(page.h * renderScale)),
  };
}

export interface Cutouts {
  left: number;
  right: number;
}

/** Canvas pixels that the screen's cut-outs take at the canvas's sides. */
export function measureCutouts(): Cutouts {
  const style = getComputedStyle(document.documentElement);
  const beside = (window.innerWidth * renderScale - canvasSize().w) / 2;
  const side = (name: string): number =>
    Math.max(0, (Number.parseFloat(style.getPropertyValue(name)) || 0) * renderScale - beside);
  return { left: side('--cutout-left'), right: side('--cutout-right') };
}

/** How much finer than the design frame the canvas is: text is drawn at this resolution. */
export function measureTextResolution(canvas: Size): number {
  const scale = Math.min(canvas.w / FRAME.w, canvas.h / FRAME.h);
  return Math.min(3, Math.max(2, Math.ceil(scale)));
}

export const textResolution = inPage ? measureTextResolution(canvasSize()) : 2;

export interface FrameFit {
  s: number;
  ox: number;
  oy: number;
}

/** The largest scale at which the whole design frame fits the canvas, and where it then lies. */
export function frameFit(w: number, h: number): FrameFit {
  const s = Math.min(w / FRAME.w, h / FRAME.h);
  return { s, ox: (w - FRAME.w * s) / 2, oy: (h - FRAME.h * s) / 2 };
}

/** Whoever plays by finger has no keys to be told of. */
export const playsByTouch = (): boolean => inPage && window.matchMedia('(pointer: coarse)').matches;

/** Page pixels for each unit of the design frame. A phone that is still held upright counts as turned already. */
export function frameUnit(): number {
  const { innerWidth: w, innerHeight: h } = window;
  const page = playsByTouch() && h > w ? clampAspect(h, w) : clampAspect(w, h);
  return frameFit(page.w, page.h).s;
}

/** In a smaller frame the usual labels, 12 units high, would have less than 9 page pixels. */
const leastUnit = 9 / 12;

/** Found out once, as the layouts are: a window that is made smaller keeps the letters that fit them. */
const smallScreen = inPage && frameUnit() < leastUnit;

/** A phone, an unfolded one as well, or a window that shows the frame as small as they do. */
export const isSmallScreen = (): boolean => smallScreen;

interface Coverable {
  width: number;
  height: number;
  setScale(scale: number): unknown;
  setPosition(x: number, y: number): unknown;
}

/** Lays a backdrop over the whole canvas and lets it run over on its longer side. */
export function coverImage(image: Coverable, w: number, h: number): void {
  image.setScale(Math.max(w / image.width, h / image.height));
  image.setPosition(w / 2, h / 2);
}
