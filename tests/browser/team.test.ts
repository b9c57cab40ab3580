// The Watch builder by mouse and by finger, and with a chain that is slow or away.
import type { Game, GameObjects } from 'phaser';
import type { Page, Route } from 'playwright-core';
import { expect, it } from 'vitest';
import { items } from '../../src/td/content/items.ts';
import { waitForScene, type View } from '../../tools/look/browser.ts';
import { buttonSpot, press, waitForText } from '../../tools/look/reading.ts';
import { openAfterLesson, stored, useBrowser } from './game.ts';

declare const __game: Game;

useBrowser();

/** From a thing that has a name to a point of the design frame, on a page of 16:9. */
async function drag(page: Page, name: string, x: number, y: number): Promise<void> {
  const from = await buttonSpot(page, name);
  // The design frame is 1280 wide. On a page of 960 the unit is 0.75, so the point (1000, 500)
  // becomes (750, 375). One unit serves both axes only because the page has the frame's
  // proportions.
  const unit = page.viewportSize()!.width / 1280;
  const to = { x: x * unit, y: y * unit };
  if (await page.evaluate(() => navigator.maxTouchPoints === 0)) {
    await page.mouse.move(from.x, from.y);
    await page.mouse.down();
    await page.mouse.move(to.x, to.y, { steps: 2 });
    return page.mouse.up();
  }
  // Playwright's own touchscreen only taps, so a finger that moves is sent through the browser's
  // devtools.
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [to] });
  await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

/**
 * The result is an expectation that polls, so it has to be awaited with its matcher. A key that
 * was not stored reads as null. Polling gives the game time to write after the press before.
 */
const kept = (page: Page, key: string) =>
  expect.poll(async () => JSON.parse((await stored(page, `cd.team.${key}`)) ?? 'null'));

/** Every figure of the scene, shown or not. */
const figures = (page: Page) =>
  expect.poll(() =>
    page.evaluate(() => {
      // An object with `findAnimation` counts as one, and its children are not looked at. Any
      // other is searched through its `list`, and one without a list adds nothing.
      const count = (list: GameObjects.GameObject[]): number =>
        (list as GameObjects.Container[]).reduce(
          (sum, object) => sum + ('findAnimation' in object ? 1 : count(object.list ?? [])),
          0,
        );
      return count(__game.scene.getScene('Team').children.list);
    }),
  );

async function reload(page: Page): Promise<void> {
  await page.reload();
  await waitForScene(page, 'Team');
}

