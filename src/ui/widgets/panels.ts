// What everything else stands on: cards, dark panels, wooden frames and bars.
import type { GameObjects, Scene } from 'phaser';
import { COLORS, THEME } from '../theme.ts';

type Graphics = GameObjects.Graphics;

export interface PanelOptions {
  radius?: number;
  fill?: number;
  alpha?: number;
}

export function drawCreamPanel(
  g: Graphics,
  x: number,
  y: number,
  w: number,
  h: number,
  { radius = 18, fill = COLORS.cream, alpha = 1 }: PanelOptions = {},
): void {
  g.fillStyle(0x000000, 0.28).fillRoundedRect(x + 4, y + 7, w, h, radius);
  g.fillStyle(fill, alpha).fillRoundedRect(x, y, w, h, radius);
  g.fillStyle(0xffffff, 0.35);
  g.fillRoundedRect(x + 6, y + 6, w - 12, Math.min(28, 0.2 * h), Math.max(0, radius - 6));
  g.lineStyle(4, COLORS.outline, 1).strokeRoundedRect(x, y, w, h, radius);
}

export function drawDarkPanel(
  g: Graphics,
  x: number,
  y: number,
  w: number,
  h: number,
  options: PanelOptions & { border?: number } = {},
): void {
  const {
    radius = THEME.radius,
    fill = THEME.fill,
    alpha = THEME.fillAlpha,
    border = THEME.border,
  } = options;
  g.fillStyle(0x000000, 0.35).fillRoundedRect(x + 3, y + 5, w, h, radius);
  g.fillStyle(fill, alpha).fillRoundedRect(x, y, w, h, radius);
  g.lineStyle(3, border, 1).strokeRoundedRect(x, y, w, h, radius);
  g.lineStyle(2, THEME.borderInner, 1);
  g.strokeRoundedRect(x + 4, y + 4, w - 8, h - 8, Math.max(2, radius - 4));
}

export function drawProgressBar(
  g: Graphics,
  x: number,
  y: number,
  w: number,
  h: number,
  fraction: number,
  color: number,
): void {
  g.fillStyle(0x14161f, 1).fillRoundedRect(x, y, w, h, h / 2);
  g.lineStyle(2, THEME.borderInner, 1).strokeRoundedRect(x, y, w, h, h / 2);
  const length = Math.min(1, Math.max(0, fraction)) * (w - 4);
  if (length <= 0) return;
  g.fillStyle(color, 1);
  // Round ends need some length to stand on.
  if (length <= h / 2) {
    g.fillRect(x + 2, y + 2, length, h - 4);
    return;
  }
  g.fillRoundedRect(x + 2, y + 2, length, h - 4, Math.min(length, h - 4) / 2);
  const sheen = Math.max(0, length - 4);
  g.fillStyle(0xffffff, 0.22);
  g.fillRoundedRect(x + 4, y + 3, sheen, (h - 4) / 2.6, Math.min(3, sheen / 2));
}

// Wooden frames

/** Pixels of the picture: corners keep their size, the border is the wood itself. */
export const MODAL_FRAME = {
  key: 'ui_frame_modal',
  file: 'assets/ui/frame/modal_thin.png',
  corner: 146,
  border: 36,
} as const;
export const DARK_FRAME = {
  key: 'ui_frame_dark',
  file: 'assets/ui/frame/modal_dark.png',
  corner: 146,
  border: 36,
} as const;

/** How wide the wood is on screen. */
export const FRAME_EDGE = 11;
/** How far a frame reaches over what it holds. */
const overlap = 4;

export interface FrameOptions {
  dark?: boolean;
}

/** A framed box and its shadow, or nothing while the frame's picture is not loaded. */
export function addFrame(
  scene: Scene,
  x: number,
  y: number,
  w: number,
  h: number,
  { dark = false }: FrameOptions = {},
): [Graphics, GameObjects.NineSlice] | undefined {
  const { key, corner, border } = dark ? DARK_FRAME : MODAL_FRAME;
  if (!scene.textures.exists(key)) return undefined;
  const width = w + 2 * overlap;
  const height = h + 2 * overlap;
  const least = 2 * corner + 2;
  const scale = Math.min(FRAME_EDGE / border, width / least, height / least);
  const shadow = scene.add.graphics().fillStyle(0x000000, 0.3);
  shadow.fillRoundedRect(x - overlap + 4, y - overlap + 8, width, height, 22);
  const frame = scene.add
    .nineslice(
      x + w / 2,
      y + h / 2,
      key,
      undefined,
      width / scale,
      height / scale,
      corner,
      corner,
      corner,
      corner,
    )
    .setScale(scale);
  return [shadow, frame];
}

/** A cream panel in a wooden frame. The objects returned go into the caller's container, below what the frame holds. */
export function framePanel(
  g: Graphics,
  x: number,
  y: number,
  w: number,
  h: number,
  options: PanelOptions = {},
): GameObjects.GameObject[] {
  const frame = addFrame(g.scene, x, y, w, h);
  if (!frame) drawCreamPanel(g, x, y, w, h, options);
  return frame ?? [];
}

export function darkFramePanel(
  g: Graphics,
  x: number,
  y: number,
  w: number,
  h: number,
  options: PanelOptions = {},
): GameObjects.GameObject[] {
  const frame = addFrame(g.scene, x, y, w, h, { dark: true });
  if (!frame) drawDarkPanel(g, x, y, w, h, options);
  return frame ?? [];
}
