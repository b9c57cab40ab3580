// Two players become friends, see each other come, write to each other and meet for a duel.
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import type { FriendsState } from '../../src/net/types.ts';
import { waitForScene } from '../../tools/look/browser.ts';
import { press, textsOn, waitForText } from '../../tools/look/reading.ts';
import { openAfterLesson, useBrowser } from './game.ts';

useBrowser();

/** The server calls a player away only after a minute of silence. Answers how to stop pretending that it has passed. */
async function showFriendsAway(page: Page): Promise<() => Promise<void>> {
  await page.route('**/friends_poll', async (route) => {
    const response = await route.fetch();
    const state = (await response.json()) as FriendsState;
    const friends = state.friends.map((friend) => ({ ...friend, online: false }));
    await route.fulfill({ response, json: { ...state, friends } });
  });
  return () => page.unroute('**/friends_poll');
}

it('two players swap codes, see each other come, write through a bad network, and meet for a duel', async () => {
  const [a, b] = await Promise.all([
    openAfterLesson('/play?scene=friends', {}, 'Friends'),
    openAfterLesson('/play?scene=friends', { width: 667, height: 375, touch: true }, 'Friends'),
  ]);
  const comeBack = await showFriendsAway(a.page);
  const code = (await textsOn(a.page)).find((text) => /^(\w ){5}\w$/.test(text))!;
  await press(b.page, 'Add a friend by their code');
  await b.page.getByLabel("A friend's code").fill(code.toLowerCase());
  await b.page.keyboard.press('Enter');
  await press(a.page, 'Yes');
  await waitForText(b.page, 'You and ');
  await waitForText(a.page, 'away');
  await comeBack();
  await waitForText(a.page, 'just came online');

  // The letter arrives, its answer does not, and the writer presses Send again.
  const letter = '<b>Wolves</b> at the gate';
  await press(b.page, 'write');
  await b.page.getByText('Nothing here yet. Say hello!').waitFor();
  await b.page.route('**/mail_send', (route) => route.fetch().then(() => route.abort()), { times: 1 });
  await b.page.route('**/mail_page', (route) => route.abort());
  const field = b.page.getByLabel('Write a message...');
  await field.fill(letter);
  await field.press('Enter');
  await b.page.getByRole('alert').getByText('The server did not answer').waitFor();
  expect(await field.inputValue()).toBe(letter);
  await b.page.unroute('**/mail_page');
  await field.press('Enter');
  await expect.poll(() => field.inputValue()).toBe('');

  await press(a.page, 'write');
  const answer = a.page.getByLabel('Write a message...');
  await a.page.locator('.bubble').first().waitFor();
  expect(await a.page.locator('.bubble').allTextContents()).toEqual([letter]);

  // The refresh that brings the answer leaves the writer's hands where they are.
  await field.pressSequentially('Come qu');
  await answer.fill('On my way');
  await answer.press('Enter');
  await b.page.locator('.bubble', { hasText: 'On my way' }).waitFor();
  await b.page.keyboard.type('ickly');
  expect(await field.inputValue()).toBe('Come quickly');

  // It waits for the writer while they look at the list.
  await b.page.getByRole('button', { name: 'All messages' }).tap();
  await b.page.getByRole('button', { name: 'On my way' }).tap();
  expect(await field.inputValue()).toBe('Come quickly');

  await Promise.all([a, b].map(({ page }) => page.keyboard.press('Escape')));
  await press(a.page, 'Battle');
  await press(b.page, 'Answer');
  await press(b.page, 'To the road');
  await Promise.all([a, b].map(({ page }) => waitForScene(page, 'Grove')));
  expect([...a.errors, ...b.errors].filter((error) => !error.includes('ERR_FAILED'))).toEqual([]);
});
