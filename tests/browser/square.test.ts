// The square: its doors on every shape of screen, what a visit leaves behind, and the ways to a fight.
import type { Game } from 'phaser';
import type { Page } from 'playwright-core';
import { expect, it } from 'vitest';
import { waitForScene } from '../../tools/look/browser.ts';
import { buttonSpot, press, pressAt, textsOn, waitForText } from '../../tools/look/reading.ts';
import { openAfterLesson, stored, useBrowser } from './game.ts';

declare const __game: Game;
declare const asked: string[];

// Called at the top level of the test file, outside any test.
useBrowser();

// oxfmt-ignore
const ways = {
  FORGE: 'Mint', RANKS: 'Leaderboard', WATCH: 'Team', TALENTS: 'Talents', GUIDE: 'Guide', INVENTORY: 'Wardrobe',
  SHOP: 'Shop', 'ROAD NORTH': 'Intro', 'mint-door': 'Mint', 'shop-door': 'Shop', 'wardrobe-door': 'Wardrobe',
  'road-door': 'Intro', treant: 'Bestiary', DEFEND: 'Grounds', 'profile ›': 'Profile', WEEK: 'Afflictions',
  MAIL: 'Mail', SEASON: 'Pass', TOURNEYS: 'Tournament', EVENTS: 'Events', FRIENDS: 'Friends', DEEDS: 'Deeds',
  GIFT: 'Welcome', MISSIONS: 'Missions',
};

/**
 * Waits for two drawn frames. The first may have been under way when the call came, while the
 * second has begun after it and shows the current state.
 */
const frames = (page: Page): Promise<unknown> =>
  page.evaluate(
    () =>
      new Promise<void>((done) =>
        __game.events.once('postrender', () => __game.events.once('postrender', () => done())),
      ),
  );

it('every door and medal can be hit at 4:3, 16:9 and 21:9, and leads where it says', async () => {
  const { page, errors } = await openAfterLesson('/play?scene=home', { width: 640, height: 480 }, 'Home');
  // The square stays, and notes where it would have gone.
  await page.evaluate(() => {
    const list: string[] = [];
    Object.assign(globalThis, { asked: list });
    const { scene, events } = __game.scene.getScene('Home');
    const start = (key: string): void => {
      list.push(key);
      // `goTo` takes no other way out until it hears that the square has started again.
      events.listeners('start').at(-1)!();
    };
    // Covers the scene's own `start`, so that pressing a door writes down its goal and the next
    // one can be pressed on the same square.
    Object.assign(scene, { start });
  });
  // Keeps the spots of the last size, 640 by 480, which is still in force when they are pressed.
  // Anything that resizes the page after the loop makes them wrong.
  let spots: { x: number; y: number }[] = [];
  for (const [width, height] of [
    [840, 360],
    [640, 360],
    [640, 480],
  ] as const) {
    await page.setViewportSize({ width, height });
    // The game follows the window with a delay. It has caught up when its shape matches: 840 / 360
    // is 2.33, 640 / 360 is 1.78 and 640 / 480 is 1.33.
    await page.waitForFunction(
      (aspect) => Math.abs(__game.scale.width / __game.scale.height - aspect) < 0.01,
      width / height,
    );
    await frames(page);
    spots = await Promise.all(Object.keys(ways).map((label) => buttonSpot(page, label)));
    // An empty list means that no door lies outside the window, and a failure shows the spots that
    // do.
    expect(spots.filter(({ x, y }) => x < 0 || x > width || y < 0 || y > height)).toEqual([]);
  }
  // One after the other, because the order of the presses is compared next.
  for (const spot of spots) await pressAt(page, spot);
  // Goals may repeat, as `Mint` does for FORGE and its door, so the whole list is compared in
  // order. A door covered by its neighbour shows up as a wrong goal in its place.
  await expect.poll(() => page.evaluate(() => asked)).toEqual(Object.values(ways));
  expect(errors).toEqual([]);
});

