// One frame of the film, and what can be put on it. Places are those of the views, 2560 x 1440, seen through a camera.

import sharp from 'sharp';
import type { Canvas } from '../../skeleton/show.ts';

export const filmWidth = 1280;
export const filmHeight = 720;
export const framesPerSecond = 30;

/** RGBA with the colours multiplied by their opacity. */
export interface Sprite extends Canvas {
  /** The pixel that is put on the given place, and the pixels to a unit. */
  anchor: readonly [number, number];
  density: number;
}

export interface Camera {
  x: number;
  y: number;
  /** At 1 the whole view is seen. */
  zoom: number;
}

export interface Frame {
  /** RGB */
  pixels: Uint8ClampedArray;
  camera: Camera;
}

export const newFrame = (camera: Camera): Frame => ({
  pixels: new Uint8ClampedArray(filmWidth * filmHeight * 3),
  camera,
});

export function spriteOf(
  { width, height, pixels }: Canvas,
  anchor: Sprite['anchor'],
  density: number,
): Sprite {
  for (let at = 0; at < pixels.length; at += 4)
    for (let k = 0; k < 3; k++) pixels[at + k] *= pixels[at + 3] / 255;
  return { width, height, pixels, anchor, density };
}

/** The part of a drawing between the given left, top, right and bottom, anchored at the drawing's origin. */
export async function drawnSprite(
  drawing: string,
  [left, top, right, bottom]: readonly number[],
  density = 1,
): Promise<Sprite> {
  const [wide, high] = [right - left, bottom - top],
    size = `width="${Math.ceil(wide * density)}" height="${Math.ceil(high * density)}"`,
    svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="${left} ${top} ${wide} ${high}">${drawing}</svg>`,
    { data, info } = await sharp(Buffer.from(svg), { unlimited: true })
      .raw()
      .toBuffer({ resolveWithObject: true });
  return spriteOf(
    { ...info, pixels: new Uint8ClampedArray(data) },
    [-left * density, -top * density],
    density,
  );
}

export async function viewSprite(picture: Buffer): Promise<Sprite> {
  const { data, info } = await sharp(picture).ensureAlpha().raw().toBuffer({ resolveWithObject: true });
  return spriteOf({ ...info, pixels: new Uint8ClampedArray(data) }, [0, 0], info.width / 2560);
}

export interface Stamp {
  /** A negative width turns the sprite round. */
  wide?: number;
  high?: number;
  /** In radians. */
  turn?: number;
  opacity?: number;
  /** 0 is a silhouette. */
  lit?: number;
}

function onScreen({ camera }: Frame, x: number, y: number): [x: number, y: number, scale: number] {
  const scale = (camera.zoom * filmWidth) / 2560;
  return [filmWidth / 2 + (x - camera.x) * scale, filmHeight / 2 + (y - camera.y) * scale, scale];
}

export function stamp(frame: Frame, sprite: Sprite, x: number, y: number, how: Stamp = {}): void {
  const { wide = 1, high = Math.abs(wide), turn = 0, opacity = 1, lit = 1 } = how;
  if (opacity <= 0 || wide === 0 || high <= 0) return;
  const { width, height, pixels, anchor, density } = sprite,
    [atX, atY, scale] = onScreen(frame, x, y),
    [kx, ky] = [(wide * scale) / density, (high * scale) / density],
    [cos, sin] = [Math.cos(turn), Math.sin(turn)],
    corners = [
      [0, 0],
      [width, 0],
      [0, height],
      [width, height],
    ].map(([u, v]) => [(u - anchor[0]) * kx, (v - anchor[1]) * ky]),
    xs = corners.map(([u, v]) => atX + u * cos - v * sin),
    ys = corners.map(([u, v]) => atY + u * sin + v * cos),
    [left, right] = [Math.max(0, Math.floor(Math.min(...xs))), Math.min(filmWidth, Math.max(...xs))],
    [top, bottom] = [Math.max(0, Math.floor(Math.min(...ys))), Math.min(filmHeight, Math.max(...ys))],
    out = frame.pixels;
  for (let row = top; row < bottom; row++)
    for (let column = left; column < right; column++) {
      const dx = column + 0.5 - atX,
        dy = row + 0.5 - atY,
        u = (dx * cos + dy * sin) / kx + anchor[0] - 0.5,
        v = (dy * cos - dx * sin) / ky + anchor[1] - 0.5;
      if (u < 0 || v < 0 || u >= width - 1 || v >= height - 1) continue;
      // The four nearest pixels, and how much each counts.
      const a = ((v | 0) * width + (u | 0)) * 4,
        b = a + width * 4,
        across = u % 1,
        down = v % 1,
        wa = (1 - across) * (1 - down),
        wb = across * (1 - down),
        wc = (1 - across) * down,
        wd = across * down,
        cover =
          ((pixels[a + 3] * wa + pixels[a + 7] * wb + pixels[b + 3] * wc + pixels[b + 7] * wd) / 255) *
          opacity;
      if (cover === 0) continue;
      for (let k = 0, at = (row * filmWidth + column) * 3; k < 3; k++, at++) {
        const colour =
          pixels[a + k] * wa + pixels[a + 4 + k] * wb + pixels[b + k] * wc + pixels[b + 4 + k] * wd;
        out[at] = out[at] * (1 - cover) + colour * opacity * lit;
      }
    }
}

/** A ring of pale light, as the crystal sends out when it hums. */
export function ring(frame: Frame, x: number, y: number, radius: number, strength: number): void {
  if (strength <= 0 || radius <= 0) return;
  const [atX, atY, scale] = onScreen(frame, x, y),
    [middle, half] = [radius * scale, (16 + radius * 0.06) * scale],
    light = [190, 220, 255];
  for (let row = 0; row < filmHeight; row++)
    for (let column = 0; column < filmWidth; column++) {
      const off = Math.abs(Math.sqrt((column - atX) ** 2 + (row - atY) ** 2) - middle) / half;
      if (off >= 1) continue;
      for (let k = 0, at = (row * filmWidth + column) * 3; k < 3; k++, at++)
        frame.pixels[at] += (255 - frame.pixels[at]) * (light[k] / 255) * strength * (1 - off) ** 2;
    }
}

/** Toward the colour of the page behind the film. */
export function darken({ pixels }: Frame, share: number): void {
  if (share <= 0) return;
  const page = [11, 11, 18];
  for (let at = 0; at < pixels.length; at++) pixels[at] += (page[at % 3] - pixels[at]) * share;
}
