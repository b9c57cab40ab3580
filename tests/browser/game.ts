// One browser a test file, and a picture of the page when a test fails.
import { mkdirSync } from 'node:fs';
import type { Game } from 'phaser';
import type { Browser, BrowserContext, Page } from 'playwright-core';
import { afterAll, beforeAll, inject, onTestFinished } from 'vitest';
import { openBrowser, openContext, openGame, walkTo, type View } from '../../tools/look/browser.ts';
import { buttonSpot } from '../../tools/look/reading.ts';
import { reportLessonDone } from './tour.ts';

declare const __game: Game;

let browser: Browser;

export function useBrowser(): void {
  beforeAll(async () => {
    browser = await openBrowser();
  });
  afterAll(() => browser.close());
}

export interface Opened {
  page: Page;
  errors: string[];
}

/** Another player's browser, or the same player's on another device. It is closed with the test. */
export async function openProfile(view?: View): Promise<BrowserContext> {
  const context = await openContext(browser, view);
  onTestFinished(async ({ task }) => {
    const page = context.pages().at(-1);
    if (task.result?.state === 'fail' && page) {
      mkdirSync('dist/failed', { recursive: true });
      await page.screenshot({ path: `dist/failed/${task.name.replaceAll(/\W+/g, '-')}.png` });
    }
    // A call that is still on its way through a test's route would fail with the closing, and fail the whole run.
    await Promise.all(
      [context, ...context.pages()].map((one) => one.unrouteAll({ behavior: 'ignoreErrors' })),
    );
    await context.close();
  });
  return context;
}

/** Opens a page of the game in a fresh profile and waits for the scene. */
export async function open(path: string, view?: View, scene?: string): Promise<Opened> {
  return openGame(await openProfile(view), inject('address') + path, scene);
}

/** Comes to a page over the village square, as players do: what the square has loaded can change a fight. */
export async function openOverSquare(path: string, view?: View): Promise<Opened> {
  const opened = await openAfterLesson('/play?scene=home', view, 'Home');
  await walkTo(opened.page, path);
  return opened;
}

/** What the page keeps on the device under a name. */
export const stored = (page: Page, key: string): Promise<string | null> =>
  page.evaluate((name) => localStorage.getItem(name), key);

/** Another tab comes to the front, or the page comes back from behind it. */
export async function hide(page: Page, hidden: boolean): Promise<void> {
  await page.evaluate((state) => {
    Object.defineProperty(document, 'hidden', { value: state, configurable: true });
    Object.defineProperty(document, 'visibilityState', {
      value: state ? 'hidden' : 'visible',
      configurable: true,
    });
    document.dispatchEvent(new Event('visibilitychange'));
  }, hidden);
}

/** Waits by the clock of whatever moves and fades on the page: with rare frames it falls behind the one on the wall. */
export const letMove = (page: Page, ms: number): Promise<void> =>
  page.evaluate(
    (duration) =>
      new Promise<void>((done) => {
        __game.scene.getScenes(true)[0]!.tweens.addCounter({ duration, onComplete: () => done() });
      }),
    ms,
  );

/** The second press comes a frame after the first, when the first has had its effect on the screen. */
export async function pressInTwoFrames(page: Page, label: string): Promise<void> {
  await page.evaluate(
    async ({ x: clientX, y: clientY }) => {
      const began = performance.now();
      for (let presses = 0; presses < 2; presses++) {
        for (const type of ['mousedown', 'mouseup']) {
          const event = new MouseEvent(type, { clientX, clientY, bubbles: true });
          // A busy machine's frame may last longer than a double press.
          Object.defineProperty(event, 'timeStamp', { value: began + 60 * presses });
          __game.canvas.dispatchEvent(event);
        }
        await new Promise((done) => __game.events.once('postrender', done));
      }
    },
    await buttonSpot(page, label),
  );
  // What is pressed next is meant.
  await page.waitForTimeout(600);
}

/** The profile of a player who has been shown around: the square's doors are all open. */
export async function profileAfterLesson(view?: View): Promise<BrowserContext> {
  const profile = await openProfile({ ...view, storage: { 'cd.tutorial': 'done', ...view?.storage } });
  await reportLessonDone(profile);
  return profile;
}

export async function openAfterLesson(path: string, view?: View, scene?: string): Promise<Opened> {
  return openGame(await profileAfterLesson(view), inject('address') + path, scene);
}