it('twenty visits, some of them cut short, leave no figure, timer or listener behind', async () => {
  const { page, errors } = await openAfterLesson('/play?scene=home', { width: 640, height: 360 }, 'Home');
  // Ends as soon as the square is created, not when it is ready, so the next visit can cut this
  // one short. The empty `then` drops the scene that the event passes along, which is no plain
  // value to hand out of the page.
  const visit = (): Promise<unknown> =>
    page.evaluate(() =>
      new Promise((created) => {
        const home = __game.scene.getScene('Home');
        // Listens before the restart, so that the event cannot slip by.
        home.events.once('create', created);
        home.scene.restart({});
      }).then(() => {}),
    );
  // Begins with a visit of its own and lets it finish, so that both counts are taken from a fresh
  // and complete square.
  const census = async (): Promise<object> => {
    await visit();
    await waitForScene(page, 'Home');
    return page.evaluate(() => {
      const { events, input, scale, children } = __game.scene.getScene('Home');
      // Every figure listens for its scene's frames.
      const listeners = [events, input, input.keyboard!, scale, __game.events].map((emitter) =>
        emitter.eventNames().reduce((sum, name) => sum + emitter.listenerCount(name), 0),
      );
      // Each text has one of its own, and somebody may be talking.
      const textures = __game.textures
        .getTextureKeys()
        .filter((key) => !/^[\da-f]{8}(-[\da-f]+){4}$/.test(key));
      return { listeners, objects: children.length, textures: textures.length };
    });
  };
  // The last of what the square fetches for all other scenes.
  await page.waitForFunction(() => __game.textures.exists('raid_tab'));
  const first = await census();
  // Together with the one in each census this makes 1 + 18 + 1 = 20 visits.
  for (let n = 0; n < 18; n++) await visit();
  expect(await census()).toEqual(first);

  // With the page's clock in hand, a minute can pass at once. A poll left running by the square
  // would fall due in it.
  await page.clock.install();
  await press(page, 'MISSIONS');
  await waitForScene(page, 'Missions');
  let polls = 0;
  // Counts 1 for each poll and 0 for any other request.
  page.on('request', (request) => void (polls += Number(request.url().endsWith('friends_poll'))));
  await page.clock.fastForward(60_000);
  await frames(page);
  expect([polls, errors]).toEqual([0, []]);
});

it('a closed village and a lost connection are told, and practice stays open', async () => {
  const { page } = await openAfterLesson(
    '/play?scene=home',
    { width: 667, height: 375, touch: true },
    'Home',
  );
  // The real answer is fetched and its `flags` are replaced as a whole. The closed village is what
  // the page shows when `maintenance` is false.
  await page.route('**/friends_poll', async (route) => {
    const response = await route.fetch();
    await route.fulfill({ response, json: { ...(await response.json()), flags: { maintenance: false } } });
  });
  // The page must load again to meet the changed answer.
  await page.reload();
  await waitForText(page, 'THE VILLAGE IS CLOSED');
  expect((await textsOn(page)).filter((text) => text === 'closed for now')).toHaveLength(2);

  // Comes on top of the earlier route, which stays in force.
  await page.route('**/me_get', (route) => route.abort());
  await page.reload();
  await waitForText(page, 'offline');
  await press(page, 'MAIL');
  await waitForText(page, 'Mail needs a connection');
  await press(page, 'FIGHT');
  await press(page, 'Practice instead', 1);
  await press(page, 'Do not show this again');
  await press(page, 'close');
  await expect.poll(() => stored(page, 'cd.practiceIntro.v1')).toBe('1');
  // With the note stored, the same button leads straight to practice without its explanation.
  await press(page, 'Practice instead', 1);
  await waitForScene(page, 'Coliseum');
});

it("one ground's walkthrough is turned off by itself, a fight queues on the square, and the gear leads out", async () => {
  // Stores the mark for the fight's introduction beforehand, so that FIGHT leads directly to the
  // choice of a match.
  const view = { width: 640, height: 360, storage: { 'cd.fightIntro.v1': '1' } };
  const { page, errors } = await openAfterLesson('/play?scene=home', view, 'Home');
  await press(page, 'DEFEND');
  await press(page, 'Defend here', 1);
  // Each step has to show its own title, so a page that is skipped or out of order is caught here.
  for (const title of ['RUNES AND CHARMS', 'THE HORN', 'ELITES AND BOSSES', 'WATCH FOR THESE']) {
    await press(page, 'Next');
    await waitForText(page, title);
  }
  await press(page, 'Do not show this again');
  await press(page, 'close');
  await press(page, 'Defend here');
  await waitForText(page, 'ENDLESS WAVES');
  await page.keyboard.press('Escape');
  await press(page, 'Village');
  // The mark is kept for each ground: one is set, and the other must stay untouched.
  expect(await stored(page, 'cd.endlessIntro.v2.coliseum')).toBe('1');
  expect(await stored(page, 'cd.endlessIntro.v2.clearing')).toBeNull();

  await waitForScene(page, 'Home');
  await press(page, 'FIGHT');
  await press(page, 'Find a match');
  await waitForText(page, 'Waiting for a village');
  await press(page, 'Never mind');
  await press(page, 'settings');
  await press(page, 'Back to the gate');
  await waitForScene(page, 'Menu');
  // Going back to the gate ends the session, so nothing may be left of it in storage.
  expect([await stored(page, 'cd.session'), errors]).toEqual([null, []]);
});
