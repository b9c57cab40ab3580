/*
 * Follows a visitor from the address through the film and the gate to the square, a fight and the
 * first story, in browsers of many kinds. A test that needs a poorer browser adds a script to the
 * profile before the page is loaded, since such scripts take effect with the next navigation. They
 * reach the page as text and can use nothing from around them. The tests then wait for a scene or
 * for words on the page, and several also check that no errors were gathered on the way. Profiles
 * that go to the address themselves take it from the shared server.
 */
import type { Game } from 'phaser';
import type { Page, Route } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { openGame, waitForScene, type View } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt } from '../../tools/look/reading.ts';
import { hide, open, openProfile, profileAfterLesson, stored, useBrowser } from './game.ts';
import { countHoles, countWarnings, visit } from './tour.ts';

declare const __game: Game;

useBrowser();

/** The canvas in its own pixels, and how wide the page shows it. */
const canvasSize = (page: Page): Promise<number[]> =>
  page.evaluate(() => {
    const { canvas } = __game;
    return [canvas.width, canvas.height, Math.round(canvas.getBoundingClientRect().width)];
  });

it('the first scene fills a desktop window, and a very wide one', async () => {
  const { page, errors } = await open('/play');
  // Drawn pixels and shown width agree here, so the page shows the canvas unscaled.
  expect(await canvasSize(page)).toEqual([1280, 720, 1280]);
  await page.setViewportSize({ width: 2560, height: 800 });
  // The height is filled but not the width: the canvas stops at 21:9, and 800 * 21 / 9 is 1866.7,
  // cut to 1866.
  await expect.poll(() => canvasSize(page)).toEqual([1866, 800, 1866]);
  expect(errors).toEqual([]);
});

function drawNothing(): void {
  const { getContext } = HTMLCanvasElement.prototype;
  HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, kind: string) {
    // Null is what a browser answers for a kind of context that it cannot give. Plain 2d still
    // works, so WebGL is what is lacking.
    return kind === '2d' ? getContext.call(this, kind) : null;
  } as typeof getContext;
}

function failAtStart(): void {
  // Throws as soon as anything reads the orientation, which stands for any unforeseen error at the
  // start.
  Object.defineProperty(Screen.prototype, 'orientation', {
    get() {
      throw new Error('odd');
    },
  });
}

it.each([
  ['cannot draw the game', drawNothing, 'se pinta con WebGL'],
  ['the game trips over', failAtStart, 'ha tropezado con algo'],
])('a browser that %s says so', async (_what, prepare, words) => {
  const profile = await openProfile({ language: 'es' });
  await profile.addInitScript(prepare);
  const page = await profile.newPage();
  // Opened by hand, because `openGame` waits for a scene and none is to come here.
  await page.goto(`${inject('address')}/play`);
  await page.getByText(words).waitFor();
});

it('a browser without a sound output plays in silence', async () => {
  const profile = await openProfile();
  await profile.addInitScript(() => {
    // Has to be a `function`: calling `new` on an arrow function throws a TypeError of its own,
    // and the intended error would never be seen.
    const refuse = function (): never {
      throw new DOMException('no output', 'NotSupportedError');
    };
    Object.assign(globalThis, { AudioContext: refuse });
  });
  const { page, errors } = await openGame(profile, `${inject('address')}/play?scene=menu`, 'Menu');
  await press(page, 'Play as a guest');
  await waitForScene(page, 'Home');
  expect(errors).toEqual([]);
});

/** What no Safari 15 has, nor the other browsers of its time. */
function forgetNewFunctions(): void {
  const { prototype } = Array;
  const missing: [object, string[]][] = [
    [prototype, ['toSorted', 'toReversed', 'toSpliced', 'with', 'findLast', 'findLastIndex']],
    [AbortSignal, ['timeout', 'any']],
    [CanvasRenderingContext2D.prototype, ['roundRect']],
    [globalThis, ['DecompressionStream']],
  ];
  // `Reflect.deleteProperty` gives false where a property cannot be removed, while `delete` would
  // throw in strict code.
  for (const [holder, names] of missing) for (const name of names) Reflect.deleteProperty(holder, name);
}

it('an older browser plays, too, and one that cannot says why', async () => {
  const profile = await openProfile();
  await profile.addInitScript(forgetNewFunctions);
  const { page, errors } = await openGame(profile, `${inject('address')}/play?scene=grove`, 'Grove');
  expect(errors).toEqual([]);

  // Adds to the earlier script, which still runs, too. From the next navigation on the page lacks
  // both the newer functions and this one.
  await profile.addInitScript(() => Reflect.deleteProperty(Object, 'fromEntries'));
  await page.goto(`${inject('address')}/play`);
  await page.getByText('This browser is too old for the village.').waitFor();
});

