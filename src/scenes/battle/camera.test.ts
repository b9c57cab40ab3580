/*
 * Checks what the camera's fitting functions leave in the shared `battleCamera` and `hudFrame`.
 * Each test fits one canvas size, then turns field coordinates into canvas pixels with `ox + x *
 * s` and compares them with the canvas edges. Both objects outlive a test, so a 1280 by 720 fit
 * precedes each one.
 */
import { beforeEach, expect, it } from 'vitest';
import { battleCamera, fitBattleCamera, fitPicture, hudFrame, keepOffCutouts } from './camera.ts';
import { canvasToHud } from './geometry.ts';

const rounded = (value: number): number => Math.round(value * 1000) / 1000;

beforeEach(() => fitBattleCamera(1280, 720));

it('a large screen shows the whole field, its lower edge on the canvas', () => {
  fitBattleCamera(1920, 1080);
  const { s, ox, oy } = battleCamera.world;
  // The width decides here: 1920 / (2 * (600 + 14)) = 1.5635 is less than 1.5 * 1.12 = 1.68.
  expect([s, ox, oy].map(rounded)).toEqual([1.564, -40.651, -45.733]);
  expect(oy + 720 * s).toBeCloseTo(1080);
  expect(hudFrame).toMatchObject({ w: 1280, h: 720, s: 1.5 });
});

it.each([
  [1024, 768],
  [1280, 720],
  [844, 390],
  [2560, 1080],
])('on %i by %i the field fits and the interface grows on small screens', (w, h) => {
  fitBattleCamera(w, h);
  const { s, ox, oy } = battleCamera.world;
  expect(ox + 40 * s).toBeGreaterThanOrEqual(0);
  expect(ox + 1100 * s).toBeLessThanOrEqual(w);
  expect(oy + 660 * s).toBeLessThanOrEqual(h);
  expect(hudFrame.w * hudFrame.s).toBeCloseTo(w);
  expect(hudFrame.s >= Math.min(w / 1280, h / 720)).toBe(true);
});

it.each([
  { screen: 'a phone', w: 844, h: 390, top: -21 },
  { screen: 'a square tablet', w: 1024, h: 768, top: 77 },
])('on $screen a painted ground is cut only where nothing is in use', ({ w, h, top }) => {
  fitPicture(w, h, { x: -100, y: 0, w: 1480, h: 720, topShare: 1, used: 1200 });
  const { s, ox, oy } = battleCamera.world;
  // 1200 units around the middle at 640 are in use, so 40 to 1240. On the tablet 40 lands exactly
  // on the canvas edge, hence one unit further in.
  expect(ox + 41 * s).toBeGreaterThan(0);
  expect(ox + 1239 * s).toBeLessThan(w);
  expect(Math.round(oy)).toBe(top);
});

it('the field reaches under a cut-out, the interface does not', () => {
  fitBattleCamera(844, 390);
  const field = { ...battleCamera.world };
  keepOffCutouts({ left: 47, right: 21 });
  expect(battleCamera.world).toEqual(field);
  expect(canvasToHud({ x: 47, y: 0 }).x).toBe(0);
  expect(canvasToHud({ x: 844 - 21, y: 0 }).x).toBeCloseTo(hudFrame.w);
});
