// The interface kit under real fingers, on its development page.
import type { Game } from 'phaser';
import type { Browser, Page } from 'playwright-core';
import { createServer, type ViteDevServer } from 'vite';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { openBrowser, openContext, openGame, waitForScene, type View } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { pressInTwoFrames } from './game.ts';

declare const __game: Game;

type Spot = { x: number; y: number };

let browser: Browser;
let pages: ViteDevServer;
let desktop: Kit;
let phone: Kit;

// The page is not part of the built game, so it is served from its sources, without reloading when they change. Loading
// it takes longer than all that is done there, so the tests share two of them.
beforeAll(async () => {
  browser = await openBrowser();
  pages = await createServer({
    server: { port: 5900, host: '127.0.0.1', hmr: false, watch: null },
    optimizeDeps: { entries: ['tools/gallery/widgets/index.html'] },
    cacheDir: 'node_modules/.vite-gallery',
    logLevel: 'warn',
  });
  await pages.listen();
  desktop = await openKit({ width: 1280, height: 720 });
  phone = await openKit({ width: 844, height: 390, touch: true });
});
afterAll(() => Promise.all([browser.close(), pages.close()]));

type Kit = Awaited<ReturnType<typeof openKit>>;

async function openKit({ width, height, touch }: Required<Pick<View, 'width' | 'height'>> & View) {
  const context = await openContext(browser, { width, height, touch });
  const { page } = await openGame(context, `${pages.resolvedUrls?.local[0]}tools/gallery/widgets/`, 'Kit');
  const devtools = await context.newCDPSession(page);
  const said: string[] = [];
  page.on('console', (message) => {
    if (message.text().startsWith('clicked ')) said.push(message.text().slice('clicked '.length));
  });
  // The page goes by the time that an event names. So two presses are as close together as a test wants them, however
  // busy the machine is.
  let now = 0;
  const timestamp = (): number => (now += 10) / 1000;

  return {
    page,
    /** Turns to the widgets of one family, as if nobody had been here. */
    async show(family: string): Promise<void> {
      await page.setViewportSize({ width, height });
      // What is pressed next has nothing to do with the last test's presses.
      await page.waitForTimeout(600);
      now = Date.now();
      await page.evaluate((name) => {
        history.replaceState(null, '', `?page=${name}`);
        const { scene, events } = __game.scene.getScene('Kit');
        return new Promise<void>((done) => {
          events.once('shutdown', () => done());
          scene.restart();
        });
      }, family);
      await waitForScene(page, 'Kit');
      said.length = 0;
    },
    /** What has been clicked since the last time of asking. */
    async clicks(): Promise<string[]> {
      await page.evaluate(() => new Promise(requestAnimationFrame));
      return said.splice(0);
    },
    async click(at: Spot): Promise<void> {
      const button = { ...at, button: 'left', clickCount: 1 } as const;
      for (const type of ['mousePressed', 'mouseReleased'] as const)
        await devtools.send('Input.dispatchMouseEvent', { type, ...button, timestamp: timestamp() });
    },
    /** Says which fingers are on the glass after the event. */
    async touch(type: 'Start' | 'Move' | 'End' | 'Cancel', ...touchPoints: Spot[]): Promise<void> {
      await devtools.send('Input.dispatchTouchEvent', {
        type: `touch${type}`,
        touchPoints,
        timestamp: timestamp(),
      });
    },
    async pause(ms: number): Promise<void> {
      now += ms;
      await page.waitForTimeout(ms);
    },
  };
}

/** From a place in the design frame to one in the window. */
function place(page: Page, x: number, y: number): Spot {
  const { width, height } = page.viewportSize()!;
  const s = Math.min(width / 1280, height / 720);
  return { x: (width - 1280 * s) / 2 + x * s, y: (height - 720 * s) / 2 + y * s };
}

/** The green button in the first row: 190 by 56 around this point. */
const defend = { x: 200, y: 110 };

