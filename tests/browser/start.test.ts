import type { Game } from 'phaser';
import { expect, it } from 'vitest';
import type { View } from '../../tools/look/browser.ts';
import { open, useBrowser } from './game.ts';

declare const __game: Game;

useBrowser();

it.each<[string, View, number, number]>([
  ['a desktop window', { width: 1280, height: 720 }, 1280, 720],
  ['a very wide window', { width: 2560, height: 800 }, 1866, 800],
  ['a sharp phone', { width: 844, height: 390, ratio: 3, touch: true }, 2532, 1170],
])('the first scene fills %s', async (_, view, w, h) => {
  const { page, errors } = await open('/play', view);
  const size = await page.evaluate(() => {
    const canvas = __game.canvas;
    const box = canvas.getBoundingClientRect();
    return { w: canvas.width, h: canvas.height, shown: box.width };
  });
  expect(size.w).toBe(w);
  expect(size.h).toBe(h);
  expect(size.shown).toBeCloseTo(w / (view.ratio ?? 1), 0);
  expect(errors).toEqual([]);
});

it('a phone held upright is asked to turn', async () => {
  const { page } = await open('/play', { width: 390, height: 844, ratio: 3, touch: true });
  expect(await page.locator('#rotate').isVisible()).toBe(true);
  await page.setViewportSize({ width: 844, height: 390 });
  expect(await page.locator('#rotate').isVisible()).toBe(false);
});