it.each<View>([
  { width: 960, height: 540 },
  { width: 667, height: 375, touch: true },
])(
  'creatures, totems and items are dragged, and stay so through a reload without a network ($width wide)',
  async (view) => {
    const { page, errors } = await openAfterLesson('/play?scene=team', view, 'Team');
    // Stones a and b have the full energy of 10, and c has 0, which is why c is turned away
    // further down.
    const stones = ['a', 'b', 'c'].map((id, n) => ({
      id,
      seed: String(n),
      rerolls: [],
      energy: n < 2 ? 10 : 0,
    }));
    const item = items[0]!.id;
    await page.route('**/totems_get', (route) =>
      route.fulfill({ json: { dust: 0, cap: 20, maxEnergy: 10, stones } }),
    );
    await page.route('**/items_get', (route) => route.fulfill({ json: { [item]: 2 } }));
    // The scene was already open when the two routes were set, so it is loaded again to get its
    // stones and items from them.
    await reload(page);

    // Gale goes in first, and Crumb, let go higher up, lands before it. Sizzle is added by its
    // card. Slots count from 0, so `slot 2` is the third member, and letting it go at 240 brings
    // it to the middle: Crumb, Sizzle, Gale.
    await drag(page, 'watch:gale', 1000, 500);
    await drag(page, 'watch:crumb', 1000, 160);
    await press(page, 'watch:sizzle');
    await press(page, 'Into the Watch');
    await drag(page, 'slot 2', 1000, 240);
    await kept(page, 'guest').toEqual(['watch:crumb', 'watch:sizzle', 'watch:gale']);
    // Slot 0 is Crumb, and letting it go outside the team takes it out. Sizzle and Gale move up,
    // so slot 1 is now Gale; as the hero it goes to the front. That gives the pair expected after
    // the reload.
    await drag(page, 'slot 0', 400, 300);
    // On a phone there is no star beside a creature, and its card offers the same.
    if (view.touch) for (const button of ['slot 1', 'Make it the hero']) await press(page, button);
    else await press(page, 'star 1');
    // The Coliseum's team is stored under a key of its own, so what is done here leaves the
    // clearing's team alone. The second Autofill finds no further bug to add.
    await press(page, 'COLISEUM');
    await press(page, 'class bug');
    await press(page, 'Autofill');
    await kept(page, 'guest.coliseum').toEqual(['watch:crumb', 'watch:nibble']);
    await press(page, 'Autofill');
    await waitForText(page, 'nobody is free');

    await press(page, 'TOTEMS');
    // What is on plot 0 is moved to the last plot, c is refused, and plot 1 is emptied. What is
    // left is `a` at index 3, as checked after the reload.
    await drag(page, 'plot 0', 1000, 488);
    await drag(page, 'c', 1000, 170);
    await waitForText(page, 'That one is');
    await drag(page, 'plot 1', 400, 450);
    await press(page, 'ITEMS');
    // There are two of this item. One is dragged into the first pocket and the other is taken from
    // pocket 2, so none is left to pack, and the stored list has it at indexes 0 and 2.
    await drag(page, item, 1000, 310);
    await press(page, 'pocket 2');
    await press(page, 'Take one');
    await waitForText(page, 'all packed');

    // With every such call failing, what the scene shows after this reload has to come from the
    // device.
    await page.route(/\/(backend|api)\//, (route) => route.abort());
    await reload(page);
    await press(page, 'ITEMS');
    await waitForText(page, 'They keep their pockets');
    await press(page, 'WATCH');
    await press(page, 'CLEARING');
    await waitForText(page, 'Gale HERO');
    await kept(page, 'guest').toEqual(['watch:gale', 'watch:sizzle']);
    await kept(page, 'guest.coliseum.totems').toEqual([null, null, null, 'a']);
    await kept(page, 'guest.items').toEqual([item, null, item, null, null]);

    await press(page, 'COLISEUM');
    await press(page, 'To the Coliseum');
    // Two questions stand in the way: the team has 2 of 12, and only one of the four plots has a
    // totem. Each has to be answered before the scene changes.
    await waitForText(page, 'COLISEUM takes 12 and you have 2');
    await press(page, 'Go as we are');
    await waitForText(page, 'TOTEMS MISSING');
    await press(page, 'Go as we are');
    await page.waitForFunction(() => __game.scene.isActive('Coliseum'));
    expect(errors.filter((error) => !/ERR_FAILED|Failed to fetch/.test(error))).toEqual([]);
  },
);

it("a wallet's teams outlast a slow chain and a lost one, and no figure strays", async () => {
  const { page } = await openAfterLesson('/play?scene=menu&wallet=yes', { width: 960, height: 540 }, 'Menu');
  await press(page, 'Connect Selka Wallet');
  await waitForScene(page, 'Home');
  const { address } = JSON.parse((await stored(page, 'cd.session'))!) as { address: string };
  await page.goto(page.url().replace(/\?.*/, '?scene=team'));
  await waitForScene(page, 'Team');
  await press(page, 'Autofill');
  await kept(page, address).toHaveLength(13);
  // The clearing's team is remembered as text and parsed before the chain goes slow, to be
  // compared once the late answers are in.
  const clearing: string[] = JSON.parse((await stored(page, `cd.team.${address}`))!);

  const held: Route[] = [];
  // A request is put aside and left without an answer, so the scene stays in its reading state
  // until the test lets the requests go on.
  await page.route('**/chain/main', (route) => void held.push(route));
  await page.reload();
  await waitForText(page, 'reading it from the chain');
  await press(page, 'Autofill');
  await waitForText(page, 'One moment');
  // The tabs are changed while the answers are still out, so that these arrive when the view that
  // asked for them may be gone.
  for (const button of ['COLISEUM', 'next >', 'TOTEMS', 'WATCH', 'owners', 'owners'])
    await press(page, button);
  // The Coliseum is the open ground, so Gale joins that team although the chain has not answered.
  await drag(page, 'watch:gale', 1000, 240);
  // `splice(0)` empties the list and hands over its requests, so none of them is continued twice.
  await Promise.all(held.splice(0).map((route) => route.continue()));
  for (const button of ['owners', 'next >', 'CLEARING', 'LANDS', 'WATCH', 'COLISEUM', '< previous']) {
    await press(page, button);
  }
  // A page of cards, one member, and whoever is speaking.
  await figures(page).toBe(8 + 1 + 1);
  await kept(page, `${address}.coliseum`).toEqual(['watch:gale']);
  await kept(page, address).toEqual(clearing);

  // Playwright asks the route that was added last first, so this one wins over the one that holds
  // requests back. The `unroute` below takes away both, as they have the same pattern.
  await page.route('**/chain/main', (route) => route.abort());
  await reload(page);
  await press(page, 'CLEARING');
  await waitForText(page, 'The chain did not answer for some');
  await page.unroute('**/chain/main');
  await reload(page);
  await waitForText(page, '13 / 13');
  // Eight cards, the thirteen members and the speaker make 22. A figure left behind by an earlier
  // view would raise the count.
  await figures(page).toBe(8 + 13 + 1);
  await press(page, 'LANDS');
  await waitForText(page, '2 plots in this wallet');
});