it('a button forgives a slip of the mouse, but not a change of mind', async () => {
  const { page, clicks, show } = desktop;
  await show('buttons');
  const release = async (x: number, y: number): Promise<string[]> => {
    await page.mouse.move(defend.x, defend.y);
    await page.mouse.down();
    await page.mouse.move(x, y, { steps: 4 });
    await page.mouse.up();
    return clicks();
  };
  expect(await release(defend.x, defend.y)).toEqual(['defend']);
  expect(await release(defend.x - 95 - 20, defend.y)).toEqual(['defend']);
  expect(await release(defend.x - 95 - 40, defend.y)).toEqual([]);

  // The window changes its size under the finger: the button counts where it is now.
  await page.mouse.move(defend.x, defend.y);
  await page.mouse.down();
  await page.setViewportSize({ width: 1600, height: 900 });
  await page.waitForFunction(() => __game.scale.width === 1600);
  const moved = place(page, defend.x, defend.y);
  await page.mouse.move(moved.x, moved.y);
  await page.mouse.up();
  expect(await clicks()).toEqual(['defend']);

  // Planks can be pressed along their whole length; a button that is switched off says nothing.
  for (const x of [50, 170, 1095, 1230, 420]) {
    await pressAt(page, place(page, x, x === 420 ? 330 : 42));
  }
  expect(await clicks()).toEqual(['village', 'village', 'story', 'story']);
});

it('two thumbs do not get in each other’s way', async () => {
  const { page, clicks, show, touch } = phone;
  await show('buttons');
  const left = { ...place(page, 300, 640), id: 1 };
  const right = { ...place(page, defend.x, defend.y), id: 2 };
  await touch('Start', left);
  await touch('Start', left, right);
  // The left thumb lets go of whatever it held; the button is still pressed.
  await touch('Move', right);
  expect(await clicks()).toEqual([]);
  await touch('End');
  expect(await clicks()).toEqual(['defend']);

  // A call comes in, and the phone takes the touch away.
  await touch('Start', right);
  await touch('Cancel');
  expect(await clicks()).toEqual([]);
  await touch('Start', right);
  await touch('End');
  expect(await clicks()).toEqual(['defend']);
});

it('keys that arrive within one frame count once each', async () => {
  const { page, clicks, show } = desktop;
  await show('buttons');
  await page.evaluate(() => {
    for (const [key, keyCode] of [
      ['Tab', 9],
      ['Tab', 9],
      ['Tab', 9],
      ['Enter', 13],
      ['Tab', 9],
      ['Enter', 13],
    ] as const)
      dispatchEvent(new KeyboardEvent('keydown', { key, keyCode, cancelable: true }));
  });
  expect(await clicks()).toEqual(['defend', 'wear']);
});

it('a double press does not reach what has slid under the pointer', async () => {
  const { page, clicks, show, click, pause } = desktop;
  for (const gap of [60, 180, 400]) {
    await show('presses');
    const first = await buttonSpot(page, 'poultice');
    await click(first);
    await pause(gap);
    await click({ x: first.x + 5, y: first.y });
    expect(await clicks(), `${gap} ms`).toEqual(['poultice']);
    // Whoever moves to another thing loses no time, and the next deliberate press counts.
    await click(await buttonSpot(page, 'egg'));
    await pause(600);
    await click(first);
    expect(await clicks()).toEqual(['egg', 'salve']);
  }
});

it('a finger that rests reads, and what cannot be taken back is read before it is pressed', async () => {
  const { page, clicks, show, touch, pause } = phone;
  await show('presses');
  const tap = async (at: Spot, ms = 0): Promise<string[]> => {
    const down = touch('Start', at);
    if (ms > 0) await pause(ms);
    await Promise.all([down, touch('End')]);
    return clicks();
  };
  const help = await buttonSpot(page, 'help');
  expect(await tap(help, 700)).toEqual([]);
  expect(await textsOn(page)).toContain('what help does');
  // A thumb that comes down beside the small button means it all the same.
  await pause(600);
  expect(await tap({ x: help.x + 17, y: help.y - 14 })).toEqual(['help']);

  const reroll = await buttonSpot(page, 'reroll');
  expect(await tap(reroll)).toEqual([]);
  expect(await textsOn(page)).toContain('what reroll does');
  expect(await tap(reroll)).toEqual([]);
  await pause(600);
  expect(await tap(reroll)).toEqual(['reroll']);
});

