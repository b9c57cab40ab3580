/*
 * Checks that the art covers canvases of several shapes and stays centred.
 */
import { expect, it, vi } from 'vitest';
import { coverWithVillage, VILLAGE_ART } from './village-backdrop.ts';

// Phaser itself needs a browser.
vi.mock('phaser', () => ({ default: { GameObjects: { Image: class {} } } }));

it.each([
  [1280, 720],
  [1024, 768],
  [2100, 900],
])('the village covers a canvas of %i by %i, cut equally on both sides', (w, h) => {
  const { scale, left, top } = coverWithVillage(w, h);
  // One side fits exactly and the other overhangs: at 1024 by 768, `top` is 0 and `left` about
  // -171.
  expect(Math.max(left, top)).toBeCloseTo(0);
  expect(left + VILLAGE_ART.w * scale).toBeCloseTo(w - left);
  expect(top + VILLAGE_ART.h * scale).toBeCloseTo(h - top);
});
