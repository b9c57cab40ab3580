// A torch's flame. It is fifteen outlines of thirty points, too much to work out in every frame: one loop of it is
// painted onto a sheet, and the torches leaf through that.
import type Phaser from 'phaser';
import { addSmoothTexture, makeCanvas } from '../../../render/smooth-texture.ts';

/** On the sheet the flame is `size` pixels high, and its foot lies at the share `foot` of a cell's height. */
export const flameSheet = { key: 'torch_flame', size: 48, foot: 0.94 } as const;

const cell = { w: 78, h: 100, columns: 13 } as const;
const loop = { seconds: 2.5, frames: 65 } as const;
/** Everything in the flame swings a whole number of times in one loop, so that it has no seam. */
const beat = (2 * Math.PI) / loop.seconds;

/** Beside the middle, and height and width as shares of the middle one's. */
const tongues = [
  { aside: -0.55, height: 0.62, width: 0.55, phase: 2.1 },
  { aside: 0.55, height: 0.7, width: 0.55, phase: 4.4 },
  { aside: 0, height: 1, width: 1, phase: 0 },
] as const;

const layers = [
  { color: '#e5481c', share: 1 },
  { color: '#ff8a1f', share: 0.78 },
  { color: '#ffc93a', share: 0.55 },
  { color: '#fff1b0', share: 0.3 },
] as const;

export const flameFrame = (seconds: number): number =>
  Math.floor((seconds / loop.seconds) * loop.frames) % loop.frames;

export function makeFlameSheet({ textures }: Phaser.Scene): void {
  if (textures.exists(flameSheet.key)) return;
  const corners = Array.from({ length: loop.frames }, (_, frame) => ({
    x: (frame % cell.columns) * cell.w,
    y: Math.floor(frame / cell.columns) * cell.h,
  }));
  const canvas = makeCanvas(1024, 512);
  const context = canvas.getContext('2d')!;
  corners.forEach(({ x, y }, frame) => {
    context.setTransform(1, 0, 0, 1, x + cell.w / 2, y + cell.h * flameSheet.foot);
    drawTorchFlame(context, flameSheet.size, (frame / loop.frames) * loop.seconds);
  });
  const texture = addSmoothTexture(textures, flameSheet.key, canvas);
  corners.forEach(({ x, y }, frame) => texture.add(frame, 0, x, y, cell.w, cell.h));
}

/** With its foot at (0, 0), `t` seconds into the loop. */
function drawTorchFlame(context: CanvasRenderingContext2D, size: number, t: number): void {
  const w = 0.42 * size;
  const traceTongues = (share: number): void => {
    context.beginPath();
    for (const { aside, height, width, phase } of tongues) {
      const tall = size * height * (1 + 0.08 * Math.sin(3 * beat * t + phase)) * (0.35 + 0.65 * share);
      traceTongue(context, aside * w, tall, w * width * share, t, phase);
    }
  };
  traceTongues(1);
  Object.assign(context, { strokeStyle: '#4a1a0a', lineWidth: size / 7, lineJoin: 'round' });
  context.stroke();
  for (const { color, share } of layers) {
    traceTongues(share);
    context.fillStyle = color;
    context.fill();
  }
  for (let spark = 0; spark < 4; spark++) {
    const age = ((2 * t) / loop.seconds + spark / 4) % 1;
    const x = w * (0.4 + age) * Math.sin(7.1 * spark + beat * t);
    context.fillStyle = age < 0.5 ? '#ffe27a' : '#ff9a3a';
    context.globalAlpha = 1 - age;
    context.beginPath();
    context.arc(x, -size * (0.7 + 1.1 * age), 0.085 * size * (1 - 0.5 * age), 0, 2 * Math.PI);
    context.fill();
  }
  context.globalAlpha = 1;
}

/** Up its left side and down its right one. */
function traceTongue(
  context: CanvasRenderingContext2D,
  x: number,
  height: number,
  halfWidth: number,
  t: number,
  phase: number,
): void {
  const steps = 14;
  const sway = halfWidth * (0.55 * Math.sin(2 * beat * t + phase) + 0.2 * Math.sin(5 * beat * t + 2 * phase));
  context.moveTo(x, 0);
  for (const side of [-1, 1]) {
    for (let step = 0; step <= steps; step++) {
      const up = side < 0 ? step / steps : 1 - step / steps;
      const belly = Math.sin(Math.PI * Math.min(1, 1.15 * up + 0.08)) ** 0.9 * (1 - 0.55 * up);
      const ripple = 1 + 0.1 * Math.sin(5 * beat * t + 7 * up + phase);
      context.lineTo(x + side * halfWidth * belly * ripple + sway * up * up, -height * up);
    }
  }
  context.closePath();
}
