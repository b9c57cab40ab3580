import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { waitForScene, type View } from '../../tools/look/browser.ts';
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
  const upright: View = { width: 390, height: 844, ratio: 3, touch: true, language: 'es' };
  const { page } = await open('/play', upright);
  expect(await page.getByText('Gira el teléfono').isVisible()).toBe(true);
  await page.setViewportSize({ width: 844, height: 390 });
  expect(await page.locator('#rotate').isVisible()).toBe(false);
});

const stored = (page: Page, key: string): Promise<string | null> =>
  page.evaluate((name) => localStorage.getItem(name), key);

it('a stranger gets from PLAY to the fight, and straight there the next time', async () => {
  const { page } = await open('/play', {}, 'Boot');
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Menu');
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Grove');
  expect(JSON.parse((await stored(page, 'cd.session'))!)).toEqual({ mode: 'guest' });

  await page.reload();
  await waitForScene(page, 'Boot');
  await page.mouse.click(100, 600);
  await waitForScene(page, 'Grove');
}, 120_000);

it('while a wallet is being asked, nobody else comes through the gate', async () => {
  const { page } = await open('/play?scene=home', {}, 'Grove');
  await page.addInitScript(() => {
    Object.assign(globalThis, { selkaWallet: { request: () => new Promise(() => {}) } });
  });
  await page.evaluate(() => localStorage.removeItem('cd.session'));
  await page.goto(page.url().replace('home', 'menu'));
  await waitForScene(page, 'Menu');
  await page.mouse.click(640, 419);
  await page.keyboard.press('Enter');
  await page.mouse.click(640, 345);
  await page.waitForTimeout(1500);
  expect(await stored(page, 'cd.session')).toBeNull();
  expect(await page.evaluate(() => __game.scene.isActive('Menu'))).toBe(true);
}, 120_000);

it('volumes move by mouse and by key, and the language changes', async () => {
  const { page } = await open('/play?scene=menu', {}, 'Menu');
  await page.mouse.click(1236, 44);
  // What has just appeared answers from the next frame on.
  await page.evaluate(
    () =>
      new Promise((done) => __game.events.once('postrender', () => __game.events.once('postrender', done))),
  );
  await page.mouse.move(532, 351);
  await page.mouse.down();
  await page.mouse.move(610, 351, { steps: 4 });
  await page.mouse.up();
  expect(Number(await stored(page, 'cd.volume.music'))).toBeCloseTo(0.5, 1);
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowRight', 'ArrowRight', 'Escape'])
    await page.keyboard.press(key);
  expect(Number(await stored(page, 'cd.volume.fx'))).toBeCloseTo(0.3);

  await Promise.all([page.waitForEvent('load'), page.mouse.click(186, 40)]);
  expect(await page.getAttribute('html', 'lang')).toBe('es');
}, 120_000);

it('a closed village says so, lets the player practise, and opens when the server does', async () => {
  const { page } = await open('/play?scene=menu', {}, 'Menu');
  let standing: object = { banned: false, maintenance: false };
  let asked = 0;
  await page.route('**/rpc/standing_get', async (route) => {
    asked += 1;
    await route.fulfill({ json: standing });
  });
  await page.reload();
  await waitForScene(page, 'Closed');

  await page.mouse.click(750, 492);
  await waitForScene(page, 'Grove');
  await page.keyboard.press('Escape');
  const leave = async (): Promise<boolean> => {
    await page.mouse.click(745, 422);
    return page.evaluate(() => __game.scene.isActive('Results'));
  };
  await expect.poll(leave, { timeout: 30_000, interval: 500 }).toBe(true);
  await waitForScene(page, 'Results');
  await page.mouse.click(775, 660);
  await waitForScene(page, 'Closed');

  standing = { banned: false, maintenance: true };
  asked = 0;
  await page.mouse.dblclick(530, 492);
  await waitForScene(page, 'Grove');
  expect(asked).toBe(1);
}, 120_000);

it.each(['en', 'es'] as const)(
  'the first story is told to its end, and fits its page (%s)',
  async (language) => {
    const { page } = await open('/play?scene=intro', { language }, 'Intro');
    const told = await page.evaluate(async () => {
      interface Story extends Phaser.Scene {
        words: Phaser.GameObjects.Text;
        fullText: string[];
      }
      const story = __game.scene.getScene<Story>('Intro');
      const lines: { text: string; bottom: number }[] = [];
      const press = (): void =>
        void window.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', keyCode: 32 }));
      const frame = (): Promise<unknown> => new Promise(requestAnimationFrame);
      while (story.scene.isActive() && lines.length < 60) {
        press();
        await frame();
        await frame();
        const { words, fullText } = story;
        const text = fullText.join('');
        if (words.text === text && lines.at(-1)?.text !== text) {
          lines.push({ text, bottom: words.y + words.height });
        }
      }
      return lines;
    });
    expect(told).toHaveLength(49);
    expect(Math.max(...told.map(({ bottom }) => bottom))).toBeLessThan(672);
    expect(await stored(page, 'cd.story.seen')).toBe('1');
  },
  120_000,
);