it('a list can be dragged by its buttons without pressing them', async () => {
  const { page, clicks, show, touch, pause } = phone;
  await show('lists');
  const wave = (row: number): Spot => place(page, 510, 124 + row * 72 + 31);
  const from = wave(4);
  await touch('Start', from);
  for (let step = 1; step <= 4; step++) await touch('Move', { x: from.x, y: from.y - step * 30 });
  // A finger that rests before it lifts does not fling.
  await pause(150);
  for (let rest = 0; rest < 4; rest++)
    await touch('Move', { x: from.x, y: from.y - 120 + (rest % 2) * 0.01 });
  await touch('End');
  expect(await clicks()).toEqual([]);

  // One of two taps half a row apart meets a button, and it is not the one that was there before.
  for (const row of [2, 2.5]) {
    await touch('Start', wave(row));
    await touch('End');
  }
  const numbers = (await clicks()).map((clicked) => Number(clicked.replace('neighbour ', '')));
  expect(numbers[0]).toBeGreaterThan(4);

  // The rows go on behind the frame, but cannot be pressed there.
  const behind = place(page, 510, 108);
  await touch('Start', behind);
  await touch('End');
  expect(await clicks()).toEqual([]);
});

it('a tap that stops a flung list presses nothing, and the next one does', async () => {
  const { page, clicks, show, touch, pause } = phone;
  await show('lists');
  const from = place(page, 510, 560);
  const tap = async (): Promise<string[]> => {
    await touch('Start', place(page, 510, 300));
    await touch('End');
    return clicks();
  };
  let next: string[] = [];
  // The list may stop with no button under the finger.
  while (next.length === 0) {
    await touch('Start', from);
    for (let step = 1; step <= 6; step++) await touch('Move', { x: from.x, y: from.y - step * 25 });
    await touch('End');
    await clicks();
    expect(await tap()).toEqual([]);
    await pause(250);
    next = await tap();
    await pause(600);
  }
});

it('a dialog keeps presses, the wheel and keys from what lies below, and Escape closes only the top one', async () => {
  const { page, clicks, show } = desktop;
  await show('dialogs');
  const row = await buttonSpot(page, 'row 1');
  // The second half of a double press meets the veil, and closes nothing.
  await pressInTwoFrames(page, 'Open');
  await press(page, 'Break');
  await buttonSpot(page, 'Break it');
  expect(await page.getByLabel('A code').isVisible()).toBe(false);
  await page.mouse.move(row.x, row.y);
  await page.mouse.wheel(0, 600);
  await page.keyboard.press('Escape');
  expect(await clicks()).toEqual(['no']);

  await press(page, 'Break');
  await buttonSpot(page, 'Break it');
  for (const key of ['Tab', 'ArrowRight', 'Enter']) await page.keyboard.press(key);
  expect(await clicks()).toEqual(['yes']);

  await pressAt(page, row);
  expect(await clicks()).toEqual(['dismissed']);
  expect(await buttonSpot(page, 'row 1')).toEqual(row);
  expect(await page.getByLabel('A code').isVisible()).toBe(true);
});

it('a text field follows the frame, keeps its keys, and goes with its screen', async () => {
  const { page, show } = desktop;
  await show('dialogs');
  const field = page.getByLabel('A code');
  await field.pressSequentially(' ab12\n');
  await waitForText(page, 'Nobody has the code AB12.');
  await page.setViewportSize({ width: 844, height: 390 });
  await expect.poll(async () => (await field.boundingBox())?.x).toBeCloseTo(place(page, 184, 0).x, 0);

  await press(page, 'next page');
  await press(page, 'Open');
  expect(await textsOn(page)).toEqual(expect.arrayContaining(['2 / 3', 'row 13', 'A totem']));

  // A second visit listens to as much as the first: nothing of that one still hears a resize.
  const visitAgain = (): Promise<number[]> =>
    page.evaluate(async () => {
      const scene = __game.scene.getScene('Kit');
      scene.scene.restart();
      await new Promise((done) => scene.events.once('create', () => __game.events.once('postrender', done)));
      return [__game.scale.listenerCount('resize'), scene.events.listenerCount('postupdate')];
    });
  expect(await visitAgain()).toEqual(await visitAgain());
  await expect.poll(() => field.count()).toBe(1);
});
