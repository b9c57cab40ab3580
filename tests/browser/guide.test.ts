// The guide, read by keys, mouse and touch.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { GUIDE_CHAPTERS } from '../../src/scenes/guide/chapters/index.ts';
import { waitForScene } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { open, useBrowser } from './game.ts';
import { handOn } from './held-fight.ts';

/**
 * Reads the guide in three ways and waits for the chapters' own texts to learn where it is. In
 * English those texts come from GUIDE_CHAPTERS, so a new chapter or picture is covered without a
 * change here, as long as its order on the screen follows the list. The last test has the Spanish
 * words written out, and ends by checking that the page has met no untranslated text.
 */
declare const __game: Game;
declare const __dev: { untranslated: Set<string> };

useBrowser();

const patience = { interval: 50 };

/**
 * Waits until the words have left the screen, since a key or press shows its effect only in a
 * later frame.
 */
const gone = (page: Page, words: string) => expect.poll(() => textsOn(page), patience).not.toContain(words);

it('by keys alone every chapter is read to its end, and every screenshot opens', async () => {
  const { page, errors } = await open('/play?scene=guide', {}, 'Guide');
  const { keyboard } = page;
  for (const { intro, entries } of GUIDE_CHAPTERS) {
    await waitForText(page, intro);
    // Cards are drawn anew when their pictures arrive.
    await page.waitForFunction(() => !__game.scene.getScene('Guide').load.isLoading());
    // The filter comes before the numbering, so n counts cards with pictures only. The first stop
    // is the way to the village: card 0 takes two presses of Tab, card 1 three. This relies on the
    // stops beginning anew each time the viewer closes.
    for (const [n, { caption }] of entries.filter(({ image }) => image).entries()) {
      // Tab begins at the way to the village.
      for (let stop = 0; stop < n + 2; stop++) await keyboard.press('Tab');
      await keyboard.press('Enter');
      await waitForText(page, caption!);
      // The keys' mark leaves the card in the viewer's first frame.
      await page.evaluate(() => new Promise((done) => __game.events.once('postrender', () => done(null))));
      await keyboard.press('Escape');
      await gone(page, caption!);
    }
    await keyboard.press('End');
    await waitForText(page, entries.at(-1)!.body);
    await keyboard.press('ArrowRight');
  }
  expect(errors).toEqual([]);
});

it("the site's link leads to it, a mouse turns its pages, and a missing picture is no trouble", async () => {
  const { page } = await open('/play?scene=afflictions', {}, 'Afflictions');
  await waitForText(page, 'the forest turns over in');
  // In force before the guide is opened, so its pictures are refused from the first request on.
  await page.route('**/brand/guide/**', (route) => route.fulfill({ status: 404 }));
  await page.goto(new URL('/', page.url()).href);
  await page.getByRole('link', { name: 'Guide' }).click();
  await waitForScene(page, 'Guide');

  await press(page, 'brand/guide/grounds.jpg');
  await waitForText(page, 'That picture is not in this build yet.');
  await pressAt(page, { x: 150, y: 200 });
  await gone(page, 'That picture is not in this build yet.');
  await waitForText(page, GUIDE_CHAPTERS[0]!.intro);

  // The wheel scrolls whatever lies under the pointer: here the chapter's page, further down the
  // list of chapters at the left.
  await page.mouse.move(700, 400);
  await page.mouse.wheel(0, 2000);
  await press(page, 'THE ROAD NORTH ›');
  await waitForText(page, GUIDE_CHAPTERS[1]!.intro);

  await page.mouse.move(150, 400);
  await page.mouse.wheel(0, 2000);
  await press(page, 'TOURNAMENTS');
  await waitForText(page, GUIDE_CHAPTERS.at(-1)!.intro);
});

it('a finger scrolls it without pressing anything, in Spanish on a small phone', async () => {
  const { page, errors } = await open(
    '/play?scene=guide',
    { width: 667, height: 375, touch: true, language: 'es' },
    'Guide',
  );
  const hand = await handOn(page, true);
  const card = await hand.spotOf('brand/guide/es/grounds.jpg');
  // The drag begins on a card that a tap would open, and moves far enough that it must count as
  // scrolling.
  await hand.drag(card, { x: card.x, y: card.y - 100 });
  // Eight pulls of 260 pixels each, 2080 in all, bring up the button at the chapter's end.
  for (let pull = 0; pull < 8; pull++) await hand.drag({ x: card.x, y: 330 }, { x: card.x, y: 70 });
  await buttonSpot(page, 'EL CAMINO DEL NORTE ›');

  for (let pull = 0; pull < 8; pull++) await hand.drag({ x: 80, y: 330 }, { x: 80, y: 70 });
  // The finger has just gone over the list of chapters eight times; this text must still be there,
  // so none of them was opened on the way.
  await waitForText(page, 'Hay tres sitios donde luchar');
  await hand.press('TORNEOS', 'brand/guide/es/tournament-rules.jpg');
  await waitForText(page, 'Al crear un torneo');
  // Both lists are joined, so a failure names the errors and the missing translations at once.
  expect([...errors, ...(await page.evaluate(() => [...__dev.untranslated]))]).toEqual([]);
});
