// The gate: who comes in, what can be set there, and what it says while it is closed.
import type { Game } from 'phaser';
import type { BrowserContext } from 'playwright-core';
import { expect, inject, it } from 'vitest';
import { STANDING_WAIT_MS } from '../../src/scenes/boot/launch.ts';
import { openGame, waitForScene } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, waitForText } from '../../tools/look/reading.ts';
import { open, openProfile, pressInTwoFrames, stored, useBrowser } from './game.ts';

/**
 * Drives the gate in a real browser, mostly by points on the canvas, and judges the outcome by the
 * active scene, the drawn texts and what the page has stored. The tests share one browser but each
 * opens a profile of its own, so no session or setting passes from one to the next. Where the
 * server's word on the player matters, answerStanding puts the test's answer in its place. That
 * has to be in force before the page loads, which is why one test reloads and another prepares its
 * profile before opening the game.
 */
declare const __game: Game;

useBrowser();

/** Answers whether the player may come in. The page lets everybody in after a while; a busy machine needs longer. */
async function answerStanding(context: BrowserContext, standing: () => object): Promise<void> {
  // The function runs inside the page, ahead of its own scripts, and cannot see this module's
  // constants, so the limit travels as an argument.
  await context.addInitScript((limit) => {
    const start = window.setTimeout.bind(window);
    // Only a timer set for exactly the limit is stretched, to a minute; the others keep their
    // time, so the rest of the game runs at its usual pace.
    const patient = (act: () => void, ms?: number): number => start(act, ms === limit ? 60_000 : ms);
    Object.assign(window, { setTimeout: patient });
  }, STANDING_WAIT_MS);
  // The callback is asked again for each request, so a test can change its answer or count the
  // calls while the page stays open.
  await context.route('**/rpc/standing_get', (route) => route.fulfill({ json: standing() }));
}

it('while a wallet is being asked, nobody else comes through the gate', async () => {
  const { page } = await open('/play?scene=home', {}, 'Home');
  await page.addInitScript(() => {
    // This promise never settles, so the wallet stays in the middle of its question for the rest
    // of the test.
    Object.assign(globalThis, { selkaWallet: { request: () => new Promise(() => {}) } });
  });
  await page.evaluate(() => localStorage.removeItem('cd.session'));
  await page.goto(page.url().replace('home', 'menu'));
  await waitForScene(page, 'Menu');
  await pressAt(page, { x: 640, y: 419 });
  await page.keyboard.press('Enter');
  await pressAt(page, { x: 640, y: 345 });
  // That nothing happens cannot be waited for, so a wrongly started sign-in gets this long to
  // store a session or leave the menu.
  await page.waitForTimeout(1500);
  expect(await stored(page, 'cd.session')).toBeNull();
  expect(await page.evaluate(() => __game.scene.isActive('Menu'))).toBe(true);
});

it('volumes move by mouse and by key, and the language changes', async () => {
  const { page } = await open('/play?scene=menu', {}, 'Menu');
  await pressAt(page, { x: 1236, y: 44 });
  // What has just appeared answers from the next frame on.
  await page.evaluate(
    () =>
      new Promise<void>((done) =>
        __game.events.once('postrender', () => __game.events.once('postrender', () => done())),
      ),
  );
  await page.mouse.move(532, 351);
  await page.mouse.down();
  await page.mouse.move(610, 351, { steps: 4 });
  await page.mouse.up();
  // One digit of precision allows a difference of 0.05, enough for a drag that ends a pixel beside
  // the mark. A volume that was never stored reads as 0 and fails.
  expect(Number(await stored(page, 'cd.volume.music'))).toBeCloseTo(0.5, 1);
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowRight', 'ArrowRight', 'Escape'])
    await page.keyboard.press(key);
  expect(Number(await stored(page, 'cd.volume.fx'))).toBeCloseTo(0.3);

  // Changing the language loads the page anew. The wait for that load begins together with the
  // press, or a quick load could be over before anybody listens.
  await Promise.all([page.waitForEvent('load'), pressAt(page, { x: 186, y: 40 })]);
  expect(await page.getAttribute('html', 'lang')).toBe('es');
});

it('a closed village says so, lets the player practise, and opens when the server does', async () => {
  const { page } = await open('/play?scene=menu', {}, 'Menu');
  let standing = { banned: false, maintenance: false };
  let asked = 0;
  await answerStanding(page.context(), () => {
    asked += 1;
    return standing;
  });
  await page.reload();
  await waitForScene(page, 'Closed');

  await press(page, 'Practice');
  await waitForScene(page, 'Grove');
  await page.keyboard.press('Escape');
  await press(page, 'Leave');
  await press(page, 'Village');
  await waitForScene(page, 'Closed');

  standing = { banned: false, maintenance: true };
  // From here on the count covers the two presses alone: a second press that asked the server
  // again would make it 2.
  asked = 0;
  await pressInTwoFrames(page, 'Try again');
  await waitForScene(page, 'Home');
  expect(asked).toBe(1);
});

it('only the left mouse button plays, and no menu of the browser covers the game', async () => {
  const { page } = await open('/play?scene=menu', {}, 'Menu');
  const { x, y } = await buttonSpot(page, 'Play as a guest');
  await page.evaluate(() => {
    // By the time the event has risen to the document, the canvas has had its chance to prevent
    // it. If no such event came, menuOpens would stay undefined and the comparison below would
    // fail.
    document.addEventListener('contextmenu', (event) => {
      Object.assign(globalThis, { menuOpens: !event.defaultPrevented });
    });
  });
  await page.mouse.click(x, y, { button: 'right' });
  // A release of the left button counts, whatever else is held down.
  await page.mouse.move(x, 20);
  await page.mouse.down();
  await page.mouse.down({ button: 'right' });
  await page.mouse.up();
  const seen = await page.evaluate(() => ({
    menuOpens: (globalThis as { menuOpens?: boolean }).menuOpens,
    held: __game.input.mousePointer!.isDown,
  }));
  expect(seen).toEqual({ menuOpens: false, held: false });
  expect(await stored(page, 'cd.session')).toBeNull();
  await page.mouse.up({ button: 'right' });
  await pressAt(page, { x, y });
  await waitForScene(page, 'Home');
});

it("on a phone the first tap copies a banned player's code, and makes the game fill the screen", async () => {
  const profile = await openProfile({ width: 844, height: 390, touch: true });
  // Set on the profile before it has a page, so even the first question about standing gets this
  // answer.
  await answerStanding(profile, () => ({ banned: true, maintenance: true, friend_code: 'ABCDEF' }));
  const { page } = await openGame(profile, `${inject('address')}/play`, 'Closed');
  await press(page, 'Copy my code');
  await waitForText(page, 'Copied');
  // A browser grants full screen in answer to a player's gesture and only some time later, hence
  // the repeated look.
  await expect.poll(() => page.evaluate(() => document.fullscreenElement !== null)).toBe(true);
});
