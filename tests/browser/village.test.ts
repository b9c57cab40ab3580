// A guest's village is still there when they come back.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { waitForScene } from '../../tools/look/browser.ts';
import type { PlayerSummary } from '../../src/net/types.ts';
import type { BattleScene } from '../../src/scenes/battle/battle-scene.ts';
import { open, useBrowser } from './game.ts';

/**
 * Exists only inside the page, so it can be used in callbacks given to `page.evaluate` and nowhere
 * else in this test.
 */
declare const __game: Game;

useBrowser();

/** What the game server knows of whoever plays on this page. */
const summary = (page: Page): Promise<PlayerSummary> =>
  page.evaluate(async () => {
    // The token is read from storage anew on each call, so the answer follows whoever is signed in
    // at that moment.
    const { access_token } = JSON.parse(localStorage.getItem('cd.auth.session') ?? '{}');
    const headers = { Authorization: `Bearer ${access_token}` };
    const answer = await fetch('/backend/rest/v1/rpc/me_get', { method: 'POST', headers });
    return answer.json();
  });

const seedOf = (page: Page): Promise<{ online: boolean; seed: string }> =>
  page.evaluate(() => {
    // Only these two plain values go back to the test: a scene refers to the whole game and cannot
    // be sent across from the page.
    const { online, seed } = __game.scene.getScene<BattleScene>('Grove');
    return { online, seed };
  });

it('a guest fights, closes the page and comes back to the same village', async () => {
  const { page, errors } = await open('/play?scene=grove', {}, 'Grove');
  const before = await summary(page);
  expect(before).toMatchObject({ runs_played: 0, open_run: { kind: 'road' } });
  // Equal seeds show that the fight on screen is the run the server has open, not one the page
  // started by itself.
  expect(await seedOf(page)).toEqual({ online: true, seed: before.open_run?.seed });

  await page.keyboard.press('Escape');
  await page.waitForTimeout(500);
  // A fixed point on the page: it misses if the button moves or the view gets another size.
  await page.mouse.click(745, 422);
  await waitForScene(page, 'Results');
  // The results can show before the server has counted the run, so the count is polled.
  await expect.poll(async () => (await summary(page)).runs_played, { timeout: 20_000 }).toBe(1);

  // A reload keeps the page's storage, so the same player has to come back with the one run still
  // counted.
  await page.reload();
  await waitForScene(page, 'Grove');
  expect(await summary(page)).toMatchObject({ player: before.player, runs_played: 1 });
  expect(errors).toEqual([]);
}, 120_000);

it('an account without a wallet finds its village on another device', async () => {
  const signIn = async (): Promise<PlayerSummary> => {
    const { page } = await open('/play?scene=menu', {}, 'Menu');
    const guest = await summary(page);
    // The wait for the popup starts together with the click. Begun after it, it could miss a
    // window that had already opened.
    const [popup] = await Promise.all([page.waitForEvent('popup'), page.mouse.click(640, 460)]);
    await popup.getByPlaceholder('Your name').fill('Old Pip');
    await popup.getByRole('button').click();
    // Until the sign-in has gone through, the server still answers with the guest. A summary taken
    // too early would compare two guests at the end.
    await expect
      .poll(async () => (await summary(page)).player.id, { timeout: 20_000 })
      .not.toBe(guest.player.id);
    return summary(page);
  };
  const here = await signIn();
  const there = await signIn();
  // Both sign-ins gave the same name, and that alone has to lead to the same player.
  expect(there.player.id).toBe(here.player.id);
}, 120_000);