it('a phone held upright is asked to turn, and is filled then', async () => {
  const upright: View = { width: 390, height: 844, ratio: 3, touch: true, language: 'es' };
  const { page, errors } = await open('/play', upright);
  expect(await page.getByText('Gira el teléfono').isVisible()).toBe(true);
  await page.setViewportSize({ width: 844, height: 390 });
  expect(await page.locator('#rotate').isVisible()).toBe(false);
  // Three pixels of the canvas for each one of the page: 844 * 3 = 2532 and 390 * 3 = 1170, shown
  // 844 wide.
  await expect.poll(() => canvasSize(page)).toEqual([2532, 1170, 844]);
  expect(errors).toEqual([]);
});

it('a stranger gets from PLAY through the film to the square, and straight there the next time', async () => {
  const { page } = await open('/play', {}, 'Boot');
  await page.keyboard.press('Enter');
  // Without a video the time counts as 0, so this goes on waiting until the film is there and has
  // run far enough.
  const filmReaches = (seconds: number): Promise<unknown> =>
    page.waitForFunction((at) => (document.querySelector('video')?.currentTime ?? 0) > at, seconds, {
      polling: 100,
    });
  // The film must be running first, or finding it paused would say nothing about hiding the page.
  await filmReaches(0.5);
  await hide(page, true);
  expect(await page.evaluate(() => document.querySelector('video')?.paused)).toBe(true);
  await hide(page, false);
  // Passing one second proves that it has gone on after the pause.
  await filmReaches(1);
  await page.keyboard.press('Escape');
  await waitForScene(page, 'Menu');
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Home');
  expect(JSON.parse((await stored(page, 'cd.session'))!)).toEqual({ mode: 'guest' });

  await page.goto(`${inject('address')}/play?nointro`);
  await waitForScene(page, 'Boot');
  // The session is stored by now, so a single press leads from the first scene to the square
  // without the gate.
  await pressAt(page, { x: 100, y: 600 });
  await waitForScene(page, 'Home');
});

it('the square and a fight open whole while all later pictures are still on their way, and though a script was lost once', async () => {
  const profile = await profileAfterLesson();
  let losses = 0;
  // The count goes up with each request: at 0 and 1 the script is lost, and from 2 on it comes
  // through.
  await profile.route(/code\/past-gate-.*js/, (route) => (losses++ < 2 ? route.abort() : route.continue()));
  const later: Route[] = [];
  // Requests are kept without an answer, so these pictures stay under way until the test lets them
  // go.
  await profile.route(/packs\/(fight|screens|totems|effects)-/, (route) => void later.push(route));
  const { page, errors } = await openGame(profile, `${inject('address')}/play?scene=menu`, 'Menu');
  countWarnings(page, errors);
  await page.keyboard.press('Enter');
  await waitForScene(page, 'Home');
  await press(page, 'settings');
  await buttonSpot(page, 'Back to the gate');
  const seen = async (): Promise<unknown> => ({
    holes: await countHoles(page),
    unexpected: errors.filter((error) => !error.includes('net::ERR_FAILED')),
  });
  expect(await seen()).toEqual({ holes: 0, unexpected: [] });

  await profile.unroute(/packs\/(fight|screens|totems|effects)-/);
  // New requests for these three kinds of pack get no answer at all, while those for the fight now
  // pass.
  await profile.route(/packs\/(screens|totems|effects)-/, () => {});
  // Lets go of what was held back. Without this the fight would wait for packs that never come.
  await Promise.all(later.map((route) => route.continue()));
  await visit(page, 'Grove');
  expect(await seen()).toEqual({ holes: 0, unexpected: [] });
});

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
      // Phaser tells keys apart by `keyCode`, so the event has to carry it.
      const press = (): void =>
        void window.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', keyCode: 32 }));
      const frame = (): Promise<unknown> => new Promise(requestAnimationFrame);
      // Ends with the story. The limit of 60 lines keeps a story that never ends from holding up
      // the test.
      while (story.scene.isActive() && lines.length < 60) {
        press();
        await frame();
        await frame();
        const { words, fullText } = story;
        const text = fullText.join('');
        // Takes a line once it stands there in full. The same text is often met again in the next
        // round, and comparing it with the last entry keeps it from counting twice.
        if (words.text === text && lines.at(-1)?.text !== text) {
          lines.push({ text, bottom: words.y + words.height });
        }
      }
      return lines;
    });
    expect(told).toHaveLength(49);
    // The lowest edge of any line decides: one at 600 with a height of 60 ends at 660 and fits.
    expect(Math.max(...told.map(({ bottom }) => bottom))).toBeLessThan(672);
    expect(await stored(page, 'cd.story.seen')).toBe('1');
  },
);
